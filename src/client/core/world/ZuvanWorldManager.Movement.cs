/*
 * Applies server positions, directions and orientations to nodes, and passes each one to the spawn
 * queue as well. HandleDirLocOrient splits the work: other objects go through MoveOther, the
 * player through MovePlayer, and both end in Move. While a scene loads, the player's message waits
 * in dirMessageDelay until DelayPlayerMove applies it. The playerIsArriving flag makes the next
 * player move run Arrive first.
 */
namespace Zuvan;

// The server's word on where objects are and where they are going.
public sealed partial class ZuvanWorldManager
{
    /// <summary>A longer correction switches the mob's mover off while it is applied.</summary>
    const float TeleportDistance = 10;

    /// <summary>The player's position that arrived while a scene was loading.</summary>
    DirLocOrientMessage? dirMessageDelay;

    /// <summary>The player's next position is a place in a new scene, never a correction, however near it lies.</summary>
    bool playerIsArriving;

    internal bool HasDelayedPlayerMove => dirMessageDelay is not null;

    public void HandleDirection(DirectionMessage message) =>
        SetDirLoc(message.Oid, message.Timestamp, message.Direction, message.Location);

    public void HandleOrientation(OrientationMessage message) => SetOrientation(message.Oid, message.Orientation);

    public void HandleDirLocOrient(DirLocOrientMessage message)
    {
        // Checked here, before a message can be put aside or a mover switched off, and not only
        // later in SetDirLoc.
        ServerPose.RequireUsable(message.Oid, message.Location, message.Direction, message.Orientation);
        if (message.Oid != PlayerId)
        {
            MoveOther(message);
        }
        else if (sceneInLoading)
        {
            // Only the newest message is kept; one that comes later in the same load replaces it.
            dirMessageDelay = message;
            playerIsArriving = true;
            Client.StartDelay();
        }
        else
        {
            MovePlayer(message);
        }
    }

    public void HandleMobPath(MobPathMessage message) => paths.HandleMobPath(message, GetObjectNode(message.Oid));

    /// <summary>Applies the position that arrived during a scene load, if the scene and the player are there by now.</summary>
    public void DelayPlayerMove()
    {
        // If the scene or the player is not ready, the message stays put and a later call can
        // still apply it.
        if (dirMessageDelay is { } message && !sceneInLoading && Player is not null)
            MovePlayer(message);
    }

    public void SetDirLoc(long oid, long timestamp, Vector3 dir, Vector3 loc)
    {
        ServerPose.RequireUsable(oid, loc, dir);
        if (NodeToMove(oid) is not { } node)
            return;
        node.SetDirLoc(timestamp, dir, loc);
        spawns.Move(oid, loc, dir);
        // The player's node only notes when it was corrected. Other nodes get the time and their
        // distance to the player as properties.
        if (node is ZuvanPlayer)
        {
            node.LastCorrection = Clock.Now;
            ZuvanLogger.LogDebugMessage($"SetDirLoc: {loc}");
            return;
        }

        node.SetProperty("loc_t", Clock.Now);
        if (Player is not null)
            node.SetProperty("player_d", Vector3.Distance(loc, Player.Position));
    }

    public void SetOrientation(long oid, Quaternion orient)
    {
        ServerPose.RequireUsable(oid, orientation: orient);
        NodeToMove(oid)?.SetOrientation(orient);
        spawns.Turn(oid, orient);
    }

    ZuvanObjectNode? NodeToMove(long oid)
    {
        ZuvanObjectNode? node = GetObjectNode(oid);
        if (node is null)
            ZuvanLogger.LogWarning($"No node match for: {oid}");
        return node;
    }

    void MovePlayer(DirLocOrientMessage message)
    {
        // Cleared on direct moves too, so that an older delayed position cannot be applied over
        // this one.
        dirMessageDelay = null;
        Vector3 to = message.Location;
        ZuvanObjectNode? node = GetObjectNode(message.Oid);
        // Measured before Arrive and Move change the position, since the event reports the length
        // of the jump: from 0,0,0 to 3,0,4 it is 5.
        float distance = Vector3.Distance(to, node?.Position ?? Vector3.Zero);
        if (playerIsArriving)
            Arrive(to);
        // The player's mover is switched off whatever the distance; TeleportDistance counts only
        // for others.
        Move(message, node?.Mover, teleport: true);
        if (node is null)
            return;
        ZuvanLogger.LogDebugMessage($"Got dirlocorient for player with distance: {distance} and position: {to}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.PlayerTeleported, $"{distance}", $"{to.X},{to.Y},{to.Z}");
    }

    void Arrive(Vector3 position)
    {
        playerIsArriving = false;
        Player?.MobController?.syncOffset = Vector3.Zero;
        Player?.UpdateMobNodePosition(position);
    }

    void MoveOther(DirLocOrientMessage message)
    {
        if (ZuvanLogger.isLogDebug)
        {
            ZuvanLogger.LogDebugMessage(
                $"Got dir: {message.Direction} for mob: {message.Oid} with timestamp: {message.Timestamp}");
        }

        ZuvanObjectNode? node = GetObjectNode(message.Oid);
        // Exactly 10 is not far, 10.5 is. An unknown mob counts as near, and NodeToMove then logs
        // the warning.
        bool isFar = node is not null && Vector3.Distance(message.Location, node.Position) > TeleportDistance;
        Move(message, node?.Mover, teleport: isFar);
    }

    void Move(DirLocOrientMessage message, Mover? mover, bool teleport)
    {
        if (teleport)
            mover?.Enabled = false;
        try
        {
            HandleDirection(message);
        }
        finally
        {
            // Runs even if HandleDirection throws, so a failed move does not leave the mover off.
            // OrNone passes over a mover destroyed meanwhile.
            mover.OrNone?.Enabled = true;
        }

        SetOrientation(message.Oid, message.Orientation);
    }
}
