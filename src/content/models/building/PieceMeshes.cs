/*
 * Builds the meshes of the pieces from boxes, slabs and rods, with a callback that draws into a
 * MeshBuilder. The three kinds of wall share Framing for beams, posts and braces, and close what
 * lies between with Plaster. Sizes here are also rules of the game: Pieces derives colliders,
 * snapping and blocking volumes from these constants and from the bounds of the meshes, so
 * changing one changes how pieces fit together.
 */
namespace Vorlesk.Content;

/// <summary>The shapes of what players build. Walls and fences run along X, with the origin at the middle of the foot.</summary>
static class PieceMeshes
{
    /// <summary>The side of a foundation, and the length of a wall.</summary>
    public const float Bay = 4;

    public const float FloorHeight = 0.3f, WallHeight = 2.7f, WallThickness = 0.24f;
    public const float FenceLength = 2, FenceHeight = 1.1f;

    /// <summary>
    /// Infill is thinner than Beam, so the timber stands (0.2 - 0.14) / 2 = 0.03 proud of the
    /// plaster on both faces.
    /// </summary>
    const float Half = Bay / 2, Beam = 0.2f, Infill = 0.14f, Rise = 1.5f;

    /// <summary>
    /// Static initialisers run in the order of the text, so the colours must stay above the meshes
    /// that are painted with them.
    /// </summary>
    static readonly Color frame = Palette.Timber.Shaded(0.8f), planks = Palette.Timber.Shaded(1.4f);
    static readonly Color stone = Palette.Rock.Shaded(1.25f);

    public static Mesh Footing { get; } = MeshBuilder.Build("Footing", m => m.Paint(stone, mottle: 0.1f).Around(4, _ =>
    {
        // Five blocks at a pitch of 0.8 run from -1.99 to 1.99 with gaps of 0.02, and Around
        // repeats the row for the four sides.
        for (int block = -2; block <= 2; block++)
            m.Box(new(block * 0.8f, 0.11f, Half - 0.15f), new(0.78f, 0.32f, 0.3f));
    }));

    /// <summary>A little short of the footing, so that two foundations can lie side by side.</summary>
    public static Mesh Floor { get; } = MeshBuilder.Build("Floor", m =>
    {
        const int Boards = 10;
        const float Side = Bay - 0.1f, Board = Side / Boards;
        for (int i = 0; i < Boards; i++)
        {
            // With a side of 3.9 a board is 0.39 wide, and the first is centred at 0.195 - 1.95 =
            // -1.755. The top comes out exactly at FloorHeight.
            m.Paint(planks.Shaded(i % 2 == 0 ? 1 : 0.9f))
                .Box(new((i + 0.5f) * Board - Side / 2, FloorHeight - 0.05f, 0), new(Board, 0.1f, Side));
        }
    });

    /// <summary>Buried, and as wide as walls on all edges. A foundation is measured with it, and so goes only where those fit.</summary>
    public static Mesh RoomForWalls { get; } = MeshBuilder.Build("Room for walls", m =>
    {
        // Two crossed strips are enough to give bounds of 4.24 by 4.24. Their tops lie at -0.03,
        // below the foot of the piece.
        const float Across = Bay + WallThickness, Height = 0.02f;
        Vector3 below = Vector3.Down * 2 * Height;
        m.Paint(stone).Box(below, new(Across, Height, Beam)).Box(below, new(Beam, Height, Across));
    });

    public static Mesh Wall { get; } = MeshBuilder.Build("Wall", m =>
    {
        Framing(m, postsAt: 0.65f);
        Plaster(m, 0, Bay, 0, WallHeight);
    });

    public static Mesh WindowWall { get; } = MeshBuilder.Build("Window wall", m =>
    {
        const float Side = 0.65f, Sill = 1, Head = 2.1f;
        Framing(m, postsAt: Side);
        // The panel fills the space from the post to the wall's end: centred at 1.325 and 1.35
        // wide, it spans 0.65 to 2. The two panels after it leave an opening from Sill to Head.
        m.Mirrored(() => Plaster(m, (Half + Side) / 2, Half - Side, 0, WallHeight));
        Plaster(m, 0, 2 * Side, 0, Sill);
        Plaster(m, 0, 2 * Side, Head, WallHeight);
        m.Paint(frame).Box(new(0, Sill, 0), new(1.5f, 0.1f, 0.36f)).Box(new(0, Head, 0), new(1.3f, 0.12f, 0.2f));
        m.Box(new(0, (Sill + Head) / 2, 0), new(0.05f, Head - Sill, 0.05f))
            .Box(new(0, (Sill + Head) / 2, 0), new(1.2f, 0.05f, 0.05f));
    });

    public static Mesh Doorway { get; } = MeshBuilder.Build("Doorway", m =>
    {
        // Side is the middle of a post. Half a beam is added so that the inner faces of the posts
        // are exactly DoorWidth apart.
        const float Side = Fixtures.DoorWidth / 2 + Beam / 2, Lintel = Fixtures.DoorHeight + 0.08f;
        // A sill would run across the doorway at the height of the feet.
        Framing(m, postsAt: Side, hasSill: false);
        m.Mirrored(() => Plaster(m, (Half + Side) / 2, Half - Side, 0, WallHeight));
        Plaster(m, 0, 2 * Side, Lintel, WallHeight);
        m.Paint(frame).Box(new(0, Lintel + 0.05f, 0), new(2 * Side, 0.14f, 0.22f));
    });

    /// <summary>Its origin is at the level of the floor.</summary>
    public static Mesh Roof { get; } = MeshBuilder.Build("Roof", m => m.At(new(0, WallHeight, 0), 90, () =>
    {
        const int Courses = 5;
        m.Paint(Palette.Plaster.Shaded(0.94f)).Slab(Bay + Infill, new(-Half, 0), new(Half, 0), new(0, Rise));
        // A course is (2, -1.5) * 1.2 / 5 = (0.48, -0.36). Five of them reach 2.4 from the ridge,
        // so the factor 1.2 makes eaves of 0.4 beyond the bay.
        Vector2 top = new(0, Rise), course = new Vector2(Half, -Rise) * 1.2f / Courses;
        m.Mirrored(() =>
        {
            for (int i = 0; i < Courses; i++)
            {
                Vector2 upper = top + course * i, lower = upper + course;
                // A course is 0.26 high at its lower edge and 0.16 at its upper, so each one ends
                // in a step of 0.1 above the next.
                m.Paint(Palette.Roof.Shaded(i % 2 == 0 ? 1 : 0.92f))
                    .Slab(Bay + 0.7f, upper, lower, lower + new Vector2(0, 0.26f), upper + new Vector2(0, 0.16f));
            }
        });
        // The upright is 0.1 longer than the plaster gable and so shows by 0.05 at both ends.
        m.Paint(frame).Box(new(0, Rise / 2, 0), new(Beam, Rise, Bay + WallThickness))
            .Box(new(0, Rise + 0.16f, 0), new(0.28f, 0.22f, Bay + 0.9f));
    }));

    /// <summary>The beams under a roof, which are narrow enough to fit between the walls.</summary>
    public static Mesh Joists { get; } = MeshBuilder.Build("Joists", m =>
    {
        // The joists end at 1.75 from the middle, short of the walls' inner faces at 1.88.
        for (int joist = -1; joist <= 1; joist++)
            m.Paint(frame).Box(new(joist * 1.2f, WallHeight - 0.05f, 0), new(0.16f, 0.16f, 3.5f));
    });

    public static Mesh RoofLantern { get; } = MeshBuilder.Build("Lantern", Furniture.Lantern);

    public static Mesh Fence { get; } = MeshBuilder.Build("Fence", m =>
    {
        m.Paint(Palette.Timber).Box(new(0, 0.35f, 0), new(FenceLength, 0.1f, 0.08f))
            .Box(new(0, 0.8f, 0), new(FenceLength, 0.1f, 0.08f));
        for (int pale = 0; pale < 6; pale++)
        {
            // Pales are a third apart, from -0.833 to 0.833. That leaves half a gap at each end,
            // so the spacing continues into a fence placed next to this one.
            m.Paint(planks, mottle: 0.08f).At(new((pale - 2.5f) / 3, 0, 0.05f), 0, () => m.Slab(
                0.05f, new(-0.11f, 0), new(0.11f, 0),
                new(0.11f, FenceHeight - 0.14f), new(0, FenceHeight), new(-0.11f, FenceHeight - 0.14f)));
        }
    });

    /// <summary>
    /// The heights build on each other: the top ends at 0.8, the cloth lies from there to 0.81, and
    /// the vessel starts at 0.81.
    /// </summary>
    public static Mesh Table { get; } = MeshBuilder.Build("Table", m => m
        .Paint(Palette.Timber.Shaded(1.15f)).Box(new(0, 0.76f, 0), new(1.4f, 0.08f, 0.8f))
        .Paint(frame).Box(new(0, 0.25f, 0), new(1.1f, 0.08f, 0.08f))
        .Mirrored(() => m.Box(new(0.55f, 0.38f, 0), new(0.1f, 0.7f, 0.3f)).Box(new(0.55f, 0.04f, 0), new(0.14f, 0.08f, 0.68f)))
        .Paint(Palette.Plaster).Box(new(0, 0.805f, 0), new(0.5f, 0.01f, 0.82f))
        .Paint(Palette.Water).Lathe(7, (0.81f, 0.07f), (0.92f, 0.11f), (1.06f, 0.06f)));

    public static Mesh WellRing { get; } = MeshBuilder.Build("Well ring", Furniture.WellRing);

    public static Mesh Well { get; } = MeshBuilder.Build("Well", Furniture.Well);

    /// <summary>Gashes and splinters, to lie over a fence.</summary>
    public static Mesh Damage { get; } = MeshBuilder.Build("Damage", m =>
    {
        (float X, float Y, float Tilt)[] gashes = [(-0.5f, 0.62f, 35), (0.17f, 0.5f, -50), (0.83f, 0.7f, 20)];
        // The gashes lie on the second, fourth and sixth pale of Fence, at about -0.5, 0.17 and
        // 0.83, and must move if the pales do.
        foreach ((float x, float y, float tilt) in gashes)
            m.Paint(Palette.Iron).At(new(x, y, 0.05f), new Vector3(0, 0, tilt), () => m.Box(default, new(0.06f, 0.3f, 0.07f)));
        m.Paint(Palette.Straw).At(new(-0.1f, 0.4f, 0), new Vector3(0, 0, 62), () => m.Box(default, new(0.14f, 1.2f, 0.24f)));
        Splinters(m, 6, 0.55f);
    });

    public static Mesh Debris { get; } = MeshBuilder.Build("Debris", m =>
    {
        Splinters(m, 7, 0.9f);
        // Each stone lies 0.15 farther out than the one before, from 0.3 to 0.75, so the heap does
        // not look regular.
        m.Paint(stone, mottle: 0.1f)
            .Around(4, i => m.Ball(new(0.2f, 0.08f, 0.3f + 0.15f * i), new(0.2f, 0.13f, 0.16f), 5, 3, 0.2f));
    });

    public static Mesh CornerPost { get; } = MeshBuilder.Build("Corner post", m => m
        .Paint(stone).Taper(new(0, -0.1f, 0), 0.3f, new(0.42f), new(0.32f))
        .Paint(planks).Taper(default, 1.3f, new(0.16f), new(0.13f))
        .Paint(Palette.Roof).Taper(new(0, 1.3f, 0), 0.16f, new(0.22f), new(0.02f))
        .Box(new(0, 1.08f, 0), new(0.17f, 0.14f, 0.17f)));

    /// <summary>A band round a box of one metre. It is very low, because a claim's height stretches it.</summary>
    public static Mesh Boundary { get; } = MeshBuilder.Build("Boundary", m => m.Around(4, _ => m
        .Sheet(new(-0.5f, 0, 0.5f), new(-0.5f, 0.007f, 0.5f), new(0.5f, 0.007f, 0.5f), new(0.5f, 0, 0.5f))
        .Sheet(new(-0.5f, 0.001f, 0.49f), new(-0.5f, 0.001f, 0.5f), new(0.5f, 0.001f, 0.5f), new(0.5f, 0.001f, 0.49f))));

    static void Framing(MeshBuilder m, float postsAt, bool hasSill = true)
    {
        m.Paint(frame).Box(new(0, WallHeight - Beam / 2, 0), new(Bay, Beam, Beam));
        m.Mirrored(() =>
        {
            // With a sill, the two mirrored halves start at 0 and meet in the middle; without one,
            // they start at the posts and leave the way free.
            float sillFrom = hasSill ? 0 : postsAt;
            m.Box(new((Half + sillFrom) / 2, Beam / 2, 0), new(Half - sillFrom, Beam, Beam));
            m.Box(new(Half, WallHeight / 2, 0), new(WallThickness, WallHeight, WallThickness));
            // The 0.01 keeps the post's faces out of the plane of the beams', where the two would
            // flicker.
            m.Box(new(postsAt, WallHeight / 2, 0), new(Beam, WallHeight, Beam - 0.01f));
            m.Rod(new(Half - 0.1f, Beam, 0), new(postsAt + 0.1f, WallHeight - Beam, 0), 0.085f);
        });
    }

    /// <summary>
    /// Taking 0.01 off the height keeps the panel's ends inside the frame: from 0 to 2.7 it really
    /// spans 0.005 to 2.695.
    /// </summary>
    static void Plaster(MeshBuilder m, float x, float width, float from, float to) =>
        m.Paint(Palette.Plaster).Box(new(x, (from + to) / 2, 0), new(width, to - from - 0.01f, Infill));

    /// <summary>
    /// The remainder by 3 varies height and distance without chance, so the mesh is the same each
    /// time. With a spread of 0.9 the distances are 0.45, 0.675 and 0.9.
    /// </summary>
    static void Splinters(MeshBuilder m, int count, float spread) => m.Paint(planks, mottle: 0.15f).Around(count, i =>
        m.At(new(0, 0.04f + 0.02f * (i % 3), spread * (0.5f + 0.25f * (i % 3))), i * 47,
            () => m.Box(default, new(spread, 0.04f, 0.1f))));
}
