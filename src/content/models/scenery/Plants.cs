/*
 * Builds the meshes of trees, a bush, grasses, reeds and flowers once, when the class is
 * initialised, and hands out the same ones from then on. In each recipe a colour set by Paint
 * holds until the next Paint, so the order of the calls decides what gets which colour. Both
 * birches come from BirchIn and the flowers from FlowersIn, which take only a colour. Blade draws
 * the grass of tufts, swards, reeds and flowers, so a change to it shows in all of these.
 */
namespace Vorlesk.Content;

/// <summary>What grows. Each stands on its origin and reaches a little below it, so that it sits well on a slope.</summary>
static class Plants
{
    public static Mesh Pine { get; } = MeshBuilder.Build("Pine", m =>
    {
        m.Paint(Palette.Timber.Shaded(0.85f)).Lathe(4, (-0.6f, 0.26f), (1.8f, 0.16f));
        for (int tier = 0; tier < 4; tier++)
        {
            // A cone is 2.4 high but the next starts 1.35 further up, so they overlap by 1.05.
            // Tier 3 starts at 5.35 with a radius of 0.71 and ends at 7.75; from tier 5 on, the
            // radius would be negative.
            float foot = 1.3f + tier * 1.35f, radius = 1.85f - tier * 0.38f;
            m.Paint(Palette.Pine.LerpTo(Palette.Grass, tier * 0.09f), mottle: 0.08f)
                .At(default, tier * 25, () => m.Lathe(6, (foot, radius), (foot + 2.4f, 0)));
        }
    });

    /// <summary>For the mountainsides, where nobody comes close.</summary>
    public static Mesh FarPine { get; } = MeshBuilder.Build("Far pine", m => m
        .Paint(Palette.Pine, mottle: 0.08f).Lathe(5, (-0.3f, 1.9f), (5, 0))
        .Paint(Palette.Pine.LerpTo(Palette.Grass, 0.2f), mottle: 0.08f).Lathe(4, (3, 1.15f), (7.4f, 0)));

    public static Mesh Birch { get; } = BirchIn(Color.Hex(0x8DB850));

    public static Mesh GoldenBirch { get; } = BirchIn(Color.Hex(0xD0B84E));

    public static Mesh Bush { get; } = MeshBuilder.Build("Bush", m => m
        .Paint(Palette.Grass.Shaded(0.72f), mottle: 0.1f).Ball(new(0, 0.35f, 0), new(0.75f, 0.62f, 0.7f), 5, 3, 0.15f)
        .Paint(Palette.Grass.Shaded(0.85f), mottle: 0.1f).Ball(new(0.6f, 0.22f, 0.25f), new(0.45f, 0.42f, 0.45f), 4, 3, 0.15f));

    public static Mesh Tuft { get; } = MeshBuilder.Build("Tuft", DrawTuft);

    /// <summary>A tuft with shorter grass about it.</summary>
    public static Mesh Sward { get; } = MeshBuilder.Build("Sward", m =>
    {
        DrawTuft(m);
        for (int sprig = 0; sprig < 9; sprig++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, keep the nine sprigs from lining up, and
            // the square root spreads them evenly, from 0.3 away to 0.9.
            var (sin, cos) = MathF.SinCos(2.4f * sprig);
            float away = 0.3f * MathF.Sqrt(sprig + 1), height = 0.2f - 0.008f * sprig;
            m.Paint(Palette.Grass.LerpTo(Palette.DryGrass, 0.25f), mottle: 0.12f).At(new(sin * away, 0, cos * away), sprig * 77,
                () => m.Around(3, i => Blade(m, height + i * 0.03f, lean: 0.1f)));
        }
    });

    public static Mesh Reeds { get; } = MeshBuilder.Build("Reeds", m => m.Around(3, i =>
    {
        // Painted anew in each turn, since the turn before ended with Timber.
        Blade(m.Paint(Palette.Grass.Shaded(0.9f)), height: 1 + i * 0.15f, lean: 0.35f);
        Vector3 head = new(0.12f, 1.1f + i * 0.14f, 0.05f);
        m.Rod(default, head, 0.012f, sides: 3).Paint(Palette.Timber).Rod(head, head * 1.16f, 0.03f, sides: 3);
    }));

    public static IReadOnlyList<Mesh> Flowers { get; } =
        [FlowersIn(Palette.Snow), FlowersIn(Palette.Brass), FlowersIn(Color.Hex(0xA86FD8))];

    static Mesh BirchIn(Color leaves) => MeshBuilder.Build("Birch", m =>
    {
        m.Paint(Color.Hex(0xE9E6DC), mottle: 0.06f)
            .Tube(5, (new(0, -0.5f, 0), 0.17f), (new(0.08f, 1.8f, 0), 0.13f), (new(-0.1f, 4.2f, 0.1f), 0.07f));
        // The branch ends inside the leaf ball around (1, 3.7, 0.3), so the two have to move
        // together.
        m.Rod(new(0.08f, 2.1f, 0), new(0.9f, 3.5f, 0.3f), 0.06f, 0.03f, sides: 3);
        m.Paint(Palette.Iron);
        // The trunk leans 0.08 over a rise of 2.3, about 0.035 for each unit, and the marks follow
        // it: the one at 1.6 is moved by 0.0735.
        foreach (float y in (float[])[0.5f, 1.1f, 1.6f])
            m.At(new(0.035f * (y + 0.5f), y, 0), y * 216, () => m.Box(new(0, 0, 0.11f), new(0.16f, 0.05f, 0.11f)));
        m.Paint(leaves, mottle: 0.09f).Ball(new(-0.1f, 4.9f, 0), new(1.35f, 1.6f, 1.35f), 6, 4, 0.14f);
        m.Paint(leaves.Shaded(0.88f), mottle: 0.09f)
            .Ball(new(1, 3.7f, 0.3f), new(0.9f, 0.85f, 0.9f), 5, 3, 0.14f)
            .Ball(new(-0.9f, 3.6f, -0.4f), new(0.85f, 0.8f, 0.85f), 5, 3, 0.14f);
    });

    static Mesh FlowersIn(Color petals) => MeshBuilder.Build("Flowers", m => m.Around(3, i =>
    {
        // The blade's tip is at (0, height, lean), so the cup of petals starts 0.04 below it and
        // opens 0.02 above.
        float height = 0.26f + i * 0.07f, lean = 0.14f + i * 0.08f;
        Blade(m.Paint(Palette.Grass), height, lean);
        m.Paint(petals).At(new(0, height - 0.04f, lean), 0, () => m.Lathe(4, (0, 0), (0.06f, 0.045f)));
    }));

    static void DrawTuft(MeshBuilder m) => m
        .Paint(Palette.Grass.LerpTo(Palette.DryGrass, 0.45f).Shaded(1.12f), mottle: 0.1f)
        .Around(4, i => Blade(m, height: 0.3f + i * 0.05f, lean: 0.2f));

    /// <summary>
    /// A single triangle with its foot 0.05 below the ground, leaning towards +Z until the caller
    /// turns it.
    /// </summary>
    static void Blade(MeshBuilder m, float height, float lean) =>
        m.LitAsGround(() => m.Sheet(new(-0.045f, -0.05f, 0.04f), new(0.045f, -0.05f, 0.04f), new(0, height, lean)));
}
