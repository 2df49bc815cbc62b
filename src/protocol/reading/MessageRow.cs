namespace Zuvan;

/// <summary>
/// One entry of a list that travels as a count and indexed keys, read by its fields' names as <see cref="Props"/> is by keys.
/// A pattern says how the keys are spelt, with "#" for the index and "*" for the field: "item_#*" has "item_0Name", and
/// "member*#" has "memberName0".
/// </summary>
public readonly struct MessageRow
{
    // Some lists leave out the keys of their empty entries, so a count may exceed the number of keys, but not by much.
    const int LongestSparseList = 1024;

    readonly Props message;
    readonly string before;
    readonly string after;

    /// <summary>An entry that comes alone, and so has no index in its keys.</summary>
    public MessageRow(Props message, string pattern = "*")
        : this(message, pattern, index: 0)
    {
    }

    MessageRow(Props message, string pattern, int index)
    {
        int field = pattern.IndexOf('*');
        if (field < 0)
            throw new ArgumentException($"\"{pattern}\" has no * for the field.", nameof(pattern));
        this.message = message;
        before = pattern[..field];
        after = pattern[(field + 1)..];
        Index = index;
    }

    /// <summary>The entry's place in its list, from 0.</summary>
    public int Index { get; }

    /// <summary>A value of any type.</summary>
    public object? this[string field] => message.Value(Key(field));

    public bool Has(string field) => message.ContainsKey(Key(field));

    public int Int(string field) => Get<int>(field);

    public int Int(string field, int fallback) => Get(field, fallback);

    public long Long(string field) => Get<long>(field);

    public long Long(string field, long fallback) => Get(field, fallback);

    public float Float(string field) => Get<float>(field);

    public bool Bool(string field) => Get<bool>(field);

    public bool Bool(string field, bool fallback) => Get(field, fallback);

    /// <inheritdoc cref="Props.String(string)"/>
    public string String(string field) => message.String(Key(field));

    public string String(string field, string fallback) => Get(field, fallback);

    public Vector3 Vector(string field) => Get<Vector3>(field);

    public OID Oid(string field) => Get<OID>(field);

    /// <inheritdoc cref="Props.OidOrNone"/>
    public OID? OidOrNone(string field) => message.OidOrNone(Key(field));

    public T Get<T>(string field) => message.Get<T>(Key(field));

    /// <inheritdoc cref="Props.Get{T}(string, T)"/>
    public T Get<T>(string field, T fallback) => message.Get(Key(field), fallback);

    /// <summary>A text of joined values. Empty parts are skipped.</summary>
    public List<T> Joined<T>(string field)
        where T : IParsable<T> =>
        [.. String(field).Split(';', StringSplitOptions.RemoveEmptyEntries).Select(part => T.Parse(part, null))];

    /// <summary>
    /// A list inside this entry: its count and its keys are fields of the entry. A negative count is 0, and one that the message
    /// cannot hold is a <see cref="PropertyException"/>.
    /// </summary>
    public List<MessageRow> Rows(string countField, string pattern)
    {
        int count = Int(countField);
        if (count > Math.Max(message.Count, LongestSparseList))
            throw new PropertyException(Key(countField), $"counts {count} entries, more than the message holds");
        return Rows(count, pattern);
    }

    /// <summary>A list whose length is agreed on, and not sent.</summary>
    public List<MessageRow> Rows(int count, string pattern)
    {
        if (!pattern.Contains('#'))
            throw new ArgumentException($"\"{pattern}\" has no # for the index.", nameof(pattern));
        List<MessageRow> rows = [];
        for (int index = 0; index < count; index++)
            rows.Add(new(message, Key(pattern.Replace("#", $"{index}")), index));
        return rows;
    }

    /// <summary>A list of single values, in the fields prefix0, prefix1 and so on.</summary>
    public List<T> List<T>(string countField, string prefix) => Rows(countField, "*#")
        .ConvertAll(row => typeof(T) == typeof(string) ? (T)(object)row.String(prefix) : row.Get<T>(prefix));

    /// <summary>The whole key of a field.</summary>
    public string Key(string field) => before + field + after;

    /// <summary>As in "item_3 of BagInventoryUpdate".</summary>
    public override string ToString() => $"{Key("")} of {message.GetValueOrDefault(ExtensionMessage.SubtypeKey) ?? "a message"}";
}
