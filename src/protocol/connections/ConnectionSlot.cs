namespace Zuvan;

/// <summary>
/// The place of one connection that workers open and anyone may close. Closing also abandons a connect that is still under
/// way, so that it cannot fill the place afterwards.
/// </summary>
sealed class ConnectionSlot<T> : IDisposable
    where T : class, IDisposable
{
    readonly Lock gate = new();
    CancellationTokenSource attempt = new();
    volatile T? current;
    bool disposed;

    public T? Current => current;

    /// <summary>To be taken before connecting. The next close cancels it.</summary>
    public CancellationToken Attempt
    {
        get
        {
            lock (gate)
                return attempt.Token;
        }
    }

    /// <summary>
    /// Puts a connection, or none, in place of the one before. If its attempt was abandoned it is closed instead.
    /// </summary>
    public bool Hold(T? connection, CancellationToken madeUnder)
    {
        bool wanted;
        T? unwanted = connection;
        lock (gate)
        {
            wanted = !disposed && madeUnder == attempt.Token;
            if (wanted)
            {
                unwanted = current;
                current = connection;
            }
        }

        unwanted?.Dispose();
        return wanted;
    }

    /// <summary>False if there was no connection.</summary>
    public bool Close()
    {
        T? closing;
        CancellationTokenSource abandoned;
        lock (gate)
        {
            closing = current;
            current = null;
            abandoned = attempt;
            if (!disposed)
                attempt = new();
        }

        abandoned.Cancel();
        closing?.Dispose();
        return closing is not null;
    }

    /// <summary>Closes for good: every later attempt is abandoned from the start.</summary>
    public void Dispose()
    {
        lock (gate)
            disposed = true;
        Close();
    }
}
