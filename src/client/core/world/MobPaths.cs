/*
 * Turns a path message into an interpolator on the mob, or into a stop. HandleMobPath checks the
 * points and the node, then FollowPath chooses by the number of points: none or one halts the mob,
 * and two or more are a path to walk. While the mob still waits for its scene object, such a path
 * is held in the SpawnQueue instead. An exception on the way is logged here and does not reach the
 * caller.
 */
namespace Zuvan;

/// <summary>Sets mobs on the paths that the server sends. One that has no object yet leaves its path in the queue.</summary>
sealed class MobPaths(SpawnQueue spawns)
{
    /// <summary>A mob that stops further than this from its last point is put there.</summary>
    public const float ArrivalTolerance = 2;

    public void HandleMobPath(MobPathMessage message, ZuvanObjectNode? node)
    {
        try
        {
            ZuvanLogger.LogInfoMessage("HandleMobPath ");
            ZuvanLogger.LogDebugMessage("Got MobPath");
            if (ClientAPI.IsDebuggedMob(message.Oid))
            {
                Log.Info(
                    $"{Clock.Wall:yyyy-MM-dd hh:mm:ss.fff tt} MobPath oid={message.Oid} startTime={message.StartTime} "
                    + $"kind={message.InterpKind} speed={message.Speed} terrain={message.TerrainString} {Describe(message)}");
            }

            // Checked before anything is changed: a point that is not finite throws here, so the
            // mob keeps its present interpolator and any held path stays in the queue.
            foreach (Vector3 point in message.PathPoints)
                ServerPose.RequireUsable(message.Oid, point);
            // A null node passes the cast and ends in the error below, whereas a node of another
            // class makes the cast itself throw, which the catch logs.
            if ((ZuvanMobNode?)node is { } mob)
                FollowPath(mob, message);
            else
                Log.Error($"Received MobPathMessage for oid {message.Oid}, but that object is not a MobNode!");
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"HandleMobPath: Exception {e.Message} {e}");
        }
    }

    void FollowPath(ZuvanMobNode mob, MobPathMessage message)
    {
        if (ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage($"HandleMobPath  for oid {mob.Oid}, name {mob.Name} {Describe(message)}");
        // Whatever this message brings replaces the held path. If that one stayed, a mob told to
        // stop could still be given the old path later.
        spawns.DropPath(mob.Oid);
        switch (message.PathPoints)
        {
            case []:
                mob.LastDirection = Vector3.Zero;
                // With no point to stand on, a waiting object keeps the position in its stub and
                // only loses its direction.
                spawns.Halt(mob.Oid, at: null);
                ZuvanLogger.LogInfoMessage($"Removed path interpolator for oid {mob.Oid} create pathliner");
                mob.Interpolator = LinearPath(mob, message);
                break;
            case [var point]:
                StopAt(mob, point);
                // With Arrived set the work ends here: the stub of a waiting object is not halted,
                // and no new interpolator is made.
                if (message.Arrived)
                    break;
                spawns.Halt(mob.Oid, at: point);
                mob.Interpolator = LinearPath(mob, message);
                break;
            // Only two or more points get this far, since the cases above took none and one. This
            // test must stay before the default, which would start the path at once.
            case [..] when spawns.IsWaiting(mob.Oid):
                spawns.HoldPath(message);
                break;
            default:
                StartPath(mob, message);
                break;
        }
    }

    static void StopAt(ZuvanMobNode mob, Vector3 point)
    {
        ZuvanLogger.LogInfoMessage($"Removed path interpolator for oid {mob.Oid} and final loc: {point}");
        mob.LastDirection = Vector3.Zero;
        float distance = (point - mob.Position).Flat.Length();
        ZuvanLogger.LogDebugMessage($"mobNode distance to point: {distance}");
        // A gap of exactly 2 still counts as close enough. Within it the mob stays where it is, so
        // small differences from the server cause no visible jump.
        if (distance <= ArrivalTolerance)
            return;
        ZuvanLogger.LogDebugMessage($"Moved mobNode before: {mob.Position} to: {point}");
        // X and Z come from the point, but the mob keeps its own height: from (0, 5, 0) with the
        // point (3, 9, 0) it lands at (3, 5, 0).
        mob.Position = point with { Y = mob.Position.Y };
        ZuvanLogger.LogInfoMessage($"Moved mobNode to: {mob.Position}");
    }

    static void StartPath(ZuvanMobNode mob, MobPathMessage message)
    {
        string kind = message.InterpKind.ToLowerInvariant();
        ZuvanLogger.LogDebugMessage($"Adding new MobPath {kind}");
        // An interpolator that is already there takes the new path, whatever kind the message
        // names. The kind counts only when the mob has none.
        if (mob.Interpolator is { } current)
        {
            current.Apply(message.StartTime, message.Speed, message.TerrainString, message.PathPoints);

            // The controller drops a path when it ends, so it must be handed over again.
            mob.Interpolator = current;
            return;
        }

        int points = message.PathPoints.Count;
        // Any kind other than "spline", compared in lower case, gives a linear path.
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

    static string Describe(MobPathMessage message) =>
        $"pathPoints={message.PathPoints.Count} path={string.Join(';', message.PathPoints)} Source={message.Source} "
        + $"Arrived={message.Arrived}";
}
