/*
 * Follows Target in one of two ways, chosen by allowRotate: Orbit turns with the mouse, while the
 * other keeps to a fixed side. UpdateCamera places the camera, both from OnUpdate and from
 * RunCameraUpdate, which turns the yaw first. Zoom only changes distance and height, so its effect
 * shows at the next placement.
 */
namespace Zuvan;

// A camera that looks down on the player from a set height.
public sealed partial class ClickToMoveInputController
{
    public float minDistance = 5, maxDistance = 20, distance = 10, height = 8;

    /// <summary>Dragging with the right button turns the camera.</summary>
    public bool allowRotate;

    /// <summary>The way that the camera faces when it cannot be turned.</summary>
    public Vector3 cameraRotation = Vector3.Forward;
    public float idealPitch = 35;

    bool lookButtonDown;

    public override void RunCameraUpdate()
    {
        // Uses the button state that the last UpdateCamera left, before this call's press or
        // release is read.
        if (allowRotate && lookButtonDown)
            ApplyMouseToCamera(Input.Axis("Mouse X"));
        UpdateCamera();
    }

    public void ApplyMouseToCamera(float x) => CameraYaw += MouseVelocity * DegreesPerAxisUnit * x;

    void UpdateCamera()
    {
        if (Target is not { } followed)
            return;
        lookButtonDown |= Input.WasPressed(Key.Mouse1) && !ZuvanCursor.PointerIsOverUI;
        // Applied after the press, so a press and release within one frame leave it false.
        lookButtonDown &= !Input.WasReleased(Key.Mouse1);
        if (allowRotate)
            Orbit(followed);
        else
            Owner.Position = (followed.Position - cameraRotation * distance) with { Y = followed.Position.Y + height };
        Owner.LookAt(followed.Position);
    }

    void Orbit(SceneObject followed)
    {
        CameraPitch = idealPitch;
        Vector3 back = -Owner.Forward, focus = followed.Position + followed.Up * height / 2;
        Owner.Position = focus + back * FindAcceptableCameraPosition(focus + back * distance, focus);
        ApplyShake();
    }

    void Zoom()
    {
        float step = ZoomStep(distance, Input.Axis("Mouse ScrollWheel"));
        // A step past a limit is dropped whole: at 19.5, a step of 1 does nothing.
        if (IsAllowed(distance) && IsAllowed(distance + step))
        {
            distance += step;
            height += step;
        }

        bool IsAllowed(float metres) => metres >= minDistance && metres <= maxDistance;
    }
}
