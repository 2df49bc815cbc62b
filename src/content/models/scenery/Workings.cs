/*
 * Builds the meshes of a plant, an anvil, a cauldron and two tools once, and a vein of ore for
 * whichever colour is asked for. The tools have their origin in the hand and their handle along
 * +Y, while the rest stand on theirs. Parts are stacked by plain heights, so raising one means
 * raising what rests on it.
 */
namespace Vorlesk.Content;

/// <summary>What is gathered from or crafted at, and the tools for it.</summary>
static class Workings
{
    /// <summary>
    /// These colours come before the meshes because static initialisers run in the order of the
    /// text, and some of the meshes read them.
    /// </summary>
    public static readonly Color Rust = Color.Hex(0xD9803E), Silver = Color.Hex(0xEAF1FA), Ruby = Color.Hex(0xE0344E);
    public static readonly Color Leaf = Color.Hex(0x3FBF8A), Brew = Color.Hex(0x8FE05A);

    /// <summary>How far from the hand a pick's head is.</summary>
    public const float PickLength = 0.72f;

    /// <summary>
    /// Leaves tilt by 28 and 44 degrees in turn about their foot, and three shades go round, so
    /// that neighbours rarely look alike.
    /// </summary>
    public static Mesh Marshleaf { get; } = MeshBuilder.Build("Plant", m => m
        .Around(7, i => m.Paint(Leaf.Shaded(0.8f + 0.1f * (i % 3))).At(default, new Vector3(28 + 16 * (i % 2), 0, 0), () =>
            m.Slab(0.02f, new(0.02f, 0), new(0.17f, 0.5f), new(0, 0.95f), new(-0.17f, 0.5f), new(-0.02f, 0))))
        .Around(3, i => m
            .Paint(Leaf.Shaded(0.7f)).Rod(default, new(0, 0.95f + 0.1f * i, 0.16f), 0.02f)
            .Paint(Palette.Snow).Ball(new(0, 1 + 0.1f * i, 0.17f), new(0.07f, 0.1f, 0.07f))));

    /// <summary>
    /// Each part starts where the last one ends: 0.45, 0.63, 0.77, and 0.89 for the glowing bar.
    /// </summary>
    public static Mesh Anvil { get; } = MeshBuilder.Build("Anvil", m => m
        .Paint(Palette.Timber, mottle: 0.1f).Lathe(8, (0, 0.46f), (0.1f, 0.39f), (0.45f, 0.37f))
        .Paint(Palette.Iron.Shaded(1.6f)).Taper(new(0, 0.45f, 0), 0.18f, new(0.5f, 0.36f), new(0.24f, 0.18f))
        .Taper(new(0, 0.63f, 0), 0.14f, new(0.24f, 0.18f), new(0.62f, 0.28f))
        .Paint(Palette.Steel.Shaded(0.75f)).Box(new(0, 0.83f, 0), new(0.7f, 0.12f, 0.3f))
        .Rod(new(0.35f, 0.81f, 0), new(0.72f, 0.86f, 0), 0.09f, 0.01f, sides: 6)
        .Paint(Rust).Box(new(-0.05f, 0.91f, 0), new(0.28f, 0.04f, 0.08f)));

    /// <summary>
    /// The brew ends at 1.075, just above the rim at 1.06, so that it can be seen.
    /// </summary>
    public static Mesh Cauldron { get; } = MeshBuilder.Build("Cauldron", m => m
        .Paint(Palette.Iron.Shaded(1.4f)).Lathe(10, (0.28f, 0.25f), (0.45f, 0.55f), (0.75f, 0.62f), (1, 0.5f), (1.06f, 0.58f))
        .Around(3, _ => m.Rod(new(0, 0.5f, 0.45f), new(0, 0, 0.62f), 0.06f, 0.04f))
        .Paint(Brew).Lathe(10, (1.05f, 0.49f), (1.075f, 0.47f))
        .Paint(Palette.Timber.Shaded(0.7f)).Around(5, _ => m.Rod(new(0, 0.14f, 0.05f), new(0.1f, 0.05f, 0.55f), 0.06f)));

    /// <summary>
    /// The handle runs on 0.05 past the head, whose two points droop by 0.09.
    /// </summary>
    public static Mesh Pick { get; } = MeshBuilder.Build("Pick", m => m
        .Paint(Palette.Timber).Lathe(5, (-0.16f, 0.022f), (PickLength + 0.05f, 0.02f))
        .Paint(Palette.Steel).Around(2, _ => m.Rod(new(0, PickLength, 0), new(0, PickLength - 0.09f, 0.32f), 0.045f, 0.005f)));

    public static Mesh Hammer { get; } = MeshBuilder.Build("Hammer", m => m
        .Paint(Palette.Timber).Lathe(5, (-0.1f, 0.022f), (0.42f, 0.02f))
        .Paint(Palette.Steel).Box(new(0, 0.42f, 0), new(0.1f, 0.1f, 0.22f)));

    /// <summary>
    /// The spikes start inside the rock and come out at three slopes: their tips are at heights of
    /// 0.6, 0.98 and 1.36, and 1.05, 0.78 and 0.51 out from the middle.
    /// </summary>
    public static Mesh Vein(Color ore) => MeshBuilder.Build("Vein", m => m
        .Paint(Palette.Rock.Shaded(0.85f), mottle: 0.1f)
        .Ball(new(0, 0.35f, 0), new(0.85f, 0.85f, 0.75f), sides: 7, roughness: 0.16f)
        .Ball(new(0.7f, 0.1f, 0.35f), new(0.4f), roughness: 0.2f)
        .Paint(ore, mottle: 0.08f).Around(7, i =>
            m.Rod(new(0, 0.35f, 0.2f), new(0, 0.6f + 0.38f * (i % 3), 1.05f - 0.27f * (i % 3)), 0.3f, 0.07f, sides: 5)));
}
