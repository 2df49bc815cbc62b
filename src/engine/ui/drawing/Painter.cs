namespace Zuvan.Engine;

/// <summary>Where and how something is drawn. While this and the thing itself stay the same, so do its quads.</summary>
/// <param name="ToPixels">From the thing's own units to the pixels of its canvas.</param>
/// <param name="Clip">In those pixels.</param>
/// <param name="OnPixelGrid">The canvas's pixels are the screen's, so that snapping to them makes things sharp.</param>
readonly record struct PaintContext(Matrix3x2 ToPixels, Rect Clip, Color Tint, bool OnPixelGrid = true);

/// <summary>The points on the side of a line that its normal points to.</summary>
readonly record struct HalfPlane(Vector2 Point, Vector2 Normal)
{
    public float DistanceTo(Vector2 point) => Vector2.Dot(point - Point, Normal);
}

/// <summary>
/// Turns boxes, sprites and text into quads. It clips them here rather than on the card, so that clipping never breaks a
/// batch. It works in pixels that are upright for the thing being painted; turning and stretching come last.
/// </summary>
sealed partial class Painter(Atlas atlas)
{
    // A quad gains at most one corner from each of the clip's four sides and the two cuts.
    const int MaxCorners = 10;

    UiMesh mesh = null!;
    PaintContext context;
    Vector2 origin;
    Matrix3x2 rest;
    (Color From, Color To, HalfPlane Along)? gradient;
    Color32 color;

    public Atlas Atlas => atlas;

    /// <summary>Pixels for each of the painted thing's units.</summary>
    public float Scale { get; private set; }

    /// <summary>Only what lies within both is drawn.</summary>
    public (HalfPlane First, HalfPlane Second)? Cuts { get; set; }

    bool IsUpright => rest.IsIdentity;

    bool Snaps => IsUpright && context.OnPixelGrid;

    public void Begin(UiMesh target, in PaintContext where)
    {
        const float Tolerance = 1e-4f;
        mesh = target;
        context = where;
        Cuts = null;
        Matrix3x2 m = where.ToPixels;
        Scale = MathF.Max(Tolerance, MathF.Max(new Vector2(m.M11, m.M12).Length(), new Vector2(m.M21, m.M22).Length()));
        bool upright = MathF.Abs(m.M11 - m.M22) + MathF.Abs(m.M12) + MathF.Abs(m.M21) < Tolerance * Scale && m.M11 > 0;
        (origin, rest) = upright ? (m.Translation, Matrix3x2.Identity) : (default, Matrix3x2.CreateScale(1 / Scale) * m);
    }

    public Vector2 ToPixels(Vector2 local) => origin + local * Scale;

    /// <summary>On whole pixels, and never thinner than one.</summary>
    public Rect ToPixels(Rect local)
    {
        Vector2 min = Snap(ToPixels(local.Min));
        Vector2 max = Vector2.Max(Snap(ToPixels(local.Max)), min + Vector2.One);
        return local.IsEmpty ? default : Rect.FromCorners(min, max);
    }

    public void SetColor(Color value)
    {
        color = value * context.Tint;
        gradient = null;
    }

    /// <summary>Blends between two colours from one point to another, in pixels.</summary>
    public void SetGradient(Color from, Color to, Vector2 start, Vector2 end) =>
        gradient = (from * context.Tint, to * context.Tint, new(start, (end - start) / Vector2.DistanceSquared(start, end)));

    public void Box(Rect pixels) => Quad(pixels, atlas.White.Surface, atlas.White.Area);

    /// <param name="area">Texture coordinates, from the top left.</param>
    public void Quad(Rect pixels, UiSurface surface, Rect area)
    {
        if (pixels.IsEmpty || surface.Texture is null || (gradient is null && color.A == 0))
            return;
        var picture = new Mapping(pixels, area);
        if (IsUpright)
            pixels = pixels.Intersection(context.Clip);
        if (pixels.IsEmpty)
            return;

        Span<Vector2> corners = stackalloc Vector2[MaxCorners];
        corners[0] = pixels.Min;
        corners[1] = new(pixels.Max.X, pixels.Y);
        corners[2] = pixels.Max;
        corners[3] = new(pixels.X, pixels.Max.Y);
        int count = Trim(corners);
        for (int i = 1; i + 1 < count; i += 2)
        {
            mesh.AddQuad(surface, Vertex(corners[0], picture), Vertex(corners[i], picture), Vertex(corners[i + 1], picture),
                Vertex(corners[Math.Min(i + 2, count - 1)], picture));
        }
    }

    // Halves go up rather than to even, or a box would change its size as it moves.
    Vector2 Snap(Vector2 pixels) => Snaps ? new(MathF.Floor(pixels.X + 0.501f), MathF.Floor(pixels.Y + 0.501f)) : pixels;

    UiVertex Vertex(Vector2 point, in Mapping picture) => new(
        new(Vector2.Transform(point, rest), 0),
        picture.CoordinateAt(point),
        gradient is var (from, to, along) ? from.LerpTo(to, along.DistanceTo(point)) : color);

    int Trim(Span<Vector2> corners)
    {
        int count = 4;
        if (Cuts is var (first, second))
            count = Cut(corners, Cut(corners, count, first, Matrix3x2.Identity), second, Matrix3x2.Identity);
        if (!IsUpright)
        {
            Rect clip = context.Clip;
            ReadOnlySpan<HalfPlane> sides =
            [
                new(clip.Min, Vector2.UnitX), new(clip.Min, Vector2.UnitY),
                new(clip.Max, -Vector2.UnitX), new(clip.Max, -Vector2.UnitY),
            ];
            foreach (HalfPlane side in sides)
                count = Cut(corners, count, side, rest);
        }

        return count;
    }

    /// <summary>Cuts a convex polygon in place, and gives its new number of corners.</summary>
    static int Cut(Span<Vector2> corners, int count, HalfPlane keep, Matrix3x2 toPlane)
    {
        Span<Vector2> before = stackalloc Vector2[count];
        corners[..count].CopyTo(before);
        int kept = 0;
        for (int i = 0; i < count && kept < MaxCorners; i++)
        {
            Vector2 from = before[i], to = before[(i + 1) % count];
            float here = keep.DistanceTo(Vector2.Transform(from, toPlane));
            float there = keep.DistanceTo(Vector2.Transform(to, toPlane));
            if (here >= 0)
                corners[kept++] = from;
            if (here * there < 0 && kept < MaxCorners)
                corners[kept++] = Vector2.Lerp(from, to, here / (here - there));
        }

        return kept;
    }

    readonly record struct Mapping(Rect Pixels, Rect Area)
    {
        public Vector2 CoordinateAt(Vector2 point) =>
            Area.Min + Area.Size * new Vector2(point.X - Pixels.X, Pixels.Max.Y - point.Y) / Pixels.Size;
    }
}
