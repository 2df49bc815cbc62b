namespace Vorlesk.Journeys;

public sealed class ClaimJourney : BuildingJourney
{
    [Fact]
    public void AnOwnerSharesOffersEnlargesPaysForAndDeletesAClaim()
    {
        UseSmallestScreen();
        EnterAsOwner((BuildingTable.Fence, 3, 0));
        string name = ThePlot.Name = MarkupCheck.Baited("Acre");
        ThePlot.Permissions["Wat"] = WorldBuilder.PERMISSION_ADD_ONLY;
        // The name and the permission were set on the server's plot directly, so the client is
        // sent the claim again to learn of them.
        Push("claim_data", new LandMessages(StandIn.World).Data(ThePlot, Hero));
        string friend = MarkupCheck.Baited("Ro");
        Player.Click("Permissions");
        Player.Fill("Player's name", friend);
        // Each click on the button moves to another level, so it is pressed until the wanted one
        // shows.
        while (!Player.Sees("Manage Users"))
            Player.Click("Permissions panel > Level");
        Player.DoubleClick("Add");
        Player.WaitFor($"{friend} (Manage Users)");
        // The double click on "Add" must send one request, not two.
        Assert.Single(Received.Extensions("voxel.CLAIM_PERMISSION"));
        Assert.Equal(WorldBuilder.PERMISSION_MANAGE_USERS, ThePlot.Permissions[friend]);
        Screenshot("permissions");
        // The point is kept, not the button: once Wat's row is gone, the friend's "Remove" lies at
        // the same spot. The click right after the answer must not count, and the one half a
        // second later must.
        Vector2 first = Player.PointAt("Permissions panel > Remove[0]");
        Player.Click(first);
        AwaitAnswer();
        Player.Click(first);
        StepSeconds(0.5f);
        Assert.Equal([friend], ThePlot.Permissions.Keys);
        Player.Click(first);
        Player.WaitUntilGone("(Manage Users)");

        Player.Click("Sell");
        Player.Click("Offer this claim for sale");
        // Two empty amounts count as a price of nothing, which needs a confirmation. Cancelling it
        // leaves the sale panel open for the next try.
        Player.Fill("Sale panel > Amount[0]", "");
        Player.Fill("Sale panel > Amount[1]", "");
        Player.Click("Sale panel > Save");
        Player.WaitFor($"Are you sure you want to offer your claim for nothing: {name}");
        Screenshot("for-nothing");
        Player.Click("Confirm > Cancel");
        Player.Fill("Sale panel > Amount[0]", "3");
        Screenshot("sale");
        Player.Click("Sale panel > Save");
        Player.WaitFor("For Sale");
        // A 3 in the first field alone makes 3 * 10,000 = 30,000.
        Assert.Equal((true, 3_00_00), (ThePlot.ForSale, ThePlot.Cost));

        long money = Money;
        Player.Click("Claim buttons > Upgrade");
        Player.WaitFor("20x60x20");
        Screenshot("upgrade");
        Player.Click("Enlarge the claim");
        Claim claim = Builder.ActiveClaim!;
        StepUntil(() => claim.sizeX == 20 && Builder.Markers.GetClaimGameObjects[claim.MarkerName].LocalScale.X == 20);
        // A side of 20 puts the corner 10 east and 10 north of the centre, so the posts must have
        // moved out with the new size.
        Vector3 corner = ThePlot.Centre + new Vector3(10, 0, 10);
        StepUntil(() => Scenes.FindAll<MeshRenderer>()
            .Exists(drawn => drawn.Owner.Name == "Corner post" && Vector3.Distance(drawn.Owner.Position, corner) < 0.1f));

        Player.Click("Pay tax");
        Agree(" for 24 hour ?");
        Player.Click("More button");
        Player.Click("My claims");
        // One payment adds 24 hours. Just under 44 hours in all means that just under 20 were left
        // before it.
        Player.WaitFor("1 day 19 h 59 m");
        Player.Hover("My claims > Name");
        StepSeconds(1);
        Screenshot("my-claims");
        Player.Click("My claims > Pay");
        Agree("Do you want to pay land tax of ");
        // The upgrade and two tax payments of 500 each, one from the claim window and one from the
        // list.
        Assert.Equal(money - Claims.UpgradePrice - 2 * 5_00, Money);

        // The answer is about the claim that was asked about, wherever the player stands by then.
        int sold = ThePlot.Id, timber = Timber;
        Player.Click("Delete");
        Player.WaitFor($"Are you sure you want to delete your claim: {name}");
        // The player is moved while the question is open, and "Yes" is clicked only when the
        // neighbour's claim has become the active one.
        Hero.Place(ValleyPlaces.EastPlot + Vector3.Left * 5);
        StepUntil(() => Builder.ActiveClaim?.ownerName == "Odo");
        Player.Click("Yes");
        Player.WaitFor("You own no land");
        Assert.Null(Builder.GetClaim(sold));
        Assert.Equal((true, 0), (ThePlot.ForSale, ThePlot.Pieces.Count));
        // The money was counted before the upgrade, whose price is missing here because deleting
        // pays it back together with the price of the land. The fence gives back 3 timber.
        Assert.Equal((money + SamplePlots.Price - 2 * 5_00, timber + 3), (Money, Timber));
    }

    [Fact]
    public void WhatFindsNoRoomInTheBagsWaitsInTheMailboxAlsoAfterARestart()
    {
        EnterNear(At(0, -5));
        Bags bags = StandIn.World.Feature<Bags>();
        // The bags are filled before the purchase, so that the goods that come with the land find
        // no place.
        while (Hero.Saved<Belongings>().FreePlace is not null)
            bags.Give(Hero, ItemIds.RustySword);
        StepUntil(() => Builder.ActiveClaim is not null);
        Builder.Requests.PurchaseClaim();
        Player.WaitFor("Your bags are full. The rest waits in your mailbox.");
        Screenshot("full-bags");

        Restart();
        EnterNear(At(0, -5));
        Player.Press(Key.N);
        Player.Click("More than you could carry");
        Player.Click("Reading panel > Take");
        // A failed "Take" must leave the goods in the letter, since the same 80 timber are taken
        // from it once the bags are empty.
        Player.WaitFor("Your Inventory is full");
        StandIn.World.Feature<Bags>().Empty(Hero);
        Player.Click("Reading panel > Take");
        StepUntil(() => Timber == 80);

        // More comes into the letter that is open, and the same "Take" counts again after a second.
        PostOffice post = StandIn.World.Feature<PostOffice>();
        StepSeconds(1);
        post.SendOn(Hero, (BuildingGoods.Timber, 80));
        AwaitAnswer();
        Screenshot("more-in-the-open-letter");
        // The sign for new mail must light up even though the letter is already open.
        Assert.True(Scenes.Find<UGUINewMail>()!.image.Enabled);
        Player.Click("Reading panel > Take");
        StepUntil(() => Timber == 160);

        // More than a letter holds, and brought in two parts.
        post.SendOn(Hero, (BuildingGoods.Timber, 80));
        post.SendOn(Hero, (BuildingGoods.Timber, 990), (BuildingGoods.Stone, 1));
        List<Letter> brought = Hero.Saved<Letterbox>().Letters.FindAll(letter => letter.Subject == "More than you could carry");
        // The goods take twelve places: ten fill one letter and the other two go into a second.
        // The sum below shows that nothing was lost in the split.
        Assert.Equal([2, 10], brought.Select(letter => letter.Items.Count));
        Assert.Equal(80 + 990 + 1, brought.Sum(letter => letter.Items.Sum(item => item!.Count)));
    }

    [Fact]
    public void WhoeverClicksOnAfterPayingForAClaimPaysForNoOther()
    {
        EnterAsOwner();
        // Four more plots of the same owner, numbered 10 to 13, give the list further "Pay"
        // buttons that a stray click could hit.
        StandIn.World.Feature<Claims>().Land.Plots.AddRange(Enumerable.Range(10, 4).Select(id =>
            new Plot { Id = id, Name = $"Acre {id}", Owner = ThePlot.Owner, Tax = ThePlot.Tax, PaidUntil = ThePlot.PaidUntil }));
        Player.Click("Pay tax");
        Agree(" for 24 hour ?");
        Player.Click("More button");
        Player.Click("My claims");
        // Counted after the first payment, so that only the one from the list is measured below.
        long money = Money;
        Player.Click("My claims > Pay[2]");
        Player.WaitFor("Do you want to pay land tax of ");
        // The clicks go on at one spot after the question has closed, on whatever lies under the
        // pointer then. Only one tax of 500 may be paid.
        ClickOnAndOn(Player.PointAt("Yes") - new Vector2(0, 10), every: 0.7f);
        Assert.Equal(money - 5_00, Money);
    }

    [Fact]
    public void WhoeverAsksAgainBeforeTheAnswerBuysBuildsAndPaysOnce()
    {
        EnterNear(At(0, -5));
        LookDown();
        Player.Press(Key.U);
        // With answers 3 seconds away, the second click after 1.2 seconds falls while the first
        // request is still open.
        AnswerDelay = 3;
        Player.Click("Buy this claim");
        Player.Click("Confirm > Yes");
        StepSeconds(1.2f);
        Player.Click("Buy this claim");
        Assert.False(Player.Sees("Are you sure you want to buy claim"));
        StepUntil(() => Builder.ActiveClaim is { playerOwned: true } && Timber > 0);
        // Both rounds choose the fence and click the same spot before any answer, and only one
        // piece may be built.
        for (int press = 0; press < 2; press++)
        {
            Choose("Fence");
            Player.Click(OnScreen(At(4, -3)));
        }

        AwaitAnswer();
        Assert.Single(ThePlot.Pieces);

        long money = Money;
        Player.Click("Pay tax");
        Player.WaitFor(" for 24 hour ?");
        Player.Click("Yes");
        StepSeconds(1.2f);
        Player.Click("Pay tax");
        AwaitAnswer();
        // The second "Pay tax" must neither ask again nor cost anything.
        Assert.Equal((false, money - 5_00), (Player.Sees(" for 24 hour ?"), Money));
    }

    [Fact]
    public void WhoeverGoesOnPressingToBuyKeepsTheLand()
    {
        EnterNear(At(0, -5));
        Player.Press(Key.U);
        // The bounds are read before the purchase, because the button is for land that is on sale
        // and the clicks below need its old place.
        Rect button = Player.Find("Buy this claim").Rect.ScreenBounds;
        Player.Click("Buy this claim");
        Vector2 yes = Player.PointAt("Yes");
        Player.Click(yes);
        StepUntil(() => Builder.ActiveClaim is { playerOwned: true });
        // Three points across the old button, each followed by a click where "Yes" was, would
        // confirm any question raised by a button that now lies there. The pauses of a second make
        // each click count as a new one.
        foreach (float x in (float[])[button.Min.X + 4, button.Center.X, button.Max.X - 4])
        {
            StepSeconds(1);
            Player.Click(new Vector2(x, button.Center.Y));
            StepSeconds(1);
            Player.Click(yes);
        }

        AwaitAnswer();
        Assert.Equal(Hero.Oid, ThePlot.Owner);
    }

    [Fact]
    public void APlotThatIsGivenBackPaysItsPriceAndComesWithoutGoodsTheNextTime()
    {
        EnterNear(At(0, -5));
        long money = Money;
        Player.Press(Key.U);
        Builder.Requests.PurchaseClaim();
        StepUntil(() => Timber > 0);
        int timber = Timber;

        // The old claim and the new one must come together, or the window closes in between.
        AnswerDelay = 0;
        Player.Click("Permissions");
        Player.Click("Delete");
        Agree("Are you sure you want to delete your claim: Birch Acre");
        // The full price has come back, and the plot is for sale again.
        StepUntil(() => Money == money && Builder.ActiveClaim is { forSale: true });

        Player.Click("Buy this claim");
        Agree("Are you sure you want to buy claim: Birch Acre");
        StepUntil(() => Builder.ActiveClaim is { playerOwned: true });
        // The timber is the same as after the first purchase, so the second one brought none.
        Assert.Equal((money - SamplePlots.Price, timber), (Money, Timber));
    }

    [Fact]
    public void AnAdministratorMakesAClaimButNotOnTheSquare()
    {
        EnterNear(new(0, 0, -12));
        // Sent without the window, to show that the server itself refuses a claim that is not for
        // sale.
        NetworkAPI.SendForPlayer("voxel.PURCHASE_CLAIM", ("claimID", Builder.Known.Claims[1].id));
        Player.WaitFor("That claim is not for sale");
        // All the money is spent first, so that the plot that is for sale fails on its price
        // alone.
        StandIn.World.Feature<Purse>().Spend(Hero, Money);
        ClaimRequests.PurchaseClaim(Builder.Known.Claims[0]);
        Player.WaitFor("You do not have enough money");
        ZuvanCommand.HandleCommand("/claim 12");
        Player.WaitFor("You do not have permission to do that");

        Hero.Set("adminLevel", 5);
        // Forgets earlier messages, so that the list checked below holds only this walk: 1 on
        // entering the square's area and 0 on leaving it.
        Received.Clear();
        Walk(Key.W, 0.8f);
        ZuvanCommand.HandleCommand("/claim 12");
        Player.WaitFor("No claim can be made here");
        Walk(Key.S, 2.5f);
        Assert.Equal([1, 0], Received.Extensions("voxel.NO_BUILD_CLAIM_TRIGGER").Select(sent => sent.Int("noBuild")));

        Player.Press(Key.U);
        Player.Click("New claim");
        Player.Fill("Claim name", "Tollhouse");
        Player.Fill("Tax amount", "40");
        Player.Fill("Hours paid for", "30");
        Screenshot("create");
        Player.Click("Create");
        // The 30 hours are shown as 24 + 6, one day and six hours.
        Player.WaitFor("per 1 day 6 hour. Can be paid  before tax expires");
        Assert.True(Builder.ActiveClaim is { name: "Tollhouse", sizeX: 10, playerOwned: true });
    }

    [Fact]
    public void TheQueueGoesOnPastBadObjectsAndAClaimTakesItsObjectsBack()
    {
        EnterNear(At(0, -5));
        int claim = ThePlot.Id;
        // Object 1 has a model that does not exist, and the health of object 4 is not a number.
        Push("claim_object_bulk", Bulk(Record(1, "Nowhere"), Record(2), Record(3), Record(4, health: "much"), Record(5)));
        // The removal and the move are sent right behind the list, so they may meet objects that
        // are still waiting to be built.
        Push("remove_claim_object", new() { ["claimID"] = claim, ["id"] = 3, ["dependent"] = false });
        Push("move_claim_object", new()
        { ["claimID"] = claim, ["id"] = 2, ["loc"] = new Vector3(-2, 0, 3), ["orient"] = Quaternion.Identity });
        StepSeconds(1);
        Logged.ExpectError("Builder prefab Building/Pieces/Nowhere not found in the resources");
        Logged.ExpectError("ClaimObjectBulkMessage Exception=");
        // Object 1 fails alone and the queue goes on to 2, which stands where it was moved. Object
        // 3 was removed. Object 4 breaks the reading of the message, so 5 does not come either.
        ClaimObject kept = Assert.Single(Built);
        Assert.Equal((2, At(-2, 3)), (kept.id, kept.Owner.Position));

        Push("remove_claim_data", new() { ["claimID"] = claim });
        Push("claim_data", new LandMessages(StandIn.World).Data(ThePlot, Hero));
        Push("claim_object_bulk", Bulk(Record(2)));
        StepSeconds(0.5f);
        // The claim comes back with the same record, and must take up the object it had instead of
        // building a second one.
        Assert.Equal([kept], Scenes.FindAll<ClaimObject>().Where(built => built.claimID == claim));

        Props Bulk(params string[] records) => new Props { ["claimID"] = claim }.SetList("numObjects", "object_", records);

        // The fields are told apart by their position, so none can be left out. The defaults give
        // a record that can be read, and a caller spoils one field by name.
        static string Record(int id, string model = "Fence", string health = "9") =>
            $"{id};755;{BuildingTable.PathOf($"Building/Pieces/{model}")};1.5,0,-2;0,0,0,1;;" +
            $"{health};9;TRUE;;-1;0;true;true;;true;;0;0;1.0;false;0";
    }
}
