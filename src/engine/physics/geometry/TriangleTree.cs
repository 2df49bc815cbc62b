/*
 * Builds a tree of boxes over a mesh's triangles once, then answers region queries with
 * world-space solids. The constructor fills the face array, and Split reorders it in place while
 * appending nodes, so each leaf owns one contiguous run. Collect walks the node list by index,
 * with no recursion, and writes only to the caller's list.
 */
namespace Zuvan.Engine;

/// <summary>A mesh's triangles in nested boxes. It never changes, so every collider of that mesh shares it.</summary>
sealed class TriangleTree
{
    const int LeafSize = 4;

    readonly Triangle[] faces;

    // Depth first: a node's first child follows it, and Next is the node after all its descendants.
    readonly List<Node> nodes = [];

    public TriangleTree(ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> indices)
    {
        List<Triangle> withArea = new(indices.Length / 3);
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            var face = Triangle.Of(positions[indices[i]], positions[indices[i + 1]], positions[indices[i + 2]]);
            // Corners in a line give a zero cross product, which normalizes to NaN.
            if (face.Normal.AllFinite)
                withArea.Add(face);
        }

        faces = [.. withArea];
        // Split reads its first face, so an empty mesh keeps no nodes and Collect's loop ends at
        // once.
        if (faces.Length > 0)
            Split(0, faces.Length, new float[faces.Length]);
    }

    /// <summary>Adds the faces near a region of the mesh's own space, placed in the world.</summary>
    public void Collect(Bounds region, in Matrix4x4 toWorld, bool mirrored, Collider collider, List<Solid> found)
    {
        for (int at = 0; at < nodes.Count;)
        {
            Node node = nodes[at];
            bool near = node.Bounds.Overlaps(region);
            // Stepping to Next skips the whole subtree. For a leaf both choices are the same
            // index.
            at = near ? at + 1 : node.Next;
            if (!near)
                continue;
            foreach (ref readonly Triangle face in faces.AsSpan(node.FirstFace, node.FaceCount))
            {
                if (!BoundsOf(face).Overlaps(region))
                    continue;
                Vector3 a = Vector3.Transform(face.A, toWorld), b = Vector3.Transform(face.B, toWorld);
                var c = Vector3.Transform(face.C, toWorld);
                // Mirroring reverses the winding, so swapping two corners keeps the front on the
                // same side.
                Triangle placed = mirrored ? Triangle.Of(a, c, b) : Triangle.Of(a, b, c);
                if (placed.Normal.AllFinite)
                    found.Add(new(collider, placed));
            }
        }
    }

    static Bounds BoundsOf(in Triangle face) => new Bounds(face.A, face.A).Including(face.B).Including(face.C);

    void Split(int first, int count, float[] sortKeys)
    {
        Bounds bounds = BoundsOf(faces[first]);
        for (int i = first + 1; i < first + count; i++)
            bounds = bounds.Including(BoundsOf(faces[i]));
        int index = nodes.Count;
        // Next is already right for a leaf; an inner node is rewritten below, once its descendants
        // are in the list.
        nodes.Add(new(bounds, first, count, index + 1));
        if (count <= LeafSize)
            return;

        Vector3 size = bounds.Size;
        int longest = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        for (int i = first; i < first + count; i++)
            sortKeys[i] = BoundsOf(faces[i]).Center[longest];
        Array.Sort(sortKeys, faces, first, count);
        // Halving by count, such as 5 into 2 and 3, ends even when all centers coincide.
        Split(first, count / 2, sortKeys);
        Split(first + count / 2, count - count / 2, sortKeys);
        nodes[index] = new(bounds, first, FaceCount: 0, nodes.Count);
    }

    readonly record struct Node(Bounds Bounds, int FirstFace, int FaceCount, int Next);
}
