namespace Zuvan.Engine;

/// <summary>
/// The hand on the mouse, or a finger. While it goes on clicking in one place, neither resting nor moving, it has not looked at what
/// is there by now.
/// </summary>
sealed class Hand
{
    /// <summary>A hand that is clicking already takes longer to react to a change.</summary>
    public const float BusySeconds = 0.5f;

    /// <summary>A hand that has clicked on for so long has seen what its last click did.</summary>
    const float SecondsToNotice = 2.5f;

    /// <summary>The buttons that it has used since it began to click where it is.</summary>
    readonly HashSet<PointerButton> used = [];

    /// <summary>When it last pressed one, or let it go.</summary>
    Moment? lastUse;

    /// <summary>The last press that was not lost.</summary>
    Hit? lastHit;

    public bool IsAtWork => lastUse?.IsWithin(UiEvents.LongestPause) == true;

    /// <summary>Whether a press would do nothing, on an element or on the world behind them all.</summary>
    public bool Loses(PointerEvent press)
    {
        // What another button has brought can be clicked at once.
        bool goesOn = GoesOnAt(press.Position) && used.Contains(press.Button);
        return IsForWhatWasThere(press.Over, goesOn) || IsOneClickWithTheLast(press, goesOn);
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

    bool IsForWhatWasThere(SceneObject? over, bool goesOn)
    {
        if (goesOn && lastHit is { HasMadeWay: true })
            return true;
        (float time, bool byItself) = CanvasGroup.LastChange(over);
        bool isBusy = goesOn && !(lastHit?.Time > time);
        return Clock.Real < time + (isBusy ? BusySeconds : byItself ? UiEvents.ReactionSeconds : 0);
    }

    bool IsOneClickWithTheLast(PointerEvent press, bool goesOn)
    {
        SceneObject? target = Handlers.Nearest<IClickHandler>(press.Over);
        return lastHit is { } hit && !hit.FoundGrey(target) && target?.Get<Control>() switch
        {
            null => false,
            { IsFinal: true } => goesOn && Clock.Real < hit.Time + SecondsToNotice,
            { CountsEachClick: true } => false,
            _ => hit.IsDoubleClickWith(press, target),
        };
    }

    bool GoesOnAt(Vector2 point) => lastUse is { } use && use.IsNear(point) && use.IsWithin(UiEvents.LongestPause);
}
