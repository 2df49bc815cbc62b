namespace Zuvan;

/// <summary>How long this game's connections wait. Time-outs are real time, whatever the game's clock does.</summary>
[Shared]
public sealed class NetworkTimings
{
    static readonly GameLocal<NetworkTimings> current = new(() => new());

    public static NetworkTimings Current => current.Value;

    /// <summary>For a server to accept a connection, over TCP or reliable UDP.</summary>
    public TimeSpan ConnectTimeout { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>Takes the place of <see cref="ConnectTimeout"/> over reliable UDP, where a dead server refuses nothing.</summary>
    public TimeSpan? RdpConnectTimeout { get; set; }

    /// <summary>For the account, world-login or definitions server to answer.</summary>
    public TimeSpan ReceiveTimeout { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>For a server to make room for what we write. Short, because the main thread waits with it.</summary>
    public TimeSpan SendTimeout { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>Before asking again: in the login queue, for an account still logged in, and after a failed request.</summary>
    public TimeSpan RetryPause { get; set; } = TimeSpan.FromMilliseconds(500);

    /// <summary>Times the connect task's pauses: in the server's queues, and while it awaits the first messages.</summary>
    public TimeProvider PauseClock { get; set; } = TimeProvider.System;

    public RdpOptions Rdp { get; set; } = new();
}
