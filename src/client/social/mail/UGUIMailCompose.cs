/*
 * Writes into the mail that Mailing holds as MailBeingComposed: the text fields, toggles and
 * amounts go there from here, and the attachment slots report their items themselves. Each start,
 * be it blank, a reply or a refused mail, runs through StartNewMail, and the other two then fill
 * in the cleared form. Send and Cancel both end in the mailbox's ShowList, which closes this panel
 * and empties the slots.
 */
namespace Zuvan;

/// <summary>The mailbox's panel for writing a mail. It is active only while it shows, and keeps nothing in between.</summary>
public sealed class UGUIMailCompose : Component
{
    public readonly List<UGUIMailAttachmentSlot> attachmentSlots = [];

    /// <summary>By the position of the main currency.</summary>
    public readonly List<InputField> currencyFields = [];

    /// <inheritdoc cref="currencyFields"/>
    public readonly List<Image> currencyIcons = [];

    public UGUIMailBox mailBox = null!;
    public InputField toText = null!, subjectText = null!, messageText = null!;
    public Toggle moneyToggle = null!, codToggle = null!;

    /// <summary>Says what the amount is.</summary>
    public Label currencyCaption = null!;

    /// <summary>
    /// Null while no mail is being composed. Assignments through it are then skipped.
    /// </summary>
    static MailEntry? Mail => Mailing.Required.MailBeingComposed;

    public void StartNewMail()
    {
        // Emptying a slot can clear its place in the mail through OnLeft, so this comes before the
        // new mail is begun.
        DiscardAttachments();
        Mailing.Required.StartComposingMail();
        Fill("", "", "");
        OfferCurrencies();
        currencyFields.ForEach(amount => amount.SetTextSilently("0"));
        SetCOD(false);
        toText.Focus();
    }

    public void StartReplyMail(string to, string subject)
    {
        StartNewMail();
        Fill(to, $"Re: {subject}", "");
        messageText.Focus();
    }

    /// <summary>Starts from a mail that was refused, with all of it that the player still has.</summary>
    public void StartAgain(MailEntry refused)
    {
        StartNewMail();
        Fill(refused.senderName, refused.subject, refused.message);
        SetCOD(refused.cashOnDelivery);
        // Nothing else here puts the amounts into the new mail, so each field must report its
        // change: hence Text and not SetTextSilently. A currency whose position has no field is
        // passed over.
        foreach ((Currency currency, long amount) in refused.currencies)
            currencyFields.ElementAtOrDefault(currency.position)?.Text = $"{amount}";
        // Slots are matched by slotNum, so the refused mail needs a place for each. One without an
        // item hands null to Borrow.
        foreach (UGUIMailAttachmentSlot slot in attachmentSlots)
            slot.Borrow(refused.items[slot.slotNum].item?.itemId);
    }

    public void Fill(string to, string subject, string message)
    {
        SetMailTo(to);
        subjectText.Text = subject;
        messageText.Text = message;
    }

    public void SetMailTo(string to)
    {
        Mail?.senderName = to;
        toText.SetTextSilently(to);
    }

    public void SetSubject(string subject) => Mail?.subject = subject;

    public void SetMessage(string message) => Mail?.message = message;

    public void SetCurrency1(string text) => SetAmount(0, text);

    public void SetCurrency2(string text) => SetAmount(1, text);

    public void SetCurrency3(string text) => SetAmount(2, text);

    /// <summary>The answer blocks nothing.</summary>
    public bool checkCurrency() =>
        Inventory.Required.CheckAndLog(Mail?.currencies.Select(money => new CurrencyAmount(money.Key.id, money.Value)) ?? []);

    public void SetSendMoney(bool sendMoney) => SetCOD(!sendMoney);

    /// <summary>
    /// Enclosed money and cash on delivery are one flag with two toggles, kept opposite. Both are
    /// set silently, so that neither reports the change back.
    /// </summary>
    public void SetCOD(bool cod)
    {
        Mail?.cashOnDelivery = cod;
        codToggle.SetSilently(cod);
        moneyToggle.SetSilently(!cod);
        currencyCaption.Text = cod ? "Price of all" : "Money";
    }

    public void Send()
    {
        // The fields are read once more, so that the mail carries what they show now. ShowList
        // must come last, because it empties the slots.
        SetMailTo(toText.Text);
        SetSubject(subjectText.Text);
        SetMessage(messageText.Text);
        Mailing.Required.SendMail();
        mailBox.ShowList();
    }

    public void Cancel() => mailBox.ShowList();

    public void Close()
    {
        DiscardAttachments();
        Owner.Active = false;
    }

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.CloseMailWindow, mailBox.Hide);
        this.Listen(ClientEvents.MailSent, () =>
        {
            // By now the player may be reading a mail, or writing the next one.
            if (mailBox.IsAtList)
                mailBox.mailList.Show();
        });
        this.Listen(ClientEvents.CurrencyIconUpdate, OfferCurrencies);
        this.Listen(ClientEvents.InventoryUpdate, () => attachmentSlots.ForEach(slot => slot.FollowStack()));
    }

    void OfferCurrencies() => AmountFields.Offer(Inventory.Required.GetMainCurrencies(), currencyFields, currencyIcons);

    void DiscardAttachments() => attachmentSlots.ForEach(slot => slot.Discarded());

    /// <summary>
    /// Text that can't be read leaves the mail as it was. Otherwise the field is rewritten with the
    /// amount, so 007 read as 7 shows 7, but an empty field stays empty for typing.
    /// </summary>
    void SetAmount(int position, string text)
    {
        if (!AmountFields.TryRead(text, out int amount))
            return;
        Mailing.Required.SetMailCurrencyAmount(position, amount);
        if (text != "")
            currencyFields.ElementAtOrDefault(position)?.SetTextSilently($"{amount}");
        checkCurrency();
    }
}
