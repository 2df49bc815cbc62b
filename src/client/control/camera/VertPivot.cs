namespace Zuvan;

/// <summary>A pivot without limits: a finger on the world pitches and rolls it about the world's axes.</summary>
public sealed class VertPivot : Component
{
    /// <summary>Degrees for a pixel.</summary>
    public float rotationSpeedy, tiltSpeed;

    /// <summary>Drags do not turn it.</summary>
    public bool isOnZoomy;

    readonly TouchDrag drag = new();

    protected override void OnUpdate()
    {
        if (drag.Step() is { } step && !isOnZoomy)
            Owner.Rotation = Quaternion.Euler(step.Y * rotationSpeedy, 0, step.X * tiltSpeed) * Owner.Rotation;
    }
}
