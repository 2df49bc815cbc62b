namespace Zuvan;

/// <summary>On a terrain: its trees go one by one, as whatever else <see cref="StepsAside"/>. The pointer passes them.</summary>
public sealed class TreesStepAside : Component
{
    /// <summary>More than for a stall: a crown is broad, and among so many nobody misses it.</summary>
    const float Elbowroom = 0.6f;

    [Transient]
    Tree[] trees = [];

    protected override void OnStart() => trees =
    [
        .. from kind in Require<Terrain>().Data?.Trees ?? []
        let shape = kind.Levels[0].Mesh
        from planting in kind.Plantings
        select new Tree(planting, shape, shape.Bounds.Transformed(planting.Matrix * Owner.LocalToWorld)),
    ];

    protected override void OnLateUpdate()
    {
        SightLine? sight = SightLine.Current is { } line ? line with { Elbowroom = Elbowroom } : null;
        Bounds room = sight?.Room ?? default;
        foreach (ref Tree tree in trees.AsSpan())
        {
            // Hardly any of them is near, and this is asked of each in every frame.
            bool goes = tree.Box.Overlaps(room) && sight?.IsBlockedBy(tree.Shape, ToLocal(tree.Planting)) == true;
            float left = SightLine.Fade(tree.Presence, goes);
            if (left == tree.Presence)
                continue;
            tree.Presence = left;
            Require<Terrain>().SetPresence(tree.Planting, left);
        }
    }

    Matrix4x4 ToLocal(in Planting tree) =>
        Matrix4x4.Invert(tree.Matrix * Owner.LocalToWorld, out Matrix4x4 local) ? local : Matrix4x4.Identity;

    /// <param name="Box">Around it, in the world.</param>
    record struct Tree(Planting Planting, Mesh Shape, Bounds Box)
    {
        public float Presence = 1;
    }
}
