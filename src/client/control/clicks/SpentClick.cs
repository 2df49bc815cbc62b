namespace Zuvan;

/// <summary>The last click that has changed something in the world, as by placing a piece or opening a door.</summary>
static class SpentClick
{
    static readonly GameLocal<float> lastTime = new(() => float.NegativeInfinity);

    /// <summary>A press now goes on with that click, and so does nothing more.</summary>
    public static bool IsRepeated => UiEvents.ClickingSince <= lastTime.Value;

    public static void Note() => lastTime.Value = Clock.Real;
}
