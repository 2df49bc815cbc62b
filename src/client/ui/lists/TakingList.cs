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
public abstract class TakingList<T> : ZuList<T>
    where T : Component, ITakeable
{
    /// <summary>An empty list stays in view, if it is shown.</summary>
    protected abstract bool IsAnyThere { get; }

    /// <summary>Only for as long as all that is left is in view.</summary>
    bool HoldsStill => UiEvents.IsHandAtWork
        && NumberOfCells() is > 0 and int left && left < cells.Count && left == cells.Count(static row => row.IsLeft);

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
            row.Owner.ShowTaken(!row.IsLeft);
        Require<CanvasGroup>().SetVisible(cells.Count > 0 || !IsAnyThere);
    }
}
