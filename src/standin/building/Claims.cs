/*
 * Answers the client's claim requests and keeps the claims that every player in a scene is shown.
 * SetUp ties each request to a handler; those tied through OnPlot get the plot already looked up,
 * check the player's level with May, change the Plot held in the saved Land and pass the result on
 * with Announce. Add and Remove are the only ways into and out of Land.Plots here, because they
 * also keep the clients and the marker objects in step. Each player's Surveyor lists the claims
 * the client holds, which lets OnTick withdraw those of a scene the player has left.
 */
using static Vorlesk.StandIn.PlotPermission;

namespace Vorlesk.StandIn;

/// <summary>Showing, making, buying, selling, enlarging and deleting claims, their permissions and their tax.</summary>
public sealed class Claims : LandFeature
{
    /// <summary>
    /// 10,000 copper, taken once by Enlarge and paid back by Delete when the plot was enlarged.
    /// </summary>
    public const long UpgradePrice = 1_00_00;

    const string MarkerModel = "Building/ClaimMarker";
    /// <summary>
    /// The two size limits bind only Create, so a claim made 60 wide can still be enlarged to 64.
    /// </summary>
    const int SmallestSize = 4, LargestSize = 60, Enlargement = 4, LongestName = 30, MostPermissions = 20;
    const int HoursPaidByPurchase = 20, LongestTaxHours = 24 * 365;
    /// <summary>
    /// PriceIn applies this limit to the amount as sent, before converting it to the base currency.
    /// </summary>
    const long HighestPrice = 1_000_000_000_000;

    /// <summary>What enlarging takes besides its price.</summary>
    static readonly (int Item, int Count) posts = (BuildingGoods.Timber, 1);

    /// <summary>
    /// Filled by MarkerOf on first use and keyed by the Plot object itself, so it is not saved with
    /// Land.
    /// </summary>
    readonly Dictionary<Plot, WorldObject> markers = [];

    protected internal override void SetUp()
    {
        Define(BuildingGoods.Rows);
        SamplePlots.Advertise(World.Feature<Conversations>());
        OnExtension("voxel.CREATE_CLAIM", Create);
        OnExtension("voxel.NO_BUILD_CLAIM_TRIGGER", (player, request) =>
            player.State<Surveyor>().IsBarred = request.Int("noBuild") > 0);
        OnPlot("voxel.PURCHASE_CLAIM", Purchase);
        OnPlot("voxel.EDIT_CLAIM", Edit);
        OnPlot("voxel.DELETE_CLAIM", Delete);
        OnPlot("voxel.CLAIM_PERMISSION", ChangePermission);
        OnPlot("voxel.UPGRADE_CLAIM", Enlarge);
        OnPlot("voxel.PAY_TAX_CLAIM", PayTax);
    }

    protected internal override void OnJoining(Player player)
    {
        // A deleted character's land is given up.
        Land.Plots.FindAll(plot => plot.Owner > 0 && OwnerOf(plot) is null).ForEach(Remove);
        // Runs after the removals, so that a sample plot whose owner is gone is put up again at
        // once.
        Restock();
    }

    protected internal override void OnEntered(Player player)
    {
        player.Send("builder_settings", LandMessages.Settings());
        SendOwn(player);
    }

    protected internal override void OnSceneEntered(Player player)
    {
        // Only the client's trigger request changes this otherwise, so a bar set in the last scene
        // would still stop Create in this one.
        player.State<Surveyor>().IsBarred = false;
        foreach (Plot plot in Land.Plots.Where(plot => plot.Scene == player.Scene.Name))
            Show(player, plot);
    }

    // A client keeps claim objects through a change of scene, so it has to be told to drop them.
    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
        {
            // Hide takes the plot out of this same list, so the loop searches afresh each time
            // instead of enumerating it.
            List<Plot> shown = player.State<Surveyor>().Shown;
            while (shown.Find(plot => plot.Scene != player.Scene.Name) is { } leftBehind)
                Hide(player, leftBehind, "remove_claim");
        }
    }

    /// <summary>
    /// A claim 16 wide gets a box of 16 by 48 by 16.
    /// </summary>
    static Vector3 BoxOf(int size) => new(size, 3 * size, size);

    /// <summary>
    /// The length is counted without outer blanks, so a name of nothing but spaces fails.
    /// </summary>
    static bool IsName(string name) => name.Trim().Length is > 0 and <= LongestName;

    Character? OwnerOf(Plot plot) => World.Accounts.FindCharacter(plot.Owner);

    /// <summary>
    /// Takes the money as soon as it is called, so it has to be the last condition that a handler
    /// tests.
    /// </summary>
    bool Pay(Player player, long amount, int currency) =>
        Purse.Spend(player, amount, currency) || player.Decline("You do not have enough money");

    /// <summary>A price of a request, in a currency that a purse holds.</summary>
    (int Currency, long Amount) PriceIn(Props request, string currencyKey, string amountKey)
    {
        // An unknown currency counts as copper, and a negative amount as 0. InBase gives back both
        // a currency and an amount, which must be stored together.
        int currency = Currencies.Find(request.Int(currencyKey, CurrencyTable.Copper))?.Id ?? CurrencyTable.Copper;
        long amount = Math.Clamp(request.Long(amountKey, 0), 0, HighestPrice);
        return Currencies.InBase(currency, amount);
    }

    /// <summary>
    /// Can be called at any time: a sample plot that is still there, or any claim reaching into its
    /// place, makes IsTaken true and nothing is added.
    /// </summary>
    void Restock()
    {
        foreach (Plot sample in (Plot[])[SamplePlots.ForSale(), SamplePlots.Neighbours()])
        {
            if (!IsTaken(sample, sample.Size))
                Add(sample);
        }
    }

    /// <summary>
    /// The plot itself is left out, so that Enlarge can ask about its own larger size. Touching
    /// counts as taken: two plots 16 wide with centres 16 apart meet, since 16 &lt;= (16 + 16) / 2.
    /// </summary>
    bool IsTaken(Plot wanted, int size) =>
        Land.Plots.Exists(plot => plot != wanted && plot.Scene == wanted.Scene && plot.Meets(wanted.Centre, size));

    void Add(Plot plot)
    {
        // The number comes first, because the messages and the marker's name carry it.
        plot.Id = ++Land.LastId;
        Land.Plots.Add(plot);
        ViewersOf(plot).ForEach(viewer => Show(viewer, plot));
    }

    void Remove(Plot plot)
    {
        Land.Plots.Remove(plot);
        ViewersOf(plot).ForEach(viewer => Hide(viewer, plot, "claim_deleted"));
        // Comes last, because Hide calls MarkerOf, which would make a new marker for a plot that
        // has no entry.
        markers.Remove(plot);
    }

    WorldObject MarkerOf(Plot plot)
    {
        if (markers.TryGetValue(plot, out WorldObject? marker))
            return marker;
        marker = new($"Claim{plot.Id}", MarkerModel)
        { Type = ObjectNodeType.Prop, FollowsTerrain = false, Position = plot.Centre };
        marker.Properties["loc"] = plot.Centre;
        marker.Properties["scale"] = BoxOf(plot.Size);
        marker.Enter(World);
        return markers[plot] = marker;
    }

    void Show(Player viewer, Plot plot)
    {
        // A plot may be shown again to the same client. One entry is kept, so that the single
        // Remove in Hide clears it.
        if (!viewer.State<Surveyor>().Shown.Contains(plot))
            viewer.State<Surveyor>().Shown.Add(plot);
        viewer.Send("claim_data", Telling.Data(plot, viewer));
        viewer.Send("claim_object_bulk", Telling.Bulk(plot));
        viewer.Show(MarkerOf(plot));
    }

    /// <summary>
    /// The subtype tells the client why: "remove_claim" for a scene left behind, "claim_deleted"
    /// for a plot that is gone.
    /// </summary>
    void Hide(Player viewer, Plot plot, string subtype)
    {
        viewer.State<Surveyor>().Shown.Remove(plot);
        viewer.Hide(MarkerOf(plot));
        viewer.Send(subtype, new() { ["claimID"] = plot.Id });
    }

    /// <summary>
    /// Sends the whole list and not a change, so a player who has just lost a plot gets a list
    /// without it.
    /// </summary>
    void SendOwn(Player player) => player.Send("claim_own", Telling.Own(Land.Plots.Where(plot => plot.Owner == player.Oid)));

    void Announce(Plot plot)
    {
        // Built anew for each viewer, since the data holds that viewer's own level and whether the
        // claim is theirs.
        ViewersOf(plot).ForEach(viewer => viewer.Send("claim_data", Telling.Data(plot, viewer)));
        // Goes to players in other scenes too, as a seller may be far from the plot.
        World.Players.FindAll(player => player.HasEntered).ForEach(SendOwn);
    }

    void HandOver(Plot plot, Player owner)
    {
        plot.Owner = owner.Oid;
        plot.OwnerName = owner.Name;
        // Those whom the last owner let in have no rights under the new one.
        plot.Permissions.Clear();
        // Only a taxed plot whose time has run out gets some: 20 hours, or one tax period if that
        // is shorter. With a period of 24 hours it is 20, with one of 8 it is 8. Time still left
        // is kept.
        if (plot.Tax.Amount > 0 && plot.PaidUntil < World.WallClock)
            plot.PaidUntil = World.WallClock.AddHours(Math.Min(HoursPaidByPurchase, plot.Tax.Hours));
    }

    // The chat command sends only the place and the size.
    void Create(Player player, Props request)
    {
        (int currency, long cost) = PriceIn(request, "currency", "cost");
        (int taxCurrency, long tax) = PriceIn(request, "taxCurrency", "taxAmount");
        // A missing or zero interval becomes 1 hour, and the longest is 8,760.
        long taxHours = Math.Clamp(request.Long("taxInterval", 0), 1, LongestTaxHours);
        // Built before the checks because IsTaken needs a plot; nothing is stored until Found.
        var plot = new Plot
        {
            Name = request.String("name", "") is var name && IsName(name) ? name : $"{player.Name}'s claim",
            Scene = player.Scene.Name,
            Centre = request.Vector("loc"),
            Size = request.Int("size"),
            Type = BuildingTable.ClaimTypes.ElementAtOrDefault(request.Int("claimType", 0)).Id,
            ForSale = request.Bool("forSale", false),
            Cost = cost,
            Currency = currency,
            Tax = new(tax, taxCurrency, taxHours, request.Long("taxTimePay", 0)),
        };
        // The first check that fails gives the only answer, so rights are tested before anything
        // is said about the place.
        if (!player.IsAdmin)
            player.RefuseWithCode("ErrorInsufficientPermission");
        else if (plot.Size is < SmallestSize or > LargestSize)
            player.Decline($"A claim is {SmallestSize} to {LargestSize} metres wide");
        else if (player.State<Surveyor>().IsBarred)
            player.Decline("No claim can be made here");
        else if (IsTaken(plot, plot.Size))
            player.Decline("That would reach into another claim");
        else
            Found(player, plot, request.Bool("owned", true));
    }

    void Found(Player founder, Plot plot, bool isOwned)
    {
        // Done before Add, so that the viewers' first message names the owner. Without it the
        // owner stays 0, as for land that the village sells.
        if (isOwned)
            HandOver(plot, founder);
        Add(plot);
        founder.Send("claim_made", new() { ["claimID"] = plot.Id });
        SendOwn(founder);
    }

    void Purchase(Player buyer, Plot plot, Props request)
    {
        if (!plot.ForSale || plot.Owner == buyer.Oid)
        {
            buyer.Decline("That claim is not for sale");
            return;
        }

        // Nothing has changed yet, so a buyer who is short leaves the plot as it was.
        if (!Pay(buyer, plot.Cost, plot.Currency))
            return;
        // The seller is looked up before HandOver overwrites plot.Owner. One who is in the world
        // is paid through the purse, an absent one in the saved belongings; when there is neither,
        // the village is selling and the buyer gets the starting goods.
        if (World.Find(plot.Owner) is Player present)
            Purse.Earn(present, plot.Cost, plot.Currency);
        else if (OwnerOf(plot) is { } absent)
            Owned(absent).AddMoney(plot.Cost, plot.Currency);
        else
            GiveStartingGoods(buyer);

        plot.ForSale = false;
        HandOver(plot, buyer);
        Announce(plot);
        buyer.Send("general_event", new() { ["event"] = "ClaimPurchased", ["val"] = 0, ["data"] = "" });
    }

    // Only once, or whoever gave the plot back and bought it again would have more for nothing.
    void GiveStartingGoods(Player buyer)
    {
        // Kept with the character's saved data, so it holds for later visits as well.
        if (buyer.Saved<Settler>().IsSupplied)
            return;
        buyer.Saved<Settler>().IsSupplied = true;
        Talk.Inform(buyer, "Timber, stone and a table come with the plot. Begin with a foundation.");
        Give(buyer, BuildingGoods.WithPlot);
    }

    // The client has changed its own record already, so a refusal is answered with the claim too.
    void Edit(Player player, Plot plot, Props request)
    {
        if (May(player, plot, Owner))
        {
            // An unfit name leaves the old one, but the price and the sale flag are replaced each
            // time: a request without a cost sets it to 0.
            plot.Name = IsName(request.String("name")) ? request.String("name") : plot.Name;
            (plot.Currency, plot.Cost) = PriceIn(request, "currency", "cost");
            plot.ForSale = request.Bool("forSale");
        }

        Announce(plot);
    }

    void Delete(Player player, Plot plot, Props request)
    {
        if (!May(player, plot, Owner))
            return;
        // Comes before Remove, while the plot and its pieces are still in Land.
        World.Feature<Buildings>().GiveBack(player, plot);
        if (plot.IsEnlarged)
        {
            Purse.Earn(player, UpgradePrice);
            Give(player, [posts]);
        }

        // The sum is fixed, whatever this owner paid for the plot.
        if (SamplePlots.IsVillageLand(plot))
        {
            Purse.Earn(player, SamplePlots.Price);
            Talk.Inform(player, "The village takes its land back, and pays you what it costs.");
        }

        Remove(plot);
        SendOwn(player);
        // Has to follow Remove, or IsTaken would find the old plot and the village's land would
        // not return to the market.
        Restock();
    }

    void ChangePermission(Player player, Plot plot, Props request)
    {
        string name = request.String("playerName").Trim();
        // The key as stored, so that "ODO" changes the entry "Odo" and makes no second one; null
        // for a name not yet listed.
        string? listed = plot.Listed(name);
        bool adds = request.String("action") == "Add";
        // Adding a new name takes level 4, changing or removing a listed one level 5. A level
        // given lies between 1 and one below the giver's own, so an owner at 6 can give up to 5.
        // As the giver has at least 4 here, the bounds of the Clamp cannot cross.
        if (!May(player, plot, adds && listed is null ? AddUsers : ManageUsers))
            return;
        if (!adds)
            plot.Permissions.Remove(listed ?? name);
        else if (!IsName(name) || name.Equals(plot.OwnerName, StringComparison.OrdinalIgnoreCase))
            player.Decline("Name another player");
        else if (listed is null && plot.Permissions.Count >= MostPermissions)
            player.Decline("No more players can be added");
        else
            plot.Permissions[listed ?? name] = Math.Clamp(request.Int("permissionLevel"), 1, plot.LevelOf(player) - 1);
        Announce(plot);
    }

    void Enlarge(Player player, Plot plot, Props request)
    {
        int size = plot.Size + Enlargement;
        if (!May(player, plot, Owner))
            return;
        // A claim grows only once, and only where the wider square meets no neighbour.
        if (plot.IsEnlarged || IsTaken(plot, size))
        {
            player.Decline("This claim cannot be made any larger");
        }
        else if (request.String("action") == "get")
        {
            // A "get" only asks for the terms, so nothing is taken.
            player.Send("claim_upgrade", Offer(plot, BoxOf(size), posts.Item));
        }
        else if (Has(player, posts) && Pay(player, UpgradePrice, CurrencyTable.Copper))
        {
            // Reached only when Has found the item and Pay took the money, in that order, so
            // nobody pays without having the timber.
            Bags.Take(player, posts);
            plot.Size = size;
            plot.IsEnlarged = true;
            WorldObject marker = MarkerOf(plot);
            // The clients already hold the marker, so the new scale has to be sent to them besides
            // being stored.
            marker.Properties["scale"] = BoxOf(size);
            ViewersOf(plot).ForEach(viewer => viewer.Send(ServerMessages.Properties(marker.Oid, marker.Properties)));
            Announce(plot);
        }
    }

    static Props Offer(Plot plot, Vector3 size, int item) => new()
    {
        ["claimID"] = plot.Id,
        ["currency"] = CurrencyTable.Copper,
        ["cost"] = UpgradePrice,
        ["items"] = $"{item}",
        ["locX"] = 0f,
        ["locY"] = 0f,
        ["locZ"] = 0f,
        ["sizeX"] = size.X,
        ["sizeY"] = size.Y,
        ["sizeZ"] = size.Z,
    };

    void PayTax(Player player, Plot plot, Props request)
    {
        Tax tax = plot.Tax;
        // Time left is extended from its end; after a lapse the new period starts now, and the gap
        // is not charged.
        DateTimeOffset from = plot.PaidUntil > World.WallClock ? plot.PaidUntil : World.WallClock;
        if (!May(player, plot, Interact))
            return;
        // With 24 hours a payment and 72 ahead, 80 hours left is refused, while 70 left is
        // accepted and becomes 94. A plot without tax is refused too.
        if (tax.Amount < 1 || (from - World.WallClock).TotalHours > tax.HoursAhead)
        {
            player.Decline("No tax is due yet");
        }
        else if (request.String("action") == "get")
        {
            player.Send("claim_tax_pay", new()
            {
                ["claimID"] = plot.Id,
                ["currency"] = tax.Currency,
                ["cost"] = tax.Amount,
                ["time"] = tax.Hours,
            });
        }
        else if (Pay(player, tax.Amount, tax.Currency))
        {
            plot.PaidUntil = from.AddHours(tax.Hours);
            Announce(plot);
        }
    }

    /// <summary>
    /// Read through Saved, unlike Surveyor, which is read through State.
    /// </summary>
    sealed class Settler
    {
        /// <summary>The village has given the character something to build with.</summary>
        public bool IsSupplied { get; set; }
    }

    sealed class Surveyor
    {
        /// <summary>The claims that the player's client has.</summary>
        public List<Plot> Shown { get; } = [];

        /// <summary>The player stands where no claim may be made.</summary>
        public bool IsBarred { get; set; }
    }
}
