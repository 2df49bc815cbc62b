namespace Zuvan;

/// <summary>
/// Holds every server connection of the client, and leads from one to the next: account, master, world-login, world proxy and
/// definitions. Connects and requests block their caller, and may be made from any thread. All connections end with the game.
/// </summary>
[Shared]
public sealed partial class ZuvanNetworkHelper : IDisposable
{
    // A stamp that maps further back than this means that the clocks have drifted apart.
    const long OldestTimestampMilliseconds = 30_000;

    static readonly GameLocal<ZuvanNetworkHelper?> instance = new();

    readonly IWorldManager worldManager;
    readonly WorldServerTable worldServerMap = new();
    long timeOffset;

    public ZuvanNetworkHelper(IWorldManager worldManager)
    {
        if (Instance is null)
            instance.Value = this;
        else
            ZuvanLogger.LogError("A Network helper already exists");
        this.worldManager = worldManager;
        var context = new HandlerContext
        {
            Disconnected = worldManager.ConnectionLost,
            RequestShutdown = RequestShutdown,
            AdjustTimestamp = AdjustTimestamp,
        };
        AccountServer = new(worldManager.ConnectionLost);
        Master = new(worldServerMap, worldManager, context);
        WorldLogin = new(AccountServer, worldServerMap, worldManager);
        Proxy = new(worldManager, context);
        worldManager.NetworkHelper = this;
    }

    public static ZuvanNetworkHelper? Instance => instance.Value;

    public AccountConnection AccountServer { get; }
    public MasterConnection Master { get; }
    public WorldLoginConnection WorldLogin { get; }
    public ProxyConnection Proxy { get; }

    /// <summary>The worlds by name, as they are known now.</summary>
    public IReadOnlyDictionary<string, WorldServerEntry> WorldServerMap => worldServerMap.Snapshot;

    /// <summary>Milliseconds from the server's time stamps to the local clock.</summary>
    public long TimeOffset
    {
        get => Interlocked.Read(ref timeOffset);
        set => Interlocked.Exchange(ref timeOffset, value);
    }

    public WorldServerEntry GetWorldEntry(string worldId) => WorldServerMap[worldId];

    public void SetWorldEntry(string worldId, WorldServerEntry entry) => worldServerMap.Set(worldId, entry);

    public bool HasWorldEntry(string? worldId) => worldServerMap.Has(worldId);

    /// <summary>
    /// Connects to the master server and asks for the world.
    /// <see cref="MasterConnection.RdpResolveWorldResponseCheck"/> tells the outcome.
    /// </summary>
    public NetworkHelperStatus ResolveWorld(LoginSettings settings, CancellationToken abandoned = default)
    {
        ZuvanLogger.LogInfoMessage($"Connecting to master (RDP): {settings} {settings.rdpServer}:{settings.rdpPort}");
        var status = Master.Connect(settings.rdpServer, settings.rdpPort, abandoned);
        ZuvanLogger.LogInfoMessage($"Connecting ResolveWorld status:{status}");
        return status == NetworkHelperStatus.Success ? ResolveWorld(settings.worldId, settings.username) : status;
    }

    public NetworkHelperStatus ResolveWorld(string worldId, string userName)
    {
        Proxy.RdpWorldDisconnect();
        ZuvanLogger.LogInfoMessage($"Sending world resolve message with username: {userName}");
        return Master.RdpResolveWorld(worldId, userName);
    }

    /// <summary>
    /// Leaves the world-login server for a world proxy, and logs in there. Its answer comes as a world message.
    /// </summary>
    public NetworkHelperStatus ConnectToWorld(OID characterId, string host, int port, string version)
    {
        WorldLogin.TcpWorldDisconnect();
        ZuvanLogger.LogInfoMessage($"Connecting to world proxy (RDP) at {host}:{port}");
        var status = Proxy.Connect(host, port);
        if (status != NetworkHelperStatus.Success)
            return status;
        ZuvanLogger.LogInfoMessage($"Logging into world server as {characterId}");
        return Proxy.RdpLogin(characterId, version, WorldLogin.WorldToken);
    }

    /// <inheritdoc cref="ProxyConnection.SendMessage"/>
    public void SendMessage(BaseWorldMessage message) => Proxy.SendMessage(message);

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

    /// <summary>Closes the master connection and the world connection.</summary>
    public void DisconnectFromMaster()
    {
        Master.RdpMasterDisconnect();
        Proxy.RdpWorldDisconnect();
    }

    /// <summary>Closes the world, world-login and master connections. The definitions channel stays.</summary>
    public void Disconnect()
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"Got Disconnect() from {Environment.StackTrace}");
        Proxy.RdpWorldDisconnect();
        WorldLogin.TcpWorldDisconnect();
        Master.RdpMasterDisconnect();
    }

    public void Dispose()
    {
        AccountServer.Dispose();
        Proxy.Dispose();
        WorldLogin.Dispose();
        Master.Dispose();
        definitions.Dispose();
    }
}
