namespace Zuvan.Engine;

/// <summary>Which colliders a query sees. A plain <see cref="LayerMask"/> converts to one.</summary>
public readonly record struct CastFilter(LayerMask Mask)
{
    public bool SkipsTriggers { get; init; }

    /// <summary>For what the eye or the pointer meets.</summary>
    public bool SkipsSeenThrough { get; init; }

    /// <summary>Colliders on this object and below it are passed over.</summary>
    public SceneObject? Except { get; init; }

    public static implicit operator CastFilter(LayerMask mask) => new(mask);

    internal bool Accepts(Collider collider) =>
        !(SkipsTriggers && collider.IsTrigger) && !(SkipsSeenThrough && collider.IsSeenThrough)
        && (Except is null || !collider.Owner.IsWithin(Except));
}
