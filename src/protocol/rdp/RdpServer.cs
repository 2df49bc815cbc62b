using System.Net;

namespace Zuvan;

/// <summary>Accepts reliable-UDP connections on one local address.</summary>
public sealed class RdpServer(IPEndPoint local, RdpOptions? options = null) : ZuvanRdpConnectionManager(local, options)
{
    readonly Queue<ZuvanRdpConnection> newConnections = [];

    /// <summary>Waits for the next peer, whose connection may still be opening. None once the server is disposed.</summary>
    public ZuvanRdpConnection? Accept()
    {
        lock (newConnections)
        {
            while (newConnections.Count == 0 && !IsDisposed)
                Monitor.Wait(newConnections);
            return IsDisposed ? null : newConnections.Dequeue();
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        lock (newConnections)
            Monitor.PulseAll(newConnections);
    }

    protected override ZuvanRdpConnection HandleNewConnection(IPEndPoint remote)
    {
        ZuvanRdpConnection connection = GetConnection(remote, passive: true);
        lock (newConnections)
        {
            newConnections.Enqueue(connection);
            Monitor.PulseAll(newConnections);
        }

        return connection;
    }
}
