/*
 * Sends an administrator messages about the eight nearest creatures within 20 units, with a switch
 * kept in each player's Watch state. The command turns the switch, a timer calls Report for each
 * creature that Watched picks, and ReportArea answers area strikes as they come. Watched gives an
 * empty list while the switch is off, so the timer needs no check of its own. Shapes go out only
 * when the switch is turned or a scene is entered, and not with the timer.
 */
namespace Vorlesk.StandIn;

/// <summary>"/debug": reports to an administrator what the creatures nearby are up to, and where area abilities strike.</summary>
public sealed class Debugging : AdminFeature
{
    const double SecondsBetweenReports = 2;
    const float Nearby = 20, BodyRadius = 0.5f;
    const int MostCreatures = 8;

    protected internal override void SetUp()
    {
        OnAdminCommand("/debug", (player, _) =>
        {
            Watch watch = player.State<Watch>();
            watch.IsOn = !watch.IsOn;
            Talk.Inform(player, $"Debug reports are {(watch.IsOn ? "on" : "off")}.");
            // Comes after the switch is turned: when it is now off, Watched is empty, and the
            // message clears the shapes without listing new ones.
            ReportObstacles(player);
            return true;
        });
        World.Feature<Casting>().AreaStruck.Add(strike => ReportArea(strike.Caster, strike.Center, strike.Radius));
        World.Every(SecondsBetweenReports, () =>
        {
            foreach (Player player in World.Players)
                Watched(player).ForEach(creature => Report(player, creature));
        });
    }

    protected internal override void OnSceneEntered(Player player)
    {
        if (player.State<Watch>().IsOn)
            ReportObstacles(player);
    }

    /// <summary>Writes a point under three keys, which have the axis in place of the "?".</summary>
    static Props At(string pattern, Vector3 point, string axes = "XYZ") =>
        new(axes.Select((axis, i) => KeyValuePair.Create(pattern.Replace('?', axis), (object?)point[i])));

    /// <summary>
    /// The origin gets no number and the ends count from 1: locX, then loc1X, loc2X and so on.
    /// </summary>
    static Props Fan(Vector3 origin, params Vector3[] ends) =>
        At("loc?", origin).SetAll(ends.SelectMany((end, i) => At($"loc?{i + 1}", end)));

    static Props About(Creature creature, Vector3 point) =>
        At("?", point, "xyz").SetAll([new("mob", OID.fromLong(creature.Oid))]);

    /// <summary>A person is a capsule, a wild beast a box and a tame one a ball.</summary>
    static void WriteShape(Props props, int index, Creature creature)
    {
        string shape = $"{index}_0";
        Vector3 feet = creature.Position, middle = feet + Vector3.Up * BodyRadius;
        props[$"o{index}num"] = 1;
        if (creature.Properties.String("species", "") != "Beast")
        {
            props.SetAll([new($"t{shape}", "Capsule"), new($"r{shape}", BodyRadius)])
                .SetAll(At($"p{shape}?0", feet)).SetAll(At($"p{shape}?1", feet + Vector3.Up * 2));
        }
        else if (creature.Is(Stats.Attackable))
        {
            // Three vectors follow the middle: 0.5 up, 0.5 to the side and 1 ahead, the last two
            // turned with the creature, so the box shows where it faces.
            props.SetAll([new($"t{shape}", "Box")]).SetAll(At($"p{shape}?", middle))
                .SetAll(At($"p{shape}?0", Vector3.Up * BodyRadius))
                .SetAll(At($"p{shape}?1", creature.Rotation * Vector3.Right * BodyRadius))
                .SetAll(At($"p{shape}?2", creature.Rotation * Vector3.Forward));
        }
        else
        {
            props.SetAll([new($"t{shape}", "Sphere"), new($"r{shape}", BodyRadius)]).SetAll(At($"p{shape}?", middle));
        }
    }

    static void ReportArea(Player player, Vector3 center, float radius)
    {
        if (!player.State<Watch>().IsOn)
            return;
        Quaternion facing = player.Rotation;
        // The turn about the upright axis is applied first and the caster's facing after it, so
        // Rim(0) lies straight ahead of the caster and the other two a third of a circle to either
        // side.
        Vector3 Rim(float yaw) => center + facing * Quaternion.Euler(0, yaw, 0) * Vector3.Forward * radius;
        player.Send("ability_targets_aoe", Fan(center, Rim(0), Rim(120), Rim(240)).SetAll(new Props
        {
            ["orientationx"] = facing.X,
            ["orientationy"] = facing.Y,
            ["orientationz"] = facing.Z,
            ["orientationw"] = facing.W,
            ["targetType"] = "AoE",
            ["targetSubType"] = "Enemy",
            ["minRange"] = 0f,
            ["maxRange"] = radius,
        }));
    }

    /// <summary>
    /// Sorted before the cut, so that a crowd loses its farthest creatures.
    /// </summary>
    List<Creature> Watched(Player player) => !player.InScene || !player.State<Watch>().IsOn ? [] :
    [
        .. World.Objects.OfType<Creature>()
            .Where(creature => creature.IsWithin(Nearby, player))
            .OrderBy(creature => creature.DistanceTo(player.Position)).Take(MostCreatures),
    ];

    void ReportObstacles(Player player) =>
        player.Send("DNM_colliders", new Props { ["clear"] = true }.SetList("num", Watched(player), WriteShape));

    void Report(Player player, Creature creature)
    {
        player.Send("mobposition", About(creature, creature.Position));
        ReportSight(player, creature);
        // First and Last throw on an empty list, so a creature that stands still must leave here.
        if (!creature.IsWalking)
            return;
        Vector3 next = creature.Waypoints.First(), goal = creature.Waypoints.Last();
        player.Send("mobdstposition", About(creature, goal));
        Vector3 heading = (next - creature.Position).Normalized;
        player.Send("debugMobMoveTarget", About(creature, next).SetAll(At("d?", heading, "xyz")));
        player.Send("pathPoints",
            new Props().SetList("numPoints", creature.Waypoints, (props, i, point) => props.SetAll(At($"p{i}?", point))));
        // Without a foe, loc1 is the end of the path; loc2 is the next waypoint either way.
        WorldObject? foe = World.Feature<Creatures>().FoeOf(creature);
        player.Send("behavior_target", Fan(creature.Position, foe?.Position ?? goal, next));
    }

    /// <summary>The stand-in knows no walls, so only another creature can be in the way.</summary>
    void ReportSight(Player player, Creature creature)
    {
        Vector3 eye = creature.Position + Vector3.Up, seen = player.Position + Vector3.Up;
        // For each other creature, takes the point on the line that is as far from the eye as that
        // creature is from this one, and counts a hit if the two are less than BodyRadius apart.
        // The cast to a nullable makes FirstOrDefault give null for no hit, where a plain Vector3
        // would give the zero point.
        Vector3? hit = Watched(player).Where(other => other != creature)
            .Select(other => (Other: other, Point: eye.MovedTowards(seen, creature.DistanceTo(other.Position))))
            .Where(near => near.Other.DistanceTo(near.Point) < BodyRadius).Select(near => (Vector3?)near.Point).FirstOrDefault();
        Props ray = At("sP?", eye, "xyz").SetAll(At("eP?", seen, "xyz")).SetAll([new("hit", hit is not null)]);
        player.Send("DNM_visibility", hit is { } point ? ray.SetAll(At("hit?", point)) : ray);
    }

    sealed class Watch
    {
        public bool IsOn { get; set; }
    }
}
