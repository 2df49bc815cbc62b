namespace Zuvan;

public readonly record struct GroundCell(int X, int Y, int Z);

/// <summary>Which squares of the ground have an item on them, so that items dropped on one spot lie side by side.</summary>
public sealed class GroundCells
{
    const int Rings = 9;

    readonly Dictionary<GroundCell, long> taken = [];

    public int Count => taken.Count;

    /// <summary>Takes the wanted cell or a free one round it. When there is none, the item shares the wanted one.</summary>
    public GroundCell Reserve(GroundCell wanted, long lootId)
    {
        if (taken.TryAdd(wanted, lootId))
            return wanted;
        for (int ring = 1; ring <= Rings; ring++)
        {
            for (int x = -ring; x < ring; x++)
            {
                for (int z = -ring; z < ring; z++)
                {
                    GroundCell cell = wanted with { X = wanted.X + x, Z = wanted.Z + z };
                    if (taken.TryAdd(cell, lootId))
                        return cell;
                }
            }
        }

        return wanted;
    }

    /// <summary>An item that only shared the cell does not free it.</summary>
    public void Free(GroundCell cell, long lootId)
    {
        if (taken.TryGetValue(cell, out long holder) && holder == lootId)
            taken.Remove(cell);
    }

    public void Clear() => taken.Clear();
}
