/*
 * Builds single rocks, ruins, a gate and a fire pit once each, as shared meshes, while Peaks makes
 * a ring of mountains for the distance it is given. Many parts are sunk into the ground or into
 * each other, so that no gap shows where they meet. Moving one therefore means checking its
 * neighbours.
 */
namespace Vorlesk.Content;

/// <summary>Rocks, and what earlier peoples made of them.</summary>
static class Stones
{
    /// <summary>
    /// Has to stay above the meshes that read it, as static initialisers run in the order of the
    /// text.
    /// </summary>
    static readonly Color dressed = Palette.Rock.LerpTo(Palette.Plaster, 0.3f);

    public static Mesh Boulder { get; } = MeshBuilder.Build("Boulder", m => m
        .Paint(Palette.Rock.Shaded(1.1f), mottle: 0.08f).Ball(new(0, 0.3f, 0), new(1, 0.85f, 0.8f), 6, 3, 0.22f)
        .Paint(Palette.Rock, mottle: 0.08f).Ball(new(0.95f, 0.05f, 0.5f), new(0.42f, 0.36f, 0.4f), 4, 3, 0.2f));

    public static Mesh Menhir { get; } = MeshBuilder.Build("Menhir", m => m
        .Paint(Palette.Rock.Shaded(1.1f), mottle: 0.1f)
        .Loft(5, new(-0.6f, 0.6f, 0.4f), new(1.6f, 0.62f, 0.38f, X: 0.06f), new(2.9f, 0.42f, 0.28f, X: 0.14f),
            new(3.3f, 0.14f, 0.12f, X: 0.26f)));

    /// <summary>
    /// The plinth ends at 0.4, where the shaft begins. A rough ball hides the flat top as a break,
    /// and the fallen piece, with a radius of 0.38 at a height of 0.3, lies 0.08 deep in the
    /// ground.
    /// </summary>
    public static Mesh BrokenColumn { get; } = MeshBuilder.Build("Broken column", m => m
        .Paint(dressed, mottle: 0.07f)
        .Box(new(0, 0.05f, 0), new(1.3f, 0.7f, 1.3f))
        .Lathe(8, (0.4f, 0.55f), (0.6f, 0.44f), (1.7f, 0.42f), (2.7f, 0.4f))
        .Ball(new(0.05f, 2.7f, 0), new(0.36f, 0.4f, 0.34f), 5, 3, 0.25f)
        .Rod(new(1.1f, 0.3f, 0.8f), new(1.9f, 0.3f, 1.4f), 0.38f, sides: 8));

    /// <summary>An arch with an opening 3 m wide, to be walked through along Z.</summary>
    public static Mesh Gate { get; } = MeshBuilder.Build("Gate", m =>
    {
        m.Paint(dressed.Shaded(0.9f), mottle: 0.08f).Lathe(10, (-0.4f, 3.3f), (0.06f, 3.2f));
        m.Mirrored(() =>
        {
            m.Paint(dressed, mottle: 0.1f).Taper(new(1.95f, 0, 0), 0.6f, new(1.3f, 1.4f), new(1.1f, 1.2f));
            // Three courses of 0.84 fill the height from 0.6 to 3.12. The middle one is 0.08
            // narrower and shallower, and the inner faces of the others are at 1.5, half of the
            // opening.
            for (int course = 0; course < 3; course++)
                m.Box(new(1.95f, 1.02f + course * 0.84f, 0), new(0.9f - course % 2 * 0.08f, 0.84f, 1 - course % 2 * 0.08f));
            m.Tube(4, (new(1.95f, 3.1f, 0), 0.42f), (new(1.65f, 4.1f, 0), 0.42f), (new(0.95f, 4.8f, 0), 0.42f),
                (new(0.2f, 5.05f, 0), 0.42f));
            // The middle course is 0.92 deep and this stone 0.98, so it stands out by 0.03 at the
            // front and at the back.
            m.Paint(Palette.Water.Shaded(1.5f))
                .At(new(1.95f, 1.86f, 0), new Vector3(0, 0, 45), () => m.Box(default, new(0.3f, 0.3f, 0.98f)));
        });
        // The two halves of the arch stop 0.2 short of the middle, and the keystone covers the gap
        // between them.
        m.Paint(Palette.Brass).Taper(new(0, 4.5f, 0), 1.2f, new(0.4f, 1), new(0.75f, 1.1f));
    });

    public static Mesh FirePit { get; } = MeshBuilder.Build("Fire pit", m => m
        .Paint(Palette.Iron).Lathe(7, (-0.1f, 0.75f), (0.04f, 0.7f))
        .Paint(Palette.Rock, mottle: 0.12f)
            .Around(8, i => m.Ball(new(0, 0.08f, 0.8f + i % 2 * 0.03f), new(0.26f, 0.2f, 0.18f), 4, 3, 0.2f))
        .Paint(Palette.Timber.Shaded(0.7f), mottle: 0.15f)
            .Around(5, _ => m.Rod(new(0, 0.02f, 0.55f), new(0, 0.6f, 0.06f), 0.07f, sides: 5)));

    /// <summary>A ring of snowy peaks around the origin, beyond the terrain's edge.</summary>
    public static Mesh Peaks(float distance) => MeshBuilder.Build("Peaks", m => m.Around(22, i =>
    {
        // The salt gives each use a roll of its own: 1 for height, 2 for width, 3 for distance and
        // 4 for the turn.
        float Roll(float salt) => Noise.At(new(i, salt, distance));
        float height = distance * (0.27f + 0.08f * Roll(1)), width = distance * (0.3f + 0.04f * Roll(2));
        Vector3[] Contour(float level, float spread, float ragged) =>
            [.. MeshBuilder.Outline(new Ring(level * height, spread * width), 7)
            .Select(corner => corner + new Vector3(Noise.At(corner), Noise.At(-corner), Noise.At(corner * 2)) * ragged * height)];

        // Kept in an array, since the rock ends and the snow begins on the very same corners. The
        // summit's spread of 0 draws its seven corners together into a point.
        Vector3[] snowLine = Contour(0.68f, 0.27f, 0.06f);
        m.At(new(0, 0, distance * (1 + 0.1f * Roll(3))), Roll(4) * 180, () => m
            .Paint(Palette.Rock.LerpTo(Palette.SkyTop, 0.15f), mottle: 0.08f)
                .Skin(Contour(-0.1f, 1, 0), Contour(0.35f, 0.56f, 0.07f), snowLine)
            .Paint(Palette.Snow, mottle: 0.03f).Skin(snowLine, Contour(1, 0, 0)));
    }));
}
