using System.Net.NetworkInformation;

namespace Zuvan.Desktop;

/// <summary>Echo requests. Where the system allows an ordinary user none, every one simply goes unanswered.</summary>
public static class NetworkPing
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    /// <summary>Runs on the pool, since looking the host up can block.</summary>
    public static Task<int?> Send(string host) => Task.Run<int?>(async () =>
    {
        try
        {
            using var ping = new Ping();
            PingReply reply = await ping.SendPingAsync(host, patience);
            return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : null;
        }
        catch (Exception e) when (e is PingException or PlatformNotSupportedException or ArgumentException)
        {
            return null;
        }
    });
}
