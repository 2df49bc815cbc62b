/*
 * Switches the chat window between its logs. A tab method sets the speaking channel where its tab
 * has one, has ShowLog draw the log, and has MarkTab highlight the tab. The open view is kept in
 * the shared memory, which outlives the window, and in the preferences, from which RestoreView
 * reopens it when a new window starts.
 */
namespace Zuvan;

// The tabs, each of which picks a log, a channel or both.
public sealed partial class UGUIChatController
{
    const string ViewKey = "chat_view";

    public Label channel_display = null!;

    /// <summary>What marks a tab as the open one.</summary>
    public Image chatButton = null!, combatButton = null!, eventButton = null!, guildButton = null!, groupButton = null!;
    public Image globalButton = null!;
    public Label chatButtonText = null!, combatButtonText = null!, eventButtonText = null!, guildButtonText = null!;
    public Label groupButtonText = null!, globalButtonText = null!;

    /// <summary>
    /// Caption colour of the tabs that are not open. MarkTab gives the open one its own colour.
    /// </summary>
    public Color defaultColorActive = Color.White;
    public Color chatColorActive = Color.Green;
    public Color combatColorActive = Color.Magenta;
    public Color eventColorActive = Color.Cyan;
    public Color guildColorActive = Color.Blue;
    public Color groupColorActive = Color.Cyan;

    public void ViewChat()
    {
        input.Text = "";
        Stick(StickyChannel.Say);
        ShowLog(ChatWindowView.Chat);
        MarkTab(chatButton, chatButtonText, chatColorActive);
    }

    public void ViewEventLog()
    {
        // The copy changes only the hint in the input field, so the channel object held before
        // keeps its own placeholder.
        memory.Value.Channel = memory.Value.Channel with { Placeholder = "You can't speak here !" };
        ShowLog(ChatWindowView.EventLog);
        MarkTab(eventButton, eventButtonText, eventColorActive);
    }

    public void ViewCombatLog()
    {
        ShowLog(ChatWindowView.CombatLog);
        MarkTab(combatButton, combatButtonText, combatColorActive);
    }

    public void ViewGroupLog()
    {
        Stick(StickyChannel.Group);
        ShowLog(ChatWindowView.Group);
        MarkTab(groupButton, groupButtonText, groupColorActive);
    }

    public void ViewGuild()
    {
        Stick(StickyChannel.Guild);
        ShowLog(ChatWindowView.Guild);
        MarkTab(guildButton, guildButtonText, guildColorActive);
    }

    /// <summary>Global lines are in the chat log.</summary>
    public void ViewGlobal()
    {
        input.Text = "";
        // Coming from the chat log, nothing is redrawn and the scroll position stays. From another
        // view, ShowLog also changes the heading.
        if (WindowView != ChatWindowView.Chat)
            ShowLog(ChatWindowView.Chat);
        SetView(ChatWindowView.Chat);
        Stick(StickyChannel.Global);
        // MarkTab changes only the alpha of a mark, so the chat tab's hue has to be copied here.
        globalButton.Color = chatButton.Color;
        MarkTab(globalButton, globalButtonText, chatColorActive);
    }

    static string LabelOf(ChatWindowView view) => view switch
    {
        ChatWindowView.EventLog => "Event",
        ChatWindowView.CombatLog => "Combat",
        ChatWindowView.Group => "Group",
        ChatWindowView.Guild => "Guild",
        _ => "Normal",
    };

    static void SetView(ChatWindowView view)
    {
        memory.Value.WindowView = view;
        Preferences.SetInt(ViewKey, (int)view);
    }

    void RestoreView()
    {
        // The number stored is the enum's: 3 reopens Group. With nothing stored, the view in
        // memory is kept.
        memory.Value.WindowView = (ChatWindowView)Preferences.GetInt(ViewKey, (int)WindowView);
        Action? open = WindowView switch
        {
            ChatWindowView.Chat => ViewChat,
            ChatWindowView.EventLog => ViewEventLog,
            ChatWindowView.CombatLog => ViewCombatLog,
            ChatWindowView.Group => ViewGroupLog,
            ChatWindowView.Guild => ViewGuild,
            _ => null,
        };

        // Opening a view picks its channel, which is right only for the run's first window.
        StickyChannel? spokenOn = memory.Value.HasBeenShown ? memory.Value.Channel : null;
        // Set only after spokenOn has been read. A later window then takes back the channel that
        // was in use, which open would otherwise replace.
        memory.Value.HasBeenShown = true;
        open?.Invoke();
        if (spokenOn is not null)
            Stick(spokenOn);
    }

    void ShowLog(ChatWindowView view)
    {
        // The view is set before drawing because Store redraws only the log that matches
        // WindowView.
        SetView(view);
        channel_display.Text = LabelOf(view);
        Pages.Draw(LogOf(view));
        scrollView.Position = 0;
    }

    void MarkTab(Image? openMark, Label? openText, Color color)
    {
        // Marks that are not assigned are skipped. The others stay in place and are hidden by an
        // alpha of 0.
        foreach (Image? mark in new[] { chatButton, combatButton, eventButton, guildButton, groupButton, globalButton })
            mark?.Color = mark.Color.WithAlpha(mark == openMark ? 1 : 0);
        Label?[] texts = [chatButtonText, combatButtonText, eventButtonText, guildButtonText, groupButtonText, globalButtonText];
        foreach (Label? text in texts)
            text?.Color = text == openText ? color : defaultColorActive;
    }
}
