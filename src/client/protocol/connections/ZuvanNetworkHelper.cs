using System.Net;
using System.Net.Sockets;

namespace Zuvan;

/// <summary>
/// Drives every server connection of the client: account, master, world-login, world proxy and definitions. Connects and
/// requests block their caller, and may be made from any thread. All connections end with the game.
/// </summary>
[Shared]
public sealed partial class ZuvanNetworkHelper : IDisposable
{
    // A stamp that maps further back than this means that the clocks have drifted apart.
    const long OldestTimestampMilliseconds = 30_000;

    static readonly GameLocal<ZuvanNetworkHelper?> instance = new();

    readonly IWorldManager worldManager;
    readonly CancellationTokenSource lifetime = new();
    long timeOffset;

    public ZuvanNetworkHelper(IWorldManager worldManager)
    {
        if (Instance is null)
            instance.Value = this;
        else
            ZuvanLogger.LogError("A Network helper already exists");
        this.worldManager = worldManager;
        worldManager.NetworkHelper = this;
    }

    public static ZuvanNetworkHelper? Instance => instance.Value;

    /// <summary>Milliseconds from the server's time stamps to the local clock.</summary>
    public long TimeOffset
    {
        get => Interlocked.Read(ref timeOffset);
        set => Interlocked.Exchange(ref timeOffset, value);
    }

    /// <summary>The host itself if it is an address, else its first IPv4 address, if any. Fails if the look-up does.</summary>
    public static IPAddress? GetIPv4Address(string host) => IPAddress.TryParse(host, out var address)
        ? address
        : Array.Find(Dns.GetHostAddresses(host), found => found.AddressFamily == AddressFamily.InterNetwork);

    /// <summary>None if the server cannot be reached, with a warning unless this is done quietly.</summary>
    public static TcpClient? Connect(string host, int port, bool quietly = false, CancellationToken abandoned = default) =>
        ConnectAsync(host, port, quietly, abandoned).GetAwaiter().GetResult();

    public static async Task<TcpClient?> ConnectAsync(
        string host, int port, bool quietly = false, CancellationToken abandoned = default)
    {
        TcpClient client;
        try
        {
            client = await TcpChannel.ConnectAsync(host, port, abandoned).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            if (!quietly)
                ZuvanLogger.LogWarning($"Failed to connect to login server at {host}:{port} - {e.Message}");
            return null;
        }

        ZuvanLogger.LogInfoMessage("Connected to login server");
        try
        {
            client.Client.ReceiveTimeout = (int)NetworkTimings.Current.ReceiveTimeout.TotalMilliseconds;
        }
        catch (SocketException e)
        {
            ZuvanLogger.LogWarning($"Tcp connection does not support receive timeout {e}");
        }

        return client;
    }

    public long AdjustTimestamp(long timestamp) => AdjustTimestamp(timestamp, worldManager.CurrentTimeValue);

    /// <summary>A server's time stamp on the local clock: never in the future, and never long past.</summary>
    public long AdjustTimestamp(long timestamp, long now)
    {
        long adjusted = timestamp + TimeOffset;
        if (adjusted <= now && adjusted >= now - OldestTimestampMilliseconds)
            return adjusted;
        TimeOffset = now - timestamp;
        return now;
    }

    public void RequestShutdown(string message) => worldManager.RequestShutdown(message);

    /// <summary>Closes the world, world-login and master connections. The definitions channel stays.</summary>
    public void Disconnect()
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"Got Disconnect() from {Environment.StackTrace}");
        RdpWorldDisconnect();
        TcpWorldDisconnect();
        RdpMasterDisconnect();
    }

    public void Dispose()
    {
        lifetime.Cancel();
        messageHandlerWorld.Dispose();
        tcpWorldConnection.Dispose();
        rdpMaster.Dispose();
        definitions.Dispose();
    }

    static void ReportDisconnected() => ZuvanClient.Instance?.ConnectionLost();

    /// <summary>A lost open request is never repeated, so these connects get a second try.</summary>
    static NetworkHelperStatus ConnectTwice(Func<NetworkHelperStatus> connect, CancellationToken abandoned)
    {
        NetworkHelperStatus status = connect();
        return status == NetworkHelperStatus.Success || abandoned.IsCancellationRequested ? status : connect();
    }

    HandlerContext ContextFor(CancellationToken abandoned) => new()
    {
        Disconnected = ReportDisconnected,
        RequestShutdown = RequestShutdown,
        AdjustTimestamp = AdjustTimestamp,
        Abandoned = abandoned,
    };
}
