/*
 * Yields one oriented box from the object's pose; setters go through Change, which marks a running
 * collider changed.
 */
namespace Zuvan.Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set => Change(ref field, value); }

    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    private protected override Solid MeasureVolume() => new(this, OrientedBox.Of(Owner, Center, Size));
}
