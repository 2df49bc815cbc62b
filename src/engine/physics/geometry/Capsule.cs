namespace Zuvan.Engine;

/// <summary>All points within a radius of a segment. With both ends in one place it is a sphere.</summary>
readonly record struct Capsule(Vector3 From, Vector3 To, float Radius)
{
    public Bounds Bounds => new Bounds(Vector3.Min(From, To), Vector3.Max(From, To)).Grown(Radius);

    public static Capsule Sphere(Vector3 center, float radius) => new(center, center, radius);

    /// <summary>The height includes both caps.</summary>
    public static Capsule Around(Vector3 center, Vector3 axis, float height, float radius)
    {
        Vector3 reach = axis * MathF.Max(height / 2 - radius, 0);
        return new(center - reach, center + reach, radius);
    }

    public Capsule Moved(Vector3 offset) => new(From + offset, To + offset, Radius);
}

/// <summary>
/// Where a solid is nearest to a capsule. The normal points at the capsule; the gap is negative when they overlap.
/// </summary>
readonly record struct Contact(Vector3 Point, Vector3 Normal, float Gap);
