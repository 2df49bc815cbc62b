using Vorlesk.StandIn;

namespace Vorlesk.Journeys;

/// <summary>
/// Keeps a stepped clock from running ahead of sockets and worker threads, which take real time. Between two frames, all that
/// was sent arrives and is answered, however busy the machine is, so the network costs no game time.
/// </summary>
sealed class Traffic(StandInServers servers)
{
    // Only reached when something is stuck.
    static readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);

    public void Settle()
    {
        if (ZuvanNetworkHelper.Instance is not { } client)
            return;
        if (!SpinWait.SpinUntil(() => IsSettled(client), longestWait))
        {
            throw new TimeoutException(
                $"The network does not settle: {PendingRequests.Count} requests, {client.UnansweredPrefabRequests} definitions, "
                + $"master {client.Master.Flow} {servers.Master.Counts}, proxy {client.Proxy.Flow} {servers.Proxy.Counts}");
        }

        // A player whose connection has just ended still has to leave the world.
        servers.Proxy.HandleRequests();
    }

    static bool Agree(MessageFlow client, MessageCounts server) =>
        server == (client.Listening ? new MessageCounts(Handled: client.Sent, Sent: client.Received) : default);

    // Workers come first: while none is busy, nothing new is sent.
    bool IsSettled(ZuvanNetworkHelper client)
    {
        servers.Proxy.HandleRequests();
        return PendingRequests.Count == 0
            && servers.Relay.IsIdle
            && (client.UnansweredPrefabRequests == 0 || !servers.Definitions.IsRunning)
            && Agree(client.Master.Flow, servers.Master.Counts)
            && Agree(client.Proxy.Flow, servers.Proxy.Counts);
    }
}
