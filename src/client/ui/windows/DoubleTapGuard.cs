namespace Zuvan;

/// <summary>For whatever toggles or uses something up: the second tap of a double tap would undo or repeat the first.</summary>
public sealed class DoubleTapGuard
{
    float lastTap = float.NegativeInfinity;

    /// <summary>Takes a tap. False for the second one of a double tap.</summary>
    public bool Accepts()
    {
        if (Clock.Now < lastTap + UiEvents.DoubleClickSeconds)
            return false;
        lastTap = Clock.Now;
        return true;
    }
}
