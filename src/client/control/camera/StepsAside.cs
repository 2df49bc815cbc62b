namespace Zuvan;

/// <summary>
/// On a thing that the camera passes, such as a stall: goes as a whole, with all that hangs on it, while it would hide the
/// player or is right at the camera. The pointer then passes it, and its shadow stays.
/// </summary>
public sealed class StepsAside : Component
{
    public Mesh shape = null!;

    [Transient]
    float presence = 1;

    /// <summary>The piece in a builder's hand is seen wherever it is held.</summary>
    bool IsInHand => Get<BuildPiece>() is { IsTinted: true };

    protected override void OnLateUpdate()
    {
        bool goes = SightLine.Current is { } sight && Blocks(sight) && !IsInHand;
        float left = SightLine.Fade(presence, goes);
        if (left == presence)
            return;
        presence = left;
        foreach (Renderer part in Owner.GetAllInChildren<Renderer>(includeInactive: true))
        {
            part.Presence = presence;
            part.Whole = Owner;
        }

        foreach (WorldText part in Owner.GetAllInChildren<WorldText>(includeInactive: true))
            part.Presence = presence;
        foreach (Collider part in Owner.GetAllInChildren<Collider>(includeInactive: true))
            part.IsSeenThrough = goes;
    }

    // Most things are nowhere near, and this is asked of each in every frame.
    bool Blocks(in SightLine sight) =>
        Vector3.Distance(Owner.Position, sight.To) < 2 * (sight.Length + shape.Bounds.Size.Length())
        && sight.IsBlockedBy(shape, Owner.WorldToLocal);
}
