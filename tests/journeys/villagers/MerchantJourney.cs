/*
 * Plays trade with the merchant Odda and repairs with the smith Torvald, and compares money, bags
 * and durability with sums worked out by hand. OpenStall fills the village, enters with the given
 * items and opens the stall; the tests then click on rows found by Goods and answer the questions
 * with Agree. Wares that differ from the usual ones must be set before the stall opens. Amounts
 * are in copper, and 100 copper make a silver.
 */
using Dornwix;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class MerchantJourney : VillageJourney
{
    const string Popup = UGUIItemOption.ObjectName;

    static UGUIMerchantFrame Stall => Scenes.Find<UGUIMerchantFrame>()!;

    static List<UGUIRepairSlot> RepairSlots => Scenes.Find<UGUIRepairWindow>()!.repairSlots;

    /// <summary>
    /// Read from the open popup at each use, so it follows the count.
    /// </summary>
    string PriceLine => Player.Find<Label>($"{Popup} > Price").Text;

    /// <summary>
    /// Reads the flag from the animator over Odda's head. Her node must exist, so the player has to
    /// be near her first.
    /// </summary>
    bool OddaShowsTheVisit => World.GetObjectNode(Villager("Odda").Oid)!.GameObject!.Require<NpcInteraction>().indicator!
        .GetBool(NpcInteraction.VisitedParameter);

    [Fact]
    public void GoodsAreBoughtInThreeWaysAndAStackIsSold()
    {
        // The ore takes slot 0, so what is bought lands in slots 1 to 3.
        OpenStall((IronOre, 12));
        long money = Money;
        Assert.Equal("1 / 3", Player.TextOf("Merchant > Page"));
        Assert.False(Player.Sees("Previous page"));

        Player.RightClick("Merchant > Healing Draught");
        Player.WaitFor("Purchase Healing Draught for ");
        Click("Confirm > Cancel");
        Click("Merchant > Healing Draught");
        Player.Fill($"{Popup} > Count", "2");
        // The typed 2 becomes 3, and 3 draughts at 25 make 75.
        Click($"{Popup} > Plus");
        Assert.Equal("Price: 75 <sprite=11>", PriceLine);
        ScreenshotAtBothSizes("goods");
        Click("Buy");
        Agree("Purchase Healing Draught (x3) for 75 Copper?");
        RightClick(Goods(1));
        Agree("Purchase Mana Draught for 25 Copper?");
        // Dropped on the slot that holds the ore: the pouch is bought all the same and goes to the
        // free slot 3.
        Drag(Goods(3), BagSlot(0));
        Agree("Purchase Belt Pouch for 3 Silver?");
        Assert.Equal($"0:{IronOre}x12 1:{HealingDraught}x3 2:{ManaDraught}x1 3:{Pouch}x1", InBags);
        // A drag out of the stall must not also be sent as a move within the bags.
        Assert.Empty(Received.Extensions("inventory.MOVE_ITEM"));

        Player.Click(BagSlot(0));
        Assert.Equal("Price: 12 <sprite=11>", PriceLine);
        Click("Sell");
        Agree("Do you want to sell 12x Iron Ore for 12 Copper?");
        // Spent 75 + 25 + 300 = 400, and earned 12 for the ore at 1 each.
        Assert.Equal((money - 400 + 12, 0), (Money, Items.GetCountOfItem(IronOre)));

        // Between two villagers, only the one who was greeted last trades.
        Hero.Place(Valley.On(new(4.2f, 2)), Quaternion.Identity);
        StepSeconds(1);
        Greet("Odda");
        Choose("Show me your goods");
        Assert.True(Stall.showing);
        Greet("Old Emrys");
        Assert.Equal(("Old Emrys", false), (Player.TextOf("Dialogue > Title"), Stall.showing));

        // Asks for the villager's options by id instead of clicking, so it does not matter who
        // stands in front or which window covers him.
        void Greet(string name)
        {
            AwaitNode(Villager(name));
            NpcInteraction.Required.GetInteractionOptionsForNpc(Villager(name).Oid);
            AwaitAnswer();
        }
    }

    [Fact]
    public void AHandThatGoesToAndFroBuysOneThingAfterAnother()
    {
        OpenStall();
        Vector2 goods = Player.PointAt("Merchant > Healing Draught");
        // This question is opened only to measure where "Yes" is. It is still open when the loop
        // starts, and must not add a sixth purchase.
        Player.RightClick(goods);
        Player.WaitFor("Confirm > Yes");
        Vector2 yes = Player.PointAt("Confirm > Yes");
        // Longer than the 0.24 seconds of one round, so the next purchase begins before the last
        // is answered. None of the five may be lost or doubled.
        AnswerDelay = 0.3f;
        for (int bought = 0; bought < 5; bought++)
        {
            Player.RightClick(goods);
            StepSeconds(0.12f);
            Player.Click(yes);
            StepSeconds(0.12f);
        }

        StepSeconds(1);
        Assert.Equal(5, Items.GetCountOfItem(HealingDraught));
    }

    [Fact]
    public void QuantitiesAndPricesAreCountedInTheSmallestCoin()
    {
        OpenStall();
        Click("Merchant > Canvas Satchel");
        Click($"{Popup} > Most");
        // The satchel costs 600, and the whole division rounds down to what the money covers:
        // 10,000 would give 16 pieces and 9,600.
        Assert.Equal($"Price: {Money / 600 * 600:n0} <sprite=11>", PriceLine);
        // Puts a zero into the field without telling the popup, so "Buy" itself has to refuse it.
        Player.Find<InputField>($"{Popup} > Count").SetTextSilently("0");
        Click("Buy");
        Assert.False(Player.Sees("Purchase"));

        Click("Next page");
        // Turning the page takes the popup of the chosen goods away.
        Assert.False(Player.Sees("Buy"));
        Screenshot("second-page");
        Click("Next page");
        Assert.Equal(2, Stall.entries.Count(row => row.Owner.Active));
        Assert.False(Player.Sees("Next page"));
        Click("Merchant > Emerald");
        Click($"{Popup} > Plus");
        // Priced in tokens, with another sprite than the copper above; two pieces cost 40.
        Assert.Equal("Price: 40 <sprite=17>", PriceLine);
        Screenshot("tokens");
    }

    [Fact]
    public void WhatCannotBeTradedGivesItsReasonAndChangesNothing()
    {
        // One writ and 23 belts fill the bags, with the writ in slot 0.
        OpenStall([(Writ, 1), .. Enumerable.Repeat((Belt, 1), 23)]);
        long money = Money;
        string bags = InBags;
        RightClick(BagSlot(0));
        Player.WaitFor("You cannot sell that Item");
        FailToBuy(0, "You do not have any space in your bags to purchase that item");
        // The bags are still full, yet the reason given is that the goods are not available.
        FailToBuy(5, "The merchant does not have that item available for purchase");
        Assert.Equal((money, bags), (Money, InBags));

        // With room in the bags, only the money stands in the way of the row on the third page.
        StandIn.World.Feature<Bags>().Empty(Hero);
        Stall.ShowNextPage();
        Stall.ShowNextPage();
        FailToBuy(1, "You do not have enough Gold to purchase that item");
        Assert.Equal((money, ""), (Money, InBags));
    }

    [Fact]
    public void WalkingAwayClosesTheStallAndItsQuestionButTheVisitIsRemembered()
    {
        EnterVillage();
        GoTo(Villager("Odda"));
        // Checked before the talk, so that the flag after the restart can only come from this
        // visit.
        Assert.False(OddaShowsTheVisit);
        TalkTo("Odda", "Show me your goods");
        RightClick(Goods(0));
        Player.WaitFor("Purchase Healing Draught");
        // Leaves with the question still open, which has to go together with the stall.
        WalkAway();
        Player.Press(Key.I);
        Assert.False(UGUIConfirmationPanel.Instance!.showing);
        Assert.True(NoWindowIsOpen);

        Restart();
        EnterVillage();
        GoTo(Villager("Odda"));
        Assert.True(OddaShowsTheVisit);
        TalkTo("Odda", "Actions > Close");
        StepSeconds(1);
        Screenshot("visited");
    }

    [Fact]
    public void AQuestThatANeighbourOffersUnaskedClosesTheStall()
    {
        OpenStall();
        // The villager must be near, because his offer opens a dialogue in his name.
        Villager("Old Emrys").Place(Hero.Position + Vector3.Right * 2);
        StepSeconds(1);
        // Sent without a request from the player. The index 0 at the end of the keys belongs to
        // the one quest that "numQuests" announces.
        Push("zv.QUEST_OFFER", new()
        {
            ["numQuests"] = 1,
            ["npcID"] = OID.fromLong(Villager("Old Emrys").Oid),
            ["qId0"] = QuestRows.All[0].Id,
            ["questID0"] = OID.fromLong(1),
        });
        AwaitAnswer();
        Assert.Equal(("Old Emrys", false), (Player.TextOf("Dialogue > Title"), Stall.showing));
    }

    [Fact]
    public void ALayoutWithACountPanelBuysSeveralWithoutAQuestion()
    {
        OpenStall();
        UGUIMerchantItemSlot slot = Stall.entries[0].itemSlot;
        // The stall has no count panel yet, so the call gives false and the caller has to buy in
        // another way.
        Assert.False(Stall.ShowPurchaseCountPanel(slot, slot.merchantItem!));
        var panel = new PurchaseCountPanel();
        // Into stores the new field in the panel while the row is built. The row must then be put
        // into the stall's panel to be part of the scene.
        SceneObject row = Kit.Row(Kit.NumberField().Into(out panel.purchaseCountText), CurrencyWidgets.Price(panel.sumCost));
        Stall.purchaseCountPanel = row.Add(panel);
        Stall.panel.With(row);
        Assert.True(Stall.ShowPurchaseCountPanel(slot, slot.merchantItem!));

        // The count starts at 1 and does not go below it.
        panel.ReduceMultipleCount();
        Assert.Equal("1", panel.purchaseCountText.Text);
        panel.purchaseCountText.Text = "4";
        panel.UpdatePurchaseCount();
        panel.IncreaseMultipleCount();
        // Typed 4 and one more make 5. At 25 each that is 125, shown as 25 copper and 1 silver
        // after the count.
        Assert.Equal("5 25 1", Player.TextOf(panel.Owner));
        panel.PurchaseMultiple();
        AwaitAnswer();
        Assert.Equal($"0:{HealingDraught}x5", InBags);
    }

    [Fact]
    public void GoodsWithoutADefinitionAreLeftOut()
    {
        Merchants merchants = StandIn.World.Feature<Merchants>();
        MerchantTable table = merchants.Tables.GetAt(0).Value;
        // The first ware has an id without a definition. The table is replaced before the stall
        // opens, since the goods are sent then.
        merchants.Tables[table.Id] = table with { Wares = [new(9999, 1), new(Arrows, 2)] };
        Logged.AllowError("9999");
        OpenStall();

        Assert.Equal("", Stall.currentPageText.Text);
        // The row of the unknown ware stays empty and the arrows keep row 1; they do not move up.
        Assert.False(Stall.entries[0].Owner.Active);
        RightClick(Goods(1));

        // The price rises while the player is asked.
        merchants.Tables[table.Id] = table with { Wares = [new(9999, 1), new(Arrows, 3)] };
        // Sends the new price while the question about the old one is still open.
        merchants.ShowGoods(Hero, Villager("Odda"));
        AwaitAnswer();
        Agree("Purchase Fletched Arrows for 2 Copper?");
        // Agreeing to the old price buys nothing. A second question names the new one, and only
        // that buys the arrows.
        Assert.Equal("", InBags);
        Agree("Purchase Fletched Arrows for 3 Copper?");
        Assert.Equal($"0:{Arrows}x1", InBags);
    }

    [Fact]
    public void TheSmithMendsByDragByRightClickAndAllAtOnce()
    {
        EnterVillage();
        TalkTo("Torvald", "Repair my gear");
        long money = Money;
        Assert.Equal([Helm, Cloak], MarkedAsDamaged());
        Player.Click(SlotOf(Helm));
        Player.WaitFor("Durability: 66 / 90");
        // The axe is refused both ways, by drag and by right click, each with its own message.
        Drag(SlotOf(Axe), RepairSlots[0].Owner);
        Player.WaitFor("That Item cannot be repaired");
        RightClick(SlotOf(Axe));
        Player.WaitFor("Wrong Item");

        Drag(SlotOf(Helm), RepairSlots[2].Owner);
        RightClick(SlotOf(Cloak));
        // The icons of both chosen items turn grey, and closing the window must release them.
        Assert.Equal(2, GreyIcons().Count);
        ScreenshotAtBothSizes("repairs");
        Click("Repairs > Close");
        Assert.Empty(GreyIcons());

        StepSeconds(NetworkAPI.MostSecondsToAnswer);
        Push("repair_start");
        RightClick(SlotOf(Cloak));
        // The right click before this put the cloak into the first slot, and this one takes it out
        // again. So only the helm is mended for 144, and the cloak stays at 66.
        RightClick(RepairSlots[0].Owner);
        Drag(SlotOf(Helm), RepairSlots[2].Owner);
        Click("Repairs > Repair");
        Agree("Do you want to repair these items for 1 Silver 44 Copper?");
        Assert.Equal((90, 66, money - 144), (Carried(Helm).durability, Carried(Cloak).durability, Money));
        Assert.Equal([Cloak], MarkedAsDamaged());
        Assert.Empty(GreyIcons());

        WearSword(30, "Feet");
        RightClick(SlotOf(Cloak));
        Click("Repairs > Repair");
        Agree("Do you want to repair these items for 1 Silver 44 Copper?");
        Click("Repair all");
        Agree("Do you want to repair all items for 11 Copper?");
        // The helm and the cloak cost 144 each and the sword 11, together 299.
        Assert.Equal((60, money - 299), (Worn("Main Hand")!.durability, Money));
        // Repairing all sends no list of items; the server finds them itself.
        Assert.Null(Received.Extensions("zv.REPAIR_ITEMS")[^1]["itemOid"]);

        // The sword is worn further while the smith asks.
        WearSword(30, "Head");
        Player.Press(Key.C);
        // Puts the worn sword into the repair slot by code, while the character window is open to
        // supply its slot.
        RepairSlots[0].SetActivatable(
            Scenes.Find<UGUICharacterEquipFrame>()!.slots.Single(slot => slot.slotName == "Main Hand").UguiActivatable!);
        Player.Press(Key.C);
        Click("Repairs > Repair");
        WearSword(60, "Chest");
        Agree("Do you want to repair these items for 11 Copper?");
        // The wear went from 30 to 60 while the question stood, so the price doubled from 11 to
        // 22. Agreeing to 11 takes nothing, and the total becomes 299 + 22 = 321.
        Agree("Do you want to repair these items for 22 Copper?");
        Assert.Equal(money - 321, Money);
        Player.WaitUntil(() => !IsUsable("Repairs > Repair") && !IsUsable("Repair all"));

        bool IsUsable(string button) => Player.Find<Button>(button).Interactable;

        // Writes the wear straight into the saved belongings, which tells the client nothing.
        // Taking off the piece in the slot tellsBy makes the server send the equipment again, so
        // each call names a slot that is still filled.
        void WearSword(int points, string tellsBy)
        {
            Hero.Saved<Belongings>().Worn["Main Hand"].Wear = points;
            StandIn.World.Feature<Equipment>().TakeOff(Hero, tellsBy);
            AwaitAnswer();
        }
    }

    /// <summary>
    /// Gives the template ids in the order of the icons in the bags, so the expected lists depend
    /// on order. Worn items are not among them.
    /// </summary>
    static IEnumerable<int> MarkedAsDamaged() => Scenes.Find<UGUIInventory>()!.Owner.GetAllInChildren<UGUIZuvanActivatable>()
        .Where(icon => icon.durabilityBar.Active).Select(icon => icon.Item!.templateId);

    /// <summary>
    /// The row counts from 0 on the page now shown. The rows are reused for each page, so the same
    /// number means other goods after turning it.
    /// </summary>
    static SceneObject Goods(int row) => Stall.entries[row].itemSlot.Owner;

    /// <summary>
    /// Each pair is an item id and a count; without any the player enters with nothing given. The
    /// dialogue must have made way for the stall.
    /// </summary>
    void OpenStall(params (int, int)[] carried)
    {
        Populate();
        EnterCarrying(carried);
        TalkTo("Odda", "Show me your goods");
        Assert.False(Dialogue.showing);
    }

    /// <summary>
    /// The refusal comes only after the player has agreed, so the question is answered first. The
    /// caller checks that money and bags are unchanged.
    /// </summary>
    void FailToBuy(int row, string reason)
    {
        RightClick(Goods(row));
        Agree("Purchase");
        Player.WaitFor(reason);
    }
}
