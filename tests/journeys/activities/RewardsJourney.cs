namespace Vorlesk.Journeys;

public sealed class RewardsJourney : ActivityJourney
{
    static UGUIWheelOfFate Wheel => Scenes.Find<UGUIWheelOfFate>()!;

    static UGUIDailyActivity Daily => Scenes.Find<UGUIDailyActivity>()!;

    static int Tickets => Items.GetCountOfItem(WheelOfFate.Ticket);

    WheelStanding Standing => Hero.Saved<WheelStanding>();

    Bags Bags => StandIn.World.Feature<Bags>();

    [Fact]
    public void RollsLandOnTheirPrizesAndTenOfThemOpenAChest()
    {
        EnterWithStartingKit();
        StepUntil(() => Tickets == 12);
        // Makes sure that the kit has space for as many swords as it has tickets, with building
        // goods besides. The bags are then emptied, so that the count of a prize later equals what
        // one roll gave.
        Assert.True(Bags.HasRoomFor(Hero, [(ItemIds.RustySword, Tickets), .. BuildingGoods.WithPlot]), "The kit leaves no room.");
        Bags.Empty(Hero);
        Bags.Give(Hero, WheelOfFate.Ticket, 12);
        OpenWheel();

        Choose("Roll x1");
        Assert.False(Wheel.rollx5Button.Interactable);
        // The chat must not give the prize away while the wheel still turns. It is checked again
        // as the highlight stops, and the line may follow up to five seconds later.
        Assert.DoesNotContain(Shown, line => line.Contains("You receive"));
        ZuvanInventoryItem prize = AwaitRest();
        Assert.DoesNotContain(Shown, line => line.Contains("You receive"));
        StepUntil(() => Shown.Any(line => line.Contains($"You receive {prize.name}")), withinSeconds: 5);
        Assert.Equal((11, prize.count), (Tickets, Items.GetCountOfItem(prize.templateId)));
        Screenshot("wheel");

        // From here on the spins are quick. The second roll goes out before the first has greyed the buttons, but only once.
        Wheel.animationDelay /= 10;
        Choose("Roll x5");
        Wheel.Roll(1);
        Wheel.Roll(1);
        AwaitRest();
        // Of 11 tickets, five went on Roll x5 and one on the pair of single rolls, which leaves 5:
        // just enough for the button to be usable again.
        Assert.Equal((5, true), (Tickets, Wheel.rollx5Button.Interactable));

        Choose(Player.PointAt("Chest 10"));
        // Seven rolls are made by now (1 + 5 + 1), so clicking the chest for ten must not send a
        // claim, which is a request with action 1.
        Assert.DoesNotContain(Received.Extensions("zv.WHEEL_OF_FATE_ROLL"), request => request.Int("action") == 1);
        Choose("Roll x5");
        AwaitRest();
        int elixirs = Items.GetCountOfItem(ItemIds.Elixir);
        Choose("Chest 10");
        Wheel.ClaimRoll(0);
        Player.WaitFor("That chest cannot be opened now.");
        Assert.Equal((elixirs + 3, false), (Items.GetCountOfItem(ItemIds.Elixir), Wheel.claimRollButtons[0].Interactable));
        Screenshot("chest-opened");

        Choose("Roll x1");
        Player.WaitFor("You do not have enough tickets.");
        // The refused roll does not count: 1 + 5 + 1 + 5 makes 12, as many as there were tickets.
        Assert.Equal(12, Standing.Rolls);
    }

    [Fact]
    public void FullBagsAndAPositionOffTheWheelCostNothing()
    {
        EnterCarrying((WheelOfFate.Ticket, 2), (ItemIds.RustySword, 23));
        OpenWheel();
        Assert.False(Wheel.rollx5Button.Interactable);
        // Two tickets were too few for Roll x5. Three more make five, and the open window must
        // notice without being opened again.
        Bags.Give(Hero, WheelOfFate.Ticket, 3);
        AwaitAnswer();
        Assert.True(Wheel.rollx5Button.Interactable);
        Choose("Roll x1");
        Player.WaitFor("There is not enough room in your bags.");
        HavePlayed(minutes: 30);
        Daily.ClaimRewards(0);
        AwaitAnswer();
        // Both the roll and the daily claim were turned down for want of room, so the tickets, the
        // roll count and the reward are as before.
        Assert.Equal((5, 0, true), (Tickets, Standing.Rolls, Daily.dailyRewards[0].claimButton.Interactable));

        Standing.Position = 14;
        // The total of 29 serves as a sign: once it is on show, the window has taken in the
        // changed standing. The wheel must then lie still, although position 14 is not on it.
        Standing.Rolls = 29;
        Wheel.Show();
        Player.WaitFor("Total x 29");
        AwaitAnswer();
        Assert.Equal((false, 3), (Wheel.inAnimation, Wheel.currentPos));
    }

    [Fact]
    public void DailyRewardsAreClaimedOneByOneOrAllAndStayClaimed()
    {
        EnterWithStartingKit();
        HavePlayed(minutes: 30);
        StepUntil(() => Tickets == 12);
        int draughts = Items.GetCountOfItem(ItemIds.HealingDraught);
        Open("Daily rewards");
        Player.WaitFor("Time Played: 30 Minutes");
        Assert.Equal([5, 3, 2, 2, 10], Daily.dailyActivityCount);
        RedDotNotification menuDot = Daily.redDotList[0].parents[0];
        // After 30 minutes two rewards are ready, and the menu's dot, last in the list, adds them
        // up to 2. Claiming one brings it down to 1.
        Assert.Equal([1, 1, 0, 0, 0, 2], Daily.redDotList.Append(menuDot).Select(dot => dot.dots));

        Choose("Reward 15 > Claim");
        Assert.Equal((draughts + 5, 1), (Items.GetCountOfItem(ItemIds.HealingDraught), menuDot.dots));
        Screenshot("daily");
        Choose("Claim All");
        // The second reward is worth 3 tickets, so 12 become 15. A single claim sends its index, 0
        // here, and Claim All sends -1.
        Assert.Equal((15, 0, "Claimed"), (Tickets, menuDot.dots, Daily.claimAllButtonText.Text));
        Assert.Equal([0, -1], Received.Extensions("zv.DAILY_ACTIVITY_REWARD").Select(request => request.Int("index")));

        Restart();
        EnterWithStartingKit();
        Open("Daily rewards");
        Assert.Equal(["Claimed", "Claimed", "Claim", "Claim", "Claim"],
            Daily.dailyRewards.Select(cell => cell.claimButtonText.Text));
        Assert.Equal(15, Tickets);

        // On the next day claims start afresh: the same reward gives 3 tickets again, 15 becoming
        // 18, and the first can be claimed once more.
        Host.Platform.Time.SetWallClock(Clock.Wall.AddDays(1));
        HavePlayed(minutes: 30);
        Daily.ClaimRewards(1);
        StepUntil(() => Tickets == 18 && Daily.dailyRewards[0].claimButton.Interactable);
    }

    [Fact]
    public void WhoeverClaimsAgainBeforeTheAnswerIsNotRefused()
    {
        EnterCarrying();
        HavePlayed(minutes: 15);
        Open("Daily rewards");
        Player.WaitFor("Time Played: 15 Minutes");
        List<string> errors = RecordEvents(ClientEvents.ErrorMessage);
        // Answers take 4 seconds, so the second click, 1.5 seconds after the first, falls while
        // the first claim is still open. It must not lead to an error message.
        AnswerDelay = 4;
        Player.Click("Reward 15 > Claim");
        StepSeconds(1.5f);
        Player.Click("Reward 15 > Claim");
        AwaitAnswer();
        Assert.Equal(("Claimed", 0), (Daily.dailyRewards[0].claimButtonText.Text, errors.Count));
    }

    void HavePlayed(int minutes)
    {
        StandIn.World.Feature<DailyRewards>().Count(Hero, minutes);
        AwaitAnswer();
    }

    void OpenWheel()
    {
        Open("Wheel of fate");
        StepUntil(() => Wheel.init);
    }

    /// <summary>The prize that the highlight comes to rest on, which must be the stand-in's.</summary>
    ZuvanInventoryItem AwaitRest()
    {
        // The answer comes first, since a wheel that has not begun to turn would look the same as
        // one that has come to rest.
        AwaitAnswer();
        StepUntil(() => Wheel is { inAnimation: false, newPos: -1 }, withinSeconds: 20);
        UGUIWheelOfFate.WheelOfFateReward lit = Assert.Single(Wheel.wheelOfFateRewards, cell => cell.activeImage.Enabled);
        Assert.Same(Wheel.wheelOfFateRewards[Standing.Position], lit);
        return lit.uguiItemDisplay.item!;
    }
}
