/*
 * Runs trades between a player and a make-believe partner, each as a Deal in one list. A deal
 * begins with "/trade", which opens it at once, or with "/lftrade", where the partner walks over
 * and asks first. From then on the player's requests reach Change, and the partner acts through
 * Deal.Plan, a single next step that OnTick runs when its time has come. Both lead to Settle,
 * which swaps the goods once both sides accept, and End takes the deal off the list.
 */
namespace Vorlesk.StandIn;

/// <summary>Trades with the make-believe players, who offer an item and coins for whatever they are given.</summary>
public sealed class Trades : ItemFeature
{
    public const double SecondsToAccept = 8, SecondsToHaggle = 15;
    public const int SilverOffered = 12, SilverAfterHaggling = 2;
    public const string Haggler = "Morwick";

    const int Silver = 2, InvitationSeconds = 30;
    const byte Completed = 1, Cancelled = 2, Failed = 3;

    // The client keeps to 7 metres, between places that lag behind these.
    const float Reach = 10;

    /// <summary>
    /// A partner who walks over stops once within 4 metres, inside the client's 7. Each stride
    /// lasts a quarter of a second.
    /// </summary>
    const float Nearby = 4, StrideSeconds = 0.25f;

    /// <summary>
    /// Both ways into a deal check Involves first, so a player or partner is never in two.
    /// </summary>
    readonly List<Deal> deals = [];

    public bool Involves(WorldObject side) => deals.Exists(deal => deal.Player == side || deal.Partner == side);

    protected internal override void SetUp()
    {
        OnCommand("/trade", (player, command) =>
        {
            if (World.Find(command.Target) is not Traveller partner)
                player.Refuse("You can only trade with another player");
            else if (Involves(player) || Involves(partner))
                player.Refuse("One of you is already trading");
            else if (!player.IsWithin(Reach, partner))
                player.Refuse("Target is too far away");
            else
                Open(Meet(player, partner));
        });
        OnCommand("/lftrade", (player, _) => Invite(player));
        OnExtension("zv.TRADE_START_REQ_RESPONSE", (player, props) =>
        {
            if (DealOf(player) is { IsOpen: false } deal && props.String("response") == "accept")
                Open(deal);
        });
        OnExtension("zv.TRADE_OFFER_REQ", (player, request) =>
        {
            if (DealOf(player) is not { } deal || request.OidOrNone("partnerOid")?.ToLong() != deal.Partner.Oid)
                return;
            if (request.Bool("cancelled"))
                End(deal, Cancelled);
            else if (deal.IsOpen)
                Change(deal, request);
        });
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Deal deal in deals.ToList())
        {
            if (deal.Player.HasLeft || !deal.Player.InScene || deal.Player.Scene != deal.Partner.Scene)
            {
                End(deal, Cancelled);
            }
            else if (deal.Plan is { } plan && World.Now >= plan.At)
            {
                // Cleared before the act, since the act may make a new plan, which clearing
                // afterwards would wipe out.
                deal.Plan = null;
                plan.Act();
            }
        }
    }

    static Item WareOf(Traveller partner) => partner.Name switch
    {
        Haggler => new(ItemIds.Amethyst),
        "Ilsevet" => new(ItemIds.Pelt) { Count = 4 },
        "Tashka" => new(ItemIds.Elixir),
        _ => new(ItemIds.Gauntlets),
    };

    static Props CoinsOf(Offer offer) => new(offer.Coins.Select(coin => KeyValuePair.Create($"{coin.Key}", (object?)coin.Value)));

    Deal? DealOf(Player player) => deals.Find(deal => deal.Player == player);

    /// <summary>
    /// Only prepares the deal, with IsOpen still false; the caller opens it or sends the partner
    /// over. The height is left out of the direction, so the partner turns without tilting.
    /// </summary>
    Deal Meet(Player player, Traveller partner)
    {
        var offer = new Offer(new Item?[Deal.Slots], new() { [Silver] = SilverOffered });
        offer.Items[0] = WareOf(partner);
        deals.Add(new(player, partner, offer) { Haggles = partner.Name == Haggler });
        partner.Place(partner.Position, Quaternion.Looking((player.Position - partner.Position) with { Y = 0 }));
        return deals[^1];
    }

    /// <summary>The nearest runs over first, since the client declines for one who is out of reach.</summary>
    void Invite(Player player)
    {
        if (Involves(player))
            return;
        Traveller? partner = People.Travellers.Where(near => near.Scene == player.Scene && !Involves(near))
            .MinBy(near => near.DistanceTo(player.Position));
        if (partner is null)
        {
            Talk.Inform(player, "Nobody here wants to trade.");
            return;
        }

        Talk.Inform(player, $"{RichText.Escape(partner.Name)} is coming over to trade.");
        Approach(Meet(player, partner), until: World.Now + InvitationSeconds);
    }

    /// <summary>
    /// Calls itself through Plan once per stride until the partner is near or the time is up, and
    /// then asks after one second in either case.
    /// </summary>
    void Approach(Deal deal, double until)
    {
        Traveller partner = deal.Partner;
        Vector3 way = (deal.Player.Position - partner.Position) with { Y = 0 };
        Vector3 velocity = way.Length() > Nearby && World.Now < until ? StrideOf(partner, deal.Player) : Vector3.Zero;
        partner.Place(partner.Position, Quaternion.Looking(way), velocity);
        if (velocity == Vector3.Zero)
        {
            Plan(deal, 1, () => Ask(deal));
            return;
        }

        Plan(deal, StrideSeconds, () =>
        {
            partner.Position += velocity * StrideSeconds;
            Approach(deal, until);
        });
    }

    /// <summary>The velocity that leads to the next corner of the way, and not past it.</summary>
    static Vector3 StrideOf(Traveller partner, Player player)
    {
        Vector3 corner = partner.WayTo(player.Position)?[0] ?? player.Position;
        // Dividing by the stride's length gives the speed that reaches the corner in one stride. A
        // corner 1 metre away gives 4 metres a second, which covers exactly that metre, unless
        // running speed is lower and caps it.
        return ((corner - partner.Position).Flat / StrideSeconds).Limited(Mounts.RunningSpeed);
    }

    void Ask(Deal deal)
    {
        deal.Player.Send("zv.TRADE_START_REQ_PARTNER", new()
        {
            ["requesterOid"] = OID.fromLong(deal.Partner.Oid),
            ["tradeInviteTimeout"] = InvitationSeconds,
        });
        // One second longer than the client is told, which leaves time for a late answer to
        // arrive.
        Plan(deal, InvitationSeconds + 1, () => End(deal, Cancelled));
    }

    void Plan(Deal deal, double seconds, Action act) => deal.Plan = (World.Now + seconds, act);

    void Open(Deal deal)
    {
        deal.IsOpen = true;
        // Drops the plan that would end an unanswered invitation, or it would cut the open trade
        // short.
        deal.Plan = null;
        deal.Player.Send(ServerMessages.Extension(deal.Partner.Oid, deal.Player.Oid, "zv.TRADE_START", []));
        Report(deal);
    }

    void Change(Deal deal, Props request)
    {
        var offer = new Offer(ItemsIn(request, Owned(deal.Player)), CoinsIn(request, deal.Player));
        bool isChanged = !offer.IsSameAs(deal.PlayersOffer);
        deal.PlayersOffer = offer;
        // A changed offer voids both acceptances, even if the same request says accepted, so
        // neither side is held to goods it has not seen.
        deal.PlayerAccepts = !isChanged && request.Bool("accepted");
        deal.PartnerAccepts &= !isChanged;
        // Each change starts the partner's wait of 8 seconds anew. An unchanged, accepted offer
        // makes a plan only when none is pending, so a haggler's next step is not put off.
        if (isChanged || (deal.PlayerAccepts && deal.Plan is null))
            Plan(deal, SecondsToAccept, () => Accept(deal));
        Settle(deal);
    }

    /// <summary>Leaves out what is bound, not in the bags, or named twice.</summary>
    static Item?[] ItemsIn(Props request, Belongings owned)
    {
        var items = new Item?[Deal.Slots];
        foreach ((int slot, object? named) in request.Get<ICollection<object?>>("offerItems").Take(Deal.Slots).Index())
        {
            if (named is OID oid && owned.InBags(oid.ToLong())?.Item is { Bound: false } item
                && !items.Any(other => other?.Oid == item.Oid))
            {
                // A copy, so the offer keeps the count as it was when named. Swap compares it with
                // the bags later.
                items[slot] = item with { };
            }
        }

        return items;
    }

    /// <summary>No more than the player has.</summary>
    Dictionary<int, int> CoinsIn(Props request, Player player)
    {
        Props asked = request.Get<Props>("offerCurrencies");
        long left = Owned(player).MoneyIn();
        Dictionary<int, int> coins = [];
        foreach (string key in asked.Keys)
        {
            int currency = int.Parse(key);
            long worth = Currencies.InCopper(currency, 1);
            // A currency worth nothing gets 0, which also avoids dividing by zero. With 250 left
            // and a currency worth 100, asking for 3 gives 2, the player is told, and 50 are left
            // for the next.
            int amount = worth > 0 ? (int)Math.Clamp(asked.Int(key), 0, left / worth) : 0;
            if (amount < asked.Int(key))
                player.RefuseWithCode("InvalidTradeCurrency");
            if (amount > 0)
                coins[currency] = amount;
            left -= amount * worth;
        }

        return coins;
    }

    void Accept(Deal deal)
    {
        deal.PartnerAccepts = true;
        // If the player has accepted already, Settle ends the deal now and the plan goes with it,
        // as OnTick sees only listed deals.
        if (deal.Haggles)
            Plan(deal, SecondsToHaggle, () => Haggle(deal));
        Settle(deal);
    }

    void Haggle(Deal deal)
    {
        deal.PartnersOffer.Coins[Silver] = SilverAfterHaggling;
        // Lowering the coins voids both acceptances, and Haggles goes false so that it happens
        // once in a deal.
        deal.Haggles = deal.PlayerAccepts = deal.PartnerAccepts = false;
        Plan(deal, SecondsToAccept, () => Accept(deal));
        Report(deal);
    }

    void Settle(Deal deal)
    {
        if (deal.PlayerAccepts && deal.PartnerAccepts)
            End(deal, Swap(deal.Player, deal.PlayersOffer, deal.PartnersOffer) ? Completed : Failed);
        else
            Report(deal);
    }

    /// <summary>All or nothing.</summary>
    bool Swap(Player player, Offer given, Offer received)
    {
        Belongings owned = Owned(player);
        // Every item must still be in the bags, unbound and in the same number as offered, or
        // nothing is touched.
        if (given.Goods.Any(item => owned.InBags(item.Oid)?.Item is not { Bound: false } held || held.Count != item.Count))
            return false;

        List<Place> places = [.. given.Goods.Select(item => owned.InBags(item.Oid)!)];
        List<Item> lifted = places.ConvertAll(place => owned.Lift(place, int.MaxValue));
        // Room is counted with the given goods already lifted, so their places can hold what comes
        // in. Spend runs only if that fits, and a failure of either puts each item back where it
        // was.
        bool fits = Bags.HasRoomFor(player, received.Goods.Select(item => (item.Template, item.Count)));
        if (!fits || !Purse.Spend(player, WorthOf(given)))
        {
            foreach ((Place place, Item item) in places.Zip(lifted))
                place.Item = item;
            return player.RefuseWithCode(fits ? "InvalidTradeCurrency" : "InventoryFull");
        }

        foreach (Item item in received.Goods)
            Bags.Give(player, item);
        Purse.Earn(player, WorthOf(received));
        return true;
    }

    long WorthOf(Offer offer) => offer.Coins.Sum(coin => Currencies.InCopper(coin.Key, coin.Value));

    void End(Deal deal, byte status)
    {
        deals.Remove(deal);
        // An invitation that never became a trade ends without a message.
        if (deal.IsOpen)
            deal.Player.Send("zv.TRADE_COMPLETE", new() { ["status"] = status });
    }

    void Report(Deal deal) => deal.Player.Send("zv.TRADE_OFFER_UPDATE", new()
    {
        ["offer1"] = new LinkedList<object?>(deal.PlayersOffer.Items.Select(Entry)),
        ["offer2"] = new LinkedList<object?>(deal.PartnersOffer.Items.Select(Entry)),
        ["currencyOffer1"] = CoinsOf(deal.PlayersOffer),
        ["currencyOffer2"] = CoinsOf(deal.PartnersOffer),
        ["accepted1"] = deal.PlayerAccepts,
        ["accepted2"] = deal.PartnerAccepts,
    });

    /// <summary>
    /// An empty slot is sent too, so that the others keep their places.
    /// </summary>
    LinkedList<object?> Entry(Item? item) => item is null
        ? new([null, -1, 0])
        : new([OID.fromLong(item.Oid), item.Template, item.Count, Messages.List([item])["item_0dynamic_stats"]]);
}
