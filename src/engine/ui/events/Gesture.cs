namespace Zuvan.Engine;

/// <summary>One button or finger from press to release, which ends as a click, a drag or nothing.</summary>
sealed class Gesture(PointerEvent pointer, Hand hand)
{
    // Asked once, at the press, so that whoever hears a drag start also hears it end.
    readonly List<Component> dragHandlers = [];
    readonly ClickRun run = new(hand);

    SceneObject? pressed, clickable, draggable;
    Vector2 reported;
    bool dragStarted;

    public PointerEvent Pointer => pointer;

    public bool IsDown { get; private set; }

    /// <summary>The press that is being held was meant for something that had just gone, and does nothing.</summary>
    public bool IsLost { get; private set; }

    bool LeftThePress => UiEvents.IsDragged(pointer.PressPosition, pointer.Position);

    /// <summary>Whether a press on an element, or on the world behind them all, would do nothing.</summary>
    public bool Loses(SceneObject? over, Vector2 point)
    {
        SceneObject? target = Handlers.Nearest<IClickHandler>(over);
        bool goesOn = target?.Get<Control>() switch
        {
            { IsFinal: true } => run.HandGoesOnAt(point),
            { CountsEachClick: false } => run.IsDoubleClickOn(target, point),
            _ => false,
        };
        return IsForWhatWasThere(over, point) || (goesOn && !run.FoundGrey(target!));
    }

    /// <summary>The player does something else, and clicks on purpose on what that brings. What has come already stays lost.</summary>
    public void ExpectChange()
    {
        // The click of a press that is held is still to come.
        if (!IsDown && !IsForWhatWasThere(pointer.Over, pointer.Position))
            run.ExpectChange();
    }

    public void Press()
    {
        SceneObject? over = pointer.Over;
        clickable = Handlers.Nearest<IClickHandler>(over);
        IsLost = Loses(over, pointer.Position);
        bool isDoubleClick = run.IsDoubleClickOn(clickable, pointer.Position);
        run.Note(pointer.Position);
        hand.Note(pointer.Position);
        if (IsLost)
            return;

        pressed = Handlers.Nearest<IPressHandler>(over);
        draggable = Handlers.Nearest<IDragHandler, PointerEvent>(over, pointer, static (handler, e) => handler.AcceptsDrag(e));
        dragHandlers.Clear();
        foreach (Component component in draggable is null ? [] : draggable.Components)
        {
            if (component is IDragHandler handler && handler.AcceptsDrag(pointer))
                dragHandlers.Add(component);
        }

        pointer.ClickCount = isDoubleClick ? pointer.ClickCount + 1 : 1;
        run.NoteHit(over, clickable);
        IsDown = true;
        dragStarted = false;
        pointer.PressPosition = reported = pointer.Position;
        pointer.Delta = default;

        for (SceneObject? around = over.OrNone; around is not null; around = around.Parent)
            Handlers.Call<IPressWatcher>(around, pointer, static (watcher, e) => watcher.OnPressWithin(e));
        UiEvents.Select(Handlers.Nearest<ISelectable, bool>(over, true, static (handler, _) => handler.CanBeSelected));
        Handlers.Call<IPressHandler>(pressed, pointer, static (handler, e) => handler.OnPointerDown(e));
    }

    public void Move()
    {
        if (!IsDown || !draggable.Alive || (!dragStarted && !LeftThePress) || pointer.Position == reported)
            return;
        pointer.Delta = pointer.Position - reported;
        reported = pointer.Position;
        if (!dragStarted)
            StartDrag();
        CallDragHandlers(static (handler, e) => handler.OnDrag(e));
    }

    /// <summary>A cancelled gesture, as when the window loses the focus, ends without a click or a drop.</summary>
    public void Release(bool cancelled)
    {
        IsLost = false;
        run.NoteRelease();
        hand.Note(pointer.Position);
        if (!IsDown)
            return;
        IsDown = false;
        EndPress();
        if (dragStarted)
        {
            hand.EndWithDrag();
            EndDrag(cancelled);
            return;
        }

        if (!cancelled && Handlers.Nearest<IClickHandler>(pointer.Over) == clickable && !HasChangedUnderThePress())
            Handlers.Call<IClickHandler>(clickable, pointer, static (handler, e) => handler.OnClick(e));
    }

    bool HasChangedUnderThePress() => clickable is not null && CanvasGroup.HasChangedSince(clickable, run.LastHit);

    bool IsForWhatWasThere(SceneObject? over, Vector2 point) =>
        run.LosesNextAt(point) || (over is not null && CanvasGroup.LosesPress(over, run.GoesOnAt(point) ? run.LastHit : null));

    void StartDrag()
    {
        dragStarted = true;
        run.EndWithDrag();
        pointer.Dragged = draggable;

        // A button in a list lets go as soon as the list is what moves.
        if (pressed != draggable)
            EndPress();
        CallDragHandlers(static (handler, e) => handler.OnDragStart(e));
    }

    void CallDragHandlers(Action<IDragHandler, PointerEvent> call)
    {
        foreach (Component handler in dragHandlers)
            Handlers.CallOne(handler, pointer, call);
    }

    void EndPress()
    {
        Handlers.Call<IPressHandler>(pressed, pointer, static (handler, e) => handler.OnPointerUp(e));
        pressed = null;
    }

    void EndDrag(bool cancelled)
    {
        if (!cancelled && draggable.Alive)
            Handlers.Bubble<IDropHandler>(pointer.Over, pointer, static (handler, e) => handler.OnDrop(e));
        CallDragHandlers(static (handler, e) => handler.OnDragEnd(e));
        pointer.Dragged = null;
    }
}
