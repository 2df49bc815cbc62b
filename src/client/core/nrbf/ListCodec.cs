/*
 * Stores a List or LinkedList as an array whose elements go through the element type's codec.
 * Write only refers to the array; WriteArray puts out its contents.
 */
namespace Zuvan;

/// <summary>A list is stored as an array.</summary>
sealed class ListCodec<TList, T> : NrbfCodec<TList>, INrbfArray
    where TList : class, ICollection<T>, new()
{
    readonly NrbfCodec<T> elements = NrbfCodec<T>.Instance;

    public override void Write(NrbfWriter writer, TList value) => writer.ReferToArray(this, value);

    public void WriteArray(NrbfWriter writer, int id, object collection) =>
        elements.WriteArray(writer, id, (ICollection<T>)collection);

    public override TList Read(object? value, NrbfReader reader)
    {
        // The element codec reads the whole array, so primitive elements need no record each.
        T[] stored = elements.ReadArray(value, reader);
        var list = new TList();
        (list as List<T>)?.Capacity = stored.Length;
        foreach (T element in stored)
            list.Add(element);
        return list;
    }

    /// <summary>
    /// Compares contents in order, and GetHashCode combines elements in the same order, so equal
    /// lists hash alike. An empty list gives 0.
    /// </summary>
    bool IEqualityComparer<object>.Equals(object? a, object? b) => ((ICollection<T>)a!).SequenceEqual((ICollection<T>)b!);

    public int GetHashCode(object collection) => ((ICollection<T>)collection).Aggregate(0, HashCode.Combine);
}
