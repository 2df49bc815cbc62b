/*
 * Holds the values of one ability as plain fields, with its picture inherited from IconRecord.
 */
namespace Zuvan;

public sealed class AbilityPrefabData : IconRecord
{
    public int id;
    public string? name;
    public string? tooltip;
    public int cost;
    public int pulseCost;
    public float costPercentage;
    public float pulseCostPercentage;
    public string costProperty = "mana";
    public string pulseCostProperty = "mana";
    public bool globalcd;
    public bool weaponcd;
    public string cooldownType = "";
    public float cooldownLength;
    public string weaponReq = "";
    public int reagentReq = -1;
    public int distance;
    public bool castingInRun;
    /// <summary>
    /// Starts as Ground, the member numbered 0, until it is set.
    /// </summary>
    public TargetType targetType;
    public TargetSubType targetSubType;
    public float castTime;
    public float speed;
    public bool passive;
    public string aoeType = "";
    public int maxRange = 4;
    public int minRange;
    public int aoeRadius = 1;
    public string aoePrefab = "";
    public bool toggle;
    public LinkedList<long> powerup = [];
    public long date;
}

/// <summary>
/// Numbers follow the order of the members, from Ground 0 to Single_Target 5, so inserting one
/// shifts those after it.
/// </summary>
public enum TargetType
{
    Ground,
    All,
    AoE,
    Group,
    Location,
    Single_Target,
}

/// <summary>
/// All is 4 here but 1 in TargetType, so the numbers of the two enums are not interchangeable.
/// </summary>
public enum TargetSubType
{
    Enemy,
    Friendly,
    Friendly_Or_Enemy,
    Self,
    All,
}
