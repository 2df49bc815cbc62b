using System.Net.Sockets;

namespace Vorlesk.StandIn;

/// <summary>A server on one port, which can be taken down and brought back to see how the client copes.</summary>
public abstract class Server : IDisposable
{
    const int PortAttempts = 200;

    readonly Transit transit;
    Listener[] listeners = [];

    private protected Server(Transit transit) => this.transit = transit;

    public int Port => listeners[0].Port;

    public bool IsRunning => listeners[0].IsOpen;

    /// <summary>The answers that clients wait for and that are late on purpose.</summary>
    public int AnswersUnderWay => listeners.SelectMany(listener => listener.Links).Sum(link => link.AnswersUnderWay);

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

    /// <summary>Opens all listeners on the next port number that is free for them all.</summary>
    private protected void Listen(params Listener[] all)
    {
        listeners = all;
        Array.ForEach(all, listener => listener.Transit = transit);
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                int port = Ports.Next();
                Array.ForEach(all, listener => listener.Open(port));
                return;
            }
            catch (SocketException) when (attempt < PortAttempts)
            {
                // Taken or reserved: try the next.
            }
        }
    }
}
