/*
 * Checks what the client shows over and around figures: name plates, health bars, map marks,
 * combat numbers, speech bubbles, effects and fading. It also covers the clock, night mode and the
 * fallen star. Most tests change properties on the server's objects or dispatch client events, let
 * time pass, and then read the components. ObjectOf, On and Plate lead from a server object to a
 * component of its figure, so the object has to be shown before they are used.
 */
namespace Vorlesk.Journeys;

public sealed class PlatesJourney : WalkingJourney
{
    const string Elf = "Characters/Elf_Female_Hunter";

    [Fact]
    public void PlatesTellReactionRoleAndEmpireAndTheMapsShowWhoIsNear()
    {
        EnterAt(0, -9);
        Film(Body, new(0, 3, -5));
        // Set before the strangers appear, whose empire is false, so that they start on the other
        // side from the hero.
        Hero.Set("empire", true);
        Creature merchant = Creature.Villager("Odda", "Merchant", new(-4.5f, 0, -4)).Facing(180);
        Creature elder = Creature.Villager("Old Emrys", "Elder", new(-1.5f, 0, -3)).Facing(180);
        Creature wolf = Creature.Wolf(new(-3, 0, -8)).Facing(120), farWolf = Creature.Wolf(new(0, 0, 38));
        WorldObject rival = Stranger("Ilsevet", new(2, 0, -4), new() { ["empire"] = false, ["guildName"] = "<size=99>Crows" });
        WorldObject warden = Stranger("Warden", new(5, 0, -5), new() { ["empire"] = false, ["adminLevel"] = 5 });
        Array.ForEach([merchant, elder, wolf, farWolf, rival, warden], each => Show(each));
        // These come after Show, so they reach the client as changes to figures already in view.
        merchant.Set("itemstosell", true);
        elder.Set(new Props { ["questavailable"] = true, ["questconcludable"] = true });
        wolf.Set("health", 38);
        StepSeconds(2.5f);
        Screenshot("plates");

        Assert.Equal("\n<#9AD957>Lv2 <#FF6666>Grey Wolf</color><#D1C900>", Plate(wolf).mobName!.Text);
        Assert.Equal("\nLv5 Odda\n<Merchant>", Plate(merchant).mobName!.PlainText);
        // The guild's name contains a size tag, which must appear as plain characters and not take
        // effect as markup.
        Assert.Equal("<size=99>Crows\nLv8 Ilsevet", Plate(rival).mobName!.PlainText);
        Assert.Contains("<#FF6666>", Plate(rival).mobName!.Text);
        Assert.Contains("<#F6D563>", Plate(warden).mobName!.Text);
        Assert.Equal("", Plate(Hero).mobName!.Text);
        Assert.Equal(Marks.Tag(Marks.Shop), Plate(merchant).mobQuest!.Text);
        Assert.Equal(Marks.Tag(Marks.QuestDone), Plate(elder).mobQuest!.Text);
        // The far wolf is 47 units from the hero, too far for its name to show.
        Assert.Equal((true, false), (Plate(wolf).mobName!.Enabled, Plate(farWolf).mobName!.Enabled));
        Assert.Equal("38 / 60", On<ZuvanHealthBar>(wolf).fillText!.Text);
        Assert.True(On<ZuvanHealthBar>(wolf).Require<Canvas>().Enabled);
        Assert.False(On<ZuvanHealthBar>(elder).Require<Canvas>().Enabled);
        Assert.Equal((true, false), (On<AdminLevel>(warden).admin.Active, On<AdminLevel>(warden).redEmpire.Active));
        Assert.True(On<AdminLevel>(rival).redEmpire.Active);
        // The rival joins the hero's side, so the red mark goes. When the hero then changes to
        // false they are opposed again, and as the rival's own empire is now true, the mark is
        // blue.
        rival.Set("empire", true);
        StepUntil(() => !On<AdminLevel>(rival).redEmpire.Active);
        Hero.Set("empire", false);
        StepUntil(() => On<AdminLevel>(rival).blueEmpire.Active);

        // Markers for NPCs and resource nodes would add to the marks on the map. They are
        // destroyed, and a moment is allowed for the map to catch up, so that the counts below
        // hold.
        Scenes.Find("NPC markers")!.DestroyNow();
        Scenes.FindAll<ResourceNode>().ForEach(node => node.Owner.DestroyNow());
        StepSeconds(0.1f);
        MiniMap small = Scenes.FindAll<MiniMap>().Single(map => !map.isFullMap);
        MiniMapMark red = Assert.Single(small.marks, mark => mark.icon.Color == Color.Red);
        // The wolf stands at (-3, -8) and the hero at (0, -9), so its mark belongs to the left of
        // the centre and above it.
        Assert.True(red.Owner.Rect.Offset is { X: < 0, Y: > 0 });
        Assert.Equal(3, small.marks.Count);

        // The far wolf is now held at the edge of the small map, where its mark is known by its
        // width, and kept off the full map, which must show a single mark.
        On<MiniMapItem>(farWolf).SetOffScreen(keepAtEdge: true, keepOnFullMap: false);
        Player.Click("Open map");
        StepSeconds(0.3f);
        Screenshot("full map");
        Assert.True(Player.Find($"Map > {Valley.PlotsName}").Rect.Offset is { X: > 0, Y: < -100 });
        Assert.Single(small.marks, mark => mark.Owner.Rect.Width == MiniMap.EdgeIconSize);
        Assert.Single(Scenes.FindAll<MiniMap>().Single(map => map.isFullMap).marks);
    }

    [Fact]
    public void NumbersBubblesAndEmojiRiseOverThoseTheyAreAbout()
    {
        EnterAt(0, -9);
        Film(Body, new(0, 3, -5));
        Creature wolf = Creature.Wolf(new(-4, 0, -6)).Facing(120), boar = Creature.Boar(new(-1.5f, 0, -3)).Facing(160);
        WorldObject friend = Stranger("Ilsevet", new(3.5f, 0, -5), []);
        Array.ForEach([wolf, boar, friend], each => Show(each));
        StepSeconds(1);

        // The same kind of event reads differently by target: 17 on the wolf is shown bare, while
        // 12 on the hero becomes "- 12".
        Combat("CombatDamage", wolf, 17);
        Combat("CombatDamageCritical", boar, 64);
        Combat("CombatDamage", Hero, 12);
        Combat("CombatHeal", Hero, 30);
        // Tags, a break, a line feed and an emoji code are mixed in; the bubble must still read as
        // one plain sentence.
        Say(friend, "Mind the <b>wolves</b><br>by the\nwell! ..1..");
        Say(wolf, "(fish) ..1..");
        On<EmojiDialog>(Hero).ShowParticle(1);
        StepSeconds(0.5f);
        Screenshot("numbers");

        Assert.All((string[])["17", "64", "- 12", "+ 30", "Mind the wolves by the well!"],
            text => Assert.True(Player.Sees(text), text));
        Assert.False(Player.Sees("(fish)"));
        // The test itself chooses no target, so the wolf must have become it in the course of the
        // events.
        Assert.Equal(wolf.Oid, ClientAPI.GetTargetOid());
        Assert.Equal(1, On<EmojiDialog>(Hero).particle.ParticleCount);
        StepSeconds(5);
        // The entries for numbers are reused, so all of them must be free again once the numbers
        // have gone.
        Assert.All(UGUIFloatingMobPanelController.Instance!.ALLcombatTextData, entry => Assert.True(entry.IsFree));
    }

    [Fact]
    public void FiguresLevelUpSneakSparkleWhenLootableAndFadeAway()
    {
        EnterAt(0, -9);
        Film(Body, new(0, 3, -5));
        Creature wolf = Creature.Wolf(new(-3, 0, -7));
        WorldObject thief = Stranger("Ilsevet", new(2.5f, 0, -7), []);
        var crate = new WorldObject("Supplies", "Props/Supplies") { Position = new(4, 0, -6), Type = ObjectNodeType.Prop };
        Creature carcass = Creature.Boar(new(-5, 0, -4));
        // Set before Show: the boar arrives already dead and lootable, whereas the wolf dies in
        // view further down. Both must end with exactly one sparkle.
        carcass.Properties.SetAll(new Props { ["deadstate"] = true, ["lootable"] = true });
        Array.ForEach([wolf, thief, crate, carcass], each => Show(each));
        StepSeconds(3);
        Assert.Single(ObjectOf(carcass).Children, child => child.Name.Contains("Loot sparkle"));
        Assert.Equal(1, Alpha(thief));
        Assert.Equal(0.99f, Alpha(crate), 0.001f);

        thief.Set("stealth", 1);
        wolf.Set(new Props { ["deadstate"] = true, ["health"] = 0, ["lootable"] = true });
        // Saying it twice must not add a second sparkle, just as the two level changes below must
        // leave one effect.
        wolf.Set("lootable", true);
        StepSeconds(1.2f);
        Hero.Set("level", 2);
        Hero.Set("level", 3);
        StepSeconds(0.5f);
        Screenshot("effects");
        Assert.Equal(0.6f, Alpha(thief));
        Assert.Single(Body.Children, child => child.Name.Contains("Level up"));
        Assert.Single(ObjectOf(wolf).Children, child => child.Name.Contains("Loot sparkle"));
        Assert.False(Plate(wolf).mobName!.Enabled);

        Array.ForEach([wolf, crate], each => StandIn.World.Remove(each));
        // A second after removal the figures must still be there and partly transparent, which
        // catches both a sudden disappearance and a fade that never starts.
        StepSeconds(1);
        Assert.InRange(Alpha(wolf), 0.2f, 0.8f);
        Assert.InRange(Alpha(crate), 0.2f, 0.8f);
    }

    [Fact]
    public void TheClockRollsOverAndTheLampsLight()
    {
        EnterAt(0, -14);
        WorldClock clock = StandIn.World.Feature<WorldClock>();
        List<SceneObject> lamps = Scenes.Find<TimeEventController>()!.objectsToToggle;
        // Night mode is on from the start, so the lamps are lit even before 18:00.
        EndMinute(17, 56);
        AwaitClock("17:57");
        Assert.All(lamps, lamp => Assert.True(lamp.Active));

        // With night mode off the lamps follow the hour: dark at 17:59 and lit at 18:00.
        NightModeManager.Instance!.Toggle();
        EndMinute(17, 58);
        AwaitClock("17:59");
        Assert.DoesNotContain(lamps, lamp => lamp.Active);
        EndMinute(17, 59);
        AwaitClock("18:00");
        // Assert.All passes on an empty list, so this makes sure that there are lamps to check.
        Assert.NotEmpty(lamps);
        Assert.All(lamps, lamp => Assert.True(lamp.Active));

        // Midnight on 30 June has to carry into the day and the month together, giving 1204-7-1,
        // with the lamps still lit.
        EndMinute(23, 59);
        AwaitClock("00:00");
        Player.WaitFor("1204-7-1 0:00 Clear");
        Assert.All(lamps, lamp => Assert.True(lamp.Active));

        void EndMinute(int hour, int minute) => clock.Time = new(1204, 6, 30, hour, minute, 0);

        void AwaitClock(string time) => StepUntil(() => Player.TextOf("Clock") == time, 10);
    }

    [Fact]
    public void NightModeIsOnAtFirstAndTheChoiceSurvivesARestart()
    {
        Populate();
        EnterAt(0, -17);
        Film(Body, new(1, 2.4f, -6));
        StepSeconds(4);
        Screenshot("night");
        Film(Body, new(-5, 2, 3));
        Step(3);
        Screenshot("night, south east");
        Assert.NotEqual(Sky.Day, Atmosphere.Current.Sky);

        Film(Body, new(1, 2.4f, -6));
        Player.Click("Night mode");
        Screenshot("day");
        Assert.Equal(Sky.Day, Atmosphere.Current.Sky);

        // Night mode was switched off by the single click above. Nothing clicks again after the
        // restart, so a day sky can only come from the stored choice.
        Restart();
        EnterWorld();
        Assert.Equal(Sky.Day, Atmosphere.Current.Sky);
        Assert.False(Scenes.Find<NightModeSwitch>()!.nightModeEnabled.Active);
    }

    [Fact]
    public void TheFallenStarShedsChipsFromOnePlaceAfterAnotherUnderAPickaxe()
    {
        EnterAt(Valley.FallenStar.X - 2, Valley.FallenStar.Y - 2);
        Film(Body, new(-1, 2.4f, -5));
        AsteroidManager star = Scenes.Find<AsteroidManager>()!;
        Collider tool = Body.Require<AnimatorEventsManager>().character_col!;
        tool.Owner.Tag = AsteroidManager.PickAxeTag;
        tool.Owner.Position = star.Owner.Position;
        // The three sets of chips take turns, and the fourth blow comes back to the first.
        foreach (int expected in (int[])[0, 1, 2, 0])
        {
            // The pickaxe already lies inside the star, so its collider is switched off and on
            // again to make a new contact for each blow.
            tool.Enabled = false;
            StepSeconds(1);
            tool.Enabled = true;
            Step(5);
            Assert.Same(star.particle[expected], Assert.Single(star.particle, chips => chips.IsPlaying));
            Assert.Equal("Shake", star.animator.StateName(0));
        }

        Screenshot("fallen star");
        Film(Scenes.Find<ZuvanGraveyard>()!.Owner, new(3, 2, 1));
        Step(3);
        Screenshot("graveyard");
    }

    /// <summary>
    /// The properties in more are laid over the defaults for another player; an empty list leaves
    /// the defaults as they are.
    /// </summary>
    static WorldObject Stranger(string name, Vector3 at, Props more) => new(name, Elf)
    {
        Position = at,
        Rotation = Quaternion.Euler(0, 200, 0),
        Type = ObjectNodeType.User,
        Properties = new Props { ["isPlayer"] = true, ["level"] = 8, ["reaction"] = 1, ["stealth"] = 0 }.SetAll(more),
    };

    static SceneObject ObjectOf(WorldObject shown) => World.GetObjectNode(shown.Oid)!.GameObject!;

    static T On<T>(WorldObject shown)
        where T : Component => ObjectOf(shown).GetInChildren<T>()!;

    static ZuvanMobName Plate(WorldObject shown) => On<ZuvanMobName>(shown);

    /// <summary>
    /// Reads the first mesh renderer found in the figure and takes its alpha for the whole.
    /// </summary>
    static float Alpha(WorldObject shown) => On<MeshRenderer>(shown).Material!.Color.A;

    [Fact]
    public void ALongLineFitsItsBubbleWhateverItsWords()
    {
        EnterAt(0, -9);
        Film(Body, new(0, 3, -5));
        WorldObject friend = Stranger("Ilsevet", new(2, 0, -5), []);
        Show(friend);
        StepSeconds(1);
        // The sentence has 29 characters with its space, so this makes 580. The cases are ordinary
        // words, a word of 200 letters before them, and 500 letters with nowhere to break. Their
        // lengths differ, which also keeps the names of the screenshots apart.
        string words = string.Concat(Enumerable.Repeat("Mind the wolves by the well! ", 20));
        foreach (string line in (string[])[words, new string('o', 200) + words, new string('o', 500)])
        {
            Say(friend, line);
            StepSeconds(0.3f);
            Screenshot($"bubble of {line.Length}");
            Label said = Player.Find<Label>("Said");
            Assert.InRange(said.LineCount, 3, 5);
            Assert.EndsWith("…", said.Text);
            Assert.DoesNotContain("\n\n", said.Text);
        }
    }

    /// <summary>
    /// Goes straight to the client's event system, without the server. The arguments are read by
    /// position, and the target's id is written as 16 hexadecimal digits.
    /// </summary>
    static void Combat(string kind, WorldObject target, int amount) =>
        ZuvanEventSystem.DispatchEvent("COMBAT_EVENT", kind, "", $"{target.Oid:x16}", $"{amount}", "-1", "-1", "-1", "", "");

    static void Say(WorldObject speaker, string text) =>
        ZuvanEventSystem.DispatchEvent("CHAT_MSG_SAY", text, speaker.Name, "1", $"{speaker.Oid:x16}");
}
