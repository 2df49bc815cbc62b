/*
 * Builds the templates that spells show while casting, in flight, on impact and as shields. Each
 * public method here runs its whole construction at every call: it takes presets from the particle
 * helpers, overrides a few settings using with, turns each into an emitter and hands the layers to
 * Visual under one name. Steady, Forks and Burning hold settings of this class's own. Bubble alone
 * puts its object together by hand, because it needs a solid mesh and a listener that knows the
 * shield's name.
 */
using static Vorlesk.Content.EffectParts;
using static Vorlesk.Content.Particles;

namespace Vorlesk.Content;

/// <summary>
/// What spells look like. Added light washes out on sunlit grass, so the colours are deep, and fire and the shield have a body
/// that covers the ground behind them.
/// </summary>
static partial class SpellVisuals
{
    /// <summary>
    /// A spell in flight and its impact take the same colour (Fireball and FireBurst, BallLightning
    /// and Discharge, Lance and Shatter), so a change here shifts both together.
    /// </summary>
    static readonly Color fire = Color.Hex(0xFF3C08), lightning = Color.Hex(0x2A48FF), arcane = Color.Hex(0x9020FF);
    static readonly Color life = Color.Hex(0x30FF80), might = Color.Hex(0xFF7A10), ward = Color.Hex(0x4A90FF);

    /// <summary>
    /// Built for the first bubble and shared by later ones, so altering this mesh at run time would
    /// alter them all. The mottling gives the shell's slow turn something to show; an evenly
    /// painted ball would hardly seem to move.
    /// </summary>
    static readonly Lazy<Mesh> dome = new(() => MeshBuilder.Build("Bubble", mesh =>
        mesh.Paint(Color.White, mottle: 0.5f).Ball(default, new(0.95f, 1.15f, 0.95f), sides: 12, bands: 8)));

    /// <summary>
    /// Each read makes a new array. The last stop has alpha 0, so a flame darkens and fades out
    /// instead of vanishing when its life ends.
    /// </summary>
    static Color[] Burning =>
        [Color.Hex(0xFFE070), Color.Hex(0xFF8A18, 0.9f), fire.WithAlpha(0.7f), fire.Shaded(0.5f).WithAlpha(0)];

    /// <summary>Under a caster, for as long as the spell gathers.</summary>
    public static SceneObject Circle() => Visual("Casting circle",
        (Steady(arcane, size: 2.4f) with { Facing = ParticleFacing.Level }).Emitter(EffectTextures.Ring).Raised(GroundClearance),
        (Motes(arcane) with { Radius = 1, Lifetime = (0.5f, 0.9f), Rate = 30 }).Emitter(EffectTextures.Star));

    public static SceneObject HandGlow() => Visual("Hand glow",
        Steady(arcane, size: 0.7f).Emitter(),
        (Steady(Palette.Snow, size: 0.5f) with { Spin = (-200, 200) }).Emitter(EffectTextures.Star));

    /// <summary>
    /// The motes are a single puff: a burst of 10 and about 35 more (50 a second for 0.7 seconds),
    /// the last of them gone by 0.7 + 1.2 = 1.9 seconds.
    /// </summary>
    public static SceneObject Healing() => Visual("Healing",
        (Shockwave(life) with { Size = 3, Lifetime = 0.8f }).Emitter(EffectTextures.Ring).Raised(GroundClearance),
        (Flash(life.WithAlpha(0.8f)) with { Size = 3, Lifetime = 0.6f }).Emitter().Raised(1),
        (Motes(life) with { Loops = false, Duration = 0.7f, Burst = 10, Rate = 50, Lifetime = (0.8f, 1.2f), Size = (0.3f, 0.6f) })
            .Emitter(EffectTextures.Star).Raised(0.2f));

    /// <summary>
    /// With no burst, the rate of 7 over 0.6 seconds sends about four rings one after another.
    /// </summary>
    public static SceneObject Empowering() => Visual("Empowering",
        (Shockwave(might) with { Size = 2.2f, Burst = 0, Rate = 7, Duration = 0.6f, Shape = EmitterShape.Disc, Speed = 4 })
            .Emitter(EffectTextures.Ring),
        (Flash(might.WithAlpha(0.7f)) with { Size = 2.8f, Lifetime = 0.5f }).Emitter().Raised(1),
        (Motes(might) with
        {
            Loops = false,
            Duration = 0.5f,
            Rate = 70,
            Speed = (3, 5),
            Lifetime = 0.5f,
            Size = (0.1f, 0.18f),
            Facing = ParticleFacing.Flight,
        }).Emitter());

    /// <summary>Stays around a figure until the shield of that name ends.</summary>
    public static SceneObject Bubble(string shield)
    {
        // The low alpha keeps the figure visible through the shell, and drawing both sides shows
        // the far wall too, even to a camera inside.
        var skin = new Material(Shader.Blended) { Name = "Bubble", Color = Color.Hex(0x88C8FF, 0.26f), TwoSided = true };
        // The template carries the shield's name, so each differently named shield needs its own
        // call. Shell, ring and motes are children of the object with the listener and go when it
        // goes.
        return new SceneObject("Bubble").With<ShieldEndListener>(listener => listener.shieldName = shield).With(
            Landscape.Drawn(dome.Value, skin, castsShadows: false).With<VfxRotate>(spin => spin.RotationSpeed = 35).Raised(0.95f),
            (Flash(ward) with { Size = 3.6f, Lifetime = 0.4f }).Emitter(EffectTextures.Ring).Raised(0.95f),
            (Motes(ward) with { Radius = 0.85f, Rate = 6 }).Emitter(EffectTextures.Star).Raised(0.3f)).AsTemplate();
    }

    /// <summary>
    /// At 150 a second and 0.15 to 0.3 seconds of life, about 34 flames exist at once. Lowering
    /// either number thins the body of the ball.
    /// </summary>
    public static SceneObject Fireball() => Visual("Fireball",
        (Flames(fire) with { Rate = 150, Lifetime = (0.15f, 0.3f), Colors = Burning }).Cloud(),
        Steady(fire, size: 1.5f).Emitter(),
        Steady(Palette.Flame, size: 0.8f).Emitter(),
        Streak(fire, width: 0.6f, seconds: 0.2f));

    public static SceneObject FireBurst() => Visual("Fire burst",
        Soot(count: 6, radius: 0.4f).Cloud(),
        (Flash(fire) with { Size = 3.4f, Lifetime = 0.35f }).Emitter(),
        (Billow(count: 16, radius: 0.3f) with { Shape = EmitterShape.Ball }).Cloud(),
        Sparks(Palette.Flame).Emitter());

    /// <summary>
    /// Forks is set for one burst, so the burst is dropped and a looping rate put in its place, and
    /// the lower speed keeps the crackle close to the ball.
    /// </summary>
    public static SceneObject BallLightning() => Visual("Ball lightning",
        Steady(lightning, size: 1.2f).Emitter(),
        (Steady(Palette.Snow, size: 1.1f) with { Spin = (-900, 900) }).Emitter(EffectTextures.Star),
        (Forks(lightning) with { Burst = 0, Loops = true, Rate = 160, Speed = (2, 5) }).Emitter(),
        Streak(lightning, width: 0.4f, seconds: 0.22f),
        Streak(Palette.Snow, width: 0.1f, seconds: 0.18f));

    public static SceneObject Discharge() => Visual("Discharge",
        (Flash(lightning) with { Size = 3 }).Emitter(),
        (Flash(lightning) with { Size = 2.4f, Lifetime = 0.3f }).Emitter(EffectTextures.Ring),
        Forks(lightning).Emitter());

    /// <summary>
    /// Follows = false leaves each ring where it was born, so a flying lance draws a row of them,
    /// about seven at a time (22 × 0.3).
    /// </summary>
    public static SceneObject Lance() => Visual("Lance",
        Steady(arcane, size: 1.3f).Emitter(),
        Steady(Palette.Snow, size: 1).Emitter(EffectTextures.Star),
        (Flash(arcane) with { Burst = 0, Loops = true, Rate = 22, Size = 1, Lifetime = 0.3f, Follows = false })
            .Emitter(EffectTextures.Ring),
        Streak(arcane, width: 0.55f, seconds: 0.3f),
        Streak(Palette.Snow, width: 0.16f, seconds: 0.2f));

    public static SceneObject Shatter() => Visual("Shatter",
        (Flash(arcane) with { Size = 3.4f, Lifetime = 0.35f }).Emitter(),
        (Flash(arcane) with { Size = 3, Lifetime = 0.35f }).Emitter(EffectTextures.Ring),
        (Sparks(arcane) with { Burst = 26, Size = (0.3f, 0.5f), Facing = ParticleFacing.Camera }).Emitter(EffectTextures.Star));

    /// <summary>A glow that stays on its emitter and flickers a little.</summary>
    static ParticleSettings Steady(Color color, float size) => new()
    {
        Loops = true,
        Duration = 60,
        Burst = 1,
        Rate = 12,
        Lifetime = 0.25f,
        Speed = 0,
        Size = (size * 0.94f, size),
        Colors = [color.WithAlpha(0.8f), color.WithAlpha(0.6f), color.WithAlpha(0)],
        Follows = true,
    };

    /// <summary>
    /// Without gravity and with strong drag, the sparks dart out and slow down where they are
    /// instead of falling.
    /// </summary>
    static ParticleSettings Forks(Color color) =>
        Sparks(color) with { Burst = 28, Speed = (6, 12), Gravity = 0, Drag = 6, Lifetime = (0.12f, 0.3f) };
}
