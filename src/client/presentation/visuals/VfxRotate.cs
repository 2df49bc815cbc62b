namespace Zuvan;

/// <summary>Spins its object about its own vertical axis.</summary>
public sealed class VfxRotate : Component
{
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed = 120;

    protected override void OnUpdate() => Owner.Turn(0, RotationSpeed * Clock.Delta, 0);
}
