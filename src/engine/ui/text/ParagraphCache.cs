namespace Zuvan.Engine;

/// <summary>
/// The paragraphs that a game has shown lately, so that a log which gains a line shapes only that line. When the newer of
/// its two generations is full, the older is dropped.
/// </summary>
sealed class ParagraphCache
{
    // Characters a generation: room for a few full chat logs.
    const int Capacity = 400_000;
    const int CostOfEntry = 32;

    static readonly GameLocal<ParagraphCache> current = new(() => new());

    Dictionary<int, Entry> newer = [];
    Dictionary<int, Entry> older = [];
    int used;

    public static ParagraphCache Current => current.Value;

    public Paragraph Get(ReadOnlySpan<char> markup, TextStyle style, bool rich)
    {
        int hash = HashCode.Combine(string.GetHashCode(markup), style, rich);
        if (newer.TryGetValue(hash, out Entry entry) && entry.Matches(markup, style, rich))
            return entry.Paragraph;
        if (!older.TryGetValue(hash, out entry) || !entry.Matches(markup, style, rich))
            entry = new(markup.ToString(), style, rich, new Paragraph(RichText.Parse(markup, style, rich)));

        used += markup.Length + CostOfEntry;
        if (used > Capacity)
        {
            (newer, older) = (older, newer);
            used = 0;
            newer.Clear();
        }

        newer[hash] = entry;
        return entry.Paragraph;
    }

    readonly record struct Entry(string Markup, TextStyle Style, bool Rich, Paragraph Paragraph)
    {
        public bool Matches(ReadOnlySpan<char> markup, TextStyle style, bool rich) =>
            Rich == rich && markup.SequenceEqual(Markup) && Style == style;
    }
}
