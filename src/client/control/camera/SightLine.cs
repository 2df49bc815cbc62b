namespace Zuvan;

/// <summary>The way from the camera to the chest of whoever it follows, whom nothing should hide.</summary>
readonly record struct SightLine(SceneObject Eye, Vector3 To)
{
    const float FadeSeconds = 0.25f;

    /// <summary>The head, the shoulders and the hips: metres to the right of the chest, and up.</summary>
    static readonly Vector2[] outline = [new(0, 0.8f), new(-0.35f, 0.2f), new(0.35f, 0.2f), new(0, -0.3f)];

    /// <summary>How much of the way the camera keeps from things. Any nearer, a roof would fill half of the picture.</summary>
    public float Elbowroom { get; init; } = 0.3f;

    /// <summary>None while the camera follows nobody, as when it looks out of the player's own eyes.</summary>
    public static SightLine? Current =>
        Camera.Main is { } eye && eye.Subject.OrNone is { } followed ? new(eye.Owner, followed.Position + Vector3.Up) : null;

    public float Length => Vector3.Distance(Eye.Position, To);

    /// <summary>A box in the world that every blocking thing reaches into.</summary>
    public Bounds Room => new Bounds(To, To).Including(Eye.Position).Grown(Elbowroom * Length);

    /// <summary>How much there is of a thing a frame later, if it goes or comes back.</summary>
    public static float Fade(float presence, bool goes) =>
        Maths.MoveTowards(presence, goes ? 0 : 1, Clock.Delta / FadeSeconds);

    /// <summary>Whether a thing is between the two, or right at the camera.</summary>
    /// <param name="toLocal">From the world to the space of the shape.</param>
    public bool IsBlockedBy(Mesh shape, in Matrix4x4 toLocal)
    {
        Vector3 from = Vector3.Transform(Eye.Position, toLocal), to = Vector3.Transform(To, toLocal);
        Bounds room = shape.Bounds.Grown(Elbowroom * Vector3.Distance(from, to));
        if (!room.Crosses(from, to))
            return false;
        if (room.Contains(from))
            return true;
        foreach (Vector2 part in outline)
        {
            if (shape.Crosses(from, Vector3.Transform(To + Eye.Rotation * part.WithZ(), toLocal)))
                return true;
        }

        return false;
    }
}
