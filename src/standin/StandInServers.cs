using System.Net;

namespace Vorlesk.StandIn;

/// <summary>
/// The servers that the client needs, on free loopback ports, and the sample world behind them. The world runs on the
/// thread that calls <see cref="Update"/>. The other servers answer on their own threads, because the client blocks on them;
/// one lock keeps the two apart.
/// </summary>
public sealed class StandInServers : IDisposable
{
    readonly Transit transit;

    public StandInServers(StandInOptions options)
    {
        ServerKey.Prepare();
        Received = new ReceivedLog(options.Records);
        Accounts = new AccountStore(options.Folder, options.HashIterations);
        World = new SampleWorld(Accounts, options.Time, options.Ground);
        transit = new Transit(options.Time) { Delay = options.Delay, Loss = options.Loss };
        Account = new AccountServer(World, Received, transit);
        Proxy = new ProxyServer(World, Received, transit);
        WorldLogin = new WorldLoginServer(World, Received, Proxy.Port, transit);
        Master = new MasterServer(WorldLogin.Worlds, transit);
        Definitions = new DefinitionsServer(World, Received, transit);
        Services = new ServicesServer(World, Received, options, transit);
        Chain = new ChainServer(World, options, transit);
        Relay = new RelayServer(options.Time, transit);
        Wallet = new MakeBelieveWallet(World, Relay.Address, options.Time);
    }

    public static string Host => IPAddress.Loopback.ToString();

    /// <summary>The key with which a client encrypts credentials, as PEM text.</summary>
    public static string PublicKey => ServerKey.PublicPem;

    /// <summary>
    /// The longest time that what the servers send takes to reach the client, on the game's clock. It varies from message to
    /// message, and the order on each connection holds. None unless set.
    /// </summary>
    public TimeSpan Delay
    {
        get => transit.Delay;
        set => transit.Delay = value;
    }

    /// <summary>
    /// The share of the messages that get lost on the players' reliable-UDP connections, either way. Each comes one to two seconds
    /// later, and what follows waits for it. None unless set.
    /// </summary>
    public float Loss
    {
        get => transit.Loss;
        set => transit.Loss = value;
    }

    /// <summary>What a request and its answer take when both get lost.</summary>
    public TimeSpan LongestAnswer => Delay + (Loss > 0 ? 2 * Transit.LongestLoss : default);

    /// <summary>How long it takes until all that is under way now has arrived.</summary>
    public TimeSpan Backlog => transit.Backlog;

    public AccountServer Account { get; }

    public MasterServer Master { get; }

    public WorldLoginServer WorldLogin { get; }

    public ProxyServer Proxy { get; }

    public DefinitionsServer Definitions { get; }

    public ServicesServer Services { get; }

    public ChainServer Chain { get; }

    public RelayServer Relay { get; }

    public MakeBelieveWallet Wallet { get; }

    public AccountStore Accounts { get; }

    public SampleWorld World { get; }

    public ReceivedLog Received { get; }

    /// <summary>
    /// Nearly all the time that the servers take to start goes into compiling their code. This has another thread do that, by
    /// making a world that is thrown away. It needs no running game.
    /// </summary>
    public static void Rehearse()
    {
        ServerKey.Prepare();
        Task.Run(() => new SampleWorld(new AccountStore(), TimeProvider.System));
        Task.Run(() => SampleTitle.Data(Host));
        Task.Run(Wayfinder.Rehearse);
    }

    /// <summary>Brings the world up to the present, answers what players have sent, and delivers what is due.</summary>
    public void Update()
    {
        lock (World.Gate)
        {
            World.Tick();
            Wallet.Update();
        }

        Proxy.HandleRequests();
        transit.Deliver();
    }

    public void Dispose()
    {
        Wallet.Dispose();
        foreach (Server server in new Server[] { Account, Master, WorldLogin, Proxy, Definitions, Services, Chain, Relay })
            server.Dispose();

        // Closing the proxy has queued every player's departure.
        Proxy.HandleRequests();
        lock (World.Gate)
            Accounts.FinishSaving();
    }
}
