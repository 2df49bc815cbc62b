/*
 * Moves the target panel by keeping the offset between pointer and panel constant throughout the
 * drag.
 */
namespace Zuvan;

/// <summary>A grip that moves a panel, and keeps all of it on the screen.</summary>
public sealed class ZuvanDragWindow : Component, IDragHandler
{
    public UiRect? targetTransform;

    Vector2 pointerOffset;

    public bool AcceptsDrag(PointerEvent pointer) => pointer.IsLeft && targetTransform.Alive;

    public void OnDragStart(PointerEvent pointer)
    {
        if (!targetTransform.Alive)
            return;
        targetTransform.Owner.MakeLastSibling();
        // Pressing at (300, 200) on a panel at (250, 180) gives (50, 20); a pointer at (400, 200)
        // then puts it at (350, 180).
        pointerOffset = pointer.PressPosition - targetTransform.Owner.Position.XY;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!targetTransform.Alive)
            return;
        targetTransform.Owner.Position = (pointer.Position - pointerOffset).WithZ();
        targetTransform.KeepOnScreen();
    }
}
