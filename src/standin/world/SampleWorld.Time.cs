namespace Vorlesk.StandIn;

public sealed partial class SampleWorld
{
    readonly TimeProvider clock;
    readonly long startedAt;
    readonly PriorityQueue<Action, (double Due, long Order)> timers = new();
    long timersStarted;
    long lastTimestamp;

    /// <summary>Seconds since the world began, as of the last tick.</summary>
    public double Now { get; private set; }

    public DateTimeOffset WallClock => clock.GetUtcNow();

    public void After(double seconds, Action action) => timers.Enqueue(action, (Now + seconds, timersStarted++));

    public void Every(double seconds, Action action) => After(seconds, () =>
    {
        Every(seconds, action);
        action();
    });

    /// <summary>The time in milliseconds, and always above the last one: a client ignores a move that is not newer.</summary>
    public long NextTimestamp() => lastTimestamp = Math.Max(lastTimestamp + 1, (long)(Now * 1000));

    internal void Tick()
    {
        double before = Now;
        Now = clock.GetElapsedTime(startedAt).TotalSeconds;
        float seconds = (float)(Now - before);
        foreach (WorldObject each in objects.Values)
            each.Advance(seconds);

        // A timer that is started by another waits for the next tick, however short it is.
        long startedBefore = timersStarted;
        while (timers.TryPeek(out _, out var next) && next.Due <= Now && next.Order < startedBefore)
            Guard(timers.Dequeue());
        Notify(feature => feature.OnTick(seconds));
    }
}
