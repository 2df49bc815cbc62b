using System.Diagnostics.CodeAnalysis;

namespace Zuvan;

/// <summary>
/// The property dictionary that carries all server data, in insertion order. Types are exact: an int32 is not an int64.
/// A read without a fallback needs its key; a read with one accepts a missing key or an absent value. A value of the wrong
/// type is always a <see cref="PropertyException"/> that names the key.
/// </summary>
[Shared]
public class Props : OrderedDictionary<string, object?>
{
    public Props()
    {
    }

    /// <summary>A shallow copy.</summary>
    public Props(IEnumerable<KeyValuePair<string, object?>> entries) => SetAll(entries);

    /// <summary>The comparer sees every key that is asked for, whether or not it is there.</summary>
    internal Props(IEqualityComparer<string> keyComparer)
        : base(keyComparer)
    {
    }

    public int Int(string key) => Get<int>(key);

    public int Int(string key, int fallback) => Get(key, fallback);

    public long Long(string key) => Get<long>(key);

    public long Long(string key, long fallback) => Get(key, fallback);

    public float Float(string key) => Get<float>(key);

    public float Float(string key, float fallback) => Get(key, fallback);

    public bool Bool(string key) => Get<bool>(key);

    public bool Bool(string key, bool fallback) => Get(key, fallback);

    /// <summary>Servers send an unset text as an absent value, which reads as empty.</summary>
    public string String(string key) => Value(key) is { } value ? Cast<string>(key, value) : "";

    [return: NotNullIfNotNull(nameof(fallback))]
    public string? String(string key, string? fallback) => Get(key, fallback);

    public Vector3 Vector(string key) => Get<Vector3>(key) is var vector && float.IsFinite(vector.LengthSquared())
        ? vector
        : throw new PropertyException(key, "is not finite");

    public OID Oid(string key) => Get<OID>(key);

    /// <summary>None when the key is missing or names no object.</summary>
    public OID? OidOrNone(string key) => Get<OID?>(key, null);

    public T Get<T>(string key) => Cast<T>(key, Value(key));

    /// <summary>
    /// With a nullable type and null, this tells whether the value came: <c>Get&lt;int?&gt;("level", null)</c>.
    /// </summary>
    public T Get<T>(string key, T fallback) =>
        TryGetValue(key, out object? value) && value is not null ? Cast<T>(key, value) : fallback;

    /// <summary>
    /// Never throws: a value of another type counts as missing. For what is only shown, where a bad value must not cost the rest.
    /// </summary>
    public T Usable<T>(string key, T fallback) => this.GetValueOrDefault(key) is T value ? value : fallback;

    /// <summary>As <see cref="Usable"/>, but false for none.</summary>
    public bool TryGet<T>(string key, [MaybeNullWhen(false)] out T value)
    {
        if (TryGetValue(key, out object? found) && found is T typed)
        {
            value = typed;
            return true;
        }

        value = default;
        return false;
    }

    /// <summary>The members of a list, linked list or set, each of which must be a <typeparamref name="T"/>.</summary>
    public List<T> Items<T>(string key) => [.. Get<ICollection<object?>>(key).Select(item => Cast<T>(key, item))];

    /// <summary>The entries of an indexed list: <c>Rows("numItems", "item_#*")</c>. See <see cref="MessageRow"/>.</summary>
    public List<MessageRow> Rows(string countKey, string pattern) => new MessageRow(this).Rows(countKey, pattern);

    /// <inheritdoc cref="MessageRow.Rows(int, string)"/>
    public List<MessageRow> Rows(int count, string pattern) => new MessageRow(this).Rows(count, pattern);

    /// <summary>The values under prefix0, prefix1 and so on.</summary>
    public List<T> List<T>(string countKey, string prefix) => new MessageRow(this).List<T>(countKey, prefix);

    /// <summary>Writes the count, then lets each entry write its indexed keys.</summary>
    public Props SetList<T>(string countKey, IEnumerable<T> entries, Action<Props, int, T> writeEntry)
    {
        T[] all = [.. entries];
        this[countKey] = all.Length;
        for (int i = 0; i < all.Length; i++)
            writeEntry(this, i, all[i]);
        return this;
    }

    /// <summary>Writes the count, then the values under prefix0, prefix1 and so on.</summary>
    public Props SetList<T>(string countKey, string prefix, IEnumerable<T> values) =>
        SetList(countKey, values, (props, i, value) => props[prefix + i] = value);

    /// <summary>Adds or replaces each entry.</summary>
    public Props SetAll(IEnumerable<KeyValuePair<string, object?>> entries)
    {
        foreach ((string key, object? value) in entries)
            this[key] = value;
        return this;
    }

    public override string ToString() => EncodedObjectIO.FormatEncodedObject(this);

    static T Cast<T>(string key, object? value) => value is T typed
        ? typed
        : throw new PropertyException(
            key, $"holds {value?.GetType().Name ?? "nothing"}, not {(Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T)).Name}");

    internal object? Value(string key) =>
        TryGetValue(key, out object? value) ? value : throw new PropertyException(key, "is missing");
}

/// <summary>A message lacks a property, or has it in another form than its reader needs.</summary>
public sealed class PropertyException(string key, string problem) : FormatException($"Property \"{key}\" {problem}.")
{
    public string Key { get; } = key;
}
