namespace Zuvan;

/// <summary>Follows one finger that came down on the world: the sooner of the first two on the screen.</summary>
public sealed class TouchDrag
{
    const int MostFingers = 2;

    int? owner;

    /// <summary>How far that finger moved in this frame, in pixels; none if it did not. Call it in every frame.</summary>
    public Vector2? Step()
    {
        ReadOnlySpan<Touch> touches = Input.Touches;
        if (touches.IsEmpty)
            owner = null;
        Vector2? step = null;
        for (int i = 0; i < touches.Length; i++)
        {
            Touch touch = touches[i];
            if (touch.Phase == TouchPhase.Began && i < MostFingers && UiEvents.TopAt(touch.Position) is null)
                owner ??= touch.Finger;
            if (touch.Finger != owner)
                continue;
            if (touch.IsOver)
                owner = null;
            else if (touch.Phase == TouchPhase.Moved && touches.Length <= MostFingers)
                step = touch.Delta;
        }

        return step;
    }
}
