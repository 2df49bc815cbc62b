namespace Zuvan;

// Where the camera goes. The mouse and the rig's pivots turn it; this keeps it behind the player along its own line of sight.
public sealed partial class Zuvan3rdPersonInput
{
    /// <summary>The root of the rig.</summary>
    public SceneObject cameraParent = null!;

    /// <summary>Set in the scene, it pins the camera to the head. Afterwards it tells where the camera is.</summary>
    public bool cameraFirstPerson;

    /// <summary>The camera stays at <see cref="cameraPosition"/>.</summary>
    public bool cameraFree;
    public Vector3 cameraPosition;

    public float minThirdPersonDistance = 1;
    public float headHeightAbovePlayerOrigin = 1.8f;
    public Vector3 cameraTargetOffset;

    /// <summary>Moves the player off the middle of the picture; in the camera's own axes.</summary>
    public Vector3 cameraTargetCenterOffset;

    /// <summary>Degrees from 0 to 360, so 275 stands for -85.</summary>
    public float maxPitch = 85, minPitch = 275, idealPitch = 20;

    public float cameraDist = 5, cameraMaxDist = 20, cameraMinDist;
    public float zoomCameraDist = 5;

    public override float CameraPitch
    {
        set => base.CameraPitch = value switch
        {
            > 180 when minPitch > 180 => Math.Max(value, minPitch),
            < 180 when value > maxPitch => maxPitch,
            < 90 when minPitch < 90 => Math.Max(value, minPitch),
            _ => value,
        };
    }

    public override void RunCameraUpdate()
    {
        if (Target is not { } followed)
            return;
        OrbitByMouse();
        UpdateCamera();
        PlaceCamera(followed);
        if (Get<Camera>() is { } camera)
            Frame(CameraGrabbed || cameraFree ? null : followed, camera);
    }

    void SetUpCamera()
    {
        if (cameraFirstPerson)
            cameraMaxDist = cameraMinDist = cameraDist = 0;
        cameraTargetOffset = Vector3.Up * headHeightAbovePlayerOrigin;
        if (Target is { } followed)
            Owner.Position = FocusOn(followed) - Quaternion.Euler(0, PlayerYaw, 0) * Vector3.Forward * cameraDist;
        Owner.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Keeps the figure in sight, or out of it when the camera is at its eyes.</summary>
    void Frame(SceneObject? followed, Camera camera)
    {
        camera.Wearer = cameraFirstPerson ? followed : null;
        camera.Subject = cameraFirstPerson || followed is null ? null : ZuvanMount.RiderOn(followed);
    }

    Vector3 FocusOn(SceneObject followed) => followed.Position + followed.Rotation * cameraTargetOffset;

    void PlaceCamera(SceneObject followed)
    {
        cameraParent.Position = followed.Position;
        LogRotation("Camera rotation1 :");
        if (CameraGrabbed)
            return;
        Vector3 back = -Owner.Forward;
        if (cameraFree)
        {
            Owner.Position = cameraPosition;
            Owner.Forward = -back;
            cameraDist = Vector3.Distance(followed.Position, cameraPosition);
            return;
        }

        Vector3 focus = FocusOn(followed);
        float distance = FindAcceptableCameraPosition(focus + back * (ZoomActive ? zoomCameraDist : cameraDist), focus);
        cameraFirstPerson = distance < minThirdPersonDistance;
        Owner.Position = cameraFirstPerson ? focus : focus + back * distance;
        if (!cameraFirstPerson)
        {
            Owner.LookAt(focus);
            Owner.Position += Owner.Rotation * cameraTargetCenterOffset;
        }

        // Last, because the next frame starts from this rotation: aiming from a shaken place would turn the view for good.
        ApplyShake();
        LogRotation("Camera rotation2 :");
    }

    void LogRotation(string caption)
    {
        if (ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage($"{caption}{Owner.Rotation}");
    }
}
