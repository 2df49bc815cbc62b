/*
 * Keeps the list of building templates in step with the definitions that the server sends. Rows
 * are first saved to or deleted from the prefab cache; once a set is complete, the templates are
 * rebuilt from that cache and an event tells listeners to read them again. OnStart subscribes to
 * the messages after the component has claimed the single instance, and ClientReady listens for
 * the same two kinds as definitions.
 */
namespace Zuvan;

/// <summary>The building manager. It keeps the templates of what can be built on a claim.</summary>
public sealed class WorldBuilder : Component
{
    /// <summary>
    /// A float, so that dividing a whole number by it keeps the fraction.
    /// </summary>
    const float Thousand = 1000;

    public readonly List<Claim> claims = [];

    readonly OrderedDictionary<int, ZuvanBuildObjectTemplate> buildObjectTemplates = [];

    public static WorldBuilder? Instance => Singleton<WorldBuilder>.Instance;

    public IReadOnlyList<ZuvanBuildObjectTemplate> Templates => buildObjectTemplates.Values;

    /// <summary>
    /// None when no claim in the list has this id.
    /// </summary>
    public Claim? GetClaim(int claimId) => claims.Find(claim => claim.id == claimId);

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("WorldBuilder ClientReady");
        this.ListenForDefinitions("BuildingObject", HandleBuildObjectPrefabData);
        this.ListenForDefinitions("BuildingObjectIcon", HandleBuilObjIcon);
    }

    public void HandleBuildObjectPrefabData(Props props)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        // Declared outside the guarded action so that the fault text can name the row being read.
        // It is still -1 if the failure comes before the first id.
        int id = -1;
        MessageGuard.Run(fault => $"Exception loading Building prefab data for id = {id} {fault}", () =>
        {
            // False means that the set is not complete yet. The templates then stay as they were,
            // and no event is sent.
            if (!props.ApplyDefinitions(row => cache.SaveBuildObject(Read(id = row.Int("id"), row)), cache.DeleteBuildObject))
            {
                cache.LoadBuldingObjectsPrefabData();
                ZuvanLogger.LogDebugMessage("Not all building objects data was sent by Prefab server");
                return;
            }

            // Refilled from the cache and not from the message, so rows saved earlier are included
            // and deleted ones vanish. The event comes after this, when listeners can already see
            // the new list.
            buildObjectTemplates.Clear();
            foreach (ZuvanBuildObjectTemplate template in cache.LoadAllBuildObject())
                buildObjectTemplates[template.id] = template;
            ZuvanEventSystem.DispatchEvent(ClientEvents.BuilderUpdate);
            cache.reloaded++;
            ZuvanLogger.LogDebugMessage("All data received. Running Queued Build Objects update message.");
        });
    }

    public void HandleBuilObjIcon(Props props) => MessageGuard.Run("Exception loading build obj icon prefab data ", () =>
    {
        props.ApplyIcons(ZuvanPrefabManager.Required.SaveBuildObjectIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.BuilderIconUpdate);
    });

    protected override void OnStart()
    {
        // Without the claim this component does not subscribe to the server's messages, so one
        // message is not handled twice.
        if (!Singleton<WorldBuilder>.Claim(this))
            return;
        this.ListenToServer("BuildObjPrefabData", HandleBuildObjectPrefabData);
        this.ListenToServer("BuildObjIcon", HandleBuilObjIcon);
    }

    /// <summary>
    /// Distances and times arrive in thousandths: a distreq of 2500 becomes 2.5. A claimtype of
    /// "1;4" becomes the list 1 and 4, and empty text an empty list. A piece that is no whole
    /// number makes int.Parse throw, which ends the handling of the message inside its guard.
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
}
