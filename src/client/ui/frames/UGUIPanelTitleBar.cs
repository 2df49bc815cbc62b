namespace Zuvan;

public delegate void OnPanelClose();

/// <summary>A window's title, close button and grip.</summary>
public sealed class UGUIPanelTitleBar : Component, IDragHandler
{
    /// <summary>Pixels of the bar's length that stay on the screen.</summary>
    const float LeastInView = 80;

    public Label titleText = null!;
    public bool draggable;
    public OnPanelClose? closeFunction;

    /// <summary>What a drag moves.</summary>
    public SceneObject moveDraggedObject = null!;

    Vector2 grip;
    bool wasDragged;

    public void SetPanelTitle(string text) => titleText.Text = text;

    public void SetOnPanelClose(OnPanelClose? closeFunction) => this.closeFunction = closeFunction;

    public void Close()
    {
        if (closeFunction.Alive)
            closeFunction();
        else
            Owner.Parent?.Active = false;
    }

    public bool AcceptsDrag(PointerEvent pointer) => pointer.IsLeft;

    public void OnDragStart(PointerEvent pointer)
    {
        ZuvanUIUtility.BringToFront(moveDraggedObject);
        grip = pointer.PressPosition - moveDraggedObject.Position.XY;
        if (draggable)
            moveDraggedObject.Get<UGUIWindow>()?.PickUp();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!draggable)
            return;
        moveDraggedObject.Position = (pointer.Position - grip).WithZ();
        wasDragged = true;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (draggable)
            moveDraggedObject.Get<UGUIWindow>()?.KeepPlace();
    }

    // A drag can take the bar where nobody can grab it again, and so can a window that grows at the edge, or a smaller screen.
    protected override void OnLateUpdate()
    {
        if (!wasDragged)
            return;
        Rect bar = Owner.Rect.ScreenBounds;
        Vector2 lowest = new(LeastInView - bar.Width, 0), highest = Screen.Size - new Vector2(LeastInView, bar.Height);
        if (Vector2.Clamp(bar.Min, lowest, highest) - bar.Min is { IsNearZero: false } push)
            moveDraggedObject.Position += push.WithZ();
    }
}
