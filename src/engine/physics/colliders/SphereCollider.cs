namespace Zuvan.Engine;

/// <summary>Under an uneven scale it stays round, and takes the largest factor.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center { get; set => Change(ref field, value); }

    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    private protected override Solid MeasureVolume()
    {
        var scale = Vector3.Abs(Owner.Scale);
        return new(this, Capsule.Sphere(Owner.PointToWorld(Center), Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z))));
    }
}
