namespace Zuvan;

/// <summary>What a connection manager gives each of its connections. Spans are real time, not the game's clock.</summary>
public sealed record RdpOptions
{
    /// <summary>The most segments that the peer may have outstanding.</summary>
    public int RcvMax { get; init; } = ZuvanRdpConnectionManager.DefaultRcvMax;

    /// <summary>The largest segment that the peer may send, in bytes.</summary>
    public int RbufMax { get; init; } = ZuvanRdpConnectionManager.DefaultRbufMax;

    /// <summary>Whether the reader gets messages strictly in the order they were sent.</summary>
    public bool Sequenced { get; init; } = ZuvanRdpConnectionManager.DefaultSequenced;

    public TimeSpan TickInterval { get; init; } = TimeSpan.FromSeconds(1);

    public TimeSpan RetransmissionTimeout { get; init; } = TimeSpan.FromSeconds(1);

    public TimeSpan CloseWaitTimeout { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>Called, on any thread, when a connection turns out to be lost as it is used.</summary>
    public Action? Disconnected { get; init; }
}
