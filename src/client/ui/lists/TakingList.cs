namespace Zuvan;

/// <summary>Something to take, in a row of its own.</summary>
public interface ITakeable
{
    /// <summary>It has been neither taken nor asked for.</summary>
    bool IsLeft { get; }
}

/// <summary>
/// A window with things to take, which leaves out what has been asked for. A hand that goes on clicking finds each row where it has
/// last seen it: the rows close up only as it pauses, or as it clicks again on one that it has taken.
/// </summary>
public abstract class TakingList<T> : ZuList<T>, IPressWatcher
    where T : Component, ITakeable
{
    const float TakenAlpha = 0.25f;

    float lastPress = float.NegativeInfinity;

    /// <summary>An empty list stays in view, if it is shown.</summary>
    protected abstract bool IsAnyThere { get; }

    /// <summary>Only for as long as all that is left is in view.</summary>
    bool HoldsStill => Clock.Real < lastPress + UiEvents.LongestPause
        && NumberOfCells() is > 0 and int left && left < cells.Count && left == cells.Count(static row => row.IsLeft);

    public void OnPressWithin(PointerEvent pointer) => lastPress = Clock.Real;

    protected override void OnShow() => Redraw();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsOutdated)
            Redraw();
    }

    /// <summary>Once all has been asked for, the list makes way for what is behind it.</summary>
    void Redraw()
    {
        if (!HoldsStill)
            Refresh();
        foreach (T row in cells)
            row.Owner.GetOrAdd<CanvasGroup>().Alpha = row.IsLeft ? 1 : TakenAlpha;
        Require<CanvasGroup>().SetVisible(cells.Count > 0 || !IsAnyThere);
    }
}
