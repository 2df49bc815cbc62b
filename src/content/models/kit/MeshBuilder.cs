namespace Vorlesk.Content;

/// <summary>
/// Builds a flat-shaded mesh from simple shapes. The builder works like a brush: the paint, the bones and the placement that
/// are set apply to every shape added after them.
/// </summary>
public sealed partial class MeshBuilder
{
    readonly List<Vertex> vertices = [];
    readonly List<int> indices = [];
    Matrix4x4 placement = Matrix4x4.Identity;
    Color color = Color.White;
    ColorRegion region;
    float mottle;
    Func<Vector3, BoneWeights>? weightsAt;
    bool isLitAsGround;

    /// <summary>True while <see cref="Mirrored"/> draws its reflection, which lies on the -X side.</summary>
    public bool InMirror { get; private set; }

    /// <summary>With <paramref name="mottle"/>, each face comes out up to that much lighter or darker.</summary>
    public MeshBuilder Paint(Color paint, float mottle = 0)
    {
        color = paint;
        region = default;
        this.mottle = mottle;
        return this;
    }

    /// <summary>Paints with a colour that the material supplies, darkened by <paramref name="shade"/>.</summary>
    public MeshBuilder Paint(ColorRegion paint, float shade = 1, float mottle = 0)
    {
        color = Color.White.Shaded(shade);
        region = paint;
        this.mottle = mottle;
        return this;
    }

    /// <summary>Paints with a colour that the material supplies, multiplied by <paramref name="tint"/>.</summary>
    public MeshBuilder Paint(ColorRegion paint, Color tint)
    {
        color = tint;
        region = paint;
        mottle = 0;
        return this;
    }

    /// <summary>Ties what follows to bones, by each vertex's place in the finished mesh.</summary>
    public MeshBuilder Bind(Func<Vector3, BoneWeights> weights)
    {
        weightsAt = weights;
        return this;
    }

    /// <summary>Draws in a moved, turned and scaled frame.</summary>
    public MeshBuilder At(Vector3 position, Vector3 angles, Vector3 scale, Action draw) => Within(
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Quaternion.Euler(angles))
        * Matrix4x4.CreateTranslation(position),
        draw);

    public MeshBuilder At(Vector3 position, Vector3 angles, Action draw) => At(position, angles, Vector3.One, draw);

    public MeshBuilder At(Vector3 position, float yaw, Action draw) => At(position, new Vector3(0, yaw, 0), draw);

    /// <summary>Draws once as written and once reflected across X = 0.</summary>
    public MeshBuilder Mirrored(Action draw)
    {
        draw();
        InMirror = !InMirror;
        Within(Matrix4x4.CreateScale(-1, 1, 1), draw);
        InMirror = !InMirror;
        return this;
    }

    /// <summary>Draws several times, evenly turned about the Y axis.</summary>
    public MeshBuilder Around(int count, Action<int> draw)
    {
        for (int i = 0; i < count; i++)
            At(default, 360f * i / count, () => draw(i));
        return this;
    }

    /// <summary>Draws what gets as much light as the ground, whichever way it faces, as grass does.</summary>
    public MeshBuilder LitAsGround(Action draw)
    {
        isLitAsGround = true;
        draw();
        isLitAsGround = false;
        return this;
    }

    /// <summary>A flat convex face. Its corners run clockwise when seen from the front.</summary>
    public MeshBuilder Face(params ReadOnlySpan<Vector3> corners)
    {
        bool reflected = placement.GetDeterminant() < 0;
        Span<Vector3> placed = stackalloc Vector3[corners.Length];
        Vector3 area = default;
        for (int i = 0; i < corners.Length; i++)
            placed[i] = Vector3.Transform(corners[reflected ? corners.Length - 1 - i : i], placement);
        for (int i = 2; i < placed.Length; i++)
            area += Vector3.Cross(placed[i - 1] - placed[0], placed[i] - placed[0]);
        if (area.LengthSquared() < 1e-16f)
            return this;

        Color shade = color.Shaded(1 + mottle * Noise.At(placed[0] + placed[2]));
        Vector3 normal = isLitAsGround ? Vector3.Up : Vector3.Normalize(area);
        int first = vertices.Count;
        foreach (Vector3 corner in placed)
            vertices.Add(new(corner, normal, shade, region, weightsAt?.Invoke(corner) ?? default));
        for (int i = 2; i < placed.Length; i++)
        {
            if (placed[i - 1] != placed[0] && placed[i] != placed[i - 1] && placed[i] != placed[0])
                indices.AddRange(first, first + i - 1, first + i);
        }

        return this;
    }

    /// <summary>A face that shows from both sides: a leaf, a flag, a blade of grass.</summary>
    public MeshBuilder Sheet(params Vector3[] corners) => Face(corners).Face([.. Enumerable.Reverse(corners)]);

    /// <summary>A skinned mesh also needs the bind poses of the bones that its weights count.</summary>
    public Mesh ToMesh(string name, Matrix4x4[]? bindPoses = null) => new()
    {
        Name = name,
        Positions = [.. vertices.Select(vertex => vertex.Position)],
        Normals = [.. vertices.Select(vertex => vertex.Normal)],
        Colors = [.. vertices.Select(vertex => vertex.Color)],
        Regions = vertices.Exists(vertex => vertex.Region != default) ? [.. vertices.Select(vertex => vertex.Region)] : [],
        Weights = bindPoses is null ? [] : [.. vertices.Select(vertex => vertex.Weights)],
        BindPoses = bindPoses ?? [],
        Indices = [.. indices],
    };

    public static Mesh Build(string name, Action<MeshBuilder> draw)
    {
        var builder = new MeshBuilder();
        draw(builder);
        return builder.ToMesh(name);
    }

    MeshBuilder Within(Matrix4x4 frame, Action draw)
    {
        Matrix4x4 outer = placement;
        placement = frame * outer;
        draw();
        placement = outer;
        return this;
    }

    readonly record struct Vertex(Vector3 Position, Vector3 Normal, Color32 Color, ColorRegion Region, BoneWeights Weights);
}
