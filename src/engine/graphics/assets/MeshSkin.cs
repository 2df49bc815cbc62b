namespace Zuvan.Engine;

/// <summary>
/// The bones that really move a mesh. A glove lists the whole skeleton, but is posed and measured by two of them.
/// </summary>
public sealed class MeshSkin
{
    internal MeshSkin(Mesh mesh)
    {
        SortedDictionary<int, Bounds> reach = [];
        for (int vertex = 0; vertex < mesh.Weights.Length; vertex++)
        {
            Vector3 position = mesh.Positions[vertex];
            int influences = 0;
            for (int i = 0; i < BoneWeights.MostBones; i++)
            {
                var (bone, weight) = mesh.Weights[vertex][i];
                if (!(weight > 0) || bone >= mesh.BindPoses.Length)
                    continue;
                reach[bone] = reach.TryGetValue(bone, out Bounds box) ? box.Including(position) : new(position, position);
                influences++;
            }

            BonesPerVertex = Math.Max(BonesPerVertex, influences);
        }

        if (reach.Count == 0)
            reach[0] = mesh.Bounds;
        Bones = [.. reach.Keys];
        Reach = [.. reach.Values];
    }

    /// <summary>Places in the mesh's bind poses, ascending.</summary>
    public int[] Bones { get; }

    /// <summary>For each of <see cref="Bones"/>, a box in the mesh's space around the vertices that it moves.</summary>
    public Bounds[] Reach { get; }

    /// <summary>The most bones that move any one vertex.</summary>
    public int BonesPerVertex { get; } = 1;
}
