/*
 * Carries one recipe as plain data: what it needs, what it uses up and what it can give.
 */
namespace Zuvan;

/// <summary>A recipe with up to four sets of results, each with its own chance.</summary>
public sealed class CraftingRecipePrefabData : IconRecord
{
    public int recipeID;
    public string? recipeName;
    public int skillID = -1;
    public int skillLevelReq = -1;
    public string stationReq = "";
    public int creationTime;
    /// <summary>
    /// The suffix ties a set together: createsItems2 goes with createsItemsCounts2 and
    /// createsItemsChance2, and the first set has no suffix.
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
    public long date;
    public int currency = 1;
    public int cost;
    /// <summary>
    /// Chances start at 0, so a set of results needs its chance filled in too.
    /// </summary>
    public float createsItemsChance;
    public float createsItemsChance2;
    public float createsItemsChance3;
    public float createsItemsChance4;
}
