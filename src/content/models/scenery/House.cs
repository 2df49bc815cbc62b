/*
 * Draws a house from its width, depth, roof colour and number of storeys. Draw lays the plinth and
 * a plain plaster box, then calls Wall for each of the four sides to put timbers, windows and the
 * door on the faces, and finally adds gables and roof. Wall works in a frame of its own, with x
 * along the wall, y = 0 at the top of the plinth and +Z outwards. Most sizes derive from Eaves and
 * Ridge, so walls, gables, roof and chimney stay joined when the proportions change.
 */
namespace Vorlesk.Content;

/// <summary>A half-timbered house with its door towards +Z and its ridge along X.</summary>
sealed record House(float Width, float Depth, Color Roof, int Storeys = 1)
{
    const float Plinth = 0.6f;
    const float StoreyHeight = 2.5f;
    const float Beam = 0.2f;

    /// <summary>How far the roof reaches beyond the walls.</summary>
    public const float Overhang = 0.6f;

    static readonly Color frame = Palette.Timber.Shaded(0.8f);

    public float Eaves => Plinth + StoreyHeight * Storeys;

    /// <summary>
    /// The roof rises by 0.48 of the depth, slightly less than 45 degrees. One storey and a depth
    /// of 6 put the eaves at 3.1 and the ridge at 5.98.
    /// </summary>
    public float Ridge => Eaves + Depth * 0.48f;

    /// <summary>Window panes go to their own builder, so that they can glow at night.</summary>
    public void Draw(MeshBuilder m, MeshBuilder panes)
    {
        // The stone reaches from -0.5 to 0.6, so no gap shows under the house on uneven ground.
        m.Paint(Palette.Rock.Shaded(1.1f), mottle: 0.06f)
            .Box(new(0, Plinth / 2 - 0.25f, 0), new(Width + 0.3f, Plinth + 0.5f, Depth + 0.3f));
        m.Paint(Palette.Plaster).Box(new(0, (Plinth + Eaves) / 2, 0), new(Width, Eaves - Plinth, Depth));
        for (int side = 0; side < 4; side++)
        {
            (float length, float offset) = side % 2 == 0 ? (Width, Depth / 2) : (Depth, Width / 2);
            Vector3 foot = Quaternion.Euler(0, side * 90, 0) * new Vector3(0, Plinth, offset);
            // Both builders are moved to the same place, or the panes would not lie in their
            // frames. Side 0 faces +Z and is the one with the door.
            m.At(foot, side * 90, () => panes.At(foot, side * 90, () => Wall(m, panes, length, hasDoor: side == 0)));
        }

        Gables(m);
        Roofing(m);
    }

    void Wall(MeshBuilder m, MeshBuilder panes, float length, bool hasDoor)
    {
        // The number is odd so that there is a middle bay for the door. A wall of exactly 7.5
        // still gets 3.
        int bays = length > 7.5f ? 5 : 3;
        float bay = length / bays;
        // Only the post at the +x end is drawn; the neighbouring wall draws the other, so no
        // corner gets two.
        m.Paint(frame).Box(new(length / 2, StoreyHeight * Storeys / 2, 0), new(Beam * 1.4f, StoreyHeight * Storeys, Beam * 1.4f));
        for (int storey = 0; storey < Storeys; storey++)
        {
            float floor = storey * StoreyHeight;
            m.Paint(frame).Box(new(0, floor + StoreyHeight - Beam / 2, 0), new(length, Beam, 0.16f));
            for (int i = 0; i < bays; i++)
            {
                Vector3 foot = new((i + 0.5f) * bay - length / 2, floor, 0);
                if (i > 0)
                    Plank(m.Paint(frame), foot + new Vector3(-bay / 2, 0, 0), foot + new Vector3(-bay / 2, StoreyHeight, 0));
                // On a front of 5 bays the ground floor reads brace, window, door, window, brace.
                // With 3 bays, windows fill whatever the door leaves. The other sides have windows
                // in the odd bays only. Braces left of the middle lean one way and the rest the
                // other, by the sign of the run.
                if (hasDoor && storey == 0 && i == bays / 2)
                    Door(m, foot);
                else if (hasDoor ? bays == 3 || i % 2 == 1 : i % 2 == 1)
                    Window(m, panes, foot + new Vector3(0, 1.35f, 0));
                else
                    Brace(m, foot, i < bays / 2 ? bay : -bay);
            }
        }
    }

    static void Brace(MeshBuilder m, Vector3 foot, float run) =>
        Plank(m.Paint(frame), foot + new Vector3(-run / 2, 0, 0), foot + new Vector3(run / 2, StoreyHeight - Beam, 0));

    /// <summary>A timber that lies in a wall: only its face shows.</summary>
    static void Plank(MeshBuilder m, Vector3 from, Vector3 to)
    {
        // The cross product lies in the wall's plane at right angles to the timber, which makes it
        // 0.168 wide. It turns with the direction, so the corners go round the same way whichever
        // end comes first. The 0.04 lifts the face off the plaster.
        Vector3 half = Vector3.Cross(Vector3.Forward, to - from).Normalized * (Beam * 0.42f), proud = new(0, 0, 0.04f);
        m.Face(from - half + proud, to - half + proud, to + half + proud, from + half + proud);
    }

    static void Door(MeshBuilder m, Vector3 foot)
    {
        m.Paint(frame).Box(foot + new Vector3(0, 0.85f, 0), new(1.35f, 2.3f, 0.36f));
        for (int plank = -1; plank <= 1; plank++)
            m.Paint(Palette.Timber.Shaded(1.25f), mottle: 0.1f)
                .Box(foot + new Vector3(plank * 0.35f, 0.77f, 0), new(0.33f, 2.14f, 0.42f));
        m.Paint(Palette.Iron).Box(foot + new Vector3(0.36f, 0.7f, 0.22f), new(0.08f, 0.16f, 0.08f));
        // The foot is at the top of the plinth, so the step is lowered by Plinth to lie near the
        // ground.
        m.Paint(Palette.Rock.Shaded(1.25f)).Box(foot + new Vector3(0, -Plinth + 0.1f, 0.45f), new(1.7f, 0.36f, 0.8f));
    }

    void Window(MeshBuilder m, MeshBuilder panes, Vector3 center)
    {
        Vector3 At(float x, float y, float z) => center + new Vector3(x, y, z);

        // Depths are layered: the frame's front is at 0.05, shutters at 0.06, panes at 0.07 and
        // glazing bars at 0.09. Bringing two of them level would hide one or make them flicker.
        panes.Face(At(-0.36f, -0.42f, 0.07f), At(0.36f, -0.42f, 0.07f), At(0.36f, 0.42f, 0.07f), At(-0.36f, 0.42f, 0.07f));
        m.Paint(frame).Box(center, new(0.88f, 1, 0.1f)).Box(At(0, -0.53f, 0.08f), new(1.05f, 0.1f, 0.26f));
        m.Face(At(-0.03f, -0.42f, 0.09f), At(0.03f, -0.42f, 0.09f), At(0.03f, 0.42f, 0.09f), At(-0.03f, 0.42f, 0.09f));
        m.Face(At(-0.36f, -0.03f, 0.09f), At(0.36f, -0.03f, 0.09f), At(0.36f, 0.03f, 0.09f), At(-0.36f, 0.03f, 0.09f));
        // With the usual roof colour the shutters are plain Pine; any other roof colour is blended
        // a quarter of the way towards it.
        m.Paint(Roof.LerpTo(Palette.Pine, Roof == Palette.Roof ? 1 : 0.25f));
        foreach (float x in (float[])[-0.72f, 0.46f])
            m.Face(At(x, -0.46f, 0.06f), At(x + 0.26f, -0.46f, 0.06f), At(x + 0.26f, 0.46f, 0.06f), At(x, 0.46f, 0.06f));
    }

    void Gables(MeshBuilder m) => m.At(default, 90, () =>
    {
        m.Paint(Palette.Plaster.Shaded(0.94f)).Slab(Width, new(-Depth / 2, Eaves), new(Depth / 2, Eaves), new(0, Ridge));
        m.Paint(frame).Around(2, _ => m.At(new(0, 0, Width / 2), 0, () =>
        {
            // Halfway up, the roof's edge is a quarter of the depth from the middle, so the
            // slanting struts end exactly on it.
            float collar = (Eaves + Ridge) / 2;
            Plank(m, new(0, Eaves, 0), new(0, Ridge, 0));
            m.Mirrored(() => Plank(m, new(0, Eaves, 0), new(Depth / 4, collar, 0)));
        }));
    });

    void Roofing(MeshBuilder m)
    {
        const int Courses = 5;
        Vector2 top = new(0, Ridge), slope = new Vector2(Depth / 2, Eaves) - top;
        // The slope is lengthened so that its horizontal reach grows by Overhang, then cut into
        // equal courses. A depth of 6 gives a factor of 1.2, so five courses of 0.72 end at 3.6,
        // which is 0.6 beyond the wall.
        Vector2 course = slope * (1 + Overhang / (Depth / 2)) / Courses;
        m.At(default, 90, () => m.Mirrored(() =>
        {
            // Each course of tiles is thicker at its lower edge, which gives the roof its lines.
            for (int i = 0; i < Courses; i++)
            {
                Vector2 upper = top + course * i, lower = upper + course;
                m.Paint(Roof.Shaded(i % 2 == 0 ? 1 : 0.92f))
                    .Slab(Width + 2 * Overhang, upper, lower, lower + new Vector2(0, 0.3f), upper + new Vector2(0, 0.18f));
            }
        }));
        m.Paint(frame).Box(new(0, Ridge + 0.18f, 0), new(Width + 2 * Overhang + 0.3f, 0.26f, 0.3f));

        // The chimney starts inside the house at the eaves, so the roof hides its foot wherever
        // the slope meets it.
        Vector3 chimney = new(Width * 0.28f, Eaves, -Depth * 0.16f);
        m.Paint(Palette.Rock.Shaded(1.15f), mottle: 0.08f).Taper(chimney, Ridge - Eaves + 0.9f, new(1), new(0.7f));
        m.Paint(Palette.Rock.Shaded(0.8f)).Box(chimney with { Y = Ridge + 0.95f }, new(0.9f, 0.18f, 0.9f));
    }
}
