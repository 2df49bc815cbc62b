/*
 * Opens a reliable-UDP connection in its constructor and carries messages over it until disposed.
 * BeginListen starts a thread that runs Listen, which passes each received buffer through Deliver
 * to the subclass's HandleMessage. Other threads may send meanwhile, so the message counts are
 * changed with Interlocked. The volatile disposed flag tells a close of our own from a loss: only
 * while it is false does ReportLost call the context's Disconnected.
 */
using System.Net;
using System.Net.Sockets;

namespace Zuvan;

/// <summary>A reliable-UDP connection on a local port of its own, with a thread that hands on what it receives.</summary>
[Shared]
public abstract class RdpMessageHandler : IMessageHandler
{
    const int FirstLocalPort = 5000;
    const int LocalPortCount = 1000;
    const int PortAttempts = 20;

    readonly RdpClient rdp;
    readonly ZuvanRdpConnection rdpConn;
    readonly HandlerContext context;
    NetworkThread? receiver;
    long messagesSent;
    long messagesReceived;
    volatile bool listening;
    volatile bool disposed;

    /// <summary>Connects, and fails if the server refuses or does not answer in time.</summary>
    protected RdpMessageHandler(IPEndPoint remote, HandlerContext context)
    {
        this.context = context;
        NetworkTimings timings = NetworkTimings.Current;
        rdp = OpenLocalPort(remote.Address, timings.Rdp with { Disconnected = ReportLost });
        try
        {
            // Disposing rdp is what cuts a waiting Connect short when the token is cancelled. The
            // registration ends with this statement, so a later cancellation leaves the open
            // connection alone. With RdpConnectTimeout null and the default 30 s, Connect is given
            // 30000.
            using (context.Abandoned.Register(rdp.Dispose))
                rdpConn = rdp.Connect(remote, (int)(timings.RdpConnectTimeout ?? timings.ConnectTimeout).TotalMilliseconds);
        }
        catch
        {
            rdp.Dispose();
            throw;
        }
    }

    public long PacketsSentCounter => disposed ? 0 : rdpConn.PacketsSentCounter;

    public long PacketsReceivedCounter => disposed ? 0 : rdpConn.PacketsReceivedCounter;

    public long BytesSentCounter => disposed ? 0 : rdpConn.BytesSentCounter;

    public long BytesReceivedCounter => disposed ? 0 : rdpConn.BytesReceivedCounter;

    public MessageFlow Flow => new(Interlocked.Read(ref messagesSent), Interlocked.Read(ref messagesReceived), listening);

    public void SendMessage(ZuvanOutgoingMessage message)
    {
        // A message that Send reports as unsent is not counted, or Flow would wait for one that
        // the server never gets.
        if (message.Send(rdpConn))
            Interlocked.Increment(ref messagesSent);
    }

    public void BeginListen()
    {
        // Set before the thread starts, so that it cannot overwrite the false that Listen sets at
        // its end.
        listening = true;
        receiver ??= NetworkThread.Start(GetType().Name, Listen);
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        // Must come before the close, or ReportLost would take our own closing for a loss. Join
        // comes last, because the receiver may be blocked until the connection has ended.
        disposed = true;
        Close();
        rdp.Dispose();
        receiver?.Join();
    }

    /// <summary>
    /// Runs on the receiving thread. An <see cref="InvalidDataException"/> ends the connection; other errors do not.
    /// </summary>
    protected abstract void HandleMessage(byte[] buffer, IPEndPoint sender);

    static RdpClient OpenLocalPort(IPAddress server, RdpOptions options)
    {
        // Talking to this machine needs no port that is open to the network, nor a firewall's consent.
        IPAddress local = server.AddressFamily == AddressFamily.InterNetworkV6
            ? IPAddress.IsLoopback(server) ? IPAddress.IPv6Loopback : IPAddress.IPv6Any
            : IPAddress.IsLoopback(server) ? IPAddress.Loopback : IPAddress.Any;
        // Next excludes its upper bound, so ports 5000 to 5999 are drawn. Each taken port costs
        // one of the 20 attempts, and the same port may be drawn twice.
        for (int attempt = 0; attempt < PortAttempts; attempt++)
        {
            try
            {
                return new RdpClient(new IPEndPoint(local, FirstLocalPort + Random.Shared.Next(LocalPortCount)), options);
            }
            catch (SocketException)
            {
                // Taken: draw another.
            }
        }

        throw new RdpException("Unable to establish local port for RDP");
    }

    void Listen()
    {
        foreach (byte[] buffer in rdpConn.ReceiveAll())
        {
            if (disposed || !Deliver(buffer))
                break;
            // Counted after Deliver, so Flow does not include a message still being handled. Short
            // and unreadable ones count too, but not one that ends the connection.
            Interlocked.Increment(ref messagesReceived);
        }

        listening = false;
    }

    bool Deliver(byte[] buffer)
    {
        try
        {
            if (buffer.Length >= WorldMessageIntake.ShortestMessage)
                HandleMessage(buffer, rdpConn.RemoteEndPoint);
        }
        catch (InvalidDataException e)
        {
            ZuvanLogger.LogError($"Closing the connection to {rdpConn.RemoteEndPoint}: {e.Message}");
            Close();
            ReportLost();
            return false;
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"Dropped an unreadable message from {rdpConn.RemoteEndPoint}: {e}");
        }

        return true;
    }

    void Close()
    {
        // An exception from TryClose is logged and stops here, so Dispose still goes on to
        // rdp.Dispose and Join.
        try
        {
            rdpConn.TryClose();
        }
        catch (Exception e)
        {
            Log.Error($"rdpMaster rdpConn Exception {e}");
        }
    }

    // A connection that the client closed on purpose is not lost.
    void ReportLost()
    {
        if (!disposed)
            context.Disconnected?.Invoke();
    }
}
