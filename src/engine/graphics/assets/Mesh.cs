namespace Zuvan.Engine;

/// <summary>The run of a mesh's indices that one material slot draws.</summary>
public readonly record struct MeshSection(int FirstIndex, int IndexCount);

/// <summary>Up to four bones that move a vertex, as places in the mesh's bind poses, with weights that add up to 1.</summary>
public readonly record struct BoneWeights(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights)
{
    public const int MostBones = 4;

    public static BoneWeights Rigid(int bone) => new(checked((byte)bone), 0, 0, 0, Vector4.UnitX);

    public static BoneWeights Between(int from, int to, float t) =>
        new(checked((byte)from), checked((byte)to), 0, 0, new(1 - t, t, 0, 0));

    public int HeaviestBone
    {
        get
        {
            int heaviest = 0;
            for (int i = 1; i < MostBones; i++)
                heaviest = Weights[i] > Weights[heaviest] ? i : heaviest;
            return this[heaviest].Bone;
        }
    }

    public (int Bone, float Weight) this[int i] => (i switch { 0 => Bone0, 1 => Bone1, 2 => Bone2, _ => Bone3 }, Weights[i]);
}

/// <summary>
/// Triangles that never change once made, so that any number of games can share them. A triangle's corners run clockwise
/// seen from the front: its normal is <c>Cross(b - a, c - a)</c>. Each vertex array is empty or as long as the positions.
/// </summary>
public sealed class Mesh : Asset
{
    public required Vector3[] Positions
    {
        get;
        init
        {
            field = value;
            Bounds = BoundsOf(value);
        }
    }

    /// <summary>Three for each triangle.</summary>
    public required int[] Indices { get; init; }

    /// <summary>
    /// When none are given, each vertex gets the mean of its triangles: flat where triangles share no vertices.
    /// </summary>
    public Vector3[] Normals
    {
        get => field is { Length: > 0 } ? field : field = MeanNormals();
        init;
    }

    public Vector2[] Uvs { get; init; } = [];

    /// <summary>They multiply the material's colour. Their alpha counts only on a material that blends.</summary>
    public Color32[] Colors { get; init; } = [];

    /// <summary>For <see cref="Shader.Character"/>: which of the material's colours each vertex wears.</summary>
    public ColorRegion[] Regions { get; init; } = [];

    public BoneWeights[] Weights { get; init; } = [];

    /// <summary>For each bone, from the mesh's space to that bone's space in the pose that the mesh was made in.</summary>
    public Matrix4x4[] BindPoses { get; init; } = [];

    /// <summary>One for each material slot. When none are given, the whole mesh is one section.</summary>
    public MeshSection[] Sections
    {
        get => field is { Length: > 0 } ? field : field = [new(0, Indices.Length)];
        init;
    }

    public Bounds Bounds { get; private init; }

    public int TriangleCount => Indices.Length / 3;

    /// <summary>What the weights come to; none for a mesh without bones.</summary>
    public MeshSkin? Skin => Weights.Length == 0 || BindPoses.Length == 0 ? null : field ??= new(this);

    /// <summary>What casts its shadow; none for a mesh without bones, which casts its own.</summary>
    public MeshSilhouette? Silhouette => Skin is null ? null : field ??= new(this);

    /// <summary>A unit square in the XY plane, facing -Z, with the texture upright on it.</summary>
    public static Mesh Quad { get; } = new()
    {
        Name = "Quad",
        Positions = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
        Uvs = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
        Indices = [0, 1, 2, 0, 2, 3],
    };

    /// <summary>Whether a triangle, seen from either side, is in the straight way between two points of its own space.</summary>
    public bool Crosses(Vector3 from, Vector3 to)
    {
        if (!Bounds.Crosses(from, to))
            return false;
        float length = Vector3.Distance(from, to);
        Vector3 way = (to - from) / length;
        for (int i = 0; i + 2 < Indices.Length; i += 3)
        {
            var face = Triangle.Of(Positions[Indices[i]], Positions[Indices[i + 1]], Positions[Indices[i + 2]]);
            if (face.Raycast(from, way) < length || face.Raycast(to, -way) < length)
                return true;
        }

        return false;
    }

    static Bounds BoundsOf(Vector3[] points) =>
        points.Length == 0 ? default : points.Aggregate(new Bounds(points[0], points[0]), (box, point) => box.Including(point));

    Vector3[] MeanNormals()
    {
        var sums = new Vector3[Positions.Length];
        for (int i = 0; i + 2 < Indices.Length; i += 3)
        {
            var (a, b, c) = (Indices[i], Indices[i + 1], Indices[i + 2]);
            Vector3 normal = Vector3.Cross(Positions[b] - Positions[a], Positions[c] - Positions[a]);
            sums[a] += normal;
            sums[b] += normal;
            sums[c] += normal;
        }

        return Array.ConvertAll(sums, sum => sum.LengthSquared() > 0 ? Vector3.Normalize(sum) : Vector3.Up);
    }
}
