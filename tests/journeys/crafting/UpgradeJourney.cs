/*
 * Upgrades a blade at the smith's and with scrolls, and checks the chance shown, the outcome and
 * what it costs. An upgrade takes an item in the window, a click on the button, a question if
 * there is a risk, and a notice of the outcome; Attempt goes through these steps with a roll fixed
 * beforehand. Upgraded blades have consecutive ids, so ValleyBlade + 2 is the blade of the second
 * grade. Other tests look at who gets a click while several windows are open, and at what remains
 * after a refusal, a walk away or a change of scene.
 */
using Dornwix;
using static Vorlesk.StandIn.CraftedItems;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class UpgradeJourney : CraftJourney
{
    const string Risk = "The object can be destroyed by ennobling.";
    const string Success = "Upgrade of the object succeeded.", Failure = "Item upgrade failed.";

    static UGUICraftingPanelNew Window => UGUICraftingPanelNew.Instance!;

    static string Terms => Window.upgradeChance.Text;

    /// <summary>
    /// Halves go to the even neighbour: 36.5 gives 36 and 37.5 gives 38. Anything above 100 is
    /// shown as 100. The War Scroll leaves the 40 as it is at quality 11, though it makes a chance
    /// of 60 certain for the blade in EachScrollActsAsItsTextSays.
    /// </summary>
    [Theory]
    [InlineData("Normal", 36.5f, 8, 36)]
    [InlineData("Blacksmith", 37.5f, 8, 38)]
    [InlineData("Blacksmith", 212, 8, 100)]
    [InlineData("Dragon Scroll", 95, 8, 100)]
    [InlineData("War Scroll", 40, 11, 40)]
    public void TheChanceIsRoundedToEvenAndCapped(string source, float percent, int quality, int shown) =>
        Assert.Equal(shown, UpgradeTerms.Of(source, percent, quality)!.Chance);

    /// <summary>
    /// The digits are strung together, so 15 and 2 give 152. A name in lower case gives 0, and so
    /// does a number too large for an int.
    /// </summary>
    [Fact]
    public void AnEventsBonusIsMadeOfAllItsDigits() => Assert.Equal(
        [152, 0, 0],
        new[] { "Blacksmith +15% for 2 days", "blacksmith +15%", "Blacksmith 99999999999" }.Select(UpgradeTerms.BonusOf));

    [Fact]
    public void TheSmithUpgradesForCertainByLuckAndLosesTheItem()
    {
        Populate();
        EnterCarrying((ValleyBlade, 1), (IronOre, 12));
        long before = Money;
        TalkTo("Torvald", "Blacksmith");
        Screenshot("smith");
        Choose("Blacksmith");
        Screenshot("empty");
        Button upgrade = Player.Find<Button>("Upgrade item");
        // Kept to check that the button does not move once the window is filled.
        Rect place = upgrade.Rect.ScreenBounds;
        Assert.False(upgrade.Interactable);

        // A recipe that is learnt while the window is open counts at once.
        object? recipes = Hero.Properties[KnownRecipes.Property];
        Hero.Set(KnownRecipes.Property, new List<object?>());
        AwaitAnswer();
        Player.Click(BagSlot(0));
        Assert.False(Player.Sees("Iron Ore x"));
        Hero.Set(KnownRecipes.Property, recipes);
        AwaitAnswer();
        Player.Click(BagSlot(0));
        Player.WaitFor("Iron Ore x 01 / 12");
        Assert.Equal(place, upgrade.Rect.ScreenBounds);
        ScreenshotAtBothSizes("upgrade");
        // Only one upgrade may come of the double-click: one blade of the next grade for 50 coins.
        Player.DoubleClick("Upgrade item");
        Acknowledge(Success);
        Assert.Equal((1, before - 50, true), (Count(ValleyBlade + 1), Money, Window.IsShow));

        // Another window's craft is none of its business.
        Push("CraftingMsg", new() { ["PluginMessageType"] = "CraftingCompleted", ["num"] = 1, ["item0Id"] = Herb });
        Assert.False(Window.IsAsking);

        Player.Click(BagSlot(0));
        // A roll succeeds when it is below the chance: 79 is enough for 80%, while the 60 further
        // down fails at 60%.
        Attempt(roll: 79, Risk, Success);
        Click("Upgrade > Close");

        Player.Drag(BagSlot(0), AtTheSmith());
        Assert.StartsWith("Upgrade Chance: 60%", Terms);
        AnswerDelay = 0.4f;
        StandIn.World.Feature<Upgrades>().NextRoll = 60;
        Click("Upgrade item");
        Player.WaitFor(Risk);
        Player.Click("Yes");
        // Closed before the answer, which takes 0.4 s. The failure must still be told and the
        // window must not go on waiting.
        Player.Click("Upgrade > Close");
        Player.WaitFor(Failure);
        // Slot 0 is empty because the blade is lost. The three attempts took 1, 2 and 3 of the 12
        // ores.
        Assert.Equal(($"1:{IronOre}x6", false), (InBags, Window.IsAsking));
    }

    [Fact]
    public void WhoeverClosesTheWindowJustAsTheItemIsLostIsToldAllTheSame()
    {
        Populate();
        EnterCarrying((ValleyBlade + 1, 1), (IronOre, 12));
        TalkTo("Torvald", "Blacksmith", "Blacksmith");
        Player.Click(BagSlot(0));
        StandIn.World.Feature<Upgrades>().NextRoll = 99;
        Click("Upgrade item");
        Agree(Risk);
        Player.WaitFor(Failure);
        // Hiding the window after the notice has come up must not take the notice with it.
        Window.Hide();
        Step(3);
        Assert.True(Player.Sees(Failure));
    }

    [Fact]
    public void ARefusalSaysWhyClosesTheWindowAndCostsNothing()
    {
        Populate();
        EnterCarrying((ValleyBlade, 1));
        (string, long) before = (InBags, Money);
        TalkTo("Torvald", "Blacksmith", "Blacksmith");
        Player.Click(BagSlot(0));
        IsRefused("You do not have the required materials");

        // A drop on the smith opens the window from any distance.
        Hero.Place(Villager("Torvald").Position + new Vector3(3, 0, -7), Quaternion.Identity);
        StepSeconds(1);
        Player.Drag(BagSlot(0), AtTheSmith());
        IsRefused("You are too far away to do that");

        Player.Drag(BagSlot(0), AtTheSmith());
        // Keeps the server from answering the upgrade, so that the pushed interruption alone has
        // to close the window.
        StandIn.Proxy.Silent = true;
        Click("Upgrade item");
        StandIn.Proxy.Silent = false;
        Push("CraftingMsg", new() { ["PluginMessageType"] = "CraftingInterrupted" });
        Assert.False(Window.IsShow);

        // No question is agreed to here, since the first upgrade carries no risk. The blade stays
        // in slot 0, ready to be dragged again.
        void IsRefused(string error)
        {
            Click("Upgrade item");
            Player.WaitFor(error);
            Assert.Equal((before, false), ((InBags, Money), Window.IsShow));
        }
    }

    [Fact]
    public void TheWindowThatWasOpenedLastGetsTheClicksInTheBags()
    {
        Populate();
        EnterCarrying((ValleyBlade, 1), (IronOre, 12));
        OpenBags();
        GoTo(Villager("Torvald"));
        Player.Drag(BagSlot(0), AtTheSmith());
        Assert.True(Window.IsShow);
        TalkTo("Odda", "Show me your goods");
        // The trader was opened after the smith's window, so the click offers the ore for sale
        // instead of laying it in for an upgrade.
        RightClick(BagSlot(1));
        Agree("Do you want to sell");

        TalkTo("Torvald", "Blacksmith", "Blacksmith");
        Assert.True(Window.IsShow);
        Player.Press(Key.B);
        AwaitAnswer();
        // Now the bank is the latest, and takes the blade, the last thing in the bags.
        RightClick(BagSlot(0));
        Assert.Equal("", InBags);
    }

    [Fact]
    public void ADraughtOnTheActionBarIsDrunkWhileTheWindowIsOpen()
    {
        Populate();
        EnterCarrying((HealingDraught, 5));
        OpenBags();
        SceneObject last = Scenes.FindAll<UGUIActionBarSlot>().First(slot => slot is { barNum: 0, slotNum: 9 }).Owner;
        Drag(BagSlot(0), last);
        TalkTo("Torvald", "Blacksmith", "Blacksmith");
        // Leaves the hero wounded, so that the draught has something to heal.
        Hero.Set(Stats.Health, 1);
        Player.Click(last);
        AwaitAnswer();
        Assert.Equal((true, 4), (Window.IsShow, Count(HealingDraught)));
    }

    [Fact]
    public void TheBankStaysOpenWhileAScrollIsUsedAndThenTakesTheClicksAgain()
    {
        EnterCarrying((ValleyBlade + 1, 1), (BlessScroll, 1));
        OpenBags();
        Player.Press(Key.B);
        AwaitAnswer();
        Drag(BagSlot(1), BagSlot(0));
        Assert.True(Window.IsShow);
        Click("Upgrade > Close");
        // With the upgrade window closed the click must reach the bank again: the blade goes in
        // and only the scroll is left.
        RightClick(BagSlot(0));
        Assert.Equal($"1:{BlessScroll}x1", InBags);
    }

    [Fact]
    public void EachScrollActsAsItsTextSays()
    {
        EnterCarrying((ValleyBlade + 2, 1), (IronOre, 20), (MagicStone, 1), (DragonScroll, 1), (BlessScroll, 1), (WarScroll, 2));
        StandIn.World.Feature<Purse>().Earn(Hero, 1000);
        OpenBags();
        (string Scroll, int Chance, string Notice, string Outcome, int Tier)[] steps =
        [
            ("Magic Stone", 60, "it will not lower grade", Failure, 2),
            ("Dragon Scroll", 70, "Dragon Scroll applied!", Failure, 1),
            ("Bless Scroll", 80, "Blessing Scroll applied!", Failure, 0),
        ];
        foreach ((int i, var step) in steps.Index())
        {
            Drag(BagSlot(2 + i), BagSlot(0));
            Assert.StartsWith($"Upgrade Chance: {step.Chance}%", Terms);
            Assert.Contains(step.Notice, Terms);
            Attempt(roll: 99, $"You are gonna use a {step.Scroll}, are you sure ?", step.Outcome);
            Assert.Equal((1, false), (Count(ValleyBlade + step.Tier), Window.IsShow));
        }

        Give(ValleyBlade + 2, 1);
        // The new blade lies in slot 2, which the used Magic Stone left free.
        Drag(BagSlot(5), BagSlot(2));
        Assert.StartsWith("Upgrade Chance: 100%", Terms);
        Screenshot("scroll");
        Attempt(roll: 99, "You are gonna use a War Scroll", Success);
        // On a blade of grade 3 the War Scroll does not work, so the drag merely swaps the two
        // slots.
        Drag(BagSlot(5), BagSlot(2));
        Assert.Equal($"0:{ValleyBlade}x1 1:{IronOre}x9 2:{WarScroll}x1 5:{ValleyBlade + 3}x1", InBags);
    }

    [Fact]
    public void NothingDoneDuringTheQuestionChangesWhatIsRisked()
    {
        Populate();
        EnterCarrying((ValleyBlade + 1, 1), (IronOre, 9));
        TalkTo("Torvald", "Blacksmith", "Blacksmith");
        Give(ValleyBlade + 3, 1);
        Give(BlessScroll, 1);
        string before = InBags;
        Player.Click(BagSlot(0));
        Click("Upgrade item");
        Screenshot("question");
        // Neither the click on the better blade nor the drag of the scroll may get past the open
        // question: terms and bags stay the same.
        Player.Click(BagSlot(2));
        Drag(BagSlot(3), BagSlot(2));
        Assert.Equal(("Upgrade Chance: 80%<br>Cost: 100 <sprite=11>", before), (Terms, InBags));

        WalkAway();
        Assert.False(Window.IsShow || Player.Sees(Risk));
        Assert.Empty(Received.Extensions(CraftRequest));
    }

    [Fact]
    public void ASceneChangeLeavesNoWindowOpenAndNoQuestionInTheWay()
    {
        EnterCarrying((ValleyBlade + 1, 1), (BlessScroll, 1));
        OpenBags();
        Drag(BagSlot(1), BagSlot(0));
        Click("Upgrade item");
        Player.Press(Key.K);
        UGUICraftingPanel.Instance!.Show();
        UGUICustomCrafting.Instance!.Show();
        Push("resource_drops", new() { ["resourceNode"] = -5, ["numDrops"] = 1, ["drop0"] = Herb, ["dropCount0"] = 1 });

        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        Assert.True(NoWindowIsOpen);
        OpenBags();
        // Dragging the scroll out of the bags has to bring up its own question, which a forgotten
        // one would block.
        Player.Drag(BagSlot(1), OpenSky);
        Player.WaitFor("Bless Scroll?");
    }

    /// <summary>
    /// The smith's node is looked up by Oid, and the point lies 1.3 above its position.
    /// </summary>
    Vector2 AtTheSmith() =>
        Camera.Main!.WorldToScreen(World.GetObjectNode(Villager("Torvald").Oid)!.Position + Vector3.Up * 1.3f).XY;

    /// <summary>
    /// The roll has to be set before the button is clicked, and a notice left open would stand in
    /// the way of the next step.
    /// </summary>
    void Attempt(int roll, string question, string outcome)
    {
        StandIn.World.Feature<Upgrades>().NextRoll = roll;
        Click("Upgrade item");
        Agree(question);
        Acknowledge(outcome);
    }

    void Acknowledge(string outcome)
    {
        Player.WaitFor(outcome);
        Click("Confirm > OK");
    }
}
