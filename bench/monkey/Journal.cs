namespace Vorlesk.Bench;

/// <summary>What the random player has done lately, and what has gone wrong. A fault is told once, and counted always.</summary>
/// <param name="everything">Gets every action, for a fault whose cause lies further back.</param>
sealed class Journal(int seed, TextWriter? everything)
{
    const int Remembered = 30;

    // The event bus and the chat's commands report what was thrown as a mere warning.
    const string Thrown = "Exception";

    /// <summary>The error lines with which the game answers an entry that it refuses. They tell of no fault.</summary>
    static readonly string[] refusals =
    [
        // The shop's "Error purchasing item", for a product that costs more Karma than the player has.
        $"\n{ServiceErrorCode.InsufficientFunds}\n",
    ];

    readonly Queue<string> latest = [];
    readonly HashSet<string> told = [];
    readonly Lock gate = new();

    /// <summary>The latest happening.</summary>
    public string Last { get; private set; } = "";

    public int Actions { get; private set; }

    public int Errors { get; private set; }

    public int Warnings { get; private set; }

    public int Refusals { get; private set; }

    public int Stuck { get; private set; }

    /// <summary>Counts a click, a drag or a key.</summary>
    public void Did(string action)
    {
        Actions++;
        Note(action);
    }

    public void Note(string happening)
    {
        lock (gate)
        {
            everything?.WriteLine($"{Actions} {happening}");

            // A button that is clicked in vain, again and again, would crowd out what led there.
            if (happening == Last)
                return;
            Last = happening;
            latest.Enqueue($"{Actions,8} {happening}");
            if (latest.Count > Remembered)
                latest.Dequeue();
        }
    }

    public void GotStuck(string complaint)
    {
        Stuck++;
        Tell("Stuck", complaint);
    }

    public void Hear(LogLine line)
    {
        if (line.Stream == LogStream.Plain)
            return;
        if (line.Stream == LogStream.Warning && !line.Text.Contains(Thrown))
        {
            Warnings++;
            Tell("Warning", line.Text);
        }
        else if (line.Exception is null && Array.Exists(refusals, line.Text.Contains))
        {
            Refusals++;
        }
        else
        {
            Errors++;
            Tell("Error", line.Text);
        }
    }

    void Tell(string kind, string fault)
    {
        lock (gate)
        {
            // Times, identifiers and amounts do not make it another fault.
            if (!told.Add(string.Concat(fault.Where(letter => !char.IsDigit(letter)))))
                return;
            Console.Error.WriteLine($"{kind} with seed {seed}, at action {Actions}: {fault}");
            if (kind != "Warning")
                Console.Error.WriteLine($"The last actions:\n{string.Join('\n', latest)}\n");
        }
    }
}
