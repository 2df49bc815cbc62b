namespace Zuvan;

/// <summary>
/// On a thing that the camera passes, such as a stall: goes as a whole, with all that hangs on it, while it would hide the
/// player or is right at the camera. The pointer then passes it, and its shadow stays.
/// </summary>
public sealed class StepsAside : Component
{
    const float FadeSeconds = 0.25f;

    /// <summary>
    /// How much of the camera's way to the player it keeps from this. Any nearer, a roof would fill half of the picture.
    /// </summary>
    const float Elbowroom = 0.3f;

    /// <summary>The head, the shoulders and the hips of whoever is followed: metres to the right of the chest, and up.</summary>
    static readonly Vector2[] outline = [new(0, 0.7f), new(-0.35f, 0.2f), new(0.35f, 0.2f), new(0, -0.3f)];

    public Mesh shape = null!;

    [Transient]
    float presence = 1;

    /// <summary>The piece in a builder's hand is seen wherever it is held.</summary>
    bool IsInHand => Get<BuildPiece>() is { IsTinted: true };

    protected override void OnLateUpdate()
    {
        bool goes = Camera.Main is { } eye && eye.Subject.OrNone is { } followed
            && Hides(followed.Position + Vector3.Up, eye.Owner) && !IsInHand;
        float wanted = goes ? 0 : 1;
        if (presence == wanted)
            return;
        presence = Maths.MoveTowards(presence, wanted, Clock.Delta / FadeSeconds);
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

    bool Hides(Vector3 chest, SceneObject eye)
    {
        // Most things are nowhere near, and this is asked of each in every frame.
        if (Vector3.Distance(Owner.Position, chest) > 2 * (Vector3.Distance(eye.Position, chest) + shape.Bounds.Size.Length()))
            return false;

        Vector3 from = Owner.PointToLocal(eye.Position), to = Owner.PointToLocal(chest);
        Bounds room = shape.Bounds.Grown(Elbowroom * Vector3.Distance(from, to));
        if (!room.Crosses(from, to))
            return false;
        if (room.Contains(from))
            return true;
        foreach (Vector2 part in outline)
        {
            if (shape.Crosses(from, Owner.PointToLocal(chest + eye.Rotation * part.WithZ())))
                return true;
        }

        return false;
    }
}
