/*
 * Lets players set up shops of their own and puts up the two ownerless ones on the market green. A
 * talk with the auctioneer records a permit for one kind of shop, and the client's start request
 * then becomes a checked Stall that is saved with the character. OpenFor puts it in the world: a
 * token shop gets a body of its own through PutUp, while a coin shop makes its owner the body
 * through Seat. Both add to Open, the list that ShopDeals trades from. Leaving the world closes a
 * player's shops but keeps them saved, and entering again reopens the token ones.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>Opening and closing players' shops, and the two that make-believe players keep on the market green.</summary>
public sealed class PlayerShops : ItemFeature
{
    public const string CoinKeeper = "Pella", TokenKeeper = "Dunstan";
    /// <summary>
    /// Slots counts sell and buy entries together. MostShops counts both kinds of shop.
    /// </summary>
    public const int Slots = 10, MostShops = 3;

    const double SecondsBetweenRestocks = 300;
    /// <summary>
    /// For one item in a buy entry, for the whole stack in a sell entry. Ten entries at this price
    /// still sum within a long while each count stays below some 920,000.
    /// </summary>
    const long HighestPrice = 1_000_000_000_000;

    /// <summary>How far in front of its owner a token shop is put up.</summary>
    const float StallDistance = 1.8f;

    /// <summary>
    /// The price is for the whole stack, so 100 arrows cost 420 together.
    /// </summary>
    static readonly (int Template, int Count, long Price)[] coinWares =
    [
        (HealingDraught, 5, 90), (ManaDraught, 5, 90), (Arrows, 100, 420), (Pelt, 10, 50), (Hat, 1, 1_150), (Satchel, 1, 480),
        (Emerald, 1, 820), (Windwalkers, 1, 6_500),
    ];

    /// <summary>
    /// Here the price is for one: 30 ore at 4 each come to 120.
    /// </summary>
    static readonly (int Template, int Count, long Price)[] coinWants = [(IronOre, 30, 4)];
    static readonly (int Template, int Count, long Price)[] tokenWares = [(Amethyst, 2, 15), (KnightShield, 1, 40)];

    /// <summary>The shops that stand in the world now.</summary>
    public List<Stall> Open { get; } = [];

    protected internal override void SetUp()
    {
        OfferStall("PlayerShop", "I would like a stall", isToken: false);
        OfferStall("TokenShop", "I would like a token stall", isToken: true);
        OnExtension("zv.START_SHOP", Start);
        // Null means no permit, whereas false is a permit for a coin shop.
        OnExtension("zv.CANCEL_SHOP", (player, _) => player.State<Permit>().IsToken = null);
        OnExtension("zv.STOP_SHOP", (player, request) =>
        {
            // Find looks through open shops, and any visitor can name one, so the owner has to
            // match too.
            if (Find(request) is not { } stall || stall.Owner != player)
                return;
            Close(stall);
            player.Saved<OwnStalls>().All.Remove(stall);
            SendOwnShops(player);
        });
    }

    /// <summary>
    /// Owner stays null on both stalls, and so ShopDeals moves no goods or money on their side.
    /// Restock runs once at once to fill the empty lists, then on the timer.
    /// </summary>
    protected internal override void OnPopulate()
    {
        Stall coins = MakeBelieveStall("Odds and ends", isToken: false, ValleyPlaces.Stalls[0]);
        WorldObject keeper = World.Feature<MakeBelievers>().Shopkeeper(CoinKeeper);
        keeper.Position = coins.Position;
        keeper.Rotation = coins.Rotation;
        keeper.Properties["subTitle"] = coins.Message;
        // Seat takes the spawned keeper, which was given the stall's place beforehand because Seat
        // itself moves nobody.
        Seat(coins, World.Spawn(keeper));
        Stall tokens = MakeBelieveStall("Rare finds", isToken: true, ValleyPlaces.Stalls[1]);
        PutUp(tokens, TokenKeeper);
        Restock();
        World.Every(SecondsBetweenRestocks, Restock);

        void Restock()
        {
            Refill(coins.Sells, coinWares);
            Refill(coins.Buys, coinWants);
            Refill(tokens.Sells, tokenWares);
        }
    }

    protected internal override void OnEntered(Player player)
    {
        List<Stall> own = player.Saved<OwnStalls>().All;
        // A coin shop needs its owner sitting at it, so it does not outlast a visit to the world.
        // This is the saved list itself, and what is removed here is gone for good.
        own.RemoveAll(stall => !stall.IsToken);
        own.ForEach(stall => OpenFor(player, stall));
        if (own.Count > 0)
            SendOwnShops(player);
    }

    /// <summary>
    /// FindAll makes a list of its own, which lets Close remove from Open during the loop. The
    /// saved list is left alone.
    /// </summary>
    protected internal override void OnLeaving(Player player) => Open.FindAll(stall => stall.Owner == player).ForEach(Close);

    /// <summary>Whether someone stands behind a stall of their own, which a token shop does without.</summary>
    public bool IsKeeper(WorldObject person) => Open.Exists(stall => stall.Owner == person && !stall.IsToken);

    /// <summary>The open shop that a request names.</summary>
    internal Stall? Find(Props request) => Open.Find(stall => stall.Id == request.OidOrNone("shop")?.ToLong());

    static string TitleOf(Stall stall, string owner) => stall.IsToken ? $"{owner}'s Shop {stall.Message}" : stall.Message;

    static void SendOwnShops(Player player) => player.Send("list_player_shop",
        new Props().SetList("num", player.Saved<OwnStalls>().All, (props, i, stall) =>
        {
            props[$"sOid{i}"] = OID.fromLong(stall.Id);
            props[$"sMsg{i}"] = TitleOf(stall, player.Name);
        }));

    // A plate is written anew when "nameDisplay" comes.
    static Props Seated(Stall? stall) => new()
    {
        ["plyShopId"] = OID.fromLong(stall?.Id ?? 0),
        ["playerShop"] = stall is not null,
        ["world.nomove"] = stall is not null,
        ["shopTitle"] = stall?.Message ?? "",
        ["nameDisplay"] = true,
    };

    void OfferStall(string kind, string title, bool isToken)
    {
        Conversations talk = World.Feature<Conversations>();
        talk.RoleOf(AuctionHouse.Auctioneer).OtherActions.Add(kind);
        talk.AddService(kind, title, (player, auctioneer) =>
        {
            Conversations.Close(player, auctioneer);
            if (!MayOpen(player, isToken))
                return;
            // Start reads the kind from here and not from the request, so a client cannot pick a
            // kind that it was not offered.
            player.State<Permit>().IsToken = isToken;
            player.Send("start_player_shop", new() { ["isWeb3"] = isToken, ["slots"] = Slots });
        });
    }

    /// <summary>
    /// Fewer than three shops, and at most one of them for coin. Someone with two token shops may
    /// add either kind; someone with a coin shop and a token shop may add only a token shop.
    /// </summary>
    static bool MayOpen(Player player, bool isToken) =>
        (player.Saved<OwnStalls>().All is { Count: < MostShops } own && (isToken || own.TrueForAll(stall => stall.IsToken)))
        || player.RefuseWithCode("PlayerShopLimit");

    void Start(Player player, Props request)
    {
        if (player.State<Permit>().IsToken is not { } isToken)
        {
            player.RefuseWithCode("ErrorInsufficientPermission");
            return;
        }
        // Flattened, so that looking up or down does not lift the stall off its owner's level. The
        // stall then faces back along this direction.
        Vector3 ahead = (player.Rotation * Vector3.Forward).Flat.Normalized;
        var stall = new Stall
        {
            Id = World.NewSavedId(),
            Message = request.String("message").Trim(),
            IsToken = isToken,
            Scene = player.Scene.Name,
            Position = player.Position + ahead * StallDistance,
            Rotation = Quaternion.Looking(-ahead),
        };
        // The limit is tested again because the permit may be older than another shop. A refusal
        // leaves the permit in place, so the player can correct the entries and try again.
        if (!MayOpen(player, isToken) || !ReadEntries(player, request, stall))
            return;
        player.State<Permit>().IsToken = null;
        player.Saved<OwnStalls>().All.Add(stall);
        OpenFor(player, stall);
        SendOwnShops(player);
    }

    /// <summary>False, with the player told why, for an unsound entry or a purse that does not cover the buy entries.</summary>
    bool ReadEntries(Player player, Props request, Stall stall)
    {
        Belongings owned = Owned(player);
        foreach (MessageRow row in request.Rows("sellNum", "sitem*#"))
        {
            if (owned.InBags(row.Oid("Oid").ToLong())?.Item is not { Bound: false } item)
                return player.RefuseWithCode("CannotSellItem");
            // The copy freezes what was offered. ShopDeals later compares it with the stack in the
            // bags, which may change meanwhile.
            stall.Sells.Add(new(item with { }, row.Long("Cost")));
        }
        stall.Buys.AddRange(request.Rows("buyNum", "bitem*#")
            .Select(row => new StallEntry(new(row.Int("Id")) { Count = row.Int("Count") }, row.Long("Cost"))));
        List<StallEntry> entries = [.. stall.Sells, .. stall.Buys];
        // This comes before the sum below, where a negative count or price would make the buy
        // entries look cheaper.
        if (entries.Count is 0 or > Slots || !entries.TrueForAll(IsSound))
            return player.RefuseWithCode("CannotSellItem");
        // Only a check: no money is set aside, and the purse may be emptier when a deal comes.
        return stall.Buys.Sum(entry => entry.Price * entry.Item.Count) <= owned.MoneyIn(stall.Currency)
            || player.RefuseWithCode("NotEnoughCurrency");
    }

    /// <summary>
    /// An unknown template finds no row and fails. The count runs from 1 to the row's stack limit.
    /// </summary>
    bool IsSound(StallEntry entry) => entry is { Price: > 0 and <= HighestPrice, Item.Count: > 0 }
        && Table.Find(entry.Item.Template) is { Sellable: true } row && entry.Item.Count <= row.StackLimit;

    void OpenFor(Player owner, Stall stall)
    {
        // Owner and Body are not saved, so a stall that was loaded gets them anew here.
        stall.Owner = owner;
        if (stall.IsToken)
            PutUp(stall, owner.Name);
        else
            Seat(stall, owner);
        Talk.Inform(owner, "Your shop is open. A customer comes by now and then.");
    }

    void Seat(Stall stall, WorldObject keeper)
    {
        Mounts.Dismount(keeper);
        stall.Body = keeper;
        keeper.Set(Seated(stall));
        Open.Add(stall);
    }

    void PutUp(Stall stall, string owner)
    {
        stall.Body = World.Spawn(new WorldObject($"{owner}'s Shop", "Props/Stall")
        {
            Type = ObjectNodeType.Prop,
            Scene = WorldScene.Named(stall.Scene),
            Position = stall.Position,
            Rotation = stall.Rotation,
            Properties =
            {
                ["displayName"] = $"{owner}'s Shop",
                ["shopTitle"] = stall.Message,
                ["playerShop"] = true,
                ["plyShopId"] = OID.fromLong(stall.Id),
                ["targetable"] = false,
            },
        });
        Open.Add(stall);
    }

    /// <summary>
    /// Undoes Seat or PutUp: a token shop's body is removed, while a coin shop's keeper stays and
    /// loses the shop's properties.
    /// </summary>
    void Close(Stall stall)
    {
        Open.Remove(stall);
        if (stall.IsToken)
            World.Remove(stall.Body!);
        else
            stall.Body!.Set(Seated(null));
    }

    Stall MakeBelieveStall(string message, bool isToken, Vector3 place) => new()
    {
        Id = World.NewSavedId(),
        Message = message,
        IsToken = isToken,
        Position = place,
        Rotation = Quaternion.Looking(ValleyPlaces.MarketGreen - place),
    };

    /// <summary>
    /// Adds only wares whose template is missing. An order for 30 ore that is down to 20 is not
    /// topped up; once filled it is removed, and the next restock brings it back at 30. Each ware
    /// gets an Oid, by which a buyer names it.
    /// </summary>
    void Refill(List<StallEntry> entries, (int Template, int Count, long Price)[] wares) => entries.AddRange(
    [
        .. wares.Where(ware => !entries.Exists(entry => entry.Item.Template == ware.Template))
            .Select(ware => new StallEntry(new(ware.Template) { Oid = World.NewOid(), Count = ware.Count }, ware.Price)),
    ]);

    /// <summary>The kind of shop that the auctioneer has let the player set up; none before that.</summary>
    sealed class Permit
    {
        public bool? IsToken { get; set; }
    }
}
