/*
 * Follows Mailing's SelectedMail: StartReadingMail takes it up, marks it read and shows its text,
 * and UpdateAttachmentsDisplay fills in attachments, money and buttons, again on each MailUpdate.
 * While the player goes on clicking, taken items keep their places, and OnUpdate has them cleared
 * away once the hand rests. Taking money, deleting, replying and returning go through WithMail,
 * which does nothing without a mail.
 */
namespace Zuvan;

/// <summary>The mailbox's panel that shows the selected mail, with its attachments and money.</summary>
public sealed class UGUIMailRead : ZuvanWindow
{
    public readonly List<UGUIMailAttachment> itemSlots = [];
    public readonly List<UGUICurrency> currencyDisplays = [];
    public Label nameText = null!, subjectText = null!, messageText = null!;
    public ScrollView messageView = null!;

    /// <summary>Around the attachments.</summary>
    public UiRect itemArea = null!;

    /// <summary>Says whether the money is enclosed or asked for.</summary>
    public Label currencyCaption = null!;

    public Button deleteMailButton = null!, takeCurrencyButton = null!;
    public UGUIMailBox mailBox = null!;
    public UGUIMailList mailList = null!;
    public UGUIMailCompose composePanel = null!;
    public bool hideOnShowMailList = true, hideMailListOnStartRead = true;

    MailEntry? mailBeingRead;

    protected override WindowTraits Traits => WindowTraits.Listed;

    /// <summary>
    /// One selection can arrive twice, from the list's OpenSelected and from this panel's own
    /// listener, so a second run for the same mail must do no harm.
    /// </summary>
    public void StartReadingMail()
    {
        mailBeingRead = Mailing.Required.SelectedMail;

        // The news of a selection comes a frame late, and the window may have closed meanwhile.
        if (mailBeingRead is not { } mail || !mailBox.showing)
        {
            Hide();
            return;
        }

        Mailing.Required.SetMailRead(mail);
        Show();
        nameText.Text = mail.senderName;
        subjectText.Text = mail.subject;
        messageText.Text = mail.message;
        messageView.Position = 1;
        // Drops the height that OnUpdate may have held for the last mail.
        itemArea.MinSize = Vector2.Zero;
        // UpdateAttachmentsDisplay may keep a view that is still active, so those of the last mail
        // are put out first.
        itemSlots.ForEach(view => view.Owner.Active = false);
        UpdateAttachmentsDisplay();
        if (hideMailListOnStartRead)
            mailList.Hide();
    }

    public void UpdateAttachmentsDisplay()
    {
        mailBeingRead = Mailing.Required.SelectedMail;
        if (mailBeingRead is not { } mail)
            return;

        // A hand that goes on clicking finds each of them where it has last seen it.
        bool keepsPlaces = UiEvents.IsHandAtWork && NextLeft(0) is not null;
        // With items at 0, 1 and 2, taking 0 leaves its view in place while the hand is at work,
        // and another click there takes 1 through NextLeft. Once nothing is left, or the hand
        // rests, a view is active just where IsLeft holds.
        foreach ((int place, UGUIMailAttachment view) in itemSlots.Index())
        {
            MailItem? row = mail.items.ElementAtOrDefault(place);
            bool isLeft = IsLeft(mail, place);
            view.Owner.Active = isLeft || (keepsPlaces && view.Owner.Active);
            view.Owner.ShowTaken(!isLeft);
            if (row?.item is { } item)
                view.SetMailAttachmentData(item, row.count, place);
        }

        ShowMoney(mail);
        // One of the two buttons shows at a time: a mail that still holds something offers no
        // deletion here.
        takeCurrencyButton.Owner.Active = mail.holdsAnything;
        deleteMailButton.Owner.Active = !mail.holdsAnything;
    }

    /// <summary>The first place from this one on where there is still something to take.</summary>
    public int? NextLeft(int place) => mailBeingRead is not { } mail ? null : Enumerable.Range(place, itemSlots.Count - place)
        .Where(next => IsLeft(mail, next)).Select(static next => (int?)next).FirstOrDefault();

    public void TakeCurrency() => WithMail(Mailing.Required.TakeMailCurrency);

    /// <summary>
    /// The mail travels with the question, so the answer applies to the one that was named, even if
    /// the selection has changed since.
    /// </summary>
    public void DeleteMail() => WithMail(mail => this.Ask($"Delete Mail {mail.subject}?", mail, DeleteConfirmed));

    public void Reply() => WithMail(mail =>
    {
        // Must come first, since it also starts a blank mail and would wipe the reply.
        mailBox.ShowCompose();
        composePanel.StartReplyMail(mail.senderName, mail.subject);
    });

    /// <summary>Only goes back to the list.</summary>
    public void Return() => mailBox.ShowList();

    public void ReturnToSender()
    {
        WithMail(Mailing.Required.ReturnMail);
        Return();
    }

    /// <summary>
    /// Hide alone leaves the mail selected; this drops the selection too.
    /// </summary>
    public void Close()
    {
        Hide();
        Mailing.Required.SelectedMail = null;
    }

    public void OpenReportPanel() => ReportPlayer.Instance?.Show(nameText.Text);

    protected override void OnStart()
    {
        this.Listen(ClientEvents.MailUpdate, UpdateAttachmentsDisplay);
        this.Listen(ClientEvents.MailSelected, StartReadingMail);
        this.Listen(ClientEvents.CloseMailWindow, Hide);
        this.Listen(ClientEvents.CloseReadMailWindow, () =>
        {
            if (hideOnShowMailList)
                Hide();
        });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The two differ where a taken item still keeps its place, so the display is worked out
        // again each frame until they agree.
        if (!showing || mailBeingRead is not { } mail
            || itemSlots.Index().All(slot => slot.Item.Owner.Active == IsLeft(mail, slot.Index)))
        {
            return;
        }

        // The next one comes to the place of the one that was taken, so that place must stay where it is.
        itemArea.MinSize = new(0, itemArea.Height);
        UpdateAttachmentsDisplay();
    }

    protected override void OnShow() => ZuvanUIUtility.BringToFront(mailBox.Owner);

    protected override void OnHide()
    {
        this.WithdrawQuestion();
        Mailing.Instance?.WithdrawQuestion();
    }

    /// <summary>
    /// An item that is being taken already counts as gone. A place beyond the mail's items is empty
    /// too, so there may be more views than rows.
    /// </summary>
    static bool IsLeft(MailEntry mail, int place) =>
        mail.items.ElementAtOrDefault(place)?.item is not null && !Mailing.IsBeingTaken(mail, place);

    void WithMail(Action<MailEntry> act)
    {
        if (mailBeingRead is not null)
            act(mailBeingRead);
    }

    /// <summary>
    /// Without a main currency, or with an amount of zero or less, neither caption nor price shows.
    /// </summary>
    void ShowMoney(MailEntry mail)
    {
        if (mail.GetMainCurrency() is not { } currency || mail.currencies[currency] <= 0)
        {
            currencyCaption.ShowText(null);
            currencyDisplays.HidePrice();
            return;
        }

        currencyCaption.ShowText(mail.cashOnDelivery ? "Price of all, paid when you take an item" : "Money enclosed");
        currencyDisplays.ShowPrice(currency.id, mail.currencies[currency]);
    }

    void DeleteConfirmed(MailEntry mail, bool accepted)
    {
        if (!accepted)
            return;
        Mailing.Required.DeleteMail(mail);
        if (showing)
            Return();
    }
}
