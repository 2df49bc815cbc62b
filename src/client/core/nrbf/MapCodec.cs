/*
 * Stores a map as an outer array that refers to a key array and a value array, which ListCodec
 * writes. Reading pairs the two by index and rejects anything that would not give a proper map.
 * For example, {a: 1, b: 2} becomes [[a, b], [1, 2]].
 */
using System.Formats.Nrbf;

namespace Zuvan;

/// <summary>A map is stored as an array of two arrays, its keys and its values, both in the map's order.</summary>
sealed class MapCodec<TMap, TKey, TValue> : NrbfCodec<TMap>, INrbfArray
    where TMap : class, IDictionary<TKey, TValue>, new()
    where TKey : notnull
{
    readonly ListCodec<List<TKey>, TKey> keyList = new();
    readonly ListCodec<List<TValue>, TValue> valueList = new();

    public override void Write(NrbfWriter writer, TMap value) => writer.ReferToArray(this, value);

    public void WriteArray(NrbfWriter writer, int id, object collection)
    {
        var map = (TMap)collection;
        writer.Begin(SerializationRecordType.ArraySingleObject, id);
        // The outer length, which Read insists on.
        writer.Write(2);
        // Keys must precede values, since Read tells them apart only by position.
        writer.ReferToArray(keyList, map.Keys);
        writer.ReferToArray(valueList, map.Values);
    }

    public override TMap Read(object? value, NrbfReader reader)
    {
        if (reader.Elements<SerializationRecord>(value) is not [var keyArray, var valueArray])
            throw NrbfReader.Unexpected(value, typeof(TMap));
        TKey[] keys = NrbfCodec<TKey>.Instance.ReadArray(keyArray, reader);
        TValue[] values = NrbfCodec<TValue>.Instance.ReadArray(valueArray, reader);
        // Unequal lengths would leave keys without values, or the reverse.
        if (keys.Length != values.Length)
            throw NrbfReader.Unexpected(value, typeof(TMap));

        var map = new TMap();
        (map as OrderedDictionary<TKey, TValue>)?.EnsureCapacity(keys.Length);
        for (int i = 0; i < keys.Length; i++)
        {
            // TryAdd refuses a repeated key, so a duplicate fails the read instead of silently
            // replacing the earlier value.
            if (keys[i] is null || !map.TryAdd(keys[i], values[i]))
                throw NrbfReader.Unexpected(keys[i], typeof(TKey));
        }

        return map;
    }

    /// <summary>
    /// Maps match by reference, unlike lists, so two maps with equal contents remain distinct.
    /// </summary>
    bool IEqualityComparer<object>.Equals(object? a, object? b) => ReferenceEquals(a, b);

    public int GetHashCode(object collection) => collection.GetHashCode();
}
