namespace Zuvan;

/// <summary>One point of a patrol path that a world's author has placed in a scene.</summary>
public sealed class PatrolPathMarker : Component
{
    public int id;
    public bool startingPoint, travelReverse;
    public float lingerTime;
    public SceneObject? nextPoint;
}
