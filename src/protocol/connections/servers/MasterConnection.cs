/*
 * Keeps one reliable-UDP connection to the master server and uses it to find out where a world is.
 * Callers connect first, then send the question with RdpResolveWorld, then poll
 * RdpResolveWorldResponseCheck until it stops answering WorldResolveChecking. Sending does not
 * wait for a reply: the handler is built around the shared worldServerMap, and the poll looks
 * there, under the table's Gate, for what has arrived.
 */
using System.Net;
using System.Net.Sockets;

namespace Zuvan;

/// <summary>The master server, which is asked where a world is. Its answer fills the table of worlds.</summary>
public sealed class MasterConnection(WorldServerTable worldServerMap, IWorldManager client, HandlerContext context) : IDisposable
{
    /// <summary>
    /// Checks one to ten of an unknown world answer WorldResolveChecking, and the eleventh answers
    /// WorldResolveFailure.
    /// </summary>
    const int MostResolveChecks = 11;

    readonly ConnectionSlot<RdpMasterMessageHandler> rdpMaster = new();
    int checkingCount;

    public MessageFlow Flow => rdpMaster.Current?.Flow ?? default;

    public NetworkHelperStatus Connect(string host, int port, CancellationToken abandoned = default) =>
        Dialer.ConnectTwice(() => RdpMasterConnect(host, port, abandoned), rdpMaster.Attempt);

    /// <param name="abandoned">Whoever cancels it must close the connection afterwards.</param>
    public NetworkHelperStatus RdpMasterConnect(string host, int port, CancellationToken abandoned = default)
    {
        // Read before any work starts, so that Hold below judges the result by the attempt it was
        // made for.
        CancellationToken attempt = rdpMaster.Attempt;
        try
        {
            // The caller's token is looked at only here. From here on only the slot's own token is
            // passed along, so a later cancel has to be followed by closing the connection.
            if (abandoned.IsCancellationRequested || Dialer.GetIPv4Address(host, attempt) is not { } address)
                return NetworkHelperStatus.MasterConnectFailure;
            ZuvanLogger.LogInfoMessage($"connecting to rdp master server: {address}:{port}");
            var handler = new RdpMasterMessageHandler(
                new IPEndPoint(address, port), worldServerMap, client, context with { Abandoned = attempt });
            handler.BeginListen();
            return rdpMaster.Hold(handler, attempt) ? NetworkHelperStatus.Success : NetworkHelperStatus.MasterConnectFailure;
        }
        catch (Exception e)
        {
            if (rdpMaster.Hold(null, attempt))
                ZuvanLogger.LogError($"Exception connecting to rdp master server: {e}");
            return NetworkHelperStatus.MasterConnectFailure;
        }
    }

    public NetworkHelperStatus RdpResolveWorld(string worldName, string userName)
    {
        checkingCount = 0;
        if (rdpMaster.Current is not { } master)
            return NetworkHelperStatus.MasterConnectFailure;
        // Cleared before the question goes out, so that a world settled by an earlier question is
        // not taken for the answer to this one.
        lock (worldServerMap.Gate)
            worldServerMap.Settled = null;
        try
        {
            master.SendMessage(new ResolveMessage { WorldName = worldName, UserName = userName }.CreateMessage());
            return NetworkHelperStatus.WorldResolveChecking;
        }
        catch (Exception e) when (e is RdpException or SocketException)
        {
            ZuvanLogger.LogWarning($"The master server could not be asked for the world: {e.Message}");
            return NetworkHelperStatus.MasterConnectFailure;
        }
    }

    /// <summary>Whether the client's world is known and settled on yet. The client asks once a second.</summary>
    public NetworkHelperStatus RdpResolveWorldResponseCheck()
    {
        lock (worldServerMap.Gate)
        {
            // Handed to the client before its WorldId and IsWorldSettled are read below, then
            // cleared so that later polls do not hand it over again.
            if (worldServerMap.Settled is { } settled)
            {
                client.SettleOnWorld(settled);
                worldServerMap.Settled = null;
            }

            if (!worldServerMap.Has(client.WorldId))
            {
                return ++checkingCount < MostResolveChecks
                    ? NetworkHelperStatus.WorldResolveChecking
                    : NetworkHelperStatus.WorldResolveFailure;
            }

            if (client.IsWorldSettled)
                return NetworkHelperStatus.WorldResolveSuccess;
            // The world is known but the client has not settled on it. This wait leaves
            // checkingCount alone, so it does not run into the limit above.
            client.WaitInQueue("10", "10 min");
            return NetworkHelperStatus.WorldResolveChecking;
        }
    }

    public void RdpMasterDisconnect()
    {
        if (!rdpMaster.Close())
            ZuvanLogger.LogDebugMessage("rdpMaster is null");
    }

    public void Dispose() => rdpMaster.Dispose();
}
