/*
 * Builds the chat window for two controllers: ChatController, which switches between full chat,
 * text only and hidden, and UGUIChatController, which runs the log, the tabs and the input. Build
 * makes the frame and the three mode buttons, and ChatPanel fills it with the header, the log and
 * the input line. Along the way each part stores its controls in the controller that uses them.
 * ChatPanel also adds the LanguageChatManager, which has to exist before InputLine builds the
 * language switches from it.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The chat panel: tabs over the log over the line to type in, and a switch that stays when they are hidden.</summary>
public static class ChatWindow
{
    /// <summary>Of the line that is typed.</summary>
    public const float FooterHeight = 34;

    const float Height = 200;
    const float HeaderHeight = 26;
    /// <summary>
    /// Serves as the width of the scroll bar's track, the offset of the mode buttons and the side
    /// padding of the input line. The last two have to agree for the buttons to fall on their gap.
    /// </summary>
    const float Inset = 5;
    const float ButtonSize = Theme.SmallControlHeight;
    const float TextSize = 13;

    // About a screenful and a half. A new line costs as much as the first and the last of these pages.
    const int PageLength = 2000;

    // The side logs follow new lines while they are scrolled to within a hundredth of their end.
    const int FollowedLines = 200;

    const string Bubble = "M2.5 3h11v8H8l-3 2.8V11H2.5z";

    /// <summary>
    /// The names of the three mode sprites are also the hints on their buttons.
    /// </summary>
    static readonly Sprite Shown = Glyphs.Lines("Chat shown", $"{Bubble}M5.2 5.8h5.6M5.2 8.2h3.6", width: 1.3f);
    static readonly Sprite TextOnly = Glyphs.Lines("Chat text only", "M3 4.5h10M3 8h10M3 11.5h6", width: 1.3f);
    static readonly Sprite Hidden = Glyphs.Lines("Chat hidden", $"{Bubble}M14.5 1.5 1.5 14.5", width: 1.3f);
    static readonly Sprite Send = Glyphs.Lines("Send", "M2.5 2.5 14 8 2.5 13.5 4.5 8zM4.5 8H9", width: 1.3f);

    /// <summary>
    /// The canvas and the input are set while Build runs, so they are read from the finished
    /// window.
    /// </summary>
    public static void AddTo(WorldInterface ui)
    {
        SceneObject window = Build();
        ui.Hud.Add(HudRegion.Chat, window);
        ui.Popup.Places.chatCanvas = window.As<ChatController>().chatCanvas;
        ui.Popup.Places.chatInput = window.As<UGUIChatController>().input;
    }

    /// <summary>
    /// The mode buttons are siblings of the panel and not inside it, so hiding the panel leaves
    /// them on screen.
    /// </summary>
    public static SceneObject Build() => Bound<ChatController>(modes => Element("Chat window").Size(Hud.CornerWidth, Height).With(
        Bound<UGUIChatController>(chat => ChatPanel(chat, modes)),
        ModeButton(TextOnly, modes).Into(out modes.chatAlphaButton),
        ModeButton(Shown, modes).Into(out modes.chatONButton),
        ModeButton(Hidden, modes).Into(out modes.chatOFFButton)));

    static SceneObject ChatPanel(UGUIChatController chat, ChatController modes)
    {
        SetColors(chat);
        chat.TextLengthPerTextObject = PageLength;
        chat.textLines = FollowedLines;
        chat.chatTextPrefab = Label().Named("Lines").Rich().FontSize(TextSize).Outlined().Colored(Theme.Text)
            .Set<Label>(lines => lines.Align = TextAlign.TopLeft).AsTemplate().As<Label>();
        // Panel and log are separate groups, which lets the controller fade or hide the whole chat
        // or the text alone.
        SceneObject panel = Element("Chat panel").Filling().Grouped().Into(out modes.chatCanvas);
        // InputLine reads this below, so it cannot be set later.
        chat.languageChatManager = panel.Add<LanguageChatManager>();

        // The bar is on the frame, so that it goes when only the text shows.
        SceneObject log = Scroll(Column().Gap(0).Justified(Align.End).Into(out chat.chatTextParent), height: null)
            .Named("Log").Filling(new(Theme.Gap, HeaderHeight + 2, Theme.Gap + Inset + 2, FooterHeight))
            .Grouped().Into(out modes.textCanvas).Into(out chat.scrollView);
        // New lines keep the view at the end. The gutter is 0 because the bar moves out of the
        // log, whose wider right inset already keeps the text clear of it.
        chat.scrollView.StickToEnd = true;
        chat.scrollView.Gutter = 0;
        SceneObject track = Element("Track").Filling(new(0, HeaderHeight + Inset, Inset, FooterHeight));
        // Looked up while it is still part of the log. Not keeping the world pose lets the bar
        // take its place from the track.
        log.Part("Scroll bar").SetParent(track, keepWorldPose: false);

        return panel.With(
            Element("Background").Filling().Backed(Shapes.Panel, Theme.Well.WithAlpha(0.75f))
                .Into(out modes.chatBackground).With(track),
            log, Header(chat, modes), InputLine(chat, modes));
    }

    /// <summary>
    /// The colours ending in Active that copy another colour read it from chat, so the plain ones
    /// have to be set first.
    /// </summary>
    static void SetColors(UGUIChatController chat)
    {
        chat.chatColor = Theme.Text;
        chat.eventColor = Theme.Accent;
        chat.combatColor = Theme.Chat.Combat;
        chat.announcementColor = Theme.Chat.System;
        chat.whisperColor = Theme.Chat.Whisper;
        chat.globalColor = Theme.Chat.Global;
        chat.groupColor = Theme.Chat.Group;
        chat.guildColor = Theme.Chat.Guild;
        chat.instanceColor = Theme.Chat.Instance;
        chat.defaultColorActive = Theme.Muted;
        chat.chatColorActive = Theme.Text;
        chat.eventColorActive = chat.eventColor;
        chat.groupColorActive = chat.groupColor;
        chat.guildColorActive = chat.guildColor;
        chat.combatColorActive = chat.combatColor;
    }

    /// <summary>
    /// The outer header and the row of tabs are stored separately, so the tabs can go while the
    /// header is handled on its own. Hide tabs is undone by the channel button in the input line.
    /// </summary>
    static SceneObject Header(UGUIChatController chat, ChatController modes) => Stack(Row(
            ViewTab("Chat", chat.ViewChat, out chat.chatButton, out chat.chatButtonText),
            ViewTab("Global", chat.ViewGlobal, out chat.globalButton, out chat.globalButtonText),
            ViewTab("Group", chat.ViewGroupLog, out chat.groupButton, out chat.groupButtonText),
            ViewTab("Guild", chat.ViewGuild, out chat.guildButton, out chat.guildButtonText),
            ViewTab("Events", chat.ViewEventLog, out chat.eventButton, out chat.eventButtonText),
            ViewTab("Combat", chat.ViewCombatLog, out chat.combatButton, out chat.combatButtonText),
            GlyphButton(Glyphs.Down, modes.HideChannels).Named("Hide tabs").Hint("Hide tabs"))
            .Named("Chat tabs").Gap(0).Grouped().Into(out modes.channelsCanvas))
        .Named("Header").Padding(new(Theme.TightGap, 0, 2, 0)).Backed(Shapes.Cap, Theme.Glass).Into(out modes.chatHeader)
        .Along(Anchor.Top, HeaderHeight);

    /// <summary>
    /// Hands back the underline and the text, so that the controller can mark the open view. Every
    /// tab grows, so they share the width left by the arrow button.
    /// </summary>
    static SceneObject ViewTab(string text, Action open, out Image mark, out Label caption)
    {
        SceneObject line = Underline(Theme.Accent);
        SceneObject label = Label(text).FontSize(Theme.CaptionSize).Bold().OneLine();
        mark = line.As<Image>();
        caption = label.As<Label>();
        return FlatButton(open, label, line).Named($"{text} tab").Justified(Align.Center).Height(HeaderHeight).Grow();
    }

    static SceneObject InputLine(UGUIChatController chat, ChatController modes)
    {
        // Made before the row, since the globe button switches it on and off. It starts closed and
        // is pinned a footer's height up, so it opens above the input line.
        SceneObject languages = Languages(chat.languageChatManager).Inactive();
        // The first space is as wide as a mode button and starts at the same inset, so it keeps
        // the corner free for the button that lies over it.
        return Row(
                Space(ButtonSize),
                FlatButton(modes.ShowChannels, Caption().Bold().OneLine().Colored(Theme.Accent).Into(out chat.channel_display))
                    .Named("Channel").Size(52, ButtonSize).Justified(Align.Center).Hint("Show tabs"),
                Field().Named("Chat input").Height(ButtonSize).Grow().Into(out chat.input)
                    .Set<InputField>(input => input.TextLabel.FontSize = input.Placeholder.FontSize = TextSize),
                GlyphButton(LanguagePicker.Globe, () => languages.Active = !languages.Active)
                    .Named("Chat languages").Hint("Languages"),
                GlyphButton(Send, chat.Submit).Hint("Send"),
                languages.Pinned(Anchor.Bottom, y: FooterHeight))
            .Named("Footer").Gap(2).Padding(new(Inset, 0)).Backed(null, Color.Clear).Into(out modes.chatHandle)
            .Along(Anchor.Bottom, FooterHeight);
    }

    /// <summary>
    /// A flag's place in Flags.All is its number in id_language, in selected_image and in
    /// LanguagePicker.Names. The flags therefore have to follow the order of the names and not
    /// outnumber them.
    /// </summary>
    static SceneObject Languages(LanguageChatManager languages)
    {
        languages.enabled_color = Theme.Accent;
        // An unselected check is clear instead of removed, so the flag and the name beside it do
        // not shift.
        languages.disabled_color = Theme.Accent.WithAlpha(0);
        // One entry for each flag, all off to begin with.
        languages.id_language = [.. Flags.All.Select(_ => false)];
        return Panel(
                Row(Caption("Show lines in").Grow(), Caption().Named("Flags").Rich().Into(out languages.display_text)),
                Grid(3, Flags.All.Select((flag, id) => FlatButton(
                        () => languages.Toggle(id),
                        Icon(Glyphs.Check, 12).AddTo(languages.selected_image),
                        Icon(flag, 16),
                        Label(LanguagePicker.Names[id]).FontSize(Theme.CaptionSize).OneLine())
                    .Named(flag.Name).Gap(Theme.TightGap).Padding(new(Theme.TightGap, 0)))).Gap(2).CellSize(106, ButtonSize))
            .Named("Language switches").Padding(Theme.Gap).Gap(Theme.TightGap);
    }

    /// <summary>
    /// The three buttons lie on the same spot and call the same toggle. They start inactive, and
    /// modes decides which one shows.
    /// </summary>
    static SceneObject ModeButton(Sprite look, ChatController modes) => IconButton(look, modes.ToggleChat, ButtonSize)
        .EachClick().Hint(look.Name).Pinned(Anchor.BottomLeft, Inset, Inset).Inactive();
}
