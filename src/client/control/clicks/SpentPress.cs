namespace Zuvan;

/// <summary>
/// The last press that has toggled, placed or used something up. The second one of a double press would undo or repeat that.
/// </summary>
static class SpentPress
{
    /// <summary>What it was spent on: the place on the screen of a click in the world, or whatever was used.</summary>
    static readonly GameLocal<(object? On, float Time)> last = new(() => default);

    /// <summary>A click now goes on with one in the world, and so does nothing more there.</summary>
    public static bool IsRepeated =>
        last.Value.On is Vector2 place && !UiEvents.IsDragged(place, Input.Pointer) && IsWithin(UiEvents.LongestPause);

    public static void Note() => last.Value = (Input.Pointer, Clock.Now);

    /// <summary>Notes the press, unless it is the second one for the same thing. That is slower with the mouse than on a key.</summary>
    public static bool IsFirst(object used)
    {
        if (used.Equals(last.Value.On) && IsWithin(Input.AnyClicked ? UiEvents.LongestPause : UiEvents.ReactionSeconds))
            return false;
        last.Value = (used, Clock.Now);
        return true;
    }

    // One long frame carries no press past the second one.
    static bool IsWithin(float seconds) => Clock.Now - Clock.Delta < last.Value.Time + seconds;
}
