/*
 * Lists what can be built, with cost, time, health and footing, and turns each row into the
 * properties of a BuildingObject definition. Buildings looks rows up by id to place, damage,
 * improve and refund pieces, so a change to a row's needs also changes what standing pieces give
 * back. The constants name ids, categories and the claim type.
 */
using static Vorlesk.StandIn.BuildingGoods;

namespace Vorlesk.StandIn;

/// <param name="Model">The resource key of its last stage.</param>
public sealed record BuildingRow(int Id, string Name, int Category, string Model, params (int Item, int Count)[] Needs)
    : Definition(Id)
{
    /// <summary>
    /// Zero means that it stands at once, with no work to wait for. A second stage takes the same
    /// time again.
    /// </summary>
    public float Seconds { get; init; } = 4;

    /// <summary>
    /// Damage that reaches this brings it down; it matters for rows with IsAttackable.
    /// </summary>
    public int Health { get; init; } = 400;

    /// <summary>It is placed from the item that it needs, and is not listed.</summary>
    public bool IsItem { get; init; }

    /// <summary>
    /// Footing then asks for a foundation within reach.
    /// </summary>
    public bool NeedsFloor { get; init; }

    public bool IsAttackable { get; init; }

    /// <summary>For what is built in two stages: the first one's model, and what the second takes.</summary>
    public (string Model, (int Item, int Count)[] NextNeeds)? FirstStage { get; init; }
}

/// <summary>
/// The well is the one row in two stages: six stone and five seconds for the ring, then four
/// timber, two stone and five more seconds.
/// </summary>
public sealed class BuildingTable() : DefinitionTable<BuildingRow>("BuildingObject",
[
    new(Foundation, "Foundation", Foundations, "Building/Pieces/Foundation", (Stone, 4), (Timber, 2))
        { Icon = IconOf("BuildingFoundation") },
    new(Wall, "Wall", Walls, "Building/Pieces/Wall", (Timber, 3)) { Icon = IconOf("BuildingWall"), NeedsFloor = true },
    new(WindowWall, "Window wall", Walls, "Building/Pieces/WindowWall", (Timber, 3))
        { Icon = IconOf("BuildingWindow"), NeedsFloor = true },
    new(Doorway, "Doorway", Walls, "Building/Pieces/Doorway", (Timber, 4))
    {
        Icon = IconOf("BuildingDoorway"), NeedsFloor = true,
    },
    new(Roof, "Roof", Roofs, "Building/Pieces/Roof", (Timber, 6))
    {
        Icon = IconOf("BuildingRoof"), NeedsFloor = true, Seconds = 6,
    },
    new(Fence, "Fence", Furnishings, "Building/Pieces/Fence", (Timber, 2))
    {
        Icon = SampleIcons.Fence, Seconds = 3, Health = 200, IsAttackable = true,
    },
    new(Table, "Oak table", Furnishings, "Building/Pieces/Table", (OakTable, 1))
        { Icon = IconOf("BuildingTable"), Seconds = 0, IsItem = true },
    new(Well, "Well", Furnishings, "Building/Pieces/Well", (Stone, 6))
    {
        Icon = IconOf("BuildingWell"), Seconds = 5, FirstStage = ("Building/WellRing", [(Timber, 4), (Stone, 2)]),
    },
])
{
    public const int Foundation = 750, Wall = 751, WindowWall = 752, Doorway = 753, Roof = 754;
    public const int Fence = 755, Table = 756, Well = 757;
    public const int Foundations = 1, Walls = 2, Roofs = 3, Furnishings = 4;
    public const int Homestead = 1;

    const float Reach = 2.5f;

    public static IReadOnlyList<(int Id, string Name)> ClaimTypes { get; } = [(Homestead, "Homestead"), (2, "Any")];

    /// <summary>With how many of each a claim may hold before it is enlarged.</summary>
    public static IReadOnlyList<(int Id, string Name, int Limit)> Categories { get; } =
        [(Foundations, "Foundations", 4), (Walls, "Walls", 12), (Roofs, "Roofs", 4), (Furnishings, "Furnishings", 10)];

    public static string PathOf(string model) => $"Assets/Resources/{model}.prefab";

    internal static DefinitionIcon IconOf(string name) => DefinitionIcon.Shipped($"Icons/{name}");

    // Items and counts go out as two lists in the same order: for a foundation, 751 and 750 beside
    // 4 and 2. The list of upgrade items has no entries for a row with one stage.
    protected override Props Describe(BuildingRow building) => new()
    {
        ["name"] = building.Name,
        ["skill"] = -1,
        ["skillreqlev"] = 0,
        ["cat"] = building.Category,
        ["reqWeapon"] = "",
        ["distreq"] = Thousandths(Reach),
        ["bTime"] = Thousandths(building.Seconds),
        ["taskreqply"] = false,
        ["claimtype"] = $"{Homestead}",
        ["itemOnly"] = building.IsItem,
        ["lstage"] = PathOf(building.Model),
        ["upditems"] = Joined((building.FirstStage?.NextNeeds ?? []).Select(need => need.Item)),
        ["reqitem"] = Joined(building.Needs.Select(need => need.Item)),
        ["reqitemC"] = Joined(building.Needs.Select(need => need.Count)),
    };
}
