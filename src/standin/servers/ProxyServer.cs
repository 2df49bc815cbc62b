using System.Collections.Concurrent;

namespace Vorlesk.StandIn;

/// <summary>Carries world messages, over reliable UDP and over TCP on the same port number.</summary>
public sealed class ProxyServer : Server
{
    readonly SampleWorld world;
    readonly ReceivedLog received;

    // No bytes means that the connection has ended.
    readonly ConcurrentQueue<(Link Link, byte[]? Bytes)> inbox = new();
    readonly Dictionary<Link, Player> players = [];

    internal ProxyServer(SampleWorld world, ReceivedLog received, Transit transit)
        : base(transit)
    {
        this.world = world;
        this.received = received;
        Listen(new TcpListening("Stand-in proxy", ServeTcp), new RdpListening("Stand-in proxy", ServeRdp));
    }

    /// <summary>
    /// While set, the proxy keeps its connections but acts on nothing and sends nothing, as a hung server would.
    /// </summary>
    public bool Silent { get; set; }

    /// <summary>While set, every login is refused with this text.</summary>
    public string? Refusal { get; set; }

    /// <summary>
    /// The most bytes in one write to a new TCP client; a small number splits frames across the client's reads.
    /// </summary>
    public int TcpWriteSize { get; set; } = int.MaxValue;

    /// <summary>Handles what has arrived. Belongs to the thread that runs the world.</summary>
    public void HandleRequests()
    {
        while (inbox.TryDequeue(out var arrival))
        {
            if (arrival.Bytes is { } bytes)
                SampleWorld.Guard(() => Take(arrival.Link, ClientMessages.Read(bytes)));
            else
                Leave(arrival.Link);
            arrival.Link.CountHandled();
        }
    }

    void ServeTcp(TcpLink link)
    {
        link.WriteSize = TcpWriteSize;
        Serve(link);
    }

    void ServeRdp(Link link)
    {
        link.LosesPackets = true;
        Serve(link);
    }

    void Serve(Link link)
    {
        try
        {
            foreach (byte[] message in link.ReceiveAll())
                inbox.Enqueue((link, message));
        }
        finally
        {
            inbox.Enqueue((link, null));
        }
    }

    void Leave(Link link)
    {
        lock (world.Gate)
        {
            if (players.Remove(link, out Player? player))
                world.Leave(player);
        }
    }

    void Take(Link link, BaseWorldMessage message)
    {
        received.Add(message);
        link.Take(() =>
        {
            lock (world.Gate)
                SampleWorld.Guard(() => Handle(link, message));
        });
    }

    void Handle(Link link, BaseWorldMessage message)
    {
        if (Silent)
            return;
        if (players.TryGetValue(link, out Player? player))
        {
            // A client that is far away plays on until it hears that its player has left.
            if (!player.HasLeft)
                world.Handlers.Handle(player, message);
        }
        else if (message is AuthorizedLoginMessage login)
            LogIn(link, login);
    }

    void LogIn(Link link, AuthorizedLoginMessage login)
    {
        var channel = new ClientChannel(link, this);
        Character? character = world.Accounts.WorldTokens.Find(login.WorldToken);
        if (Refusal is not null || character?.Id != login.CharacterId.ToLong())
        {
            channel.Send(ServerMessages.LoginAnswer(0, world.NextTimestamp(), Refusal ?? "Login Failed: Secure token invalid."));
            return;
        }

        var player = new Player(character, channel);
        players[link] = player;
        world.Join(player);
    }
}

/// <summary>The way to one player's client. A message that does not fit into a packet goes in fragments.</summary>
sealed class ClientChannel(Link link, ProxyServer proxy)
{
    int fragmentedMessages;

    public void Send(byte[] message)
    {
        if (proxy.Silent)
            return;
        if (message.Length <= link.LongestMessage)
            link.Send(message);
        else
            ServerMessages.Fragments(message, ++fragmentedMessages, link.LongestMessage).ForEach(part => link.Send(part));
    }

    public void Close() => link.Close();
}
