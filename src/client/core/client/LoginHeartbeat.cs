namespace Zuvan;

/// <summary>Keeps the world-login server's connection open while the character screen shows.</summary>
sealed class LoginHeartbeat(WorldLoginConnection server)
{
    const float TimeBetweenHeartbeats = 20;

    /// <summary>In real time.</summary>
    float lastHeartbeatSent;

    /// <summary>Whether the server has answered the last one.</summary>
    Task<bool> answered = Task.FromResult(true);

    /// <summary>For a new connection. What becomes of the last one's heartbeat no longer matters.</summary>
    public void Restart()
    {
        lastHeartbeatSent = Clock.Real;
        answered = Task.FromResult(true);
    }

    /// <summary>Sends a heartbeat when it is due. False if the last one has failed.</summary>
    public bool Beat()
    {
        if (!answered.IsCompleted)
            return true;
        if (!answered.Result)
            return false;
        if (Clock.Real > lastHeartbeatSent + TimeBetweenHeartbeats)
        {
            lastHeartbeatSent = Clock.Real;
            answered = PendingRequests.Track(Task.Run(Ask));
        }

        return true;
    }

    bool Ask()
    {
        try
        {
            return server.LoginServerHeartbeat(ZuvanClient.clientVersion) == NetworkHelperStatus.Success;
        }
        catch (Exception e)
        {
            ZuvanLogger.LogWarning($"The world-login server did not answer the heartbeat: {e.Message}");
            return false;
        }
    }
}
