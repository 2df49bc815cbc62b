/*
 * Holds the values of one ability and keeps them apart from the cached definition they come from.
 * Join fills the object from a definition record, and Clone gives a caller a copy of its own. The
 * activation half of the class reads these fields to choose between placing an area, starting a
 * cast and sending the command at once.
 */
namespace Zuvan;

/// <summary>An ability with the values of its definition.</summary>
public sealed partial class ZuvanAbility : Activatable
{
    public int id;
    public int cost;
    public int pulseCost;
    public float costPercentage;
    public float pulseCostPercentage;
    public string costProperty = "mana";
    public string pulseCostProperty = "mana";
    public bool globalcd;
    public bool weaponcd;
    /// <summary>
    /// When empty, the ability cools down under its own id: ability 12 then uses the name "12".
    /// </summary>
    public string cooldownType = "";
    public float cooldownLength;
    public string weaponReq = "";
    public int reagentReq = -1;
    public int distance;
    /// <summary>
    /// Counts only with a cast time: without this flag, Activate passes such an ability to
    /// StartAbility, unless an area has to be placed first.
    /// </summary>
    public bool castingInRun;
    public TargetType targetType;
    public TargetSubType targetSubType;
    public float castTime;
    public float speed;
    public bool passive;
    public string aoeType = "";
    /// <summary>
    /// Also the length of the aiming ray, except for an AoE around the player, which uses
    /// aoeRadius.
    /// </summary>
    public int maxRange = 4;
    public int minRange;
    public int aoeRadius = 1;
    public bool toggle;
    public string rank = "";
    public int reqLevel = 1;

    public override Sprite? Icon => (ZuvanPrefabManager.Instance?.GetAbilityIconByID(id)).OrDefaultIcon;

    public override void DrawTooltip(float x, float y) => DrawTooltipBox(x, y, $"{cost} {costProperty}", []);

    /// <summary>A copy without the reagent and without a running cooldown.</summary>
    public ZuvanAbility Clone()
    {
        // The copy is shallow, so the resets below leave this object untouched.
        var copy = (ZuvanAbility)MemberwiseClone();
        copy.reagentReq = -1;
        copy.cooldownDuration = 0;
        copy.cooldownStart = 0;
        return copy;
    }

    /// <summary>
    /// Overwrites this object and returns it for chaining. The rank and reqLevel fields are not
    /// part of a definition and keep their values.
    /// </summary>
    internal ZuvanAbility Join(AbilityPrefabData definition)
    {
        name = definition.name ?? "";
        tooltip = definition.tooltip ?? "";
        id = definition.id;
        cost = definition.cost;
        pulseCost = definition.pulseCost;
        costPercentage = definition.costPercentage;
        pulseCostPercentage = definition.pulseCostPercentage;
        costProperty = definition.costProperty;
        pulseCostProperty = definition.pulseCostProperty;
        globalcd = definition.globalcd;
        weaponcd = definition.weaponcd;
        cooldownType = definition.cooldownType;
        cooldownLength = definition.cooldownLength;
        weaponReq = definition.weaponReq;
        reagentReq = definition.reagentReq;
        distance = definition.distance;
        castingInRun = definition.castingInRun;
        targetType = definition.targetType;
        targetSubType = definition.targetSubType;
        castTime = definition.castTime;
        speed = definition.speed;
        passive = definition.passive;
        aoeType = definition.aoeType;
        maxRange = definition.maxRange;
        minRange = definition.minRange;
        aoeRadius = definition.aoeRadius;
        toggle = definition.toggle;
        return this;
    }
}
