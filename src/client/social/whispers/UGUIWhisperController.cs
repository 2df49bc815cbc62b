namespace Zuvan;

/// <summary>The mailbox's panel for whispers: the list of conversations, and the one that is open.</summary>
public sealed class UGUIWhisperController : Component, IClickHandler
{
    /// <summary>On the event of a conversation that the player has asked for.</summary>
    public const string ShowFlag = "show";

    // About a screenful. A new line costs as much as the last of these pages.
    const int PageLength = 1000;

    public UGUIMailBox mailBox = null!;
    public CanvasGroup canvasGroup = null!;
    public RowPool<UGUIPrivateMessage> privateMessageList = null!;

    /// <summary>What the list says while it is empty.</summary>
    public SceneObject noWhispers = null!;

    /// <summary>The open conversation, or the form for a new one.</summary>
    public SceneObject privateMessagePanel = null!;

    public InputField playerName = null!, playerMessage = null!;
    public ScrollView historyView = null!;
    public Label historyPrefab = null!;

    /// <summary>The marks of the mailbox's two tabs.</summary>
    public SceneObject mailboxCategory = null!, whisperCategory = null!;

    /// <summary>Shows while a conversation is unseen.</summary>
    public SceneObject newPMNotification = null!;

    /// <summary>The captions; the buttons are their parents.</summary>
    public Label addFriendButton = null!, blockPlayerButton = null!;

    public SceneObject reportButton = null!;

    /// <summary>This is the mailbox's panel, also while the mailbox is closed.</summary>
    public bool isShowing;

    /// <summary>Its form asks for the partner.</summary>
    readonly Conversation newConversation = new();

    /// <summary>The one that the fields were last filled for, also while the panel is hidden.</summary>
    Conversation? current;

    string? selectedPartner;

    public static UGUIWhisperController? Instance => Singleton<UGUIWhisperController>.Instance;

    public bool IsOnScreen => isShowing && mailBox.showing;

    public bool CanSend => playerName.Text != "" && playerMessage.Text != "";

    public UGUIPrivateMessage? selectedMessage => EntryOf(selectedPartner);

    /// <summary>The labels that show the open conversation, from the top.</summary>
    public IEnumerable<Label> messageHistory => Pages.Labels;

    static OrderedDictionary<string, Conversation> Store => ZuvanSocial.privateMessage;

    static ZuvanSocial Social => Singleton<ZuvanSocial>.Required;

    [field: Transient]
    ChatPages Pages => field ??= new(historyView.Content.Owner, historyPrefab, PageLength);

    public void Show(bool showList)
    {
        SetShowing(true);
        if (!showList)
            ShowPrivateMessage();
        UpdatePrivateMessage(null);
    }

    public void Hide() => SetShowing(false);

    public void ShowComposeWhisper()
    {
        selectedPartner = null;
        TurnTo(newConversation);
        playerName.Interactable = true;
        Pages.Draw(newConversation.Log);
        ShowPartnerButtons();
        privateMessagePanel.Active = true;
        UpdatePrivateMessage(null);
        FillIn(playerName);
    }

    /// <summary>The player has named the partner of a new conversation.</summary>
    public void NamePartner() => FillIn(playerMessage);

    /// <summary>The player goes on typing, also after a click on the button: the next words, or the name that is missing.</summary>
    public void SendMessage()
    {
        (playerName.Text == "" ? playerName : playerMessage).Focus();
        if (!CanSend)
            return;
        ZuvanCommand.HandleCommand($"/whisper {playerName.Text} {playerMessage.Text}");
        SetMessage("", hasLink: false);
    }

    /// <summary>Return in the message field: sends and goes on typing. With nothing in it, the field is left.</summary>
    public void Submit()
    {
        if (playerMessage.Text != "")
            SendMessage();
    }

    public void SelectMessage(UGUIPrivateMessage entry)
    {
        if (selectedPartner != entry.PlayerName)
            historyView.Position = 0;

        selectedPartner = entry.PlayerName;
        Conversation chosen = Store[selectedPartner];

        // The form has begun this conversation, and the player goes on writing.
        if (current == newConversation && IsAddressedTo(selectedPartner) && chosen.Unsent.Message is null or "")
            current = chosen;
        TurnTo(chosen);
        ShowPrivateMessage();
        UpdatePrivateMessage(null);
    }

    public void ShowPrivateMessage()
    {
        if (selectedPartner is null)
            return;
        playerName.Text = selectedPartner;
        playerName.Interactable = false;
        privateMessagePanel.Active = true;
        Pages.Draw(Store.GetValueOrDefault(selectedPartner)?.Log ?? new());
        ShowPartnerButtons();
    }

    public void HidePrivateMessage()
    {
        privateMessagePanel.Active = false;
        selectedPartner = null;
    }

    /// <summary>Redraws the list.</summary>
    /// <param name="targetName">A partner whose conversation becomes unseen.</param>
    public void UpdatePrivateMessage(string? targetName)
    {
        if (targetName is not null)
            Store.GetValueOrDefault(targetName)?.IsSeen = false;
        privateMessageList.Show(Store, (entry, partner) =>
        {
            entry.UpdatePrivateMessage(partner.Key, partner.Value.Log.Lines is [.., var last] ? last : null);
            entry.selectedMark.Active = privateMessagePanel.Active && partner.Key == selectedPartner;
        });
        noWhispers.Active = Store.Count == 0;
        newPMNotification.Active = Store.Values.Any(conversation => !conversation.IsSeen);
    }

    public void ShowMessage(string name)
    {
        if (EntryOf(name) is { } entry)
            entry.Open();
        else
            HidePrivateMessage();
    }

    public void DeletePrivateMessage(UGUIPrivateMessage entry)
    {
        if (entry.PlayerName == selectedPartner)
            HidePrivateMessage();
        Store.Remove(entry.PlayerName);
        UpdatePrivateMessage(null);
    }

    public void AddFriend()
    {
        if (selectedPartner is null)
            return;
        if (Social.IsFriend(selectedPartner, out OID? friend))
            Social.SendDelFriend(friend);
        else
            Social.SendInvitation(null, selectedPartner);
    }

    public void BlockPlayer()
    {
        if (selectedPartner is null)
            return;
        if (Social.IsBlocked(selectedPartner, out OID? blocked))
            Social.SendDelBlock(blocked);
        else
            Social.SendAddBlock(null, selectedPartner);
    }

    public void OpenReportPanel()
    {
        if (selectedPartner is not null)
            ReportPlayer.Instance?.Show(selectedPartner);
    }

    /// <summary>Takes the partner, the sender, the finished line and a flag.</summary>
    public void HandleWhisper(string[] arguments)
    {
        if (arguments is not [var partner, var sender, var line, var flag])
            return;
        bool isAskedFor = flag == ShowFlag;
        if (partner == "")
        {
            if (isAskedFor)
                ShowComposeWhisper();
            return;
        }

        Store.TryAdd(partner, new());
        if (line != "")
            Store[partner].Log.Add(line);
        bool isIncoming = partner == sender;
        UpdatePrivateMessage(isIncoming ? partner : null);

        // The player's next words are for whoever the panel names, or is about to, so a confirmation leaves that alone.
        bool isFree = !privateMessagePanel.Active || (IsAddressedTo(partner) && !playerName.IsFocused);
        if (!IsOnScreen || !(isAskedFor || partner == selectedPartner || (!isIncoming && isFree)))
            return;
        ShowMessage(partner);
        if (isAskedFor)
            playerMessage.Focus();
    }

    public void OnClick(PointerEvent pointer)
    {
        if (Pages.Click(historyView, pointer.Position) is [ChatMarkup.ItemLink, var id])
            UGUIChatController.RequestLinkedItem(id);
    }

    protected override void OnCreate() => Singleton<UGUIWhisperController>.Instance = this;

    protected override void OnStart()
    {
        this.Listen(ClientEvents.ReceivedWhisperMessage, HandleWhisper);
        this.Listen(ClientEvents.SocialUpdate, ShowPartnerButtons);
        UpdatePrivateMessage(null);
    }

    /// <summary>A typed name may have quotes or a space about it.</summary>
    bool IsAddressedTo(string partner) => partner.Equals(playerName.Text.Trim(' ', '"'), StringComparison.OrdinalIgnoreCase);

    UGUIPrivateMessage? EntryOf(string? partner) => privateMessageList.FirstOrDefault(entry => entry.PlayerName == partner);

    void SetShowing(bool shown)
    {
        privateMessagePanel.Active = false;
        mailboxCategory.Active = !shown;
        whisperCategory.Active = shown;
        canvasGroup.SetVisible(shown);
        isShowing = shown;
    }

    /// <summary>What the player has written for one conversation waits there, and goes to nobody else.</summary>
    void TurnTo(Conversation next)
    {
        if (next == current)
            return;
        current?.Unsent = (playerName.Text, playerMessage.Text, playerMessage.TextLabel.Rich);
        current = next;
        playerName.Text = next.Unsent.Partner;
        SetMessage(next.Unsent.Message, next.Unsent.HasLink);
        next.Unsent = default;
    }

    /// <summary>An item's link has made the field read markup.</summary>
    void SetMessage(string? text, bool hasLink)
    {
        playerMessage.Text = text;
        playerMessage.TextLabel.Rich = hasLink;
    }

    /// <summary>Typing replaces what was left in the field from an earlier time.</summary>
    static void FillIn(InputField field)
    {
        field.Focus();
        field.SelectAll();
    }

    void ShowPartnerButtons()
    {
        foreach (SceneObject button in new[] { addFriendButton.Owner.Parent!, blockPlayerButton.Owner.Parent!, reportButton })
            button.Active = selectedPartner is not null;
        if (selectedPartner is null)
            return;
        ShowCaption(addFriendButton, Social.IsFriend(selectedPartner, out _) ? "Remove friend" : "Add friend");
        ShowCaption(blockPlayerButton, Social.IsBlocked(selectedPartner, out _) ? "Unblock" : "Block");
    }

    /// <summary>A button that has come to do the opposite is out of reach of whoever presses it again for what it did.</summary>
    static void ShowCaption(Label caption, string text) =>
        caption.Owner.Parent!.GetOrAdd<CanvasGroup>().Meaning = caption.Text = text;
}
