/*
 * Builds the weapon and shield meshes once, when the class is initialised, and keeps them in
 * static properties that models share. Blade, Stave and Rod make the swords, bows and staves from
 * the few measures and colours that differ, while the rest are shaped in place. The grip at the
 * origin and the length along +Y are relied on elsewhere: EquipmentDisplays places glows and
 * trails by height along that axis.
 */
namespace Vorlesk.Content;

/// <summary>
/// Weapons and shields. Each is gripped at its origin, with its length along +Y and its edge or belly towards +Z.
/// </summary>
public static class Arms
{
    /// <summary>
    /// Must stay above the meshes. Static initialisers run from top to bottom, and Blade and Stave
    /// read this colour, which would still be the default if it came later.
    /// </summary>
    static readonly Color grip = Palette.Timber.Shaded(0.6f);

    public static Mesh Sword { get; } = Blade("Sword", length: 0.78f, width: 0.036f, Palette.Steel);

    public static Mesh RustySword { get; } = Blade("Rusty sword", length: 0.7f, width: 0.036f, Palette.Rust);

    public static Mesh RuneSword { get; } = Blade("Rune sword", length: 0.78f, width: 0.036f, Palette.Frost);

    public static Mesh ValleyBlade { get; } =
        Blade("Valley blade", length: 0.78f, width: 0.036f, Palette.Steel.LerpTo(Palette.Grass, 0.4f));

    public static Mesh Dagger { get; } = Blade("Dagger", length: 0.34f, width: 0.026f, Palette.Steel);

    public static Mesh Greatsword { get; } = Blade("Greatsword", length: 1.15f, width: 0.055f, Palette.Steel);

    /// <summary>
    /// The head is drawn flat in x and y, then turned by -90 so that its x runs towards +Z, where
    /// the edge belongs. The corner at x 0.23 becomes the part that reaches furthest ahead of the
    /// haft.
    /// </summary>
    public static Mesh Axe { get; } = MeshBuilder.Build("Axe", m => m
        .Paint(Palette.Timber).Lathe(5, (-0.16f, 0.022f), (0.68f, 0.018f))
        .Paint(Palette.Iron).Box(new(0, 0.57f, -0.01f), new(0.05f, 0.1f, 0.1f))
        .Paint(Palette.Steel).At(default, -90, () =>
            m.Slab(0.02f, new(0.03f, 0.53f), new(0.19f, 0.43f), new(0.23f, 0.57f), new(0.19f, 0.7f), new(0.03f, 0.61f))));

    public static Mesh Bow { get; } = Stave("Bow", Palette.Timber.Shaded(1.3f));

    public static Mesh Longbow { get; } = Stave("Longbow", Palette.Brass);

    public static Mesh Staff { get; } = Rod("Staff", Palette.Frost);

    public static Mesh EmberStaff { get; } = Rod("Ember staff", Palette.Ember);

    /// <summary>
    /// The outline starts at the origin, so the leaf opens from the hand. The three ribs start
    /// there too and stop just short of the rim, and the same quarter turn as the axe's spreads it
    /// all along Z.
    /// </summary>
    public static Mesh Fan { get; } = MeshBuilder.Build("Fan", m => m.At(default, -90, () => m
        .Paint(Color.Hex(0x4C93E8), 0.1f).Slab(0.008f,
            default, new(0.36f, 0.3f), new(0.27f, 0.44f), new(0.1f, 0.53f), new(-0.1f, 0.53f), new(-0.27f, 0.44f),
            new(-0.36f, 0.3f))
        .Paint(Palette.Timber).Rod(default, new(0.2f, 0.46f, 0), 0.009f).Rod(default, new(0, 0.52f, 0), 0.009f)
        .Rod(default, new(-0.2f, 0.46f, 0), 0.009f)
        .Paint(Palette.Brass).Sphere(default, 0.035f, 5, 2)));

    /// <summary>Its face looks along -X, away from the left arm that carries it.</summary>
    public static Mesh Shield { get; } = MeshBuilder.Build("Shield", m =>
        m.At(new(-0.05f, 0, -0.08f), new Vector3(0, 0, 90), () => m
        .Paint(Palette.Timber).Lathe(10, (0, 0.29f), (0.03f, 0.29f))
        .Paint(Palette.Roof, 0.12f).Lathe(10, (0.03f, 0.26f), (0.06f, 0.07f))
        .Paint(Palette.Brass).Lathe(6, (0.055f, 0.075f), (0.1f, 0.035f))));

    public static Mesh KnightShield { get; } = MeshBuilder.Build("Knight's shield", m =>
    {
        // Scales the outline about the origin, so a smaller one is inset on all sides: at 0.8 the
        // widest corner moves from 0.26 to 0.208.
        Vector2[] Heater(float size) => [.. ((Vector2[])
            [new(0, -0.38f), new(0.15f, -0.2f), new(0.25f, 0.04f), new(0.26f, 0.3f), new(0, 0.35f), new(-0.26f, 0.3f),
                new(-0.25f, 0.04f), new(-0.15f, -0.2f)]).Select(corner => corner * size)];

        // Each smaller layer is also thicker, 0.03, 0.05 and then 0.07, so that it stands out from
        // the one it lies on. With equal thickness their faces would coincide.
        m.At(new(-0.07f, 0, -0.08f), -90, () => m
            .Paint(Palette.Steel).Slab(0.03f, Heater(1))
            .Paint(Color.Hex(0x3F78C4)).Slab(0.05f, Heater(0.8f))
            .Paint(Palette.Brass).Slab(0.07f, new(0, -0.1f), new(0.07f, 0), new(0, 0.1f), new(-0.07f, 0)));
    });

    /// <summary>Flies along +Z, with its head at the origin.</summary>
    public static Mesh Arrow { get; } = MeshBuilder.Build("Arrow", m => m
        .Paint(Palette.Straw).Rod(new(0, 0, -0.75f), new(0, 0, -0.08f), 0.008f)
        .Paint(Palette.Steel).Rod(new(0, 0, -0.1f), default, 0.022f, 0)
        .Paint(Palette.Roof.Shaded(1.3f)).At(default, new Vector3(90, 0, 0), () =>
            m.Around(3, _ => m.Sheet(new(0, -0.58f, 0), new(0, -0.76f, 0.05f), new(0, -0.73f, 0)))));

    /// <summary>
    /// One limb is written once and mirrored by the sign of y, while z stays as it is, so both bend
    /// back towards the string.
    /// </summary>
    static Mesh Stave(string name, Color wood) => MeshBuilder.Build(name, m =>
    {
        m.Paint(grip).Lathe(5, (-0.07f, 0.024f), (0.07f, 0.024f));
        foreach (float end in (float[])[1, -1])
        {
            // The limb starts at 0.05, inside the grip that ends at 0.07, which hides the joint.
            m.Paint(wood, 0.06f).Tube(4,
                (new(0, 0.05f * end, 0), 0.018f), (new(0, 0.3f * end, -0.02f), 0.017f), (new(0, 0.54f * end, -0.16f), 0.012f),
                    (new(0, 0.66f * end, -0.15f), 0.006f));
        }

        // The string's ends at 0.56 and z -0.17 lie close to the limbs' bend at 0.54 and -0.16.
        // Move them together, or the string comes away from the wood.
        m.Paint(Palette.Plaster).Rod(new(0, -0.56f, -0.17f), new(0, 0.56f, -0.17f), 0.003f, sides: 3);
    });

    /// <summary>
    /// Three prongs rise from the shaft's top, bow out to 0.085 and close in again, clear of the
    /// crystal, which is 0.048 at its widest. The crystal ends at 1.02, and the glow that
    /// EquipmentDisplays gives a staff ends just above it.
    /// </summary>
    static Mesh Rod(string name, Color crystal) => MeshBuilder.Build(name, m => m
        .Paint(Palette.Timber, 0.08f)
            .Tube(5, (new(0, -0.7f, 0), 0.014f), (default, 0.02f), (new(0.015f, 0.45f, 0), 0.019f), (new(0, 0.74f, 0), 0.028f))
        .Paint(Palette.Brass).Lathe(5, (0.68f, 0.032f), (0.75f, 0.04f))
        .Around(3, _ => m.Tube(3, (new(0, 0.74f, 0.02f), 0.012f), (new(0, 0.84f, 0.085f), 0.01f), (new(0, 0.98f, 0.04f), 0)))
        .Paint(crystal, 0.12f).Lathe(5, (0.77f, 0), (0.87f, 0.048f), (1.02f, 0)));

    static Mesh Blade(string name, float length, float width, Color metal) => MeshBuilder.Build(name, m =>
    {
        // A diamond with its sharp corners along Z and 0.3 of that across X. A width of 0.036
        // therefore gives a blade 0.072 from edge to edge and about 0.022 thick.
        Vector3[] Section(float y, float edge) =>
            [new(0, y, edge), new(edge * 0.3f, y, 0), new(0, y, -edge), new(-edge * 0.3f, y, 0)];

        m.Paint(grip).Lathe(5, (-0.08f, 0.017f), (0.07f, 0.019f));
        // The pommel is the same for all, but the guard grows with the blade: 0.198 long for a
        // width of 0.036.
        m.Paint(Palette.Brass).Sphere(new(0, -0.1f, 0), 0.028f, 5, 2).Box(new(0, 0.08f, 0), new(0.034f, 0.03f, width * 5.5f));
        // The blade starts at 0.09, inside the guard, and length counts from there. A sword of
        // 0.78 narrows slightly up to about 0.716, then runs to a point at 0.87. A length below
        // about 0.07 would put the shoulder under the start and fold the blade over.
        m.Paint(metal.Shaded(1.2f))
            .Skin(Section(0.09f, width), Section(length * 0.88f + 0.03f, width * 0.9f), Section(length + 0.09f, 0));
    });
}
