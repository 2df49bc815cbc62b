namespace Zuvan;

public delegate void OnPanelClose();

/// <summary>A window's title, close button and grip.</summary>
public sealed class UGUIPanelTitleBar : Component, IDragHandler
{
    public Label titleText = null!;
    public bool draggable;
    public OnPanelClose? closeFunction;

    /// <summary>What a drag moves.</summary>
    public SceneObject moveDraggedObject = null!;

    Vector2 grip;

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
    }

    public void OnDrag(PointerEvent pointer)
    {
        // A pointer that leaves the screen would take the bar where nobody can grab it again.
        if (draggable)
            moveDraggedObject.Position = (Vector2.Clamp(pointer.Position, Vector2.Zero, Screen.Size) - grip).WithZ();
    }
}
