namespace Vorlesk.StandIn;

public sealed record PatrolStop(Vector3 Position, int LingerSeconds);

/// <param name="Reverses">It is walked back and forth, and not in a ring.</param>
public sealed record PatrolRoute(int Id, string Name, List<PatrolStop> Stops, bool Reverses);

/// <summary>All that the editors say of one spawn.</summary>
public sealed record SpawnPlan
{
    public const int None = -1;

    public static readonly string[] MainSlots = SlotKeys("mobTemplate");
    public static readonly string[] Slots = [.. MainSlots, .. SlotKeys("alternateMobTemplate")];

    public string Scene { get; init; } = "";

    public Vector3 Position { get; init; }

    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    /// <summary>The names of the templates, by the keys of their slots. Their numbers hold only for one run.</summary>
    public Dictionary<string, string> Templates { get; init; } = [];

    /// <summary>The plain numbers, by their keys in the messages.</summary>
    public Dictionary<string, int> Numbers { get; init; } = new()
    {
        ["numSpawns"] = 1,
        ["despawnTime"] = 50,
        ["respawnTime"] = 60,
        ["respawnTimeMax"] = 60,
        ["spawnRadius"] = 0,
        ["roamRadius"] = 0,
        ["spawnActiveStartHour"] = None,
        ["spawnActiveEndHour"] = None,
        ["pickupItem"] = None,
    };

    public bool IsChest { get; init; }

    public PatrolRoute? Route { get; init; }

    public VillagerRole Role { get; init; } = new();

    static string[] SlotKeys(string key) => [key, .. Enumerable.Range(2, 4).Select(slot => $"{key}{slot}")];
}

/// <summary>What the editors have done to the worlds.</summary>
public sealed class SpawnBook
{
    /// <summary>By the key of each spawn that was made or changed; null for one that was deleted.</summary>
    public Dictionary<string, SpawnPlan?> Plans { get; init; } = [];

    public List<PatrolRoute> Routes { get; init; } = [];
}
