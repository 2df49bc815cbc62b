/*
 * Names the building materials, says what a plot comes with and makes their item rows, of which
 * the oak table's carries a ClaimObject effect that points at its building row.
 */
namespace Vorlesk.StandIn;

/// <summary>The items that things are built from.</summary>
public static class BuildingGoods
{
    /// <summary>
    /// These are item ids, apart from the building ids in BuildingTable: 750 is timber here and a
    /// foundation there.
    /// </summary>
    public const int Timber = 750, Stone = 751, OakTable = 752;

    /// <summary>What comes with a plot that is bought from the village.</summary>
    public static IReadOnlyList<(int Item, int Count)> WithPlot { get; } = [(Timber, 80), (Stone, 40), (OakTable, 1)];

    internal static ItemRow[] Rows =>
    [
        ItemRows.Material(Timber, "Timber", "Logs", "Sawn and seasoned, for building on a claim.") with
            { Icon = BuildingTable.IconOf("BuildingTimber") },
        ItemRows.Material(Stone, "Stone", "Ore", "Squared blocks, for building on a claim.") with
            { Icon = BuildingTable.IconOf("BuildingStone") },
        ItemRows.Material(OakTable, "Oak Table", "Logs", "Use it on your claim to set it down.") with
        {
            Icon = BuildingTable.IconOf("BuildingTable"),
            Type = "Consumable",
            StackLimit = 5,
            Effects = [new("ClaimObject", "Oak table", $"{BuildingTable.Table}")],
        },
    ];
}
