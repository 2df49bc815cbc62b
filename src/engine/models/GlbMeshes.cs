/*
 * Joins the primitives of a glTF mesh into one set of vertex arrays, with a section of the index
 * array for each. Results are kept by mesh and skin together, because bone weights and bind poses
 * depend on the skin. Triangles and Attribute both walk the primitives in the same order, and the
 * index offsets hold only as long as they do. Positions, normals and bind poses pass through
 * Handedness.Flip, and the triangles are rewound to match. Data that doesn't fit together throws
 * InvalidDataException.
 */
using Gltf = SharpGLTF.Schema2;

namespace Zuvan.Engine;

/// <summary>A file's meshes, each read once. Every primitive becomes a section.</summary>
sealed class GlbMeshes
{
    /// <summary>
    /// A bone's index is stored in a byte, so 0 to 255 makes 256 bones.
    /// </summary>
    const int MostBones = byte.MaxValue + 1;
    const int MostVertices = 4_000_000;

    readonly Dictionary<(Gltf.Mesh, Gltf.Skin?), Mesh> known = [];

    public Mesh Read(Gltf.Mesh source, Gltf.Skin? skin)
    {
        if (!known.TryGetValue((source, skin), out Mesh? mesh))
            known[(source, skin)] = mesh = Convert(source, skin);
        return mesh;
    }

    static Mesh Convert(Gltf.Mesh source, Gltf.Skin? skin)
    {
        IReadOnlyList<Gltf.MeshPrimitive> parts = source.Primitives;
        // Checked before any array is built. The sum is in long so that large counts can't wrap
        // round, and without a skin the first comparison is false.
        if (skin?.JointsCount > MostBones || parts.Sum(part => (long)VertexCount(part)) > MostVertices)
            throw new InvalidDataException($"The mesh \"{source.Name}\" has too many bones or vertices.");
        var (indices, sections) = Triangles(parts);
        Vector3[] positions = Attribute(parts, "POSITION", data => data.AsVector3Array().Select(Handedness.Flip), default);
        if (!positions.All(position => position.AllFinite))
            throw new InvalidDataException($"The mesh \"{source.Name}\" has a vertex that is nowhere.");
        // Attribute would fill a part that lacks normals with zero vectors, which point nowhere,
        // so the mesh gets normals from all its parts or none.
        bool allHaveNormals = parts.All(part => part.GetVertexAccessor("NORMAL") is not null);
        return new()
        {
            Name = source.Name ?? "",
            Positions = positions,
            Indices = indices,
            Sections = sections,
            Normals = allHaveNormals
                ? Attribute(parts, "NORMAL", data => data.AsVector3Array().Select(Handedness.Flip), default)
                : [],
            Uvs = Attribute(parts, "TEXCOORD_0", data => data.AsVector2Array(), default),
            Colors = Attribute(parts, "COLOR_0", data => data.AsColorArray().Select(ColorOf), ColorOf(Vector4.One)),
            Weights = skin is null ? [] : Weights(parts, skin.JointsCount),
            BindPoses = skin is null ? [] : BindPoses(skin),
        };
    }

    static Color32 ColorOf(Vector4 linear) => GlbMaterials.FromLinear(linear);

    /// <summary>
    /// A part without positions counts as empty, so any triangle in it is refused.
    /// </summary>
    static int VertexCount(Gltf.MeshPrimitive part) => part.GetVertexAccessor("POSITION")?.Count ?? 0;

    static (int[] Indices, MeshSection[] Sections) Triangles(IReadOnlyList<Gltf.MeshPrimitive> parts)
    {
        List<int> indices = [];
        List<MeshSection> sections = [];
        int firstVertex = 0;
        foreach (Gltf.MeshPrimitive part in parts)
        {
            // Indices in a part start from zero. If the first part has 4 vertices, triangle (0, 1,
            // 2) of the second is stored as 4, 6, 5.
            int firstIndex = indices.Count, vertices = VertexCount(part);
            foreach (var (a, b, c) in part.GetTriangleIndices())
            {
                // As uint, a negative index becomes a huge number, so one comparison catches both
                // ends.
                if ((uint)a >= vertices || (uint)b >= vertices || (uint)c >= vertices)
                    throw new InvalidDataException("A triangle names a vertex that is not there.");

                // Mirroring turns a triangle inside out.
                indices.AddRange([firstVertex + a, firstVertex + c, firstVertex + b]);
            }

            // A part that gave no triangles still adds an empty section, which keeps section
            // numbers equal to primitive numbers.
            sections.Add(new(firstIndex, indices.Count - firstIndex));
            firstVertex += vertices;
        }

        return ([.. indices], [.. sections]);
    }

    /// <summary>One value for each vertex of the whole mesh, or none when no part has the attribute.</summary>
    static T[] Attribute<T>(
        IReadOnlyList<Gltf.MeshPrimitive> parts, string name, Func<Gltf.Accessor, IEnumerable<T>> read, T missing)
    {
        if (parts.All(part => part.GetVertexAccessor(name) is null))
            return [];
        // The parts' values are laid end to end, so a count that differs from the positions would
        // shift the values of every later part.
        return [.. parts.SelectMany(part => part.GetVertexAccessor(name) switch
        {
            null => Enumerable.Repeat(missing, VertexCount(part)),
            var data when data.Count == VertexCount(part) => read(data),
            _ => throw new InvalidDataException($"The attribute {name} does not fit its vertices."),
        })];
    }

    static BoneWeights[] Weights(IReadOnlyList<Gltf.MeshPrimitive> parts, int bones)
    {
        Vector4[] joints = Attribute(parts, "JOINTS_0", data => data.AsVector4Array(), default);
        Vector4[] weights = Attribute(parts, "WEIGHTS_0", data => data.AsVector4Array(), Vector4.UnitX);
        // Weights are scaled to add up to 1: (2, 1, 1, 0) becomes (0.5, 0.25, 0.25, 0). A vertex
        // whose weights add up to nothing follows bone 0 rather than dividing by zero. If no part
        // has joints, Zip ends at once and the result is empty.
        return [.. joints.Zip(weights, (joint, weight) => Vector4.Sum(weight) is var sum and > 0
            ? new BoneWeights(Bone(joint.X), Bone(joint.Y), Bone(joint.Z), Bone(joint.W), weight / sum)
            : BoneWeights.Rigid(0))];

        // Convert has already limited the bones to 256, so an index below that count fits the
        // byte.
        byte Bone(float index) =>
            index < bones ? (byte)index : throw new InvalidDataException("A vertex names a bone that is not there.");
    }

    /// <summary>
    /// In the order of the skin's joints, since the vertices' bone indices count in that order.
    /// </summary>
    static Matrix4x4[] BindPoses(Gltf.Skin skin) =>
        [.. Enumerable.Range(0, skin.JointsCount).Select(joint => Handedness.Flip(skin.GetJoint(joint).InverseBindMatrix))];
}
