/*
 * Finds a world through the master server: it connects, sends a request, and lets the client poll
 * for the outcome. ResolveWorld with settings opens the connection into rdpMaster, then goes on to
 * the overload that closes the old world connection and sends the message. The reply is not waited
 * for. The message handler shares worldServerMap, and RdpResolveWorldResponseCheck looks there for
 * the client's world, counting its misses in checkingCount.
 */
using System.Net;
using System.Net.Sockets;

namespace Zuvan;

public sealed partial class ZuvanNetworkHelper
{
    /// <summary>
    /// After a request the first ten misses still answer WorldResolveChecking and the eleventh
    /// WorldResolveFailure, about eleven seconds at one check a second.
    /// </summary>
    const int MostResolveChecks = 11;

    readonly ConnectionSlot<RdpMasterMessageHandler> rdpMaster = new();
    readonly WorldServerTable worldServerMap = new();
    int checkingCount;

    /// <summary>The worlds by name, as they are known now.</summary>
    public IReadOnlyDictionary<string, WorldServerEntry> WorldServerMap => worldServerMap.Snapshot;

    public MessageFlow MasterFlow => rdpMaster.Current?.Flow ?? default;

    /// <summary>
    /// Throws KeyNotFoundException for a world that is not in the map. HasWorldEntry can be asked
    /// first, and takes null as well.
    /// </summary>
    public WorldServerEntry GetWorldEntry(string worldId) => WorldServerMap[worldId];

    public void SetWorldEntry(string worldId, WorldServerEntry entry) => worldServerMap.Set(worldId, entry);

    public bool HasWorldEntry(string? worldId) => worldId is not null && WorldServerMap.ContainsKey(worldId);

    /// <summary>
    /// Connects to the master server and asks for the world. <see cref="RdpResolveWorldResponseCheck"/> tells the outcome.
    /// </summary>
    public NetworkHelperStatus ResolveWorld(LoginSettings settings)
    {
        using var pending = PendingRequests.Begin();
        ZuvanLogger.LogInfoMessage($"Connecting to master (RDP): {settings} {settings.rdpServer}:{settings.rdpPort}");
        var status = ConnectTwice(() => RdpMasterConnect(settings.rdpServer, settings.rdpPort), rdpMaster.Attempt);
        ZuvanLogger.LogInfoMessage($"Connecting ResolveWorld status:{status}");
        // Success of the connection is not passed on: the caller then gets WorldResolveChecking,
        // or MasterConnectFailure if the request could not be sent.
        return status == NetworkHelperStatus.Success ? ResolveWorld(settings.worldId, settings.username) : status;
    }

    public NetworkHelperStatus RdpMasterConnect(string host, int port)
    {
        // Read before the slow work, so that Hold is given the attempt this connection was begun
        // for. A handler that Hold turns down counts as a failed connect.
        CancellationToken attempt = rdpMaster.Attempt;
        try
        {
            if (GetIPv4Address(host) is not { } address)
                return NetworkHelperStatus.MasterConnectFailure;
            ZuvanLogger.LogInfoMessage($"connecting to rdp master server: {address}:{port}");
            var handler = new RdpMasterMessageHandler(new IPEndPoint(address, port), worldServerMap, ContextFor(attempt));
            handler.BeginListen();
            return rdpMaster.Hold(handler, attempt) ? NetworkHelperStatus.Success : NetworkHelperStatus.MasterConnectFailure;
        }
        catch (Exception e)
        {
            // When Hold refuses, the exception goes unlogged, but the caller still gets the
            // failure.
            if (rdpMaster.Hold(null, attempt))
                ZuvanLogger.LogError($"Exception connecting to rdp master server: {e}");
            return NetworkHelperStatus.MasterConnectFailure;
        }
    }

    public NetworkHelperStatus ResolveWorld(string worldId, string userName)
    {
        RdpWorldDisconnect();
        ZuvanLogger.LogInfoMessage($"Sending world resolve message with username: {userName}");
        return RdpResolveWorld(worldId, userName);
    }

    public NetworkHelperStatus RdpResolveWorld(string worldName, string userName)
    {
        // Each request starts with the full number of checks, whatever the last one used up.
        checkingCount = 0;
        if (rdpMaster.Current is not { } master)
            return NetworkHelperStatus.MasterConnectFailure;
        // Only RdpException and SocketException become a status. Other exceptions reach the
        // caller.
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
            // Having no client yet counts as a miss, just like an unknown world.
            if (ZuvanClient.Instance is not { } client || !HasWorldEntry(client.WorldId))
            {
                return ++checkingCount < MostResolveChecks
                    ? NetworkHelperStatus.WorldResolveChecking
                    : NetworkHelperStatus.WorldResolveFailure;
            }

            if (client.loginSuccess)
                return NetworkHelperStatus.WorldResolveSuccess;
            // The world is known but the login has not succeeded yet. checkingCount stands still
            // here, so this wait does not run into MostResolveChecks.
            ZuvanEventSystem.DispatchEvent(ClientEvents.LoginQueue, "10", "10 min");
            return NetworkHelperStatus.WorldResolveChecking;
        }
    }

    public void RdpMasterDisconnect()
    {
        if (!rdpMaster.Close())
            ZuvanLogger.LogDebugMessage("rdpMaster is null");
    }

    /// <summary>Closes the master connection and the world connection.</summary>
    public void DisconnectFromMaster()
    {
        RdpMasterDisconnect();
        RdpWorldDisconnect();
    }
}
