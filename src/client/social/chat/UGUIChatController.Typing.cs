/*
 * Takes the Return key and the input field, and sends what was typed. HandleReturn leads to Submit
 * and on to OnSubmit, which answers help itself and puts the current channel's command before a
 * plain line. Dispatch then sends global and admin lines as a network message and hands the rest
 * to ZuvanCommand. The current channel is kept in memory.Value.Channel, which also sets the
 * placeholder.
 */
namespace Zuvan;

// Turns what the player types into commands.
public sealed partial class UGUIChatController
{
    const int ModeratorLevel = 3;
    const int AdministratorLevel = 5;

    static readonly string[] helpLines =
    [
        "Chat commands:",
        "/help or /h This help",
        "/say or /s Send message localy",
        "/group or /p Send message to Group",
        "/guild or /g Send message to Guild",
        "/whisper \"Player Name\" Send private mesage",
        "/1 Send message to whole instance",
        "/2 Send message Globaly",
    ];

    public InputField input = null!;

    /// <summary>What is put before a typed line that has no command.</summary>
    public static string CurrentChannelCommand => memory.Value.Channel.Command;

    static string RankPrefix => ClientAPI.GetPlayerObject()?.Properties.Int("adminLevel", 0) switch
    {
        ModeratorLevel => "[Mod]",
        AdministratorLevel => "[Admin]",
        _ => "",
    };

    /// <summary>Sends what is in the field and goes on typing. With nothing in it, the panel steps back.</summary>
    public void Submit()
    {
        if (input.Text == "")
        {
            // With the field no longer selected, the next Return brings the whole panel back
            // through HandleReturn.
            UiEvents.Select(null);
            ChatController.Instance?.ShowAlpha();
            return;
        }

        OnSubmit(input.Text);
        input.Focus();
    }

    public void OnSubmit(string? message)
    {
        // The keyboard still reaches the chat behind the loading screen. What is typed there stays in the field.
        if (string.IsNullOrEmpty(message) || ClientAPI.GetPlayerObject() is null)
            return;
        // Matches in any case and with at most one blank after it. "/help me" is not matched and
        // goes on to Dispatch.
        if (message.ToLowerInvariant() is "/help" or "/help " or "/h" or "/h ")
        {
            ChatHelp();
        }
        else
        {
            if (message.StartsWith("/clearChat", StringComparison.Ordinal))
                ClearView();
            // With the Group channel and language 2, "hi" becomes "/group hi ..2..". A line that
            // starts with a slash goes out as typed, without a flag. Dispatch gets both forms to
            // tell a typed command from an added one.
            Dispatch(message.StartsWith('/') ? message : $"{CurrentChannelCommand} {Flagged(message)}", typed: message);
        }

        // A command from a button leaves the line that is being typed.
        if (input.Text != message)
            return;
        input.Text = "";

        // An item's link has made the field read markup.
        input.TextLabel.Rich = false;
    }

    public void ChatHelp()
    {
        // Help goes into the Chat log whichever view is open, and is drawn at once only if that
        // view is showing.
        ChatLog log = LogOf(ChatWindowView.Chat);
        foreach (string line in helpLines)
            log.Add(GetLine(line, chatColor));
        if (WindowView == ChatWindowView.Chat)
            Pages.Draw(log);
    }

    public void SendWho() => OnSubmit("/who");

    public void SetAdminInfo() => Stick(StickyChannel.AdminInfo);

    /// <summary>Opens the conversation with a player, or with the empty name the form for a new one.</summary>
    public void StartWhisper(string targetName)
    {
        UGUIMailBox.Instance?.ShowWhisper();
        ZuvanEventSystem.DispatchEvent(
            ClientEvents.ReceivedWhisperMessage, targetName, targetName, "", UGUIWhisperController.ShowFlag);
    }

    protected override void OnUpdate()
    {
        if (Input.WasPressed(Key.Return) || Input.WasPressed(Key.KeypadEnter))
            HandleReturn();
        input.Placeholder.Text = memory.Value.Channel.Placeholder;
    }

    /// <summary>
    /// An emoji carries no flag, so DeleteCodeFlag cannot drop it for readers who have switched the
    /// sender's language off.
    /// </summary>
    static string Flagged(string text) =>
        EmojiList.Contains(text) ? text : text + ChatText.FlagOf(Preferences.GetInt("language"));

    static void SendToEveryone(int channel, string prefix, string line)
    {
        // Cuts the command but keeps the blank after it: "/2 hi ..1.." becomes " hi", and with a
        // moderator's prefix "[Mod] hi". The line must contain a blank, which StickyChannel.Of has
        // already required.
        string said = ChatText.WithoutLanguageFlag(line[line.IndexOf(' ')..]);
        NetworkAPI.Send("zv.GLOBAL_CHAT", ("channel", channel), ("message", prefix + said));
    }

    void HandleReturn()
    {
        bool isTyping = UiEvents.Selected == input.Owner;
        // Return belongs to whatever else has the focus, such as another field.
        if (!isTyping && ClientAPI.UIHasFocus())
            return;
        bool withShift = Input.WasPressed(Key.Return, Modifiers.Shift) || Input.WasPressed(Key.KeypadEnter, Modifiers.Shift);
        // With the whisper window already on screen, Shift makes no difference and Return works as
        // usual.
        if (withShift && UGUIWhisperController.Instance is not { IsOnScreen: true })
        {
            StartWhisper("");
        }
        else if (isTyping)
        {
            Submit();
        }
        else
        {
            ChatController.Instance?.ShowChat();
            input.Focus();
        }
    }

    void Dispatch(string line, string typed)
    {
        StickyChannel? channel = StickyChannel.Of(line);
        // A typed "/s hi" makes Say the current channel. A plain "hi" under Group becomes "/group
        // hi" and changes nothing. Global and AdminInfo are set again even then, which restores
        // their label.
        if (channel is not null && (line == typed || channel.Label is not null))
            Stick(channel);

        if (channel == StickyChannel.Global)
            SendToEveryone(ChatChannel.Global, RankPrefix, line);
        else if (channel == StickyChannel.AdminInfo)
            SendToEveryone(ChatChannel.AdminInfo, "", line);
        else
            ZuvanCommand.HandleCommand(line);
    }

    void Stick(StickyChannel channel)
    {
        // Must run before the channel is replaced, because it asks whether the old one had a
        // label. Going from Global to Say brings back the view's own label, while going from Group
        // to Say leaves the display alone.
        if ((channel.Label ?? memory.Value.Channel.Label) is not null)
            channel_display.Text = channel.Label ?? LabelOf(WindowView);
        memory.Value.Channel = channel;
    }

    void ClearView()
    {
        // A view that has no log yet has nothing to clear, and none is created for it.
        if (!memory.Value.Logs.TryGetValue(WindowView, out ChatLog? log))
            return;
        // Clearing moves the log's start up to its end, by which Draw knows that the pages on show
        // are out of date and removes them.
        log.Clear();
        Pages.Draw(log);
    }
}
