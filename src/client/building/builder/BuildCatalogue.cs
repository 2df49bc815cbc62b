/*
 * Answers what may be built on the active claim. BuilderSettingsMessage supplies the names of
 * claim types and categories, and HandleBuildObjectPrefabData saves definitions to the prefab
 * cache and refills the templates from it once a set is complete. The public queries by category
 * differ only in the test they hand to Buildable, which adds the rules on claim types, limits and
 * items. Until a claim is active, these queries give empty lists.
 */
namespace Zuvan;

/// <summary>What can be built, of which category it is, and on which types of claim it may stand.</summary>
public sealed class BuildCatalogue(KnownClaims claims)
{
    /// <summary>In place of a category: whatever the active claim allows.</summary>
    public const int AllCategories = -2;

    const float Thousand = 1000;

    readonly OrderedDictionary<int, ZuvanBuildObjectTemplate> buildObjectTemplates = [];

    public IReadOnlyDictionary<int, ZuvanBuildObjectTemplate> BuildObjectTemplates => buildObjectTemplates;

    /// <summary>In the order of the server's message, which is also that of the window's options.</summary>
    public IReadOnlyList<OptionChoice> ClaimTypes { get; private set; } = [];

    /// <inheritdoc cref="ClaimTypes"/>
    public IReadOnlyList<OptionChoice> BuildingCategory { get; private set; } = [];

    /// <summary>
    /// Looks among the templates held here first and asks the prefab manager only for a missing id.
    /// If that finds nothing either, or there is no manager, the error is logged and the caller
    /// gets none.
    /// </summary>
    public ZuvanBuildObjectTemplate? GetBuildObjectTemplate(int id)
    {
        if (buildObjectTemplates.GetOrLoad(id, missing => ZuvanPrefabManager.Instance?.LoadBuildObject(missing)) is { } template)
            return template;
        ZuvanLogger.LogError($"Build Object Template not found {id}");
        return null;
    }

    public List<ZuvanBuildObjectTemplate> GetBuildObjectsOfCategory(int category, bool nonItemsOnly) =>
        Buildable(category, nonItemsOnly, template => template.category == category);

    /// <summary>No definition carries object categories, so a template's main category counts too.</summary>
    public List<ZuvanBuildObjectTemplate> GetBuildObjectsOfObjectCategory(int category, bool nonItemsOnly) => Buildable(
        category, nonItemsOnly, template => template.category == category || template.objectCategory.Contains(category));

    /// <summary>-1 when no type is named so.</summary>
    public int GetAnyClaimType() => ClaimTypes.FirstOrDefault(type => type.name == "Any", new("", -1)).id;

    /// <summary>
    /// An unknown id gives an empty name, not a failure, so this can be called before the settings
    /// have arrived.
    /// </summary>
    public string GetBuildingCategory(int id) => BuildingCategory.FirstOrDefault(category => category.id == id, new("", id)).name;

    /// <summary>
    /// Each message replaces both lists whole. Before the first one they are empty, and
    /// GetAnyClaimType gives -1.
    /// </summary>
    public void BuilderSettingsMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage("BuilderSettingsMessage ");
        ClaimTypes = props.Rows("cTypeNum", "cT*#").ConvertAll(ReadOption);
        BuildingCategory = props.Rows("catNum", "c*#").ConvertAll(ReadOption);
        ZuvanLogger.LogDebugMessage("BuilderSettingsMessage ");
    }

    public void HandleBuildObjectPrefabData(Props props)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        // Shared with Save below, which sets it before the rest of the row is read, so a fault
        // names the row that caused it, or -1 if no id had been read.
        int id = -1;
        MessageGuard.Run(fault => $"Exception loading Building prefab data for id = {id} {fault}", () =>
        {
            void Save(MessageRow row) => cache.SaveBuildObject(Read(id = row.Int("id"), row));
            // An incomplete set ends here, with the old templates still in use and no event sent.
            if (!props.CompletesKind("building objects", Save, cache.DeleteBuildObject, cache.LoadBuldingObjectsPrefabData))
                return;
            // The refill precedes the event, because listeners that respond by asking for
            // templates must find the new ones.
            buildObjectTemplates.Refill(cache.LoadAllBuildObject(), template => template.id);
            ZuvanEventSystem.DispatchEvent(ClientEvents.BuilderUpdate);
            cache.CountCompleted("All data received. Running Queued Build Objects update message.");
        });
    }

    public void HandleBuilObjIcon(Props props) => MessageGuard.Run("Exception loading build obj icon prefab data ", () =>
    {
        props.ApplyIcons(ZuvanPrefabManager.Required.SaveBuildObjectIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.BuilderIconUpdate);
    });

    /// <summary>
    /// The divisor is a float, so a bTime of 1500 gives 1.5 and not 1. Claim types come as one text
    /// parted by semicolons: "2;5" gives 2 and 5, and empty text gives no types, which Buildable
    /// accepts only on a claim of the "Any" type.
    /// </summary>
    static BuildObjPrefabData Read(int id, MessageRow row) => new()
    {
        id = id,
        buildObjectName = row.String("name"),
        iconPath = row.String("icon"),
        skill = row.Int("skill"),
        skillLevelReq = row.Int("skillreqlev"),
        category = row.Int("cat"),
        reqWeapon = row.String("reqWeapon"),
        distanceReq = row.Int("distreq") / Thousand,
        buildTimeReq = row.Int("bTime") / Thousand,
        buildTaskReqPlayer = row.Bool("taskreqply"),
        validClaimTypes = row.String("claimtype") is { Length: > 0 } types ? [.. types.Split(';').Select(int.Parse)] : [],
        onlyAvailableFromItem = row.Bool("itemOnly"),
        gameObject = row.String("lstage"),
        date = row.Long("date"),
        upgradeItemsReq = row.Joined<int>("upditems"),
        itemsReq = row.Joined<int>("reqitem"),
        itemsReqCount = row.Joined<int>("reqitemC"),
    };

    static OptionChoice ReadOption(MessageRow row) => new(row.String("Name"), row.Int("Id"));

    /// <summary>
    /// The shared filter behind both category queries. For AllCategories the predicate is not used:
    /// a claim without limits lets each category through, and otherwise the template's category
    /// must be a key of the limits. For a single category the predicate decides, and the limits are
    /// not looked at.
    /// </summary>
    List<ZuvanBuildObjectTemplate> Buildable(int category, bool nonItemsOnly, Predicate<ZuvanBuildObjectTemplate> isOfCategory)
    {
        if (claims.ActiveClaim is not { } claim)
            return [];
        // Looked up once, before the query, and not again for each template.
        int anyType = GetAnyClaimType();
        // Three tests must all pass: category, claim type and source. Say "Any" has id 1 and the
        // claim is of type 3: templates that list 3 or 1 pass and one that lists only 2 does not.
        // On a claim of type 1 the template's list does not matter. With nonItemsOnly set,
        // templates that are only available from an item are dropped; otherwise they stay. The
        // result is a new list in the order of the templates.
        return
        [
            .. from template in buildObjectTemplates.Values
               where category == AllCategories
                   ? claim.limits.Count == 0 || claim.limits.ContainsKey(template.category)
                   : isOfCategory(template)
               where claim.claimType == anyType
                   || template.validClaimTypes.Exists(type => type == claim.claimType || type == anyType)
               where !(nonItemsOnly && template.onlyAvailableFromItem)
               select template,
        ];
    }
}
