using System.Security.Cryptography;
using System.Text;

namespace Vorlesk.StandIn;

/// <summary>One row of a table of definitions.</summary>
public abstract record Definition(int Id)
{
    public DefinitionIcon Icon { get; init; } = DefinitionIcon.None;
}

/// <summary>
/// The definitions of one kind. It sends a client the rows that it lacks or holds in another version, names those that are
/// gone, and serves their icons.
/// </summary>
public abstract class DefinitionTable<TRow>(string kind, IEnumerable<TRow> initialRows) : Feature
    where TRow : Definition
{
    readonly OrderedDictionary<int, TRow> rows = new(initialRows.Select(row => KeyValuePair.Create(row.Id, row)));

    public IReadOnlyList<TRow> Rows => rows.Values;

    /// <summary>The rows whose icons are left out of every answer.</summary>
    public HashSet<int> Withheld { get; } = [];

    /// <summary>The most rows in one answer. The client asks again for the rest.</summary>
    protected virtual int BatchSize => int.MaxValue;

    /// <summary>The kind's key in the count answer.</summary>
    protected virtual string CountKey => kind;

    protected virtual int Count => rows.Count;

    protected virtual string AnswerKind => kind;

    public TRow this[int id] => rows[id];

    public TRow? Find(int id) => rows.GetValueOrDefault(id);

    public void Add(TRow row) => rows.Add(row.Id, row);

    /// <summary>Adds a row, or replaces the one with its identifier.</summary>
    public void Put(TRow row) => rows[row.Id] = row;

    public void Remove(int id) => rows.Remove(id);

    protected internal override void SetUp()
    {
        World.Feature<DefinitionCounts>().Add(CountKey, () => Count);
        OnDefinitions(kind, Answer, AnswerKind);
        OnDefinitions($"{kind}Icon", AnswerIcons);
    }

    /// <summary>The text in which the old form carries a list.</summary>
    protected static string Joined<T>(IEnumerable<T> values) => string.Join(';', values);

    /// <summary>The old form carries fractions as whole thousandths.</summary>
    protected static int Thousandths(float value) => (int)MathF.Round(value * 1000);

    /// <summary>An answer whose entries' keys each begin with the prefix and the entry's index.</summary>
    protected static Props Frame(IEnumerable<Props> entries, string prefix = "i") =>
        new Props { ["all"] = true }.SetList("num", entries, (answer, i, entry) =>
        {
            foreach ((string key, object? value) in entry)
                answer[$"{prefix}{i}{key}"] = value;
        });

    protected static Dictionary<int, long> HeldDates(Props request) =>
        request.Rows("c", "*#").ToDictionary(row => row.Int("iId"), row => row.Long("iDate"));

    /// <summary>The row's own keys, without the prefix. Its identifier, icon and date are added.</summary>
    protected abstract Props Describe(TRow row);

    protected virtual Props Answer(Props request)
    {
        Dictionary<int, long> held = HeldDates(request);
        TRow[] changed = [.. Rows.Where(row => held.GetValueOrDefault(row.Id) != DateOf(row))];
        Props answer = Frame(changed.Take(BatchSize).Select(Entry));
        answer["all"] = changed.Length <= BatchSize;
        answer["toRemove"] = Joined(held.Keys.Where(id => !rows.ContainsKey(id)));
        return answer;
    }

    protected virtual Props AnswerIcons(Props request) => Frame(
        new MessageRow(request).Joined<int>("objs").Except(Withheld).Select(Find).OfType<TRow>()
            .Select(row => Entry(row).SetAll([new("icon2", row.Icon.Image)])));

    /// <summary>The client only hands a date back, so a digest serves: editing a row is enough to update every cache.</summary>
    protected long DateOf(TRow row)
    {
        byte[] contents = Encoding.UTF8.GetBytes(Joined(Describe(row)) + row.Icon.Path + row.Icon.Drawing);
        return BitConverter.ToInt64(SHA256.HashData(contents));
    }

    Props Entry(TRow row) => new(Describe(row)) { ["id"] = row.Id, ["icon"] = row.Icon.Path, ["date"] = DateOf(row) };
}
