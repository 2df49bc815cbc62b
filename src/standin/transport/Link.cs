using System.Net.Sockets;

namespace Vorlesk.StandIn;

/// <summary>A server's end of one connection, carrying whole messages.</summary>
abstract class Link : IDisposable
{
    long sent;
    long handled;

    public MessageCounts Counts => new(Interlocked.Read(ref handled), Interlocked.Read(ref sent));

    public virtual int LongestMessage => int.MaxValue;

    public static bool IsConnectionFault(Exception e) => e is IOException or SocketException or ObjectDisposedException;

    /// <summary>Each message as it arrives, until the connection ends.</summary>
    public abstract IEnumerable<byte[]> ReceiveAll();

    /// <summary>A message for a client that has gone is dropped: its reader ends the session.</summary>
    public void Send(byte[] message)
    {
        Interlocked.Increment(ref sent);
        try
        {
            Write(message);
        }
        catch (Exception e) when (IsConnectionFault(e))
        {
            Dispose();
        }
    }

    /// <summary>Counts a received message, once all that answers it has been sent.</summary>
    public void CountHandled() => Interlocked.Increment(ref handled);

    public abstract void Dispose();

    protected abstract void Write(byte[] message);
}

/// <summary>How many messages a server has dealt with, and how many it has sent.</summary>
public readonly record struct MessageCounts(long Handled, long Sent);
