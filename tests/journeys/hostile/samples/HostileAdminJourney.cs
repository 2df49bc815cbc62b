namespace Vorlesk.Journeys;

[Recorded("world_developer_response", "questTemplates", "dialogueTemplates", "merchantTables", "spawn_data")]
[Recorded("mobTemplates", "patrolPoints", "add_visible_spawn_marker", "spawn_marker_added", "spawn_marker_deleted")]
[Recorded("mobposition", "mobdstposition", "debugMobMoveTarget", "pathPoints")]
[Recorded("DNM_colliders", "DNM_visibility", "ability_targets_aoe", "behavior_target")]
public sealed class HostileAdminJourney : HostileMessagesJourney
{
    protected override void Arrange()
    {
        Hero.Set("adminLevel", 5);
        Spawns spawns = StandIn.World.Feature<Spawns>();
        spawns.Templates[800] = Creature.Hog("Truffle", default);
        var plan = new SpawnPlan
        {
            Scene = Hero.Scene.Name,
            Position = Hero.Position,
            Templates = { ["mobTemplate"] = "Truffle" },
            Route = spawns.AddRoute("Away", [new(Hero.Position + Vector3.Right * 15, 0)], reverses: false),
        };
        // The requests below name this id, so the spawn is made before them and deleted last.
        int id = spawns.Create(plan).Id;
        AwaitAnswer();

        UGUIMobCreator.Instance!.ToggleBuildingModeEnabled();
        NetworkAPI.Send("zv.REQUEST_DEVELOPER_ACCESS");
        NetworkAPI.Send("zv.REQUEST_SPAWN_DATA", ("markerID", id));
        NetworkAPI.Send("zv.EDIT_SPAWN_MARKER", ("markerID", id));
        NetworkAPI.SendTargetedCommand(Hero.Oid, "/debug");
        StepSeconds(2.2f);
        // Raised directly, between the two debug commands, as nothing is cast here.
        StandIn.World.Feature<Casting>().AreaStruck.Raise((Hero, Hero.Position, 3));
        NetworkAPI.SendTargetedCommand(Hero.Oid, "/debug");
        NetworkAPI.Send("zv.DELETE_SPAWN_MARKER", ("markerID", id));
    }
}
