/*
 * Carries world messages over one TCP connection, which its constructor opens. SendMessage writes
 * a frame on its caller's thread, while BeginListen starts a thread on which Listen reads frame
 * after frame and gives each to the intake. Every ending goes through Close, which disposes the
 * stream and so also ends a blocked read. Only the caller that found the connection open reports
 * the end, so Dispose, which closes first, sets off no callback.
 */
using System.Net;
using System.Net.Sockets;

namespace Zuvan;

/// <summary>The world proxy over TCP, where each message follows its length.</summary>
[Shared]
public sealed class TcpWorldMessageHandler : IMessageHandler
{
    const int ReceiveBufferSize = 32768;

    readonly TcpClient tcpClient;
    readonly NetworkStream stream;
    readonly IPEndPoint remoteEndPoint;
    readonly WorldMessageIntake intake;
    readonly HandlerContext context;
    readonly Lock sending = new();
    NetworkThread? receiver;
    long packetsSent;
    long packetsReceived;
    long bytesSent;
    long bytesReceived;
    long framesReceived;
    volatile bool listening;
    volatile bool closed;

    /// <summary>
    /// Connects, and fails if that cannot be done. Without a dispatcher, messages go straight to the shared one.
    /// </summary>
    public TcpWorldMessageHandler(IPEndPoint remote, MessageDispatcher? dispatcher, HandlerContext context)
    {
        remoteEndPoint = remote;
        intake = new(dispatcher, context.AdjustTimestamp);
        this.context = context;
        tcpClient = TcpChannel.ConnectAsync(remote.Address.ToString(), remote.Port, context.Abandoned).GetAwaiter().GetResult();
        stream = tcpClient.GetStream();
    }

    public long PacketsSentCounter => Interlocked.Read(ref packetsSent);

    public long PacketsReceivedCounter => Interlocked.Read(ref packetsReceived);

    public long BytesSentCounter => Interlocked.Read(ref bytesSent);

    public long BytesReceivedCounter => Interlocked.Read(ref bytesReceived);

    public MessageFlow Flow => new(PacketsSentCounter, Interlocked.Read(ref framesReceived), listening);

    /// <summary>Writes the whole frame or ends the connection. Once that has ended, messages are dropped.</summary>
    public void SendMessage(ZuvanOutgoingMessage message)
    {
        if (closed)
            return;
        var frame = new ZuvanOutgoingMessage();
        // Writing the bytes as an array puts their length in front, by which the receiver finds
        // the frame's end.
        frame.Write(message.GetBytes());
        try
        {
            // One writer at a time, or the bytes of two frames could mix in the stream.
            lock (sending)
                stream.Write(frame.Written);
            Interlocked.Increment(ref packetsSent);
            Interlocked.Add(ref bytesSent, frame.Written.Length);
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            if (Close())
                ZuvanLogger.LogError($"In TcpWorldMessageHandler.SendMessage, exception: {Describe(e)}");
        }
    }

    public void BeginListen()
    {
        listening = true;
        receiver ??= NetworkThread.Start(nameof(TcpWorldMessageHandler), Listen);
    }

    public void Dispose()
    {
        Close();
        receiver?.Join();
    }

    static string Describe(Exception e) => $"{e.Message}; stack trace\n{e.StackTrace}";

    void Listen()
    {
        try
        {
            var reader = new ZuvanIncomingMessage(new BufferedStream(stream, ReceiveBufferSize));
            // The pattern matches whatever is read, so only closed or an exception ends the loop.
            // It is tested after the read because the connection may be closed while ReadBytes
            // waits, and a frame arriving then is dropped.
            while (reader.ReadBytes() is var frame && !closed)
                HandleMessage(frame);
        }
        catch (InvalidDataException e)
        {
            // Unreadable framing or content ends the connection, as a lost one. A failed read is
            // instead reported below as the server's closing.
            Log.Error($"TcpWorldMessageHandler.OnTcpDataReceived: Exception {Describe(e)}");
            if (Close())
                context.Disconnected?.Invoke();
        }
        catch (Exception e) when (closed || e is IOException)
        {
            // When Close returns false, the connection was already closed on this side and the
            // exception is only the result, so nothing is reported.
            if (Close())
                context.RequestShutdown?.Invoke($"TCP Connection closed by the server.  Exception was {e.Message}");
        }
        finally
        {
            listening = false;
        }
    }

    void HandleMessage(byte[] frame)
    {
        // The length prefix counts as well: a frame of 10 bytes adds 14.
        Interlocked.Add(ref bytesReceived, sizeof(int) + frame.Length);
        if (frame.Length >= WorldMessageIntake.ShortestMessage)
            Interlocked.Increment(ref packetsReceived);
        intake.Take(frame, remoteEndPoint);
        // Counts short frames too, unlike packetsReceived, and only once Take has returned, so
        // Flow shows no frame that is still being handled.
        Interlocked.Increment(ref framesReceived);
    }

    /// <summary>True for the one caller that found the connection open.</summary>
    bool Close()
    {
        // The swap is atomic: of two threads closing at once, one gets false and goes on to
        // dispose, and the other gets true and leaves.
        if (Interlocked.Exchange(ref closed, true))
            return false;
        stream.Dispose();
        tcpClient.Dispose();
        return true;
    }
}
