using Gltf = SharpGLTF.Schema2;

namespace Zuvan.Engine;

/// <summary>Turns a binary glTF file into a template: its hierarchy, meshes, skins, base colours and clips.</summary>
public sealed class GlbLoader
{
    const int DeepestHierarchy = 200;

    readonly Gltf.ModelRoot model;
    readonly GlbMeshes meshes = new();
    readonly GlbMaterials materials = new();
    readonly OrderedDictionary<Gltf.Node, SceneObject> objects = [];
    readonly HashSet<string> names = [""];

    GlbLoader(Gltf.ModelRoot model) => this.model = model;

    /// <summary>
    /// The clips are in a <see cref="ClipPlayer"/> on the root. A damaged file gives none, and a line in the log.
    /// </summary>
    public static SceneObject? Load(byte[] file, string name)
    {
        try
        {
            if (GlbSurvey.Check(file) is [_, ..] ignored)
                Log.Warning($"The model \"{name}\" is shown without its {string.Join(", ", ignored)}.");

            // Exporters bend small rules all the time; what would really do harm is checked as it is read.
            var settings = new Gltf.ReadSettings { Validation = SharpGLTF.Validation.ValidationMode.TryFix };
            return new GlbLoader(Gltf.ModelRoot.ParseGLB(file, settings)).Build(name).AsTemplate();
        }
        catch (Exception e)
        {
            // The parser reports damage with exceptions of almost any type.
            Log.Error($"The model \"{name}\" cannot be read: {e.Message.Split('\n')[0]}");
            return null;
        }
    }

    SceneObject Build(string name)
    {
        Gltf.Scene scene = model.DefaultScene ?? (model.LogicalScenes is [var first, ..] ? first : null) ??
            throw new InvalidDataException("It has no scene.");
        var root = new SceneObject(name).With([.. scene.VisualChildren.Select(node => ObjectOf(node, depth: 0))]);
        foreach (var (node, target) in objects)
            AddRenderer(node, target);
        if (model.LogicalAnimations.Count > 0)
            root.Add<ClipPlayer>().Clips = [.. model.LogicalAnimations.Select(animation => GlbClips.Read(animation, objects))];
        return root;
    }

    SceneObject ObjectOf(Gltf.Node node, int depth)
    {
        if (depth > DeepestHierarchy)
            throw new InvalidDataException("Its nodes nest too deeply.");
        var pose = node.LocalTransform.GetDecomposed();
        var target = new SceneObject(UniqueName(node))
        {
            LocalPosition = Handedness.Flip(pose.Translation),
            LocalRotation = Handedness.Flip(pose.Rotation),
            LocalScale = pose.Scale,
        };
        objects.Add(node, target);
        return target.With([.. node.VisualChildren.Select(child => ObjectOf(child, depth + 1))]);
    }

    // Clips find their bones by name, and a file's nodes need not have one, or one of their own.
    string UniqueName(Gltf.Node node)
    {
        string name = node.Name ?? "";
        while (!names.Add(name))
            name = $"{(name == "" ? "Node" : name)} {node.LogicalIndex}";
        return name;
    }

    void AddRenderer(Gltf.Node node, SceneObject target)
    {
        if (node.Mesh is null)
            return;
        MeshRenderer renderer = node.Skin is { } skin ? Skinned(skin) : new MeshRenderer();
        renderer.Mesh = meshes.Read(node.Mesh, node.Skin);
        renderer.Materials = [.. node.Mesh.Primitives.Select(primitive => materials.Read(primitive.Material))];
        target.Add(renderer);
    }

    SkinnedRenderer Skinned(Gltf.Skin skin)
    {
        SceneObject?[] bones = [.. skin.Joints.Select(joint => objects.GetValueOrDefault(joint))];
        return new() { Bones = bones, RootBone = Array.Find(bones, bone => bone is not null && !bones.Contains(bone.Parent)) };
    }
}

/// <summary>A file is right-handed and we are not. Mirroring X keeps up up, and a figure facing +Z.</summary>
static class Handedness
{
    static readonly Matrix4x4 mirror = Matrix4x4.CreateScale(-1, 1, 1);

    public static Vector3 Flip(Vector3 vector) => vector with { X = -vector.X };

    public static Quaternion Flip(Quaternion rotation) => new(rotation.X, -rotation.Y, -rotation.Z, rotation.W);

    public static Matrix4x4 Flip(Matrix4x4 transform) => mirror * transform * mirror;
}
