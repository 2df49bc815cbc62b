namespace Zuvan;

/// <summary>The player's side of a trade. The server runs it; every change sends the whole offer.</summary>
public sealed class ZuvanTrade : Component
{
    const byte Completed = 1, Cancelled = 2, Failed = 3;

    /// <summary>After a change, the player's side stays as the player has it for so long.</summary>
    const float SecondsAsOffered = 1;

    public int tradeSlotCount = 6;

    /// <summary>How far apart two players may stand to trade.</summary>
    public int interactionDistance = 7;

    /// <summary>Sent with every offer, and ends the trade.</summary>
    bool cancelled;

    /// <summary>The player's last word was an acceptance, whatever the server has answered to earlier ones since.</summary>
    bool sentAcceptance;

    /// <summary>The player's own offer as the server last had it, until it is taken over here.</summary>
    TradeOffer? reported;

    /// <summary>Before that time, a report may be of an earlier offer and would undo the player's last change.</summary>
    float reportsCountFrom;

    public static ZuvanTrade? Instance => Singleton<ZuvanTrade>.Instance;

    public static ZuvanTrade Required => Singleton<ZuvanTrade>.Required;

    public int InteractionDistance => interactionDistance;

    /// <summary>By slot. The items are the inventory's own.</summary>
    public List<ZuvanInventoryItem?> MyOffers { get; private set; } = [];

    public List<ZuvanInventoryItem?> TheirOffers { get; private set; } = [];

    /// <summary>By the currency's identifier in decimal.</summary>
    public Dictionary<string, int> MyCurrencyOffers { get; private set; } = [];

    public List<CurrencyDisplay> TheirCurrencyOffers { get; private set; } = [];

    /// <summary>The same one for as long as it holds the same goods; none while it has held nothing.</summary>
    internal TradeOffer? TheirOffer { get; private set; }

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
            SendChange();
    }

    /// <summary>Offers anew each stack that has grown or shrunk, since it goes whole.</summary>
    public void FollowStacks()
    {
        for (int slot = 0; slot < MyOffers.Count; slot++)
        {
            if (MyOffers[slot] is { } item && Inventory.Required.GetInventoryItem(item.itemId) is { } stack
                && stack.count != item.count)
            {
                ItemPlacedInTradeSlot(stack, slot, send: true);
            }
        }
    }

    /// <summary>The first of the player's slots that is empty, or -1. It stores nothing.</summary>
    public int PlaceItemInTradeSlot(ZuvanInventoryItem item) => MyOffers.IndexOf(null);

    public void SetCurrencyAmount(int currencyId, int amount)
    {
        MyCurrencyOffers[$"{currencyId}"] = amount;
        SendChange();
    }

    public void AcceptTrade()
    {
        AcceptedByMe = true;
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
        sentAcceptance = AcceptedByMe;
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
            TradePartnerOid = requester;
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

        if (TakeReport())
            ZuvanEventSystem.DispatchEvent(ClientEvents.TradeOfferUpdate);
    }

    /// <summary>The slots that the offer has no entry for stay as they are.</summary>
    static void Fill(List<ZuvanInventoryItem?> slots, List<ZuvanInventoryItem?> offered)
    {
        foreach ((int slot, ZuvanInventoryItem? item) in offered.Take(slots.Count).Index())
            slots[slot] = item;
    }

    void Reset(OID? partner)
    {
        MyOffers = [.. new ZuvanInventoryItem?[tradeSlotCount]];
        TheirOffers = [.. MyOffers];
        MyCurrencyOffers = [];
        TheirCurrencyOffers = [];
        AcceptedByMe = AcceptedByPartner = cancelled = sentAcceptance = false;
        TradePartnerOid = partner;
        reported = TheirOffer = null;
        reportsCountFrom = 0;
    }

    void SendChange()
    {
        reportsCountFrom = Clock.Now + SecondsAsOffered;
        AcceptedByMe = false;
        SendTradeOffer();
    }

    bool TakeReport()
    {
        if (reported is not { } mine || Clock.Now < reportsCountFrom)
            return false;
        reported = null;
        Fill(MyOffers, mine.Oids.ConvertAll(oid => oid is null ? null : Inventory.Required.GetInventoryItem(oid)));
        MyCurrencyOffers = mine.Amounts.ToDictionary(money => $"{money.CurrencyId}", money => money.Amount);
        return true;
    }

    void HandleInvitation(Props props)
    {
        OID requester = props.Oid("requesterOid");
        int seconds = props.Int("tradeInviteTimeout");
        string name = ClientAPI.GetObjectNode(requester)?.Name ?? "Someone";

        // An earlier invitation is declined during this call, and then there is no partner.
        if (this.Ask($"{name} has invited you to trade", requester, TradeInviteResponse, seconds: seconds,
            traits: QuestionTraits.IsInvitation))
        {
            Reset(requester);
        }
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
        reported = mine;
        TakeReport();

        Fill(TheirOffers, theirs.Items);
        TheirCurrencyOffers =
        [
            .. theirs.Amounts.Select(money => Inventory.Required.GenerateCurrencyDisplay(money.CurrencyId, money.Amount))
                .OfType<CurrencyDisplay>(),
        ];

        AcceptedByMe = mine.IsAccepted;
        AcceptedByPartner = theirs.IsAccepted;
        cancelled = false;
        if (!theirs.HasSameGoods(TheirOffer))
        {
            TheirOffer = theirs;

            // The acceptance may still be on its way, and the server would take it for one of the new offer.
            if (sentAcceptance)
            {
                AcceptedByMe = false;
                SendTradeOffer();
            }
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
