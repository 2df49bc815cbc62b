namespace Zuvan;

/// <summary>Many readers or one writer. A waiting writer keeps new readers out. Not re-entrant.</summary>
public sealed class ZuvanReadWriteLock
{
    readonly object monitor = new();
    int readerCount;
    int writerCount;
    int writersWaiting;

    public void BeginRead()
    {
        lock (monitor)
        {
            while (writerCount != 0 || writersWaiting != 0)
                Monitor.Wait(monitor);
            readerCount++;
        }
    }

    public void EndRead() => Leave(ref readerCount);

    public void BeginWrite()
    {
        lock (monitor)
        {
            writersWaiting++;
            while (readerCount != 0 || writerCount != 0)
                Monitor.Wait(monitor);
            writerCount = 1;
            writersWaiting--;
        }
    }

    public void EndWrite() => Leave(ref writerCount);

    /// <summary>Holds the lock as a reader until the result is disposed.</summary>
    public Hold Reading()
    {
        BeginRead();
        return new(this, writing: false);
    }

    /// <summary>Holds the lock as the writer until the result is disposed.</summary>
    public Hold Writing()
    {
        BeginWrite();
        return new(this, writing: true);
    }

    void Leave(ref int holders)
    {
        lock (monitor)
        {
            holders--;
            Monitor.PulseAll(monitor);
        }
    }

    public readonly ref struct Hold(ZuvanReadWriteLock owner, bool writing)
    {
        public void Dispose()
        {
            if (writing)
                owner.EndWrite();
            else
                owner.EndRead();
        }
    }
}
