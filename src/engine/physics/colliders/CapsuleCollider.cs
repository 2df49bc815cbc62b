/*
 * Turns the object's pose and scale into one world capsule, the collider's whole solid; a subclass
 * may redirect the axis but not replace the solid.
 */
namespace Zuvan.Engine;

/// <summary>A capsule along its object's up axis.</summary>
public class CapsuleCollider : Collider
{
    public Vector3 Center { get; set => Change(ref field, value); }

    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>From tip to tip.</summary>
    public float Height { get; set => Change(ref field, value); } = 2;

    private protected virtual Vector3 Axis => Owner.Up;

    private protected Capsule MeasureCapsule()
    {
        var scale = Vector3.Abs(Owner.Scale);
        // Height 2 and radius 0.5 under scale (1, -3, 2) give height 6 and radius 1.
        return Capsule.Around(Owner.PointToWorld(Center), Axis, Height * scale.Y, Radius * MathF.Max(scale.X, scale.Z));
    }

    private protected sealed override Solid MeasureVolume() => new(this, MeasureCapsule());
}
