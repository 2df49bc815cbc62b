namespace Zuvan.Engine;

/// <summary>A button's presses that follow each other on one spot, and what they have hit.</summary>
sealed class ClickRun(Hand hand)
{
    /// <summary>What the last press that was not lost has hit.</summary>
    SceneObject? target, holder;

    bool onWorld, wasGrey, expectsChange;
    Vector2 place;
    float lastPress = float.NegativeInfinity;
    int releasedIn;

    /// <summary>When the last press came that was not lost.</summary>
    public float LastHit { get; private set; } = float.NegativeInfinity;

    public void Note(Vector2 point)
    {
        if (!GoesOnAt(point))
            (target, onWorld) = (null, false);
        (place, lastPress, expectsChange) = (point, Clock.Real, false);
    }

    public void NoteHit(SceneObject? over, SceneObject? clickable)
    {
        (target, holder, onWorld, LastHit) = (clickable, clickable?.Parent, over is null, lastPress);
        wasGrey = clickable?.Get<Control>() is { IsInteractable: false };
    }

    public void NoteRelease() => releasedIn = Clock.Frame;

    /// <summary>The next press is meant for whatever the player brings there meanwhile, but may still end a double-click.</summary>
    public void ExpectChange() => expectsChange = true;

    public void EndWithDrag() => lastPress = LastHit = float.NegativeInfinity;

    /// <summary>Whether a press there follows the last one, and the hand has not been elsewhere with another button.</summary>
    public bool GoesOnAt(Vector2 point) =>
        IsNear(point) && IsWithin(UiEvents.LongestPause, lastPress) && hand.GoesOnAt(point);

    /// <summary>Whether the hand goes on clicking there, also with this button. What another one has brought can be clicked at once.</summary>
    public bool HandGoesOnAt(Vector2 point) => hand.GoesOnAt(point) && lastPress >= hand.Began;

    /// <summary>
    /// Whether the last press found it grey, so that the next one is the first that it can take. It must mean the same still.
    /// </summary>
    public bool FoundGrey(SceneObject clickable) =>
        wasGrey && clickable == target && !CanvasGroup.HasChangedSince(clickable, LastHit);

    /// <summary>Whether a press there is the next one of a double-click.</summary>
    public bool IsDoubleClickOn(SceneObject? clickable, Vector2 point) =>
        clickable == target && IsNear(point) && IsWithin(UiEvents.DoubleClickSeconds, LastHit);

    /// <summary>Whether what was hit a moment ago has made way for something else, be it a panel or the world.</summary>
    public bool LosesNextAt(Vector2 point)
    {
        if (expectsChange || !GoesOnAt(point) || !IsWithin(UiEvents.LongestPause, LastHit))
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

    bool IsNear(Vector2 point) => !UiEvents.IsDragged(place, point);

    bool IsWithin(float seconds, float time) => Clock.Real - time <= seconds
        || (time == lastPress && Clock.Frame <= releasedIn + UiEvents.UnseenFrames && float.IsFinite(time));
}
