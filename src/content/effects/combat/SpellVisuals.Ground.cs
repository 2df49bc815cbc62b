/*
 * Builds the visuals for spikes, rubble and the firestorm. The spikes are a mesh that a clip
 * pushes up and draws down again; the others are layers of particles, mostly ready-made settings
 * changed with "with". CoordinatedEffects picks them up as templates, and relies on two timings
 * from here: the length of the spikes' clip, and the fall time that it passes to FireRain.
 */
using static Vorlesk.Content.BonePose;
using static Vorlesk.Content.EffectParts;
using static Vorlesk.Content.Particles;

namespace Vorlesk.Content;

// What breaks out of the ground, or falls on it.
static partial class SpellVisuals
{
    /// <summary>
    /// Both the length of the clip and the life that the Spikes effect gives each object, so the
    /// two cannot drift apart.
    /// </summary>
    public const float SpikeSeconds = 1;

    /// <summary>
    /// Half the diameter of the circle in AreaMarker. The sizes of the storm's layers are fractions
    /// or multiples of it, so they grow along with it.
    /// </summary>
    const float StormRadius = 4;

    // The stones reach well below their foot, since a straight line does not follow the ground.
    static readonly Lazy<Mesh> stones = new(() => MeshBuilder.Build("Stones", mesh => mesh
        .Paint(Palette.Rock.LerpTo(Palette.Path, 0.45f), mottle: 0.2f)
        .Rod(new(0, -0.6f, 0), new(0.06f, 1.15f, 0.04f), 0.34f, 0, sides: 5)
        .Around(4, i => mesh.Rod(new(0, -0.5f, 0.05f), new(0.1f, 0.5f + 0.13f * (i % 3), 0.52f), 0.24f, 0))));

    /// <summary>
    /// The tallest stone reaches 1.15, so a shift of -1.3 hides it 0.15 below the ground. It shoots
    /// up a little too far in the first tenth, settles, stands until 65%, then sinks and shrinks
    /// away. "Stones" is the name that the mesh is built under, and has to match it.
    /// </summary>
    static readonly MotionClip erupt = ClipBuilder.Once("Erupt", SpikeSeconds).Stance(Shift("Stones", y: -1.3f))
        .Key(0.1f, Shift("Stones", y: 0.1f)).Hold(0.18f, 0.65f, Shift("Stones", y: 0))
        .Key(1, Shift("Stones", y: -1.3f), Resize("Stones", 0));

    /// <summary>
    /// The scale is on the outer object and the clip moves the child, so the rise scales as well:
    /// at 0.8 the top stands at 0.92, at 1.7 at about 1.96.
    /// </summary>
    public static SceneObject Spikes(float size) => new SceneObject("Spikes").Scaled(size)
        .With<ClipPlayer>(player => player.DefaultClip = erupt).With(Landscape.Drawn(stones.Value)).AsTemplate();

    public static SceneObject Rubble() =>
        (DustRing(radius: 0.3f, speed: 2) with { Burst = 6, Tilt = (40, 80) }).Cloud().AsTemplate();

    /// <summary>
    /// The dust is itself the topmost object, with the ring as its child, because the caller
    /// fetches the emitter from the top. Wrapping both in Visual would put an object without one
    /// there.
    /// </summary>
    public static SceneObject Quake() => DustRing(radius: 0.6f, speed: 5).Cloud()
        .With((Shockwave(might) with { Size = 4.5f }).Emitter(EffectTextures.Ring).Raised(GroundClearance)).AsTemplate();

    /// <summary>The first drops land after so many seconds.</summary>
    public static SceneObject FireRain(float fallTime)
    {
        const float Height = 8;
        // Speed times lifetime is always the height: a fall of 0.5 seconds gives 8 / 0.5 = 16, and
        // a drop dies as it reaches the ground. The fall time must therefore be above zero. A tilt
        // near 180 points straight down.
        ParticleSettings drops = new()
        {
            Burst = 8,
            Rate = 60,
            Duration = 0.7f,
            Shape = EmitterShape.Disc,
            Radius = StormRadius * 0.85f,
            Tilt = (176, 180),
            Lifetime = fallTime,
            Speed = Height / fallTime,
            Size = (0.45f, 0.8f),
            Facing = ParticleFacing.Flight,
            Colors = [fire.WithAlpha(0), fire, fire, fire.LerpTo(Palette.Flame, 0.5f)],
        };
        // Clearing the growth keeps the ring at one size, so it marks the area instead of
        // spreading like a shockwave.
        ParticleSettings warning = Shockwave(fire) with { Size = 2.15f * StormRadius, Lifetime = 1.4f, Growth = null };
        return Visual("Fire rain",
            drops.Cloud(EffectTextures.Glow).Raised(Height),
            (drops with { Size = (0.3f, 0.5f), Colors = Fading(Palette.Flame) }).Emitter().Raised(Height),
            (warning with { Colors = Fading(fire) }).Cloud(EffectTextures.Ring).Raised(GroundClearance));
    }

    /// <summary>
    /// Soot, a ring, two layers of flame and sparks. Where a layer has both a burst and a rate, it
    /// starts full and is then fed: 70 and 220 * 0.8 = 176 more for the main flames. The last of
    /// them die by 0.8 + 0.65 = 1.45 seconds, within the 2.5 that Firestorm allows.
    /// </summary>
    public static SceneObject Blaze() => Visual("Blaze",
        Soot(count: 14, radius: StormRadius * 0.7f).Cloud().Raised(1),
        (Shockwave(fire) with { Size = 2.4f * StormRadius }).Emitter(EffectTextures.Ring).Raised(2 * GroundClearance),
        (Billow(count: 70, StormRadius * 0.85f) with
        {
            Rate = 220,
            Duration = 0.8f,
            Facing = ParticleFacing.Flight,
            Speed = (4, 8),
            Size = (0.7f, 1.2f),
        }).Cloud(EffectTextures.Glow).Raised(0.2f),
        (Billow(count: 12, StormRadius * 0.8f) with { Rate = 35, Duration = 0.8f }).Emitter().Raised(0.6f),
        (Sparks(Palette.Flame) with
        {
            Shape = EmitterShape.Disc,
            Radius = StormRadius * 0.85f,
            Tilt = (0, 50),
            Rate = 90,
            Duration = 0.7f,
        }).Emitter());

    /// <summary>
    /// Turns the endless Flames into a single burst, keeping their disc, narrow tilt, upward pull
    /// and shrinking. A caller that sets a rate again has to give a duration with it.
    /// </summary>
    static ParticleSettings Billow(int count, float radius) => Flames(fire) with
    {
        Loops = false,
        Rate = 0,
        Burst = count,
        Radius = radius,
        Lifetime = (0.35f, 0.65f),
        Speed = (1.5f, 3.5f),
        Drag = 2,
        Size = (0.9f, 1.6f),
        Spin = (-120, 120),
        Colors = Burning,
    };

    /// <summary>
    /// Smoke as a single burst, with lives of about a second instead of 3 to 4, so that it clears
    /// along with the fire. The disc, spin and swelling stay.
    /// </summary>
    static ParticleSettings Soot(int count, float radius) => Smoke(Palette.Iron.WithAlpha(0.5f)) with
    {
        Loops = false,
        Rate = 0,
        Burst = count,
        Radius = radius,
        Lifetime = (0.8f, 1.15f),
        Speed = (1, 2),
        Size = (1.4f, 2.2f),
    };
}
