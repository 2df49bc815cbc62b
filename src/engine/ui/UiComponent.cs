namespace Zuvan.Engine;

/// <summary>A component that needs its object to have a rectangle. Overrides of its callbacks must call the base.</summary>
public abstract class UiComponent : Component
{
    public UiRect Rect => Owner.Rect;

    protected override void OnEnable() => Rect.InvalidateLayout();

    protected override void OnDisable() => Owner.RectOrNone?.InvalidateLayout();

    /// <summary>Sets a field that changes the look but not the size; true if it changed.</summary>
    protected bool SetLook<T>(ref T part, T value)
    {
        if (EqualityComparer<T>.Default.Equals(part, value))
            return false;
        part = value;
        Repaint();
        return true;
    }

    /// <summary>Sets a field that may change the size; true if it changed.</summary>
    protected bool SetShape<T>(ref T part, T value)
    {
        if (!SetLook(ref part, value))
            return false;
        Owner?.RectOrNone?.InvalidateLayout();
        return true;
    }

    protected virtual void Repaint()
    {
        if (Owner?.RectOrNone is not { } rect)
            return;
        rect.Repaint();
        rect.OwnCanvas?.NoteChange();
    }
}
