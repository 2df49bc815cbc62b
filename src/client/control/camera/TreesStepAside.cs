namespace Zuvan;

/// <summary>On a terrain: its trees go one by one, as whatever else <see cref="StepsAside"/>. The pointer passes them.</summary>
public sealed class TreesStepAside : Component
{
    [Transient]
    Tree[] trees = [];

    protected override void OnStart() => trees =
    [
        .. from kind in Require<Terrain>().Data?.Trees ?? []
        from planting in kind.Plantings
        select new Tree(planting, kind.Levels[0].Mesh, planting.Matrix * Owner.LocalToWorld),
    ];

    protected override void OnLateUpdate()
    {
        SightLine? sight = SightLine.Current;
        Bounds room = sight?.Room ?? default;
        foreach (ref Tree tree in trees.AsSpan())
        {
            // Hardly any of them is near, and this is asked of each in every frame.
            bool goes = tree.Box.Overlaps(room) && sight?.IsBlockedBy(tree.Shape, tree.ToLocal) == true;
            float left = SightLine.Fade(tree.Presence, goes);
            if (left == tree.Presence)
                continue;
            tree.Presence = left;
            Require<Terrain>().SetPresence(tree.Planting, left);
        }
    }

    record struct Tree(Planting Planting, Mesh Shape, Matrix4x4 ToWorld)
    {
        public readonly Bounds Box = Shape.Bounds.Transformed(ToWorld);
        public float Presence = 1;

        public readonly Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out Matrix4x4 inverse) ? inverse : Matrix4x4.Identity;
    }
}
