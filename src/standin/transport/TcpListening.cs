using System.Net;
using System.Net.Sockets;

namespace Vorlesk.StandIn;

sealed class TcpListening(string name, Action<TcpLink> serve) : Listener(name, link => serve((TcpLink)link))
{
    protected override Socket NewSocket() => new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    protected override (IDisposable Socket, int Port, Func<Link?> Accept) Bind(IPEndPoint local)
    {
        var listener = new TcpListener(local);

        // Accepted sockets inherit it.
        listener.Server.NoDelay = true;
        listener.Start();
        return (listener, ((IPEndPoint)listener.LocalEndpoint).Port, () => Accept(listener));
    }

    static TcpLink? Accept(TcpListener listener)
    {
        while (true)
        {
            try
            {
                return new TcpLink(listener.AcceptSocket());
            }
            catch (SocketException)
            {
                // This peer has gone already, or the system is short of sockets. A closed listener says so at the next try.
                Thread.Sleep(1);
            }
            catch (InvalidOperationException)
            {
                return null;
            }
        }
    }
}

/// <summary>Messages on a stream, each behind its length.</summary>
sealed class TcpLink(Socket socket) : Link
{
    /// <summary>For the account protocol, which has no frames.</summary>
    public NetworkStream Stream { get; } = new(socket, ownsSocket: true);

    /// <summary>The most bytes that go out in one write.</summary>
    public int WriteSize { get; set; } = int.MaxValue;

    protected override bool HasHungUp
    {
        get
        {
            try
            {
                return socket.Poll(TimeSpan.Zero, SelectMode.SelectRead) && socket.Available == 0;
            }
            catch (Exception e) when (IsConnectionFault(e))
            {
                return true;
            }
        }
    }

    /// <summary>Sends the last that the client gets, without a frame, and returns when it has that or has gone.</summary>
    public void Finish(byte[] bytes)
    {
        bool isHeld = Carry(isAnswer: true, write: () => Attempt(() =>
        {
            Stream.Write(bytes);
            socket.Shutdown(SocketShutdown.Send);
        }));
        while (isHeld && Stream.ReadByte() >= 0)
        {
            // Nothing more is expected but the end.
        }
    }

    public override IEnumerable<byte[]> ReceiveAll()
    {
        var reader = new ZuvanIncomingMessage(Stream);
        while (true)
            yield return reader.ReadBytes();
    }

    public override void Dispose() => Stream.Dispose();

    protected override void Write(byte[] message)
    {
        var frame = new ZuvanOutgoingMessage();
        frame.Write(message);
        for (ReadOnlySpan<byte> left = frame.Written; !left.IsEmpty; left = left[Math.Min(WriteSize, left.Length)..])
            Stream.Write(left[..Math.Min(WriteSize, left.Length)]);
    }
}
