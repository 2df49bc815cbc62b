namespace Zuvan;

/// <summary>What the network layer needs of the world. Its threads read all of this.</summary>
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
}
