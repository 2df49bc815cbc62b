/*
 * Turns clicks into a goal, and the goal into a walking direction. GetPlayerMovement runs
 * HandleClicks first, which sets the goal through LocatePosition or LocateTarget; while the goal
 * is pending, moveToPosition then returns a direction until the player is close enough, and calls
 * ActivateTarget. A target already within reach is activated straight from TargetFound. Once
 * sentStrike is set, moveToPosition no longer repeats the action.
 */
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
    public ClickGoal goal = new();

    /// <summary>The clicked target has been attacked or used.</summary>
    bool sentStrike;

    public static float GetDistanceToMob(SceneObject mob)
    {
        if (mob.Get<ZuvanNode>() is { } node && ClickWalking.TargetTypeOf(node) < 1 && node.CheckBooleanProperty("attackable"))
        {
            int ability = ClientAPI.GetPlayerObject()?.Properties.Int(AutoAttackActionButton.AbilityProperty, 0) ?? 0;
            if (ability < 1)
                return AnyDistance;
            // A range of 15 is returned as it is; one of 4 or less, or an unknown ability, falls
            // through to the mob's own stop distance.
            if (Abilities.Instance?.GetAbility(ability) is { distance: > LongestMeleeRange } ranged)
                return ranged.distance;
        }

        return ClickToMoveTargetableObject.StopDistanceOf(mob);
    }

    public void LocatePosition()
    {
        // PickGround gives false for a target still to be walked to, so pressing on one sends no
        // end to the strike.
        if (Target is { } walker && goal.PickGround(walker, layerMask))
            NetworkAPI.SendAttackMessage(ClientAPI.GetTargetOid(), Strike, false);
    }

    public void LocateTarget()
    {
        if (goal.PickTarget(layerMask) is { } clicked)
            TargetFound(clicked.Object, clicked.StopDistance);
    }

    public void TargetFound(SceneObject newTarget, float distanceToStop)
    {
        if (Target is not { } walker)
            return;
        // Cleared before Approach, because ActivateTarget may set it at once.
        sentStrike = false;
        if (goal.Approach(walker, newTarget, distanceToStop, GetDistanceToMob))
            ActivateTarget(newTarget);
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
            // Activate gives false while its pause runs, so moveToPosition tries again in later
            // frames until the object is used.
            sentStrike |= goal.activation.Activate(tempTarget);
        }
    }

    public Vector3 moveToPosition()
    {
        if (Target is not { } walker)
            return Vector3.Zero;
        // Read anew in each call, so a moving target is followed.
        if (goal.clickedTarget is { } followed)
            ClickWalking.Face(walker, goal.position = followed.Position);
        if (ClickWalking.HeadFor(walker, goal.position, goal.distanceToStopAt) is { } direction)
            return direction;
        if (goal.clickedTarget is { } reached && !sentStrike)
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
            goal.ShowMarker();
    }
}
