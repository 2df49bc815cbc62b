namespace Zuvan;

/// <summary>A projectile that flies to a point in the world, or to a claim's building, at the speed of its ability.</summary>
public sealed class CoordProjectile3DEffect : ProjectileEffect
{
    Vector3 destinationPosition;

    protected override string NoAppearance => "ZuvanMobAppearance is null";

    protected override Vector3? GoalOf(ProjectileObject flight) =>
        flight.targetTransform.OrNone?.Position ?? flight.destinationPosition;

    protected override void Begin(Props props)
    {
        destinationPosition = props.Get("dpoint", destinationPosition);

        // At no speed it would hang in the air for ever.
        if (props.ContainsKey("abilityID") &&
            ZuvanPrefabManager.Instance?.GetAbilityPrefab(props.Int("abilityID")) is { speed: > 0 } ability)
            speed = ability.speed;
        base.Begin(props);
    }

    protected override void Launch()
    {
        if (CasterNode is not { } caster)
            return;
        SceneObject? building = Building;
        if (building is not null)
        {
            destinationPosition = building.Position;
            positionAdd = Vector3.Up * hitSlotAdditionalY;
        }

        if (MakeProjectile(caster, AimsAtBuilding ? building?.Position : destinationPosition) is { } projectile)
            Release(new(projectile) { targetTransform = targetTransform, destinationPosition = destinationPosition }, caster);
    }
}
