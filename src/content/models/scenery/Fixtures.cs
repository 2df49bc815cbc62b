/*
 * Holds the models of a door, a chest, a waystone and a dry-stone wall. A door comes as a fixed
 * frame and a separate leaf, and a chest as a body and a lid, so that the moving part can turn
 * about its own origin. Everything but Wall is built once at type initialisation, in the order
 * written here: sizes and colours have to precede the meshes that use them, and DoorFrameParts has
 * to precede WholeDoor. Wall builds a new mesh for the length it is given.
 */
namespace Vorlesk.Content;

/// <summary>The models of what can be opened or used. A moving part has its hinge at its origin.</summary>
static class Fixtures
{
    public const float DoorWidth = 1.5f, DoorHeight = 2.2f;
    public const float WallHeight = 1.25f, WallThickness = 0.36f;

    public static readonly Vector3 ChestSize = new(1.1f, 0.5f, 0.66f);
    public static readonly Color Rune = Color.Hex(0xB07CFF);

    static readonly Color planks = Palette.Timber.Shaded(1.3f);

    public static Mesh DoorFrame { get; } = MeshBuilder.Build("Door frame", m => m
        .Paint(Palette.Timber.Shaded(0.8f))
        .Mirrored(() => m.Box(new(DoorWidth / 2 + 0.11f, 1.2f, 0), new(0.26f, 2.5f, 0.44f)))
        .Box(new(0, DoorHeight + 0.2f, 0), new(DoorWidth + 0.8f, 0.22f, 0.46f))
        .Paint(Palette.Roof).At(default, 90, () => m.Slab(DoorWidth + 1.1f, new(-0.55f, 2.5f), new(0.55f, 2.5f), new(0, 2.95f))));

    /// <summary>The posts and the little roof of the frame.</summary>
    public static Bounds[] DoorFrameParts { get; } =
    [
        Bounds.Around(new(-DoorWidth / 2 - 0.12f, 1.25f, 0), new(0.24f, 2.5f, 0.44f)),
        Bounds.Around(new(DoorWidth / 2 + 0.12f, 1.25f, 0), new(0.24f, 2.5f, 0.44f)),
        Bounds.Around(new(0, 2.7f, 0), new(DoorWidth + 1.1f, 0.5f, 1.1f)),
    ];

    /// <summary>The frame with its leaf, as the eye has to pass them.</summary>
    public static Mesh WholeDoor { get; } = MeshBuilder.Build("Whole door", m =>
    {
        // The leaf is centred on x = 0 here, as it stands when closed, whereas DoorLeaf starts at
        // its hinge.
        m.Box(new(0, DoorHeight / 2, 0), new(DoorWidth, DoorHeight, 0.1f));
        foreach (Bounds part in DoorFrameParts)
            m.Box(part.Center, part.Size);
    });

    public static Mesh DoorLeaf { get; } = MeshBuilder.Build("Leaf", m =>
    {
        const int Planks = 5;
        // Planks are 0.3 wide and their centres run from 0.15 to 1.35, so the leaf reaches from
        // the hinge at x = 0 to DoorWidth. To close the frame, it has to be placed half a
        // DoorWidth to the side.
        const float Plank = DoorWidth / Planks;
        for (int i = 0; i < Planks; i++)
        {
            m.Paint(planks.Shaded(i % 2 == 0 ? 1 : 0.9f))
                .Box(new((i + 0.5f) * Plank, DoorHeight / 2 + 0.05f, 0), new(Plank - 0.015f, DoorHeight, 0.08f));
        }

        // The iron straps are 0.11 thick against 0.08 for the planks, so they show on both sides
        // of the door.
        m.Paint(Palette.Iron).Box(new(0.6f, 0.5f, 0), new(1.2f, 0.1f, 0.11f)).Box(new(0.6f, 1.8f, 0), new(1.2f, 0.1f, 0.11f))
            .Paint(Palette.Brass).Box(new(DoorWidth - 0.2f, 1.1f, 0), new(0.07f, 0.22f, 0.2f));
    });

    /// <summary>
    /// The thin iron plate rises 0.005 above the top of the box, which keeps the two surfaces from
    /// flickering, and the flattened brass heap on it shows once the lid is up.
    /// </summary>
    public static Mesh Chest { get; } = MeshBuilder.Build("Coffer", m => m
        .Paint(planks, mottle: 0.06f).Box(Vector3.Up * ChestSize.Y / 2, ChestSize)
        .Paint(Palette.Iron).Mirrored(() => m.Box(new(0.38f, 0.24f, 0), new(0.1f, 0.5f, 0.7f)))
        .Box(new(0, ChestSize.Y, 0), new(0.96f, 0.01f, 0.52f))
        .Paint(Palette.Brass).Box(new(0, 0.38f, 0.34f), new(0.16f, 0.18f, 0.04f))
        .Ball(new(0, ChestSize.Y, 0), new(0.36f, 0.1f, 0.2f), 7, 3, 0.15f));

    /// <summary>
    /// Moving the lid forward by half the chest's depth puts its back edge at the origin, where it
    /// hinges.
    /// </summary>
    public static Mesh ChestLid { get; } = MeshBuilder.Build("Lid", m => m.At(new(0, 0, ChestSize.Z / 2), 0, () =>
    {
        // The profile is drawn across the chest and turned by 90 degrees, so its width runs along
        // X. The scale leaves that width alone: at 1.06 the iron bands wrap just outside the
        // planks, in line with the bands at 0.38 on the chest.
        void Arch(float x, float width, float scale) => m.At(new(x, 0, 0), new(0, 90, 0), new(scale, scale, 1), () => m
            .Slab(width, new(-0.33f, 0), new(0.33f, 0), new(0.29f, 0.16f), new(0.12f, 0.26f),
                new(-0.12f, 0.26f), new(-0.29f, 0.16f)));

        m.Paint(planks, mottle: 0.06f);
        Arch(0, ChestSize.X, 1);
        m.Paint(Palette.Iron).Mirrored(() => Arch(0.38f, 0.1f, 1.06f));
    }));

    /// <summary>
    /// The rune-coloured crystal starts at 2.25, above the cap that ends at 2.14, so it seems to
    /// float.
    /// </summary>
    public static Mesh Waystone { get; } = MeshBuilder.Build("Stone", m => m
        .Paint(Palette.Rock.Shaded(1.1f), mottle: 0.08f).Lathe(7, (-0.2f, 1), (0.18f, 0.92f))
        .Paint(Palette.Rock.Shaded(1.35f), mottle: 0.06f).Taper(default, 2, new(0.8f), new(0.5f))
        .Taper(new(0, 2, 0), 0.14f, new(0.72f), new(0.66f))
        .Paint(Rune).Lathe(4, (2.25f, 0.01f), (2.55f, 0.22f), (3.05f, 0.01f))
        .Around(4, _ => m.At(new(0, 1.3f, 0.3f), 0, () =>
            m.Slab(0.08f, new(0, -0.26f), new(0.13f, 0), new(0, 0.26f), new(-0.13f, 0)))));

    /// <summary>A dry-stone wall along X.</summary>
    public static Mesh Wall(float length) => MeshBuilder.Build("Wall", m =>
    {
        const int Courses = 4;
        for (int course = 0; course < Courses; course++)
        {
            // The added 1 keeps stones narrower than 0.7 and gives even a very short wall one per
            // course. Odd courses get one more, so that joints do not line up: a length of 3 gives
            // 5 stones of 0.6, then 6 of 0.5.
            int stones = (int)(length / 0.7f) + 1 + course % 2;
            for (int i = 0; i < stones; i++)
            {
                m.Paint(Palette.Rock.Shaded(1.25f + 0.14f * Noise.At(new(i, course, length)))).Box(
                    new(length * ((i + 0.5f) / stones - 0.5f), WallHeight * (course + 0.5f) / Courses, 0),
                    new(length / stones, WallHeight / Courses, WallThickness + 0.04f * ((i + course) % 2)));
            }
        }
    });
}
