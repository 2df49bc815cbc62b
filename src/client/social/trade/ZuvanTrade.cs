namespace Zuvan;

/// <summary>The player's side of a trade. The server runs it; every change sends the whole offer.</summary>
public sealed class ZuvanTrade : Component
{
    const byte Completed = 1, Cancelled = 2, Failed = 3;

    public int tradeSlotCount = 6;

    /// <summary>How far apart two players may stand to trade.</summary>
    public int interactionDistance = 7;

    /// <summary>Sent with every offer, and ends the trade.</summary>
    bool cancelled;

    /// <summary>When the player's offers were sent that the server has yet to answer.</summary>
    readonly Queue<float> unanswered = [];

    /// <summary>The version of the partner's offer that the player has accepted.</summary>
    int acceptedOffer;

    TradeOffer? lastOfTheirs;

    public static ZuvanTrade? Instance => Singleton<ZuvanTrade>.Instance;

    public static ZuvanTrade Required => Singleton<ZuvanTrade>.Required;

    public int InteractionDistance => interactionDistance;

    /// <summary>By slot. The items are the inventory's own.</summary>
    public List<ZuvanInventoryItem?> MyOffers { get; private set; } = [];

    public List<ZuvanInventoryItem?> TheirOffers { get; private set; } = [];

    /// <summary>By the currency's identifier in decimal.</summary>
    public Dictionary<string, int> MyCurrencyOffers { get; private set; } = [];

    public List<CurrencyDisplay> TheirCurrencyOffers { get; private set; } = [];

    /// <summary>Grows whenever what the partner offers is no longer the same.</summary>
    public int TheirOfferVersion { get; private set; }

    /// <summary>Still set after a trade has ended, until one of the two walks away.</summary>
    public OID? TradePartnerOid { get; private set; }

    public bool AcceptedByMe { get; private set; }

    public bool AcceptedByPartner { get; private set; }

    /// <summary>None while the client does not have the partner.</summary>
    public ZuvanObjectNode? Partner => TradePartnerOid is null ? null : ClientAPI.GetObjectNode(TradePartnerOid.ToLong());

    static OID? PlayerOid => OID.fromLong(ClientAPI.GetPlayerOid());

    public void NewTradeStarted() => MyCurrencyOffers = [];

    public ZuvanInventoryItem? GetTradeItemInfo(bool mine, int slot) => (mine ? MyOffers : TheirOffers).ElementAtOrDefault(slot);

    public void ItemPlacedInTradeSlot(ZuvanInventoryItem? item, int slot, bool send)
    {
        if (slot < 0 || slot >= MyOffers.Count)
            return;
        MyOffers[slot] = item;
        if (send)
            SendTradeOffer();
    }

    /// <summary>The first of the player's slots that is empty, or -1. It stores nothing.</summary>
    public int PlaceItemInTradeSlot(ZuvanInventoryItem item) => MyOffers.IndexOf(null);

    public void SetCurrencyAmount(int currencyId, int amount)
    {
        MyCurrencyOffers[$"{currencyId}"] = amount;
        SendTradeOffer();
    }

    public void AcceptTrade()
    {
        AcceptedByMe = true;
        acceptedOffer = TheirOfferVersion;
        cancelled = false;
        SendTradeOffer();
    }

    public void CancelTrade()
    {
        AcceptedByMe = false;
        cancelled = true;
        SendTradeOffer();
        TradePartnerOid = null;
    }

    public void SendTradeOffer()
    {
        unanswered.Enqueue(Clock.Now);
        SendTradeOfferMessage(MyOffers.Select(item => item?.itemId), MyCurrencyOffers);
    }

    public void SendTradeOfferMessage(IEnumerable<OID?> items, Dictionary<string, int> currencies) => NetworkAPI.SendForPlayer(
        "zv.TRADE_OFFER_REQ",
        ("requesterOid", PlayerOid),
        ("partnerOid", TradePartnerOid),
        ("offerItems", new List<object?>(items)),
        ("offerCurrencies", new Props(currencies.Select(offer => KeyValuePair.Create(offer.Key, (object?)offer.Value)))),
        ("accepted", AcceptedByMe),
        ("cancelled", cancelled));

    public void TradeInviteResponse(OID requester, bool accepted)
    {
        if (!accepted)
        {
            CancelTrade();
            return;
        }

        NetworkAPI.SendForPlayer(
            "zv.TRADE_START_REQ_RESPONSE", ("requesterOid", requester), ("partnerOid", PlayerOid), ("response", "accept"));
    }

    protected override void OnStart()
    {
        if (!Singleton<ZuvanTrade>.Claim(this))
            return;
        Reset(partner: null);
        this.ListenToServer("zv.TRADE_START_REQ_PARTNER", HandleInvitation);
        this.ListenToServer("zv.TRADE_START", HandleStart);
        this.ListenToServer("zv.TRADE_OFFER_UPDATE", HandleOfferUpdate);
        this.ListenToServer("zv.TRADE_COMPLETE", HandleCompletion);
        this.ListenForLeavingWorld(() => Reset(partner: null));
    }

    protected override void OnUpdate()
    {
        // While a scene loads, the player has left and the partner has not gone yet.
        if (Partner is { } partner && ClientAPI.WorldManager.SceneLoaded && ClientAPI.GetPlayerObject() is { } player
            && Vector3.Distance(player.Position, partner.Position) > interactionDistance)
        {
            CancelTrade();
            this.WithdrawQuestion();
        }
    }

    /// <summary>The slots that the offer has no entry for stay as they are.</summary>
    static void Fill(List<ZuvanInventoryItem?> slots, TradeOffer offer, Func<OID?, int, ZuvanInventoryItem?> find)
    {
        foreach ((int slot, (OID? oid, int template)) in offer.Identities.Take(slots.Count).Index())
        {
            slots[slot] = find(oid, template);
            if (slots[slot] is { } item)
                offer.Describe(item, slot);
        }
    }

    void Reset(OID? partner)
    {
        MyOffers = [.. new ZuvanInventoryItem?[tradeSlotCount]];
        TheirOffers = [.. MyOffers];
        MyCurrencyOffers = [];
        TheirCurrencyOffers = [];
        AcceptedByMe = AcceptedByPartner = cancelled = false;
        TradePartnerOid = partner;
        unanswered.Clear();
        lastOfTheirs = null;
        TheirOfferVersion++;
    }

    void HandleInvitation(Props props)
    {
        OID requester = props.Oid("requesterOid");
        int seconds = props.Int("tradeInviteTimeout");
        Reset(requester);
        this.Ask($"{Partner?.Name ?? "Someone"} has invited you to trade", requester, TradeInviteResponse, seconds: seconds);
    }

    void HandleStart(Props props)
    {
        Reset(OID.fromLong(props.Long("ext_msg_subject_oid")));
        ZuvanEventSystem.DispatchEvent(ClientEvents.TradeStart);
    }

    void HandleOfferUpdate(Props props)
    {
        var mine = new TradeOffer(props, side: 1);
        var theirs = new TradeOffer(props, side: 2);
        Inventory inventory = Inventory.Required;
        bool isTheirsTheSame = lastOfTheirs?.HasSameGoods(theirs) ?? theirs.IsEmpty;

        // An offer that the server refuses may never be answered.
        while (unanswered.TryPeek(out float sent) && Clock.Now > sent + NetworkAPI.MostSecondsToAnswer)
            unanswered.Dequeue();
        if (isTheirsTheSame)
            unanswered.TryDequeue(out _);

        // Before the last answer this is an earlier offer, which would undo what the player has changed since.
        if (unanswered.Count == 0)
        {
            Fill(MyOffers, mine, (oid, _) => oid is null ? null : inventory.GetInventoryItem(oid));
            MyCurrencyOffers = [];
            mine.Amounts.ForEach(money => MyCurrencyOffers[$"{money.CurrencyId}"] = money.Amount);
        }

        Fill(TheirOffers, theirs, (_, template) => template > 0 ? inventory.GetItemByTemplateID(template) : null);
        TheirCurrencyOffers =
        [
            .. theirs.Amounts.Select(money => inventory.GenerateCurrencyDisplay(money.CurrencyId, money.Amount))
                .OfType<CurrencyDisplay>(),
        ];
        if (!isTheirsTheSame)
            TheirOfferVersion++;
        lastOfTheirs = theirs;

        AcceptedByMe = mine.IsAccepted;
        AcceptedByPartner = theirs.IsAccepted;
        cancelled = false;

        // The partner has changed the offer while the acceptance of the last one was on its way.
        if (AcceptedByMe && acceptedOffer != TheirOfferVersion)
        {
            AcceptedByMe = false;
            acceptedOffer = TheirOfferVersion;
            SendTradeOffer();
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.TradeOfferUpdate);
    }

    void HandleCompletion(Props props)
    {
        const string Success = "Trade Completed";
        byte status = props.Get<byte>("status");
        if (status is Cancelled or Failed)
        {
            this.WithdrawQuestion();
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Trade Cancelled");
        }
        else if (status == Completed)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.Announcement, Success);
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.TradeComplete, status == Completed ? Success : "");
    }
}
