namespace Zuvan.Engine;

/// <summary>A press that was not lost, and what it has hit.</summary>
sealed class Hit
{
    readonly PointerButton button;
    readonly SceneObject? holder;
    readonly bool onWorld, foundGrey;
    Moment moment;
    bool expectsChange;

    public Hit(PointerEvent press, Hit? last)
    {
        button = press.Button;
        Target = Handlers.Nearest<IClickHandler>(press.Over);
        holder = Target?.Parent;
        onWorld = press.Over is null;
        foundGrey = Target?.Get<Control>() is { IsInteractable: false } && (last?.Target != Target || last.foundGrey);
        moment = Moment.At(press.Position);
        Count = last is not null && last.IsDoubleClickWith(press, Target) ? last.Count + 1 : 1;
    }

    /// <summary>What hears the click.</summary>
    public SceneObject? Target { get; }

    /// <summary>2 for the second press of a double-click.</summary>
    public int Count { get; }

    public float Time => moment.Time;

    /// <summary>The target has come to mean something else since.</summary>
    public bool MeansAnother => CanvasGroup.LastChange(Target).Time >= Time;

    /// <summary>A moment ago it hit what has made way for something else, be it a panel or the world.</summary>
    public bool HasMadeWay => !expectsChange && moment.IsWithin(Hand.BusySeconds) && HasLeft();

    /// <summary>What the click itself brings, which is not there before the release, has not been expected.</summary>
    public void Release() => (expectsChange, moment) = (false, moment with { Frame = Clock.Frame });

    /// <summary>What has come already does not count.</summary>
    public void ExpectChange() => expectsChange |= !HasLeft();

    /// <summary>The target was grey, and had not just been used, so it has done nothing yet.</summary>
    public bool FoundGrey(SceneObject? target) => foundGrey && target == Target;

    public bool IsDoubleClickWith(PointerEvent press, SceneObject? target) =>
        press.Button == button && target == Target && moment.IsNear(press.Position) && moment.IsWithin(UiEvents.ReactionSeconds);

    bool HasLeft()
    {
        // The place itself tells, since the next press may be on a neighbour.
        SceneObject? over = UiEvents.TopAt(moment.Place);
        if (onWorld)
            return over is not null;
        if (Target is null)
            return false;
        SceneObject? now = Handlers.Nearest<IClickHandler>(over);

        // A slot's next icon, or a list's next row, goes on with what the last one began.
        bool succeeds = now is not null && now.Parent == holder
            && (!Target.Alive || Target.Parent != holder || (IsClickedOnAndOn(Target) && IsClickedOnAndOn(now)));
        return now != Target && !succeeds;
    }

    static bool IsClickedOnAndOn(SceneObject element) => element.Get<Control>() is { CountsEachClick: true };
}
