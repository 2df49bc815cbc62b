/*
 * Covers the older-style overlay, MobCreator, which serves the Workshop scene where the spawn
 * editor's window does not open. One test makes, edits and deletes spawns by its buttons, another
 * calls the template and build mode methods directly, and the last counts creatures press by
 * press. Checks go to the request sent or to the server's spawns, and Edit is the shared way to
 * load an existing spawn.
 */
namespace Vorlesk.Journeys;

public sealed class WorkshopJourney : AdminJourney
{
    [Fact]
    public void SpawnsAreMadeEditedAndDeletedOnTheOverlay()
    {
        EnterAs(StaffRole.Administrator);
        Say("/admin");
        Player.Choose("Locations", "Workshop");
        Click("Location line > Go");
        AwaitScene(WorldScenes.WorkshopName);
        Say("/spawner");
        Assert.False(Player.Sees("Spawn editor"));
        Click("Mob creator");
        AwaitNode(Villager("Tilde"));
        Screenshot("menu");

        Click("Spawn New Mob");
        Click("Change Template");
        Click(TemplateRow("Watchman"));
        // The slider goes from 60 seconds to its far end, which is sent as 300.
        Player.Slide("Respawn Time: 60 secs", 1);
        Vector3 stood = World.Player!.Position;
        // The letter must land in the field and not walk the player, so the position is compared
        // after a few steps.
        Player.Fill(Player.ScrollTo("Pickup Item: "), "4w");
        Step(5);
        Assert.Equal("4w", Player.Find<InputField>("Pickup Item: ").Text);
        Assert.True(World.Player.Position.Near(stood));
        Player.Fill("Pickup Item: ", "41");
        ScrollAndClick("Create");
        Click("Add Point on Player");
        ScreenshotAtBothSizes("form");
        // Cancelling drops the point just added, hence the patrol count of 0 below.
        Click("Patrol Path: > Cancel");
        ScrollAndClick("Spawn Here");
        Props sent = Assert.Single(Received.Extensions("mob.CREATE_MOB_SPAWN"));
        Assert.Equal((300, 41, 0), (sent.Int("respawnTime"), sent.Int("pickupItem"), sent.Int("patrolPointsCount")));
        // This overlay rounds the height up to a whole number.
        Assert.Equal(MathF.Ceiling(stood.Y), sent.Vector("loc").Y);
        Assert.DoesNotContain(sent.Keys, key => key is "respawnTimeMax" or "mobTemplate2" or "patrolPointName");
        Click("Mob Spawner > X");

        StandAt(-1, -9);
        Edit("Tilde");
        ScrollAndClick("Edit Position");
        // Saved to two decimals, as -2.13. The respawn times and the bank, which nobody touched,
        // must come through the same save.
        Player.Fill("x:", "-2.127");
        Screenshot("position");
        ScrollAndClick("Save");
        SpawnPlan banker = SpawnOf("Tilde").Plan;
        Assert.Equal((-2.13f, 600, 600), (banker.Position.X, banker.Numbers["respawnTime"], banker.Numbers["respawnTimeMax"]));
        Assert.Equal(["Bank"], banker.Role.OtherActions);

        Edit("Watchman");
        ScrollAndClick("Delete");
        Assert.DoesNotContain(StandIn.World.Objects, each => each.Name == "Watchman");

        Click("Mob creator");
        // With the overlay closed, no invisible area may go on catching the pointer.
        Player.Hover(new Vector2(100, Screen.Height - 250));
        Assert.Equal((false, 0), (ZuvanCursor.PointerIsOverUI, Markers.Count));
    }

    [Fact]
    public void ATemplateIsSavedAndBuildModeEnteredThoughNoPanelOffersIt()
    {
        TheCharacter().Scene = WorldScenes.WorkshopName;
        EnterAs(StaffRole.Administrator);
        MobCreator editor = MobCreator.instance!;
        editor.mobInCreation = new(new MobTemplate { name = "Imp", displayType = "Prefab", displays = ["Small", "Red"] });
        editor.SaveMobTemplate();
        // Drawn anew at every step, so that its button stays there to be clicked.
        editor.StartRoutine(Routine.Every(0, editor.DrawEnterBuildMode));
        Click("Enter Build Mode");

        Player.WaitFor("Builder Menu");
        Props saved = Assert.Single(Received.Extensions("zv.CREATE_MOB"));
        // The first and last entries are left out. The rest is compared as one text, so the order
        // counts too, and the two displays become a count and two numbered keys.
        Assert.Equal(
            "templateID=-1 name=Imp subtitle= species= subspecies= gender=Female appearanceType=Prefab scale=1 level=1 "
            + "attackable=True mobType=0 faction=-1 equipCount=0 lootTableCount=0 displayCount=2 display0=Small display1=Red",
            string.Join(' ', saved.Skip(1).SkipLast(1).Select(pair => $"{pair.Key}={pair.Value}")));
    }

    [Fact]
    public void EachPressOfSpawnHereMakesOneMore()
    {
        TheCharacter().Scene = WorldScenes.WorkshopName;
        EnterAs(StaffRole.Administrator);
        Click("Mob creator");
        Click("Spawn New Mob");
        Click("Change Template");
        Click(TemplateRow("Watchman"));
        for (int made = 1; made <= 3; made++)
        {
            ScrollAndClick("Spawn Here");
            // A second passes between presses, and the exact total each time catches both a lost
            // press and a doubled one.
            StepSeconds(1);
            Assert.Equal(made, Spawns.All.Values.Count(spawn => spawn.Creature?.Name == "Watchman"));
        }
    }

    void Edit(string name)
    {
        Click("Select Spawn");
        ClickMarkerOf(name);
        // The form is usable only once the spawn's data has come, which the template's name shows.
        Player.WaitFor($"Template: {name}");
    }
}
