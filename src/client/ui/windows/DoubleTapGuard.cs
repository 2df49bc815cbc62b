namespace Zuvan;

/// <summary>For whatever toggles or uses something up: the second tap of a double tap would undo or repeat the first.</summary>
public sealed class DoubleTapGuard
{
    float lastTap = float.NegativeInfinity;

    /// <summary>Takes a tap. False for the second one of a double tap, which is slower with the mouse than on a key.</summary>
    public bool Accepts()
    {
        // One long frame carries no tap past the second one.
        float pause = Input.AnyClicked && !Input.AnyTyped ? UiEvents.LongestPause : UiEvents.DoubleClickSeconds;
        if (Clock.Real - Clock.UnscaledDelta < lastTap + pause)
            return false;
        lastTap = Clock.Real;
        return true;
    }
}
