namespace Zuvan;

/// <summary>A handle that resizes a panel about its pivot.</summary>
public sealed class UGUIResize : Component, IPressHandler, IDragHandler
{
    public Vector2 minSize = new(100, 100), maxSize = new(400, 400);
    public UiRect? panelToResize;

    /// <summary>The panel grows as the pointer goes up and right; otherwise as it goes down and left.</summary>
    public bool resizeUp;

    Vector2 originalLocalPointerPosition, originalSizeDelta;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (panelToResize.Alive)
        {
            originalSizeDelta = panelToResize.Size;
            originalLocalPointerPosition = panelToResize.FromScreen(pointer.Position);
        }
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!panelToResize.Alive)
            return;
        Vector2 moved = panelToResize.FromScreen(pointer.Position) - originalLocalPointerPosition;
        panelToResize.Size = Vector2.Clamp(originalSizeDelta + (resizeUp ? moved : -moved), minSize, maxSize);
    }
}
