/*
 * Plays the bag and bank windows as a player would, by dragging, clicking and pressing keys, and
 * checks both what the icons show and what the client's item model holds. The two may differ while
 * an answer is awaited: an icon moves at once and the model follows the server. Several tests
 * therefore set AnswerDelay or silence the proxy, and then look at the time between. Player.Drag
 * returns without awaiting the answer, so moves made with it can overlap. Expected contents are
 * written as place, template and count, such as 0:5x1 for one item of template 5 in place 0.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class BagWindowsJourney : ItemWindowJourney
{
    /// <summary>
    /// Reads the icon and not the model, and gives null for a slot without an icon or an icon
    /// without an item.
    /// </summary>
    static int? Shown(int position) => UGUIInventory.Instance!.slots[position].UguiActivatable?.Item?.templateId;

    /// <summary>
    /// Counts icons across the windows but leaves out the action bar, which may show an item that
    /// also lies in a bag.
    /// </summary>
    static int ShownIcons(int template) =>
        Scenes.FindAll<UGUIZuvanActivatable>().Count(icon => icon.Item?.templateId == template && icon.Source is not UGUIActionBarSlot);

    static string Banked => Contents(Items.Bank.storageItems[0]);

    /// <summary>
    /// A grey icon marks an item that a question is being asked about. The question must let go of
    /// it when another question takes its place, and must itself go when the item does.
    /// </summary>
    [Fact]
    public void AnIconIsFreedWhenTheQuestionAboutItIsReplacedAndTheQuestionGoesWithTheItem()
    {
        EnterCarrying((Pelt, 1));
        OpenBags();
        Player.Drag(BagSlot(0), OpenSky);
        Assert.Single(GreyIcons());
        Push("Duel_Challenge", new() { ["challenger"] = "Brannoch" });
        Assert.Empty(GreyIcons());

        Player.Click("Cancel");
        Player.Drag(BagSlot(0), OpenSky);
        // Empties the bag on the server's side, so the client learns of it from the answer while
        // the question is still open.
        StandIn.World.Feature<Bags>().Empty(Hero);
        AwaitAnswer();
        Assert.False(UGUIConfirmationPanel.Instance!.showing);
    }

    [Fact]
    public void TheKeyAndTheMenuButtonEachToggleTheBagsOnce()
    {
        EnterWithStartingKit();
        OpenBags();
        // There must be one icon for each item in the model, neither fewer nor more.
        Assert.Equal(Items.bags[0].items.Count, UGUIInventory.Instance!.slots.Count(slot => slot.UguiActivatable is not null));
        Assert.Equal("5 25 50 120 15", Player.TextOf("Inventory > Purse"));
        Player.DoubleClick("Bag button 1");
        StepSeconds(1);
        Screenshot("bags");

        Player.Click("Bag 1 > Close");
        Player.Press(Key.I);
        Assert.False(UGUIInventory.Instance.showing);
        Player.Click("Inventory button");
        Player.Click("Inventory > Close");
        Assert.False(ZuvanSettings.Required.isWindowOpened());
    }

    /// <summary>
    /// A window avoids the bags by default, but its own remembered place wins once the player has
    /// dragged it, even if it then covers them.
    /// </summary>
    [Fact]
    public void WindowsOpenClearOfTheBagsUnlessThePlayerHasPutThemElsewhere()
    {
        EnterWithStartingKit();
        OpenBags();
        Player.DragBy("Inventory > Title", new(-500, 60));
        Rect bags = UGUIInventory.Instance!.Owner.Rect.ScreenBounds;
        Assert.False(OpenBank().Overlaps(bags));
        Screenshot("moved-bags");
        Player.DragBy("Bank > Title", new(-200, 0));
        Player.Click("Bank > Close");
        StepSeconds(NetworkAPI.MostSecondsToAnswer);
        Assert.True(OpenBank().Overlaps(bags));

        // The mailbox stands where the bags were put, except while they are open.
        Player.Click("Bank > Close");
        Player.Click("Inventory > Close");
        // Taken with the bags closed, as the place to which the mailbox must return at the end.
        Rect alone = OpenMailbox();
        // Starting a letter brings up the bags, so the mailbox has to move aside while it is open.
        Player.Click("New letter");
        Assert.False(Mailbox().Overlaps(bags));
        Player.Click("Mailbox window > Close");
        Assert.False(OpenMailbox().Overlaps(bags));
        Player.Click("Mailbox window > Close");
        Player.Click("Inventory > Close");
        Assert.Equal(alone, OpenMailbox());

        // Shrunk by one on each side so that windows whose edges just touch do not count as
        // overlapping.
        static Rect Mailbox() => UGUIMailBox.Instance!.Owner.Rect.ScreenBounds.Grown(-1);

        Rect OpenMailbox()
        {
            Player.Press(Key.N);
            return Mailbox();
        }

        Rect OpenBank()
        {
            StandIn.World.Feature<Bank>().Open(Hero);
            AwaitAnswer();
            return Scenes.Find<UGUIBank>()!.Owner.Rect.ScreenBounds.Grown(-1);
        }
    }

    [Fact]
    public void DraggingMovesStacksAndSwapsButNotOverALockedItem()
    {
        EnterCarrying((HealingDraught, 6), (Helm, 1), (Cloak, 1));
        OpenBags();
        // Splitting leaves 4 draughts in place 0 and puts 2 in place 3. The helm goes to 10, the 2
        // rejoin the 4, and the cloak then swaps with the 6, which land in place 2.
        Items.CreateSplitStack(Carried(HealingDraught), 2);
        AwaitAnswer();
        Drag(BagSlot(1), BagSlot(10));
        Drag(BagSlot(3), BagSlot(0));
        Drag(BagSlot(2), BagSlot(0));
        Assert.Equal($"0:{Cloak}x1 2:{HealingDraught}x6 10:{Helm}x1", InBags);
        Assert.Equal("6", Player.TextOf(BagSlot(2)));

        // The lock is a preference kept per item. Dropping the helm on the locked cloak must not
        // even send a move.
        Preferences.SetInt(UGUIInventorySlot.LockKeyOf(Carried(Cloak)), 1);
        Received.Clear();
        Drag(BagSlot(10), BagSlot(0));
        Assert.Empty(Received.Extensions("inventory.MOVE_ITEM"));

        // With nobody to answer, the icon moves and the model does not.
        StandIn.Proxy.Silent = true;
        Drag(BagSlot(10), BagSlot(11));
        Assert.NotNull(UGUIInventory.Instance!.slots[11].UguiActivatable);
        Assert.Equal($"0:{Cloak}x1 2:{HealingDraught}x6 10:{Helm}x1", InBags);
    }

    /// <summary>
    /// Answers to earlier moves describe places the item has since left, and must not pull its icon
    /// back there.
    /// </summary>
    [Fact]
    public void AnItemStaysWhereItWasPutLastWhileTheServerAnswersEarlierMoves()
    {
        EnterCarrying((Helm, 1), (Cloak, 1), (HealingDraught, 6));
        OpenBags();
        AnswerDelay = 0.5f;
        Hero.Set(Stats.Health, 1);
        // Drinking one brings a bag update that has nothing to do with the moves and arrives among
        // them.
        Carried(HealingDraught).Activate();
        int place = 0;
        // A move every 0.2 seconds against a delay of 0.5 means that answers arrive after later
        // moves have been made.
        foreach (int next in (int[])[6, 0, 6, 9])
        {
            Player.Drag(BagSlot(place), BagSlot(next));
            StepSeconds(0.2f);
            place = next;
        }

        Player.Drag(BagSlot(1), BagSlot(0));
        // The check inside runs at each poll, so an icon that jumps back even briefly fails the
        // test, although the model may take its time.
        Player.WaitUntil(() =>
        {
            Assert.Equal((Helm, Cloak), (Shown(9), Shown(0)));
            return InBags == $"0:{Cloak}x1 2:{HealingDraught}x5 9:{Helm}x1";
        });

        // The helm is picked up again before its last move is answered, and the question must
        // still be about the helm.
        Player.Drag(BagSlot(9), BagSlot(6));
        Player.Drag(BagSlot(6), OpenSky);
        Assert.True(Player.Sees($"Drop {Carried(Helm).name}?"));
    }

    [Fact]
    public void AMoveThatTheServerRefusesIsTakenBack()
    {
        EnterCarrying((Helm, 1), (Cloak, 1));
        OpenBags();
        AnswerDelay = 0.5f;
        // Puts a pelt in the server's place 6 without telling the client, which still takes that
        // place for empty. The move to 5 succeeds and the one to 6 is refused, so the helm falls
        // back to 5 and the pelt comes into view.
        Hero.Saved<Belongings>().Bags[0].At(6)!.Item = new Item(Pelt) { Oid = 999_999 };
        Player.Drag(BagSlot(0), BagSlot(5));
        Player.Drag(BagSlot(5), BagSlot(6));
        AwaitAnswer();
        Assert.Equal((Helm, Pelt), (Shown(5), Shown(6)));

        // The answer to the second move is never sent.
        Player.Drag(BagSlot(5), BagSlot(7));
        // Silenced between the two drags, so the first move is answered and the second is not.
        StandIn.Proxy.Silent = true;
        Player.Drag(BagSlot(7), BagSlot(8));
        // An unanswered move is given up once the longest wait has passed; the helm then returns
        // to 7, the last place that was confirmed.
        StepSeconds(NetworkAPI.MostSecondsToAnswer + AnswerDelay);
        Assert.Equal((Helm, null), (Shown(7), Shown(8)));

        // Nor is that to the only one.
        Player.Drag(BagSlot(7), BagSlot(8));
        StepSeconds(NetworkAPI.MostSecondsToAnswer + AnswerDelay);
        Assert.Equal((Helm, null), (Shown(7), Shown(8)));
    }

    /// <summary>
    /// Overlapping moves between bag, bank and body must end as if each had been answered in turn,
    /// with one icon per item all the while.
    /// </summary>
    [Fact]
    public void ItemsPassQuicklyBetweenBagsBankAndBodyWithoutLossOrDouble()
    {
        EnterCarrying((Helm, 1), (HealingDraught, 7));
        int sword = Worn("Main Hand")!.templateId;
        Player.Press(Key.C);
        Player.Press(Key.B);
        UGUIBank bank = Scenes.Find<UGUIBank>()!;
        Player.WaitUntil(() => bank.showing);
        StepSeconds(1);
        AnswerDelay = 0.5f;
        Player.Drag(BagSlot(1), BagSlot(2));
        // Asked for while the stack is still on its way from place 1 to 2. Of the 7 draughts, 4
        // end in place 2 and 3 in place 3.
        Items.CreateSplitStack(Carried(HealingDraught), 3);
        Player.Drag("Main Hand slot", BagSlot(4));
        Player.Press(Key.C);
        Player.Drag(BagSlot(0), bank.slots[8].Owner);
        Player.Drag(bank.slots[8].Owner, bank.slots[9].Owner);
        Player.Drag(BagSlot(4), BagSlot(0));
        Player.Drag(bank.slots[9].Owner, BagSlot(5));
        // Checked after each step, since an icon could vanish or double for a single frame and be
        // right again by the end.
        for (int i = 0; i < 90; i++)
        {
            Step();
            Assert.Equal(1, ShownIcons(Helm));
            Assert.Equal(1, ShownIcons(sword));
        }

        Assert.Equal($"0:{sword}x1 2:{HealingDraught}x4 3:{HealingDraught}x3 5:{Helm}x1", InBags);
        Assert.Null(Worn("Main Hand"));
    }

    /// <summary>
    /// Bag button 1 stands for bag 0, so button 2 fills bag 1 and so on. Each bag worn there adds
    /// its places to the window's pages.
    /// </summary>
    [Fact]
    public void BagsOnTheBarUnlockPlacesOverSeveralPages()
    {
        EnterCarrying((Backpack, 1), (Backpack, 1), (Helm, 1), (Satchel, 1));
        OpenBags();
        Drag(BagSlot(0), Player.Find("Bag button 2"));
        Drag(BagSlot(1), Player.Find("Bag button 3"));
        AnswerDelay = 0.6f;
        // Dragged twice before the first answer comes; the bag must still move just once, leaving
        // bag 2 empty and bag 3 in use.
        Player.Drag("Bag button 3", "Bag button 4");
        Drag(Player.Find("Bag button 3"), Player.Find("Bag button 4"));
        Assert.Equal([true, true, false, true], Items.bags.Values.Select(bag => bag.isActive));
        Drag(BagSlot(3), Player.Find("Bag button 3"));
        AssertEveryPageIsFull();
        Player.Press(Key.F6);
        Player.Press(Key.F8);
        Player.WaitFor("Bag 4");
        Player.Hover(BagSlot(2));
        // Resting on a page button with an item in hand turns the page, so that the item can be
        // dropped there.
        using (Player.Holding(Key.Mouse0))
        {
            Player.Hover(BagSlot(3));
            Player.Hover("Page 2");
        }

        Assert.Equal(1, UGUIInventory.Instance!.inventoryGrid[1].Alpha);
        Screenshot("second page");

        Player.Click("Page 1");
        // This place is the first beyond bag 0 and so belongs to the very bag being dragged. A bag
        // cannot go inside itself and must stay on the bar.
        Drag(Player.Find("Bag button 2"), BagSlot(Items.bags[0].numSlots));
        Assert.True(Items.bags[1].isActive);
        Drag(Player.Find("Bag button 2"), BagSlot(5));
        Assert.Equal($"2:{Helm}x1 5:{Backpack}x1", InBags);
        Assert.False(Player.Sees("Bag 2"));
        AssertEveryPageIsFull();
    }

    /// <summary>
    /// A plain throw asks about dropping and Shift asks about deleting. The last check shows that
    /// the deletion never went out as a drop on the ground.
    /// </summary>
    [Fact]
    public void ThrowingAwayAsksFirstAndShiftMakesItADeletion()
    {
        EnterCarrying((Helm, 1));
        OpenBags();
        Player.Drag(BagSlot(0), OpenSky);
        Player.WaitFor($"Drop {Carried(Helm).name}?");
        Assert.Single(GreyIcons());
        Player.Click("Cancel");
        Assert.Empty(GreyIcons());

        using (Player.Holding(Key.LeftShift))
            Player.Drag(BagSlot(0), OpenSky);
        Agree($"Delete {Carried(Helm).name}?");
        Assert.Equal("", InBags);
        Assert.Empty(Received.Extensions("inventory.DROP_ITEM_GROUND"));
    }

    [Fact]
    public void AWornItemIsNeverLostFromViewOnTheBank()
    {
        EnterCarrying();
        Player.Press(Key.C);
        Player.Press(Key.B);
        UGUIBank bank = Scenes.Find<UGUIBank>()!;
        Player.WaitUntil(() => bank.showing);
        UGUICharacterEquipSlot hand = Player.Find<UGUICharacterEquipSlot>("Main Hand slot");
        Drag(hand.UguiActivatable!.Owner, bank.slots[8].Owner);
        Screenshot("worn");
        // Compared as a pair so that a failure shows which is missing, the worn item or its icon.
        Assert.Equal((true, true), (Worn("Main Hand") is not null, hand.UguiActivatable is not null));
    }

    /// <summary>
    /// The bank holds a pouch and logs from the start, so expected contents include them.
    /// </summary>
    [Fact]
    public void TheBankStoresAndReturnsByDragAndRightClickUntilThePlayerWalksAway()
    {
        EnterCarrying((Helm, 1), (HealingDraught, 7), (Cloak, 1));
        OpenBags();
        Player.Press(Key.B);
        UGUIBank bank = Scenes.Find<UGUIBank>()!;
        Player.WaitUntil(() => bank.showing);
        Drag(BagSlot(0), bank.slots[8].Owner);
        // The second click comes before the first is answered, yet the draughts must be stored
        // just once, whole, in the first free place.
        Player.RightClick(BagSlot(1));
        RightClick(BagSlot(1));
        // The cloak is dropped on an occupied bank place and stays in the bag, as the later list
        // of the bags shows.
        Drag(BagSlot(2), bank.slots[0].Owner);
        Drag(bank.slots[1].Owner, bank.slots[0].Owner);
        Assert.Equal($"0:{Pouch}x1 1:{Logs}x20 2:{HealingDraught}x7 8:{Helm}x1", Banked);
        Screenshot("bank");

        RightClick(bank.slots[1].Owner);
        Drag(bank.slots[8].Owner, BagSlot(7));
        // Throwing does not work from the bank: the pouch is still there afterwards.
        Player.Drag(bank.slots[0].Owner, OpenSky);
        Assert.Equal($"0:{Logs}x20 2:{Cloak}x1 7:{Helm}x1", InBags);
        Assert.Equal($"0:{Pouch}x1 2:{HealingDraught}x7", Banked);

        using (Player.Holding(Key.A))
            Player.WaitUntil(() => !bank.showing);
        // The open bank takes over clicks on items. That must end with the window, or later clicks
        // would still try to store things.
        Assert.Null(ZuvanCursor.Instance!.uguiActivatableClickedOverride);
    }

    /// <summary>
    /// The cloak moves before the helm's answer is in, and that later move must not hold back the
    /// sight of the helm in the bank.
    /// </summary>
    [Fact]
    public void WhatIsBankedWhileAnotherItemMovesIsSoonSeenThere()
    {
        EnterCarrying((Helm, 1), (Cloak, 1));
        Player.Press(Key.B);
        UGUIBank bank = Scenes.Find<UGUIBank>()!;
        Player.WaitUntil(() => bank.showing);
        AnswerDelay = 0.5f;
        Player.RightClick(SlotOf(Helm));
        Player.Drag(SlotOf(Cloak), BagSlot(6));
        StepUntil(() => bank.slots.Any(slot => slot.item?.templateId == Helm), 1.5f);
    }

    /// <summary>
    /// Slots are made up to what the pages can show, 250 here, however many the bag claims. With
    /// each one usable, no locked place is left to fill out a page.
    /// </summary>
    [Fact]
    public void AHugeBagFillsThePagesAndNoMore()
    {
        Logged.AllowWarning("The bags have 10000 slots");
        EnterCarrying();
        Items.bags[0].numSlots = Bag.MaxSlots;
        OpenBags();
        Assert.Equal(250, UGUIInventory.Instance!.slots.Count);
        Assert.DoesNotContain(UGUIInventory.Instance.lockedSlots, place => place.Active);
    }

    [Fact]
    public void ALargeBankScrollsBesideTheBagsOnASmallScreen()
    {
        UseSmallestScreen();
        EnterCarrying((Helm, 1));
        OpenBags();
        Click("Bank button");
        UGUIBank bank = Scenes.Find<UGUIBank>()!;
        // Changed in the client's model alone, so the window has to be told to draw itself again.
        Items.Bank.storageItems[0].numSlots = 300;
        bank.UpdateInventory();
        Step(2);
        Screenshot("large bank");
        // Nothing may lie over the bank's close button or the first bag place, or the player could
        // not reach them.
        Assert.All((SceneObject[])[Player.Find("Bank > Close"), BagSlot(0)], control => Assert.Null(OnScreen.Obstacle(control)));
        Assert.InRange(bank.Owner.Rect.ScreenBounds.Min.Y, 0, 640);
    }

    [Fact]
    public void ACellAndAPriceEntryWorkInAnyWindow()
    {
        EnterCarrying((HealingDraught, 6));
        SceneObject offer = Kit.Window("Offer", Kit.Size(360), Kit.Column(
            ItemCells.Display(named: true).Into(out UGUIItemDisplay cell),
            CurrencyWidgets.PriceEntry().Into(out UGUICurrencyInputPanel price)));
        offer.Spawn(UGUIInventory.Instance!.Owner.Parent);
        ZuvanInventoryItem? chosen = null;
        cell.SetItemData(Carried(HealingDraught), item => chosen = item);
        price.SetCurrencies(Items.GetMainCurrencies());
        price.SetCurrencyAmounts(1, 123_456_789);
        Screenshot("offer");

        // The middle field holds the two digits before the last two, so 12345 67 89 becomes 12345
        // 05 89, which is 123,450,589.
        Player.Fill(price.inputFields[1].Owner, "5");
        price.GetCurrencyAmount(out int currency, out long amount);
        Player.Click(cell.Owner);
        Assert.Equal((1, 123_450_589L, HealingDraught), (currency, amount, chosen?.templateId));
    }

    /// <summary>
    /// The item expires two seconds from now. The mark must still show after 1.5 seconds and be
    /// gone after 3.1.
    /// </summary>
    [Fact]
    public void TheExpiryMarkLastsToTheSecond()
    {
        EnterCarrying((Helm, 1));
        Carried(Helm).expireTime = Clock.Wall.ToUnixTimeSeconds() + 2;
        Carried(Helm).remainingTime = -1;
        OpenBags();
        SceneObject mark = UGUIInventory.Instance!.slots[0].validItem!;
        StepSeconds(1.5f);
        Assert.True(mark.Active);
        Screenshot("expiring");
        StepSeconds(1.6f);
        Assert.False(mark.Active);
    }

    /// <summary>
    /// Checks that usable slots match the bags' total size and that each page is filled up with
    /// locked places.
    /// </summary>
    static void AssertEveryPageIsFull()
    {
        UGUIInventory window = UGUIInventory.Instance!;
        Assert.Equal(Items.bags.Values.Sum(bag => bag.numSlots), window.slots.Count(slot => slot.Owner.Active));
        Assert.All(window.inventoryGrid, page =>
        {
            List<bool> locked = [.. page.Owner.Children.Where(place => place.Active).Select(window.lockedSlots.Contains)];
            Assert.Equal(window.bagSlotsNum, locked.Count);
            // False sorts before true, so an unchanged order means that the locked places come
            // after the usable ones.
            Assert.Equal(locked.Order(), locked);
        });
    }

    /// <summary>
    /// Storing one item after another must not wait for answers, and a refusal must not leave the
    /// item stuck.
    /// </summary>
    [Fact]
    public void WhatIsStoredBrisklyGoesAsTheServerAnswersAndWhatIsRefusedCanBeTriedAgain()
    {
        EnterCarrying((Helm, 1), (Cloak, 1), (Herb, 5), (IronOre, 7), (Dagger, 1), (BoundAddBonus, 1));
        Player.Press(Key.B);
        StepSeconds(1);
        AnswerDelay = 0.3f;
        for (int place = 0; place < 5; place++)
        {
            // Clicks a point on the screen and not the icon itself, as a player would whose item
            // may already be on its way.
            Player.RightClick(BagSlot(place).Rect.ScreenBounds.Center);
            StepSeconds(0.2f);
        }

        Assert.Null(Shown(0));
        Received.Clear();
        // The server refuses this item, so it remains in place 5. Two requests for two clicks
        // prove that the first refusal did not block the second try.
        RightClick(BagSlot(5));
        RightClick(BagSlot(5));
        Assert.Equal(2, Received.Extensions("zv.STORE_ITEM_IN_BANK").Count);
    }
}
