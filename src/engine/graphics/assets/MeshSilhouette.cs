namespace Zuvan.Engine;

/// <summary>
/// A coarse set of triangles over a skinned mesh's own vertices, for its shadow. Vertices that one bone moves, and that lie
/// within a few texels of the shadow map, count as one, so that small triangles go and the rest share their corners.
/// </summary>
public sealed class MeshSilhouette
{
    const float WidestCell = 0.07f;

    /// <summary>Keeps the shape of a mesh that is small, or that is drawn scaled up.</summary>
    const int FewestCellsAcross = 6;

    /// <summary>Limbs and bodies stand upright, and their outlines change slowly along them.</summary>
    static readonly Vector3 cellShape = new(1, 2, 1);

    internal MeshSilhouette(Mesh mesh)
    {
        int[] merged = MergeVertices(mesh);
        List<int> indices = [];
        Sections = Array.ConvertAll(mesh.Sections, section =>
        {
            int first = indices.Count;
            HashSet<(int, int, int)> taken = [];
            for (int i = section.FirstIndex; i + 2 < section.FirstIndex + section.IndexCount; i += 3)
            {
                int a = merged[mesh.Indices[i]], b = merged[mesh.Indices[i + 1]], c = merged[mesh.Indices[i + 2]];
                if (a != b && b != c && c != a && taken.Add(LowestFirst(a, b, c)))
                    indices.AddRange(a, b, c);
            }

            return new MeshSection(mesh.Indices.Length + first, indices.Count - first);
        });
        Indices = [.. indices];
    }

    /// <summary>On the card they follow the mesh's own.</summary>
    public int[] Indices { get; }

    /// <summary>One for each of the mesh's sections, counted from the start of the mesh's own indices.</summary>
    public MeshSection[] Sections { get; }

    static (int, int, int) LowestFirst(int a, int b, int c) => a < b && a < c ? (a, b, c) : b < c ? (b, c, a) : (c, a, b);

    /// <summary>For each vertex, the first one in its cell.</summary>
    static int[] MergeVertices(Mesh mesh)
    {
        Vector3 cell = cellShape * Math.Clamp(mesh.Bounds.Size.Length() / FewestCellsAcross, 1e-6f, WidestCell);
        Dictionary<(Vector3 Cell, int Bone), int> firstIn = [];
        var merged = new int[mesh.Positions.Length];
        for (int vertex = 0; vertex < merged.Length; vertex++)
        {
            var key = (Vector3.Round(mesh.Positions[vertex] / cell), mesh.Weights[vertex].HeaviestBone);
            merged[vertex] = firstIn.TryAdd(key, vertex) ? vertex : firstIn[key];
        }

        return merged;
    }
}
