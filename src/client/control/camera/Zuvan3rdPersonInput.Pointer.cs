namespace Zuvan;

// Looking round and zooming with the mouse.
public sealed partial class Zuvan3rdPersonInput
{
    /// <summary>What a held zoom key counts for, in units of the wheel's axis.</summary>
    const float KeyZoom = 0.01f;

    /// <summary>Beyond this a pitch would wrap round, from one limit to the other.</summary>
    const float WidestPitch = 179;

    public bool mouseLookLocked;
    public bool cameraFollowMouse;
    public bool blockFollowMouseWhenWindowOpened = true;

    bool lookButtonWasHeld;

    bool IsLookingRound => rightButtonDown
        || ((mouseLookLocked || cameraFollowMouse) && !(blockFollowMouseWhenWindowOpened && IsAnyWindowOpen));

    static bool IsAnyWindowOpen =>
        ZuvanSettings.Instance is { } settings && (settings.isWindowOpened() || settings.isMenuBarOpened);

    static Vector2 MouseAxes => new(Input.Axis("Mouse X"), Input.Axis("Mouse Y"));

    public bool IsMouseLook() => mouseLookLocked;

    public void ApplyMouseToCamera(float x, float y)
    {
        if (CameraGrabbed)
            return;
        float degrees = MouseVelocity * DegreesPerAxisUnit;

        // The whole rig turns, so that the touch pivot goes on tilting about the camera's own side axis.
        cameraParent.Rotation = Quaternion.Around(Vector3.Up, degrees * x) * cameraParent.Rotation;

        bool inverted = ZuvanSettings.Instance?.GetGeneralSettings().invertMouse == true;
        float pitch = Maths.AngleBetween(0, CameraPitch) + (inverted ? y : -y) * degrees;
        idealPitch = Maths.Wrap(Math.Clamp(pitch, -WidestPitch, WidestPitch), 360);
        if (ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage($"Camera pitch: {CameraPitch} and new pitch: {idealPitch}");
        CameraPitch = idealPitch;
    }

    /// <summary>The pinch and the wheel together.</summary>
    public float GetZoomValue() => HandleTouch() + Input.Axis("Mouse ScrollWheel");

    void ReadSensitivities()
    {
        if (ZuvanSettings.Instance?.GetGeneralSettings() is { } general)
        {
            MouseVelocity = general.sensitivityMouse;
            MouseWheelVelocity = general.sensitivityWheelMouse;
        }
    }

    // A frame's motion comes before its press or release, so what counts is whether the button was down as it began.
    void OrbitByMouse()
    {
        if (lookButtonWasHeld)
            ApplyMouseToCamera(MouseAxes.X, MouseAxes.Y);
        lookButtonWasHeld = lookButtonHeld;
    }

    void UpdateCamera()
    {
        UpdateCursorVisibility(rightButtonDown);
        if (IsLookingRound)
            RunWhereCameraLooks();
        Zoom();
    }

    void RunWhereCameraLooks()
    {
        if (rightButtonDown && autoRun && MouseAxes != Vector2.Zero && !playerAccel.IsNearZero)
        {
            bool onGround = ClientAPI.GetPlayerObject()?.MobController?.movementState == ZuvanMobController.MovementWalking;
            Target?.Rotation = onGround ? Quaternion.Euler(0, CameraYaw, 0) : Owner.Rotation;
        }

        if (ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage($"Setting playerYaw to: {PlayerYaw} with cameraYaw: {CameraYaw}");
    }

    void Zoom()
    {
        float zoom = GetZoomValue();
        if (!ClientAPI.UIHasFocus())
            zoom = Hotkeys.IsHeld(Key.R) ? KeyZoom : Hotkeys.IsHeld(Key.F) ? -KeyZoom : zoom;

        // The pointer follows the first finger, which may be on the stick while two others pinch.
        if ((!mouseOverUI || wasZoomingLastFrame) && !MouseWheelDisabled)
            cameraDist += ZoomStep(cameraDist, zoom);
        cameraDist = Math.Max(cameraMinDist, Math.Min(cameraMaxDist, Math.Max(cameraDist, 0)));
    }

    void UpdateCursorVisibility(bool buttonDown)
    {
        if (CameraGrabbed)
            return;
        if (mouseOverUI && ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage("Mouse over UI");
        if (mouseLookLocked)
            return;
        if (!buttonDown)
        {
            Mouse.Locked = false;
            ClientAPI.mouseLook = false;
        }
        else if (!mouseOverUI && (IsLookingByTouch || Input.WasPressed(Key.Mouse1)))
        {
            ClientAPI.mouseLook = true;
        }
    }
}
