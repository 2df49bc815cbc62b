namespace Zuvan.Engine;

/// <summary>The hand on the mouse, or a finger. One that neither rests nor moves has not looked at what is there.</summary>
sealed class Hand
{
    /// <summary>When it has last pressed any button, or let one go.</summary>
    (Vector2 Place, float Time, int Frame)? lastUse;

    /// <summary>When it has begun to click where it is now.</summary>
    public float Began { get; private set; }

    public void Note(Vector2 point)
    {
        if (!GoesOnAt(point))
            Began = Clock.Real;
        lastUse = (point, Clock.Real, Clock.Frame);
    }

    /// <summary>A drag is no click, so the next press is a first one.</summary>
    public void EndWithDrag() => lastUse = null;

    public bool GoesOnAt(Vector2 point) => lastUse is var (place, time, frame) && !UiEvents.IsDragged(place, point)
        && (Clock.Real - time <= UiEvents.LongestPause || Clock.Frame <= frame + UiEvents.UnseenFrames);
}
