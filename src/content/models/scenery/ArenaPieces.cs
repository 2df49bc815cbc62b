/*
 * Builds the meshes of an arena: wall, portcullis, gatehouse, stand and sand floor. Wall and
 * Portcullis are made once, when the type is initialised, and shared by whoever reads them. The
 * others depend on a colour or radius and build a new mesh at each call. The shared constants make
 * the pieces fit together, so a changed size carries through to its neighbours.
 */
namespace Vorlesk.Content;

/// <summary>What the arena is built of. Each piece lies along X and faces +Z.</summary>
static class ArenaPieces
{
    public const float WallLength = 5, WallHeight = 1.7f, WallThickness = 0.7f;
    public const float GateWidth = 4.4f, GateHeight = 2.9f;

    /// <summary>
    /// Static initialisers run from top to bottom, so this colour has to stay above the meshes that
    /// are painted with it.
    /// </summary>
    static readonly Color stone = Palette.Rock.Shaded(1.35f);

    /// <summary>
    /// The footing and coping stand out in front and behind but keep to WallLength, so walls set 5
    /// apart meet without overlapping. The pier in the middle rises to 2, which is 0.3 above the
    /// wall.
    /// </summary>
    public static Mesh Wall { get; } = MeshBuilder.Build("Arena wall", m => m
        .Paint(stone, mottle: 0.06f).Box(new(0, WallHeight / 2, 0), new(WallLength, WallHeight, WallThickness))
        .Paint(stone.Shaded(0.8f)).Box(new(0, 0.15f, 0), new(WallLength, 0.3f, WallThickness + 0.16f))
        .Box(new(0, 1, 0), new(0.8f, 2, 1))
        .Paint(stone.Shaded(1.12f)).Box(new(0, WallHeight, 0), new(WallLength, 0.16f, WallThickness + 0.2f)));

    public static Mesh Portcullis { get; } = MeshBuilder.Build("Portcullis", m =>
    {
        const int Bars = 9;
        m.Paint(Palette.Iron.Shaded(1.4f));
        for (int i = 0; i < Bars; i++)
        {
            // The half step centres the bars: for 9 of them x runs from -1.956 through 0 to 1.956,
            // with half a gap left at either side.
            float x = GateWidth * ((i + 0.5f) / Bars - 0.5f);
            // The second rod narrows from 0.06 to 0.005 on its way down to the ground, which makes
            // the spike.
            m.Rod(new(x, 0.3f, 0), new(x, GateHeight, 0), 0.04f).Rod(new(x, 0.3f, 0), new(x, 0, 0), 0.06f, 0.005f);
        }

        m.Paint(Palette.Timber).Box(new(0, 0.6f, 0), new(GateWidth, 0.14f, 0.14f))
            .Box(new(0, GateHeight - 0.2f, 0), new(GateWidth, 0.14f, 0.14f));
    });

    /// <summary>Two towers and a beam, tall enough to hold a raised portcullis, with a team's banners on both faces.</summary>
    public static Mesh Gatehouse(Color team) => MeshBuilder.Build("Gatehouse", m => m
        .Paint(Palette.Timber).Box(new(0, 2 * GateHeight + 0.3f, 0), new(GateWidth + 1, 0.4f, 0.5f))
        .Mirrored(() => m.At(new(GateWidth / 2 + 0.5f, 0, 0), 0, () => m
            .Paint(stone, mottle: 0.06f).Taper(default, 6.6f, new(1.2f), new(1))
            .Paint(team).Taper(new(0, 6.6f, 0), 1.1f, new(1.5f), new(0.02f)).Box(new(0, 4.2f, 0), new(0.6f, 2.2f, 1.2f)))));

    /// <summary>Tiers of benches that rise towards -Z, under pennants.</summary>
    public static Mesh Stand(Color pennants) => MeshBuilder.Build("Stand", m =>
    {
        const int Tiers = 4;
        for (int tier = 0; tier < Tiers; tier++)
        {
            // The tiers are 1.5, 2.05, 2.6 and 3.15 high. Each lies 0.9 behind the last and is 0.9
            // deep, so no gap opens between them.
            float height = 1.5f + 0.55f * tier;
            m.Paint(Palette.Timber.Shaded(0.85f)).Box(new(0, height / 2, -0.9f * tier), new(WallLength, height, 0.9f))
                .Paint(Palette.Timber.Shaded(1.45f), mottle: 0.08f)
                .Box(new(0, height + 0.05f, -0.9f * tier), new(WallLength + 0.2f, 0.1f, 0.7f));
        }

        m.Mirrored(() => m.At(new(WallLength / 2 - 0.2f, 0, -3), 0, () => m
            .Paint(Palette.Timber).Rod(default, new(0, 6.2f, 0), 0.06f)
            .Paint(pennants).Sheet(new(0, 6.1f, 0), new(-1.5f, 5.7f, 0.2f), new(0, 5.3f, 0))));
    });

    /// <summary>In narrow rings, so that the lamps light it evenly. One of them is darker, and marks the middle.</summary>
    public static Mesh Sand(float radius) => MeshBuilder.Build("Sand", m =>
    {
        const int Rings = 16, Mark = 4;
        Color sand = Palette.Path.LerpTo(Palette.Straw, 0.4f).LerpTo(Palette.Plaster, 0.25f);
        for (int ring = 1; ring <= Rings; ring++)
        {
            // A ring's inner edge is 0.001 higher than its outer one, which is just where the ring
            // inside it ends, so the surface joins up and falls gently from 0.04 in the middle to
            // 0.024 at the rim. With a radius of 16, the dark ring lies between 3 and 4.
            float outer = radius * ring / Rings, inner = radius * (ring - 1) / Rings, lift = 0.04f - 0.001f * ring;
            m.Paint(ring == Mark ? Palette.Path : sand, mottle: 0.025f)
                .Lathe(32, (lift, outer), (lift + 0.001f, inner), (-0.1f, inner));
        }
    });
}
