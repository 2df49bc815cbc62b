/*
 * Turns a cached recipe definition into the object that the crafting windows read. From copies the
 * plain values one by one and passes on the definition's own list instances, so the lists must be
 * treated as read-only unless the definition is meant to change as well. The icon is fetched
 * through ZuvanPrefabManager by recipe id when it is read.
 */
namespace Zuvan;

/// <summary>A recipe as the crafting windows use it. It shares its lists with its definition.</summary>
[Shared]
public sealed class ZuvanCraftingRecipe
{
    public int recipeID;
    public string recipeName = "";
    public int skillID = -1;
    public int skillLevelReq = -1;
    public string stationReq = "";
    public int creationTime;
    /// <summary>
    /// Results come in four groups, each made of an item list, a counts list and a chance; the
    /// first has no number in its names, the others end in 2, 3 and 4.
    /// </summary>
    public List<int> createsItems = [];
    public List<int> createsItemsCounts = [];
    public List<int> createsItems2 = [];
    public List<int> createsItemsCounts2 = [];
    public List<int> createsItems3 = [];
    public List<int> createsItemsCounts3 = [];
    public List<int> createsItems4 = [];
    public List<int> createsItemsCounts4 = [];
    public List<int> itemsReq = [];
    public List<int> itemsReqCounts = [];
    public int currency = 1;
    public int cost;
    public float createsItemsChance;
    public float createsItemsChance2;
    public float createsItemsChance3;
    public float createsItemsChance4;

    /// <summary>
    /// The parentheses let OrDefaultIcon run even when there is no manager and the lookup gives
    /// null.
    /// </summary>
    public Sprite? Icon => (ZuvanPrefabManager.Instance?.GetCraftingRecipeIconByID(recipeID)).OrDefaultIcon;

    /// <summary>
    /// A definition may lack a name, which becomes an empty string here, so recipeName is not null.
    /// A field left out of this list would keep its default.
    /// </summary>
    public static ZuvanCraftingRecipe From(CraftingRecipePrefabData definition) => new()
    {
        recipeID = definition.recipeID,
        recipeName = definition.recipeName ?? "",
        skillID = definition.skillID,
        skillLevelReq = definition.skillLevelReq,
        stationReq = definition.stationReq,
        creationTime = definition.creationTime,
        createsItems = definition.createsItems,
        createsItemsCounts = definition.createsItemsCounts,
        createsItems2 = definition.createsItems2,
        createsItemsCounts2 = definition.createsItemsCounts2,
        createsItems3 = definition.createsItems3,
        createsItemsCounts3 = definition.createsItemsCounts3,
        createsItems4 = definition.createsItems4,
        createsItemsCounts4 = definition.createsItemsCounts4,
        itemsReq = definition.itemsReq,
        itemsReqCounts = definition.itemsReqCounts,
        currency = definition.currency,
        cost = definition.cost,
        createsItemsChance = definition.createsItemsChance,
        createsItemsChance2 = definition.createsItemsChance2,
        createsItemsChance3 = definition.createsItemsChance3,
        createsItemsChance4 = definition.createsItemsChance4,
    };
}
