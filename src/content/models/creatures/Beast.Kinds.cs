/*
 * Builds the wolf, boar and horse: each is a Beast made from joint positions in metres-like model
 * space, with a drawing method that shapes its hide. The drawing method is only stored at first;
 * it runs once per beast, when Figure first asks for the mesh. It binds a bone, sets a paint and
 * adds shapes, and both choices carry over to what follows, so the order of calls matters. The
 * joints and most of the shapes are separate numbers in the same space, so moving a joint means
 * moving the shapes bound to it as well.
 */
namespace Vorlesk.Content;

public sealed partial class Beast
{
    public static Beast Wolf { get; } = WolfOf(Palette.Rock.Shaded(0.92f), Palette.Iron.Shaded(1.3f));

    public static Beast Boar { get; } = new(
        "Boar", fore: new(0.19f, 0.46f, 0.28f), hind: new(0.17f, 0.46f, -0.42f),
        neck: new(0, 0.6f, 0.35f), head: new(0, 0.6f, 0.48f), tail: new(0, 0.66f, -0.64f), DrawBoar);

    /// <summary>
    /// BeastClips compares against this very instance to give a horse its hoof sounds. A beast from
    /// HorseOf is another object, even with the same colours.
    /// </summary>
    public static Beast Horse { get; } = HorseOf(Color.Hex(0x96592F), Palette.Timber.Shaded(0.4f));

    /// <summary>Where a rider's hips are, in the horse's space.</summary>
    public static Vector3 Saddle => new(0, 1.6f, 0);

    /// <summary>
    /// Each call makes a new beast with a mesh of its own, since the colours are captured by the
    /// drawing lambda. Only right legs are given; the shoulder's height, 0.62, also becomes the
    /// height of the Body bone.
    /// </summary>
    public static Beast WolfOf(Color coat, Color back) => new(
        "Wolf", fore: new(0.13f, 0.62f, 0.33f), hind: new(0.12f, 0.62f, -0.42f), neck: new(0, 0.74f, 0.4f),
        head: new(0, 0.86f, 0.62f), tail: new(0, 0.75f, -0.56f), (wolf, m) => DrawWolf(wolf, m, coat, back));

    /// <summary>
    /// The shoulder at 1.05 puts the fore knee at 0.525 and sets Height to 1.05, which scales the
    /// horse's clips.
    /// </summary>
    public static Beast HorseOf(Color coat, Color mane) => new(
        "Horse", fore: new(0.18f, 1.05f, 0.5f), hind: new(0.18f, 1.05f, -0.6f), neck: new(0, 1.3f, 0.55f),
        head: new(0, 1.88f, 0.98f), tail: new(0, 1.36f, -0.86f), (horse, m) => DrawHorse(horse, m, coat, mane));

    static void DrawWolf(Beast wolf, MeshBuilder m, Color coat, Color dark)
    {
        Color pale = Palette.Plaster.Shaded(0.92f);
        m.Bind(wolf.Skeleton.Rigid(Body)).Paint(coat, 0.07f);
        Lengthwise(m, 6, (-0.62f, 0.7f, 0.06f, 0.06f), (-0.45f, 0.68f, 0.14f, 0.14f), (-0.15f, 0.69f, 0.12f, 0.12f),
            (0.22f, 0.65f, 0.18f, 0.2f), (0.46f, 0.68f, 0.14f, 0.16f));
        // The dark strip barely breaks the surface: at z -0.1 it reaches 0.79 + 0.035 = 0.825,
        // while the coat's top there is about 0.815. A thinner or lower strip would sink into the
        // body.
        Lengthwise(m.Paint(dark, 0.08f), 4, (-0.5f, 0.8f, 0.04f, 0.02f), (-0.1f, 0.79f, 0.07f, 0.035f),
            (0.3f, 0.84f, 0.1f, 0.04f));
        // Legs binds joints of its own, so the neck has to bind again after it.
        wolf.Legs(m, coat, pale, pale.Shaded(0.85f), thigh: 0.085f, shin: 0.036f);

        m.Bind(wolf.Skeleton.Rigid(Neck)).Paint(coat.Shaded(1.1f), 0.1f)
            .Ball(new(0, 0.78f, 0.48f), new(0.19f, 0.2f, 0.2f), 7, 3, 0.16f);
        m.Paint(pale, 0.06f).Rod(new(0, 0.76f, 0.59f), new(0, 0.48f, 0.5f), 0.1f, 0.01f, sides: 5);

        m.Bind(wolf.Skeleton.Rigid(Head));
        Lengthwise(m.Paint(coat, 0.05f), 6, (0.56f, 0.88f, 0.1f, 0.09f), (0.7f, 0.88f, 0.115f, 0.1f),
            (0.8f, 0.86f, 0.06f, 0.055f), (0.96f, 0.835f, 0.035f, 0.03f));
        Lengthwise(m.Paint(pale), 4, (0.68f, 0.8f, 0.07f, 0.025f), (0.92f, 0.785f, 0.028f, 0.012f));
        m.Paint(Palette.Iron.Shaded(0.5f)).Box(new(0, 0.85f, 0.965f), new(0.045f, 0.035f, 0.035f));
        // Ear, eye and fang are given for the +X side only, and Mirrored supplies the other side.
        // Shapes on the centre line stay outside, or they would be drawn twice.
        m.Mirrored(() => m
            .Paint(dark).Rod(new(0.07f, 0.95f, 0.63f), new(0.1f, 1.11f, 0.62f), 0.035f, 0, sides: 3)
            .Paint(Palette.Flame).Sphere(new(0.066f, 0.915f, 0.755f), 0.016f, 4, 2)
            .Paint(Palette.Snow).Rod(new(0.03f, 0.815f, 0.91f), new(0.03f, 0.775f, 0.915f), 0.008f, 0, sides: 3));

        m.Bind(wolf.Skeleton.Rigid(Tail)).Paint(coat, 0.08f)
            .Tube(5, (new(0, 0.75f, -0.55f), 0.03f), (new(0, 0.66f, -0.76f), 0.07f), (new(0, 0.53f, -0.9f), 0.06f));
        // The pale tip starts at the tube's last point with the same radius, 0.06, so that no gap
        // shows. Change both together.
        m.Paint(pale).Rod(new(0, 0.53f, -0.9f), new(0, 0.4f, -1), 0.06f, 0, sides: 5);
    }

    static void DrawBoar(Beast boar, MeshBuilder m)
    {
        Color coat = Palette.Timber.Shaded(0.85f), bristle = Palette.Timber.Shaded(0.45f), snout = Color.Hex(0xC08A78);
        m.Bind(boar.Skeleton.Rigid(Body)).Paint(coat, 0.09f);
        Lengthwise(m, 8, (-0.67f, 0.55f, 0.1f, 0.11f), (-0.48f, 0.54f, 0.23f, 0.22f), (-0.1f, 0.56f, 0.27f, 0.27f),
            (0.25f, 0.6f, 0.28f, 0.33f), (0.48f, 0.58f, 0.21f, 0.24f));
        for (int i = 0; i < 7; i++)
        {
            // Roots are highest at i = 1 (0.88) and fall away on both sides, to 0.844 at i = 0 and
            // 0.70 at i = 6, roughly following the back. They lie under the skin, and the rods
            // shorten from 0.2 to 0.128 above the root towards the rump.
            Vector3 root = new(0, 0.88f - MathF.Abs(i - 1) * 0.036f, 0.38f - i * 0.13f);
            m.Paint(bristle, 0.15f)
                .Rod(root - new Vector3(0, 0.04f, 0), root + new Vector3(0, 0.2f - i * 0.012f, -0.09f), 0.06f, 0);
        }

        boar.Legs(m, coat, bristle.Shaded(1.3f), Palette.Iron, thigh: 0.11f, shin: 0.045f);

        // Nothing is bound to the boar's Neck, as this loft runs straight from the shoulders. Neck
        // turns still show, because Head is its child.
        m.Bind(boar.Skeleton.Rigid(Head));
        Lengthwise(m.Paint(coat.Shaded(0.88f), 0.07f), 6, (0.42f, 0.6f, 0.2f, 0.22f), (0.64f, 0.54f, 0.16f, 0.17f),
            (0.9f, 0.42f, 0.075f, 0.07f));
        // Slightly wider than the end of the head, 0.082 against 0.075, so the snout stands out as
        // a rim. The nostrils sit on its front at z 0.94.
        Lengthwise(m.Paint(snout), 6, (0.89f, 0.42f, 0.082f, 0.075f), (0.94f, 0.415f, 0.08f, 0.072f));
        m.Mirrored(() => m
            .Paint(Palette.Plaster)
                .Tube(4, (new(0.08f, 0.39f, 0.8f), 0.022f), (new(0.16f, 0.43f, 0.88f), 0.02f), (new(0.17f, 0.58f, 0.9f), 0))
            .Paint(bristle).Rod(new(0.13f, 0.72f, 0.52f), new(0.25f, 0.88f, 0.5f), 0.05f, 0, sides: 3)
            .Box(new(0.03f, 0.42f, 0.94f), new(0.025f, 0.04f, 0.01f))
            .Paint(Palette.Roof.Shaded(1.4f)).Sphere(new(0.125f, 0.615f, 0.68f), 0.018f, 4, 2));

        // The last radius is larger than the one before it, which makes the tuft.
        m.Bind(boar.Skeleton.Rigid(Tail)).Paint(bristle)
            .Tube(4, (new(0, 0.65f, -0.63f), 0.018f), (new(0, 0.62f, -0.75f), 0.012f), (new(0, 0.44f, -0.77f), 0.028f));
    }

    static void DrawHorse(Beast horse, MeshBuilder m, Color coat, Color mane)
    {
        Color tack = Palette.Timber.Shaded(0.62f);
        m.Bind(horse.Skeleton.Rigid(Body)).Paint(coat, 0.04f);
        Lengthwise(m, 8, (-0.9f, 1.22f, 0.12f, 0.14f), (-0.65f, 1.2f, 0.26f, 0.27f), (-0.1f, 1.15f, 0.25f, 0.28f),
            (0.45f, 1.17f, 0.25f, 0.31f), (0.76f, 1.19f, 0.14f, 0.19f));
        Lengthwise(m.Paint(Palette.Water.Shaded(0.85f)), 8, (-0.35f, 1.26f, 0.27f, 0.2f), (0.3f, 1.26f, 0.27f, 0.22f));
        // The ends rise to 1.60 and 1.62 and the seat between them lies at 1.51, a little below
        // the hips at Saddle.
        Lengthwise(m.Paint(tack), 6, (-0.26f, 1.53f, 0.13f, 0.07f), (-0.14f, 1.45f, 0.17f, 0.06f), (0.14f, 1.45f, 0.16f, 0.06f),
            (0.24f, 1.55f, 0.06f, 0.07f));
        // The girth keeps the tack paint from the saddle. Its half sizes, 0.275 and 0.305, just
        // exceed the barrel's, so it wraps around instead of vanishing inside.
        Lengthwise(m, 8, (-0.02f, 1.16f, 0.275f, 0.305f), (0.06f, 1.16f, 0.275f, 0.305f));
        horse.Legs(m, coat, Palette.Plaster, Palette.Iron, thigh: 0.135f, shin: 0.048f);

        m.Bind(horse.Skeleton.Rigid(Neck)).Paint(coat, 0.04f)
            .Loft(6, new(1.2f, 0.17f, 0.24f, Z: 0.55f), new(1.6f, 0.11f, 0.18f, Z: 0.78f), new(1.95f, 0.08f, 0.1f, Z: 0.96f));
        // Set behind the neck and partly in it: at height 1.45 the mane spans z 0.37 to 0.51, and
        // the neck's back edge is near 0.49.
        m.Paint(mane, 0.15f)
            .Loft(4, new(1.45f, 0.03f, 0.07f, Z: 0.44f), new(1.72f, 0.045f, 0.09f, Z: 0.62f), new(2.03f, 0.035f, 0.09f, Z: 0.9f));

        // Unlike the other parts, the head is drawn around its own joint and pitched 38 degrees
        // nose down, so it follows the joint if that moves. The muzzle's end at local z 0.53 comes
        // out near height 1.55 and z 1.40.
        m.Bind(horse.Skeleton.Rigid(Head)).At(horse.Skeleton[Head], new Vector3(38, 0, 0), () =>
        {
            Lengthwise(m.Paint(coat, 0.03f), 6, (-0.08f, 0.02f, 0.07f, 0.08f), (0.12f, 0, 0.095f, 0.125f),
                (0.42f, 0.01f, 0.058f, 0.07f));
            Lengthwise(m.Paint(mane.Shaded(1.4f)), 6, (0.42f, 0.01f, 0.06f, 0.072f), (0.53f, 0.005f, 0.052f, 0.055f));
            Lengthwise(m.Paint(tack), 6, (0.33f, 0.008f, 0.075f, 0.094f), (0.36f, 0.008f, 0.072f, 0.089f));
            m.Paint(Palette.Plaster).Rod(new(0, 0.115f, 0.13f), new(0, 0.07f, 0.42f), 0.02f, 0.014f);
            m.Mirrored(() => m
                .Paint(coat.Shaded(0.8f)).Rod(new(0.055f, 0.07f, 0), new(0.075f, 0.2f, -0.11f), 0.028f, 0, sides: 3)
                .Paint(Palette.Iron.Shaded(0.5f)).Sphere(new(0.088f, 0.055f, 0.16f), 0.018f, 4, 2));
        });

        m.Bind(horse.Skeleton.Rigid(Tail)).Paint(mane, 0.15f)
            .Tube(5, (new(0, 1.36f, -0.85f), 0.035f), (new(0, 1.3f, -1.03f), 0.07f), (new(0, 0.9f, -1.12f), 0.085f),
                (new(0, 0.52f, -1.08f), 0.01f));
    }
}
