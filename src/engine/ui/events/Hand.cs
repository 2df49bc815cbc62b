namespace Zuvan.Engine;

/// <summary>
/// The hand on the mouse, or a finger. While it goes on clicking in one place, neither resting nor moving, it has not looked at what
/// is there by now.
/// </summary>
sealed class Hand
{
    /// <summary>A hand that has clicked on for longer has seen what came there, or what its last click did.</summary>
    const float SecondsToNotice = 2.5f;

    /// <summary>The buttons that it has used since it began to click where it is.</summary>
    readonly HashSet<PointerButton> used = [];

    /// <summary>When it last pressed one, or let it go.</summary>
    Moment? lastUse;

    /// <summary>When it began to click where it is.</summary>
    float began;

    /// <summary>The last press that was not lost.</summary>
    Hit? lastHit;

    /// <summary>Whether a press would do nothing, on an element or on the world behind them all.</summary>
    public bool Loses(PointerEvent press)
    {
        bool goesOn = GoesOnWith(press);
        float lastLook = goesOn ? lastHit?.Time ?? float.NegativeInfinity : float.PositiveInfinity;
        return (goesOn && lastHit is { HasMadeWay: true })
            || (press.Over is { } over && CanvasGroup.LosesPress(over, lastLook))
            || IsOneClickWithTheLast(press, goesOn);
    }

    /// <summary>The player does something else, and clicks on purpose on what that brings.</summary>
    public void ExpectChange() => lastHit?.ExpectChange();

    /// <summary>Gives none for a press that is lost.</summary>
    public Hit? Press(PointerEvent press)
    {
        bool isLost = Loses(press);
        if (!GoesOnAt(press.Position))
        {
            used.Clear();
            lastHit = null;
            began = Clock.Real;
        }

        used.Add(press.Button);
        lastUse = Moment.At(press.Position);
        return isLost ? null : lastHit = new(press, lastHit);
    }

    /// <summary>A press that slides off, as one does that has missed its aim, is no click where it ends.</summary>
    public void Release(PointerEvent press)
    {
        if (lastUse is { } use && use.IsNear(press.Position))
            lastUse = Moment.At(press.Position);
    }

    /// <summary>A drag is no click, so the next press is a first one.</summary>
    public void EndWithDrag() => (lastUse, lastHit) = (null, null);

    /// <summary>Whether the control that the press hits takes it and the last one for one click.</summary>
    bool IsOneClickWithTheLast(PointerEvent press, bool goesOn)
    {
        SceneObject? target = Handlers.Nearest<IClickHandler>(press.Over);
        return target?.Get<Control>() switch
        {
            null => false,
            _ when lastHit is { } hit && hit.FoundGrey(target) => false,
            { IsFinal: true } => goesOn && HasNewsFor(target),
            { CountsEachClick: true } => false,
            _ => lastHit is { } hit && hit.IsDoubleClickWith(press, target),
        };
    }

    bool HasNewsFor(SceneObject target)
    {
        float since = MathF.Max(began, Clock.Real - SecondsToNotice);
        return lastHit?.Time >= since || CanvasGroup.HasChangedSince(target, since);
    }

    // What another button has brought can be clicked at once.
    bool GoesOnWith(PointerEvent press) => GoesOnAt(press.Position) && used.Contains(press.Button);

    bool GoesOnAt(Vector2 point) => lastUse is { } use && use.IsNear(point) && use.IsWithin(UiEvents.LongestPause);
}
