using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>A line through given points in the world.</summary>
public sealed class WorldLine : Ribbon
{
    public List<Vector3> Points { get; set; } = [];

    private protected override ReadOnlySpan<Vector3> Path => CollectionsMarshal.AsSpan(Points);

    private protected override float ShareAt(int index) => (float)index / Math.Max(Points.Count - 1, 1);
}
