namespace Zuvan;

/// <summary>For a list of which the layout has made a fixed number of rows.</summary>
public static class FixedRows
{
    /// <summary>Fills a row for each item and switches the others off. Items beyond the last row are not shown.</summary>
    public static void ShowEach<TRow, TItem>(this IEnumerable<TRow> rows, IReadOnlyList<TItem> items, Action<TRow, TItem> fill)
        where TRow : Component
    {
        foreach ((int i, TRow row) in rows.Index())
        {
            row.Owner.Active = i < items.Count;
            if (i < items.Count)
                fill(row, items[i]);
        }
    }
}
