using Dornwix;
using static Vorlesk.StandIn.QuestRows;

namespace Vorlesk.Journeys;

public sealed class QuestJourney : VillageJourney
{
    static Quests Manager => Quests.Required;

    Questing Questing => StandIn.World.Feature<Questing>();

    [Theory]
    [InlineData(Warrior)]
    [InlineData(Wizard)]
    [InlineData(Assassin)]
    [InlineData(Shaman)]
    [InlineData(Hunter)]
    public void ANewCharacterPlaysTheWholeLine(int aspect)
    {
        PlayAs(aspect);
        // Set before entering, ahead of three hunts in which Hunt gives a foe 40 seconds to die.
        StandIn.World.Feature<Combat>().HasLuck = false;
        EnterVillage();
        AwaitMark("Old Emrys", Marks.QuestAvailable);
        StepSeconds(1);
        Screenshot("arrival");
        TalkTo("Old Emrys", "A Word with Wat (Available)", "Accept");
        AwaitMark("Wat", Marks.QuestDone);
        // The log title has no state behind it, although Wat already wears the mark of a finished
        // quest.
        Assert.Equal("A Word with Wat", Assert.Single(Manager.QuestLogEntries).TitleAndState);
        Assert.Same(Marks.Dot, MapMark("Old Emrys"));
        HandIn("Wat", "A Word with Wat");

        TalkTo("Wat", "Boars in the Turnips (Available)", "Accept");
        AwaitMark("Wat", Marks.QuestInProgress);
        TalkTo("Wat", "Boars in the Turnips (In Progress)");
        // The objective is still open, so Continue has to be visible but locked. Cancel and the
        // window's own Close are then both tried as ways out.
        Assert.False(Player.Find<Button>("Dialogue > Continue").Interactable);
        Screenshot("progress");
        Choose("Cancel");
        TalkTo("Wat", "Actions > Close");
        Hunt("Boars in the Turnips", "Wild Boar", 3);
        HandIn("Wat", "Boars in the Turnips");

        TalkTo("Old Emrys", "Wolves at the Fold (Available)");
        ScreenshotAtBothSizes("offer");
        Choose("Accept");
        Hunt("Wolves at the Fold", "Grey Wolf", 3);
        // Complete is pressed here before a reward is picked. That must be refused with the
        // dialogue left open, or the choice below would have nothing to click.
        HandIn("Old Emrys", "Wolves at the Fold");
        Player.WaitFor("You must select an item reward before completing this Quest.");
        Choose("Steel Sabatons");
        Screenshot("choice");
        Choose("Complete");
        Assert.Equal((1, 0), (Items.GetCountOfItem(ItemIds.Sabatons), Items.GetCountOfItem(ItemIds.Gauntlets)));
        Assert.False(Player.Sees(UGUIItemOption.ObjectName));

        TalkTo("Berrin", "The Old Gate (Available)", "Accept");
        Hunt("The Old Gate", "Bandit", 2);
        // Read after the hunt, so that anything gained while fighting is not mistaken for the
        // quest's own 1000 money and 10 tokens.
        long money = Money;
        long tokens = Items.GetCurrency(CurrencyTable.Token)!.current;
        HandIn("Berrin", "The Old Gate");
        Assert.Equal((money + 1000, tokens + 10), (Money, Items.GetCurrency(CurrencyTable.Token)!.current));
        Assert.Contains(Items.equippedItems.Values, gear => gear.durability < gear.maxDurability);

        Player.Press(Key.L);
        Click("Quest log > History");
        Click("Quest log > The Old Gate");
        // The four quests handed in above: Wat's word, the boars, the wolves and the gate.
        Assert.Equal(4, OnScreen.Matches("Quest log > Quest").Count);
        Assert.False(Player.Sees("Abandon"));
        Screenshot("history");
        Player.Press(Key.L);
        Click("More button");
        Click("Factions button");
        Assert.Equal("The Watch Friendly Neutral Honoured", Player.TextOf("Factions > Faction[1]"));
        Assert.Equal(550, Player.Find<Slider>("Factions > Faction[1] > Bar").Value);
        Screenshot("factions");
    }

    [Fact]
    public void NessaTakesHerPeltsOnlyWhenAllOfTheRewardFits()
    {
        Populate();
        // The pelts are one entry and the belts 23, so 24 entries leave too little room for the
        // reward until one belt is taken away below. EnterVillage would bring the starting kit
        // instead.
        EnterCarrying([(ItemIds.Pelt, 3), .. Enumerable.Repeat((ItemIds.Belt, 1), 23)]);
        TalkTo("Nessa", "Pelts for Nessa (Available)", "Decline");
        Assert.Empty(Manager.QuestLogEntries);
        TalkTo("Nessa", "Pelts for Nessa (Available)", "Accept");
        // Compared after the refused hand-in, to show that neither were the pelts taken nor a part
        // of the reward given.
        string before = InBags;

        HandIn("Nessa", "Pelts for Nessa");
        Player.WaitFor("Your Inventory is full");
        Assert.Equal(before, InBags);

        StandIn.World.Feature<Bags>().Take(Hero, ItemIds.Belt, 1);
        HandIn("Nessa", "Pelts for Nessa");
        Assert.Equal((0, 2), (Items.GetCountOfItem(ItemIds.Pelt), Items.GetCountOfItem(ItemIds.ManaDraught)));
        Assert.Empty(Manager.QuestLogEntries);
    }

    [Fact]
    public void TrackingOutlastsARestartHasALimitAndEndsWithTheQuestThatWasNamed()
    {
        EnterVillage();
        // Started on the server without any dialogue. The order fixes the log rows used below: 0
        // is Wat's word, 1 the boars, 2 the wolves, 3 the bandits and 4 the pelts.
        Array.ForEach([WordWithWat, Boars, Wolves, Bandits, Pelts], quest => Questing.Start(Hero, quest));
        AwaitNode(Villager("Grey Wolf"));
        StandIn.World.Feature<Combat>().Damage(Hero, Villager("Grey Wolf"), 1000);
        Player.Press(Key.L);
        Player.Find("Choose a quest to read it.");
        Screenshot("unselected");
        Track(1, 2);

        // As after a crash, which saves nothing.
        byte[] settings = File.ReadAllBytes(SettingsFile.Location);
        // The bytes read before the restart replace whatever closing wrote, so the tracked rows
        // must have reached the disk as soon as they were ticked.
        Restart(whileDown: () => File.WriteAllBytes(SettingsFile.Location, settings));
        EnterVillage();
        Player.WaitFor("Tracked quests > Grey Wolf: 1/3");
        Player.Find("Tracked quests > Wild Boar: 0/3");

        Click("Quests button");
        // Rows 1 and 2 are still tracked, so 3 and 4 bring the count to the limit of four, and row
        // 0 is the one refused.
        Track(3, 4, 0);
        Player.WaitFor("Limit selected quests is 4");
        Assert.False(Player.Find<Toggle>("Quest log > Track[0]").Value);
        Click("Quest log > Wolves at the Fold");
        ScreenshotAtBothSizes("log");

        Click("Quest log > Pelts for Nessa");
        Click("Abandon");
        // Moves the selection while the question is still open. Agreeing must drop the quest the
        // question names, not the one now selected.
        Manager.QuestLogEntrySelected(1);
        Agree("Are you sure you want abandon Pelts for Nessa?");
        Assert.DoesNotContain(Manager.QuestLogEntries, quest => quest.Title == "Pelts for Nessa");
        // Five quests less the pelts leave four, and of the tracked rows 1 to 4 the pelts were
        // one, which leaves three.
        Assert.Equal((4, 3), (Manager.QuestLogEntries.Count, Quests.Tracked.Count));
        Player.Press(Key.L);
        TalkTo("Nessa", "Pelts for Nessa (Available)");
    }

    [Fact]
    public void AnEmptyOfferAnUnknownQuestAndADamagedListLeaveTheWindowsUsable()
    {
        EnterVillage();
        // Fills slot 0 only, whatever the count says. A count of 0 makes an empty offer, and a
        // count of 2 makes a list whose second entry, qId1, is missing.
        Props Offer(int count, int quest) => new()
        {
            ["numQuests"] = count,
            ["npcID"] = OID.fromLong(Villager("Old Emrys").Oid),
            ["qId0"] = quest,
            ["questID0"] = OID.fromLong(7),
        };
        Push("zv.QUEST_OFFER", Offer(0, Wolves));
        Push("zv.QUEST_PROGRESS", Offer(0, Wolves));
        Assert.False(Dialogue.showing);

        TalkTo("Old Emrys", "A Word with Wat (Available)");
        Push("zv.QUEST_OFFER", Offer(2, Wolves));
        Logged.ExpectError("qId1");
        // The broken list must be dropped as a whole: its slot 0 held the wolves, yet the earlier
        // offer still stands there.
        Assert.Equal("A Word with Wat", Manager.GetQuestOfferedInfo(0)!.Title);

        Push("zv.QUEST_OFFER", Offer(1, 999));
        Logged.ExpectError("Quest 999 has no definition");
        Choose("A Word with Wat (Available)");
        Choose("Accept");
        Assert.Single(Manager.QuestLogEntries);

        // The villager may have more to offer at once.
        Push("zv.QUEST_OFFER", Offer(1, Boars));
        Player.Find("Dialogue > Boars in the Turnips");
    }

    [Fact]
    public void AStandingShowsItsBandAndFollowsTheServer()
    {
        EnterWorld();
        Hero.Set("OldReputation", "7 Guards 750");
        Click("More button");
        Click("Factions button");
        // A band includes its lower edge: -1500 is Disliked with an empty bar, while -1501 is
        // already Hated. The row reads name, own band, band below, band above, so the two
        // outermost bands name one neighbour only.
        foreach ((string standing, string row, float fraction) in ((string, string, float)[])
        [
            ("7 Guards 750", "Guards Friendly Neutral Honoured", 0.25f),
            ("7 Red Hand x -1501", "Red Hand Hated Disliked", 1),
            ("7 Guards -1500", "Guards Disliked Hated Neutral", 0),
            ("7 Guards 2999", "Guards Honoured Friendly Exalted", 1),
            ("7 Guards 5000", "Guards Exalted Honoured", 1),
        ])
        {
            Hero.Set("OldReputation", standing);
            AwaitAnswer();
            Assert.Equal(row, Player.TextOf("Factions > Faction[2]"));
            Assert.Equal(fraction, Player.Find<Slider>("Factions > Faction[2] > Bar").Fraction, 0.01f);
        }
    }

    /// <summary>
    /// Throws unless exactly one marker's owner has a name that starts this way. Null means that
    /// the marker has no map item.
    /// </summary>
    static Sprite? MapMark(string villager) =>
        Scenes.FindAll<VirtualMarker>().Single(marker => marker.Owner.Name.StartsWith(villager)).Get<MiniMapItem>()?.Icon;

    /// <summary>
    /// Only the sign over the head is waited for. The map is checked at once afterwards, so the two
    /// have to change together.
    /// </summary>
    void AwaitMark(string villager, Sprite mark)
    {
        ZuvanMobName plate = AwaitNode(Villager(villager)).GameObject!.GetInChildren<ZuvanMobName>()!;
        StepUntil(() => plate.mobQuest?.Text == Marks.Tag(mark));
        Assert.Same(mark, MapMark(villager));
    }

    /// <summary>
    /// Works only once the objectives are met, because the dialogue option must read "(Completed)";
    /// the tracker writes "(Complete)" instead.
    /// </summary>
    void HandIn(string villager, string quest) => TalkTo(villager, $"{quest} (Completed)", "Continue", "Complete");

    void Track(params int[] rows) => Array.ForEach(rows, row => Click($"Quest log > Track[{row}]"));

    /// <summary>Tracks the one quest of the log, and fights for it with the first action slot.</summary>
    void Hunt(string quest, string prey, int count)
    {
        Player.Press(Key.L);
        Track(0);
        Player.Press(Key.L);
        // Recording starts before the first blow, so that banners[0] belongs to the first kill.
        List<string> banners = RecordEvents(ClientEvents.Announcement);
        // The index starts at 0: after the first of three boars, both tracker and banner must read
        // 1/3. With too little prey the loop ends early and the search for "(Complete)" fails.
        foreach ((int killed, WorldObject foe) in StandIn.World.Objects.Where(other => other.Name == prey).Take(count).Index())
        {
            // Waits up to 30 seconds for more than 70% health, so that a row of fights does not
            // wear the hero down.
            StepUntil(() => Hero.Stat(Stats.Health) > Hero.Stat(Stats.HealthMax) * 0.7f, 30);
            GoTo(foe);
            ClientAPI.SetTarget(foe.Oid);
            // Running out of the 40 seconds only ends the loop; it is the wait for the tracker
            // that then fails the test.
            for (float began = Clock.Now; !foe.IsDead && Clock.Now < began + 40; StepSeconds(0.25f))
                Player.Press(Key.Digit1);
            Player.WaitFor($"Tracked quests > {prey}: {killed + 1}/{count}");
            StepUntil(() => banners.Count > killed);
            Assert.Equal($"{prey}: {killed + 1}/{count}", banners[killed]);
        }

        Player.Find($"Tracked quests > {quest} (Complete)");
        Screenshot($"hunted-{prey}");
    }
}
