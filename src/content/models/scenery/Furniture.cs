/*
 * Draws village props into a builder that the caller supplies, rather than making meshes of its
 * own. A caller can thus place several props in one mesh by moving the builder's origin first, as
 * Well does with WellRing and LampPost with Lantern. The methods set their own paint before
 * drawing and leave the last one set. Heights are measured from the ground at y = 0, except for
 * Lantern, which is centred on its glass, and Jetty, whose deck is at 0.
 */
namespace Vorlesk.Content;

/// <summary>What stands about in a village. Each draws at the builder's origin, facing +Z.</summary>
static class Furniture
{
    /// <summary>Where a lamp's flame is, from the foot of its post.</summary>
    public static readonly Vector3 LampFlame = new(0, 2.55f, 0.62f);

    /// <summary>
    /// The board in Signboard is centred here, so whatever is placed at this point moves with it.
    /// </summary>
    public static readonly Vector3 SignboardMiddle = new(0, 1.82f, 0);

    public static void WellRing(MeshBuilder m)
    {
        m.Paint(Palette.Rock.Shaded(1.25f), mottle: 0.1f).Lathe(10, (-0.2f, 1.55f), (0.1f, 1.5f));
        // Ten blocks make a ring, 36 degrees apart, so turning a course by 18 puts its joints over
        // the middle of the blocks below. Courses rise by 0.28 and blocks are 0.27 high, which
        // leaves a thin seam.
        for (int course = 0; course < 3; course++)
            m.At(new(0, 0.24f + course * 0.28f, 0), course * 18, () =>
                m.Around(10, _ => m.Box(new(0, 0, 0.92f), new(0.66f, 0.27f, 0.3f))));
        // The water stops at 0.55, below the rim of the stones at about 0.94.
        m.Paint(Palette.Water.Shaded(0.6f)).Lathe(10, (0.4f, 0.8f), (0.55f, 0.8f));
    }

    public static void Well(MeshBuilder m)
    {
        WellRing(m);
        m.Paint(Palette.Timber).Mirrored(() => m.Box(new(0.95f, 1.7f, 0), new(0.16f, 1.7f, 0.16f)));
        m.Rod(new(-1.2f, 1.85f, 0), new(1.2f, 1.85f, 0), 0.06f, sides: 6);
        // The rope ends at 1.35, just inside the bucket's upper edge at 1.36, so the two have to
        // be moved together.
        m.Paint(Palette.Straw).Rod(new(-0.2f, 1.85f, 0), new(0.2f, 1.85f, 0), 0.1f, sides: 6)
            .Rod(new(0, 1.8f, 0), new(0, 1.35f, 0), 0.015f);
        m.Paint(Palette.Timber.Shaded(1.2f)).Lathe(7, (1.08f, 0.13f), (1.36f, 0.17f));
        // Turned by 90 degrees, the profile's first coordinate runs along Z and the slab's length
        // along X. One slope is drawn and mirrored across the ridge.
        m.Paint(Palette.Roof).At(default, 90, () =>
            m.Mirrored(() => m.Slab(2.7f, new(0, 2.9f), new(1.15f, 2.25f), new(1.15f, 2.38f), new(0, 3.05f))));
        m.Paint(Palette.Timber)
            .Mirrored(() => m.At(new(0.95f, 0, 0), 90, () => m.Slab(0.12f, new(-0.8f, 2.44f), new(0.8f, 2.44f), new(0, 2.9f))));
    }

    public static void LampPost(MeshBuilder m)
    {
        m.Paint(Palette.Rock).Taper(new(0, -0.2f, 0), 0.55f, new(0.46f), new(0.34f));
        m.Paint(Palette.Timber.Shaded(0.85f)).Taper(default, 3.25f, new(0.18f), new(0.14f));
        // The arm's underside is at 3.0. The lantern's rod ends 0.46 above the flame, at 3.01, so
        // it just meets the arm; moving LampFlame alone would part them.
        m.Box(new(0, 3.05f, 0.33f), new(0.1f, 0.1f, 0.9f)).Rod(new(0, 2.6f, 0), new(0, 3.02f, 0.36f), 0.035f);
        m.At(LampFlame, 0, () => Lantern(m));
    }

    /// <summary>Its origin is the middle of its glass, and it hangs by a rod.</summary>
    public static void Lantern(MeshBuilder m)
    {
        m.Paint(Palette.Straw.Shaded(1.15f)).Lathe(4, (-0.17f, 0.09f), (0.17f, 0.13f));
        m.Paint(Palette.Iron).Lathe(4, (0.17f, 0.19f), (0.32f, 0.02f), (0.46f, 0.02f)).Lathe(4, (-0.24f, 0.06f), (-0.17f, 0.12f));
        // Four thin bars lean outwards with the glass, one at each corner.
        m.Around(4, _ => m.Rod(new(0.1f, -0.17f, 0.1f), new(0.14f, 0.17f, 0.14f), 0.012f, sides: 3));
    }

    public static void Stall(MeshBuilder m, Color awning, Color wares)
    {
        m.Paint(Palette.Timber).Mirrored(() =>
            m.Box(new(1.4f, 1.1f, 0.8f), new(0.1f, 2.2f, 0.1f)).Box(new(1.4f, 1.35f, -0.8f), new(0.1f, 2.7f, 0.1f)));
        m.Box(new(0, 0.42f, 0.5f), new(2.7f, 0.84f, 0.6f)).Paint(Palette.Timber.Shaded(1.35f))
            .Box(new(0, 0.88f, 0.5f), new(2.95f, 0.08f, 0.85f));
        for (int stripe = 0; stripe < 7; stripe++)
        {
            // Seven stripes of 0.46 cover 3.22, from -1.61 to 1.61. Their number is odd, so both
            // outer stripes have the awning's colour.
            float left = -1.61f + stripe * 0.46f, right = left + 0.46f;
            // The first sheet slopes from the back down to the front edge. The second hangs from
            // that edge and comes to a point, which gives the awning its jagged border.
            m.Paint(stripe % 2 == 0 ? awning : Palette.Plaster)
                .Sheet(new(left, 2.78f, -1), new(left, 2.15f, 1.2f), new(right, 2.15f, 1.2f), new(right, 2.78f, -1))
                .Sheet(new(left, 2.15f, 1.2f), new(left, 2, 1.2f), new(left + 0.23f, 1.88f, 1.2f), new(right, 2, 1.2f),
                    new(right, 2.15f, 1.2f));
        }

        for (int tray = -1; tray <= 1; tray++)
        {
            m.Paint(Palette.Straw).Box(new(tray * 0.9f, 0.97f, 0.55f), new(0.7f, 0.12f, 0.55f))
                .Paint(tray == 0 ? Palette.Grass : wares, 0.12f);
            // Each tray's four balls are turned by a different angle, -30, 0 or 30 degrees, so the
            // trays do not look copied.
            m.At(new(tray * 0.9f, 1.08f, 0.55f), tray * 30, () => m.Around(4, _ => m.Sphere(new(0, 0, 0.16f), 0.11f, 4, 3)));
        }
    }

    /// <summary>
    /// The hoops follow the bulge about 0.012 outside the staves; a wider barrel needs wider hoops,
    /// or they vanish into the wood.
    /// </summary>
    public static void Barrel(MeshBuilder m) => m
        .Paint(Palette.Timber.Shaded(1.2f), mottle: 0.1f).Lathe(8, (0, 0.3f), (0.3f, 0.38f), (0.65f, 0.38f), (0.95f, 0.3f))
        .Paint(Palette.Iron).Lathe(8, (0.2f, 0.365f), (0.27f, 0.385f)).Lathe(8, (0.68f, 0.385f), (0.75f, 0.365f));

    public static void Crate(MeshBuilder m) => m
        .Paint(Palette.Path.Shaded(0.95f)).Box(new(0, 0.4f, 0), new(0.76f))
        .Paint(Palette.Timber).Box(new(0, 0.76f, 0), new(0.84f, 0.1f, 0.84f)).Box(new(0, 0.05f, 0), new(0.84f, 0.1f, 0.84f))
        .Around(4, _ => m.Box(new(0.36f, 0.4f, 0.36f), new(0.1f, 0.7f, 0.1f)));

    public static void Haystack(MeshBuilder m) => m
        .Paint(Palette.Straw, mottle: 0.08f).Lathe(8, (-0.2f, 1.1f), (0.7f, 1.25f), (1.6f, 0.85f), (2.2f, 0.12f))
        .Paint(Palette.Timber).Rod(new(0, 2, 0), new(0.05f, 2.8f, 0), 0.04f);

    public static void Cart(MeshBuilder m)
    {
        m.Paint(Palette.Timber.Shaded(1.2f), mottle: 0.08f).Taper(new(0, 0.6f, 0), 0.5f, new(1.2f, 2), new(1.5f, 2.2f));
        m.Paint(Palette.Straw, mottle: 0.08f).Ball(new(0, 1.1f, 0), new(0.62f, 0.45f, 0.95f), 6, 3, 0.1f);
        // The wheel is a short, thick rod of radius 0.53 about an axle at 0.55, so it almost
        // touches the ground. The shafts slope down to 0.05, as on a cart that is not harnessed.
        // The axle starts at x = 0, so its two mirrored halves join.
        m.Mirrored(() => m
            .Paint(Palette.Timber).Rod(new(0.45f, 0.65f, 0.9f), new(0.4f, 0.05f, 2.6f), 0.04f)
            .Paint(Palette.Timber.Shaded(0.75f)).Rod(new(0.76f, 0.55f, -0.2f), new(0.86f, 0.55f, -0.2f), 0.53f, sides: 10)
            .Paint(Palette.Iron).Rod(new(0, 0.55f, -0.2f), new(0.93f, 0.55f, -0.2f), 0.08f, sides: 6));
    }

    /// <summary>A board on two posts, to be written on.</summary>
    public static void Signboard(MeshBuilder m) => m
        .Paint(Palette.Timber).Mirrored(() => m.Taper(new(1.2f, -0.3f, 0), 2.65f, new(0.16f), new(0.13f)))
        .Paint(Palette.Timber.Shaded(0.7f)).Box(SignboardMiddle, new(2.3f, 0.85f, 0.08f))
        .Paint(Palette.Roof).Box(new(0, 2.36f, 0), new(2.75f, 0.08f, 0.3f));

    /// <summary>Posts and two rails through points on the ground.</summary>
    public static void Fence(MeshBuilder m, IReadOnlyList<Vector3> posts)
    {
        for (int i = 0; i < posts.Count; i++)
        {
            m.Paint(Palette.Timber, mottle: 0.1f).Taper(posts[i] + Vector3.Down * 0.2f, 1.35f, new(0.16f), new(0.12f));
            // Rails run back to the previous post at 0.45 and 0.9, so the first post has none and
            // an empty list draws nothing. The fence stays open unless the first point is repeated
            // at the end. Heights count from each post's own ground, so rails follow a slope.
            for (float y = 0.45f; i > 0 && y < 1; y += 0.45f)
                m.Paint(Palette.Timber.Shaded(1.3f)).Rod(posts[i - 1] + Vector3.Up * y, posts[i] + Vector3.Up * y, 0.045f);
        }
    }

    /// <summary>A landing stage whose deck lies at the origin's height.</summary>
    public static void Jetty(MeshBuilder m, float length)
    {
        // Boards are 0.38 wide and 0.42 apart. A length of 3 gives seven, centred from 0.2 to
        // 2.72.
        for (float z = 0.2f; z < length; z += 0.42f)
            m.Paint(Palette.Timber.Shaded(1.35f + 0.12f * Noise.At(new(z)))).Box(new(0, -0.04f, z), new(1.8f, 0.08f, 0.38f));
        // Piles start at 1.5, so a jetty no longer than that has none. They reach 3 below the deck
        // and 0.45 above it.
        for (float z = 1.5f; z < length; z += 2.2f)
            m.Paint(Palette.Timber.Shaded(0.85f)).Mirrored(() => m.Rod(new(0.9f, -3, z), new(0.9f, 0.45f, z), 0.09f, sides: 5));
    }
}
