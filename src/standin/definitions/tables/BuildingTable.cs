/*
 * Lists what can be built and turns each row into the keys a client reads, with reach and time
 * sent as whole thousandths.
 */
namespace Vorlesk.StandIn;

public sealed record BuildingRow(int Id, string Name, params (int Item, int Count)[] Needs) : Definition(Id)
{
    public int Category { get; init; } = 1;
    public string Model { get; init; } = "";
    public float Reach { get; init; } = 2.5f;
    public float Seconds { get; init; } = 5;
    public int[] ClaimTypes { get; init; } = [1];
}

public sealed class BuildingTable() : DefinitionTable<BuildingRow>("BuildingObject",
[
    new(1, "Fence", (4, 2)) { Icon = SampleIcons.Fence },
])
{
    // The two item lists run in parallel, so both must come from Needs in the same order: the
    // fence's (4, 2) gives reqitem 4 and reqitemC 2. Its default reach of 2.5 goes out as 2500.
    protected override Props Describe(BuildingRow building) => new()
    {
        ["name"] = building.Name,
        ["skill"] = -1,
        ["skillreqlev"] = 0,
        ["cat"] = building.Category,
        ["reqWeapon"] = "",
        ["distreq"] = Thousandths(building.Reach),
        ["bTime"] = Thousandths(building.Seconds),
        ["taskreqply"] = true,
        ["claimtype"] = Joined(building.ClaimTypes),
        ["itemOnly"] = false,
        ["lstage"] = building.Model,
        ["upditems"] = "",
        ["reqitem"] = Joined(building.Needs.Select(need => need.Item)),
        ["reqitemC"] = Joined(building.Needs.Select(need => need.Count)),
    };
}
