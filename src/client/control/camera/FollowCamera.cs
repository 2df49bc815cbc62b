namespace Zuvan;

/// <summary>An input controller that is on the camera, and keeps it out of the ground as it follows the player.</summary>
public abstract class FollowCamera : ZuvanInputController
{
    /// <summary>Degrees for one unit of a mouse axis, at a sensitivity of 1.</summary>
    protected const float DegreesPerAxisUnit = 100;

    const float CameraRadius = 0.25f;
    const float LeastZoomBase = 0.1f;
    const float ShakeDecay = 5, ShakeFrequency = 80;

    public float MouseVelocity = 0.035f;
    public float MouseWheelVelocity = -1;

    /// <summary>What the camera may not pass through.</summary>
    public LayerMask obstacleLayers, groundLayers;

    /// <summary>The amplitude of the shake.</summary>
    public Vector3 forcePower;

    public float CameraYaw
    {
        get => Owner.Angles.Y;
        set => Owner.Angles = Owner.Angles with { Y = value };
    }

    public virtual float CameraPitch
    {
        get => Owner.Angles.X;
        set => Owner.Angles = Owner.Angles with { X = value };
    }

    public void Shake(Vector3 power) => forcePower = -power;

    /// <summary>How far the camera can get from its focus, on the way to where it would like to be.</summary>
    public float FindAcceptableCameraPosition(Vector3 desired, Vector3 focus)
    {
        float distance = Vector3.Distance(desired, focus);
        var way = new Ray(focus, (desired - focus).Normalized);
        if (!Physics.CastSphere(way, CameraRadius, out CastHit hit, distance, obstacleLayers | groundLayers))
            return distance;
        if (ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage($"Camera ray hit object with distance: {hit.Distance}");
        return Math.Min(hit.Distance, distance);
    }

    /// <summary>The change of distance for a turn of the wheel: the farther out, the larger.</summary>
    protected float ZoomStep(float distance, float zoom) => Math.Max(distance, LeastZoomBase) * MouseWheelVelocity * zoom;

    protected void ApplyShake()
    {
        forcePower = forcePower.LerpTo(Vector3.Zero, ShakeDecay * Clock.Delta);
        Owner.LocalPosition += forcePower * MathF.Cos(ShakeFrequency * Clock.Now);
    }
}
