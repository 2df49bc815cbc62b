namespace Zuvan;

/// <summary>The recipes that the player knew when they were last read.</summary>
public sealed class KnownRecipes
{
    /// <summary>The player's property: a list of identifiers, as decimal texts.</summary>
    public const string Property = "recipes";

    /// <summary>What a recipe asks for that needs no station, and one for which every station will do.</summary>
    public const string NoStation = "none", AnyStation = "Any";

    List<int> ids = [];

    public IReadOnlyList<int> Ids => ids;

    /// <summary>Without the property, or with a malformed one, the list stays as it is.</summary>
    public void Read()
    {
        if (ClientAPI.GetPlayerObject()?.Properties is not { } player || player.GetValueOrDefault(Property) is null)
            return;
        MessageGuard.Run("Cannot read the recipes: ", () => ids = player.Items<string>(Property).ConvertAll(int.Parse));
    }

    public List<int> SkillsAt(string station) => Inventory.Required.GetCraftingRecipeMatch(ids, station);

    public List<ZuvanCraftingRecipe> OfSkill(int skill) => Inventory.Required.GetCraftingRecipeMatch(ids, skill);

    /// <summary>Those that ask for just this station, skill by skill.</summary>
    public List<ZuvanCraftingRecipe> OnlyAt(string station) =>
        [.. SkillsAt(station).SelectMany(OfSkill).Where(recipe => recipe.stationReq == station)];
}

/// <summary>What the crafting windows want to know of a recipe.</summary>
public static class RecipeQueries
{
    extension(ZuvanCraftingRecipe recipe)
    {
        public List<(int Template, int Count)> Requirements => [.. recipe.itemsReq.Zip(recipe.itemsReqCounts)];

        /// <summary>How many times the bags hold all that it needs.</summary>
        public int CraftableCount(int cap) => recipe.Requirements
            .Select(need => need.Count > 0 ? Inventory.Required.GetCountOfItem(need.Template) / need.Count : 0).Append(cap).Min();

        /// <param name="station">Empty in the field.</param>
        public bool CanBeMadeAt(string station) => recipe.stationReq == KnownRecipes.NoStation
            || (station != "" && (recipe.stationReq == KnownRecipes.AnyStation || recipe.stationReq == station));
    }
}
