namespace Zuvan.Engine;

public sealed partial class InputField : IPressWatcher, IDragHandler, IClickHandler, IScrollHandler
{
    const float LinesPerNotch = 3;

    [Transient]
    Vector2 scrolledInRoom;

    /// <summary>The press has given the field the keyboard, which it did not have.</summary>
    [Transient]
    bool pressBeganEditing;

    // Before the press selects the field.
    void IPressWatcher.OnPressWithin(PointerEvent pointer) => pressBeganEditing = !IsFocused;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        BeginEditing();
        if (!IsFocused || !pointer.IsLeft)
            return;
        int index = IndexUnder(pointer);
        if (pointer.ClickCount <= 1)
            editor.MoveTo(index, selecting: pointer.Modifiers.HasFlag(Modifiers.Shift));
        else if (pointer.ClickCount == 2 && !IsPassword)
            editor.SelectWordAt(index);
        else
            editor.Select(0, Text.Length);
        Show();
    }

    // Also keeps the click from whatever holds the field.
    void IClickHandler.OnClick(PointerEvent pointer)
    {
        // Whoever clicks into a number types another one, and would not want it added to the first. The next click places the caret.
        if (DigitsOnly && pressBeganEditing && pointer.IsLeft)
            SelectAll();
    }

    bool IDragHandler.AcceptsDrag(PointerEvent pointer) => pointer.IsLeft && IsInteractable;

    void IDragHandler.OnDrag(PointerEvent pointer)
    {
        if (IsFocused)
            Edit(() => editor.MoveTo(IndexUnder(pointer), selecting: true));
    }

    void IScrollHandler.OnScroll(PointerEvent pointer)
    {
        SceneObject? around = Handlers.Nearest<IScrollHandler>(Owner.Parent);
        if (IsMultiLine && TextLabel.TextBounds.Height > TextLabel.Rect.Height)
            ScrollBy(new(0, -pointer.Scroll.Y * LinesPerNotch * TextLabel.FontSize));
        else
            Handlers.Call<IScrollHandler>(around, pointer, static (outer, e) => outer.OnScroll(e));
    }

    int IndexUnder(PointerEvent pointer) => TextLabel.IndexAt(TextLabel.Rect.FromScreen(pointer.Position));

    void ScrollToCaret(bool onlyIfResized = false)
    {
        Rect room = TextLabel.Rect.Bounds;
        if (onlyIfResized && room.Size == scrolledInRoom)
            return;
        scrolledInRoom = room.Size;
        Rect caret = TextLabel.CaretBox(editor.Caret);
        ScrollBy(Vector2.Max(room.Min - caret.Min, default) + Vector2.Min(room.Max - caret.Max, default));
    }

    /// <summary>Moves the text, but never so far that room stays empty on one side while text is hidden on the other.</summary>
    void ScrollBy(Vector2 step)
    {
        Rect room = TextLabel.Rect.Bounds, text = TextLabel.TextBounds;
        step = Vector2.Min(Vector2.Max(step, room.Max - text.Max), room.Min - text.Min);
        Vector2 scroll = TextLabel.Scroll.GetValueOrDefault() + step;
        TextLabel.Scroll = new(text.Width > room.Width ? scroll.X : 0, IsMultiLine && text.Height > room.Height ? scroll.Y : 0);
        Marks.FollowText();
    }
}
