namespace Vorlesk.Content;

/// <summary>
/// Named bones at rest. No bone is turned at rest, so that in a clip every bone has the model's axes: positive pitch swings a
/// hanging limb backwards and leans an upright one forwards. A bone named "…R" on the +X side gets a mirrored twin "…L".
/// </summary>
public sealed class Skeleton
{
    readonly List<(string Name, string? Parent, Vector3 Position)> bones = [];

    /// <param name="layout">Parents before their children, with positions in the model's space.</param>
    public Skeleton(params (string Name, string? Parent, Vector3 Position)[] layout)
    {
        bones.AddRange(layout);
        bones.AddRange(layout.Where(bone => IsRight(bone.Name))
            .Select(bone =>
                (Twin(bone.Name), bone.Parent is null ? null : Twin(bone.Parent), bone.Position with { X = -bone.Position.X })));
        BindPoses = [.. bones.Select(bone => Matrix4x4.CreateTranslation(-bone.Position))];
    }

    public Matrix4x4[] BindPoses { get; }

    /// <summary>Where a bone is at rest, in the model's space.</summary>
    public Vector3 this[string bone] => bones[IndexOf(bone)].Position;

    /// <summary>Fresh inert bones; the root is given.</summary>
    public SceneObject Build()
    {
        SceneObject[] built =
            [.. bones.Select(bone =>
            new SceneObject(bone.Name).At(bone.Position - (bone.Parent is null ? default : this[bone.Parent])))];
        for (int i = 1; i < built.Length; i++)
            built[IndexOf(bones[i].Parent!)].With(built[i]);
        return built[0];
    }

    /// <summary>An object that draws the mesh on bones made by <see cref="Build"/>.</summary>
    public SceneObject Skinned(Mesh mesh, Material material, SceneObject rootBone, string? name = null) =>
        new SceneObject(name ?? mesh.Name).With<SkinnedRenderer>(skin =>
        {
            skin.Mesh = mesh;
            skin.Material = material;
            skin.RootBone = rootBone;
            skin.Bones = [.. bones.Select(bone => rootBone.FindInTree(bone.Name))];
        });

    public Mesh Mesh(string name, Action<MeshBuilder> draw)
    {
        var builder = new MeshBuilder();
        draw(builder);
        return builder.ToMesh(name, BindPoses);
    }

    /// <summary>Moves with one bone; with its twin on the -X side.</summary>
    public Func<Vector3, BoneWeights> Rigid(string bone)
    {
        var (right, left) = (IndexOf(bone), IndexOf(Twin(bone)));
        return point => BoneWeights.Rigid(point.X < 0 ? left : right);
    }

    /// <summary>
    /// Moves with <paramref name="from"/> where <paramref name="share"/> is 0 and with <paramref name="to"/> where it is 1.
    /// </summary>
    public Func<Vector3, BoneWeights> Blend(string from, string to, Func<Vector3, float> share)
    {
        var (first, second) = (Rigid(from), Rigid(to));
        return point => Maths.Clamp01(share(point)) switch
        {
            0 => first(point),
            1 => second(point),
            var t => BoneWeights.Between(first(point).Bone0, second(point).Bone0, t),
        };
    }

    /// <summary>Bends smoothly around the height of the joint between two bones, given from the top down.</summary>
    public Func<Vector3, BoneWeights> Joint(string upper, string lower, float height, float reach = 0.05f) =>
        Blend(upper, lower, point => Maths.InverseLerp(height + reach, height - reach, point.Y));

    static bool IsRight(string bone) => bone.EndsWith('R');

    static string Twin(string bone) => IsRight(bone) ? bone[..^1] + "L" : bone;

    int IndexOf(string name) =>
        bones.FindIndex(bone =>
            bone.Name == name) is var index and >= 0 ? index : throw new ArgumentException($"There is no bone \"{name}\".");
}
