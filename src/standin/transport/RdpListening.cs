/*
 * Serves peers over reliable UDP: Bind starts a server on the given address, the base class waits
 * on the accept function, and each connection is wrapped in a link that hands messages straight
 * through.
 */
using System.Net;
using System.Net.Sockets;

namespace Vorlesk.StandIn;

sealed class RdpListening(string name, Action<Link> serve) : Listener(name, serve)
{
    protected override Socket NewSocket() => new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);

    protected override (IDisposable Socket, int Port, Func<Link?> Accept) Bind(IPEndPoint local)
    {
        var server = new RdpServer(local);
        // The port is read back from the server, since a request for port 0 leaves the choice to
        // the system.
        return (server, server.LocalEndPoint.Port, () => server.Accept() is { } connection ? new RdpLink(connection) : null);
    }

    sealed class RdpLink(ZuvanRdpConnection connection) : Link
    {
        public override int LongestMessage => connection.MaxMessageLength;

        protected override bool HasHungUp => connection.IsClosed;

        public override IEnumerable<byte[]> ReceiveAll() => connection.ReceiveAll();

        // Without a close-wait, a client that happens to draw the same port again is not refused for half a minute.
        public override void Dispose()
        {
            // This can run twice for one link: from DropPeers, and again as Serve ends.
            connection.TryClose();
            connection.OnCloseWaitTimeout();
        }

        protected override void Write(byte[] message) => connection.SendWhenReady(message);
    }
}
