/*
 * Answers which templates can be built on the active claim, and holds the option lists and
 * material counts that the server sends. Buildable does the filtering for both category queries,
 * using the active claim, its limits and the claim type named "Any" from ClaimTypes. The
 * StartPlace methods build nothing themselves: they send an event carrying the id as text, and
 * only while a claim is active. The server's messages replace the lists and the counts as a whole.
 */
namespace Zuvan;

// What can be built, where, and from what.
public sealed partial class WorldBuilder
{
    /// <summary>In place of a category: whatever the active claim allows.</summary>
    public const int AllCategories = -2;

    readonly OrderedDictionary<int, ZuvanBuildObjectTemplate> buildObjectTemplates = [];

    /// <summary>
    /// By material id. It is replaced with each message and emptied by ForgetWorld.
    /// </summary>
    Dictionary<int, int> buildingResources = [];

    public IReadOnlyDictionary<int, ZuvanBuildObjectTemplate> BuildObjectTemplates => buildObjectTemplates;

    /// <summary>In the order of the server's message, which is also that of the window's options.</summary>
    public IReadOnlyList<OptionChoice> ClaimTypes { get; private set; } = [];

    /// <inheritdoc cref="ClaimTypes"/>
    public IReadOnlyList<OptionChoice> BuildingCategory { get; private set; } = [];

    public ZuvanBuildObjectTemplate? GetBuildObjectTemplate(int id)
    {
        if (buildObjectTemplates.TryGetValue(id, out ZuvanBuildObjectTemplate? known))
            return known;
        // A template missing from the dictionary is taken from the cache and kept, so the next
        // request finds it at once. Without a prefab manager this counts as not found.
        if (ZuvanPrefabManager.Instance?.LoadBuildObject(id) is { } cached)
            return buildObjectTemplates[id] = cached;
        ZuvanLogger.LogError($"Build Object Template not found {id}");
        return null;
    }

    /// <summary>
    /// An object without a positive templateID falls back on the definition id of its BuildPiece.
    /// With neither, 0 is looked up.
    /// </summary>
    public ZuvanBuildObjectTemplate? GetBuildObjectTemplate(ClaimObject built) =>
        GetBuildObjectTemplate(built.templateID > 0 ? built.templateID : built.Get<BuildPiece>()?.BuildObjDefId ?? 0);

    public List<ZuvanBuildObjectTemplate> GetBuildObjectsOfCategory(int category, bool nonItemsOnly) =>
        Buildable(category, nonItemsOnly, template => template.category == category);

    /// <summary>No definition carries object categories, so a template's main category counts too.</summary>
    public List<ZuvanBuildObjectTemplate> GetBuildObjectsOfObjectCategory(int category, bool nonItemsOnly) => Buildable(
        category, nonItemsOnly, template => template.category == category || template.objectCategory.Contains(category));

    /// <summary>-1 when no type is named so.</summary>
    public int GetAnyClaimType() => ClaimTypes.FirstOrDefault(type => type.name == "Any", new("", -1)).id;

    public string GetBuildingCategory(int id) => BuildingCategory.FirstOrDefault(category => category.id == id, new("", id)).name;

    /// <summary>
    /// A material that the last message did not name counts as 0.
    /// </summary>
    public int GetBuildingMaterialCount(int materialID) => buildingResources.GetValueOrDefault(materialID);

    public void StartPlaceBuildObject(int templateID)
    {
        if (ActiveClaim is not null)
            ZuvanEventSystem.DispatchEvent(ClientEvents.StartBuildClaimObject, $"{templateID}");
    }

    public void StartPlaceClaimObject(ZuvanInventoryItem item)
    {
        // An item without an itemId is ignored, since that id is all the event carries.
        if (ActiveClaim is not null && item.itemId is { } oid)
            ZuvanEventSystem.DispatchEvent(ClientEvents.PlaceClaimObject, $"{oid}");
    }

    public void StartPlaceClaimObject(UGUIZuvanActivatable icon)
    {
        if (icon.Item is { } item)
            StartPlaceClaimObject(item);
    }

    public void BuilderSettingsMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage("BuilderSettingsMessage ");
        ClaimTypes = props.Rows("cTypeNum", "cT*#").ConvertAll(ReadOption);
        BuildingCategory = props.Rows("catNum", "c*#").ConvertAll(ReadOption);
        ZuvanLogger.LogDebugMessage("BuilderSettingsMessage ");
    }

    public void HandleBuildingResources(Props props)
    {
        // A full replacement, not a merge. An ID that repeats or is not a number throws before the
        // assignment, so the earlier counts then stay.
        buildingResources = props.Rows("numResources", "resource#*")
            .ToDictionary(row => int.Parse(row.String("ID")), row => row.Int("Count"));
        ZuvanEventSystem.DispatchEvent(ClientEvents.ResourceUpdate);
    }

    public void HandleStartBuildObject(Props props) => StartPlaceBuildObject(props.Int("buildObjectTemplate"));

    /// <summary>Nothing is to be done: the object's own bar shows the work.</summary>
    public static void HandleStartBuildTask(Props props)
    {
    }

    public void HandleInterruptBuildTask(Props props)
    {
        // Growing is cancelled only if an object is being edited and its template needs no player
        // for the task. With no edited object or no known template, it is casting that is
        // cancelled.
        bool grows = SelectedObject is { } edited && GetBuildObjectTemplate(edited.templateID) is { buildTaskReqPlayer: false };
        string eventName = grows ? ClientEvents.GrowingCancelled : ClientEvents.CastingCancelled;
        ZuvanEventSystem.DispatchEvent(eventName, "", $"{OID.fromLong(ClientAPI.GetPlayerOid())}");
        ClientAPI.GetPlayerObject()?.MobController?.PlayAnimation("", length: 0, modSpeedParam: "", modSpeed: 1);
    }

    static OptionChoice ReadOption(MessageRow row) => new(row.String("Name"), row.Int("Id"));

    List<ZuvanBuildObjectTemplate> Buildable(int category, bool nonItemsOnly, Predicate<ZuvanBuildObjectTemplate> isOfCategory)
    {
        if (ActiveClaim is not { } claim)
            return [];
        // It is -1 when no type is named "Any", as before the settings arrive. A template must
        // then normally list the claim's own type.
        int anyType = GetAnyClaimType();
        // A template must pass three tests, and the result keeps the dictionary's order. For
        // AllCategories with limits {5: 10}, category 5 passes and 6 does not, however many
        // objects already stand; a single category ignores the limits. If "Any" is 1 and the
        // claim's type is 2, a template listing 3 and 1 passes, while one listing only 3 fails. On
        // a claim of type 1 every type passes. The last test drops item-only templates on request.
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
