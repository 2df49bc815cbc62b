namespace Zuvan;

/// <summary>A drawn capsule along its object's up axis. Its ends stay round at any size.</summary>
public sealed class CapsuleShape : Component
{
    /// <summary>Of unit radius and height, about its middle.</summary>
    public SceneObject shaft = null!;

    /// <summary>Balls of unit radius.</summary>
    public SceneObject top = null!, bottom = null!;

    /// <param name="height">From tip to tip.</param>
    public void Fit(float radius, float height)
    {
        float straight = MathF.Max(0, height - 2 * radius);
        shaft.LocalScale = new(radius, straight, radius);
        top.LocalScale = bottom.LocalScale = new(radius);
        top.LocalPosition = Vector3.Up * straight / 2;
        bottom.LocalPosition = -top.LocalPosition;
    }
}
