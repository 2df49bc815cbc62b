using System.Collections;

namespace Zuvan;

/// <summary>The rows of one list among several in a window. Spare rows are switched off and used again.</summary>
public sealed class RowPool<T>(SceneObject parent, T template) : IReadOnlyList<T>
    where T : Component
{
    readonly List<T> rows = [];

    /// <summary>The rows that show.</summary>
    public int Count { get; private set; }

    public T this[int index] => index < Count ? rows[index] : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>Shows one row for each item, in order.</summary>
    public void Show<TItem>(IEnumerable<TItem> items, Action<T, TItem> fill)
    {
        Count = 0;
        foreach (TItem item in items)
            fill(Add(), item);
        HideSpareRows();
    }

    /// <summary>Shows one more row, which may still hold what it showed before.</summary>
    public T Add()
    {
        if (Count == rows.Count)
            rows.Add(template.Clone(parent));
        T row = rows[Count++];
        row.Owner.Name = template.Owner.Name;
        row.Owner.Active = true;
        return row;
    }

    /// <summary>Makes spare rows ahead of time, so that showing up to so many creates nothing.</summary>
    public void Reserve(int capacity)
    {
        while (rows.Count < capacity)
            rows.Add(template.Clone(parent));
        HideSpareRows();
    }

    public void Clear()
    {
        Count = 0;
        HideSpareRows();
    }

    public IEnumerator<T> GetEnumerator() => rows.Take(Count).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void HideSpareRows()
    {
        for (int i = Count; i < rows.Count; i++)
            rows[i].Owner.Active = false;
    }
}
