namespace Zuvan;

/// <summary>The box round its object in which pieces may be built.</summary>
public sealed class BuildArea : Component
{
    public Vector3 halfSize;
}
