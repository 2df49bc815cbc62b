namespace Zuvan;

/// <summary>One server connection that moves whole messages. Disposing it closes the connection and ends its thread.</summary>
public interface IMessageHandler : IDisposable
{
    long PacketsSentCounter { get; }

    long PacketsReceivedCounter { get; }

    long BytesSentCounter { get; }

    long BytesReceivedCounter { get; }

    MessageFlow Flow { get; }

    void SendMessage(ZuvanOutgoingMessage message);

    void BeginListen();
}

/// <summary>
/// The messages that one connection has carried, without repeats and acknowledgements. Held against the server's own counts,
/// they tell whether any is still on its way.
/// </summary>
/// <param name="Received">Counted once dealt with: queued, stored as a fragment, or dropped.</param>
/// <param name="Listening">False once the connection has ended, and nothing more will be received.</param>
public readonly record struct MessageFlow(long Sent, long Received, bool Listening);

/// <summary>How a handler reaches the rest of the client. The callbacks come on any thread.</summary>
public sealed record HandlerContext
{
    /// <summary>The connection is lost.</summary>
    public Action? Disconnected { get; init; }

    /// <summary>The server has closed a TCP connection, for this reason.</summary>
    public Action<string>? RequestShutdown { get; init; }

    public Func<long, long>? AdjustTimestamp { get; init; }

    /// <summary>Gives up connecting.</summary>
    public CancellationToken Abandoned { get; init; }
}
