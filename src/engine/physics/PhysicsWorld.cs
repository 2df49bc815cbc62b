/*
 * Answers overlap and cast queries for one game, measuring colliders lazily. Add and MarkChanged
 * only queue a collider; CatchUp, which Near and Cast run first, measures it, places it in the
 * grid and updates its trigger listing. The grid then narrows the search by bounds, and the
 * colliders do the exact tests. Queries share their scratch lists, so a result from Near must be
 * used up before another query starts.
 */
namespace Zuvan.Engine;

/// <summary>A game's enabled colliders. Those that moved are measured again just before the next query.</summary>
sealed class PhysicsWorld
{
    static readonly GameLocal<PhysicsWorld> current = new(() => new());

    readonly Game game = Game.Current;
    readonly ColliderGrid grid = new();
    readonly List<Collider> changed = [];
    readonly List<Collider> candidates = [];
    readonly List<Solid> solids = [];
    readonly TriggerTracker triggers;

    PhysicsWorld()
    {
        triggers = new(this);
        Walker = new(this);
        game.Schedule(FramePhase.Triggers, triggers.RunPass);
        game.Schedule(FramePhase.Pointer, new PointerPicker().Run);
    }

    public static PhysicsWorld Current => current.Value;

    public Walker Walker { get; }

    public void Add(Collider collider)
    {
        triggers.NoteEnabled(collider);
        MarkChanged(collider);
    }

    public void Remove(Collider collider)
    {
        grid.Remove(collider);
        triggers.List(collider, asTrigger: false);
        if (!game.IsQuitting)
            triggers.NoteDisabled(collider);
    }

    public void MarkChanged(Collider collider)
    {
        // The flag keeps a collider that moves many times between queries in the list just once.
        if (collider.State.Changed)
            return;
        collider.State.Changed = true;
        changed.Add(collider);
    }

    public void CatchUp()
    {
        game.RequireMainThread();
        foreach (Collider collider in changed)
        {
            // Cleared even for a collider that has stopped running, so that it can be queued again
            // when it is next enabled.
            collider.State.Changed = false;
            if (!collider.IsRunning)
                continue;
            // Measured first, because the grid files it by the bounds in its state.
            collider.Measure();
            grid.Place(collider);
            triggers.List(collider, collider is { IsTrigger: true, IsPassive: false });
        }

        changed.Clear();
    }

    /// <summary>The colliders whose bounds reach into a region. The list is good until the next query.</summary>
    public List<Collider> Near(Bounds region, ColliderKinds kinds)
    {
        CatchUp();
        grid.BeginSearch();
        grid.Collect(region, kinds, candidates);
        return candidates;
    }

    public bool Overlap(Collider collider, in Solid solid) => collider.Overlaps(solid, solids);

    public bool Cast(Ray ray, float radius, float length, CastFilter filter, out CastHit nearest)
    {
        const float Margin = 0.1f;
        CatchUp();
        nearest = default;
        // An unlimited ray ends where the grid's extent does, widened so that a sphere passing
        // just outside still counts.
        var span = RaySpan.Within(grid.Extent.Grown(radius + Margin), ray.Origin, ray.Direction, length);
        if (span.IsEmpty || ray.Direction == Vector3.Zero)
            return false;

        // Begun once for the whole cast: a collider that reaches into several pieces is offered
        // once, which is enough because it is tested against the full ray.
        grid.BeginSearch();
        int pieces = span.Pieces(ray.Direction, ColliderGrid.CellSize, 4 * ColliderGrid.Side);
        // The length shrinks with each hit. After one at 3, a piece that begins at 4 can hold
        // nothing nearer, and the loop ends.
        for (int i = 0; i < pieces && span.Piece(i, pieces) is var piece && piece.Near <= length; i++)
        {
            grid.Collect(piece.Swept(ray.Origin, ray.Direction, radius + Margin), filter.Mask, candidates);
            foreach (Collider collider in candidates)
            {
                if (!filter.Accepts(collider) || !collider.Cast(ray, radius, length, solids, out CastHit hit))
                    continue;
                nearest = hit;
                length = hit.Distance;
            }
        }

        return nearest.Collider is not null;
    }
}
