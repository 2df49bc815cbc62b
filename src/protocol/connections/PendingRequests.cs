namespace Zuvan;

/// <summary>
/// Counts this game's connects and requests that are waiting for a server, on any thread. A worker that waits for an answer
/// counts once, so nothing that it calls for that counts again.
/// </summary>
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

    /// <summary>Counts a worker's task until it has completed.</summary>
    public static Task<T> Track<T>(Task<T> work)
    {
        Begin();
        work.ContinueWith(
            _ => End(), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        return work;
    }

    /// <summary>
    /// A tracked task's rest, which ends early when abandoned. It waits for no server, so it is not counted meanwhile.
    /// </summary>
    public static async Task Pause(TimeSpan span, CancellationToken abandoned)
    {
        var over = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);

        // Counted again by whoever wakes it, so that there is no moment at which it is awake and uncounted.
        void Wake()
        {
            Begin();
            if (!over.TrySetResult())
                End();
        }

        using ITimer timer = NetworkTimings.Current.PauseClock.CreateTimer(_ => Wake(), null, span, Timeout.InfiniteTimeSpan);
        using CancellationTokenRegistration early = abandoned.Register(Wake);
        End();
        await over.Task.ConfigureAwait(false);
    }

    static void End() => Interlocked.Decrement(ref count.Value);

    public readonly struct Ticket : IDisposable
    {
        public void Dispose() => End();
    }

    /// <summary>
    /// Counted workers that take turns. Only the first in line is waiting for a server, so only that one goes on counting.
    /// </summary>
    public sealed class Line
    {
        int length;

        public void Join()
        {
            if (Interlocked.Increment(ref length) > 1)
                End();
        }

        /// <summary>Counts the next one again. To be called before whoever leaves is no longer counted.</summary>
        public void Leave()
        {
            if (Interlocked.Decrement(ref length) > 0)
                Begin();
        }
    }
}
