using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class AuctionJourney : MarketJourney
{
    const string House = "Auction house", Limited = "List of displayed auctions has been limited";
    const string NothingToTake = "There is nothing to take here";

    /// <summary>
    /// Looked up at each use, so it still finds the window after a restart or a change of scene.
    /// </summary>
    static UGUIAuction Window => Scenes.Find<UGUIAuction>()!;

    static string Results => string.Join(", ", Window.auctionsList.Select(row => row.itemName.Text));

    /// <summary>
    /// A space always follows the name, so a row without a quantity reads "Steel Helm " with the
    /// space at its end.
    /// </summary>
    static string OwnRows =>
        string.Join(", ", Window.ownAuctionsList.Select(row => $"{row.itemName.Text} {row.itemQuantity.Text}"));

    /// <summary>As "gold silver copper, quantity/most, total, button".</summary>
    string Deal => $"{string.Join(' ', Window.sellCurrencyInput.Select(coin => coin.Text))}, {Window.totalCount.Text}, "
        + $"{Player.TextOf("Deal > Total > Price")}, {Window.confirmButtonText.Text}";

    [Fact]
    public void EveryCategoryFilterAndSortChangesTheRows()
    {
        EnterMarket();
        TalkTo(AuctionHouse.Auctioneer, "Auction");
        Player.WaitFor(Limited);
        ScreenshotAtBothSizes("results");

        Click("Categories > Weapons");
        Click("Categories > One-handed");
        Click("Categories > Swords");
        Assert.Equal("Duellist's Blade, Iron Sword, +2 Iron Sword, Runeblade, Rusty Sword", Results);
        // The narrower list fits, so the notice about the limit has gone, and choosing swords has
        // put the other weapon kinds out of sight.
        Assert.False(Player.Sees(Limited) || Player.Sees("Categories > Bows"));
        Click("Sort by price");
        Assert.Equal("Runeblade, +2 Iron Sword, Duellist's Blade, Iron Sword, Rusty Sword", Results);
        Player.Choose("Filters > Class", "Wizard");
        Click("Qualities > Common");
        Click("Qualities > Epic");
        Assert.Equal("Runeblade, +2 Iron Sword, Iron Sword", Results);
        Screenshot("filtered");
        Enter("Name of an item", "rune");
        Assert.Equal("Runeblade", Results);

        Props sent = Received.Extensions("auction.search")[^1];
        // In the joined text every quality has its own position, so 2 is second and 5 is fifth
        // with the others empty; the list form below holds just the two.
        Assert.Equal((";2;;;5;", "SubType", "Sword"), (sent["searchQuality"], sent["searchCatType"], sent["searchCat"]));
        Assert.Equal([2, 5], sent.Items<int>("searchQuality2"));
        Assert.Equal(["rune"], sent.Items<string>("searchText"));
        Assert.Equal(["Weapon", "Main Hand", "Sword"], sent.Get<Props>("searchCatDic").Values);

        // Runeblade, the last row left, falls below this level, so the list is empty until the
        // field is cleared.
        Enter("Lowest level", 2);
        Player.WaitFor("Nothing like that is on offer");
        Enter("Lowest level", "");
        Enter("Name of an item", "hood");
        // Lifts the category alone: the qualities chosen before stay, and Uncommon joins them.
        Click("Categories > Everything");
        Click("Qualities > Uncommon");
        Assert.Equal("Pinewarden's Hood, Poacher's Hood", Results);
        Player.Choose("Filters > Race", "Undead");
        AwaitAnswer();
        Assert.Equal("Poacher's Hood", Results);
    }

    [Fact]
    public void WhatThePanelShowsIsWhatIsBoughtOrOrdered()
    {
        OpenHouse();
        long money = Money;
        Find("Iron Ore");
        Assert.Equal("0 0 5, 1/35, 5, Buy Instant", Deal);
        Player.Fill("Deal > Number", "3");
        Assert.Equal("0 0 5, 3/35, 15, Buy Instant", Deal);
        Player.Fill("Deal > Low coin", "");
        Player.Type("12");
        Assert.Equal("0 0 12, 3/35, 15, Buy Instant", Deal);
        Player.Fill("Deal > Low coin", "5");
        Enter("Deal > Number", 500);
        // The number is cut from 500 to the 35 on offer, and the price rises to 8, the dearest
        // piece needed. The total is 245 and not 35 x 8 = 280, because cheaper lots keep their own
        // prices.
        Assert.Equal("0 0 8, 35/35, 2 45, Buy Instant", Deal);
        Enter("Deal > Number", 8);

        // The first click ends the edit, which raises the price, and so only shows what the next one will pay.
        Player.Fill("Deal > Low coin", "5");
        Player.DoubleClick("Deal > Confirm");
        AwaitAnswer();
        // Five pieces cost 5 and three cost 6: 25 + 18 = 43. The double click must not have paid
        // yet, as the price had just changed.
        Assert.Equal(("0 0 6, 8/35, 43, Buy Instant", money), (Deal, Money));
        ScreenshotAtBothSizes("buying");
        Click("Deal > Confirm");
        Assert.Equal(money - 43, Money);

        Find("Gilded Longbow");
        Enter("Deal > Middle coin", 2);
        Enter("Deal > Low coin", 3);
        // One gold was already in the high field. Nobody sells this cheaply, so the button places
        // an order instead of buying.
        Assert.Equal("1 2 3, 1/1, 1 2 3, Place Order", Deal);
        Click("Deal > Confirm");
        // An order is paid when it is placed, not when it is filled: 1_02_03 is 1 gold, 2 silver
        // and 3 copper.
        Assert.Equal(money - 43 - 1_02_03, Money);

        Find("Amulet of");
        Enter("Deal > High coin", 999_999_999);
        // A coin field goes no higher than 999999.
        Assert.StartsWith("999999 ", Deal);
        Click("Tab bar > Transactions");
        Assert.False(Player.Sees("Deal"));
        Assert.Equal("Gilded Longbow ", OwnRows);
        Player.Click("Take all");
        // The longbow is still just ordered, so there is nothing to collect until time has passed.
        Player.WaitFor(NothingToTake);
        Pass(AuctionHouse.SecondsToFill);
        Click("Lists > Bought");
        // The ore appears as two rows since it was bought from lots at two prices.
        Assert.Equal("Iron Ore ( Auction ) 5, Iron Ore ( Auction ) 3, Gilded Longbow ( Order ) ", OwnRows);
        Screenshot("bought");
        Click("Take all");
        Assert.Equal(($"0:{IronOre}x8 1:{Longbow}x1", ""), (InBags, OwnRows));
    }

    [Fact]
    public void SalesAreMadeListedCancelledAndCollectedAcrossARestart()
    {
        OpenHouse((IronOre, 12), (Writ, 1), (Helm, 1), (Cloak, 1), (Belt, 1));
        long money = Money;
        Click("Tab bar > Sell");
        // Five kinds are carried but four can be sold; the writ is left out and is still in the
        // bags at the end.
        Assert.Equal(4, Window.inventoryList.Count);
        Screenshot("sell-tab");
        Click("Sell page > Iron Ore");
        Enter("Deal > Low coin", 1);
        Player.Fill("Deal > Number", "12");
        // Orders want 8 of the 12 pieces at 3 each, so number and price are drawn to what can be
        // sold at once: 8 x 3 = 24.
        Assert.Equal(("8", "0 0 3, 8/8, 24, Sell Instant"), (Window.sellItemsCount.Text, Deal));
        Assert.Equal("Commission 4", Player.TextOf("Deal > Commission"));
        Screenshot("selling");
        Click("Deal > Confirm");
        ListAt("Steel Helm", silver: 10);
        Assert.Equal("", Received.Extensions("auction.createSell")[^1].String("itemgroup"));
        ListAt("Traveller's Cloak", silver: 90);
        ListAt("Studded Belt", silver: 90);
        Click("Tab bar > Transactions");
        Click("Lists > Selling");
        Click("Transactions page > Studded Belt");
        Player.WaitFor("Do you really want to cancel the auctions Studded Belt?");
        // The server's answer is held back, so the row has to vanish by the client's own doing and
        // then stay away when the answer comes.
        AnswerDelay = 1;
        Player.Click("Yes");
        Step();
        Assert.Equal("Steel Helm , Traveller's Cloak ", OwnRows);
        AwaitAnswer();
        Assert.Equal("Steel Helm , Traveller's Cloak ", OwnRows);

        // Lots, money and goods waiting for collection must survive the restart.
        Restart();
        EnterWithStartingKit();
        Pass(AuctionHouse.SecondsToExpire);
        OpenByMenu();
        Click("Tab bar > Transactions");
        foreach (string list in (string[])["Sold", "Expired"])
        {
            Click($"Lists > {list}");
            // Sold holds the ore and the helm; Expired holds the cancelled belt and the cloak that
            // found no buyer.
            Assert.Equal(2, Window.ownAuctionsList.Count);
            Player.Click("Take all");
            // The second click follows after 0.4 seconds, and must neither take anything again nor
            // complain that nothing is left.
            StepSeconds(0.4f);
            Click("Take all");
        }
        Assert.False(Player.Sees(NothingToTake));
        // The ore brought 24 and the helm 1000. Commission is lost on all four listings: 4, 52,
        // and 452 each for the cloak and the belt, though neither was sold.
        Assert.Equal(money + 24 + 1000 - (4 + 52 + 452 + 452), Money);
        Assert.Equal($"0:{IronOre}x4 1:{Writ}x1 2:{Cloak}x1 3:{Belt}x1", InBags);
    }

    [Fact]
    public void WhatIsCancelledCanBeTakenBackAtOnceEachTime()
    {
        OpenHouse((Helm, 1), (Belt, 1));
        Click("Tab bar > Sell");
        ListAt("Steel Helm", silver: 90);
        ListAt("Studded Belt", silver: 90);
        Player.Click("Tab bar > Transactions");
        // The second round proves that taking back the first item has not left the lists stale or
        // locked.
        foreach (string item in (string[])["Steel Helm", "Studded Belt"])
        {
            Click("Lists > Selling");
            Click($"Transactions page > {item}");
            Agree($"Do you really want to cancel the auctions {item}?");
            Click("Lists > Expired");
            Click("Take all");
        }

        Assert.Equal($"0:{Helm}x1 1:{Belt}x1", InBags);
    }

    [Fact]
    public void WhatIsCancelledStaysGoneAndWhatWaitsIsTakenOnceHoweverLateTheHouseIs()
    {
        OpenHouse((Helm, 1), (Belt, 1));
        Click("Tab bar > Sell");
        ListAt("Steel Helm", silver: 90);
        ListAt("Studded Belt", silver: 90);
        Click("Tab bar > Transactions");
        Click("Lists > Selling");
        // Longer than the 1.5 seconds waited below, so the checks fall before the answer.
        AnswerDelay = 4;
        Player.Click("Transactions page > Steel Helm");
        Player.Click("Yes");
        StepSeconds(1.5f);
        Assert.Equal("Studded Belt ", OwnRows);
        AwaitAnswer();
        Click("Lists > Expired");
        // The cancelled helm waits among the expired, ready to be taken back.
        Assert.Equal("Steel Helm ( Auction ) ", OwnRows);
        List<string> errors = RecordEvents(ClientEvents.ErrorMessage);
        Player.Click("Take all");
        StepSeconds(1.5f);
        // Clicked again while the first request is unanswered: the helm must arrive once and no
        // error may follow.
        Player.Click("Take all");
        AwaitAnswer();
        Assert.Equal(($"0:{Helm}x1", "", 0), (InBags, OwnRows, errors.Count));
    }

    [Fact]
    public void AListThatWasAskedForBeforeBringsNothingBackThatIsBeingCancelled()
    {
        OpenHouse((Helm, 1), (Belt, 1));
        Click("Tab bar > Sell");
        ListAt("Steel Helm", silver: 90);
        ListAt("Studded Belt", silver: 90);
        Click("Tab bar > Transactions");
        AnswerDelay = 1;
        Player.Click("Lists > Selling");
        StepSeconds(0.8f);
        // This second request leaves 0.8 seconds after the first, so its answer still lists the
        // helm but comes after the helm has been cancelled.
        ZuvanAuction.Required.GetOwnAuctionList(OwnAuctionList.Selling);
        StepUntil(() => OwnRows != "");
        Player.Click("Transactions page > Steel Helm");
        Player.Click("Yes");
        Step();
        // Checks frame by frame, because the helm might return for a moment and vanish again.
        for (int frame = 0; frame < 80; frame++)
        {
            Assert.Equal("Studded Belt ", OwnRows);
            Step();
        }
    }

    [Fact]
    public void TooLittleMoneyFullBagsAndTheListingLimitLoseNothing()
    {
        // The belts and the ore fill the bags, so that a purchase can join the ore's stack but has
        // no free place otherwise.
        OpenHouse([.. Enumerable.Repeat((Belt, 1), 23), (IronOre, 1)]);
        Market market = StandIn.World.Feature<AuctionHouse>().Market;
        foreach (string ware in (string[])["Raw Haunch", "Marshleaf", "Iron Ore"])
        {
            Find(ware);
            Click("Deal > Confirm");
        }
        Click("Tab bar > Transactions");
        Click("Lists > Bought");
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        Click("Take all");
        Player.WaitFor("no room in your bags for Raw Haunch, Marshleaf");
        // Two wares have no room, yet the player is told once.
        Assert.Equal("Your Inventory is full", Assert.Single(errors));
        // The ore was collected, 1 + 1 = 2, while the others go on waiting in the house.
        Assert.Equal(("Raw Haunch ( Auction ) , Marshleaf ( Auction ) ", 2), (OwnRows, Items.GetCountOfItem(IronOre)));

        // Leaves exactly 500, too little for the Runeblade.
        StandIn.World.Feature<Purse>().Spend(Hero, Money - 500);
        Click("Tab bar > Buy");
        Find("Runeblade");
        Click("Deal > Confirm");
        Player.WaitFor("You do not have enough currency");

        // Fills the limit straight in the market, since listing so many through the window would
        // need that many goods.
        for (int i = 0; i < AuctionHouse.MostListings; i++)
            market.List(Hero.Oid, new(Fang), price: 99, isOrder: false, StandIn.World.WallClock);
        Click("Tab bar > Sell");
        ListAt(Window.inventoryList[0].Owner, silver: 9);
        Player.WaitFor("The auction limit has been reached");
        // Neither the refused purchase nor the refused listing may have cost money or an item.
        Assert.Equal((500, 23), (Money, Items.GetCountOfItem(Belt)));
    }

    [Fact]
    public void NobodyBringsAnotherPieceThatOnlyThePlayerHas()
    {
        OpenHouse((IronOre, 1));
        Market market = StandIn.World.Feature<AuctionHouse>().Market;
        market.List(Hero.Oid, new(IronSword) { EnchantLevel = 9 }, 20_000, isOrder: true, StandIn.World.WallClock);
        market.List(Hero.Oid, new(IronSword), 9000, isOrder: true, StandIn.World.WallClock);
        Pass(AuctionHouse.SecondsToFill);
        // The plain sword's order was filled, but the one for the sword enchanted to 9 still
        // stands.
        Assert.Equal(9, Assert.Single(market.Of(Hero.Oid, LotState.Buying)).Item.EnchantLevel);
    }

    [Fact]
    public void AnOrderBeyondWhatTheFieldsHoldRaisesThePriceAsFarAsTheyGo()
    {
        OpenHouse((Fang, 1));
        StandIn.World.Feature<AuctionHouse>().Market.List(Lot.MakeBeliever, new(Fang), 50_000_000_000, isOrder: true, default);
        Click("Tab bar > Sell");
        Click("Sell page > Chipped Fang");
        // The order pays 50,000,000,000 copper, while three full fields come to 10,100,989,899.
        // The price stops there, short of the order, so the item is listed and not sold at once.
        Assert.StartsWith("999999 999999 999999, 1/1", Deal);
        Assert.EndsWith("List Sell", Deal);
    }

    [Fact]
    public void OnlyThePlayerNamesAPriceAndConfirmsIt()
    {
        OpenHouse((Helm, 1));
        long money = Money;

        // The books come late, and the bags change meanwhile.
        Click("Tab bar > Sell");
        // Keeps the prices for the helm from arriving before the player has typed one.
        StandIn.Proxy.Silent = true;
        Player.Click("Sell page > Steel Helm");
        Enter("Deal > High coin", 9);
        StandIn.Proxy.Silent = false;
        ZuvanAuction.Required.GetAuctionsForGroup("", Carried(Helm).itemId!.ToLong());
        StandIn.World.Feature<Bags>().Give(Hero, Pelt, 1);
        AwaitAnswer();
        // The typed 9 must outlast both the late prices and the change in the bags.
        Assert.Equal("9 10 80, 1/1, 9 10 80, List Sell", Deal);

        // Nothing waits for ever for books that do not come, and nobody agrees to a price that they bring at the last moment.
        Click("Tab bar > Buy");
        StandIn.Proxy.Silent = true;
        Player.Click(Window.auctionsList[0].Owner);
        // There is no price to agree to yet, so the button is off until the client gives up
        // waiting.
        Assert.False(Window.confirmButton.IsInteractable);
        Player.WaitUntil(() => Window.confirmButton.IsInteractable);
        StandIn.Proxy.Silent = false;
        string unpriced = Deal;
        Vector2 confirm = Player.PointAt("Deal > Confirm");
        ZuvanAuction.Required.GetAuctionsForGroup(Window.auctionsList[0].auction!.groupId, 0);
        Player.WaitUntil(() => Deal != unpriced);
        // This click meets the price that has just appeared and must not count as consent; the
        // panel stays open and the next click buys.
        Player.Click(confirm);
        Assert.True(Player.Sees("Deal"));
        Click("Deal > Confirm");
        Assert.True(Money < money);
    }

    [Fact]
    public void AnItemDoesNotKeepThePriceOfTheOneThatWasLookedAtBefore()
    {
        OpenHouse((IronOre, 1), (Cloak, 1));
        // With no order for the cloak, its answer brings no price that could hide one left over
        // from the ore.
        StandIn.World.Feature<AuctionHouse>().Market.Lots.RemoveAll(lot => lot.IsOrder && lot.Item.Template == Cloak);
        Click("Tab bar > Sell");
        Click("Sell page > Traveller's Cloak");
        string own = Deal;

        // The books of the ore come only now, and then the cloak's once more.
        foreach (int item in (int[])[IronOre, Cloak])
        {
            ZuvanAuction.Required.GetAuctionsForGroup("", Carried(item).itemId!.ToLong());
            AwaitAnswer();
        }

        Assert.Equal(own, Deal);
    }

    [Fact]
    public void ALateAnswerOpensNeitherTheHouseNorItsFirstTabAgain()
    {
        OpenHouse();
        Click("Tab bar > Sell");
        HearThatItOpens();
        // The house is already open, so the repeated event must not throw the player back to the
        // first tab.
        Assert.True(Window.inventoryPanel.Active);
        Player.Click($"{House} > Close");
        HearThatItOpens();
        Assert.False(Window.showing);
        // Once the longest wait for an answer is over, the event can no longer be a late one, and
        // it opens the house.
        StepSeconds(NetworkAPI.MostSecondsToAnswer);
        HearThatItOpens();
        Assert.True(Window.showing);

        void HearThatItOpens()
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.AuctionOpen);
            Step(2);
        }
    }

    [Fact]
    public void WhoeverPressesUntilThePriceHasComeBuysOnce()
    {
        OpenHouse();
        // Answers take longer than the 0.4 seconds between clicks, so some clicks fall before the
        // price and some after it.
        AnswerDelay = 0.6f;
        Player.Click(Window.auctionsList[0].Owner);
        ClickOnAndOn(Player.PointAt("Deal > Confirm"), every: 0.4f);
        Assert.Single(Received.Extensions("auction.buy"));
    }

    /// <summary>
    /// Runs with quick and with slower clicks, as a guard against one rhythm might let the other
    /// through.
    /// </summary>
    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.7f)]
    public void WhoeverClicksOnAfterADealOpensNoOther(float every)
    {
        // Takes 14 consecutive templates from the helm on, so plenty of other rows remain that a
        // stray click could open.
        OpenHouse([.. Enumerable.Range(Helm, 14).Select(item => (item, 1))]);
        Click("Tab bar > Sell");
        Player.Click(Window.inventoryList[0]);
        StepSeconds(1);
        ClickOnAndOn(Player.PointAt("Deal > Confirm"), every);
        Assert.False(Player.Sees("Deal"));
        Assert.Single(Received.Extensions("auction.createSell"));
    }

    void OpenHouse(params (int, int)[] carried)
    {
        EnterCarrying(carried);
        OpenByMenu();
        // Counts searches since entry, so this helper must be the first to open the house in a
        // journey.
        Assert.Equal(2, Received.Extensions("auction.search").Count);
    }

    void OpenByMenu()
    {
        Click("More button");
        Click($"{House} button");
    }

    /// <summary>
    /// Chooses the first row of the search, so the name has to bring the wanted ware to the top.
    /// </summary>
    void Find(string name)
    {
        Enter("Name of an item", name);
        Player.Click(Window.auctionsList[0].Owner);
        AwaitAnswer();
    }

    /// <summary>
    /// Looks on the sell page, so that tab must be open.
    /// </summary>
    void ListAt(string name, int silver) => ListAt(Player.Find($"Sell page > {name}"), silver);

    void ListAt(SceneObject row, int silver)
    {
        Player.Click(row);
        AwaitAnswer();
        // Sets the middle and low coins and leaves the high one as suggested.
        Enter("Deal > Middle coin", silver);
        Enter("Deal > Low coin", 0);
        // Guards the journeys that need a listing: a price met by a standing order would sell at
        // once instead.
        Assert.EndsWith("List Sell", Deal);
        Click("Deal > Confirm");
    }
}
