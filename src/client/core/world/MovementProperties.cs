/*
 * Registers a handler with the world manager for each steering property. The event arguments carry
 * the property's name, and the handlers read the value from the node, so it must be stored there
 * before they run. FallingHandler works the other way round: it writes a property to the node.
 */
namespace Zuvan;

/// <summary>Hands the properties by which the server steers a node to that node's mob controller.</summary>
public static class MovementProperties
{
    public static void RegisterWith(ZuvanWorldManager world)
    {
        world.RegisterObjectPropertyChangeHandler("jump", JumpHandler);
        world.RegisterObjectPropertyChangeHandler("rotating", RotatingHandler);
        world.RegisterObjectPropertyChangeHandler("movement_speed", PlayerSpeedHandler);
        world.RegisterObjectPropertyChangeHandler("follow_terrain", FollowTerrainHandler);
        world.RegisterObjectPropertyChangeHandler("facing", MobFacingHandler);
    }

    public static void FallingHandler(ZuvanObjectNode node, bool isFalling) => node.SetProperty("falling", isFalling);

    static void JumpHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        ZuvanLogger.LogDebugMessage($"Got jump handler with oid: {args.Oid}");
        // Only a true value starts a jump, so resetting the property to false does nothing.
        if (IsAnothers(node) && node.Properties.Bool(args.PropName))
            (node as ZuvanMobNode)?.StartJump();
    }

    static void RotatingHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        if (IsAnothers(node) && node is ZuvanMobNode)
            node.MobController?.rotatingDirection = node.Properties.Float(args.PropName);
    }

    static void PlayerSpeedHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        // Speed changes of other nodes, and of a player that has no controller yet, are ignored
        // here.
        if (node is not ZuvanPlayer { MobController: { } controller } player)
            return;
        controller.runSpeed = player.Properties.Int(args.PropName);
        if (controller.runSpeed != 0)
            return;
        // At speed 0 the player is stopped and the server is told at once, without the interval
        // check in SendPlayerUpdates. The dirty flag must be set before the call: it makes the
        // report take direction and position from dirUpdate, and sending clears it.
        player.Direction = player.LastDirection = Vector3.Zero;
        player.dirUpdate.Dirty = true;
        player.WorldManager.Reports.SendDirLocOrientMessage(player, Clock.Now);
    }

    static void FollowTerrainHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        if (node.MobController is { } controller)
            controller.followTerrain = node.Properties.Bool(args.PropName);
        else
            ZuvanLogger.LogWarning("MobController is null");
    }

    /// <summary>
    /// A property that yields no oid clears the target to NoTarget. Without a controller nothing
    /// happens.
    /// </summary>
    static void MobFacingHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args) =>
        node.MobController?.target = node.Properties.OidOrNone(args.PropName)?.ToLong() ?? ZuvanWorldManager.NoTarget;

    /// <summary>The player's own jumps and turns come from the input, not from the server.</summary>
    static bool IsAnothers(ZuvanObjectNode node) => node.WorldManager is { Player: not null } world && node.Oid != world.PlayerId;
}
