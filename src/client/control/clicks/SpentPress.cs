namespace Zuvan;

/// <summary>
/// The last press that has toggled, placed or used something up. The second one of a double press would undo or repeat that.
/// </summary>
static class SpentPress
{
    static readonly GameLocal<(object? Used, Vector2? Place, float Time)> last = new(() => default);

    /// <summary>A click now goes on with that one, and so does nothing more in the world.</summary>
    public static bool IsRepeated =>
        last.Value.Place is { } place && !UiEvents.IsDragged(place, Input.Pointer) && IsWithin(UiEvents.LongestPause);

    static bool IsByMouse => Input.AnyClicked && !Input.AnyTyped;

    public static void Note(object? used = null) => last.Value = (used, IsByMouse ? Input.Pointer : null, Clock.Now);

    /// <summary>Notes the press, unless it is the second one for the same thing. That is slower with the mouse than on a key.</summary>
    public static bool IsFirst(object used)
    {
        if (used.Equals(last.Value.Used) && IsWithin(IsByMouse ? UiEvents.LongestPause : UiEvents.ReactionSeconds))
            return false;
        Note(used);
        return true;
    }

    // One long frame carries no press past the second one.
    static bool IsWithin(float seconds) => Clock.Now - Clock.Delta < last.Value.Time + seconds;
}
