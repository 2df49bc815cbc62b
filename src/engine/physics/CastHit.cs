namespace Zuvan.Engine;

/// <summary>Where a cast struck a collider's surface, and how far the ray or the sphere's centre had travelled.</summary>
public readonly record struct CastHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    /// <summary>The object that the collider is on.</summary>
    public SceneObject Object => Collider.Owner;
}
