namespace Vorlesk.Content;

/// <summary>One cross-section of a lofted shape: an oval at a height, with its half width and half depth.</summary>
public readonly record struct Ring(float Y, float Width, float Depth, float X = 0, float Z = 0)
{
    public Ring(float y, float radius)
        : this(y, radius, radius)
    {
    }
}

public sealed partial class MeshBuilder
{
    public MeshBuilder Box(Vector3 center, Vector3 size) =>
        Taper(center - new Vector3(0, size.Y / 2, 0), size.Y, new(size.X, size.Z), new(size.X, size.Z));

    /// <summary>A box that stands on <paramref name="foot"/> and whose top has another width and depth than its bottom.</summary>
    public MeshBuilder Taper(Vector3 foot, float height, Vector2 bottom, Vector2 top) => Loft(4,
        new Ring(foot.Y, bottom.X / 2, bottom.Y / 2, foot.X, foot.Z),
        new Ring(foot.Y + height, top.X / 2, top.Y / 2, foot.X, foot.Z));

    /// <summary>A profile of heights and radii, from the bottom up, turned about the Y axis.</summary>
    public MeshBuilder Lathe(int sides, params (float Y, float Radius)[] profile) =>
        Loft(sides, [.. profile.Select(point => new Ring(point.Y, point.Radius))]);

    /// <summary>A closed skin over rings, from the bottom up. One flat side faces +Z, at the ring's depth.</summary>
    public MeshBuilder Loft(int sides, params Ring[] rings) => Skin([.. rings.Select(ring => Outline(ring, sides))]);

    /// <summary>
    /// A limb, a beam, a horn: a shape that runs from one point to another and changes its thickness on the way.
    /// </summary>
    public MeshBuilder Rod(Vector3 from, Vector3 to, float radius, float? endRadius = null, int sides = 4) =>
        Tube(sides, (from, radius), (to, endRadius ?? radius));

    /// <summary>A rod that bends through several points.</summary>
    public MeshBuilder Tube(int sides, params (Vector3 Point, float Radius)[] path)
    {
        var loops = new Vector3[path.Length][];
        Quaternion turn = Quaternion.Identity;
        for (int i = 0; i < path.Length; i++)
        {
            Vector3 along = path[Math.Min(i + 1, path.Length - 1)].Point - path[Math.Max(i - 1, 0)].Point;
            turn = i == 0 ? Quaternion.Looking(along) * Quaternion.Euler(90, 0, 0) : Quaternion.Between(turn * Vector3.Up,
                along) * turn;
            loops[i] = [.. Outline(new Ring(0, path[i].Radius), sides).Select(corner => path[i].Point + turn * corner)];
        }

        return Skin(loops);
    }

    /// <summary>An ellipsoid; <paramref name="roughness"/> dents it into a rock or a crown of leaves.</summary>
    public MeshBuilder Ball(Vector3 center, Vector3 radii, int sides = 6, int bands = 4, float roughness = 0) => Skin([
        .. Enumerable.Range(0, bands + 1).Select(band =>
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * band / bands);
            return Outline(new Ring(-cos, band == bands ? 0 : sin), sides)
                .Select(corner => center + corner * radii * (1 + roughness * Noise.At(corner + center)))
                .ToArray();
        })]);

    public MeshBuilder Sphere(Vector3 center, float radius, int sides = 6, int bands = 4) =>
        Ball(center, new Vector3(radius), sides, bands);

    /// <summary>A convex outline in X and Y, anticlockwise with X to the right, given a thickness along Z.</summary>
    public MeshBuilder Slab(float depth, params Vector2[] outline) => Skin(
        [.. Enumerable.Reverse(outline).Select(corner => corner.WithZ(depth / 2))],
        [.. Enumerable.Reverse(outline).Select(corner => corner.WithZ(-depth / 2))]);

    /// <summary>
    /// Joins loops of equally many corners, which run clockwise when seen from the last one, and caps both ends.
    /// </summary>
    public MeshBuilder Skin(params Vector3[][] loops)
    {
        for (int level = 1; level < loops.Length; level++)
        {
            Vector3[] below = loops[level - 1], above = loops[level];
            for (int i = 0; i < below.Length; i++)
                Face(below[i], below[(i + 1) % below.Length], above[(i + 1) % below.Length], above[i]);
        }

        return Face([.. Enumerable.Reverse(loops[0])]).Face(loops[^1]);
    }

    /// <summary>The corners of a ring, clockwise from above, beginning just right of +Z.</summary>
    public static Vector3[] Outline(Ring ring, int sides)
    {
        float step = MathF.Tau / sides, toCorner = 1 / MathF.Cos(step / 2);
        var corners = new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(step * (i + 0.5f));
            corners[i] = new(ring.X + sin * ring.Width * toCorner, ring.Y, ring.Z + cos * ring.Depth * toCorner);
        }

        return corners;
    }
}
