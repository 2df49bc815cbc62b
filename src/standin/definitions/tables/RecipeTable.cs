/*
 * Holds the crafting recipes and describes them for the client. A recipe makes one kind of item
 * from several others. The client's format has four groups of results, so Describe fills the first
 * and leaves the items of the rest empty.
 */
namespace Vorlesk.StandIn;

public sealed record RecipeRow(int Id, string Name, (int Item, int Count) Makes, (int Item, int Count)[] Needs) : Definition(Id)
{
    /// <summary>
    /// The default of -1 for both means that no skill is needed.
    /// </summary>
    public (int Id, int Level) Skill { get; init; } = (-1, -1);
    public string Station { get; init; } = "";
    public int Seconds { get; init; } = 2;

    /// <summary>In copper, for each one made.</summary>
    public int Cost { get; init; }

    /// <summary>Of an upgrade, in percent. It travels as the chance of the third group of results.</summary>
    public int Chance { get; init; } = 100;
}

public sealed class RecipeTable() : DefinitionTable<RecipeRow>("CraftingRecipe",
[
    new(1, "Iron Sword", Makes: (1, 1), Needs: [(4, 3)])
    {
        Icon = SampleIcons.Sword,
        Station = Recipes.Anvil,
        Skill = (SkillIds.Smithing, 1),
    },
])
{
    // The needs are split into two lists in the same order, so an item and its count share a
    // position. The third group carries the upgrade chance although it names no item.
    protected override Props Describe(RecipeRow recipe) => new()
    {
        ["name"] = recipe.Name,
        ["skillid"] = recipe.Skill.Id,
        ["skillreqlev"] = recipe.Skill.Level,
        ["statreq"] = recipe.Station,
        ["ctime"] = recipe.Seconds,
        ["items1"] = $"{recipe.Makes.Item}",
        ["items1c"] = $"{recipe.Makes.Count}",
        ["items2"] = "",
        ["items2c"] = "",
        ["items3"] = "",
        ["items3c"] = "",
        ["items4"] = "",
        ["items4c"] = "",
        ["currency"] = CurrencyTable.Copper,
        ["cost"] = recipe.Cost,
        ["items1chance"] = "100",
        ["items2chance"] = "0",
        ["items3chance"] = $"{recipe.Chance}",
        ["items4chance"] = "0",
        ["itemsreq"] = Joined(recipe.Needs.Select(need => need.Item)),
        ["itemsreqc"] = Joined(recipe.Needs.Select(need => need.Count)),
    };
}
