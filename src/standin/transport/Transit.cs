namespace Vorlesk.StandIn;

/// <summary>
/// What the servers have sent and the client has yet to get. Without a delay that is nothing, since each message is written at
/// once. With one, each takes between half of it and all, on the game's clock, and none overtakes another on its connection.
/// The same play meets the same delays.
/// </summary>
sealed class Transit(TimeProvider time)
{
    readonly long startedAt = time.GetTimestamp();
    readonly PriorityQueue<(Lane Lane, Action Write, bool IsAnswer), (TimeSpan Due, long Number)> underWay = new();
    long messages;
    long delayTicks;

    /// <summary>The longest time that a message takes.</summary>
    public TimeSpan Delay
    {
        get => new(Interlocked.Read(ref delayTicks));
        set => Interlocked.Exchange(ref delayTicks, value.Ticks);
    }

    /// <summary>False if the message is to be written at once.</summary>
    public bool TryHold(Lane lane, Action write, bool isAnswer)
    {
        lock (underWay)
        {
            if (Delay == TimeSpan.Zero && lane.Held == 0)
                return false;

            // The clock stands still within a frame, so the seed does not depend on when a server's thread gets its turn.
            TimeSpan now = time.GetElapsedTime(startedAt);
            lane.Chances ??= new Random((int)now.TotalMilliseconds);
            TimeSpan due = now + Delay * (1 + lane.Chances.NextDouble()) / 2;
            lane.LastDue = due > lane.LastDue ? due : lane.LastDue;
            lane.Held++;
            lane.HeldAnswers += isAnswer ? 1 : 0;
            underWay.Enqueue((lane, write, isAnswer), (lane.LastDue, messages++));
            return true;
        }
    }

    /// <summary>Writes what is due, on the thread that runs the world. Hold no lock that a server's thread may want.</summary>
    public void Deliver()
    {
        while (TakeDue() is { } write)
            write();
    }

    Action? TakeDue()
    {
        lock (underWay)
        {
            if (!underWay.TryPeek(out var next, out var place) || place.Due > time.GetElapsedTime(startedAt))
                return null;
            underWay.Dequeue();
            next.Lane.Held--;
            next.Lane.HeldAnswers -= next.IsAnswer ? 1 : 0;
            return next.Write;
        }
    }

    /// <summary>The messages of one connection. Only the transit changes it.</summary>
    public sealed class Lane
    {
        volatile int heldAnswers;

        public Random? Chances { get; set; }

        public TimeSpan LastDue { get; set; }

        public int Held { get; set; }

        public int HeldAnswers
        {
            get => heldAnswers;
            set => heldAnswers = value;
        }
    }
}
