namespace Zuvan;

// The server's word on where objects are and where they are going.
public sealed partial class ZuvanWorldManager
{
    /// <summary>A longer correction switches the mob's mover off while it is applied.</summary>
    const float TeleportDistance = 10;

    /// <summary>A mob that stops further than this from its last point is put there.</summary>
    const float ArrivalTolerance = 2;

    /// <summary>The player's position that arrived while a scene was loading.</summary>
    DirLocOrientMessage? dirMessageDelay;

    /// <summary>The player's next position is a place in a new scene, never a correction, however near it lies.</summary>
    bool playerIsArriving;

    /// <summary>The paths of mobs that are still waiting for their objects, and so have nothing to walk with yet.</summary>
    readonly Dictionary<long, MobPathMessage> waitingPaths = [];

    internal bool HasDelayedPlayerMove => dirMessageDelay is not null;

    public void HandleDirection(DirectionMessage message) =>
        SetDirLoc(message.Oid, message.Timestamp, message.Direction, message.Location);

    public void HandleOrientation(OrientationMessage message) => SetOrientation(message.Oid, message.Orientation);

    public void HandleDirLocOrient(DirLocOrientMessage message)
    {
        RequireUsablePose(message.Oid, message.Location, message.Direction, message.Orientation);
        if (message.Oid != PlayerId)
        {
            MoveOther(message);
        }
        else if (sceneInLoading)
        {
            (dirMessageDelay, playerIsArriving) = (message, true);
            Client.StartDelay();
        }
        else
        {
            MovePlayer(message);
        }
    }

    /// <summary>Applies the position that arrived during a scene load, if the scene and the player are there by now.</summary>
    public void DelayPlayerMove()
    {
        if (dirMessageDelay is { } message && !sceneInLoading && Player is not null)
            MovePlayer(message);
    }

    public void SetDirLoc(long oid, long timestamp, Vector3 dir, Vector3 loc)
    {
        RequireUsablePose(oid, loc, dir);
        if (NodeToMove(oid) is not { } node)
            return;
        node.SetDirLoc(timestamp, dir, loc);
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
        RequireUsablePose(oid, orientation: orient);
        NodeToMove(oid)?.SetOrientation(orient);
    }

    public void HandleMobPath(MobPathMessage message)
    {
        try
        {
            ZuvanLogger.LogInfoMessage("HandleMobPath ");
            if (ZuvanLogger.isLogDebug)
                Log.Error("Got MobPath");
            if (ClientAPI.IsDebuggedMob(message.Oid))
            {
                Log.Error(
                    $"{Clock.Wall:yyyy-MM-dd hh:mm:ss.fff tt} MobPath oid={message.Oid} startTime={message.StartTime} "
                    + $"kind={message.InterpKind} speed={message.Speed} terrain={message.TerrainString} {Describe(message)}");
            }

            foreach (Vector3 point in message.PathPoints)
                RequireUsablePose(message.Oid, point);
            if ((ZuvanMobNode?)GetObjectNode(message.Oid) is { } mob)
                FollowPath(mob, message);
            else
                Log.Error($"Received MobPathMessage for oid {message.Oid}, but that object is not a MobNode!");
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"HandleMobPath: Exception {e.Message} {e}");
        }
    }

    // An object never recovers from a pose that is not a number, and the player's would go back to the server to be saved.
    static void RequireUsablePose(
        long oid, Vector3 location = default, Vector3 direction = default, Quaternion orientation = default)
    {
        if (!float.IsFinite(location.LengthSquared() + direction.LengthSquared() + orientation.LengthSquared()))
            throw new FormatException($"The pose of {oid} is out of range: {location} {direction} {orientation}.");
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
        dirMessageDelay = null;
        Vector3 to = message.Location;
        ZuvanObjectNode? node = GetObjectNode(message.Oid);
        float distance = Vector3.Distance(to, node?.Position ?? Vector3.Zero);
        if (playerIsArriving)
            Arrive(to);
        Move(message, node?.Mover, teleport: true);
        if (node is null)
            return;
        ZuvanLogger.LogDebugMessage($"Got dirlocorient for player with distance: {distance} and position: {to}");
        ZuvanEventSystem.DispatchEvent("PLAYER_TELEPORTED", $"{distance}", $"{to.X},{to.Y},{to.Z}");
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
            mover.OrNone?.Enabled = true;
        }

        SetOrientation(message.Oid, message.Orientation);
    }

    void FollowPath(ZuvanMobNode mob, MobPathMessage message)
    {
        if (ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage($"HandleMobPath  for oid {mob.Oid}, name {mob.Name} {Describe(message)}");
        waitingPaths.Remove(mob.Oid);
        switch (message.PathPoints)
        {
            case []:
                mob.LastDirection = Vector3.Zero;
                HaltWaitingStub(mob.Oid, at: null);
                ZuvanLogger.LogInfoMessage($"Removed path interpolator for oid {mob.Oid} create pathliner");
                mob.Interpolator = LinearPath(mob, message);
                break;
            case [var point]:
                StopAt(mob, point);
                if (message.Arrived)
                    break;
                HaltWaitingStub(mob.Oid, at: point);
                mob.Interpolator = LinearPath(mob, message);
                break;
            case [..] when modelsToLoad.Exists(waiting => waiting.Oid == mob.Oid):
                waitingPaths[mob.Oid] = message;
                break;
            default:
                StartPath(mob, message);
                break;
        }
    }

    static void StopAt(ZuvanMobNode mob, Vector3 point)
    {
        LogInfoAndWarning($"Removed path interpolator for oid {mob.Oid} and final loc: {point}");
        mob.LastDirection = Vector3.Zero;
        float distance = (point - mob.Position).Flat.Length();
        ZuvanLogger.LogWarning($"mobNode distance to point: {distance}");
        if (distance <= ArrivalTolerance)
            return;
        ZuvanLogger.LogWarning($"Moved mobNode before: {mob.Position} to: {point}");
        mob.Position = point with { Y = mob.Position.Y };
        LogInfoAndWarning($"Moved mobNode to: {mob.Position}");

        static void LogInfoAndWarning(string line)
        {
            ZuvanLogger.LogInfoMessage(line);
            ZuvanLogger.LogWarning(line);
        }
    }

    static void StartPath(ZuvanMobNode mob, MobPathMessage message)
    {
        string kind = message.InterpKind.ToLowerInvariant();
        ZuvanLogger.LogDebugMessage($"Adding new MobPath {kind}");
        if (mob.Interpolator is { } current)
        {
            current.Apply(message.StartTime, message.Speed, message.TerrainString, message.PathPoints);

            // The controller drops a path when it ends, so it must be handed over again.
            mob.Interpolator = current;
            return;
        }

        int points = message.PathPoints.Count;
        mob.Interpolator = kind == "spline"
            ? new PathSpline(mob.Oid, message.StartTime, message.Speed, message.TerrainString, message.PathPoints)
            : LinearPath(mob, message);
        if (ZuvanLogger.isLogInfo)
        {
            ZuvanLogger.LogInfoMessage(
                $"Added path interpolator for oid {mob.Oid}, name {mob.Name}, speed {message.Speed}, point Count {points}, "
                + $"interpolator {mob.Interpolator} with current location: {mob.Position} at time: {Clock.Now}");
        }
    }

    static PathLinear LinearPath(ZuvanMobNode mob, MobPathMessage message) =>
        new(mob.Oid, mob, message.StartTime, message.Speed, message.TerrainString, message.PathPoints);

    /// <summary>
    /// Keeps an object that is still to be spawned from setting off in the direction that it was announced with.
    /// </summary>
    void HaltWaitingStub(long oid, Vector3? at)
    {
        if (modelsToLoad.Exists(waiting => waiting.Oid == oid))
            objectStubs[oid] = objectStubs[oid] with { Direction = Vector3.Zero, Position = at ?? objectStubs[oid].Position };
    }

    static string Describe(MobPathMessage message) =>
        $"pathPoints={message.PathPoints.Count} path={string.Join(';', message.PathPoints)} Source={message.Source} "
        + $"Arrived={message.Arrived}";
}
