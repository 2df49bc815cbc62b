namespace Zuvan;

/// <summary>What the network layer needs of the client. Its threads use all of this, but for the choice of world.</summary>
public interface IWorldManager
{
    ZuvanNetworkHelper? NetworkHelper { get; set; }

    bool PlayerInitialized { get; }

    /// <summary>Setting it makes the player count as initialised.</summary>
    long PlayerId { get; set; }

    /// <summary>World messages may be sent.</summary>
    bool SceneLoaded { get; }

    /// <summary>Milliseconds.</summary>
    long CurrentTimeValue { get; }

    void AdjustTimestamp(long timestamp);

    void RequestShutdown(string message);

    /// <summary>The name of the chosen world. Used only by the check for the master server's answer, on its caller's thread.</summary>
    string WorldId { get; }

    /// <summary>The master server or the player has settled on that world. As above.</summary>
    bool IsWorldSettled { get; }

    /// <summary>The master server has settled on a world. As above.</summary>
    void SettleOnWorld(string worldId);

    /// <summary>The master server leaves the choice of world to the player.</summary>
    void OfferWorlds();

    void ConnectionLost();

    /// <summary>A server keeps the player waiting.</summary>
    void WaitInQueue(string position, string text);

    /// <summary>The world-login server lets this character into no world.</summary>
    void RefuseCharacter(string reason);

    /// <summary>The proxy refuses the login.</summary>
    /// <param name="reason">Empty for one that the client does not know.</param>
    void RefuseLogin(string reason);
}
