namespace Zuvan;

/// <summary>The numbers are stored.</summary>
public enum ChatViewType
{
    Hidden,
    Shown,

    /// <summary>Only the text, which lets clicks through.</summary>
    Alpha,
}

/// <summary>Shows all of the chat panel, only its text, or none of it, and remembers which.</summary>
public sealed class ChatController : Component
{
    const string ModeKey = "chat_show";

    public CanvasGroup chatCanvas = null!, textCanvas = null!, channelsCanvas = null!;

    /// <summary>The parts of the frame. What is on them shows and hides with them.</summary>
    public Image chatBackground = null!, chatHeader = null!, chatHandle = null!;

    /// <summary>The active one tells the mode.</summary>
    public SceneObject chatOFFButton = null!, chatONButton = null!, chatAlphaButton = null!;

    /// <summary>The mode to start in, unless the player has chosen one.</summary>
    public ChatViewType chat_type = ChatViewType.Shown;

    public static ChatController? Instance => Singleton<ChatController>.Instance;

    public void HideChat()
    {
        chatCanvas.Alpha = 0;
        chatCanvas.BlocksPointer = false;
        Remember(ChatViewType.Hidden);
    }

    public void ShowChat()
    {
        ShowText(framed: true);
        Remember(ChatViewType.Shown);
    }

    public void ShowAlpha()
    {
        ShowText(framed: false);
        Remember(ChatViewType.Alpha);
    }

    public void ToggleChat()
    {
        if (chatOFFButton.Active)
            ShowChat();
        else if (chatAlphaButton.Active)
            HideChat();
        else if (chatONButton.Active)
            ShowAlpha();
    }

    public void ShowChannels() => channelsCanvas.SetVisible(true);

    public void HideChannels() => channelsCanvas.SetVisible(false);

    protected override void OnCreate() => Singleton<ChatController>.Claim(this);

    protected override void OnStart()
    {
        chat_type = (ChatViewType)Preferences.GetInt(ModeKey, (int)chat_type);
        if (chat_type == ChatViewType.Hidden)
            HideChat();
        else if (chat_type == ChatViewType.Shown)
            ShowChat();
        else if (chat_type == ChatViewType.Alpha)
            ShowAlpha();
    }

    void Remember(ChatViewType mode)
    {
        chatOFFButton.Active = mode == ChatViewType.Hidden;
        chatONButton.Active = mode == ChatViewType.Shown;
        chatAlphaButton.Active = mode == ChatViewType.Alpha;
        Preferences.SetInt(ModeKey, (int)mode);
    }

    void ShowText(bool framed)
    {
        chatCanvas.Alpha = 1;
        chatCanvas.BlocksPointer = textCanvas.BlocksPointer = framed;
        chatBackground.Owner.Active = chatHeader.Owner.Active = chatHandle.Owner.Active = framed;
    }
}
