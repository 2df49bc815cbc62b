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

    public void ShowList()
    {
        HidePanels(ListHeader);
        mailList.Show();
        ResumeMail();
    }

    public void ShowWhisper()
    {
        HidePanels(ListHeader);
        whisperController.Show(showList: true);
    }

    /// <summary>Opens the window on a new mail, with the bags beside it.</summary>
    public void ShowCompose()
    {
        HidePanels(ComposeHeader);
        OpenBags();
        SetShowing(true);
        mailCompose.Owner.Active = true;
        mailCompose.StartNewMail();
    }

    public void WriteTo(string recipient)
    {
        ShowCompose();
        mailCompose.SetMailTo(recipient);
        mailCompose.subjectText.Focus();
    }

    /// <summary>Opens the window on the whispers, wherever it was left. The sign of new letters stays.</summary>
    public void OpenWhispers()
    {
        ShowWhisper();
        SetShowing(true);
    }

    protected override void OnCreate()
    {
        Singleton<UGUIMailBox>.Instance = this;
        this.Listen(ClientEvents.MailRefused, ResumeMail);
        this.Listen(ClientEvents.MailboxOpen, () =>
        {
            Mailing.Required.RequestMailList();
            whisperController.Hide();
            Show();
        });
    }

    protected override void OnShow()
    {
        if (whisperController.isShowing)
            ShowWhisper();
        else
            ShowList();
        ZuvanEventSystem.DispatchEvent(ClientEvents.MailboxOpened);
    }

    protected override void OnHide()
    {
        mailList.mailReadPanel.Hide();
        mailCompose.Close();
        whisperController.HidePrivateMessage();
    }

    void HidePanels(string header)
    {
        whisperController.Hide();
        mailList.Hide();
        mailList.mailReadPanel.Hide();
        mailCompose.Close();
        headerText.Text = header.ToUpperInvariant();
    }

    /// <summary>
    /// Gives back what was written, at once or when the player comes back to the list. Another panel would throw it away, so
    /// whoever wants one chooses it before the window shows.
    /// </summary>
    void ResumeMail()
    {
        if (!IsAtList || !Mailing.Required.RefusedMails.TryDequeue(out MailEntry? refused))
            return;
        ShowCompose();
        mailCompose.StartAgain(refused);

        // It may take the place of a letter that has just been sent, and must not go out with that one's second click.
        mailCompose.Owner.GetOrAdd<CanvasGroup>().GuardAgainstHaste();
    }
}
