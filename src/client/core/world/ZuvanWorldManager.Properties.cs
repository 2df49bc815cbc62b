/*
 * Calls handlers by property name when a node's property changes, and holds the handlers that
 * carry movement properties over to mobs and their controllers. OnObjectPropertyChange is the way
 * in: it passes the node and the property's name but not the value, so each handler reads that
 * from the node's Properties. The movement handlers hear nothing until
 * RegisterMovementPropertyHandlers has entered them in the table.
 */
namespace Zuvan;

// Handlers that hear one property of every node, and the world manager's own among them.
public sealed partial class ZuvanWorldManager
{
    internal HandlerTable<string, ObjectPropertyChangeEventHandler> ObjectPropertyChangeHandlers { get; } = new();

    public void RegisterObjectPropertyChangeHandler(string propName, ObjectPropertyChangeEventHandler handler) =>
        ObjectPropertyChangeHandlers.Add(propName, handler);

    public void RemoveObjectPropertyChangeHandler(string propName, ObjectPropertyChangeEventHandler handler) =>
        ObjectPropertyChangeHandlers.Remove(propName, handler);

    /// <summary>A handler's exception reaches whoever changed the property.</summary>
    public void OnObjectPropertyChange(string propName, ZuvanObjectNode objectNode)
    {
        // Handlers run one after another on the caller's stack, so one that throws keeps the rest
        // from hearing the change.
        foreach (ObjectPropertyChangeEventHandler handler in ObjectPropertyChangeHandlers.For(propName))
            handler(objectNode, new(objectNode.Oid, propName));
    }

    /// <summary>
    /// Goes the other way from the handlers below: it takes a state and writes it to the node as a
    /// property.
    /// </summary>
    public void FallingHandler(ZuvanObjectNode objectNode, bool isFalling) => objectNode.SetProperty("falling", isFalling);

    void RegisterMovementPropertyHandlers()
    {
        RegisterObjectPropertyChangeHandler("jump", JumpHandler);
        RegisterObjectPropertyChangeHandler("rotating", RotatingHandler);
        RegisterObjectPropertyChangeHandler("movement_speed", PlayerSpeedHandler);
        RegisterObjectPropertyChangeHandler("follow_terrain", FollowTerrainHandler);
        RegisterObjectPropertyChangeHandler("facing", MobFacingHandler);
    }

    void JumpHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        ZuvanLogger.LogDebugMessage($"Got jump handler with oid: {args.Oid}");
        // Only a change to true starts a jump; false does nothing. Until the player's node exists,
        // IsAnothers is false for every node and jumps are ignored.
        if (IsAnothers(node) && node.Properties.Bool(args.PropName))
            (node as ZuvanMobNode)?.StartJump();
    }

    void RotatingHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        if (IsAnothers(node) && node is ZuvanMobNode)
            node.MobController?.rotatingDirection = node.Properties.Float(args.PropName);
    }

    void PlayerSpeedHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        // Speeds of other mobs, and of a player without a controller, are passed over.
        if (node is not ZuvanPlayer { MobController: { } controller } player)
            return;
        controller.runSpeed = player.Properties.Int(args.PropName);
        if (controller.runSpeed != 0)
            return;
        // A speed of 0 also stops the player: both directions are zeroed, the update is marked
        // dirty and the server is told at once. Any other speed is just stored.
        player.Direction = player.LastDirection = Vector3.Zero;
        player.dirUpdate.Dirty = true;
        SendDirLocOrientMessage(player, Clock.Now);
    }

    static void FollowTerrainHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args)
    {
        if (node.MobController is { } controller)
            controller.followTerrain = node.Properties.Bool(args.PropName);
        else
            ZuvanLogger.LogWarning("MobController is null");
    }

    /// <summary>
    /// A property that holds no id clears the controller's target to NoTarget.
    /// </summary>
    static void MobFacingHandler(ZuvanObjectNode node, ObjectPropertyChangeEventArgs args) =>
        node.MobController?.target = node.Properties.OidOrNone(args.PropName)?.ToLong() ?? NoTarget;

    /// <summary>The player's own jumps and turns come from the input, not from the server.</summary>
    bool IsAnothers(ZuvanObjectNode node) => Player is not null && node.Oid != PlayerId;
}
