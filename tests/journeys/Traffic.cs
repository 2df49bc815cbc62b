using Vorlesk.StandIn;

namespace Vorlesk.Journeys;

/// <summary>
/// Keeps a stepped clock from running ahead of sockets and worker threads, which take real time. Between two frames, all that
/// was sent arrives and is answered, however busy the machine is, so the network costs no game time of its own.
/// <para>
/// An answer that the stand-in delays counts as settled. Each worker of the client waits for one answer at a time and counts once
/// in <see cref="PendingRequests"/>, so all of them rest once the servers hold as many answers as there are requests.
/// </para>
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
                $"The network does not settle: {PendingRequests.Count} requests, {AnswersUnderWay()} answers under way, "
                + $"{client.UnansweredPrefabRequests} definitions, master {client.Master.Flow} {servers.Master.Counts}, proxy {client.Proxy.Flow} {servers.Proxy.Counts}");
        }

        // A player whose connection has just ended still has to leave the world.
        servers.Proxy.HandleRequests();
    }

    static bool Agree(MessageFlow client, MessageCounts server) =>
        server == (client.Listening ? new MessageCounts(Handled: client.Sent, Sent: client.Received) : default);

    /// <summary>
    /// Only a stepped frame delivers any, so this can but grow while the network settles. Hence it is read before the requests.
    /// </summary>
    int AnswersUnderWay() => servers.Account.AnswersUnderWay + servers.WorldLogin.AnswersUnderWay
        + servers.Services.AnswersUnderWay + servers.Chain.AnswersUnderWay + servers.Relay.AnswersUnderWay;

    // Workers come first: while none is busy, nothing new is sent.
    bool IsSettled(ZuvanNetworkHelper client)
    {
        servers.Proxy.HandleRequests();
        return AnswersUnderWay() == PendingRequests.Count
            && servers.Relay.IsIdle
            && (client.UnansweredPrefabRequests == 0 || servers.Definitions is { IsRunning: false } or { AnswersUnderWay: > 0 })
            && Agree(client.Master.Flow, servers.Master.Counts)
            && Agree(client.Proxy.Flow, servers.Proxy.Counts);
    }
}
