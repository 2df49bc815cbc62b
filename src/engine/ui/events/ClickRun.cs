namespace Zuvan.Engine;

/// <summary>
/// A button's presses that follow each other on one spot. A hand that neither rests nor moves between them has not looked, so what has
/// come there since the first of them gets none.
/// </summary>
sealed class ClickRun
{
    /// <summary>What the last press that was not lost has hit.</summary>
    SceneObject? target, holder;

    bool onWorld;
    Vector2 place;
    float lastPress = float.NegativeInfinity, lastHit = float.NegativeInfinity;
    int releasedIn;

    /// <summary>When the run began that the last press belongs to.</summary>
    public float Began { get; private set; }

    /// <summary>When the run began that a press there now belongs to. A new one begins now.</summary>
    public float BeganFor(Vector2 point) => GoesOnAt(point) ? Began : Clock.Real;

    public void Note(Vector2 point)
    {
        if (!GoesOnAt(point))
            (Began, place, target, onWorld) = (Clock.Real, point, null, false);
        lastPress = Clock.Real;
    }

    public void NoteHit(SceneObject? over, SceneObject? clickable, Vector2 point) =>
        (target, holder, onWorld, place, lastHit) = (clickable, clickable?.Parent, over is null, point, Clock.Real);

    public void NoteRelease() => releasedIn = Clock.Frame;

    /// <summary>The next press begins another run, but may still end a double-click.</summary>
    public void End() => lastPress = float.NegativeInfinity;

    public void EndWithDrag() => lastPress = lastHit = float.NegativeInfinity;

    /// <summary>Whether a press there is the next one of a double-click.</summary>
    public bool IsDoubleClickOn(SceneObject? clickable, Vector2 point) =>
        clickable == target && IsNear(point) && IsWithin(UiEvents.DoubleClickSeconds, lastHit);

    /// <summary>Whether a press there belongs to a run that has hit the same.</summary>
    public bool GoesOnWith(SceneObject clickable, Vector2 point) => clickable == target && GoesOnAt(point);

    /// <summary>Whether what the run has hit has made way for something else, be it a panel or the world.</summary>
    public bool LosesNextAt(Vector2 point)
    {
        if (!GoesOnAt(point))
            return false;

        // The place itself tells, since the point may be on a neighbour.
        SceneObject? over = UiEvents.TopAt(place);
        if (onWorld)
            return over is not null;
        if (target is null)
            return false;
        SceneObject? now = Handlers.Nearest<IClickHandler>(over);

        // A slot's next icon, or a list's next row, goes on with what the last one began.
        bool succeeds = now is not null && now.Parent == holder
            && (!target.Alive || target.Parent != holder || (IsClickedOnAndOn(target) && IsClickedOnAndOn(now)));
        return now != target && !succeeds;
    }

    static bool IsClickedOnAndOn(SceneObject element) => element.Get<Control>() is { CountsEachClick: true };

    bool GoesOnAt(Vector2 point) => IsNear(point) && IsWithin(UiEvents.LongestPause, lastPress);

    bool IsNear(Vector2 point) => !UiEvents.IsDragged(place, point);

    // Long frames make brisk clicks look slow. But whoever presses in the next two has hardly seen what the last click did.
    bool IsWithin(float seconds, float time) =>
        Clock.Real - time <= seconds || (Clock.Frame <= releasedIn + 2 && float.IsFinite(time));
}
