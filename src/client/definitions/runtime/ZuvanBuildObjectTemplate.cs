/*
 * Turns a cached building definition into the object that game code works with. From copies the
 * plain values and hands over the same list instances, so adding to one of those lists here also
 * changes the definition. The icon is not copied but asked of ZuvanPrefabManager by id.
 */
namespace Zuvan;

/// <summary>Something that can be placed on a claim. It shares its lists with its definition.</summary>
[Shared]
public sealed class ZuvanBuildObjectTemplate
{
    public int id;
    public string buildObjectName = "";
    public int category;
    public List<int> objectCategory = [];
    public int skill = -1;
    public int skillLevelReq;
    public float distanceReq = 1;
    public float buildTimeReq = 1;
    public bool buildTaskReqPlayer = true;
    public List<int> validClaimTypes = [];
    public bool onlyAvailableFromItem;
    public string reqWeapon = "";
    public string gameObject = "";
    public List<int> itemsReq = [];
    public List<int> itemsReqCount = [];
    public List<int> upgradeItemsReq = [];
    /// <summary>
    /// From does not set this, so it starts as an empty table of the template's own.
    /// </summary>
    public OrderedDictionary<int, int> itemReqs = [];

    /// <summary>
    /// Looked up at each read, so a picture that arrives later is picked up. The parentheses
    /// matter: without them a missing manager would skip OrDefaultIcon and give null.
    /// </summary>
    public Sprite? Icon => (ZuvanPrefabManager.Instance?.GetBuildingObjectIconByID(id)).OrDefaultIcon;

    /// <summary>
    /// A field added to this class must be assigned here too, or it silently keeps its default.
    /// </summary>
    public static ZuvanBuildObjectTemplate From(BuildObjPrefabData definition) => new()
    {
        id = definition.id,
        buildObjectName = definition.buildObjectName,
        category = definition.category,
        objectCategory = definition.objectCategory,
        skill = definition.skill,
        skillLevelReq = definition.skillLevelReq,
        distanceReq = definition.distanceReq,
        buildTimeReq = definition.buildTimeReq,
        buildTaskReqPlayer = definition.buildTaskReqPlayer,
        validClaimTypes = definition.validClaimTypes,
        onlyAvailableFromItem = definition.onlyAvailableFromItem,
        reqWeapon = definition.reqWeapon,
        gameObject = definition.gameObject,
        itemsReq = definition.itemsReq,
        itemsReqCount = definition.itemsReqCount,
        upgradeItemsReq = definition.upgradeItemsReq,
    };

    public override string ToString() => $"[ZuvanBuildObjectTemplate: {id} {buildObjectName}]";
}
