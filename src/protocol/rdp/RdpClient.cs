using System.Net;

namespace Zuvan;

/// <summary>Opens reliable-UDP connections, and ignores datagrams from anyone else.</summary>
public sealed class RdpClient(IPEndPoint local, RdpOptions? options = null) : ZuvanRdpConnectionManager(local, options)
{
    public RdpClient(int localPort, RdpOptions? options = null)
        : this(new IPEndPoint(IPAddress.Any, localPort), options)
    {
    }

    /// <summary>Waits until the connection is open. Fails if the peer refuses or the time runs out.</summary>
    public ZuvanRdpConnection Connect(IPEndPoint remote, int millisecondsTimeout = Timeout.Infinite)
    {
        ZuvanRdpConnection connection = GetConnection(remote, passive: false);
        ZuvanLogger.LogInfoMessage($"Created connection to: {remote}");
        try
        {
            return connection.WaitForState(ConnectionState.Open, millisecondsTimeout)
                ? connection
                : throw new TimeoutException($"No answer from {remote} within {millisecondsTimeout} ms");
        }
        catch
        {
            ReleaseConnection(connection);
            throw;
        }
    }
}
