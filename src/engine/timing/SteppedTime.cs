/*
 * Keeps elapsed time and UTC wall time as two tick counters and runs timers by the first. Advance
 * moves both, then fires the due timers on the calling thread. Timers enter and leave the shared
 * list through Change, which locks that list.
 */
namespace Zuvan.Engine;

/// <summary>Real time and a wall clock that stand still until moved. Readable from any thread.</summary>
public sealed class SteppedTime : TimeProvider
{
    readonly List<SteppedTimer> timers = [];
    long elapsedTicks;
    long wallTicks = DateTimeOffset.UtcNow.UtcTicks;

    /// <summary>
    /// One unit is a TimeSpan tick, so Due can add dueTime.Ticks without conversion.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Volatile.Read(ref elapsedTicks);

    public override DateTimeOffset GetUtcNow() => new(Volatile.Read(ref wallTicks), TimeSpan.Zero);

    /// <summary>The timer fires inside the <see cref="Advance"/> that passes its time, at most once in each.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new SteppedTimer(this, () => callback(state));
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>Moves real time and the wall clock together.</summary>
    public void Advance(TimeSpan span)
    {
        Interlocked.Add(ref elapsedTicks, span.Ticks);
        Interlocked.Add(ref wallTicks, span.Ticks);
        if (timers.Count > 0)
            FireTimers();
    }

    /// <summary>
    /// Timers stay as they are, being due by elapsed time.
    /// </summary>
    public void SetWallClock(DateTimeOffset now) => Volatile.Write(ref wallTicks, now.UtcTicks);

    void FireTimers()
    {
        // Copied, because Fire changes the list; the callbacks run outside the lock.
        SteppedTimer[] due;
        lock (timers)
            due = [.. timers.Where(timer => timer.Due <= GetTimestamp())];
        Array.ForEach(due, timer => timer.Fire());
    }

    sealed class SteppedTimer(SteppedTime time, Action callback) : ITimer
    {
        TimeSpan interval;

        public long Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (time.timers)
            {
                Due = time.GetTimestamp() + dueTime.Ticks;
                interval = period;
                time.timers.Remove(this);
                if (dueTime != Timeout.InfiniteTimeSpan)
                    time.timers.Add(this);
            }

            return true;
        }

        public void Fire()
        {
            // Rescheduling first lets a Change or Dispose made by the callback stand. The interval
            // counts from the time reached: a timer with a 1 s period, due at 1 s and advanced
            // from 0 to 3.5 s, fires once and is next due at 4.5 s. Without a positive interval it
            // leaves the list.
            Change(interval > TimeSpan.Zero ? interval : Timeout.InfiniteTimeSpan, interval);
            callback();
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
