namespace Zuvan;

/// <summary>The steps that both ways of moving by clicks have in common.</summary>
static class ClickWalking
{
    /// <summary>Added to a stop distance when judging whether a clicked object is within reach.</summary>
    const float ClickSlack = 0.25f;

    /// <summary>Added to a stop distance when walking.</summary>
    const float ArrivalSlack = 0.5f;
    const float PointerReach = 1000;

    public static bool IsAimingAtArea => Abilities.Instance is { Area.IsAiming: true };

    /// <summary>A press on the world would be for what is being placed there, or has just been.</summary>
    public static bool IsPressTaken =>
        IsAimingAtArea || WorldBuilderInterface.Instance is { CurrentReticle: not null } || SpentPress.IsRepeated;

    /// <summary>A click on a marked object sends the player there.</summary>
    public static bool IsOn => AbilityCommand.ClickToMove is not null || Zuvan3rdPersonInput.Instance is { clickToMove: true };

    public static bool IsDraggingIcon => ZuvanCursor.Instance is { uguiIconBeingDragged: true };

    static SceneObject? PlayersMount => ClientAPI.GetPlayerObject()?.MobController?.Mount;

    public static CastHit? UnderPointer(LayerMask layers) => AbilityCommand.UnderPointer(layers, PointerReach);

    public static bool IsPlayer(SceneObject body) => body == ClientAPI.GetPlayerObject()?.GameObject;

    /// <summary>The node of an object that has the property "attackable", whatever its value.</summary>
    public static ZuvanNode? AttackableNode(SceneObject body) =>
        body.Get<ZuvanNode>() is { } node && node.PropertyExists("attackable") ? node : null;

    /// <summary>Negative for a foe.</summary>
    public static int TargetTypeOf(ZuvanNode node) => node.GetProperty<object?>("targetType", null) as int? ?? 0;

    /// <summary>Someone alive: a body draws no click from the ground beside it.</summary>
    public static SceneObject? AttackableAround(Vector3 point, float radius, LayerMask layers)
    {
        List<Collider> near = [];
        Physics.InSphere(point, radius, near, layers);
        return near.Select(collider => collider.Owner)
            .FirstOrDefault(body => !IsPlayer(body) && AttackableNode(body)?.Is("deadstate") == false);
    }

    public static bool IsOutOfReach(SceneObject walker, SceneObject target, float stopDistance) =>
        Vector3.Distance(walker.Position, target.Position) > stopDistance + ClickSlack;

    /// <summary>The click is on a marked object that has yet to be walked to.</summary>
    public static bool IsDistantTarget(SceneObject walker, SceneObject clicked) =>
        clicked.Get<ClickToMoveTargetableObject>() is { } marked && IsOutOfReach(walker, clicked, marked.distanceToStopAt);

    /// <summary>From too far away, a click is the beginning of a walk there, and so no mistake.</summary>
    public static bool LeadsTo(SceneObject clicked) => IsOn && clicked.Get<ClickToMoveTargetableObject>() is not null;

    /// <summary>
    /// For what opens a window that closes farther away. False from there, and the player is told so, unless the click walks.
    /// </summary>
    public static bool IsWithin(float reach, SceneObject clicked)
    {
        if (ClientAPI.GetPlayerObject() is { } player && Vector3.Distance(player.Position, clicked.Position) <= reach)
            return true;
        if (!LeadsTo(clicked))
            ZuvanEventMessageHandler.Instance?.ProcessErrorEvent("TooFarAway", 0, "");
        return false;
    }

    /// <summary>A click leaves the player without a target, unless it has just made a building the target.</summary>
    public static void DropTargetFor(SceneObject clicked)
    {
        if (clicked.GetInParents<ClaimObject>() is null)
            ClientAPI.SetTarget(ZuvanWorldManager.NoTarget);
    }

    public static bool IsGround(SceneObject clicked, LayerMask ground) =>
        clicked.Tag is not ("Player" or "Enemy") && clicked.IsInLayerMask(ground);

    /// <summary>Of the player's own object, or of the rider of a mount.</summary>
    public static bool IsFallen(SceneObject walker) => ZuvanMount.RiderOn(walker).Get<ZuvanNode>()?.Node is { IsFallen: true };

    public static void Face(SceneObject walker, Vector3 point)
    {
        SceneObject mover = PlayersMount ?? walker;
        if ((point - mover.Position).Flat is { IsNearZero: false } way)
            mover.Forward = way;
    }

    /// <summary>Turns to the point and gives the direction to walk in; none once there.</summary>
    public static Vector3? HeadFor(SceneObject walker, Vector3 point, float stopDistance)
    {
        SceneObject mover = PlayersMount ?? walker;
        if ((point - mover.Position).Flat.Length() <= stopDistance + ArrivalSlack)
            return null;
        Face(walker, point);
        return mover.Forward;
    }
}
