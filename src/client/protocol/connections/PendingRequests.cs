namespace Zuvan;

/// <summary>Counts this game's connects and requests that are waiting for a server, on any thread.</summary>
public static class PendingRequests
{
    static readonly GameLocal<int> count = new();

    public static int Count => Volatile.Read(ref count.Value);

    /// <summary>Counts one until the result is disposed.</summary>
    public static Ticket Begin()
    {
        Interlocked.Increment(ref count.Value);
        return default;
    }

    public readonly struct Ticket : IDisposable
    {
        public void Dispose() => Interlocked.Decrement(ref count.Value);
    }
}
