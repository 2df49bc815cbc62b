namespace Zuvan.Engine;

/// <summary>One face of a mesh or terrain. Its front is the side from which the corners run clockwise.</summary>
readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C, Vector3 Normal)
{
    // Lets a ray that lands exactly on a shared edge hit one of the two faces.
    const float EdgeSlack = 1e-4f;

    public static Triangle Of(Vector3 a, Vector3 b, Vector3 c) => new(a, b, c, Vector3.Normalize(Vector3.Cross(b - a, c - a)));

    /// <summary>The distance at which a ray strikes the front, or infinity.</summary>
    public float Raycast(Vector3 origin, Vector3 direction)
    {
        float closing = -Vector3.Dot(direction, Normal), height = HeightOf(origin);
        return closing > 0 && height >= 0 && Covers(origin + direction * (height / closing))
            ? height / closing
            : float.PositiveInfinity;
    }

    public float HeightOf(Vector3 point) => Vector3.Dot(point - A, Normal);

    public Contact ContactWith(in Capsule capsule)
    {
        float fromHeight = HeightOf(capsule.From), toHeight = HeightOf(capsule.To);
        if (fromHeight * toHeight < 0)
        {
            // A capsule that pierces the face belongs in front of it.
            var crossing = Vector3.Lerp(capsule.From, capsule.To, fromHeight / (fromHeight - toHeight));
            if (Covers(crossing))
                return new(crossing, Normal, MathF.Min(fromHeight, toHeight) - capsule.Radius);
        }

        bool fromIsNearer = MathF.Abs(fromHeight) <= MathF.Abs(toHeight);
        Contact best = OverFace(fromIsNearer ? capsule.From : capsule.To, fromIsNearer ? fromHeight : toHeight);
        if (float.IsPositiveInfinity(best.Gap) || fromHeight * toHeight < 0)
        {
            KeepNearer(ref best, OverFace(fromIsNearer ? capsule.To : capsule.From, fromIsNearer ? toHeight : fromHeight));
            KeepNearer(ref best, AtEdge(capsule, A, B));
            KeepNearer(ref best, AtEdge(capsule, B, C));
            KeepNearer(ref best, AtEdge(capsule, C, A));
        }

        return best with { Gap = best.Gap - capsule.Radius };
    }

    static void KeepNearer(ref Contact best, in Contact other)
    {
        if (other.Gap < best.Gap)
            best = other;
    }

    Contact OverFace(Vector3 point, float height) =>
        new(point - Normal * height, height < 0 ? -Normal : Normal, Covers(point) ? MathF.Abs(height) : float.PositiveInfinity);

    Contact AtEdge(in Capsule capsule, Vector3 from, Vector3 to)
    {
        var (onCapsule, onEdge) = Closest.BetweenSegments(capsule.From, capsule.To, from, to);
        Vector3 apart = onCapsule - onEdge;
        float distance = apart.Length();
        return new(onEdge, distance > EdgeSlack ? apart / distance : Normal, distance);
    }

    /// <summary>Whether the point lies straight in front of, or behind, the face.</summary>
    bool Covers(Vector3 point) => InsideEdge(A, B, point) && InsideEdge(B, C, point) && InsideEdge(C, A, point);

    bool InsideEdge(Vector3 from, Vector3 to, Vector3 point)
    {
        float side = Vector3.Dot(Vector3.Cross(to - from, point - from), Normal);
        return side >= 0 || side * side <= EdgeSlack * EdgeSlack * (to - from).LengthSquared();
    }
}
