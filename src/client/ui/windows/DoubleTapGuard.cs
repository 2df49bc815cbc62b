namespace Zuvan;

/// <summary>
/// For whatever toggles or uses something up: the second tap of a double tap, and each one of a hand that clicks on and on, would undo
/// or repeat the first.
/// </summary>
public sealed class DoubleTapGuard
{
    float lastTap = float.NegativeInfinity;

    /// <summary>Takes a tap. False for one that only goes on with the last.</summary>
    public bool Accepts()
    {
        // One long frame carries no tap past the second one.
        bool isDoubleTap = Clock.Real - Clock.UnscaledDelta < lastTap + UiEvents.DoubleClickSeconds;
        if (isDoubleTap || (Input.AnyClicked && UiEvents.ClickingSince <= lastTap))
            return false;
        lastTap = Clock.Real;
        return true;
    }
}
