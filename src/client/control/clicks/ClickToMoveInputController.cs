namespace Zuvan;

/// <summary>
/// The framework's own controller for moving by clicks, for a scene to use in place of the third-person input. Its keys are
/// fixed, and walk along the world's axes.
/// </summary>
public sealed partial class ClickToMoveInputController : FollowCamera
{
    public bool allowKeyMovement = true;

    /// <summary>The keys' request, in the world's axes.</summary>
    public Vector3 playerAccel;

    /// <summary>The directions that are held: X is left and right, Z is back and forward.</summary>
    Vector3 movement;

    public ClickToMoveInputController() => obstacleLayers = groundLayers = LayerMask.Of(Layers.Default);

    public bool IsControllable { get; set; } = true;

    public override bool TurnsPlayerToTarget => true;

    public override Vector3 GetPlayerMovement()
    {
        if (Target is not { } walker)
            return Vector3.Zero;
        if (allowKeyMovement && MovesByKeys(walker))
            return playerAccel;

        goal.arrival |= goal.position.Near(walker.Position);
        if (goal.arrival)
            goal.position = walker.Position;
        if (ClickWalking.IsAimingAtArea)
            return Vector3.Zero;
        if (!ZuvanCursor.PointerIsOverUI)
        {
            if (!ClickWalking.IsPressTaken)
                HandleClicks();
            Zoom();
        }

        // After the click, which would otherwise turn the body.
        goal.arrival |= ClickWalking.IsFallen(walker);
        return goal.arrival ? Vector3.Zero : moveToPosition();
    }

    public void HandleImmediateKeys()
    {
        if (IsControllable && !ClientAPI.UIHasFocus())
        {
            Follow(Key.W, Key.UpArrow, MoveForward);
            Follow(Key.S, Key.DownArrow, MoveBackward);
            Follow(Key.A, Key.LeftArrow, TurnLeft);
            Follow(Key.D, Key.RightArrow, TurnRight);
        }
        else
        {
            // A release would go unheard, and the player would walk on for ever.
            movement = Vector3.Zero;
        }

        playerAccel = ClientAPI.GetPlayerObject()?.CanMove() == true ? movement : Vector3.Zero;
    }

    public void MoveForward(bool status) => Set(ref movement.Z, 1, status);

    public void MoveBackward(bool status) => Set(ref movement.Z, -1, status);

    public void TurnLeft(bool status) => Set(ref movement.X, -1, status);

    public void TurnRight(bool status) => Set(ref movement.X, 1, status);

    public void OnEvent(ZuvanEventData e)
    {
        ZuvanLogger.LogDebugMessage($"Scene Loader {e.eventType}");
        if (Target is not null && ClientAPI.GetPlayerObject() is { } player)
            goal.StayAt(player.Position);
    }

    protected override void OnStart()
    {
        ClientAPI.InputControllerActivated(this);
        goal.StayAt(ClientAPI.GetPlayerObject()?.Position ?? default);
        ZuvanEventSystem.RegisterEvent(ClientEvents.PlayerTeleported, this);
    }

    protected override void OnUpdate()
    {
        goal.marker.Expire();
        UpdateCamera();
    }

    protected override void OnDestroy() => ZuvanEventSystem.UnregisterEvent(ClientEvents.PlayerTeleported, this);

    static void Follow(Key key, Key altKey, Action<bool> move)
    {
        if (Input.WasPressed(key) || Input.WasPressed(altKey))
            move(true);
        if (Input.WasReleased(key) || Input.WasReleased(altKey))
            move(false);
    }

    /// <summary>A press takes the axis over; a release frees it only if it is still that key's.</summary>
    static void Set(ref float axis, float direction, bool status)
    {
        if (status || axis == direction)
            axis = status ? direction : 0;
    }

    bool MovesByKeys(SceneObject walker)
    {
        HandleImmediateKeys();
        if (playerAccel.IsNearZero)
            return false;
        walker.Forward = playerAccel;
        goal.clickedTarget = null;
        goal.StayAt(walker.Position);
        return true;
    }
}
