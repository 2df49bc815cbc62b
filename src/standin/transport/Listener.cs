using System.Net;
using System.Net.Sockets;

namespace Vorlesk.StandIn;

/// <summary>One loopback port that can be closed and opened again. Each peer is served on a thread of its own.</summary>
abstract class Listener(string name, Action<Link> serve) : IDisposable
{
    readonly List<(Link Link, NetworkThread Thread)> peers = [];
    IDisposable? socket;
    NetworkThread? acceptor;

    public int Port { get; private set; }

    /// <summary>The way of what is sent here. Set before it is opened.</summary>
    public Transit Transit { get; set; } = null!;

    public bool IsOpen => acceptor is not null;

    /// <summary>The links that are still being served.</summary>
    public List<Link> Links
    {
        get
        {
            lock (peers)
                return peers.ConvertAll(peer => peer.Link);
        }
    }

    public void Open(int port)
    {
        Dispose();
        (socket, Port, Func<Link?> accept) = Bind(new IPEndPoint(IPAddress.Loopback, port));
        acceptor = NetworkThread.Start(name, () =>
        {
            while (accept() is { } link)
                StartServing(link);
        });
    }

    /// <summary>Drops every peer and refuses new ones, but holds on to the port so that no other program takes it.</summary>
    public void Close()
    {
        Dispose();
        Socket placeholder = NewSocket();
        socket = placeholder;
        placeholder.Bind(new IPEndPoint(IPAddress.Loopback, Port));

        // On Unix a TCP socket is bound as reusable, which lets others listen on its port for as long as it does not.
        placeholder.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, false);
    }

    public void Dispose()
    {
        // A reliable-UDP peer can only be told while the socket is open. The second pass is for one that came meanwhile.
        DropPeers();
        socket?.Dispose();
        acceptor?.Join();
        DropPeers();
        socket = null;
        acceptor = null;
    }

    protected abstract Socket NewSocket();

    /// <summary>The function waits for the next peer, and gives none once the socket is disposed.</summary>
    protected abstract (IDisposable Socket, int Port, Func<Link?> Accept) Bind(IPEndPoint local);

    void StartServing(Link link)
    {
        link.Transit = Transit;
        try
        {
            lock (peers)
                peers.Add((link, NetworkThread.Start(name, () => Serve(link))));
        }
        catch (OutOfMemoryException)
        {
            // The system has no thread left for this peer. It may have one for the next.
            link.Dispose();
        }
    }

    void Serve(Link link)
    {
        try
        {
            serve(link);
        }
        catch (Exception e) when (Link.IsConnectionFault(e))
        {
            // The peer has gone.
        }
        catch (Exception e) when (e is FormatException or InvalidDataException or ArgumentOutOfRangeException)
        {
            Log.Warning($"{name} dropped a client that sent a malformed message: {e.Message}");
        }
        finally
        {
            link.Dispose();
            lock (peers)
                peers.RemoveAll(peer => peer.Link == link);
        }
    }

    void DropPeers()
    {
        (Link Link, NetworkThread Thread)[] all;
        lock (peers)
            all = [.. peers];
        foreach ((Link link, NetworkThread thread) in all)
        {
            link.Dispose();
            thread.Join();
        }
    }
}
