namespace Zuvan.Engine;

/// <summary>Real time and a wall clock that stand still until moved. Readable from any thread.</summary>
public sealed class SteppedTime : TimeProvider
{
    long elapsedTicks;
    long wallTicks = DateTimeOffset.UtcNow.UtcTicks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Volatile.Read(ref elapsedTicks);

    public override DateTimeOffset GetUtcNow() => new(Volatile.Read(ref wallTicks), TimeSpan.Zero);

    /// <summary>Moves real time and the wall clock together.</summary>
    public void Advance(TimeSpan span)
    {
        Interlocked.Add(ref elapsedTicks, span.Ticks);
        Interlocked.Add(ref wallTicks, span.Ticks);
    }

    public void SetWallClock(DateTimeOffset now) => Volatile.Write(ref wallTicks, now.UtcTicks);
}
