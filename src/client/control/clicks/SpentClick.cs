namespace Zuvan;

/// <summary>The last click that has changed something in the world, as by placing a piece or opening a door.</summary>
static class SpentClick
{
    // In game time, which one long frame cannot carry past the second click.
    static readonly GameLocal<(Vector2 Place, float Time)> last = new(() => (default, float.NegativeInfinity));

    /// <summary>A press now is the second one of that double-click, and so does nothing more.</summary>
    public static bool IsRepeated =>
        Clock.Now < last.Value.Time + UiEvents.LongestPause && !UiEvents.IsDragged(last.Value.Place, Input.Pointer);

    public static void Note() => last.Value = (Input.Pointer, Clock.Now);
}
