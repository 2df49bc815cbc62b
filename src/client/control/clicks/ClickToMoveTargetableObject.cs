namespace Zuvan;

/// <summary>Marks an object that a click sends the player to.</summary>
public sealed class ClickToMoveTargetableObject : Component
{
    const float UsualDistance = 1;

    public float distanceToStopAt = UsualDistance;

    /// <summary>What the player uses on getting there.</summary>
    public SceneObject? activateTarget;

    /// <summary>How near to stop at any object, marked or not.</summary>
    public static float StopDistanceOf(SceneObject target) =>
        target.Get<ClickToMoveTargetableObject>()?.distanceToStopAt ?? UsualDistance;
}

/// <summary>Something that is used by walking up to it, such as a resource node or a crafting station.</summary>
public interface IUsedOnArrival
{
    void UseOnArrival();
}
