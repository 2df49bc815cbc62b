/*
 * Serves a mesh's triangles as solids. Measure stores the pose matrices and drops the tree;
 * CollectSolids then takes the tree from a table shared by all colliders of that mesh, and queries
 * it with the stored pose until the next Measure.
 */
using System.Runtime.CompilerServices;

namespace Zuvan.Engine;

/// <summary>The fronts of a mesh's triangles. As a trigger it fills the box around them.</summary>
public sealed class MeshCollider : Collider
{
    const float CastPieces = 8;

    static readonly ConditionalWeakTable<Mesh, TriangleTree> trees = [];

    [Transient]
    TriangleTree? tree;

    [Transient]
    Matrix4x4 toWorld, toLocal;

    [Transient]
    bool mirrored;

    public Mesh? Mesh { get; set => Change(ref field, value); }

    /// <summary>
    /// A box with a diagonal of 40 gives strides of 5; below a diagonal of 8 the stride stays 1.
    /// </summary>
    private protected override float CastStride =>
        IsTrigger ? base.CastStride : MathF.Max(State.Bounds.Size.Length() / CastPieces, 1);

    internal override void Measure()
    {
        base.Measure();
        toWorld = Owner.LocalToWorld;
        toLocal = Owner.WorldToLocal;
        mirrored = toWorld.GetDeterminant() < 0;
        // The mesh may have been swapped, so the next query looks its tree up again.
        tree = null;
    }

    internal override void CollectSolids(Bounds region, List<Solid> found)
    {
        if (!Mesh.Alive)
            return;
        if (IsTrigger)
        {
            base.CollectSolids(region, found);
            return;
        }

        // Built on first use: most of a world's meshes are never touched.
        tree ??= trees.GetValue(Mesh, static mesh => new(mesh.Positions, mesh.Indices));
        tree.Collect(region.Transformed(toLocal), toWorld, mirrored, this, found);
    }

    private protected override Solid MeasureVolume()
    {
        Bounds local = Mesh?.Bounds ?? default;
        return new(this, OrientedBox.Of(Owner, local.Center, local.Size));
    }
}
