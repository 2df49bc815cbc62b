namespace Zuvan.Engine;

// An event goes to the running handlers of the nearest object, at or above the one that was hit, that has any.

/// <summary>Unlike most events, these reach every object above the one under the pointer.</summary>
public interface IHoverHandler
{
    void OnPointerEnter(PointerEvent pointer);

    void OnPointerExit(PointerEvent pointer);
}

public interface IPressHandler
{
    void OnPointerDown(PointerEvent pointer);

    /// <summary>Goes to whoever was pressed, wherever the pointer is by then.</summary>
    void OnPointerUp(PointerEvent pointer)
    {
    }
}

/// <summary>Hears of every press on its object or below it, before whoever handles that press.</summary>
public interface IPressWatcher
{
    void OnPressWithin(PointerEvent pointer);
}

/// <summary>A press and a release of any button on the same object, with no drag between them.</summary>
public interface IClickHandler
{
    void OnClick(PointerEvent pointer);
}

public interface IDragHandler
{
    /// <summary>When false, a drag with this button is left to the objects above.</summary>
    bool AcceptsDrag(PointerEvent pointer) => true;

    void OnDragStart(PointerEvent pointer)
    {
    }

    void OnDrag(PointerEvent pointer);

    /// <summary>Comes after the drop has reached its target.</summary>
    void OnDragEnd(PointerEvent pointer)
    {
    }
}

public interface IDropHandler
{
    /// <summary>What was let go here is <see cref="PointerEvent.Dragged"/>.</summary>
    void OnDrop(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}

/// <summary>Takes the selection when pressed, and the keyboard with it.</summary>
public interface ISelectable
{
    bool CanBeSelected { get; }

    void OnSelected();

    void OnDeselected();

    /// <summary>Each key press, key repeat and piece of typed text, in order.</summary>
    void OnKeyboard(InputEvent typed);
}
