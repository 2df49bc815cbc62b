namespace Vorlesk.StandIn;

/// <summary>
/// What is under way between the servers and the client. On a perfect line that is nothing, since each message is passed on at once.
/// With a delay, each from a server takes between half of it and all, on the game's clock. A lost one comes one to two seconds later,
/// when it has been sent again. None overtakes another on its way. The same play meets the same delays and losses.
/// </summary>
sealed class Transit(TimeProvider time)
{
    public static readonly TimeSpan LongestLoss = TimeSpan.FromSeconds(2);

    readonly long startedAt = time.GetTimestamp();
    readonly PriorityQueue<(Lane Lane, Action PassOn, bool IsAnswer), (TimeSpan Due, long Number)> underWay = new();
    long messages;
    long delayTicks;
    volatile float loss;

    /// <summary>The longest time that a message takes.</summary>
    public TimeSpan Delay
    {
        get => new(Interlocked.Read(ref delayTicks));
        set => Interlocked.Exchange(ref delayTicks, value.Ticks);
    }

    /// <summary>The share of the messages that get lost, on those lanes that lose any.</summary>
    public float Loss
    {
        get => loss;
        set => loss = value;
    }

    public TimeSpan Backlog
    {
        get
        {
            lock (underWay)
            {
                TimeSpan now = time.GetElapsedTime(startedAt);
                return underWay.UnorderedItems.Select(item => item.Priority.Due - now).Append(default).Max();
            }
        }
    }

    /// <summary>False if the message is to be passed on at once.</summary>
    public bool TryHold(Lane lane, Action passOn, bool isAnswer = false)
    {
        lock (underWay)
        {
            TimeSpan now = time.GetElapsedTime(startedAt);
            TimeSpan span = lane.IsIncoming || Delay == default ? default : Delay * (1 + Chance()) / 2;
            if (lane.LosesPackets && Loss > 0 && Chance() < Loss)
                span += LongestLoss * (1 + Chance()) / 2;
            if (span == default && lane.Held == 0)
                return false;
            lane.LastDue = now + span > lane.LastDue ? now + span : lane.LastDue;
            lane.Held++;
            lane.HeldAnswers += isAnswer ? 1 : 0;
            underWay.Enqueue((lane, passOn, isAnswer), (lane.LastDue, messages++));
            return true;

            // The clock stands still within a frame, so the seed does not depend on when a server's thread gets its turn.
            double Chance() => (lane.Chances ??= new Random((int)now.TotalMilliseconds ^ lane.Salt)).NextDouble();
        }
    }

    /// <summary>Passes on what is due, on the thread that runs the world. Hold no lock that a server's thread may want.</summary>
    public void Deliver()
    {
        while (TakeDue() is { } passOn)
            passOn();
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
            return next.PassOn;
        }
    }

    /// <summary>The messages that go one way on one connection. Only the transit changes it.</summary>
    public sealed class Lane
    {
        volatile int heldAnswers;

        /// <summary>What the client sends takes no time unless it gets lost.</summary>
        public bool IsIncoming { get; init; }

        /// <summary>Or both ways would lose the same.</summary>
        public int Salt => IsIncoming ? 0x5EED : 0;

        /// <summary>Set before the first message.</summary>
        public bool LosesPackets { get; set; }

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
