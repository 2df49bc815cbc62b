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
    public const float CellSize = 4;
    public const int Side = 128;

    /// <summary>A collider that spans more cells, such as a terrain, is looked at by every search instead.</summary>
    const int WidestInCells = 16;
    const int None = 0;

    readonly int[] firstInCell = new int[Side * Side];
    readonly Stack<int> freeSlots = [];

    // Most of what a search looks at is turned down by its bounds, so these lie side by side, apart from the colliders.
    Slot[] slots = new Slot[256];
    int slotsUsed;
    Entry[] entries = new Entry[256];
    int used = None + 1;
    int firstFree = None, firstWide = None;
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

        Extent = hasExtent ? Extent.Including(state.Bounds) : state.Bounds;
        hasExtent = true;
        CellRange cells = CellsOf(state.Bounds);
        var kind = ColliderKinds.Of(collider);
        if (cells == state.Cells && kind == state.Kind)
        {
            slots[state.Slot].Bounds = state.Bounds;
            return;
        }

        Remove(collider);
        state.Cells = cells;
        state.Kind = kind;
        state.Slot = NewSlot(collider);
        if (cells.Span > WidestInCells)
        {
            Link(ref firstWide, state);
            return;
        }

        for (int z = cells.MinZ; z <= cells.MaxZ; z++)
        {
            for (int x = cells.MinX; x <= cells.MaxX; x++)
                Link(ref FirstIn(x, z), state);
        }
    }

    public void Remove(Collider collider)
    {
        if (collider.State.Cells is not { } cells)
            return;
        int slot = collider.State.Slot;
        collider.State.Cells = null;
        slots[slot] = default;
        freeSlots.Push(slot);
        if (cells.Span > WidestInCells)
        {
            Unlink(ref firstWide, slot);
            return;
        }

        for (int z = cells.MinZ; z <= cells.MaxZ; z++)
        {
            for (int x = cells.MinX; x <= cells.MaxX; x++)
                Unlink(ref FirstIn(x, z), slot);
        }
    }

    /// <summary>Until the next search begins, <see cref="Collect"/> gives each collider at most once.</summary>
    public void BeginSearch() => search++;

    /// <summary>Replaces the list's contents with the colliders whose bounds reach into the region.</summary>
    public void Collect(Bounds region, ColliderKinds kinds, List<Collider> found)
    {
        found.Clear();
        for (int at = firstWide; at != None; at = entries[at].Next)
            Offer(entries[at]);
        CellRange cells = CellsOf(region);
        for (int z = cells.MinZ; z <= Math.Min(cells.MaxZ, cells.MinZ + Side - 1); z++)
        {
            for (int x = cells.MinX; x <= Math.Min(cells.MaxX, cells.MinX + Side - 1); x++)
            {
                for (int at = FirstIn(x, z); at != None; at = entries[at].Next)
                    Offer(entries[at]);
            }
        }

        void Offer(in Entry entry)
        {
            if (!kinds.Meets(entry.Kind))
                return;
            ref Slot slot = ref slots[entry.Slot];
            if (slot.Search == search || !slot.Bounds.Overlaps(region))
                return;
            slot.Search = search;
            found.Add(slot.Collider);
        }
    }

    static CellRange CellsOf(Bounds bounds) =>
        new(Cell(bounds.Min.X), Cell(bounds.Min.Z), Cell(bounds.Max.X), Cell(bounds.Max.Z));

    static int Cell(float coordinate) => Math.Clamp(Maths.FloorToInt(coordinate / CellSize), int.MinValue / 4, int.MaxValue / 4);

    ref int FirstIn(int x, int z) => ref firstInCell[(z & (Side - 1)) * Side + (x & (Side - 1))];

    int NewSlot(Collider collider)
    {
        if (!freeSlots.TryPop(out int slot) && (slot = slotsUsed++) == slots.Length)
            Array.Resize(ref slots, slots.Length * 2);
        slots[slot] = new() { Collider = collider, Bounds = collider.State.Bounds };
        return slot;
    }

    void Link(ref int first, ColliderState state)
    {
        int index = firstFree;
        if (index != None)
            firstFree = entries[index].Next;
        else if ((index = used++) == entries.Length)
            Array.Resize(ref entries, entries.Length * 2);
        entries[index] = new() { Slot = state.Slot, Kind = state.Kind, Next = first };
        first = index;
    }

    void Unlink(ref int link, int slot)
    {
        while (entries[link].Slot != slot)
            link = ref entries[link].Next;
        int index = link;
        link = entries[index].Next;
        entries[index] = new() { Next = firstFree };
        firstFree = index;
    }

    struct Entry
    {
        public int Slot;
        public int Next;
        public ColliderKinds Kind;
    }

    struct Slot
    {
        public Collider Collider;
        public Bounds Bounds;

        /// <summary>The last search that came across it.</summary>
        public long Search;
    }
}
