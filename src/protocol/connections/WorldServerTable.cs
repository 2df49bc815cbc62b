namespace Zuvan;

/// <summary>The worlds by name, in the server's order. Safe from any thread.</summary>
[Shared]
public sealed class WorldServerTable
{
    OrderedDictionary<string, WorldServerEntry> entries = [];

    /// <summary>Held by those who change or test the table together with the choice of world.</summary>
    public Lock Gate { get; } = new();

    /// <summary>The world that the master server has chosen, until the client is told.</summary>
    public string? Settled { get; set; }

    /// <summary>The table as it is now. Later changes do not reach it.</summary>
    public IReadOnlyDictionary<string, WorldServerEntry> Snapshot
    {
        get
        {
            lock (Gate)
                return entries;
        }
    }

    public bool Has(string? worldId) => worldId is not null && Snapshot.ContainsKey(worldId);

    public void Set(string worldId, WorldServerEntry entry)
    {
        lock (Gate)
            entries = new(entries) { [worldId] = entry };
    }

    /// <summary>Replaces the whole table. Entries without a name are left out.</summary>
    public void Refill(IEnumerable<WorldServerEntry> worlds)
    {
        OrderedDictionary<string, WorldServerEntry> refilled = [];
        worlds.HandleEach(world => refilled[world.Name] = world);
        lock (Gate)
            entries = refilled;
    }
}
