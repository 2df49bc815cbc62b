/*
 * Maps a small set of materials to the sounds an item makes when used, dragged, dropped or broken.
 * ItemRows picks a profile by the constants here, and the table sends each row's names under short
 * keys.
 */
namespace Vorlesk.StandIn;

/// <summary>The sounds are names in the client's list of item sounds.</summary>
public sealed record ItemAudioRow(int Id, string Name) : Definition(Id)
{
    public string Use { get; init; } = "";
    public string DragBegin { get; init; } = "";
    public string DragEnd { get; init; } = "";
    public string Delete { get; init; } = "";
    public string Broke { get; init; } = "";
    public string PickUp { get; init; } = "";
    public string Fall { get; init; } = "";
    public string Drop { get; init; } = "";
}

public sealed class ItemAudioTable() : DefinitionTable<ItemAudioRow>("ItemAudioProfile",
[
    Sounding(Metal, "metal"),
    Sounding(Wood, "wood"),
    Sounding(Cloth, "cloth"),
    Sounding(Potion, "glass") with { Use = "drink" },
    Sounding(Stone, "stone"),
    Sounding(Trinket, "coins"),
])
{
    // Each number is a row's identifier and must differ, since a duplicate key makes the table's
    // constructor throw.
    public const int Metal = 1, Wood = 2, Cloth = 3, Potion = 4, Stone = 5, Trinket = 6;

    protected override Props Describe(ItemAudioRow sounds) => new()
    {
        ["name"] = sounds.Name,
        ["u"] = sounds.Use,
        ["db"] = sounds.DragBegin,
        ["de"] = sounds.DragEnd,
        ["d"] = sounds.Delete,
        ["b"] = sounds.Broke,
        ["pu"] = sounds.PickUp,
        ["f"] = sounds.Fall,
        ["dr"] = sounds.Drop,
    };

    // Fills a profile from one sound; the potion then replaces only Use, so it keeps "glass" for
    // dragging and picking up.
    static ItemAudioRow Sounding(int id, string sound) => new(id, sound)
    {
        Use = sound,
        DragBegin = sound,
        DragEnd = sound,
        PickUp = sound,
        Fall = sound,
        Drop = "thud",
        Delete = "thud",
        Broke = "shatter",
    };
}
