/*
 * Works the spawn editor as an administrator and follows each change to the server: the request
 * sent, the creature in the world and, after a restart, what was kept. OpenEditor and Select bring
 * a test to its starting point, with Select also loading one spawn into Editor.spawnInCreation.
 * Other tests push server messages by hand, or delay the answers, to see that the spawn being
 * edited is not mixed up with another.
 */
namespace Vorlesk.Journeys;

public sealed class SpawnEditorJourney : AdminJourney
{
    /// <summary>
    /// The editor's lists put the id before the title; the villager's own offer is awaited by the
    /// title alone.
    /// </summary>
    const string Quest = "103. Pelts for Nessa";

    static UGUIMobCreator Editor => UGUIMobCreator.Instance!;

    [Fact]
    public void ANewVillagerPatrolsAndOffersAQuestAlsoAfterARestart()
    {
        OpenEditor();
        Assert.All(Markers, marker => Assert.False(marker.Owner.Active));
        Click("Roam");
        Click("Aggro");
        Assert.Equal((Color.Green, new Vector3(4, 5, 4)), (Editor.markersButton.Color, MarkerOf("Turnip").Children[0].Scale));

        StandAt(0, -27);
        Click("New spawn");
        // No template has been chosen yet, so this press must only bring a complaint.
        Click("Spawn here");
        Player.WaitFor("A spawn needs a template");
        Player.Fill("Respawn time", "90");
        Click("Templates > Slot 1");
        Player.Fill("Search", "Vill");
        Click(TemplateRow("Villager"));
        Click("Starts quests");
        ScrollAndClick($"Available > {Quest}");
        Assert.True(Player.Sees($"Chosen > {Quest}"));
        ScreenshotAtBothSizes("quests");

        Click("Patrol path");
        Assert.False(Player.Sees("Quests it starts"));
        Click("Draw a new path");
        Player.Fill("Path name", "Lane");
        Click("Add point");
        StandAt(1, -30);
        Click("Add point");
        // Two points have been added, at the earlier places. This third place is where the spawn
        // goes and is not part of the path, so the count below is 2.
        StandAt(-1, -32);
        Screenshot("path");
        Click("Use path");
        Player.Fill("Start hour", "dawn");
        Click("Spawn here");
        Player.WaitFor("Start hour must be a whole number");
        // Minus one is a whole number and is accepted, unlike "dawn".
        Player.Fill("Start hour", "-1");
        Click("Spawn here");

        // The second request, because an earlier press that only brought a complaint had reached
        // the server as well.
        Props sent = Received.Extensions("mob.CREATE_MOB_SPAWN")[1];
        Assert.Equal((90, 2, "Lane"), (sent.Int("respawnTime"), sent.Int("patrolPointsCount"), sent.String("patrolPointName")));
        Assert.Equal((0, true), (CopiesOf("Patrol marker"), MarkerOf("Villager").Active));
        Assert.Contains(Editor.patrolPaths.Values, path => path.name == "Lane");

        // From here on everything comes from what the server kept, not from the editor's memory.
        Restart();
        EnterVillage();
        // The villager has to pass the points in the order they were sent, coming within 0.2 of
        // each.
        foreach (MessageRow point in sent.Rows("patrolPointsCount", "patrolPoint#*"))
            StepUntil(() => Villager("Villager").DistanceTo(new(point.Float("x"), 0, point.Float("z"))) < 0.2f);
        Hero.Place(Villager("Villager").Position + Vector3.Right);
        NetworkAPI.SendTargetedCommand(AwaitNode(Villager("Villager")).Oid, "/getNpcInteractions");
        Player.WaitFor("Pelts for Nessa");
    }

    [Fact]
    public void ANewVillagerSellsAndBanksAtOnce()
    {
        OpenEditor();
        StandAt(0, -27);
        Click("New spawn");
        Click("Templates > Slot 1");
        Click(TemplateRow("Watchman"));
        Click("Merchant table");
        Click(Editor.merchantTables[0].Caption);
        Click("Offers the bank");
        // The height is rounded up: 12.341 is sent as 12.35, where plain rounding to two decimals
        // would give 12.34. The method is called directly, so no frame passes that could move the
        // player first.
        World.Player!.Position = new(0, 12.341f, -27);
        Editor.SpawnMobHere();
        AwaitAnswer();
        Assert.Equal(12.35f, Assert.Single(Received.Extensions("mob.CREATE_MOB_SPAWN")).Vector("loc").Y);

        Click("Spawn editor > Close");
        TalkTo("Watchman");
        Assert.True(Player.Sees("Open my account"));
        Choose("Show me your goods");
        Player.WaitFor("Healing Draught");
    }

    [Fact]
    public void ASpawnIsMovedSavedAndDeleted()
    {
        Select("Old Emrys");
        Vector3 home = MarkerOf("Old Emrys").Position;
        Click("Move");
        Click("Move to me");
        Assert.InRange(Hero.DistanceTo(MarkerOf("Old Emrys").Position), 0, 0.1f);
        Screenshot("moving");
        Click("Spawn > Cancel");
        // Cancel puts the marker back, although it had already been moved to the player.
        Assert.Equal((home, false), (MarkerOf("Old Emrys").Position, Player.Sees("Move to me")));

        // The spawn's data comes when the player has turned to a new one.
        AnswerDelay = 0.2f;
        Click("Select spawn");
        Player.Click(PointAtMarkerOf("Old Emrys"));
        Click("New spawn");
        // Minus one marks a spawn not yet saved. The late answer about Old Emrys must not replace
        // it.
        Assert.Equal(-1, Editor.spawnInCreation?.ID);

        Click("Select spawn");
        ClickMarkerOf("Old Emrys");
        Click("Move");
        Player.Fill("Position > X", "1500");
        Click("Apply");
        Click("Save");
        Player.WaitFor("That place is outside the world");
        // After the refusal both the marker and the villager stand at the old place again.
        Assert.Equal((home, home), (MarkerOf("Old Emrys").Position, Villager("Old Emrys").Position));

        Click("Select spawn");
        ClickMarkerOf("Old Emrys");
        Click("Move");
        Player.Fill("Position > X", "1.5");
        Click("Apply");
        Click("Save");
        Assert.Equal(home with { X = 1.5f }, Villager("Old Emrys").Position);
        // Saving a new position must not lose the quests he starts.
        Assert.Equal([100, 1], StandIn.World.Feature<Conversations>().RoleOf(Villager("Old Emrys")).StartsQuests);

        Click("Select spawn");
        ClickMarkerOf("Old Emrys");
        Click("Delete");
        Click("New spawn");
        Click("Patrol path");
        Click("Draw a new path");
        Click("Add point");
        // Closing in the middle of a drawing has to remove the path's markers as well as the
        // spawns' markers.
        Click("Spawn editor > Close");
        Assert.Equal((0, 0), (Markers.Count, CopiesOf("Patrol marker")));

        Restart();
        EnterVillage();
        Assert.DoesNotContain(StandIn.World.Objects, each => each.Name == "Old Emrys");
    }

    [Fact]
    public void AnEditLeavesABanditOfTheHollowAsStrongAndAsFierce()
    {
        EnterVillage();
        Spawn spawn = Spawns.All.Values.First(
            each => each.Plan.Scene == WorldScene.Hollow.Name && each.Creature!.Name == "Bandit");

        // The plan is handed back unchanged, so any difference in level, health or temper would
        // come from the change itself.
        Creature bandit = Spawns.Change(spawn, spawn.Plan).Creature!;

        Assert.Equal((5, 105, true), (bandit.Stat(Stats.Level), bandit.Stat(Stats.HealthMax), bandit.Is("aggressive")));
    }

    [Fact]
    public void AnEditSurvivesWhatTheServerSendsMeanwhile()
    {
        Select("Old Emrys");
        MobSpawn edited = Editor.spawnInCreation!;
        Player.Fill("Despawn time", "33");
        Click("Dialogues");

        // Data about another spawn, and without its count: it costs a logged error and must leave
        // the edit alone.
        Push("spawn_data", new() { ["spawnID"] = SpawnOf("Odda").Id });
        Logged.ExpectError("numSpawns");
        // The edited spawn's own marker arrives anew, and the edit must now hold that one.
        Push("spawn_marker_added", new()
        {
            ["markerID"] = edited.ID,
            ["markerLoc"] = Vector3.One,
            ["markerOrient"] = Quaternion.Identity,
            ["markerRoamRadius"] = 0,
            ["markerAggroRadius"] = 3,
        });
        Assert.Equal((edited, 33, MarkerOf("Old Emrys")), (Editor.spawnInCreation, edited.despawnTime, edited.marker));
        Click("Aggro");
        // The scale is a diameter, twice the aggro radius of 3 sent above.
        Assert.Equal(new(6), edited.markerAggro!.Scale);
        Screenshot("aggro");

        // With no quest templates left the entry has an id but no title, and it must still be
        // possible to remove it.
        Push("questTemplates", new() { ["numTemplates"] = 0 });
        Click("Ends quests");
        Click("Quests it ends > 1. ");
        Assert.Empty(edited.endsQuests);

        Click("Select spawn");
        // The panel now covers the marker, so the click must not reach it. The single data request
        // is the one from Select.
        Editor.spawnPanel.Position = PointAtMarkerOf("Old Emrys").WithZ() + new Vector3(6, 60, 0);
        ClickMarkerOf("Old Emrys");
        Assert.Single(Received.Extensions("zv.REQUEST_SPAWN_DATA"));

        Push("spawn_marker_deleted", new() { ["spawnID"] = edited.ID });
        Assert.Equal((null, false, false), (Editor.spawnInCreation, Editor.spawnPanel.Active, Editor.dialogPanel.Active));
    }

    void OpenEditor()
    {
        EnterAs(StaffRole.Administrator);
        Say("/spawner");
    }

    /// <summary>
    /// Enters the world itself, so it has to be a test's first step. It ends with the named spawn
    /// loaded.
    /// </summary>
    void Select(string name)
    {
        OpenEditor();
        StandAt(1, -8);
        Click("Markers");
        Click("Select spawn");
        ClickMarkerOf(name);
        Assert.Equal(SpawnOf(name).Id, Editor.spawnInCreation?.ID);
    }
}
