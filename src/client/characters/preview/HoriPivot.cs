namespace Zuvan;

/// <summary>Turns its object about the vertical by a drag that begins outside the controls.</summary>
public sealed class HoriPivot : Component
{
    const int MostFingers = 2;

    /// <summary>Degrees for each pixel.</summary>
    public float rotationSpeedx;

    /// <summary>While true, drags turn nothing.</summary>
    public bool isOnZoomx;

    /// <summary>Off in the camera's rig, where the mouse has other work.</summary>
    public bool followsMouse = true;

    int? turningFinger;
    bool mouseTurns;
    float lastX;

    protected override void OnUpdate()
    {
        ReadOnlySpan<Touch> touches = Input.Touches;
        if (touches.IsEmpty)
        {
            turningFinger = null;
            if (followsMouse)
                FollowMouse();
            return;
        }

        // The first finger also counts as the mouse.
        mouseTurns = false;
        foreach (Touch touch in touches[..Math.Min(touches.Length, MostFingers)])
            Follow(touch, mayTurn: touches.Length <= MostFingers);
    }

    void FollowMouse()
    {
        if (Input.WasPressed(Key.Mouse0) || Input.WasPressed(Key.Mouse1))
        {
            mouseTurns = !UiEvents.IsPointerOverUi;
            lastX = Input.Pointer.X;
        }
        else if (mouseTurns)
        {
            DragTo(Input.Pointer.X);
        }

        mouseTurns &= Input.IsHeld(Key.Mouse0) || Input.IsHeld(Key.Mouse1);
    }

    void Follow(Touch touch, bool mayTurn)
    {
        if (touch.Phase == TouchPhase.Began && turningFinger is null && UiEvents.TopAt(touch.Position) is null)
        {
            turningFinger = touch.Finger;
            lastX = touch.Position.X;
        }

        if (touch.Finger != turningFinger)
            return;
        if (touch.IsOver)
            turningFinger = null;
        else if (touch.Phase == TouchPhase.Moved && mayTurn)
            DragTo(touch.Position.X);
    }

    void DragTo(float x)
    {
        if (!isOnZoomx)
            Owner.Rotation = Quaternion.Euler(0, (x - lastX) * rotationSpeedx, 0) * Owner.Rotation;
        lastX = x;
    }
}
