using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>
/// A shape on its object's layer that casts hit and movers run into, or, as a trigger, a volume that notices them.
/// </summary>
public abstract class Collider : Component
{
    // A cast starts this far outside the bounds, so that it still strikes a face that lies in them.
    const float CastLead = 0.05f;
    const int MostCastPieces = 1024;

    [Transient]
    PhysicsWorld? world;

    [Transient]
    HashSet<Collider>? ignored;

    [Transient]
    Solid volume;

    private protected Collider()
    {
    }

    /// <summary>
    /// A trigger blocks nothing, and reports to the <see cref="ITriggerHandler"/>s on both objects. Casts still hit it.
    /// </summary>
    public bool IsTrigger { get; set => Change(ref field, value); }

    /// <summary>For a trigger that is there to be touched: it meets only the triggers that are not passive.</summary>
    public bool IsPassive { get; set => Change(ref field, value); }

    /// <summary>The eye and the pointer pass it. It goes on blocking and triggering as before.</summary>
    [field: Transient]
    public bool IsSeenThrough { get; set; }

    /// <summary>All colliders of the crowd <see cref="Ignore"/> each other, without a note for each of their pairs.</summary>
    [field: Transient]
    public bool InCrowd
    {
        get;
        set
        {
            if (field != value)
                Change(ref field, value);
        }
    }

    /// <summary>In the world, current also while the collider is disabled.</summary>
    public Bounds Bounds => MeasureVolume().Bounds;

    [field: Transient]
    internal ColliderState State { get; } = new();

    /// <summary>The shape as the world last saw it; of a mesh or terrain, the box around it.</summary>
    internal ref readonly Solid Volume => ref volume;

    /// <summary>How much ground a cast should cover with each look at the solids.</summary>
    private protected virtual float CastStride => float.PositiveInfinity;

    /// <summary>
    /// The two neither block nor trigger each other, also after being switched off and on. Casts still hit both.
    /// </summary>
    public void Ignore(Collider other, bool ignore = true)
    {
        if (ignore && other != this)
        {
            (ignored ??= []).Add(other);
            (other.ignored ??= []).Add(this);
        }
        else
        {
            ignored?.Remove(other);
            other.ignored?.Remove(this);
        }
    }

    public bool Ignores(Collider other) => (InCrowd && other.InCrowd) || ignored?.Contains(other) == true;

    /// <summary>Brings the remembered shape up to date with the object's pose.</summary>
    internal virtual void Measure()
    {
        volume = MeasureVolume();
        State.Bounds = volume.Bounds;
    }

    /// <summary>Adds the convex pieces that may reach into a region.</summary>
    internal virtual void CollectSolids(Bounds region, List<Solid> found) => found.Add(volume);

    internal bool Overlaps(in Solid other, List<Solid> scratch)
    {
        scratch.Clear();
        CollectSolids(other.Bounds, scratch);
        foreach (ref readonly Solid solid in CollectionsMarshal.AsSpan(scratch))
        {
            if (solid.Overlaps(other))
                return true;
        }

        return false;
    }

    internal bool Cast(Ray ray, float radius, float length, List<Solid> scratch, out CastHit hit)
    {
        hit = default;
        var span = RaySpan.Within(State.Bounds.Grown(radius + CastLead), ray.Origin, ray.Direction, length);
        if (span.IsEmpty || (span.Near == 0 && StartsInside(ray.Origin, radius, scratch)))
            return false;

        // Measuring from the bounds keeps the precision that a ray from far away would lose.
        Vector3 start = ray.At(span.Near);
        var inside = new RaySpan(0, span.Far - span.Near);
        float nearest = inside.Far;
        int pieces = inside.Pieces(ray.Direction, CastStride, MostCastPieces);
        for (int i = 0; i < pieces && inside.Piece(i, pieces) is var piece && piece.Near <= nearest; i++)
        {
            scratch.Clear();
            CollectSolids(piece.Swept(start, ray.Direction, radius + CastLead), scratch);
            foreach (ref readonly Solid solid in CollectionsMarshal.AsSpan(scratch))
            {
                if (solid.Cast(start, ray.Direction, radius, nearest, out CastHit found))
                {
                    hit = found with { Distance = span.Near + found.Distance };
                    nearest = found.Distance;
                }
            }
        }

        return hit.Collider is not null;
    }

    protected override void OnEnable()
    {
        world = PhysicsWorld.Current;
        world.Add(this);
    }

    protected override void OnDisable() => world?.Remove(this);

    protected override void OnMoved() => world?.MarkChanged(this);

    protected override void OnLayerChanged() => world?.MarkChanged(this);

    protected override void OnDestroy()
    {
        foreach (Collider other in ignored ?? [])
            other.ignored?.Remove(this);
        ignored = null;
    }

    private protected abstract Solid MeasureVolume();

    /// <summary>Sets a part of the shape, and has the world look at it again.</summary>
    private protected void Change<T>(ref T part, T value)
    {
        part = value;
        if (IsRunning)
            world?.MarkChanged(this);
    }

    // A ray has nothing to overlap a face with, and inside a mesh it sees only backs.
    bool StartsInside(Vector3 origin, float radius, List<Solid> scratch) =>
        (radius > 0 || float.IsPositiveInfinity(CastStride)) && Overlaps(new(this, Capsule.Sphere(origin, radius)), scratch);
}

/// <summary>What the physics world notes about one collider.</summary>
sealed class ColliderState
{
    public Bounds Bounds;
    public CellRange? Cells;
    public ColliderKinds Kind;

    /// <summary>While it has cells: where the grid keeps its bounds.</summary>
    public int Slot;

    public bool Changed;
    public bool ListedAsTrigger;

    /// <summary>The trigger pass before which it was enabled.</summary>
    public int EnabledInPass;

    public int TriggerPairs;
    public SceneObject? Carrier;
    public int CarrierPass = -1;
}
