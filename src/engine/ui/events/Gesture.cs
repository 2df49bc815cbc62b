namespace Zuvan.Engine;

/// <summary>One button or finger from press to release, which ends as a click, a drag or nothing.</summary>
sealed class Gesture(PointerEvent pointer, Hand hand)
{
    // Asked once, at the press, so that whoever hears a drag start also hears it end.
    readonly List<Component> dragHandlers = [];

    /// <summary>The press that is being held, unless it is lost.</summary>
    Hit? hit;

    SceneObject? pressed, draggable;
    Vector2 reported;
    bool dragStarted;

    public PointerEvent Pointer => pointer;

    /// <summary>The press that is being held was meant for something that had just gone, and does nothing.</summary>
    public bool IsLost { get; private set; }

    bool LeftThePress => UiEvents.IsDragged(pointer.PressPosition, pointer.Position);

    public void Press()
    {
        hit = hand.Press(pointer);
        IsLost = hit is null;
        if (hit is null)
            return;

        SceneObject? over = pointer.Over;
        pressed = Handlers.Nearest<IPressHandler>(over);
        draggable = Handlers.Nearest<IDragHandler, PointerEvent>(over, pointer, static (handler, e) => handler.AcceptsDrag(e));
        dragHandlers.Clear();
        foreach (Component component in draggable is null ? [] : draggable.Components)
        {
            if (component is IDragHandler handler && handler.AcceptsDrag(pointer))
                dragHandlers.Add(component);
        }

        pointer.ClickCount = hit.Count;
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
        if (hit is null || !draggable.Alive || (!dragStarted && !LeftThePress) || pointer.Position == reported)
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
        hand.Release(pointer);
        if (hit is not { } ended)
            return;
        hit = null;
        ended.Release();
        EndPress();
        if (dragStarted)
        {
            hand.EndWithDrag();
            EndDrag(cancelled);
            return;
        }

        if (!cancelled && Handlers.Nearest<IClickHandler>(pointer.Over) == ended.Target && !ended.MeansAnother)
            Handlers.Call<IClickHandler>(ended.Target, pointer, static (handler, e) => handler.OnClick(e));
    }

    void StartDrag()
    {
        dragStarted = true;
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
