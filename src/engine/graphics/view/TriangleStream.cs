using System.Runtime.InteropServices;

namespace Zuvan.Engine;

public readonly record struct StreamVertex(Vector3 Position, Color32 Color, Vector2 Uv);

/// <summary>Triangles in world space that are made afresh for each picture: particles, trails, lines and decals.</summary>
public sealed class TriangleStream
{
    readonly List<StreamVertex> vertices = [];
    readonly List<int> indices = [];
    int sectionStart;

    public ReadOnlySpan<StreamVertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(indices);

    /// <summary>Gives the vertex's index.</summary>
    internal int Add(Vector3 position, Color32 color, Vector2 uv)
    {
        vertices.Add(new(position, color, uv));
        return vertices.Count - 1;
    }

    /// <summary>Four vertices in order around the edge. Both sides are drawn.</summary>
    internal void AddQuad(int a, int b, int c, int d) => indices.AddRange(a, b, c, a, c, d);

    /// <summary>All that was added since the last section.</summary>
    internal MeshSection EndSection()
    {
        var section = new MeshSection(sectionStart, indices.Count - sectionStart);
        sectionStart = indices.Count;
        return section;
    }

    internal void Clear()
    {
        vertices.Clear();
        indices.Clear();
        sectionStart = 0;
    }
}
