namespace Zuvan;

/// <summary>On the root of something that has been built on a claim.</summary>
public sealed class ClaimObject : Component
{
    public int health, maxHealth;
    public Vector3 positionHealthBar = Vector3.Up;
}
