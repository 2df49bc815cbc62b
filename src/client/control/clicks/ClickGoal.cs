namespace Zuvan;

/// <summary>The place or object that a click has sent the player to.</summary>
public sealed class ClickGoal
{
    /// <summary>What a click on the ground passes through.</summary>
    public LayerMask ignoreLayers;

    /// <summary>How far from the clicked point something attackable is looked for.</summary>
    public float targetRadius = 2;
    public ClickMarker marker = new();
    public ActivationTimer activation = new();
    public float distanceToStopAt = 0.25f;

    /// <summary>No destination is pending.</summary>
    public bool arrival;

    /// <summary>The destination.</summary>
    public Vector3 position;

    /// <summary>The object that is walked to.</summary>
    public SceneObject? clickedTarget
    {
        get => field.OrNone;
        set;
    }

    public void StayAt(Vector3 place)
    {
        position = place;
        arrival = true;
    }

    public void ShowMarker() => marker.Show(clickedTarget?.Position ?? position);

    /// <summary>
    /// The marked object under the pointer, or else something attackable near it. With neither, the last one is forgotten.
    /// </summary>
    public ClickedTarget? PickTarget(LayerMask layers)
    {
        if (ClickWalking.UnderPointer(layers) is not { } hit)
            return null;
        if (hit.Object.Get<ClickToMoveTargetableObject>() is { } marked && !ClickWalking.IsPlayer(hit.Object))
            return new(hit.Object, marked.distanceToStopAt, IsNearby: false);
        if (ClickWalking.AttackableAround(hit.Point, targetRadius, layers) is { } mob)
            return new(mob, ClickToMoveTargetableObject.StopDistanceOf(mob), IsNearby: true);
        ForgetTarget();
        return null;
    }

    /// <summary>Gives up the target, and heads for the ground under the pointer if there is any.</summary>
    /// <returns>False when the click was on nothing, or on an object that has yet to be walked to.</returns>
    public bool PickGround(SceneObject walker, LayerMask ground)
    {
        if (ClickWalking.UnderPointer(~ignoreLayers) is not { } hit || ClickWalking.IsDistantTarget(walker, hit.Object))
            return false;
        ForgetTarget();
        ClickWalking.DropTargetFor(hit.Object);
        if (ClickWalking.IsGround(hit.Object, ground))
        {
            position = hit.Point;
            arrival = false;
        }

        return true;
    }

    /// <summary>Heads for an object, which becomes the player's target if it is attackable.</summary>
    /// <returns>True when it is within reach already, and can be used at once.</returns>
    public bool Approach(SceneObject walker, SceneObject target, float stopDistance, Func<SceneObject, float> distanceToMob)
    {
        if (ClickWalking.AttackableNode(target) is { } node)
        {
            stopDistance = distanceToMob(target);
            ClientAPI.SetTarget(node.Oid);
        }

        arrival = false;
        if (!ClickWalking.IsOutOfReach(walker, target, stopDistance))
        {
            position = walker.Position;
            activation.SkipPause();
            return true;
        }

        clickedTarget = target;
        distanceToStopAt = stopDistance;
        position = target.Position;
        activation.Disarm();
        return false;
    }

    void ForgetTarget()
    {
        clickedTarget = null;
        distanceToStopAt = 0;
    }
}

/// <param name="IsNearby">It was found beside the clicked point, not under it.</param>
public readonly record struct ClickedTarget(SceneObject Object, float StopDistance, bool IsNearby);
