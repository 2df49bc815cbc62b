using System.Runtime.CompilerServices;

namespace Zuvan.Engine;

/// <summary>The space that a view-projection matrix shows.</summary>
public readonly struct Frustum
{
    readonly Planes planes;

    public Frustum(in Matrix4x4 viewProjection)
    {
        var columns = Matrix4x4.Transpose(viewProjection);
        for (int axis = 0; axis < 3; axis++)
        {
            planes[2 * axis] = Normalised(columns.W + columns[axis]);
            planes[2 * axis + 1] = Normalised(columns.W - columns[axis]);
        }
    }

    /// <summary>Never false for a box that shows; it may be true for one just past a corner.</summary>
    public bool Touches(in Bounds box)
    {
        Vector4 center = new(box.Center, 1), half = new(box.HalfSize, 0);
        foreach (Vector4 plane in planes)
        {
            if (Vector4.Dot(plane, center) + Vector4.Dot(Vector4.Abs(plane), half) < 0)
                return false;
        }

        return true;
    }

    static Vector4 Normalised(Vector4 plane) => plane / plane.AsVector3().Length();

    [InlineArray(6)]
    struct Planes
    {
        Vector4 first;
    }
}
