/*
 * Works the gear window with mouse and keys and checks its prices, buttons, progress and the
 * greying of bag icons whose items it borrows. OpenCarrying puts the given items in the bag from
 * slot 0 on and opens both windows, so BagSlot(0) is the first item named. Click, RightClick and
 * Drag wait for the answer; tests about late prices call Player directly so that they can act
 * before it comes. CloseAndCheckNothingIsLeft ends several tests by proving that no icon is still
 * grey and no window open.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class GearWindowJourney : ItemWindowJourney
{
    static UGUIGearModification Gear => Scenes.Find<UGUIGearModification>()!;

    /// <summary>
    /// An empty socket holds -1, so only positive ids count as gems.
    /// </summary>
    static int Gems => Carried(RuneSword).socketSlots.Values.Sum(sockets => sockets.Values.Count(gem => gem > 0));

    /// <summary>
    /// The tests here count requests and rely on waits of fractions of a second, which lost packets
    /// could upset.
    /// </summary>
    public GearWindowJourney() => PacketLoss = 0;

    [Fact]
    public void AGemIsSetAndTakenOutAgain()
    {
        OpenCarrying((RuneSword, 1), (Ruby, 1));
        long before = Money;
        Drag(BagSlot(0), Gear.itemSocketingSlot.Owner);
        // Setting a gem has a price only when both the item and the gem are in place, so the
        // button is still unusable here.
        Assert.Equal(("", false), (Price(), IsUsable("Set the gem")));
        RightClick(BagSlot(1));
        Assert.Equal(("12 50", 2), (Price(), GreyIcons().Count));
        // A double click must still send one request, as the Assert.Single below checks.
        Player.DoubleClick("Set the gem");
        StepSeconds(1);
        Assert.InRange(Gear.progressSlider.Value, 0.4f, 0.9f);
        Screenshot("socketing");
        Player.WaitUntil(() => Gems == 1);
        Assert.Single(Received.Extensions("inventory.INSERT_TO_SOCKET"));
        // The price read as "12 50" is 1250 in the single number that Money holds.
        Assert.Equal(before - 12_50, Money);

        Click("Modify gear > Reset");
        RightClick(BagSlot(0));
        Assert.Equal("1 20", Price());
        Screenshot("reset");
        Click("Empty the sockets");
        Player.WaitUntil(() => Gems == 0);
        CloseAndCheckNothingIsLeft();
    }

    [Fact]
    public void EnchantingSucceedsFailsAndIsInterrupted()
    {
        OpenCarrying((RuneSword, 1), (Cuirass, 1));
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        Click("Modify gear > Enchant");
        Enchant();
        Screenshot("enchanting");
        // Puts another item in the slot during the work. The sword must still get its level, and
        // the window must then hold the cuirass.
        RightClick(BagSlot(1));
        Assert.False(IsUsable("Enchant the item"), "The smith is at work.");
        Player.WaitUntil(() => Carried(RuneSword).enchantLeval == 1);
        Player.WaitFor("is now enchanted to +1.");
        Assert.Equal(Cuirass, Gear.enchantItem?.templateId);

        Enchant();
        Assert.StartsWith("Enchant to level 2\nDamage +", Gear.enchantDectiption!.Text);
        long money = Money;
        // The purse is emptied after the work has begun, so the failure comes at its end and also
        // clears the slot.
        StandIn.World.Feature<Purse>().Spend(Hero, money);
        Player.WaitUntil(() => errors.Contains("You cannot afford that"));
        Assert.Null(Gear.enchantItem);

        StandIn.World.Feature<Purse>().Earn(Hero, money);
        AwaitAnswer();
        Enchant();
        // Walking interrupts the work: the level stays at 1 and the progress bar goes away.
        using (Player.Holding(Key.A))
            Player.WaitUntil(() => !Gear.socketing);
        Assert.Equal((1, false), (Carried(RuneSword).enchantLeval, Gear.enchantProgressSlider!.Owner.Active));
        CloseAndCheckNothingIsLeft();
    }

    [Fact]
    public void NothingIsOrderedBeforeItsPriceCanBeRead()
    {
        OpenCarrying((Ruby, 1), (RuneSword, 1));
        AnswerDelay = 0.4f;
        foreach ((string tab, string order, string request) in new[]
        {
            ("Enchant", "Enchant the item", Inventory.EnchantRequest),
            ("Reset", "Empty the sockets", Inventory.SocketResetRequest),
            ("Socket", "Set the gem", Inventory.SocketRequest),
        })
        {
            Player.Click($"Modify gear > {tab}");
            Player.RightClick(BagSlot(0));
            Player.RightClick(BagSlot(1));
            // The point is fixed beforehand, so the clicks land on the same spot whatever state
            // the button is in.
            Vector2 button = Player.PointAt(order);
            Player.Click(button);

            // The price comes under the pointer.
            Player.WaitUntil(() => Price() != "");
            // Clicks just after the price appears, and again 0.3 seconds later, must order
            // nothing, since nobody could have read it yet. Only the continued clicking below gets
            // an order through, and just one.
            Player.Click(button);
            StepSeconds(0.3f);
            Player.Click(button);
            AwaitAnswer();
            Assert.Empty(Received.Extensions(request));
            ClickOnAndOn(button, every: 0.4f);
            Assert.Single(Received.Extensions(request));
            // The work has to end before the next tab can take an order.
            Player.WaitUntil(() => !Gear.socketing);
        }
    }

    [Fact]
    public void ThePriceOfAnotherItemIsNotAgreedTo()
    {
        OpenCarrying((RuneSword, 1), (Cuirass, 1));
        Click("Modify gear > Enchant");
        StandIn.Proxy.Silent = true;
        Player.RightClick(BagSlot(0));
        StepSeconds(0.6f);
        Player.RightClick(BagSlot(1));
        StandIn.Proxy.Silent = false;
        // Brings a quote for the sword while the slot holds the cuirass. The window shows 12 75,
        // but the button must not accept it.
        Items.EnchantCost(Carried(RuneSword));
        StepSeconds(0.7f);
        Assert.Equal(("12 75", false), (Price(), Player.Find<Button>("Enchant the item").IsInteractable));
    }

    [Fact]
    public void AnItemThatIsTakenOutBeforeItsPriceComesHoldsUpNoOtherOrder()
    {
        OpenCarrying((RuneSword, 1), (Cuirass, 1));
        Click("Modify gear > Enchant");
        AnswerDelay = 0.4f;
        Player.RightClick(BagSlot(0));
        // Empties the slot while the price is still on its way; that unanswered request must not
        // block the cuirass put in next.
        Gear.enchantSlot.Discarded();
        AwaitAnswer();
        Player.RightClick(BagSlot(1));
        // The price needs 0.4 seconds to come, which leaves 0.45 for the button to open, longer
        // than the 0.3 for which an earlier test finds it closed.
        StepSeconds(0.85f);
        Assert.True(Player.Find<Button>("Enchant the item").IsInteractable);
    }

    [Fact]
    public void TheButtonsActOnlyOnWhatTheSlotsShow()
    {
        OpenCarrying((RuneSword, 1), (Pelt, 1), (Cuirass, 1));
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        SceneObject gear = Gear.itemSocketingSlot.Owner, gem = Gear.itemSlot.Owner;
        Drag(BagSlot(0), gear);
        Drag(BagSlot(1), gear);
        // Neither the pelt on the gear slot nor the sword on the gem slot is accepted, so two
        // errors come and the sword stays shown.
        Drag(gear, gem);
        Assert.Equal(["Wrong Item", "Wrong Item"], errors);
        Assert.Equal((RuneSword, RuneSword),
            (Gear.socketingItem?.templateId, Gear.itemSocketingSlot.UguiActivatable?.Item?.templateId));

        // Something that is both a gem and has sockets can move between the two.
        Carried(Cuirass).sockettype = "Crystal";
        Drag(BagSlot(2), gem);
        // The cuirass replaces the sword and leaves the gem slot empty, so only its own bag icon
        // may remain grey.
        Drag(gem, gear);
        Assert.Equal((Cuirass, null), (Gear.socketingItem?.templateId, Gear.socketItem));
        Assert.Equal(Cuirass, Assert.Single(GreyIcons()).Item!.templateId);

        Player.DragBy(gear, new(15, 0));
        CloseAndCheckNothingIsLeft();
    }

    [Fact]
    public void ABagsIconIsGreyOnlyWhileItsItemIsSeenInASlot()
    {
        OpenCarrying((RuneSword, 1), (Pelt, 1));
        UGUIGearSocketSlot slot = Gear.itemSocketingSlot;
        ZuvanInventoryItem sword = Carried(RuneSword);
        // Two steps let the icons catch up. The places are compared without regard to order, but a
        // missing or extra grey icon fails.
        void AssertGrey(params SceneObject[] places)
        {
            Step(2);
            Assert.Equivalent(places, GreyIcons().Select(icon => icon.Source!.Owner), strict: true);
        }

        RightClick(BagSlot(0));
        // The sword moves from slot 0 to slot 1, and the grey must follow the item, not the slot.
        Items.PlaceItemInBag(0, 1, sword, 1, swap: true);
        AwaitAnswer();
        AssertGrey(BagSlot(1));

        Gear.Owner.Require<CanvasGroup>().SetVisible(false);
        AssertGrey();
        Gear.Owner.Require<CanvasGroup>().SetVisible(true);
        AssertGrey(BagSlot(1));

        // The bag's own window has a second icon of the sword.
        Player.Press(Key.F5);
        UGUIZuvanActivatable second = Scenes.FindAll<UGUIBag>().Single().Owner.GetAllInChildren<UGUIZuvanActivatable>()
            .Single(icon => icon.Item!.templateId == RuneSword);
        // A refused item must leave the slot that already shows the sword, and both of its grey
        // icons, as they were.
        Assert.False(Gear.itemResetSocketSlot.SetActivatable(second));
        AssertGrey(BagSlot(1), second.Source!.Owner);
        // Dropping a borrowed item's icon over the world must not bring up a confirmation.
        Player.Drag(second, OpenSky);
        Assert.False(UGUIConfirmationPanel.Instance!.showing);

        slot.ShowBorrowed(null);
        AssertGrey();
        slot.ShowBorrowed(sword);
        AssertGrey(BagSlot(1), second.Source!.Owner);
        // Destroying the slot must release the icons just as clearing it does.
        slot.Owner.DestroyNow();
        AssertGrey();
    }

    [Fact]
    public void TheBankAndTheGearWindowTakeEachOthersPlace()
    {
        OpenCarrying((RuneSword, 1));
        RightClick(BagSlot(0));
        Click("Bank button");
        Assert.Equal((false, 0), (Gear.showing, GreyIcons().Count));

        Click("Modify gear button");
        RightClick(BagSlot(0));
        Assert.Equal((false, RuneSword), (Scenes.Find<UGUIBank>()!.showing, Gear.socketingItem?.templateId));
        CloseAndCheckNothingIsLeft();
    }

    [Fact]
    public void ThePopupKeepsClearOfWindowsThatOpenBeforeOrAfterIt()
    {
        OpenCarrying((RuneSword, 1));
        UiRect popup = UGUIInventory.Instance!.itemOption!.Owner.Rect;
        // Shrinks the popup by one unit on each side, so that edges which merely touch do not
        // count as covering.
        bool Covers(Component window) => popup.ScreenBounds.Grown(-1).Overlaps(window.Owner.Rect.ScreenBounds);
        Player.Click(BagSlot(0));
        Screenshot("popup");
        Assert.False(Covers(Gear) || Covers(UGUIInventory.Instance));

        Click("Modify gear > Close");
        // Here the popup is already open when the character panel appears, the reverse of the case
        // above.
        Player.Press(Key.C);
        Step();
        Assert.False(Covers(Scenes.Find<UGUICharacterPanel>()!) || Covers(UGUIInventory.Instance));
    }

    void OpenCarrying(params (int, int)[] items)
    {
        EnterCarrying(items);
        OpenBags();
        Click("Modify gear button");
    }

    bool IsUsable(string button) => Player.Find<Button>(button).Interactable;

    /// <summary>
    /// Joins the texts of the active coins, as in "12 50"; with no coin shown the result is empty,
    /// which the tests read as no price yet.
    /// </summary>
    string Price() => string.Join(' ', Gear.currency1.Concat(Gear.currency2).Concat(Gear.currency3)
        .Where(coin => coin.Owner.Active).Select(coin => Player.TextOf(coin)));

    /// <summary>
    /// Expects the Enchant tab to be open and the item in slot 0; it returns half a second into the
    /// work, not at its end.
    /// </summary>
    void Enchant()
    {
        RightClick(BagSlot(0));
        Click("Enchant the item");
        StepSeconds(0.5f);
    }

    void CloseAndCheckNothingIsLeft()
    {
        Click("Modify gear > Close");
        // The same key opened the bags, so this press closes them; otherwise the last check would
        // find a window open.
        Player.Press(Key.I);
        Assert.Empty(GreyIcons());
        Assert.False(ZuvanSettings.Required.isWindowOpened());
    }
}
