namespace Zuvan.Engine;

/// <summary>Draws a mesh bent by bones. The mesh, the bones and the root may be swapped at any time, and in any order.</summary>
public sealed class SkinnedRenderer : MeshRenderer
{
    /// <summary>How far off joints still bend smoothly, in metres at a level-of-detail bias of 1.</summary>
    const float SuppleReach = 20;

    /// <summary>In the order of the mesh's bind poses. The vertices of a missing or destroyed bone follow the root.</summary>
    public SceneObject?[] Bones { get; set; } = [];

    /// <summary>The top of the skeleton. When it is not among the bones, this renderer's object stands in for it.</summary>
    public SceneObject? RootBone { get; set; }

    public override Bounds Bounds =>
        Mesh is { Skin: { } skin } mesh ? Pose(mesh, skin, stackalloc Matrix4x4[skin.Bones.Length]) : base.Bounds;

    internal override void Submit(DrawList list)
    {
        if (Mesh.OrNone is not { Skin: { } skin } mesh)
        {
            base.Submit(list);
            return;
        }

        Span<Matrix4x4> pose = stackalloc Matrix4x4[skin.Bones.Length];
        if (list.Sight(Pose(mesh, skin, pose), CastsShadows) is not { Matters: true } sighting)
            return;
        DrawTraits traits = DrawTraits.Skinned | (sighting.Distance > SuppleReach * list.LodBias ? DrawTraits.Stiff : 0);
        list.Add(mesh, Materials, Placement.Identity, Completed(sighting, list).With(traits), list.AddBones(pose));
    }

    /// <summary>Fills in each bone's matrix from the mesh's space to the world, and gives the box around the result.</summary>
    Bounds Pose(Mesh mesh, MeshSkin skin, Span<Matrix4x4> pose)
    {
        Bounds whole = default;
        for (int i = 0; i < pose.Length; i++)
        {
            pose[i] = MatrixOf(mesh, skin.Bones[i]) ?? MatrixOf(mesh, Array.IndexOf(Bones, RootBone)) ?? Owner.LocalToWorld;
            Bounds part = skin.Reach[i].Transformed(pose[i]);
            whole = i == 0 ? part : whole.Including(part);
        }

        return whole;
    }

    Matrix4x4? MatrixOf(Mesh mesh, int index) =>
        index >= 0 && index < Math.Min(Bones.Length, mesh.BindPoses.Length) && Bones[index].OrNone is { } bone
            ? mesh.BindPoses[index] * bone.LocalToWorld
            : null;
}
