/*
 * Launch runs once for each projectile: it makes one at the caster, lets TakeAim choose what it
 * homes on, and releases it into the flight loop, which asks GoalOf for the aim in each frame.
 */
namespace Zuvan;

/// <summary>A projectile that homes on a socket of the target, or on a claim's building.</summary>
public sealed class CoordProjectileEffect : ProjectileEffect
{
    public string targetSlot = "";

    protected override string NoAppearance => "ZuMobAppearance null";

    protected override Vector3? GoalOf(ProjectileObject flight) => flight.targetTransform.OrNone?.Position;

    protected override void Launch()
    {
        ZuvanObjectNode? victim = TargetNode;
        if (CasterNode is not { } caster || (victim is null && !AimsAtBuilding))
        {
            Owner.Destroy();
            return;
        }

        // This goal only sets how long the projectile may live. At 30 metres and a speed of 15,
        // with no return and no destroy delay, that is 2 + 1 seconds.
        SceneObject? goal = AimsAtBuilding ? Building : victim?.GameObject;
        if (MakeProjectile(caster, goal?.Position) is { } projectile && victim?.GameObject is not null && TakeAim(victim))
            Release(new(projectile) { targetTransform = targetTransform }, caster);
    }

    /// <summary>
    /// Must run before the ProjectileObject is built, which takes over targetTransform. The offset
    /// in positionAdd is shared by all flights.
    /// </summary>
    bool TakeAim(ZuvanObjectNode victim)
    {
        if (AimsAtBuilding)
        {
            if (Building is { } building)
            {
                targetTransform = building;
                positionAdd = Vector3.Up * hitSlotAdditionalY;
            }

            return true;
        }

        if (victim.Socket(targetSlot) is not { } socket)
            return false;
        targetTransform = socket;

        // The root is at the feet.
        if (socket == victim.Socket(RootSlot) && victim.Capsule is { } capsule)
            positionAdd = Vector3.Up * (capsule.Height / 2);
        return true;
    }
}
