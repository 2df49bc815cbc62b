/*
 * Sets traps in front of their owners and springs them. Set spawns an anchor object, announces the
 * trap on it and adds it to the list, which OnTick then checks for foes within the radius. A trap
 * strikes at most once, since it leaves both the list and the world before the blow.
 */
namespace Vorlesk.StandIn;

/// <summary>A trap is an object with no model of its own: the "Trap" message hangs one on it.</summary>
public sealed class Traps : CombatFeature
{
    const string Model = "Assets/Resources/Traps/Snare.prefab";
    const float Radius = 1.5f;
    const double ArmingSeconds = 1, LifeSeconds = 60;

    /// <summary>A little to the side, or its owner would hide it from the camera.</summary>
    static readonly Vector3 ahead = new(1, 0, 2.5f);

    readonly List<Trap> traps = [];

    public void Set(Player owner, AbilityRow ability)
    {
        Vector3 point = owner.Position + owner.Rotation * ahead;
        WorldObject body = World.Spawn(new WorldObject(ability.Name, "Traps/Anchor")
        {
            Type = ObjectNodeType.Prop,
            Scene = owner.Scene,
            Position = point,
            FollowsTerrain = false,
            Properties = { ["targetable"] = false },
        });
        body.Broadcast(
            "Trap", new() { ["name"] = ability.Name, ["oid"] = OID.fromLong(body.Oid), ["point"] = point, ["model"] = Model });
        traps.Add(new(body, owner, ability, World.Now));
    }

    protected internal override void OnTick(float seconds)
    {
        // FindAll returns a new list, so traps can be removed from the field during the loop.
        foreach (Trap trap in traps.FindAll(trap => World.Now > trap.SetAt + ArmingSeconds))
        {
            WorldObject? caught = Combat.FoesAround(trap.Owner, trap.Body.Position, Radius).FirstOrDefault();
            // An empty trap stays until its 60 seconds are over or its owner is in another scene.
            if (caught is null && World.Now < trap.SetAt + LifeSeconds && trap.Owner.Scene == trap.Body.Scene)
                continue;
            traps.Remove(trap);
            World.Remove(trap.Body);
            // A trap that goes because its owner changed scene must not strike someone found
            // elsewhere.
            if (caught is not null && caught.Scene == trap.Body.Scene)
                Combat.Strike(trap.Owner, caught, trap.Ability);
        }
    }

    sealed record Trap(WorldObject Body, Player Owner, AbilityRow Ability, double SetAt);
}
