namespace Zuvan;

// Holding the button leads the player over the ground; letting go picks a target.
public sealed partial class ClickToMoveInputController
{
    const string Strike = "strike";

    /// <summary>Without an ability to attack with, nothing is worth walking up to.</summary>
    const float AnyDistance = 999;
    const int LongestMeleeRange = 4;

    /// <summary>The layers of targets and of walkable ground.</summary>
    public LayerMask layerMask;

    /// <summary>The layers that ground clicks pass through.</summary>
    public LayerMask ignoreLayers;
    public float targetRadius = 2;
    public ClickMarker marker = new();
    public ActivationTimer activation = new();
    public float distanceToStopAt = 0.25f;

    /// <summary>No destination is pending.</summary>
    public bool arrival;

    /// <summary>The destination.</summary>
    public Vector3 position;

    /// <summary>The clicked target has been attacked or used.</summary>
    bool sentStrike;

    public SceneObject? clickedTarget
    {
        get => field.OrNone;
        set;
    }

    public static float GetDistanceToMob(SceneObject mob)
    {
        if (mob.Get<ZuvanNode>() is { } node && ClickWalking.TargetTypeOf(node) < 1 && node.CheckBooleanProperty("attackable"))
        {
            int ability = ClientAPI.GetPlayerObject()?.Properties.Int(AutoAttackActionButton.AbilityProperty, 0) ?? 0;
            if (ability < 1)
                return AnyDistance;
            if (Abilities.Instance?.GetAbility(ability) is { distance: > LongestMeleeRange } ranged)
                return ranged.distance;
        }

        return ClickToMoveTargetableObject.StopDistanceOf(mob);
    }

    public void LocatePosition()
    {
        if (Target is not { } walker || ClickWalking.UnderPointer(~ignoreLayers) is not { } hit
            || ClickWalking.IsDistantTarget(walker, hit.Object))
            return;
        clickedTarget = null;
        distanceToStopAt = 0;
        ClickWalking.DropTargetFor(hit.Object);
        NetworkAPI.SendAttackMessage(ClientAPI.GetTargetOid(), Strike, false);
        if (ClickWalking.IsGround(hit.Object, layerMask))
        {
            position = hit.Point;
            arrival = false;
        }
    }

    public void LocateTarget()
    {
        if (ClickWalking.UnderPointer(layerMask) is not { } hit)
            return;
        if (hit.Object.Get<ClickToMoveTargetableObject>() is { } marked && !ClickWalking.IsPlayer(hit.Object))
        {
            TargetFound(hit.Object, marked.distanceToStopAt);
        }
        else if (ClickWalking.AttackableAround(hit.Point, targetRadius, layerMask) is { } mob)
        {
            TargetFound(mob, GetDistanceToMob(mob));
        }
        else
        {
            clickedTarget = null;
            distanceToStopAt = 0;
        }
    }

    public void TargetFound(SceneObject newTarget, float distanceToStop)
    {
        if (Target is not { } walker)
            return;
        if (ClickWalking.AttackableNode(newTarget) is { } node)
        {
            distanceToStop = GetDistanceToMob(newTarget);
            ClientAPI.SetTarget(node.Oid);
        }

        sentStrike = false;
        arrival = false;
        if (ClickWalking.IsOutOfReach(walker, newTarget, distanceToStop))
        {
            clickedTarget = newTarget;
            distanceToStopAt = distanceToStop;
            activation.Disarm();
            return;
        }

        activation.SkipPause();
        ActivateTarget(newTarget);
        position = walker.Position;
    }

    public void ActivateTarget(SceneObject tempTarget)
    {
        if (tempTarget.Get<ZuvanNode>() is { } node && node.CheckBooleanProperty("attackable"))
        {
            NetworkAPI.SendAttackMessage(node.Oid, Strike, true);
            sentStrike = true;
        }
        else
        {
            sentStrike |= activation.Activate(tempTarget);
        }
    }

    public Vector3 moveToPosition()
    {
        if (Target is not { } walker)
            return Vector3.Zero;
        if (clickedTarget is { } goal)
            ClickWalking.Face(walker, position = goal.Position);
        if (ClickWalking.HeadFor(walker, position, distanceToStopAt) is { } direction)
            return direction;
        if (clickedTarget is { } reached && !sentStrike)
            ActivateTarget(reached);
        return Vector3.Zero;
    }

    void HandleClicks()
    {
        bool released = Input.WasReleased(Key.Mouse0);
        if (!ClickWalking.IsDraggingIcon)
        {
            // A quick click is held and released within one frame, and does both.
            if (Input.IsHeld(Key.Mouse0))
                LocatePosition();
            if (released)
                LocateTarget();
        }

        if (released)
            marker.Show(clickedTarget?.Position ?? position);
    }
}
