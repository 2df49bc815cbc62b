namespace Zuvan;

/// <summary>The player's mail as the server last sent it, the mail being written, and the requests about both.</summary>
public sealed class Mailing : Component
{
    /// <summary>How far, in metres, the player may be from the mailbox.</summary>
    public const float MailboxReach = 5;

    const int Everything = -1;
    const string TakeRequest = "inventory.MAIL_TAKE_ITEM";
    const string ReturnRequest = "inventory.RETURN_MAIL", DeleteRequest = "inventory.DELETE_MAIL";

    /// <summary>How many attachment rows a new mail has.</summary>
    public int itemLimit = 10;

    readonly HeldMessages earlyLists = new();

    /// <summary>Those that the server has yet to answer about, which it does in the order in which they were sent.</summary>
    readonly Queue<MailEntry> sentMails = [];

    MailEntry? selectedMail;

    public static Mailing? Instance => Singleton<Mailing>.Instance;

    public static Mailing Required => Singleton<Mailing>.Required;

    public List<MailEntry> MailList { get; private set; } = [];

    /// <summary>It stays selected when it is gone from the list.</summary>
    public MailEntry? SelectedMail
    {
        get => selectedMail;
        set
        {
            selectedMail = value;
            ZuvanEventSystem.DispatchEvent(ClientEvents.MailSelected);
        }
    }

    public MailEntry? MailBeingComposed { get; private set; }

    /// <summary>Those that the server would not send, until the player has them back.</summary>
    public Queue<MailEntry> RefusedMails { get; } = [];

    /// <summary>All but those that are being deleted or returned.</summary>
    public List<MailEntry> MailsLeft => MailList.FindAll(static mail =>
        !NetworkAPI.IsWaiting(DeleteRequest, mail.mailId) && !NetworkAPI.IsWaiting(ReturnRequest, mail.mailId));

    /// <summary>Where the mailbox stands that the player has clicked; zero once they have left it.</summary>
    public Vector3 MailboxLocation { get; private set; }

    /// <summary>Mail has come, and the list of letters has not been opened since. The HUD of each new scene asks.</summary>
    public bool HasNewMail { get; private set; }

    static bool HasDefinitions => Inventory.Instance is { itemdataloaded: true, Money.currencydataloaded: true };

    public MailEntry? GetMailEntry(int pos) => MailList.ElementAtOrDefault(pos);

    public MailEntry? GetMailEntryById(int id) => MailList.Find(mail => mail.mailId == id);

    public Currency? GetMailCurrencyType() => selectedMail?.GetMainCurrency();

    public void RequestMailList() => NetworkAPI.SendForPlayer("inventory.GET_MAIL");

    /// <summary>Also opens the window, for as long as the player stays near the place.</summary>
    public void RequestMailList(Vector3 location)
    {
        RequestMailList();
        MailboxLocation = location;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ShowMail);
    }

    public void SetMailRead(MailEntry mail)
    {
        mail.read = true;
        NetworkAPI.SendForPlayer("inventory.MAIL_READ", ("mailID", mail.mailId));
    }

    public void ReturnMail(MailEntry mail) => SendAway(mail, ReturnRequest);

    public void DeleteMail(MailEntry mail) => SendAway(mail, DeleteRequest);

    /// <summary>
    /// The first thing taken pays for a letter that is cash on delivery, so the player is asked before that. More may come into a
    /// letter that has been emptied, so taking everything soon counts again.
    /// </summary>
    public void TakeMailItem(MailEntry mail, int itemNum)
    {
        if (mail.cashOnDelivery && !IsBeingPaid(mail))
            this.AskAsItStands(() => PurchaseQuestion(mail), (mail.mailId, itemNum), PurchaseConfirmed);
        else
            Take(mail.mailId, itemNum, costs: mail.cashOnDelivery || itemNum != Everything);
    }

    public static bool IsBeingTaken(MailEntry mail, int row) => NetworkAPI.IsWaiting(TakeRequest, (mail.mailId, row));

    /// <summary>From the selected mail.</summary>
    public void TakeMailItem(int itemNum)
    {
        if (selectedMail is not null)
            TakeMailItem(selectedMail, itemNum);
    }

    public void TakeMailCurrency(MailEntry mail) => TakeMailItem(mail, Everything);

    public void StartComposingMail(string recipient = "")
    {
        MailBeingComposed = new() { senderName = recipient };
        for (int row = 0; row < itemLimit; row++)
            MailBeingComposed.items.Add(new());
        foreach (Currency currency in Inventory.Required.GetMainCurrencies().OfType<Currency>())
            MailBeingComposed.currencies.Add(currency, 0);
    }

    /// <summary>Puts an item of the bags into a row of the mail being written, or with none empties the row.</summary>
    public void SetMailItem(int gridPos, ZuvanInventoryItem? item)
    {
        if (MailBeingComposed?.items[gridPos] is not { } row)
            return;
        if (item is not null && row.item == item)
        {
            row.count++;
        }
        else
        {
            row.item?.AlterUseCount(-row.count);
            row.item = item;
            row.count = 1;
        }

        item?.AlterUseCount(1);
    }

    public void SetMailCurrencyAmount(int position, int amount)
    {
        if (MailBeingComposed?.currencies.Keys.FirstOrDefault(currency => currency.position == position) is { } chosen)
            MailBeingComposed.currencies[chosen] = amount;
    }

    public void SendMail(MailEntry mailToSend)
    {
        MailBeingComposed = mailToSend;
        SendMail();
    }

    /// <summary>Checks nothing: the verdict is the server's.</summary>
    public void SendMail()
    {
        if (MailBeingComposed is not { } mail)
            return;
        var request = new Props
        {
            ["recipient"] = mail.senderName,
            ["subject"] = mail.subject,
            ["message"] = mail.message,
            ["CoD"] = mail.cashOnDelivery,
        };
        request.SetList("numItems", "item", mail.items.Select(row => row.item?.itemId));
        request.SetList("numCurrencies", mail.currencies, (props, k, money) =>
        {
            props[$"currencyType{k}"] = money.Key.id;
            props[$"currencyAmount{k}"] = money.Value;
        });
        sentMails.Enqueue(mail.Copy());
        NetworkAPI.SendForPlayer("inventory.SEND_MAIL", request);
    }

    public void HandleMailList(Props props)
    {
        // Without them a letter would look empty, and could be deleted with all that it holds.
        if (!HasDefinitions)
        {
            earlyLists.Hold(props);
            return;
        }

        earlyLists.Clear();
        int before = MailList.Count;
        MailList = props.Rows("numMail", "mail_#*").ReadEach(MailEntry.From);
        if (selectedMail is not null)
            selectedMail = GetMailEntryById(selectedMail.mailId) ?? selectedMail;

        if (MailList.TrueForAll(mail => mail.read))
        {
            HasNewMail = false;
            ZuvanEventSystem.DispatchEvent(ClientEvents.NoNewMail);
        }
        else if (MailList.Count > before)
        {
            HasNewMail = true;
            ZuvanEventSystem.DispatchEvent(ClientEvents.NewMail);
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.MailUpdate);
    }

    public void HandleMailSendResult(Props props)
    {
        string result = props.String("result");
        ClientAPI.Write($"Mail result: {result}");
        sentMails.TryDequeue(out MailEntry? answered);
        if (result == "Success")
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.MailSent);
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Mail Sent");
        }
        else if (answered is not null)
        {
            RefusedMails.Enqueue(answered);
            ZuvanEventSystem.DispatchEvent(ClientEvents.MailRefused);
        }
    }

    protected override void OnStart()
    {
        if (!Singleton<Mailing>.Claim(this))
            return;
        this.ListenToServer("MailList", HandleMailList);
        this.ListenToServer("MailSendResult", HandleMailSendResult);
        this.Listen(ClientEvents.ItemReload, () => earlyLists.Replay(HandleMailList));
        this.Listen(ClientEvents.CurrencyUpdate, () => earlyLists.Replay(HandleMailList));
        this.Listen(ClientEvents.MailboxOpened, () => HasNewMail = false);
        this.ListenForLeavingWorld(Forget);
    }

    protected override void OnUpdate()
    {
        if (MailboxLocation.Near(Vector3.Zero) || ClientAPI.GetPlayerObject() is not { } player
            || Vector3.Distance(player.Position, MailboxLocation) <= MailboxReach)
        {
            return;
        }

        MailboxLocation = Vector3.Zero;
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseMailWindow);
    }

    /// <summary>As the letter stands by now, unless it has been paid for or is gone.</summary>
    string PurchaseQuestion(MailEntry asked)
    {
        MailEntry mail = GetMailEntryById(asked.mailId) is { cashOnDelivery: true } now ? now : asked;
        string goods = string.Join(", ", mail.items.Select(row => row.NameOfStack).OfType<string>());
        string price = mail.GetMainCurrency() is { } currency
            ? $" for {Inventory.Required.GetCostString(currency.id, mail.currencies[currency])}"
            : "";
        return $"Purchase {goods}{price}?";
    }

    void PurchaseConfirmed((int Mail, int Row) asked, bool accepted)
    {
        if (accepted)
            Take(asked.Mail, asked.Row, costs: true);
    }

    static bool IsBeingPaid(MailEntry mail) =>
        Enumerable.Range(Everything, mail.items.Count - Everything).Any(row => IsBeingTaken(mail, row));

    // No answer ends these waits, since it no longer lists what has gone.
    static void SendAway(MailEntry mail, string request)
    {
        if (NetworkAPI.TryBeginWait(request, mail.mailId))
            NetworkAPI.SendForPlayer(request, ("mailID", mail.mailId));
    }

    static void Take(int mailId, int row, bool costs)
    {
        if (NetworkAPI.TryBeginWait(TakeRequest, (mailId, row), costs))
            NetworkAPI.SendForPlayer(TakeRequest, ("mailID", mailId), ("itemPos", row));
    }

    void Forget()
    {
        earlyLists.Clear();
        sentMails.Clear();
        RefusedMails.Clear();
        MailList = [];
        HasNewMail = false;
        selectedMail = MailBeingComposed = null;
        MailboxLocation = Vector3.Zero;
    }
}
