/*
 * Stands in for the world so that protocol tests can set the player and scene by hand; its time is
 * constant, and a requested shutdown is only recorded.
 */
namespace Zuvan.Tests;

sealed class FakeWorldManager : IWorldManager
{
    public ZuvanNetworkHelper? NetworkHelper { get; set; }

    public bool PlayerInitialized => PlayerId != 0;

    public long PlayerId { get; set; }

    public bool SceneLoaded { get; set; } = true;

    public long CurrentTimeValue => 100_000;

    public string? ShutdownReason { get; private set; }

    public void AdjustTimestamp(long timestamp) => NetworkHelper?.AdjustTimestamp(timestamp);

    public void RequestShutdown(string message) => ShutdownReason = message;
}
