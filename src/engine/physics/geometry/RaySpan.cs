namespace Zuvan.Engine;

/// <summary>A stretch of a ray, as distances from its origin.</summary>
readonly record struct RaySpan(float Near, float Far)
{
    public bool IsEmpty => !(Near <= Far);

    /// <summary>The part of the ray's first <paramref name="length"/> that lies in the box.</summary>
    public static RaySpan Within(Bounds box, Vector3 origin, Vector3 direction, float length)
    {
        float near = 0, far = length;
        for (int axis = 0; axis < 3; axis++)
        {
            float toMin = box.Min[axis] - origin[axis], toMax = box.Max[axis] - origin[axis], rate = direction[axis];
            if (rate != 0)
            {
                near = MathF.Max(near, (rate > 0 ? toMin : toMax) / rate);
                far = MathF.Min(far, (rate > 0 ? toMax : toMin) / rate);
            }
            else if (toMin > 0 || toMax < 0)
            {
                return new(1, 0);
            }
        }

        return new(near, far);
    }

    /// <summary>Into how many equal pieces to cut the span so that none covers more ground than the stride.</summary>
    public int Pieces(Vector3 direction, float stride, int most) =>
        Math.Clamp(Maths.CeilToInt((Far - Near) * direction.Flat.Length() / stride), 1, most);

    public RaySpan Piece(int index, int pieces) =>
        new(Near + (Far - Near) * index / pieces, Near + (Far - Near) * (index + 1) / pieces);

    /// <summary>The box that a sphere stays in while it travels the span.</summary>
    public Bounds Swept(Vector3 origin, Vector3 direction, float radius) =>
        new Capsule(origin + direction * Near, origin + direction * Far, radius).Bounds;
}
