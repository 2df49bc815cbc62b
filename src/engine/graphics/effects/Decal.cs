namespace Zuvan.Engine;

/// <summary>
/// A picture draped over the ground under its object. The top of the picture lies the way that the object faces.
/// </summary>
public sealed class Decal : EffectRenderer
{
    const float CellSize = 0.4f;
    const int MostCells = 24;

    /// <summary>Keeps it above a ridge that runs between two of its points.</summary>
    const float Lift = 0.07f;

    /// <summary>Seconds after which it looks at the ground again although it has not moved.</summary>
    const float DrapeLasts = 0.5f;

    [Transient]
    readonly List<Vector3> points = [];

    [Transient]
    (Vector3 Center, float Yaw, Vector2 Size, float Depth) draped;

    [Transient]
    float drapedAt;

    /// <summary>Width and length in metres, whatever the object's scale.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>
    /// The height of the space around the object in which it looks for ground. Where there is none, it lies level.
    /// </summary>
    public float Depth { get; set; } = 4;

    public LayerMask Ground { get; set; } = LayerMask.Of(Layers.Default);

    public override Bounds Bounds => Bounds.Around(Owner.Position, new(Size.Length(), Depth + 2 * Lift, Size.Length()));

    private protected override DrawTraits Traits => DrawTraits.Overlaid;

    private protected override void Write(TriangleStream stream, in CameraView view)
    {
        float longerSide = MathF.Max(Size.X, Size.Y);
        int cells = Math.Clamp(Maths.CeilToInt(longerSide / CellSize), 1, MostCells), row = cells + 1;
        Drape(cells);
        for (int i = 0; i < points.Count; i++)
        {
            int index = stream.Add(points[i], Color.White, UvOf(i, cells));
            if (i % row > 0 && i > row)
                stream.AddQuad(index, index - 1, index - 1 - row, index - row);
        }
    }

    static Vector2 UvOf(int index, int cells) => new Vector2(index % (cells + 1), index / (cells + 1)) / cells;

    void Drape(int cells)
    {
        var wanted = (Center: Owner.Position, Yaw: Owner.Angles.Y, Size, Depth);
        if (wanted == draped && Clock.Now < drapedAt + DrapeLasts)
            return;
        draped = wanted;
        drapedAt = Clock.Now;

        var turn = Quaternion.Euler(0, wanted.Yaw, 0);
        var filter = new CastFilter(Ground) { SkipsTriggers = true, Except = Owner.GetInParents<Mover>()?.Owner };
        points.Clear();
        for (int i = 0; i < (cells + 1) * (cells + 1); i++)
        {
            Vector2 offset = (UvOf(i, cells) - new Vector2(0.5f)) * Size;
            Vector3 level = wanted.Center + turn * new Vector3(offset.X, 0, -offset.Y);
            bool found = Physics.CastRay(new(level + Vector3.Up * (Depth / 2), Vector3.Down), out CastHit hit, Depth, filter);
            points.Add((found ? hit.Point : level) + Vector3.Up * Lift);
        }
    }
}
