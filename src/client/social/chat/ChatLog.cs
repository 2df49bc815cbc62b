namespace Zuvan;

/// <summary>Finished lines of rich text, oldest first. A line keeps its number when older ones go.</summary>
[Shared]
public sealed class ChatLog
{
    readonly List<string> lines = [];

    public IReadOnlyList<string> Lines => lines;

    /// <summary>The number of the oldest line.</summary>
    public long Start { get; private set; }

    /// <summary>The number that the next line will get.</summary>
    public long End => Start + lines.Count;

    public string this[long number] => lines[(int)(number - Start)];

    public void Add(string line) => lines.Add(line);

    public void TrimTo(int count)
    {
        int surplus = Math.Clamp(lines.Count - count, 0, lines.Count);
        lines.RemoveRange(0, surplus);
        Start += surplus;
    }

    public void Clear() => TrimTo(0);
}
