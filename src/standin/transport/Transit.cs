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
    bool hurries;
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
            if ((Delay == TimeSpan.Zero || (hurries && isAnswer)) && lane.Held == 0)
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

    /// <summary>
    /// While the game's own thread waits for an answer, its clock stands still and nothing gets due. So the answers are written
    /// at once, also the one that a worker may be waiting for on the same connection.
    /// </summary>
    public void Hurry(bool hurries)
    {
        List<Action> answers = [];
        lock (underWay)
        {
            this.hurries = hurries;
            if (hurries && underWay.Count > 0)
            {
                var all = underWay.UnorderedItems.OrderBy(item => item.Priority).ToList();
                underWay.Clear();
                foreach (var (message, place) in all)
                {
                    if (message.IsAnswer && message.Lane.Held == message.Lane.HeldAnswers)
                        answers.Add(Release(message));
                    else
                        underWay.Enqueue(message, place);
                }
            }
        }

        answers.ForEach(write => write());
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
            return Release(underWay.Dequeue());
        }
    }

    static Action Release((Lane Lane, Action Write, bool IsAnswer) message)
    {
        message.Lane.Held--;
        message.Lane.HeldAnswers -= message.IsAnswer ? 1 : 0;
        return message.Write;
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
