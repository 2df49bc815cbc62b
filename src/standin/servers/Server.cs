using System.Net.Sockets;

namespace Vorlesk.StandIn;

/// <summary>A server on one port, which can be taken down and brought back to see how the client copes.</summary>
public abstract class Server : IDisposable
{
    const int PortAttempts = 20;

    Listener[] listeners = [];

    public int Port => listeners[0].Port;

    public bool IsRunning => listeners[0].IsOpen;

    /// <summary>Over all the clients that are connected now.</summary>
    public MessageCounts Counts => listeners.SelectMany(listener => listener.Links).Select(link => link.Counts)
        .Aggregate(default(MessageCounts), (sum, next) => new(sum.Handled + next.Handled, sum.Sent + next.Sent));

    /// <summary>Drops every client, and answers no new one.</summary>
    public void Stop() => Array.ForEach(listeners, listener => listener.Close());

    public void Start() => Array.ForEach(listeners, listener => listener.Open(Port));

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Array.ForEach(listeners, listener => listener.Dispose());
    }

    /// <summary>Opens all listeners on one port number, which is free for the first but may not be for the others.</summary>
    private protected void Listen(params Listener[] all)
    {
        listeners = all;
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                all[0].Open(port: 0);
                Array.ForEach(all[1..], listener => listener.Open(Port));
                return;
            }
            catch (SocketException e) when (e.SocketErrorCode == SocketError.AddressAlreadyInUse && attempt < PortAttempts)
            {
                // Draw another.
            }
        }
    }
}
