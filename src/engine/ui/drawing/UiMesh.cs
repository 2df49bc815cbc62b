/*
 * Collects quads in drawing order and groups neighbours with the same surface into batches. Quads
 * are added through Extend, which counts them into a batch, followed by four vertices for each.
 * The two lists must stay in step, since a batch finds its vertices by quad number. Clear empties
 * both and raises Version before the mesh is filled again.
 */
using System.Runtime.InteropServices;

namespace Zuvan.Engine;

public record struct UiVertex(Vector3 Position, Vector2 Coordinate, Color32 Color);

/// <summary>A texture and how to read it.</summary>
public readonly record struct UiSurface(Texture Texture, bool Premultiplied = false, bool Greyed = false);

/// <summary>Consecutive quads that one draw call can draw.</summary>
public readonly record struct UiBatch(UiSurface Surface, int FirstQuad, int Quads);

/// <summary>Textured quads in drawing order, four vertices each.</summary>
public sealed class UiMesh
{
    readonly List<UiVertex> vertices = [];
    readonly List<UiBatch> batches = [];

    /// <summary>
    /// A view of the list's own storage, so take it again after quads are added or cleared.
    /// </summary>
    public ReadOnlySpan<UiVertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public ReadOnlySpan<UiBatch> Batches => CollectionsMarshal.AsSpan(batches);

    /// <summary>Changes each time the mesh is made anew.</summary>
    public int Version { get; private set; }

    internal void Clear()
    {
        vertices.Clear();
        batches.Clear();
        Version++;
    }

    internal void AddQuad(UiSurface surface, UiVertex a, UiVertex b, UiVertex c, UiVertex d)
    {
        Extend(surface, 1);
        vertices.AddRange(a, b, c, d);
    }

    internal void Append(UiMesh other)
    {
        // Takes over just surfaces and counts, as Extend numbers the quads anew after those
        // already here.
        foreach (UiBatch batch in other.Batches)
            Extend(batch.Surface, batch.Quads);
        vertices.AddRange(other.Vertices);
    }

    internal void Append(UiMesh other, in Matrix4x4 transform, float opacity = 1)
    {
        Append(other);
        // The vertices just appended are the last ones, and the ref changes them in place.
        foreach (ref UiVertex vertex in CollectionsMarshal.AsSpan(vertices)[^other.vertices.Count..])
        {
            vertex.Position = Vector3.Transform(vertex.Position, transform);
            vertex.Color = vertex.Color with { A = (byte)(vertex.Color.A * opacity) };
        }
    }

    internal Rect Extent()
    {
        if (vertices.Count == 0)
            return default;
        // Starts from a real vertex, as starting from zero would pull the origin into the extent.
        Vector2 min = vertices[0].Position.XY, max = min;
        foreach (UiVertex vertex in Vertices)
            (min, max) = (Vector2.Min(min, vertex.Position.XY), Vector2.Max(max, vertex.Position.XY));
        return Rect.FromCorners(min, max);
    }

    void Extend(UiSurface surface, int quads)
    {
        UiBatch last = batches.Count > 0 ? batches[^1] : default;
        if (last.Surface == surface)
            batches[^1] = last with { Quads = last.Quads + quads };
        else
            batches.Add(new(surface, last.FirstQuad + last.Quads, quads));
    }
}
