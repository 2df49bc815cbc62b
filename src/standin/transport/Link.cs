using System.Net.Sockets;

namespace Vorlesk.StandIn;

/// <summary>A server's end of one connection, carrying whole messages.</summary>
abstract class Link : IDisposable
{
    readonly Transit.Lane lane = new(), incoming = new() { IsIncoming = true };
    long sent;
    long handled;

    public MessageCounts Counts => new(Interlocked.Read(ref handled), Interlocked.Read(ref sent));

    /// <summary>The answers that the client still waits for because they are under way.</summary>
    public int AnswersUnderWay => lane.HeldAnswers is var held and > 0 && !HasHungUp ? held : 0;

    public virtual int LongestMessage => int.MaxValue;

    /// <summary>Set before the link is served.</summary>
    public Transit Transit { get; set; } = null!;

    /// <summary>Whether the transit may lose what goes either way. Set before anything does.</summary>
    public bool LosesPackets
    {
        set => lane.LosesPackets = incoming.LosesPackets = value;
    }

    /// <summary>Whether the client has closed the connection, even if no thread has noticed yet.</summary>
    protected virtual bool HasHungUp => false;

    public static bool IsConnectionFault(Exception e) => e is IOException or SocketException or ObjectDisposedException;

    /// <summary>Each message as it arrives, until the connection ends.</summary>
    public abstract IEnumerable<byte[]> ReceiveAll();

    /// <summary>A message for a client that has gone is dropped: its reader ends the session.</summary>
    public void Send(byte[] message, bool isAnswer = false) => Carry(isAnswer: isAnswer, write: () =>
    {
        Interlocked.Increment(ref sent);
        Attempt(() => Write(message));
    });

    /// <summary>Writes in turn: now, or when all that is under way has arrived and so has this. True if it has to wait.</summary>
    /// <param name="isAnswer">Whether a thread of the client does nothing until it has this.</param>
    public bool Carry(Action write, bool isAnswer)
    {
        bool isHeld = Transit.TryHold(lane, write, isAnswer);
        if (!isHeld)
            write();
        return isHeld;
    }

    /// <summary>
    /// Handles a message from the client: now, or when all that was lost has arrived and so has this. What is on its way when the
    /// connection ends never arrives.
    /// </summary>
    public void Take(Action handle)
    {
        if (!Transit.TryHold(incoming, () => HandleLate(handle)))
            handle();
    }

    /// <summary>Ends the connection, once the client has got all that was sent.</summary>
    public void Close() => Carry(Dispose, isAnswer: false);

    /// <summary>Counts a received message, once all that answers it has been sent, or it is held up.</summary>
    public void CountHandled() => Interlocked.Increment(ref handled);

    public abstract void Dispose();

    void HandleLate(Action handle)
    {
        if (!HasHungUp)
            handle();
    }

    protected void Attempt(Action write)
    {
        try
        {
            write();
        }
        catch (Exception e) when (IsConnectionFault(e))
        {
            Dispose();
        }
    }

    protected abstract void Write(byte[] message);
}

/// <summary>How many messages a server has dealt with, and how many it has sent.</summary>
public readonly record struct MessageCounts(long Handled, long Sent);
