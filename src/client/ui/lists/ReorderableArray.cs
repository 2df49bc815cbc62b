/*
 * Extends Collection<T> with copies of the whole list; the length it takes is a starting capacity,
 * so a new list is still empty.
 */
using System.Collections.ObjectModel;

namespace Zuvan;

/// <summary>An authored list whose order matters.</summary>
public class ReorderableArray<T>(int length) : Collection<T>(new List<T>(length))
{
    public ReorderableArray()
        : this(0)
    {
    }

    public int Length => Count;

    public bool IsReadOnly => Items.IsReadOnly;

    public List<T> Clone() => [.. this];

    public T[] ToArray() => [.. this];

    /// <summary>Replaces the elements.</summary>
    public void CopyFrom(IEnumerable<T> value)
    {
        // Copied before the clear, so that a list given itself doesn't lose its elements.
        List<T> elements = [.. value];
        Clear();
        elements.ForEach(Add);
    }
}
