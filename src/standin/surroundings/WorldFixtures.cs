/*
 * Runs the fixtures as timed jobs. A request goes to Begin, which checks it and hands a Job to
 * Labour; when the job is done, Finish moves the player or changes the fixture's state and tells
 * everyone in its scene. The states live in one array shared by all players, and whoever enters a
 * scene is sent those of its fixtures.
 */
namespace Vorlesk.StandIn;

/// <summary>Keeps the states of the door, the chest and the waystones, each of which takes a moment to work.</summary>
public sealed class WorldFixtures : ItemFeature
{
    public const int DoorId = 1, ChestId = 2, ValleyWaystoneId = 3, HollowWaystoneId = 4;

    // In metres. The reach is a little longer than the client's, whose steps the stand-in hears of late.
    const float Reach = 5;

    const string ChestClosed = "ChestClosed", ChestOpen = "ChestOpen";
    const int ChestCoins = 150;
    const double SecondsToRefill = 120;

    /// <summary>
    /// The first state listed is the one a fixture starts in. The waystones list none and lead
    /// somewhere instead.
    /// </summary>
    readonly Fixture[] fixtures =
    [
        new(DoorId, WorldScene.Valley, new(-5.3f, 0, -15.2f), Seconds: 1, "DoorClosed", "DoorOpen"),
        new(ChestId, WorldScene.Valley, new(-8.9f, 0, -16.4f), Seconds: 2, ChestClosed, ChestOpen),
        new(ValleyWaystoneId, WorldScene.Valley, new(5, 0, 18), Seconds: 2) { Leads = (WorldScene.Hollow, new(-3, 0, -14)) },
        new(HollowWaystoneId, WorldScene.Hollow, new(-5, 0, -13), Seconds: 2) { Leads = (WorldScene.Valley, new(2.5f, 0, 17)) },
    ];

    /// <summary>
    /// The World.Now from which the chest may be opened again.
    /// </summary>
    double refilledAt;

    protected internal override void SetUp() => OnExtension("zv.INTERACT_WITH_OBJECT", Begin);

    protected internal override void OnSceneEntered(Player player)
    {
        foreach (Fixture fixture in fixtures.Where(each => each.Scene == player.Scene))
            Describe(fixture, player);
    }

    static void Describe(Fixture fixture, Player player) =>
        player.Send("interactive_object_state", new() { ["nodeID"] = fixture.Id, ["active"] = true, ["state"] = fixture.State });

    void Begin(Player player, Props request)
    {
        // The scene must match as well as the id, so nobody works a fixture from another scene.
        // Such a request gets no reply.
        Fixture? fixture = Array.Find(fixtures, each => each.Id == request.Int("objectID") && each.Scene == player.Scene);
        if (fixture is null)
            return;
        if (Labour.IsBusy(player))
        {
            player.Refuse("You are busy");
            return;
        }

        if (player.IsDead)
        {
            player.RefuseWithCode("ErrorDead");
            return;
        }

        if (player.DistanceTo(fixture.Position) > Reach)
        {
            player.RefuseWithCode("TooFarAway");
            return;
        }

        string state = request.String("state");
        // Only opening has to wait, so the chest can be closed in the meantime. Opened at 500, it
        // may be opened again from 620.
        if (state == ChestOpen && World.Now < refilledAt)
        {
            player.Refuse("That chest cannot be opened now.");
            return;
        }

        player.Send("start_interactive_task", new() { ["length"] = fixture.Seconds, ["intObjId"] = fixture.Id });
        // The state asked for is captured here and applied only by Finish. The other callback just
        // tells the client, so an interrupted job leaves the fixture as it was.
        var job = new Job(
            fixture.Seconds, "Handling", () => Finish(player, fixture, state), () => player.Send("interactive_task_interrupted"));
        World.Feature<Labour>().Begin(player, job);
    }

    void Finish(Player player, Fixture fixture, string state)
    {
        if (fixture.Leads is var (scene, place))
            player.Travel(scene, place);
        // A waystone has no states, so its work ends here. This also keeps out a state that the
        // fixture does not have, such as "ChestOpen" asked of the door, which would otherwise pay
        // out below.
        if (!fixture.States.Contains(state))
            return;
        fixture.State = state;
        foreach (Player viewer in World.PlayersIn(fixture.Scene))
            Describe(fixture, viewer);
        if (state == ChestOpen)
        {
            refilledAt = World.Now + SecondsToRefill;
            Purse.Earn(player, ChestCoins);
            World.Feature<BodyLoot>().Hand(player, new Item(ItemIds.HealingDraught) { Count = 2 });
        }
    }

    sealed record Fixture(int Id, WorldScene Scene, Vector3 Position, float Seconds, params string[] States)
    {
        public string State { get; set; } = States.FirstOrDefault("");

        /// <summary>
        /// Null for a fixture that leads nowhere.
        /// </summary>
        public (WorldScene Scene, Vector3 Place)? Leads { get; init; }
    }
}
