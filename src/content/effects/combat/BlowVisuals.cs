/*
 * Builds the visuals of blows, arrows and quick moves as templates, which CoordinatedEffects puts
 * into its effects. Visual gathers the parts under one object: particles varied from ready-made
 * settings, trails, and flat crescents that a clip swings round. Each call makes new objects,
 * while the two sweep clips are shared.
 */
using static Vorlesk.Content.EffectParts;
using static Vorlesk.Content.Particles;

namespace Vorlesk.Content;

/// <summary>What weapons and feet stir up.</summary>
static class BlowVisuals
{
    static readonly Color ember = Color.Hex(0xFF5A18), steel = Color.Hex(0xC0B8FF);

    /// <summary>
    /// Both turn the same way, as the signs agree: cut by 130 degrees, spin by one and a quarter
    /// turns.
    /// </summary>
    static readonly MotionClip cut = Sweeping(degrees: -130, seconds: 0.24f), spin = Sweeping(degrees: -450, seconds: 0.42f);

    /// <summary>A slanting cut in front of the figure, from its right shoulder down.</summary>
    public static SceneObject Slash()
    {
        // The tilt has an object of its own, so the arc inside still swings about its own upright
        // axis and the whole plane leans with it.
        SceneObject slant = new SceneObject("Slant") { LocalPosition = new(0, 1, 0.2f), LocalAngles = new(0, 0, 28) };
        return Visual("Slash", slant.With(Arc(cut, from: 50, radius: 1.5f, steel)));
    }

    /// <summary>
    /// The arcs start 180 degrees apart, so they chase each other, and differ in height so as not
    /// to share a plane.
    /// </summary>
    public static SceneObject Whirl() => Visual("Whirl",
        Arc(spin, from: 60, radius: 2.9f, ember).Raised(1),
        Arc(spin, from: 240, radius: 2.2f, steel).Raised(1.1f),
        (Shockwave(ember.WithAlpha(0.6f)) with { Size = 8.5f }).Emitter(EffectTextures.Ring).Raised(GroundClearance),
        DustRing(radius: 1.2f, speed: 7).Cloud().Raised(0.25f));

    /// <summary>On the side of the body that +Z points to, where the body does not hide it.</summary>
    public static SceneObject Impact() => Visual("Impact", new SceneObject("Wound").At(Vector3.Forward * 0.35f).With(
        (Flash(ember) with { Size = 1.3f, Lifetime = 0.2f }).Emitter(),
        (Flash(Palette.Flame) with { Size = 2.2f, Lifetime = 0.22f, Spin = (-60, 60) }).Emitter(EffectTextures.Star),
        Sparks(ember).Emitter()));

    public static SceneObject Arrow() =>
        Visual("Arrow", Landscape.Drawn(Arms.Arrow).Scaled(1.4f), Streak(Palette.Snow, width: 0.14f, seconds: 0.16f));

    /// <summary>Kicked up along the way.</summary>
    public static SceneObject Dust(float seconds) => Visual("Dust",
        (DustRing(radius: 0.2f, speed: 1.2f) with { Burst = 4, Rate = 36, Duration = seconds }).Cloud().Raised(0.2f));

    public static SceneObject TakeOff() => Visual("Take-off",
        DustRing(radius: 0.3f, speed: 3.5f).Cloud().Raised(0.2f),
        (Shockwave(steel.WithAlpha(0.7f)) with { Size = 3 }).Emitter(EffectTextures.Ring).Raised(GroundClearance));

    public static SceneObject Slipstream() => Visual("Slipstream", Streak(steel.WithAlpha(0.45f), width: 0.6f, seconds: 0.3f));

    /// <summary>
    /// Keys are fractions of the clip. The turn fills the first 95%, which is 0.228 of cut's 0.24
    /// seconds, and the rest shrinks the crescent to nothing; otherwise it would hang in the air at
    /// the end of its swing.
    /// </summary>
    static MotionClip Sweeping(float degrees, float seconds) => ClipBuilder.Once("Sweep", seconds)
        .Key(0.95f, ("Pivot", 0, degrees, 0))
        .Key(1, ("Pivot", 0, degrees, 0), BonePose.Resize("Pivot", 0));

    /// <summary>A level crescent that swings about the origin, beginning at a yaw.</summary>
    static SceneObject Arc(MotionClip sweep, float from, float radius, Color color)
    {
        var light = new Material(Shader.Additive) { Color = color, Texture = EffectTextures.Crescent, TwoSided = true };
        // Scaled by the diameter, since the quad is centred on the axis that it swings about.
        SceneObject wake = Landscape.Drawn(Mesh.Quad, light, castsShadows: false).Scaled(2 * radius);
        wake.LocalAngles = new(90, 0, 0);
        // The starting yaw is on the outer object and the clip turns the child, so they add up:
        // from 50, cut ends at 50 - 130 = -80. The child's name must be the one that Sweeping
        // uses.
        return new SceneObject("Arc").At(default, from).With<ClipPlayer>(player => player.DefaultClip = sweep)
            .With(new SceneObject("Pivot").With(wake));
    }
}
