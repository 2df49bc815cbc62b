namespace Vorlesk.Journeys;

public sealed class GroupJourney : SocialJourney
{
    const string First = "Member frame[0]", Second = "Member frame[1]", Dice = "Roll for loot";

    static UGUIGroupPanel Panel => Scenes.Find<UGUIGroupPanel>()!;

    [Fact]
    public void FramesFollowTheMembersOfAJoinedGroup()
    {
        Join();
        int most = Brannoch.Stat(Stats.HealthMax);
        Assert.Equal($"Brannoch 8 {most} / {most}", Player.TextOf(First));
        Assert.Equal("Osric 6 Offline", Player.TextOf(Second));

        Brannoch.Set(Stats.Health, most / 4);
        StandIn.World.Feature<Auras>().Apply(Brannoch, EffectIds.Might, Brannoch);
        Player.WaitFor($"{First} > Effect");
        // The tolerance covers the whole-number division: a maximum of 110 would give 27, which is
        // 0.245 of the bar.
        Assert.Equal(0.25f, Panel.memberPanels[0].ihealthBar.FillAmount, 0.01f);
        Player.Click($"{First} > Frame");
        Assert.Equal(Brannoch.Oid, ClientAPI.GetTargetOid());

        Player.RightClick($"{First} > Frame");
        Assert.False(Player.Sees("Kick"));
        Player.Click("Loot settings button");
        Assert.True(Panel.gradeDice.Value);
        // Brannoch leads this group, so the player can read the loot settings but change nothing,
        // and the menu has no Kick.
        Assert.DoesNotContain(Panel.panelSettings.Part("Body").GetAllInChildren<Control>(), control => control.Interactable);
        Screenshot("joined");

        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        Player.WaitFor($"{First} > Effect");

        // A maximum of 0 must give an empty bar and not a failed division. The unreadable effect
        // is logged and skipped, and the one after it is still shown.
        Push("zv.GROUP_PROPERTY_UPDATE", new()
        {
            ["memberOid"] = OID.fromLong(Brannoch.Oid),
            ["statCount"] = 1,
            ["stat0"] = "health-max",
            ["stat0Value"] = 0,
            ["effects"] = new LinkedList<object?>(["broken", $"{EffectIds.Regrowth},1,True,0,9000,True,9000,0,0,1"]),
        });
        Logged.ExpectError("cannot be read");
        Assert.Equal(0, Panel.memberPanels[0].ihealthBar.FillAmount);
        Assert.Equal("Regrowth", Player.Find<UGUIEffect>($"{First} > Effect").effect!.name);
    }

    [Fact]
    public void AKillsItemsAreRolledForOneAtATime()
    {
        Join();
        Combat combat = StandIn.World.Feature<Combat>();
        combat.HasLuck = false;
        Creature wolf = ShowWolf(Hero.Position + new Vector3(2, 0, 3));
        StandIn.World.Feature<BodyLoot>().Fill(wolf, 0, (ItemIds.Pelt, 1));
        StandIn.World.Feature<LootDice>().Claim(Hero, wolf);
        Assert.True(wolf.Is("lootable"));

        // Set after the first claim, which only showed that a lone pelt stays lootable under the
        // rules the group began with. With grade 0 the wolf's items are rolled for.
        Hero.State<Group>().Loot = new(Roll: 0, Dice: 1, Grade: 0);
        combat.Damage(Hero, wolf, 1000);
        Player.WaitFor("Remaining Time 18s");
        Screenshot("dice");
        ZuvanInventoryItem prize = Panel.item.item!;
        int before = Items.GetCountOfItem(prize.templateId);
        Choose($"{Dice} > Roll");
        Assert.True(Items.GetCountOfItem(prize.templateId) > before);
        Assert.Contains(Shown, line => line.Contains($"Maren wins {prize.name}"));

        // Read again because the window has moved on to the next item. Passing leaves that one to
        // Brannoch.
        prize = Panel.item.item!;
        Choose($"{Dice} > Pass");
        Assert.Contains(Shown, line => line.Contains($"Brannoch wins {prize.name}"));
        while (Player.Sees(Dice))
            Choose($"{Dice} > Pass");

        int answers = Received.Extensions("inventory.LOOT_ROLL").Count;
        StandIn.World.Feature<BodyLoot>().Fill(wolf, 0, (ItemIds.Pelt, 1), (ItemIds.Amulet, 1));
        StandIn.World.Feature<LootDice>().Claim(Hero, wolf);
        // Keeps clicking one spot while the pelt's roll gives way to the amulet's. Only the first
        // click may count, or an eager player would pass on an item never looked at.
        ClickOnAndOn(Player.PointAt($"{Dice} > Pass"), every: 0.4f);
        Player.WaitFor("Amulet of the Stones");
        StepSeconds(LootDice.SecondsToRoll + 1);
        Assert.False(Player.Sees(Dice));
        Assert.Contains("Brannoch wins Amulet of the Stones", Shown[^1]);
        // One answer for two rolls: the pelt was passed, and the amulet ran out of time and went
        // to Brannoch.
        Assert.Equal(answers + 1, Received.Extensions("inventory.LOOT_ROLL").Count);
    }

    [Fact]
    public void OnlyThoseNearTheKillRollForIt()
    {
        Join();
        Creature wolf = ShowWolf(Hero.Position + new Vector3(2, 0, 3));
        Vector3 near = Brannoch.Position;
        // Puts Brannoch one unit beyond the reach for loot. With nobody else near, the amulet is
        // left on the wolf for the player.
        Brannoch.Position = wolf.Position + Vector3.Forward * (LootDice.Reach + 1);
        Drop();
        Assert.True(wolf.Is("lootable"));

        Brannoch.Position = near;
        Drop();
        Player.WaitFor("Amulet of the Stones");
        // Brannoch leaves while the roll is open, so the result may list only Maren's number.
        Brannoch.Scene = WorldScene.Hollow;
        Choose($"{Dice} > Roll");
        Assert.Contains(Shown, line => line.Contains("Maren wins Amulet of the Stones (Maren ") && !line.Contains("Brannoch"));

        void Drop()
        {
            StandIn.World.Feature<BodyLoot>().Fill(wolf, 0, (ItemIds.Amulet, 1));
            StandIn.World.Feature<LootDice>().Claim(Hero, wolf);
        }
    }

    [Fact]
    public void TheDiceWindowShowsTheNewestRoll()
    {
        Enter();
        Push("zv.GROUP_DICE", new() { ["itemId"] = ItemIds.Pelt, ["time"] = 1, ["mob"] = OID.fromLong(7) });
        Push("zv.GROUP_DICE", new() { ["itemId"] = ItemIds.Fang, ["time"] = 90, ["mob"] = OID.fromLong(8) });
        // Clicks Pass as soon as the second roll is up. The click must be ignored, since the only
        // answer found at the end is the later Roll.
        Player.Click(Player.Find($"{Dice} > Pass").Rect.ScreenBounds.Center);
        StepSeconds(1.5f);
        // The 1.5 seconds outlast the first roll, whose end must not close the second. About 88
        // seconds remain, shown as 1m.
        Assert.Equal("Roll for loot Chipped Fang Remaining Time 1m Pass Roll", Player.TextOf(Dice));
        Choose($"{Dice} > Roll");
        Assert.Equal(8, Assert.Single(Received.Extensions("inventory.LOOT_ROLL")).Oid("loottarget").ToLong());
    }

    [Fact]
    public void ALeaderSetsTheLootKicksAndHandsOver()
    {
        EnterAmongPlayers();
        UseSmallestScreen();
        foreach (string name in new[] { "Brannoch", "Ilsevet", "Morwick", "Tashka" })
            UseTargetMenu(name, "Invite to group");
        StandIn.World.Feature<Auras>().Apply(Hero, EffectIds.Might, Hero);
        AwaitAnswer();
        Choose("Loot settings button", "Round robin", "Roll the dice");
        Player.Choose("From grade", "Rare");
        Brannoch.Set(Stats.Health, 50);
        Player.RightClick($"{Second} > Frame");
        Screenshot("leader");
        // On the smallest screen the group panel has to start below the chat window, without
        // covering it.
        Assert.True(Player.Find("Group panel").Rect.ScreenBounds.Y >= Player.Find("Chat window").Rect.ScreenBounds.Max.Y);
        Choose("Loot settings > Confirm");
        Assert.Equal(new LootRules(Roll: 1, Dice: 1, Grade: 3), Hero.State<Group>().Loot);

        // The second frame's menu is open as its member moves up.
        ZuvanGroup.Instance!.RemoveGroupMember(0);
        AwaitAnswer();
        // Ilsevet has moved to the first frame and Morwick to the second. A menu left open there
        // would now kick the wrong player.
        Assert.False(Player.Sees("Kick"));

        Player.RightClick($"{Second} > Frame");
        Player.Press(Key.Mouse1);
        Choose("Kick");
        StepSeconds(0.5f);
        Player.RightClick($"{Second} > Frame");
        Choose("Make leader");
        // Brannoch was removed and Morwick kicked from the second frame, which brought Tashka into
        // it to be made leader.
        Assert.Equal(["Ilsevet", "Tashka"], ZuvanGroup.Instance.members.Select(member => member.name));
        Assert.Equal([false, true], Panel.memberPanels.Take(2).Select(frame => frame.leaderIcon.Enabled));

        // The same two inputs open the menu the first time and leave it closed the second time.
        foreach (bool opens in (bool[])[true, false])
        {
            Player.RightClick("Player frame");
            Player.Press(Key.Mouse1);
            Assert.Equal(opens, Player.Sees("Leave group"));
            StepSeconds(0.5f);
        }

        Player.RightClick("Player frame");
        Choose("Leave group");
        Assert.False(Player.Sees("Group panel"));
    }

    /// <summary>
    /// Brannoch does the inviting, so the player is a member without the leader's rights. Osric is
    /// in the group too, but offline.
    /// </summary>
    void Join()
    {
        EnterAmongPlayers();
        Send("/lfg");
        AnswerYes();
    }
}
