/*
 * Stands in for the game client behind the network layer. Tests set the player, world and scene
 * state, and the calls that the network layer makes are kept as properties or queued in Told, in
 * order, for the test to read.
 */
using System.Collections.Concurrent;

namespace Zuvan.Tests;

sealed class FakeWorldManager : IWorldManager
{
    public ZuvanNetworkHelper? NetworkHelper { get; set; }

    /// <summary>
    /// An id of 0 means that there is no player yet.
    /// </summary>
    public bool PlayerInitialized => PlayerId != 0;

    public long PlayerId { get; set; }

    public bool SceneLoaded { get; set; } = true;

    public long CurrentTimeValue => 100_000;

    public string? ShutdownReason { get; private set; }

    public string WorldId { get; set; } = "";

    public bool IsWorldSettled { get; private set; }

    /// <summary>What the network layer has told the client, each as its name and arguments joined by bars.</summary>
    public ConcurrentQueue<string> Told { get; } = [];

    /// <summary>
    /// Without a helper the timestamp is dropped.
    /// </summary>
    public void AdjustTimestamp(long timestamp) => NetworkHelper?.AdjustTimestamp(timestamp);

    public void RequestShutdown(string message) => ShutdownReason = message;

    /// <summary>
    /// Setting WorldId alone does not settle the world; this does both, and nothing here undoes it.
    /// </summary>
    public void SettleOnWorld(string worldId) => (WorldId, IsWorldSettled) = (worldId, true);

    public void ConnectionLost() => Told.Enqueue("lost");

    public void OfferWorlds() => Told.Enqueue("worlds");

    public void WaitInQueue(string position, string text) => Told.Enqueue($"queue|{position}|{text}");

    public void RefuseCharacter(string reason) => Told.Enqueue($"character|{reason}");

    public void RefuseLogin(string reason) => Told.Enqueue($"login|{reason}");
}
