namespace Zuvan.Engine;

/// <summary>Tells the click of a mouse button from a long press and from a drag, also while the pointer is locked in place.</summary>
sealed class ClickWatch
{
    const float LongestClick = 0.5f;

    /// <summary>The button that went down last, for as long as it has not been dragged.</summary>
    Key pressed;
    float pressTime;
    Vector2 motion;

    public void NotePress(Key button) => (pressed, pressTime, motion) = (button, Clock.Now, default);

    public void NoteMotion(Vector2 step)
    {
        motion += step;
        if (UiEvents.IsDragged(default, motion))
            pressed = Key.None;
    }

    /// <summary>Whether the button's release ends a click.</summary>
    public bool IsClick(Key released) => released == pressed && Clock.Now < pressTime + LongestClick;
}
