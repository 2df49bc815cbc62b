using System.Net;
using System.Net.Sockets;

namespace Zuvan.Tests;

/// <summary>A TCP server that the test plays by hand, one connection at a time.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly TcpListener listener;
    TcpClient? client;

    public ScriptedServer(IPAddress? address = null)
    {
        listener = new TcpListener(address ?? IPAddress.Loopback, 0);
        listener.Start();
        Address = (IPEndPoint)listener.LocalEndpoint;
    }

    public IPEndPoint Address { get; }

    public string Host => Address.Address.ToString();

    public int Port => Address.Port;

    public ZuvanIncomingMessage Reader => new(client!.GetStream());

    /// <summary>Hangs up on the connection before, and waits for the next.</summary>
    public void Accept()
    {
        HangUp();
        client = listener.AcceptTcpClientAsync().Finish();
        client.NoDelay = true;
        client.ReceiveTimeout = (int)Waiting.Limit.TotalMilliseconds;
    }

    public void Write(byte[] bytes) => client!.GetStream().Write(bytes);

    /// <summary>Reads one frame, answers it, and gives the frame's content.</summary>
    public byte[] Answer(byte[] answer)
    {
        byte[] request = Reader.ReadBytes();
        Write(answer);
        return request;
    }

    public void ExpectHangUp() => Assert.ThrowsAny<IOException>(() => Reader.ReadByte());

    public void HangUp() => client?.Dispose();

    public void Dispose()
    {
        HangUp();
        listener.Dispose();
    }
}

/// <summary>A port that refuses TCP connections, and that no other test can take meanwhile.</summary>
sealed class DeadPort : IDisposable
{
    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    public DeadPort() => socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Dispose() => socket.Dispose();
}
