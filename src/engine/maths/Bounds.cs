/*
 * A box held as two opposite corners, with the tests and combinations built on them. Min must not
 * exceed Max on any axis, which the constructor leaves to the caller. Faces belong to the box, so
 * boxes that merely touch overlap.
 */
namespace Zuvan.Engine;

/// <summary>A box along the axes.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    public Vector3 HalfSize => Size / 2;

    public static Bounds Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public bool Contains(Vector3 point) => Vector3.GreaterThanOrEqualAll(point, Min) && Vector3.LessThanOrEqualAll(point, Max);

    public bool Overlaps(Bounds other) =>
        Vector3.LessThanOrEqualAll(Min, other.Max) && Vector3.GreaterThanOrEqualAll(Max, other.Min);

    public Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    public Bounds Including(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds Including(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>Whether the straight way between two points touches it.</summary>
    public bool Crosses(Vector3 from, Vector3 to)
    {
        // Nowhere quite zero, so that a way along an axis divides too.
        Vector3 way = to - from + new Vector3(1e-6f);
        // Fractions of the way at which it meets the two planes of each axis; Min and Max sort
        // them whichever way it runs.
        Vector3 a = (Min - from) / way, b = (Max - from) / way, into = Vector3.Min(a, b), outOf = Vector3.Max(a, b);
        // It touches if the last entry comes no later than the first exit, within 0..1. From x =
        // -1 to 3 past a box at 0..1, entry is 0.25 and exit 0.5.
        return MathF.Max(MathF.Max(into.X, into.Y), MathF.Max(into.Z, 0))
            <= MathF.Min(MathF.Min(outOf.X, outOf.Y), MathF.Min(outOf.Z, 1));
    }

    public Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    /// <summary>The smallest box that holds this one after the transform.</summary>
    public Bounds Transformed(in Matrix4x4 m)
    {
        Vector3 center = Vector3.Transform(Center, m), half = HalfSize;
        // Absolute values keep the axes' shares from cancelling out. A cube of half size 1 turned
        // by 45 degrees about Y reaches about 1.41 along X and Z.
        Vector3 reach =
            Vector3.Abs(m.X.AsVector3()) * half.X + Vector3.Abs(m.Y.AsVector3()) * half.Y + Vector3.Abs(m.Z.AsVector3()) * half.Z;
        return new(center - reach, center + reach);
    }
}
