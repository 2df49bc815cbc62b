using Dornwix;

namespace Zuvan;

// What a click on the world chooses.
public sealed partial class ClickToMoveInputControllerNew
{
    public LayerMask terrainLayerMask, targetLayerMask;

    /// <summary>What a click on the ground passes through.</summary>
    public LayerMask ignoreLayers;

    /// <summary>How far from the clicked point something attackable is looked for.</summary>
    public float targetRadius = 2;

    /// <summary>The press was for a window, an area ability or a placement, which may be gone by the release.</summary>
    bool pressWasTaken;

    /// <summary>True when it found something attackable near the clicked point.</summary>
    public bool LocateTarget()
    {
        if (ClickWalking.UnderPointer(targetLayerMask) is not { } hit)
            return false;
        if (hit.Object.Get<ClickToMoveTargetableObject>() is { } marked && !ClickWalking.IsPlayer(hit.Object))
        {
            TargetFound(hit.Object, marked.distanceToStopAt);
            return false;
        }

        if (ClickWalking.AttackableAround(hit.Point, targetRadius, targetLayerMask) is { } mob)
        {
            TargetFound(mob, GetDistanceToMob(mob));
            return true;
        }

        clickedTarget = null;
        distanceToStopAt = 0;
        return false;
    }

    public void LocatePosition()
    {
        if (target is not { } walker || ClickWalking.UnderPointer(~ignoreLayers) is not { } hit
            || ClickWalking.IsDistantTarget(walker, hit.Object))
            return;
        clickedTarget = null;
        distanceToStopAt = 0;
        ClickWalking.DropTargetFor(hit.Object);
        if (ClickWalking.IsGround(hit.Object, terrainLayerMask))
        {
            position = hit.Point;
            arrival = false;
        }
    }

    public void TargetFound(SceneObject newTarget, float distanceToStop)
    {
        if (target is not { } walker)
            return;
        used = null;
        if (ClickWalking.AttackableNode(newTarget) is { } node)
        {
            distanceToStop = GetDistanceToMob(newTarget);
            ClientAPI.SetTarget(node.Oid);
        }

        if (ClickWalking.IsOutOfReach(walker, newTarget, distanceToStop))
        {
            clickedTarget = newTarget;
            distanceToStopAt = distanceToStop;
            position = newTarget.Position;
            activation.Disarm();
        }
        else
        {
            activation.SkipPause();
            ActivateTarget(newTarget);
            position = walker.Position;
        }

        arrival = false;
    }

    void NotePress(InputEvent press)
    {
        if (press.Key == Key.Mouse0)
            pressWasTaken = ZuvanCursor.PointerIsOverUI || ClickWalking.IsAimingAtArea || ClickWalking.IsPlacing;
    }

    void HandleClick()
    {
        if (!Input.WasReleased(Key.Mouse0) || pressWasTaken || ZuvanCursor.PointerIsOverUI || ZuvanCursor.TapIsOverUI)
            return;
        reached = null;
        if (InputControllerExtension.Instance is not { lastStatus: true } && !ClickWalking.IsDraggingIcon && !LocateTarget())
            LocatePosition();
        marker.Show(clickedTarget?.Position ?? position);
    }
}
