namespace Zuvan.Engine;

/// <summary>A box that may be turned.</summary>
readonly record struct OrientedBox(Vector3 Center, Vector3 Half, Quaternion Rotation)
{
    const float Touching = 1e-5f;

    public Bounds Bounds
    {
        get
        {
            Vector3 reach = Vector3.Abs(Axis(0)) * Half.X + Vector3.Abs(Axis(1)) * Half.Y + Vector3.Abs(Axis(2)) * Half.Z;
            return new(Center - reach, Center + reach);
        }
    }

    /// <summary>Where a box given in an object's own space lies in the world.</summary>
    public static OrientedBox Of(SceneObject owner, Vector3 center, Vector3 size) =>
        new(owner.PointToWorld(center), Vector3.Abs(size * owner.Scale) / 2, owner.Rotation);

    /// <summary>The distance at which a ray from outside strikes the box, or infinity.</summary>
    public float Raycast(Vector3 origin, Vector3 direction, out Vector3 normal)
    {
        Vector3 start = ToLocal(origin), heading = Rotation.Inverted * direction;
        var span = RaySpan.Within(new(-Half, Half), start, heading, float.PositiveInfinity);
        normal = default;
        if (span.IsEmpty || span.Near <= 0)
            return float.PositiveInfinity;

        // The face is the one whose plane the ray crossed last.
        int face = 0;
        float latest = float.NegativeInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            float crossing = (-MathF.CopySign(Half[axis], heading[axis]) - start[axis]) / heading[axis];
            if (heading[axis] != 0 && crossing > latest)
            {
                face = axis;
                latest = crossing;
            }
        }

        normal = FaceNormal(face, -heading[face]);
        return span.Near;
    }

    public Contact ContactWith(in Capsule capsule)
    {
        Vector3 from = ToLocal(capsule.From), to = ToLocal(capsule.To);
        Vector3 onCapsule = Closest.ToBox(from, to, Half), onBox = Vector3.Clamp(onCapsule, -Half, Half);
        Vector3 point = Center + Rotation * onBox, apart = onCapsule - onBox;
        float distance = apart.Length();
        if (distance > Touching)
            return new(point, Exact(Rotation * (apart / distance)), distance - capsule.Radius);

        // The capsule's core is inside: take the face with the shortest way out.
        Vector3 outPastMax = Half - Vector3.Min(from, to), outPastMin = Half + Vector3.Max(from, to);
        var depth = Vector3.Min(outPastMax, outPastMin);
        int axis = depth.Y <= depth.X && depth.Y <= depth.Z ? 1 : depth.X <= depth.Z ? 0 : 2;
        return new(point, FaceNormal(axis, outPastMin[axis] - outPastMax[axis]), -depth[axis] - capsule.Radius);
    }

    /// <summary>The height of the normal of the most level face that a point of the surface lies on.</summary>
    public float FlattestFaceAt(Vector3 point)
    {
        const float OnFace = 1e-3f;
        Vector3 local = ToLocal(point);
        float flattest = -1;
        for (int axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(local[axis]) > Half[axis] - OnFace)
                flattest = MathF.Max(flattest, FaceNormal(axis, local[axis]).Y);
        }

        return flattest;
    }

    public bool Overlaps(in OrientedBox other)
    {
        Vector3 x = other.Axis(0), y = other.Axis(1), z = other.Axis(2);
        Span<Vector3> corners = stackalloc Vector3[8];
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 corner = other.Half * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            corners[i] = other.Center + other.Rotation * corner;
        }

        return OverlapsHull(corners, normals: [x, y, z], edges: [x, y, z]);
    }

    public bool Overlaps(in Triangle face) =>
        OverlapsHull([face.A, face.B, face.C], [face.Normal], [face.B - face.A, face.C - face.B, face.A - face.C]);

    /// <summary>Clears the rounding noise that a quarter turn leaves, so that callers can compare with an axis.</summary>
    static Vector3 Exact(Vector3 normal) =>
        Vector3.Round(normal) is var axis && Vector3.DistanceSquared(axis, normal) < 1e-11f ? axis + Vector3.Zero : normal;

    // Two convex shapes are apart exactly when a face's normal, or the cross of two edges, separates them.
    bool OverlapsHull(ReadOnlySpan<Vector3> corners, ReadOnlySpan<Vector3> normals, ReadOnlySpan<Vector3> edges)
    {
        foreach (Vector3 normal in normals)
        {
            if (Separates(normal, corners))
                return false;
        }

        for (int axis = 0; axis < 3; axis++)
        {
            Vector3 own = Axis(axis);
            if (Separates(own, corners))
                return false;
            foreach (Vector3 edge in edges)
            {
                if (Separates(Vector3.Cross(own, edge), corners))
                    return false;
            }
        }

        return true;
    }

    bool Separates(Vector3 direction, ReadOnlySpan<Vector3> corners)
    {
        float reach = Vector3.Dot(Vector3.Abs(Rotation.Inverted * direction), Half);
        float least = float.PositiveInfinity, most = float.NegativeInfinity;
        foreach (Vector3 corner in corners)
        {
            float along = Vector3.Dot(corner - Center, direction);
            least = MathF.Min(least, along);
            most = MathF.Max(most, along);
        }

        return least > reach || most < -reach;
    }

    Vector3 ToLocal(Vector3 point) => Rotation.Inverted * (point - Center);

    Vector3 Axis(int axis) => Rotation * Vector3.Zero.WithElement(axis, 1);

    Vector3 FaceNormal(int axis, float side) => Exact(side < 0 ? -Axis(axis) : Axis(axis));
}
