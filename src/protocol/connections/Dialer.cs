using System.Net;
using System.Net.Sockets;

namespace Zuvan;

/// <summary>Finding and reaching a server, as every connection does it.</summary>
public static class Dialer
{
    /// <summary>The host itself if it is an address, else its first IPv4 address, if any. Fails if the look-up does.</summary>
    public static IPAddress? GetIPv4Address(string host, CancellationToken abandoned = default) =>
        IPAddress.TryParse(host, out var address)
            ? address
            : Array.Find(LookUp(host, abandoned), found => found.AddressFamily == AddressFamily.InterNetwork);

    /// <summary>None if the server cannot be reached, with a warning unless this is done quietly.</summary>
    public static TcpClient? Connect(string host, int port, bool quietly = false, CancellationToken abandoned = default) =>
        ConnectAsync(host, port, quietly, abandoned).GetAwaiter().GetResult();

    public static async Task<TcpClient?> ConnectAsync(
        string host, int port, bool quietly = false, CancellationToken abandoned = default)
    {
        TcpClient client;
        try
        {
            client = await TcpChannel.ConnectAsync(host, port, abandoned).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            if (!quietly && !abandoned.IsCancellationRequested)
                ZuvanLogger.LogWarning($"Failed to connect to login server at {host}:{port} - {e.Message}");
            return null;
        }

        ZuvanLogger.LogInfoMessage("Connected to login server");
        try
        {
            client.Client.ReceiveTimeout = (int)NetworkTimings.Current.ReceiveTimeout.TotalMilliseconds;
        }
        catch (SocketException e)
        {
            ZuvanLogger.LogWarning($"Tcp connection does not support receive timeout {e}");
        }

        return client;
    }

    /// <summary>
    /// The second try comes from another local port, where the server cannot mistake it for an earlier connection.
    /// </summary>
    public static NetworkHelperStatus ConnectTwice(Func<NetworkHelperStatus> connect, CancellationToken abandoned)
    {
        NetworkHelperStatus status = connect();
        return status == NetworkHelperStatus.Success || abandoned.IsCancellationRequested ? status : connect();
    }

    // The look-up heeds no token once it has begun, so the wait for it must.
    static IPAddress[] LookUp(string host, CancellationToken abandoned) =>
        Dns.GetHostAddressesAsync(host, abandoned).WaitAsync(abandoned).GetAwaiter().GetResult();
}
