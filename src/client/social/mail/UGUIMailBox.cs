namespace Zuvan;

/// <summary>One window with several panels: the mail list, a mail being read, one being written, and the whispers.</summary>
public sealed class UGUIMailBox : ZuvanWindow
{
    const string ListHeader = "MailBox", ComposeHeader = "New Message";

    public UGUIWhisperController whisperController = null!;
    public UGUIMailList mailList = null!;
    public UGUIMailCompose mailCompose = null!;
    public Label headerText = null!;

    public static UGUIMailBox? Instance => Singleton<UGUIMailBox>.Instance;

    public bool IsAtList => showing && mailList.showing;

    protected override ZuvanKeyDefinition? ToggleBinding => Hotkeys.Bindings?.mail;

    /// <summary>Opens the window where it was left: at the whispers, or else at the list.</summary>
    public override void Show()
    {
        if (whisperController.isShowing)
            ShowWhisper();
        else
            ShowList();
    }

    /// <summary>Opens the window at the list, or first at a letter that the server has refused.</summary>
    public void ShowList()
    {
        if (Mailing.Required.RefusedMails.TryDequeue(out MailEntry? refused))
        {
            ShowCompose();
            mailCompose.StartAgain(refused);

            // It may take the place of a letter that has just been sent, and must not go out with that one's second click.
            mailCompose.Owner.GetOrAdd<CanvasGroup>().GuardAgainstHaste();
            return;
        }

        OpenPage(ListHeader);
        mailList.Show();
        ZuvanEventSystem.DispatchEvent(ClientEvents.MailboxOpened);
    }

    /// <summary>Opens the window at the whispers.</summary>
    public void ShowWhisper()
    {
        OpenPage(ListHeader);
        whisperController.Show(showList: true);
    }

    /// <summary>Opens the window at a new mail, with the bags beside it.</summary>
    public void ShowCompose()
    {
        OpenBags();
        OpenPage(ComposeHeader);
        mailCompose.Owner.Active = true;
        mailCompose.StartNewMail();
    }

    public void WriteTo(string recipient)
    {
        ShowCompose();
        mailCompose.SetMailTo(recipient);
        mailCompose.subjectText.Focus();
    }

    protected override void OnCreate()
    {
        Singleton<UGUIMailBox>.Instance = this;
        this.Listen(ClientEvents.MailboxOpen, ShowList);
        this.Listen(ClientEvents.MailRefused, () =>
        {
            // The form takes the keyboard, and the player may be talking by now.
            if (IsAtList && !ClientAPI.UIHasFocus())
                ShowList();
        });
    }

    protected override void OnHide()
    {
        mailList.mailReadPanel.Hide();
        mailCompose.Close();
        whisperController.HidePrivateMessage();
    }

    /// <summary>Shows the window with none of its panels.</summary>
    void OpenPage(string header)
    {
        whisperController.Hide();
        mailList.Hide();
        mailList.mailReadPanel.Hide();
        mailCompose.Close();
        headerText.Text = header.ToUpperInvariant();
        SetShowing(true);
        StandClearOfBags();
    }
}
