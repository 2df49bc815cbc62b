/*
 * Saves the building templates and icons that arrive in the prefab cache, then tells listeners by
 * events. The dictionary buildObjectTemplates is rebuilt from the cache, not from the message, so
 * it also holds templates that were cached earlier. Read turns one row into the form in which the
 * cache saves it.
 */
namespace Zuvan;

// The templates and their icons, as the definitions server sends them.
public sealed partial class WorldBuilder
{
    public void HandleBuildObjectPrefabData(Props props)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        int id = -1;
        // The variable id is shared with the lambda that reads rows, so a fault names the row last
        // begun, or -1 when none was reached.
        MessageGuard.Run(fault => $"Exception loading Building prefab data for id = {id} {fault}", () =>
        {
            if (!props.ApplyDefinitions(row => cache.SaveBuildObject(Read(id = row.Int("id"), row)), cache.DeleteBuildObject))
            {
                // With incomplete data the templates in use stay as they are, and no BuilderUpdate
                // goes out.
                cache.LoadBuldingObjectsPrefabData();
                ZuvanLogger.LogDebugMessage("Not all building objects data was sent by Prefab server");
                return;
            }

            // Cleared first, so that a template deleted from the cache also leaves the dictionary.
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

    /// <summary>
    /// A claimtype of "1;3" gives the types 1 and 3. An empty one must skip the parsing, since
    /// Split would return one empty part, on which int.Parse throws.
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
