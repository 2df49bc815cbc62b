/*
 * Holds what is known of each item template and turns it into the properties sent to clients. Most
 * of a row is plain data with defaults, so a row states only what differs. Effects and
 * requirements are lists of text traits. Stats, Sockets and RequiredLevel read numbers out of them
 * on each call, while Describe passes the same traits on as text.
 */
namespace Vorlesk.StandIn;

public sealed record ItemRow(int Id, string Name, string Type) : Definition(Id)
{
    /// <summary>
    /// A Binding of 0, the default, is neither. Bags marks a stack as bound on receipt for
    /// BindsWhenTaken, and Bank refuses to move such items.
    /// </summary>
    public const int BindsWhenWorn = 1, BindsWhenTaken = 2;

    /// <summary>The quality that clients show as "+0". Each one above it is a level more.</summary>
    public const int FirstUpgrade = 8;

    public string SubType { get; init; } = "";
    public string Slot { get; init; } = "";
    public string Tooltip { get; init; } = "";
    public int Quality { get; init; } = 2;
    public int Currency { get; init; } = 1;
    public long Cost { get; init; }
    public int Binding { get; init; }
    /// <summary>
    /// Goes out twice, as "sellable" and as "aH", so the two cannot differ.
    /// </summary>
    public bool Sellable { get; init; } = true;
    public bool Unique { get; init; }
    /// <summary>
    /// Must be at least 1: it is the room that Bags sees in an empty slot, and HasRoomFor divides
    /// by it.
    /// </summary>
    public int StackLimit { get; init; } = 1;
    public (int Least, int Most) Damage { get; init; }
    public int SpeedMilliseconds { get; init; } = 2000;
    public int Durability { get; init; }
    public int Weight { get; init; }
    public int GearScore { get; init; }
    public int Set { get; init; }
    public int EnchantProfile { get; init; }
    public string SocketType { get; init; } = "";
    public int AutoAttack { get; init; } = -1;
    public int AmmoType { get; init; } = -1;
    public int WeaponProfile { get; init; } = -1;
    public int AudioProfile { get; init; } = -1;
    public string GroundModel { get; init; } = "";
    public ItemTrait[] Effects { get; init; } = [];
    public ItemTrait[] Requirements { get; init; } = [];

    /// <summary>The name of the client's equipment display that shows it worn; empty for what cannot be seen.</summary>
    public string Display { get; init; } = "";

    /// <summary>Above 0 for a bag.</summary>
    public int BagSlots { get; init; }

    /// <summary>What using it adds to each of the user's vitals.</summary>
    public (string Vital, int Amount)[] Restores { get; init; } = [];

    /// <summary>
    /// Evaluated lazily, so a value that is no whole number throws only when the stats are
    /// enumerated. ("Stat", "strength", "3") yields ("strength", 3).
    /// </summary>
    public IEnumerable<(string Name, int Value)> Stats =>
        Effects.Where(effect => effect.Type == "Stat").Select(effect => (effect.Name, int.Parse(effect.Value)));

    /// <summary>
    /// Only the first "Sockets" effect counts. Its name is the socket type and its value the number
    /// of sockets; without one the count is 0.
    /// </summary>
    public (string Type, int Count) Sockets => Array.Find(Effects, effect => effect.Type == "Sockets") is { } sockets
        ? (sockets.Name, int.Parse(sockets.Value))
        : ("", 0);

    /// <summary>
    /// Taken from the first "Level" requirement; 0, so open to all levels, when there is none.
    /// </summary>
    public int RequiredLevel => Array.Find(Requirements, need => need.Type == "Level") is { } level ? int.Parse(level.Value) : 0;
}

/// <summary>An item's effect or requirement, such as ("Stat", "strength", "3").</summary>
public sealed record ItemTrait(string Type, string Name, string Value);

/// <summary>
/// The batch size rounds so that three batches are enough: 10 rows give 10 / 3 + 1 = 4, hence 4, 4
/// and 2. The added 1 also keeps it above 0 for fewer than three rows.
/// </summary>
public sealed class ItemTable() : DefinitionTable<ItemRow>("Item", ItemRows.All)
{
    // A real catalogue is too large for one answer.
    protected override int BatchSize => Rows.Count / 3 + 1;

    /// <summary>
    /// The trait lists at the end are deconstructed by position, so the order of ItemTrait's
    /// parameters decides which value lands under which key.
    /// </summary>
    protected override Props Describe(ItemRow item) => new Props
    {
        ["name"] = item.Name,
        ["tooltip"] = item.Tooltip,
        ["itemType"] = item.Type,
        ["subType"] = item.SubType,
        ["slot"] = item.Slot,
        ["quality"] = item.Quality,
        ["currType"] = item.Currency,
        ["cost"] = item.Cost,
        ["binding"] = item.Binding,
        ["sellable"] = item.Sellable,
        ["dValue"] = item.Damage.Least,
        ["dMValue"] = item.Damage.Most,
        ["setId"] = item.Set,
        ["enchId"] = item.EnchantProfile,
        ["wSpeed"] = item.SpeedMilliseconds,
        ["sLimit"] = item.StackLimit,
        ["aH"] = item.Sellable,
        ["unique"] = item.Unique,
        ["sockettype"] = item.SocketType,
        ["durability"] = item.Durability,
        ["weight"] = item.Weight,
        ["autoattack"] = item.AutoAttack,
        ["deathLoss"] = 0,
        ["ammotype"] = item.AmmoType,
        ["parry"] = false,
        ["repairable"] = true,
        ["gear_score"] = item.GearScore,
        ["wp"] = item.WeaponProfile,
        ["apid"] = item.AudioProfile,
        ["gp"] = item.GroundModel,
        ["reqType"] = "",
        ["reqNames"] = "",
        ["reqValues"] = "",
    }
    .SetList("enum", item.Effects, (props, i, effect) => (props[$"eT{i}"], props[$"eN{i}"], props[$"eV{i}"]) = effect)
    .SetList("rnum", item.Requirements, (props, i, need) => (props[$"rT{i}"], props[$"rN{i}"], props[$"rV{i}"]) = need);
}
