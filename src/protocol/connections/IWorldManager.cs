namespace Zuvan;

/// <summary>
/// What the network layer needs of the client. Its threads use all of this, except for the choice of world.
/// </summary>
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

    /// <summary>The chosen world's name. Only the check for the master server's answer uses it, on the caller's thread.</summary>
    string? WorldId { get; set; }

    /// <summary>Whether a world has been settled on, by the master server or by the player.</summary>
    bool IsWorldSettled { get; set; }

    void ConnectionLost();

    /// <summary>The master server leaves the choice of world to the player.</summary>
    void OfferWorlds();

    /// <summary>A server keeps the player waiting.</summary>
    void WaitInQueue(string position, string text);

    /// <summary>The world-login server lets this character into no world.</summary>
    void RefuseCharacter(string reason);

    /// <summary>The proxy refuses the login.</summary>
    /// <param name="reason">Empty for one that the client does not know.</param>
    void RefuseLogin(string reason);
}
