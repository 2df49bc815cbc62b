using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Zuvan;

/// <summary>
/// The local end of the reliable-UDP protocol: one socket, its connections by peer, the thread that hands them their
/// datagrams, and the timer that repeats packets and ends close-waits.
/// </summary>
[Shared]
public abstract class ZuvanRdpConnectionManager : IDisposable
{
    public const int DefaultRcvMax = 256;
    public const int DefaultRbufMax = 4096;
    public const bool DefaultSequenced = true;

    const int LongestDatagram = ushort.MaxValue;

    static readonly DateTime startTime = DateTime.UtcNow;
    static readonly long startTimestamp = Stopwatch.GetTimestamp();

    // Connections take these two locks while holding their own, so no shared connection is ever called under them.
    readonly ZuvanReadWriteLock connectionsLock = new();
    readonly List<ZuvanRdpConnection> closeWaitConnections = [];

    readonly Dictionary<IPEndPoint, ZuvanRdpConnection> connections = [];
    readonly Socket udpConn;
    readonly RdpOptions options;
    readonly Timer networkTimer;
    readonly NetworkThread receiver;
    DateTime lastTick;
    volatile bool disposed;

    /// <summary>Fails, leaving nothing running, if the address cannot be bound. Port 0 takes any free one.</summary>
    protected ZuvanRdpConnectionManager(IPEndPoint local, RdpOptions? options)
    {
        this.options = options ?? new();
        udpConn = Bind(local, this.options);
        LocalEndPoint = (IPEndPoint)udpConn.LocalEndPoint!;
        networkTimer = new Timer(_ => OnTick());
        ScheduleTick();
        receiver = NetworkThread.Start($"Reliable UDP {LocalEndPoint.Port}", WaitForData);
    }

    public IPEndPoint LocalEndPoint { get; }

    public bool IsDisposed => disposed;

    /// <summary>Universal time as it was at the start, run on evenly: setting the system's clock holds up no repeat.</summary>
    internal static DateTime Now => startTime + Stopwatch.GetElapsedTime(startTimestamp);

    public ZuvanRdpConnection? GetConnection(IPEndPoint remote)
    {
        using (connectionsLock.Reading())
            return connections.GetValueOrDefault(remote);
    }

    public bool IsExpired(ZuvanRdpConnection connection) => lastTick >= connection.CloseWaitTime;

    /// <summary>
    /// Frees the port and wakes all who wait on a connection. Peers are not told: close their connections first.
    /// </summary>
    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        disposed = true;
        networkTimer.Dispose();
        udpConn.Dispose();
        foreach (var connection in AllConnections().Concat(TakeFromCloseWait(_ => true)))
            connection.OnCloseWaitTimeout();
        receiver.Join();
    }

    internal void ReleaseConnection(ZuvanRdpConnection connection)
    {
        lock (closeWaitConnections)
            closeWaitConnections.Add(connection);
    }

    internal void CloseConnection(ZuvanRdpConnection connection)
    {
        using (connectionsLock.Writing())
        {
            // A newer connection to the same peer may have taken its place.
            if (connections.GetValueOrDefault(connection.RemoteEndPoint) == connection)
                connections.Remove(connection.RemoteEndPoint);
        }
    }

    /// <summary>Makes a connection, in place of any earlier one to that peer.</summary>
    protected ZuvanRdpConnection GetConnection(IPEndPoint remote, bool passive)
    {
        // An active connection sends its open request as it is made; the lock holds the answer back until it is listed.
        using (connectionsLock.Writing())
        {
            ObjectDisposedException.ThrowIf(disposed, this);
            return connections[remote] = new ZuvanRdpConnection(this, passive, udpConn, remote, options);
        }
    }

    /// <summary>The connection for a datagram from an unknown peer, or none to drop it.</summary>
    protected virtual ZuvanRdpConnection? HandleNewConnection(IPEndPoint remote) => null;

    static Socket Bind(IPEndPoint local, RdpOptions options)
    {
        var socket = new Socket(local.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            // Room for a whole window, because each packet that the system drops costs a second or two.
            socket.ReceiveBufferSize = Math.Max(socket.ReceiveBufferSize, options.RcvMax * options.RbufMax);
            socket.Bind(local);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    void WaitForData()
    {
        byte[] buffer = new byte[LongestDatagram];
        while (!disposed)
        {
            try
            {
                EndPoint sender = LocalEndPoint;
                int length = udpConn.ReceiveFrom(buffer, ref sender);
                if (!disposed)
                    OnDataReceived(buffer[..length], (IPEndPoint)sender);
            }
            catch (Exception e) when (disposed || e is SocketException)
            {
                // Some systems report a peer's closed port here. It costs one datagram at most.
            }
        }
    }

    void OnDataReceived(byte[] datagram, IPEndPoint sender) =>
        (GetConnection(sender) ?? HandleNewConnection(sender))?.OnSegmentArrival(new ZuvanRdpPacket(datagram), sender);

    void OnTick()
    {
        try
        {
            lastTick = Now;
            foreach (var connection in TakeFromCloseWait(IsExpired))
                connection.OnCloseWaitTimeout();
            foreach (var connection in AllConnections())
                connection.OnRetransmissionTick(lastTick);
        }
        catch (Exception e)
        {
            if (!disposed)
                ZuvanLogger.LogWarning($"Reliable UDP could not repeat its packets: {e.Message}");
        }

        ScheduleTick();
    }

    // One shot at a time, so that ticks never overlap. A disposed timer ignores it.
    void ScheduleTick() => networkTimer.Change(options.TickInterval, Timeout.InfiniteTimeSpan);

    ZuvanRdpConnection[] AllConnections()
    {
        using (connectionsLock.Reading())
            return [.. connections.Values];
    }

    List<ZuvanRdpConnection> TakeFromCloseWait(Predicate<ZuvanRdpConnection> due)
    {
        lock (closeWaitConnections)
        {
            var taken = closeWaitConnections.FindAll(due);
            closeWaitConnections.RemoveAll(taken.Contains);
            return taken;
        }
    }
}
