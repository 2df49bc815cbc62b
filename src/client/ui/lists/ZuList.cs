namespace Zuvan;

/// <summary>
/// A window with one list, whose cells are reused as it shrinks and grows. A list that is only a part of a window derives
/// from it too, and is never shown or hidden by itself.
/// </summary>
public abstract class ZuList<T> : ZuvanWindow
    where T : Component
{
    public GridLayout? grid;

    /// <summary>Where the cells go; it outranks <see cref="grid"/>.</summary>
    public SceneObject gridTransform = null!;

    public T cellPrefab = null!;

    public readonly List<T> cells = [];
    public readonly List<T> pooledCells = [];

    /// <summary>Something has gone since the list was drawn, or has come back.</summary>
    protected bool IsOutdated => showing && cells.Count != NumberOfCells();

    public abstract int NumberOfCells();

    public abstract void UpdateCell(int index, T cell);

    public void Refresh()
    {
        int count = Math.Max(NumberOfCells(), 0);
        while (cells.Count < count)
            AddCell();

        // The last one goes, so that whoever takes row after row in the same place goes on clicking the same cell.
        while (cells.Count > count)
            PushPooledCell(cells.Count - 1);
        ReloadCells();
    }

    public void AddCell()
    {
        T cell = pooledCells.Count > 0 ? PopPooledCell() : cellPrefab.Clone(gridTransform ?? grid?.Owner);
        cell.Owner.Name = $"C{cells.Count}";
        cell.Owner.LocalScale = Vector3.One;
        cell.Owner.MakeLastSibling();
        cells.Add(cell);
    }

    public void RemoveAllCells()
    {
        while (cells.Count > 0)
            PushPooledCell(0);
    }

    public void ClearAllCells()
    {
        cells.Clear();
        pooledCells.Clear();
        Empty(grid?.Owner);
        Empty(gridTransform);
    }

    public void ReloadCells()
    {
        for (int i = 0; i < cells.Count; i++)
            UpdateCell(i, cells[i]);
    }

    public void PushPooledCell(int cellIndex)
    {
        T cell = cells[cellIndex];
        cell.Owner.Active = false;
        pooledCells.Add(cell);
        cells.RemoveAt(cellIndex);
    }

    public T PopPooledCell()
    {
        T cell = pooledCells[0];
        pooledCells.RemoveAt(0);
        cell.Owner.Active = true;
        return cell;
    }

    static void Empty(SceneObject? parent)
    {
        // Switched off as well, or they would keep their room until the frame ends.
        foreach (SceneObject child in parent?.Children ?? [])
        {
            child.Active = false;
            child.Destroy();
        }
    }
}
