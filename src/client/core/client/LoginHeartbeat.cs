namespace Zuvan;

/// <summary>Keeps the world-login server's connection open while the character screen shows.</summary>
sealed class LoginHeartbeat(WorldLoginConnection server)
{
    const float TimeBetweenHeartbeats = 20;

    /// <summary>In real time.</summary>
    float lastHeartbeatSent;

    /// <summary>Sends a heartbeat when it is due, and waits for the answer. False if that fails.</summary>
    public bool Beat()
    {
        if (Clock.Real <= lastHeartbeatSent + TimeBetweenHeartbeats)
            return true;
        try
        {
            if (server.LoginServerHeartbeat(ZuvanClient.clientVersion) != NetworkHelperStatus.Success)
                return false;
        }
        catch (Exception e)
        {
            ZuvanLogger.LogWarning($"The world-login server did not answer the heartbeat: {e.Message}");
            return false;
        }

        lastHeartbeatSent = Clock.Real;
        return true;
    }
}
