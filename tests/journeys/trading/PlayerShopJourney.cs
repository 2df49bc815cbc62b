/*
 * Plays through the life of a player's stall, from setting it up and pricing its goods to
 * customers, visits and closing. The tests drive the windows by dragging, typing and clicking,
 * then check the message sent, the hero's bags and money, or the texts shown. A set-up window
 * comes either from talking to the auctioneer or from AskForStall, and StandOnTheGreen brings the
 * hero to a place where the lock cover goes away. Customers come only as time passes, so Pass is
 * called with multiples of the interval between them. The last test checks the snow instead, which
 * hangs on the same DistanceChecker as the placement ring.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class PlayerShopJourney : MarketJourney
{
    const string Shop = "Player shop", Dialog = "Price dialog", CloseQuestion = "Are you sure you want to close the store";

    static UGUIShopWindow ShopWindow => Scenes.Find<UGUIShopWindow>()!;

    static Color RingColor => DistanceChecker.Instance!.decalProjector.Material!.Color;

    /// <summary>
    /// The three coin fields from high to low, so 1 2 3 stands for 10203 copper.
    /// </summary>
    static string TypedPrice => string.Join(' ', SetUpWindow.TMPPriceCurrencyInput.Select(coin => coin.Text));

    [Fact]
    public void AStallIsSetUpAwayFromTheAuctioneerTradesAndIsClosed()
    {
        EnterMarket((IronOre, 12), (Helm, 1), (Pelt, 2));
        long money = Money;
        Assert.False(Player.Sees("Close shop"));
        TalkTo(AuctionHouse.Auctioneer, "I would like a stall");
        Player.WaitFor("Lock cover");
        // The ring's green part tells the two states apart: below half where a stall is blocked,
        // above half where it may stand.
        Assert.True(RingColor.G < 0.5f);
        StepSeconds(1);
        Screenshot("blocked");
        StandOnTheGreen();
        Assert.True(RingColor.G > 0.5f);

        Drag(SlotOf(IronOre), SetUpWindow.sellEntries[0].Owner);
        SetPrice(copper: 55);
        // One more ore makes the priced stack of 12 into 13. That voids its price, so the ore has
        // to be dropped again and the fields start from zero.
        StandIn.World.Feature<Bags>().Give(Hero, IronOre);
        Player.WaitFor("Iron Ore has changed");
        Drag(SlotOf(IronOre), SetUpWindow.sellEntries[0].Owner);
        Assert.Equal(("All 13 for", "0 0 0"), (SetUpWindow.priceCaption.Text, TypedPrice));
        Player.Fill($"{Dialog} > Low coin", "5");
        // While the dialog is still open, a growing stack changes only the caption. The typed 5
        // survives, and the 0 typed after it makes the 50 that is sent as the cost.
        StandIn.World.Feature<Bags>().Give(Hero, IronOre);
        AwaitAnswer();
        Assert.Equal("All 14 for", SetUpWindow.priceCaption.Text);
        Screenshot("price");
        Player.Type("0");
        Click("Set price");
        Player.Click(SlotOf(Helm));
        Click($"{Popup} > Move");
        Enter($"{Dialog} > High coin", 1);
        Enter($"{Dialog} > Middle coin", 2);
        SetPrice(copper: 3);
        // The ore and the helm are both on offer, and each greys its icon in the bags.
        Assert.Equal(2, GreyIcons().Count);
        Screenshot("sell-page");
        Click($"{SetUp} > Buy");
        // Two goods are on sale by now, and eight rows are left for buying.
        Assert.Equal(8, SetUpWindow.buyEntries.Count(row => row.Owner.Active));
        Drag(SlotOf(Pelt), BuySlot(0));
        Enter($"{Dialog} > Low coin", 4);
        Enter($"{Dialog} > Number", 500);
        // A total of 3 96 is 396 copper, or 99 pieces at 4, so the 500 typed was cut to 99.
        Assert.Equal("3 96", Player.TextOf($"{Dialog} > Total > Price"));
        Player.Fill("Name of your shop", MarkupCheck.Baited("Ore"));
        ScreenshotAtBothSizes("buy-page");
        Enter($"{Dialog} > Number", 5);
        Click("Set price");
        // The hero is mounted when the stall opens. Toggling the mount afterwards must leave a
        // keeper who has no mount and cannot move.
        Mounts.Mount(Hero);
        Click("Open shop");

        Props sent = Assert.Single(Received.Extensions("zv.START_SHOP"));
        // Both prices are sent in the lowest coin: 50 for the ore, and 1, 2 and 3 joined to 10203
        // for the helm.
        Assert.Equal((2, 50L, 1_02_03L, 1), (sent["sellNum"], sent["sitemCost0"], sent["sitemCost1"], sent["sitemCurr1"]));
        Assert.Equal((1, Pelt, 5, 4L), (sent["buyNum"], sent["bitemId0"], sent["bitemCount0"], sent["bitemCost0"]));
        Assert.Empty(GreyIcons());
        StandIn.World.Feature<Mounts>().Toggle(Hero);
        AwaitAnswer();
        Assert.Equal((false, ""), (World.Player!.CanMove(), World.Player.Properties.String("mount")));
        Pass(2 * ShopDeals.SecondsBetweenCustomers);
        // One customer bought the ore for 50 and another sold five pelts at 4 each, which costs
        // 20. The two pelts carried become seven, and slot 0 is empty.
        Assert.Equal((money + 50 - 20, $"1:{Helm}x1 2:{Pelt}x7"), (Money, InBags));
        Pass(ShopDeals.SecondsBetweenCustomers);
        // The helm is priced at 10203 copper, far above the 1080 that a customer would pay, so it
        // stays unsold and the keeper hears the limit.
        Player.WaitFor("would not pay more than 10 Silver 80 Copper for Steel Helm");
        Player.Press(Key.I);
        StepSeconds(1);
        Screenshot("seated");
        Click("Close shop");
        Agree(CloseQuestion);
        Assert.True(World.Player.CanMove());
        Assert.False(Player.Sees("Close shop"));

        AskForStall(isWeb3: false);
        // A new set-up starts from the goods of the last stall. The sold ore leaves its row empty,
        // while the helm keeps its row and, as the move to another row shows, its price.
        Assert.Equal(["", "Steel Helm"], SetUpWindow.sellEntries.Take(2).Select(row => row.TMPName.Text));
        Drag(SellSlot(1), SellSlot(2));
        Assert.Equal("1 2 3", TypedPrice);
    }

    [Fact]
    public void NoStallOpensBesideAResourceOrAMonster()
    {
        EnterMarket();
        AskForStall(isWeb3: false);
        foreach (string name in (string[])["Iron vein", "Marshleaf", "Fallen star"])
            AssertBlockedBeside(Scenes.FindAll<ResourceNode>().First(node => node.Owner.Name == name).Owner.Position);
        AssertBlockedBeside(StandIn.World.Spawn(Creature.Boar(ValleyPlaces.WestPlot)).Position);

        void AssertBlockedBeside(Vector3 place)
        {
            Hero.Place(place + Vector3.Right * 2);
            Player.WaitFor("Lock cover");
            // The cover has to be gone before the next place is tried, or the next wait would be
            // met by the cover left from this one.
            StandOnTheGreen();
        }
    }

    [Fact]
    public void ATokenStallStandsByItselfRefusesItsOwnerAndIsClosedFromTheList()
    {
        EnterMarket((Amulet, 1));
        TalkTo(AuctionHouse.Auctioneer, "I would like a token stall");
        StandOnTheGreen();
        Drag(SlotOf(Amulet), SellSlot(0));
        Enter($"{Dialog} > Low coin", 10_000);
        // A tenth is held back from the asking price: 10,000 brings 9,000.
        Assert.Equal("9,000.00", Player.TextOf("Received"));
        Screenshot("token-price");
        Click("Set price");
        Player.Fill("Name of your shop", MarkupCheck.Baited("Jewels"));
        Click("Open shop");
        Player.Press(Key.I);

        // The stall has to outlast the client that opened it. After the restart it is found among
        // the open stalls as the one with an owner.
        Restart();
        EnterVillage();
        Stall own = Stalls.Single(stall => stall.Owner is not null);
        Visit(own);
        ShopItem entry = ZuvanPlayerShop.Required.GetSellItem(0)!;
        Assert.Equal((10_000, ShopItem.TokenCurrency), (entry.cost, entry.purchaseCurrency));
        Click($"{Shop} > Close");
        Screenshot("own-stall");
        // Confirms the purchase directly, without its question, and as one in coins instead of
        // tokens. The answer expected is the refusal that an owner gets.
        ShopWindow.PurchaseItemConfirmed(entry with { purchaseCurrency = ShopItem.CoinCurrency }, accepted: true);
        Player.WaitFor("Owner can't buy or sell");

        Click("More button");
        Click("My shops button");
        UGUIShopListEntry row = Assert.Single(Scenes.Find<UGUIPlayerShopList>()!.shops);
        Assert.Equal(($"{CharacterName}'s Shop {MarkupCheck.Baited("Jewels")}", true), (row.TMPName.Text, row.isWeb3));
        Player.Hover(row);
        StepSeconds(1);
        Screenshot("my-shops");
        Player.Click(row);
        Agree(CloseQuestion);
        Player.WaitFor("You keep no shop");
        // The closed stall must also vanish from the world, not just from the list.
        StepUntil(() => World.GetObjectNode(own.Body!.Oid) is null);
    }

    [Fact]
    public void ATokenStallSellsWhatItOffersOfAStackAndSaysWhatItNoLongerHas()
    {
        EnterMarket((Arrows, 150), (Gauntlets, 1), (Helm, 1));
        int tokens = (int)Hero.Saved<Belongings>().Money[CurrencyTable.Token];
        TalkTo(AuctionHouse.Auctioneer, "I would like a token stall");
        StandOnTheGreen();
        foreach ((int slot, int ware) in new[] { Arrows, Gauntlets, Helm }.Index())
        {
            Drag(SlotOf(ware), SellSlot(slot));
            Enter($"{Dialog} > Low coin", 5);
            Assert.Equal("4.50", Player.TextOf("Received"));
            Click("Set price");
        }

        Player.Fill("Name of your shop", "Armour");
        Click("Open shop");
        // The stall offers the 150 arrows that were there when it opened. These two come later and
        // must stay in the bag, while the helm taken next can no longer be sold.
        StandIn.World.Feature<Bags>().Give(Hero, Arrows, 2);
        StandIn.World.Feature<Bags>().Take(Hero, Helm, 1);
        Restart();
        EnterVillage();
        Pass(3 * ShopDeals.SecondsBetweenCustomers);
        // Arrows and gauntlets were sold at 5 tokens each, and each brings 4.50 after the tenth
        // held back, which makes 9.
        Assert.Equal((tokens + 9, $"0:{Arrows}x2"), (Hero.Saved<Belongings>().Money[CurrencyTable.Token], InBags));
        Player.WaitFor("no longer sells Steel Helm");
    }

    [Fact]
    public void TheKeeperOfAStallHearsWhyNobodySellsToIt()
    {
        EnterMarket((Pelt, 1));
        TalkTo(AuctionHouse.Auctioneer, "I would like a stall");
        StandOnTheGreen();
        Click($"{SetUp} > Buy");
        Drag(SlotOf(Pelt), BuySlot(0));
        SetPrice(copper: 4);
        Player.Fill("Name of your shop", "Pelts");
        Click("Open shop");
        // With all the money spent, the keeper cannot pay even 4 copper for a pelt.
        StandIn.World.Feature<Purse>().Spend(Hero, Money);
        Pass(ShopDeals.SecondsBetweenCustomers);
        Player.WaitFor("you lack the room or the money");
    }

    [Fact]
    public void AKeeperWhoPaysInTokensHearsAPriceThatIsEnough()
    {
        EnterMarket((Helm, 1));
        TalkTo(AuctionHouse.Auctioneer, "I would like a token stall");
        StandOnTheGreen();
        Click($"{SetUp} > Buy");
        Drag(SlotOf(Helm), BuySlot(0));
        Enter($"{Dialog} > Low coin", 10);
        Click("Set price");
        Player.Fill("Name of your shop", "Helmets");
        Click("Open shop");
        Pass(ShopDeals.SecondsBetweenCustomers);
        // The 10 tokens offered are one short of the 11 that the customer names.
        Player.WaitFor("would not take less than 11 KVR for Steel Helm");
    }

    [Fact]
    public void WhatIsRefusedGetsItsTextAndOnlyWhatTheRowsShowIsSent()
    {
        EnterCarrying((BoundAddBonus, 1), (Writ, 1), (Helm, 1), (Pelt, 2), (Fang, 3), (Belt, 1));
        // The three slots are shared by the sell page and the buy page, which matters for the row
        // count checked further down.
        AskForStall(isWeb3: false, slots: 3);
        Drag(SlotOf(BoundAddBonus), SellSlot(0));
        Player.WaitFor("You can't trade soulbound item");
        Drag(SlotOf(Writ), SellSlot(0));
        Player.WaitFor("You can't trade item");
        Click("Open shop");
        // The name is asked for before the goods are looked at, so the missing name is reported
        // first and the empty shop only once there is a name.
        Player.WaitFor("You cannot open a shop without a name.");
        Player.Fill("Name of your shop", "Sundries");
        Click("Open shop");
        Player.WaitFor("Shop cant be empty");

        // A second drop, and then a change of page, each cancel the price that was being asked for.
        Drag(SlotOf(Helm), SellSlot(0));
        Click("Set price");
        Player.WaitFor("Price can't be zero");
        Drag(SlotOf(Belt), SellSlot(1));
        Assert.True(SetUpWindow.sellEntries[0].IsEmpty);
        Click($"{SetUp} > Buy");
        Assert.False(Player.Sees(Dialog));

        Drag(SlotOf(Pelt), BuySlot(0));
        SetPrice(copper: 1);
        // The fang takes the row of the pelt, and then moves to row 2, where it is priced anew.
        Drag(SlotOf(Fang), BuySlot(0));
        SetPrice(copper: 2);
        Drag(BuySlot(0), BuySlot(2));
        SetPrice(copper: 3);
        Click($"{SetUp} > Sell");
        Drag(SlotOf(Belt), SellSlot(0));
        SetPrice(copper: 4);
        Drag(SlotOf(Helm), SellSlot(1));
        Enter($"{Dialog} > High coin", 123_456_789);
        // The high coin takes at most 999999, so the larger number typed is cut to that.
        Assert.Equal("999999 0 0", TypedPrice);
        Click("Set price");
        Click($"{SetUp} > Buy");
        // Belt and helm on sale use two of the three slots. One row is left for buying, and it is
        // row 2, which holds the fang.
        Assert.Equal([2], SetUpWindow.buyEntries.Where(row => row.Owner.Active).Select(row => row.itemSlot.pos));
        Click($"{SetUp} > Sell");
        Click("Cancel shop");
        // Cancelling gives the goods back, so no icon may stay grey.
        Assert.Empty(GreyIcons());

        // A price in coins is none in tokens, neither for what was on sale nor for what is put there.
        AskForStall(isWeb3: true, slots: 3);
        Assert.Empty(GreyIcons());
        Player.Fill("Name of your shop", "Sundries");
        Drag(SlotOf(Belt), SellSlot(0));
        Assert.Equal("0 0 0", TypedPrice);
        // SetPrice types into the lowest field whatever the currency, so here the 4 means tokens.
        SetPrice(copper: 4);
        Drag(SlotOf(Helm), SellSlot(1));
        Player.Fill($"{Dialog} > Low coin", "9");
        // A price that is typed but not yet set holds up the opening.
        Click("Open shop");
        Player.WaitFor("Set the price, or cancel it");
        Click("Set price");

        // The popup goes with the page that it was opened on.
        Player.Click(SellSlot(0));
        Click($"{SetUp} > Buy");
        Assert.False(Player.Sees($"{Popup} > Move"));
        Click($"{SetUp} > Sell");
        Player.Click(SellSlot(0));
        // Move on a filled row takes the belt off sale, which leaves only the helm in row 1.
        Click($"{Popup} > Move");
        Click("Open shop");
        // A single message in the whole test also shows that none of the refused attempts to open
        // was sent.
        Props sent = Assert.Single(Received.Extensions("zv.START_SHOP"));
        Assert.Equal((1, 0, ShopItem.TokenCurrency), (sent["sellNum"], sent["buyNum"], sent["sitemCurr0"]));
        // The helm is sent at index 0 although it stands in row 1, because empty rows are left out
        // of the numbering.
        Assert.Equal(Carried(Helm).itemId, sent["sitemOid0"]);
        Assert.Empty(GreyIcons());
    }

    [Fact]
    public void TheClassicStallIsPagedThroughBoughtFromAndSoldTo()
    {
        EnterMarket((IronOre, 2));
        long money = Money;
        Stall coins = Stalls.Single(stall => !stall.IsToken), tokens = Stalls.Single(stall => stall.IsToken);
        Hero.Place(Valley.On(new(9.5f, -43)), Quaternion.Identity);
        AwaitNode(coins.Body!);
        AwaitNode(tokens.Body!);
        StepSeconds(1);
        Screenshot("stalls");
        Visit(coins);
        Click($"{Shop} > Iron Ore");
        // The same button serves both pages. On the page of wanted goods it reads Sell.
        Assert.Equal("Sell", Player.TextOf($"{Popup} > Buy"));
        Click($"{Popup} > Buy");
        Agree("Sell Iron Ore for 4 Copper?");

        Click($"{Shop} > For sale");
        Assert.Equal("1 / 2", Player.TextOf($"{Shop} > Page"));
        Click($"{Shop} > Healing Draught");
        Assert.Equal("Price: 90 <sprite=11>", Player.Find<Label>($"{Popup} > Price").Text);
        ScreenshotAtBothSizes("visit");
        Click("Next page");
        Click($"{Shop} > Wanted");
        Assert.Equal("1/1", Player.TextOf($"{Shop} > Page"));
        // One ore was sold, so taking this one leaves none to sell. It is given back afterwards,
        // which is why one ore is counted at the end.
        StandIn.World.Feature<Bags>().Take(Hero, IronOre, 1);
        AwaitAnswer();
        RightClick(Goods(0));
        Player.WaitFor("Missing Item Iron Ore");
        StandIn.World.Feature<Bags>().Give(Hero, IronOre);
        Click($"{Shop} > For sale");
        Click($"{Shop} > Healing Draught");
        Click($"{Popup} > Buy");
        // The goods of the token stall arrive while the question is still open. The purchase
        // agreed to must still be made at the first stall.
        AskForGoods(tokens);
        AwaitAnswer();
        Agree("Purchase Healing Draught (x5) for 90 Copper?");
        Assert.Equal((money + 4 - 90, $"0:{IronOre}x1 1:{HealingDraught}x5"), (Money, InBags));

        // The buyer is at the other stall by now.
        Assert.True(Player.Sees($"{Shop} > Knight's Shield"));
        AskForGoods(coins);
        AwaitAnswer();

        // The price goes up between the question and the answer. The page stays, also with something wanted on the other, and after a
        // click on a third stall, which has closed.
        AskForGoods(new Stall { Id = 1 });
        Click($"{Shop} > For sale");
        RightClick(Goods(0));
        Player.WaitFor("Purchase Mana Draught (x5) for 90 Copper?");
        // The stall now asks 95 while the open question still says 90. The first yes must not buy
        // at either price, but lead to a second question with the new one.
        coins.Sells[0] = coins.Sells[0] with { Price = 95 };
        NetworkAPI.Send("inventory.openPlayerShop", ("shop", OID.fromLong(coins.Id)));
        AwaitAnswer();
        Player.Click("Yes");
        Agree("Purchase Mana Draught (x5) for 95 Copper?");

        // The buyer leaves and comes back while the refusal is on its way.
        StandIn.World.Feature<Purse>().Spend(Hero, Money);
        RightClick(Goods(0));
        Player.WaitFor("Purchase Fletched Arrows");
        // The delay leaves time to close the window and click the stall again before the refusal
        // arrives. Both the refusal and the reopened shop must then be seen.
        AnswerDelay = 0.4f;
        Player.Click("Yes");
        Player.Click($"{Shop} > Close");
        Player.Click(OnScreen(coins));
        Player.WaitFor("You do not have enough currency");
        Player.WaitFor(Shop);

        // The stall beside the one whose window has just been closed, which sends its goods twice.
        Player.Click($"{Shop} > Close");
        AnswerDelay = 0;
        AskForGoods(tokens);
        AskForGoods(tokens);
        Player.WaitFor(Shop);
    }

    [Fact]
    public void ItSnowsOnlyInTheHollowAndOnlyWhileTheSettingIsOn()
    {
        EnterWorld();
        Assert.Null(DistanceChecker.Instance!.snow_particle);
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        ParticleEmitter snow = DistanceChecker.Instance!.snow_particle!;
        StepSeconds(6);
        Assert.True(snow.ParticleCount > 0);
        Screenshot("snow");
        Player.Press(Key.Escape);
        Click("Settings");
        Click("Graphics");
        Player.Click(Player.ScrollTo("Snow"));
        // Looks at the emission and not at the particle count, which may still include flakes
        // already falling.
        Assert.False(snow.IsEmitting);
    }

    static SceneObject SellSlot(int row) => SetUpWindow.sellEntries[row].itemSlot.Owner;

    static SceneObject BuySlot(int row) => SetUpWindow.buyEntries[row].itemSlot.Owner;

    static SceneObject Goods(int row) => ShopWindow.entries[row].itemSlot.Owner;

    /// <summary>
    /// Aims a little above the foot of the stall. The stall has to be in the camera's view for the
    /// click to land on it.
    /// </summary>
    static Vector2 OnScreen(Stall stall) => Camera.Main!.WorldToScreen(stall.Body!.Position + Vector3.Up * 0.7f).XY;

    /// <summary>As a click on the stall does.</summary>
    static void AskForGoods(Stall stall)
    {
        var id = OID.fromLong(stall.Id);
        // Set before the request goes out, so that the id is in place when the answer comes.
        ZuvanPlayerShop.Required.Awaited = id;
        NetworkAPI.Send(ZuvanPlayerShop.VisitRequest, ("shop", id));
    }

    /// <summary>
    /// Pushes the set-up message directly, without a talk with the auctioneer, which also lets a
    /// test choose the number of slots.
    /// </summary>
    void AskForStall(bool isWeb3, int slots = 10)
    {
        Push("start_player_shop", new() { ["isWeb3"] = isWeb3, ["slots"] = slots });
        AwaitAnswer();
    }

    void StandOnTheGreen()
    {
        Hero.Place(ValleyPlaces.MarketGreen);
        Player.WaitUntilGone("Lock cover");
        StepSeconds(0.5f);
    }

    /// <summary>
    /// Fills only the lowest field and leaves the other two as they are, so a price of several
    /// coins is typed from the top and finished here.
    /// </summary>
    void SetPrice(int copper)
    {
        Player.Fill($"{Dialog} > Low coin", $"{copper}");
        Click("Set price");
    }

    void Visit(Stall stall)
    {
        GoTo(stall.Body!, distance: 3);
        Player.Click(OnScreen(stall));
        Player.WaitFor(Shop);
    }
}
