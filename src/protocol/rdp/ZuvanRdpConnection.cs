using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Zuvan;

public enum ConnectionState
{
    Closed,
    Listen,
    SynSent,
    SynRcvd,
    Open,
    CloseWait,
}

/// <summary>
/// One end of a reliable-UDP connection: one message a packet, kept and repeated until it is acknowledged. The states and the
/// names of the sequence variables are those of RFC 908. Safe from any thread.
/// </summary>
[Shared]
public sealed partial class ZuvanRdpConnection
{
    const string NotOpen = "Error - connection not open";

    // Our initial sequence number.
    const int SndIss = 0;

    // Guards every changeable field. It may be held while calling the manager, which never calls back under its own locks.
    readonly object gate = new();
    readonly ZuvanRdpConnectionManager connManager;
    readonly Socket udpConn;
    readonly RdpOptions options;
    readonly bool passiveOpen;
    volatile ConnectionState state = ConnectionState.Listen;

    internal ZuvanRdpConnection(
        ZuvanRdpConnectionManager manager, bool passive, Socket socket, IPEndPoint remote, RdpOptions options)
    {
        connManager = manager;
        passiveOpen = passive;
        udpConn = socket;
        RemoteEndPoint = remote;
        this.options = options;
        if (passive)
            return;

        // Without any network this fails at once. From then on, what cannot be sent is only repeated.
        Transmit(OpenPacket(options.Sequenced));
        state = ConnectionState.SynSent;
    }

    public ConnectionState State => state;

    public ConnectionState ConnectionState => state;

    public bool IsClosed => state is ConnectionState.Closed or ConnectionState.CloseWait;

    /// <summary>When the close-wait state ends, in universal time; in the past if it never began.</summary>
    public DateTime CloseWaitTime { get; private set; }

    public IPEndPoint RemoteEndPoint { get; }

    public int MaxSegments => options.RcvMax;

    public int MaxReceiveSegment => options.RbufMax;

    /// <summary>Resets the connection. There is no graceful close: data that is not yet acknowledged is dropped.</summary>
    public void Close()
    {
        lock (gate)
        {
            if (state == ConnectionState.Closed)
                throw Lost("Error - Connection not open");
            if (!TryClose())
                throw new RdpException("Error - Connection closing");
        }
    }

    /// <summary>As <see cref="Close"/>, but false if the connection is closed or closing already.</summary>
    public bool TryClose()
    {
        lock (gate)
        {
            if (IsClosed)
                return false;
            ConnectionState before = state;
            Enter(before == ConnectionState.Open ? ConnectionState.CloseWait : ConnectionState.Closed);
            if (before != ConnectionState.Listen)
            {
                Transmit(new ZuvanRdpPacket(0) { Rst = true, SeqNumber = sndNxt });
                LogWithStack("InternalClose() called");
            }

            return true;
        }
    }

    public void OnCloseWaitTimeout()
    {
        lock (gate)
            Enter(ConnectionState.Closed);
    }

    /// <summary>False when the time runs out; a negative time-out never does. Fails if the connection closes instead.</summary>
    public bool WaitForState(ConnectionState target, int millisecondsTimeout = Timeout.Infinite)
    {
        long started = Stopwatch.GetTimestamp();
        lock (gate)
        {
            while (state != target)
            {
                if (IsClosed)
                    throw new RdpException("Connection closed");
                int left = millisecondsTimeout - (int)Stopwatch.GetElapsedTime(started).TotalMilliseconds;
                if (millisecondsTimeout >= 0 && left <= 0)
                    return false;
                Monitor.Wait(gate, millisecondsTimeout < 0 ? Timeout.Infinite : left);
            }

            return true;
        }
    }

    /// <summary>Tells the connection's owner that it is of no more use.</summary>
    internal void ReportLost() => options.Disconnected?.Invoke();

    static void LogWithStack(string what)
    {
        if (ZuvanLogger.isLogInfo)
            ZuvanLogger.LogInfoMessage($"{what} with stackTrace: {Environment.StackTrace}");
    }

    RdpLostException Lost(string text)
    {
        ReportLost();
        return new(text);
    }

    void Enter(ConnectionState next)
    {
        if (next == state)
            return;
        if (next == ConnectionState.CloseWait)
        {
            CloseWaitTime = ZuvanRdpConnectionManager.Now + options.CloseWaitTimeout;
            connManager.ReleaseConnection(this);
        }
        else if (next == ConnectionState.Closed)
        {
            connManager.CloseConnection(this);
        }

        // What was kept until now is of no more use. While opening, that is the open request.
        if (state == ConnectionState.SynSent || next is ConnectionState.CloseWait or ConnectionState.Closed)
            unacknowledgedPackets.Clear();
        state = next;
        Monitor.PulseAll(gate);
        SendWhatFits();
    }
}
