namespace Zuvan;

/// <summary>What the client tells the server about the player, and how often.</summary>
public sealed class PlayerReports(IWorldManager world)
{
    /// <summary>The least game time between two reports of a change.</summary>
    public const float DirUpdateInterval = 0.1f;
    public const float OrientUpdateInterval = 0.1f;

    const float HaInterval = 10;

    // After a stop the position is repeated for a while, so that every onlooker ends up with the same one.
    const float SettlingSeconds = 1;
    const float SettlingInterval = 0.2f;

    /// <summary>Direction, location and orientation go out as one message rather than two.</summary>
    public bool dirLocOrientSupported = true;

    /// <summary>Real time of the last heartbeat.</summary>
    float lastUpdateSent;

    /// <summary>Game time of the last <see cref="HaMessage"/>.</summary>
    float lastsendha;

    /// <summary>The server switches the periodic location reports off while it sets up a scene.</summary>
    public bool SendPlayerUpdateLocation { get; set; } = true;

    public float MovingTimeBetweenUpdates { get; set; } = 2.5f;

    /// <summary>Also the period of the heartbeat.</summary>
    public float StaticTimeBetweenUpdates { get; set; } = 5;

    public float MovingMaxSyncDistance { get; set; } = 4;

    public float StaticMaxSyncDistance { get; set; } = 1;

    /// <summary>The server's features, separated by commas.</summary>
    public string ServerCapabilities
    {
        set => dirLocOrientSupported |= value.Split(',', StringSplitOptions.TrimEntries).Contains("DirLocEvent");
    }

    /// <summary>Milliseconds since 1970 on the local clock: the servers expect that, and not UTC.</summary>
    static long WallTimestamp => (long)Math.Round((Clock.Wall.DateTime - DateTime.UnixEpoch).TotalMilliseconds);

    ZuvanNetworkHelper? Server => world.NetworkHelper;

    public void SendDirLocOrientMessage(ZuvanPlayer node, float now)
    {
        long stamp = WallTimestamp;
        if (node.dirUpdate.Dirty || node.orientUpdate.Dirty)
        {
            var (_, _, direction, position) = node.dirUpdate;
            Server?.SendDirLocOrientMessage(stamp, direction, position, node.orientUpdate.Orientation, node.updateCount);
            node.dirUpdate.Dirty = node.orientUpdate.Dirty = false;
            ZuvanLogger.LogDebugMessage(
                $"Sending {node.Name} dirty loc update: {position} dir: {direction} ts:{stamp} lts:{stamp}");
        }
        else
        {
            Server?.SendDirLocOrientMessage(stamp, node.Direction, node.Position, node.Orientation, node.updateCount);
        }

        node.lastDirSent = node.lastOrientSent = now;
        node.updateCount++;
    }

    public void SendDirectionMessage(ZuvanPlayer node, float now)
    {
        DirUpdate update = node.dirUpdate;
        var (direction, position) = update.Dirty ? (update.Direction, update.Position) : (node.Direction, node.Position);
        Server?.SendDirectionMessage((long)update.Timestamp, direction, position);
        ZuvanLogger.LogDebugMessage(update.Dirty ? $"Sending dir update: {direction}" : $"Sending timed dir update: {direction}");
        node.dirUpdate.Dirty = false;
        node.lastDirSent = now;
    }

    public void SendOrientationMessage(ZuvanPlayer node, float now)
    {
        Server?.SendOrientationMessage(node.orientUpdate.Dirty ? node.orientUpdate.Orientation : node.Orientation);
        node.orientUpdate.Dirty = false;
        node.lastOrientSent = now;
    }

    /// <summary>Reports the player's pose now, changed or not.</summary>
    public void SendPlayerData(ZuvanPlayer player) => SendPose(player, sendDir: true, sendOrient: true);

    public void SendHaMessage() => Server?.SendHaMessage(WallTimestamp);

    /// <summary>The server echoes the time, which measures the lag.</summary>
    public void SendHeartBeatMessage()
    {
        ZuvanLogger.LogDebugMessage("SendHeartBeatMessage");
        NetworkAPI.SendForPlayer(NetworkAPI.HeartbeatType, ("time", Clock.Now));
    }

    public void SendJumpStarted() => Server?.SendTargettedCommand(world.PlayerId, "/jump true");

    public void SendFallStarted() => NetworkAPI.SendForPlayer("zv.FALLING_EVENT", ("fallingState", "start"));

    public void SendFallEnded() => NetworkAPI.SendForPlayer("zv.FALLING_EVENT", ("fallingState", "end"));

    public void SendPlayerRotationDiration(float rotationDirection) =>
        Server?.SendTargettedCommand(world.PlayerId, $"/rotating {rotationDirection}");

    /// <summary>Sends whatever is due in this frame.</summary>
    public void SendPlayerUpdates(ZuvanPlayer player)
    {
        float now = Clock.Now;
        bool sendDir = player.dirUpdate.Dirty && player.lastDirSent + DirUpdateInterval < now;
        bool sendOrient = player.orientUpdate.Dirty && player.lastOrientSent + OrientUpdateInterval < now;
        if (lastsendha + HaInterval < now)
        {
            SendHaMessage();
            lastsendha = now;
        }

        if (ZuvanLogger.isLogInfo)
        {
            ZuvanLogger.LogInfoMessage(
                $"ZWM Player {player} dirLocOrientSupported={dirLocOrientSupported} sendDir={sendDir} sendOrient={sendOrient}");
        }

        SendPose(player, sendDir, sendOrient);
        if (SendPlayerUpdateLocation)
            SendPeriodicLocation(player, sendDir);
        if (Clock.Real > lastUpdateSent + StaticTimeBetweenUpdates)
        {
            SendHeartBeatMessage();
            lastUpdateSent = Clock.Real;
        }
    }

    void SendPose(ZuvanPlayer player, bool sendDir, bool sendOrient)
    {
        if (dirLocOrientSupported)
        {
            if (sendDir || sendOrient)
                SendDirLocOrientMessage(player, Clock.Now);
            return;
        }

        if (sendDir)
            SendDirectionMessage(player, Clock.Now);
        if (sendOrient)
            SendOrientationMessage(player, Clock.Now);
    }

    void SendPeriodicLocation(ZuvanPlayer player, bool justMoved)
    {
        float real = Clock.Real;
        if (!player.Direction.IsNearZero)
        {
            if (IsDue(MovingTimeBetweenUpdates))
                SendLocation(moved: true);
            return;
        }

        bool settling = player.lastUpdateMovmentSent > real - SettlingSeconds;
        if ((settling && IsDue(SettlingInterval)) || IsDue(StaticTimeBetweenUpdates))
            SendLocation(moved: false);
        if (justMoved)
            SendLocation(moved: true);

        bool IsDue(float interval) => real > player.lastUpdateSent + interval;

        void SendLocation(bool moved)
        {
            SendDirLocOrientMessage(player, Clock.Now);
            player.lastUpdateSent = real;
            if (moved)
                player.lastUpdateMovmentSent = real;
        }
    }
}
