namespace Zuvan;

/// <summary>The camera's parent: a finger on the world tilts it, within limits.</summary>
public sealed class VertPivot_Sphere : Component
{
    const float TiltShare = 0.8f;

    /// <summary>Degrees for a pixel.</summary>
    public float rotationSpeed;

    /// <summary>A sideways drift for each frame of a drag.</summary>
    public float horiSpeed;
    public float minimumTilt = -30, maximumTilt = 30;

    /// <summary>The tilt in degrees; positive looks up.</summary>
    public float rotationY;

    /// <summary>The fingers are pinching.</summary>
    public bool isOnZoom;

    readonly TouchDrag drag = new();
    Quaternion originalRotation;

    protected override void OnCreate() => originalRotation = Owner.LocalRotation;

    protected override void OnUpdate()
    {
        if (drag.Step() is not { } step || isOnZoom)
            return;
        rotationY = Math.Clamp(rotationY + step.Y * rotationSpeed * TiltShare, -maximumTilt, -minimumTilt);
        Owner.LocalRotation = originalRotation * Quaternion.Around(Vector3.Left, rotationY);
        Owner.Rotation = Quaternion.Euler(Owner.Rotation.X, rotationSpeed * horiSpeed, 0) * Owner.Rotation;
    }
}
