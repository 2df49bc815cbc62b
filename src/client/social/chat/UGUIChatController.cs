namespace Zuvan;

/// <summary>The numbers are stored.</summary>
public enum ChatWindowView
{
    Chat,
    EventLog,
    CombatLog,
    Group,
    Guild,
    Whisper,
}

/// <summary>The chat window. Its logs, its view and the channel that the player speaks on outlive it.</summary>
public sealed partial class UGUIChatController : Component
{
    /// <summary>With no more <see cref="textLines"/> than this, a line for a side log scrolls the window to its end.</summary>
    const int FewLines = 14;

    static readonly GameLocal<Memory> memory = new(() => new());

    public Color chatColor = Color.White;
    public Color eventColor = new(1, 0.92156863f, 0.015686275f);
    public Color combatColor = Color.Red;
    public Color announcementColor = Color.Green;
    public Color whisperColor = Color.Cyan;
    public Color groupColor = Color.Magenta;
    public Color guildColor = Color.Blue;
    public Color globalColor = new(1, 0.5f, 0);
    public Color instanceColor = new(0.5f, 0, 1);

    /// <summary>A log is cut down to this before it takes a line, and so holds one more.</summary>
    public int chatLimitRow = 1000;

    public int TextLengthPerTextObject = 18000;

    /// <summary>The more there are, the nearer to its end a side log must be scrolled to follow new lines.</summary>
    public int textLines = 1;

    public bool reloginClearHistory;

    public Label chatTextPrefab = null!;
    public SceneObject chatTextParent = null!;
    public ScrollView scrollView = null!;
    public LanguageChatManager languageChatManager = null!;

    public static UGUIChatController? Instance => Singleton<UGUIChatController>.Instance;

    public static ChatWindowView WindowView => memory.Value.WindowView;

    public static IReadOnlyList<string> EmojiList => ChatText.EmojiCodes;

    /// <summary>The labels that show the log, from the top.</summary>
    public IEnumerable<Label> ChatWindows => Pages.Labels;

    [field: Transient]
    ChatPages Pages => field ??= new(chatTextParent, chatTextPrefab, TextLengthPerTextObject);

    float Threshold => 2f / Math.Max(textLines - 1, 1);

    public static ChatLog LogOf(ChatWindowView view) => memory.Value.Logs[view];

    public static string GetLine(string text, Color color) => $"<color={ColorTypeConverter.ToRGBHex(color)}>{text}</color>";

    public static string GetTime() => $"{Clock.Wall:HH':'mm}";

    public void AddChatMessage(string text)
    {
        float position = scrollView.Position;
        if (Store(ChatWindowView.Chat, Treated(GetLine(text, chatColor))))
            scrollView.Position = position;
    }

    public void AddGroupMessage(string text) => AddToSideLog(ChatWindowView.Group, Treated(GetLine(text, groupColor)));

    public void AddGuildMessage(string text) => AddToSideLog(ChatWindowView.Guild, Treated(GetLine(text, guildColor)));

    public void AddCombatMessage(string text) => AddToSideLog(ChatWindowView.CombatLog, GetLine(text, combatColor));

    protected override void OnCreate()
    {
        if (!Singleton<UGUIChatController>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        memory.Value.KeepFor(ZuvanClient.Instance?.loginSettings.username ?? "");

        // Ahead of the speech bubbles, which listen from their start and must not show a line that is filtered out here.
        this.Listen(ClientEvents.ChatMsgSay, HandleChatMessage);
    }

    protected override void OnStart()
    {
        scrollView.Position = 0;
        this.Listen(ClientEvents.ChatMsgServer, arguments => AddChatMessage($"({GetTime()}) {arguments[0]}"));
        this.Listen(ClientEvents.ChatMsgSystem, HandleSystemMessage);
        this.Listen(ClientEvents.AdminMessage, HandleAdminMessage);
        this.Listen(ClientEvents.InventoryEvent, HandleInventoryEvent);
        this.Listen(ClientEvents.CombatEvent, HandleCombatEvent);
        this.ListenToServer("announcement", props => AddAnnouncement(props.String("AnnouncementText")));
        RestoreView();
        Scenes.Loaded.Add(OnSceneLoaded);
    }

    /// <summary>Cuts size tags, and has a linked ability's definition fetched ahead of a click.</summary>
    static string Treated(string line)
    {
        if (ChatMarkup.LinkedAbility(line) is { } id)
            Abilities.Instance?.GetAbility(id);
        return ChatMarkup.WithoutSizes(line);
    }

    void AddToSideLog(ChatWindowView view, string line)
    {
        if (textLines <= FewLines)
            scrollView.Position = 0;
        float position = scrollView.Position;
        if (Store(view, line))
            scrollView.Position = position > Threshold ? position : 0;
    }

    /// <summary>Tells whether the log is the one in view, which is then drawn.</summary>
    bool Store(ChatWindowView view, string line)
    {
        ChatLog log = LogOf(view);
        log.TrimTo(chatLimitRow);
        log.Add(line);
        if (view == WindowView)
            Pages.Draw(log);
        return view == WindowView;
    }

    void OnSceneLoaded(string scene)
    {
        if (reloginClearHistory && ClientAPI.IsOutsideWorld(scene))
            memory.Value.ClearLogs();
    }

    sealed class Memory
    {
        string account = "";

        public Dictionary<ChatWindowView, ChatLog> Logs { get; } =
            Enum.GetValues<ChatWindowView>().ToDictionary(view => view, _ => new ChatLog());

        public ChatWindowView WindowView { get; set; }

        public StickyChannel Channel { get; set; } = StickyChannel.Say;

        public bool HasBeenShown { get; set; }

        /// <summary>An account's characters share the logs. Whoever signs in with another account finds them empty.</summary>
        public void KeepFor(string user)
        {
            if (account != user)
                ClearLogs();
            account = user;
        }

        public void ClearLogs()
        {
            foreach (ChatLog log in Logs.Values)
                log.Clear();
        }
    }
}
