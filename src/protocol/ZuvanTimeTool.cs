namespace Zuvan;

/// <summary>The millisecond clock of the network and the world. It never runs backwards, and is safe from any thread.</summary>
public static class ZuvanTimeTool
{
    static readonly GameLocal<long> timeOverride = new();

    /// <summary>Pins the clock while it is not 0.</summary>
    public static long TimeOverride
    {
        get => Volatile.Read(ref timeOverride.Value);
        set => Volatile.Write(ref timeOverride.Value, value);
    }

    /// <summary>Milliseconds since the device started, from a 64-bit counter that does not wrap.</summary>
    public static long CurrentTime
    {
        get
        {
            if (TimeOverride is not 0 and var pinned)
                return pinned;
            TimeProvider time = Game.IsRunning ? Game.Current.Platform.Time : TimeProvider.System;
            return time.GetElapsedTime(0).Ticks / TimeSpan.TicksPerMillisecond;
        }
    }

    /// <summary>A span as the servers send it, in the seconds that the game counts in.</summary>
    public static float ToSeconds(long milliseconds) => milliseconds / 1000f;
}
