namespace Zuvan.Engine;

/// <summary>The cells of the ground plane that a box covers, both ends included.</summary>
readonly record struct CellRange(int MinX, int MinZ, int MaxX, int MaxZ)
{
    public int Span => Math.Max(MaxX - MinX, MaxZ - MinZ) + 1;
}

/// <summary>
/// The broad phase: colliders by the cells of the ground plane that they cover. The grid wraps round, so it serves a world
/// of any size in fixed memory; far-apart colliders that share a cell are told apart by their bounds.
/// </summary>
sealed class ColliderGrid
{
    public const float CellSize = 8;
    public const int Side = 128;

    /// <summary>A collider that spans more cells, such as a terrain, is looked at by every search instead.</summary>
    const int WidestInCells = 16;
    const int None = 0;

    readonly int[] firstInCell = new int[Side * Side];
    readonly List<Collider> wide = [];
    Entry[] entries = new Entry[256];
    int used = None + 1;
    int firstFree = None;
    long search;
    bool hasExtent;

    /// <summary>A box around everything that was ever placed, which gives an endless cast an end.</summary>
    public Bounds Extent { get; private set; }

    public void Place(Collider collider)
    {
        ColliderState state = collider.State;
        if (!state.Bounds.Size.AllFinite)
        {
            Remove(collider);
            return;
        }

        (Extent, hasExtent) = (hasExtent ? Extent.Including(state.Bounds) : state.Bounds, true);
        CellRange cells = CellsOf(state.Bounds);
        if (cells == state.Cells)
            return;
        Remove(collider);
        state.Cells = cells;
        if (cells.Span > WidestInCells)
        {
            wide.Add(collider);
            return;
        }

        for (int z = cells.MinZ; z <= cells.MaxZ; z++)
        {
            for (int x = cells.MinX; x <= cells.MaxX; x++)
                Link(ref FirstIn(x, z), collider);
        }
    }

    public void Remove(Collider collider)
    {
        if (collider.State.Cells is not { } cells)
            return;
        collider.State.Cells = null;
        if (cells.Span > WidestInCells)
        {
            wide.Remove(collider);
            return;
        }

        for (int z = cells.MinZ; z <= cells.MaxZ; z++)
        {
            for (int x = cells.MinX; x <= cells.MaxX; x++)
                Unlink(ref FirstIn(x, z), collider);
        }
    }

    /// <summary>Until the next search begins, <see cref="Collect"/> gives each collider at most once.</summary>
    public void BeginSearch() => search++;

    /// <summary>Replaces the list's contents with the colliders whose bounds reach into the region.</summary>
    public void Collect(Bounds region, LayerMask mask, List<Collider> found)
    {
        found.Clear();
        foreach (Collider collider in wide)
            Offer(collider, collider.State);
        CellRange cells = CellsOf(region);
        for (int z = cells.MinZ; z <= Math.Min(cells.MaxZ, cells.MinZ + Side - 1); z++)
        {
            for (int x = cells.MinX; x <= Math.Min(cells.MaxX, cells.MinX + Side - 1); x++)
            {
                for (int at = FirstIn(x, z); at != None; at = entries[at].Next)
                    Offer(entries[at].Collider, entries[at].State);
            }
        }

        void Offer(Collider collider, ColliderState state)
        {
            if (state.Search == search || !state.Bounds.Overlaps(region))
                return;
            state.Search = search;
            if (mask.Contains(collider.Owner.Layer))
                found.Add(collider);
        }
    }

    static CellRange CellsOf(Bounds bounds) =>
        new(Cell(bounds.Min.X), Cell(bounds.Min.Z), Cell(bounds.Max.X), Cell(bounds.Max.Z));

    static int Cell(float coordinate) => Math.Clamp(Maths.FloorToInt(coordinate / CellSize), int.MinValue / 4, int.MaxValue / 4);

    ref int FirstIn(int x, int z) => ref firstInCell[(z & (Side - 1)) * Side + (x & (Side - 1))];

    void Link(ref int first, Collider collider)
    {
        int index = firstFree;
        if (index != None)
            firstFree = entries[index].Next;
        else if ((index = used++) == entries.Length)
            Array.Resize(ref entries, entries.Length * 2);
        entries[index] = new() { Collider = collider, State = collider.State, Next = first };
        first = index;
    }

    void Unlink(ref int link, Collider collider)
    {
        while (entries[link].Collider != collider)
            link = ref entries[link].Next;
        int index = link;
        link = entries[index].Next;
        entries[index] = new() { Next = firstFree };
        firstFree = index;
    }

    struct Entry
    {
        public Collider Collider;
        public ColliderState State;
        public int Next;
    }
}
