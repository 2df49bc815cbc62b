using Dornwix;

namespace Zuvan;

// What a click on the world chooses.
public sealed partial class ClickToMoveInputControllerNew
{
    public LayerMask terrainLayerMask, targetLayerMask;

    /// <summary>The press was for a window, an area ability or a placement, which may be gone by the release.</summary>
    bool pressWasTaken;

    /// <summary>True when it found something attackable near the clicked point.</summary>
    public bool LocateTarget()
    {
        if (goal.PickTarget(targetLayerMask) is not { } clicked)
            return false;
        TargetFound(clicked.Object, clicked.StopDistance);
        return clicked.IsNearby;
    }

    public void LocatePosition()
    {
        if (target is { } walker)
            goal.PickGround(walker, terrainLayerMask);
    }

    public void TargetFound(SceneObject newTarget, float distanceToStop)
    {
        if (target is not { } walker)
            return;
        used = null;
        if (goal.Approach(walker, newTarget, distanceToStop, GetDistanceToMob))
            ActivateTarget(newTarget);
    }

    void NotePress(InputEvent press)
    {
        if (press.Key == Key.Mouse0)
            pressWasTaken = ZuvanCursor.PointerIsOverUI || ClickWalking.IsPressTaken;
    }

    void HandleClick()
    {
        if (!Input.WasReleased(Key.Mouse0) || pressWasTaken || ZuvanCursor.PointerIsOverUI || ZuvanCursor.TapIsOverUI)
            return;
        reached = null;
        if (InputControllerExtension.Instance is not { lastStatus: true } && !ClickWalking.IsDraggingIcon && !LocateTarget())
            LocatePosition();
        goal.ShowMarker();
    }
}
