/*
 * Carries the requirements and the placement data of one buildable object, without logic of its
 * own.
 */
namespace Zuvan;

/// <summary>Something that can be built on a claim.</summary>
public sealed class BuildObjPrefabData : IconRecord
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
    /// <summary>
    /// Nothing here keeps this list and itemsReqCount the same length, so change both together.
    /// </summary>
    public List<int> itemsReq = [];
    public List<int> itemsReqCount = [];
    public List<int> upgradeItemsReq = [];
    public long date;
}
