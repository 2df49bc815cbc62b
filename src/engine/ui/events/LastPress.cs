namespace Zuvan.Engine;

/// <summary>
/// What a button was last pressed on. When that has made way for something else, be it a panel or the world, the second press of a
/// double-click was still meant for it. So it was when the first one was lost.
/// </summary>
sealed class LastPress
{
    SceneObject? target, holder;
    bool onWorld, wasLost, mayMakeWay;
    Vector2 place;
    float time = float.NegativeInfinity;
    int releasedIn;

    public void Note(SceneObject? over, SceneObject? clickable, Vector2 point)
    {
        (target, holder, onWorld, place, time) = (clickable, clickable?.Parent, over is null, point, Clock.Real);
        wasLost = mayMakeWay = false;
    }

    public void NoteLost(Vector2 point)
    {
        // A lost press that ends a double-click begins no other.
        if (!IsFollowedAt(point, UiEvents.SlowDoubleClickSeconds))
            (place, time, wasLost) = (point, Clock.Real, true);
    }

    public void NoteRelease() => releasedIn = Clock.Frame;

    public void Forget() => time = float.NegativeInfinity;

    /// <summary>The player does something else, and clicks on purpose on what that brings. What has come already stays lost.</summary>
    public void ExpectChange() => mayMakeWay = mayMakeWay || !LosesNextAt(place);

    /// <summary>Whether a press there is the next one of a double-click.</summary>
    public bool IsRepeatedOn(SceneObject? clickable, Vector2 point) =>
        clickable == target && IsFollowedAt(point, UiEvents.DoubleClickSeconds);

    /// <summary>Whether a press there is so soon and so near that it is still meant for what has gone.</summary>
    public bool LosesNextAt(Vector2 point)
    {
        if (wasLost)
            return IsFollowedAt(point, UiEvents.DoubleClickSeconds);
        if (mayMakeWay || !IsFollowedAt(point, UiEvents.SlowDoubleClickSeconds))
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

    // Long frames make a double-click look slow. But whoever presses in the next two has hardly seen what the first click did.
    bool IsFollowedAt(Vector2 point, float withinSeconds) =>
        (Clock.Real - time <= withinSeconds || Clock.Frame <= releasedIn + 2) && !UiEvents.IsDragged(place, point);
}
