/*
 * Turns a row of points into a strip of quads that faces the camera. A subclass supplies the
 * points through Path and each one's place in 0..1 through ShareAt. Write blends width and colour
 * by that share and stores it as U.
 */
namespace Zuvan.Engine;

/// <summary>A band through points in the world that keeps its face to the camera. The texture's U runs along it.</summary>
public abstract class Ribbon : EffectRenderer
{
    private protected Ribbon() => Material = new(Shader.Blended) { Name = "Ribbon" };

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;

    public sealed override Bounds Bounds
    {
        get
        {
            // With no points, the box collapses to the object's position before it is grown.
            Vector3 first = Path.IsEmpty ? Owner.Position : Path[0];
            var box = new Bounds(first, first);
            foreach (Vector3 point in Path)
                box = box.Including(point);
            // The points mark only the centre line; the edges lie half a width to either side.
            return box.Grown(MathF.Max(StartWidth, EndWidth) / 2);
        }
    }

    private protected abstract ReadOnlySpan<Vector3> Path { get; }

    /// <summary>How far along the ribbon a point lies, in 0..1.</summary>
    private protected abstract float ShareAt(int index);

    private protected sealed override void Write(TriangleStream stream, in CameraView view)
    {
        ReadOnlySpan<Vector3> path = Path;
        for (int i = 0; i < path.Length; i++)
        {
            float share = ShareAt(i);
            // Taken from the previous point to the next, so joints bend evenly; at either end the
            // clamped index leaves just the one segment.
            Vector3 along = path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)];
            Vector3 side = Vector3.Cross(along, path[i] - view.Position).Normalized *
                (Maths.Lerp(StartWidth, EndWidth, share) / 2);
            Color32 color = StartColor.LerpTo(EndColor, share);
            int left = stream.Add(path[i] - side, color, new(share, 0)), right = stream.Add(path[i] + side, color, new(share, 1));
            // Each point adds two vertices, so subtracting 2 gives the previous point's pair.
            if (i > 0)
                stream.AddQuad(left - 2, left, right, right - 2);
        }
    }
}
