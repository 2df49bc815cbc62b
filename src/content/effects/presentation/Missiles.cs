/*
 * Holds the arrow and bolt templates. Each has its own look and flight values, and both pass
 * through Missile, which adds the body, the projectile and the hit collider before the model
 * becomes a template.
 */
namespace Vorlesk.Content;

/// <summary>The templates of what a bow and a staff launch.</summary>
static class Missiles
{
    static readonly Color arcane = Color.Hex(0x7FD8FF);
    static readonly GameLocal<SceneObject> arrow = new(BuildArrow), bolt = new(BuildBolt);

    public static SceneObject Arrow => arrow.Value;

    public static SceneObject Bolt => bolt.Value;

    static SceneObject BuildArrow() => Missile(
        Landscape.Drawn(Arms.Arrow).With(Streak(Palette.Snow.WithAlpha(0.6f), width: 0.06f)),
        arrow =>
        {
            arrow.speed = 30;
            arrow.sideAngle = 2;
            arrow.upAngle = 8;
        });

    static SceneObject BuildBolt()
    {
        SceneObject core = (Particles.Flames(arcane) with { Follows = true, Speed = 0, Radius = 0.03f, Burst = 3 }).Emitter();
        return Missile(new SceneObject("Bolt").With(core, Streak(arcane, width: 0.28f)), bolt =>
        {
            bolt.speed = 18;
            bolt.flash = (Particles.Flash(arcane) with { Size = 1 }).Emitter().AsTemplate();
        });
    }

    // A trigger is felt only where a body carries it about.
    static SceneObject Missile(SceneObject model, Action<TargetProjectile> setUp)
    {
        // Held and weightless, so that physics does not pull the missile off the course its
        // projectile component gives it.
        model.Add<FallingBody>(body =>
        {
            body.IsHeld = true;
            body.HasGravity = false;
        });
        // The collider is assigned after setUp has run, so a value set there would be overwritten.
        model.Add(setUp).jmafCollider = Figures.AddHitCollider(model, Vector3.Zero, radius: 0.3f);
        return model.AsTemplate();
    }

    /// <summary>
    /// At 0.15 seconds the arrow, at speed 30, trails 4.5 units and the bolt, at 18, trails 2.7.
    /// </summary>
    static SceneObject Streak(Color color, float width) => EffectParts.Streak(color, width, seconds: 0.15f);
}
