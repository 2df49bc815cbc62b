/*
 * Turns rows from the definitions server into the records that the prefab cache keeps for
 * abilities and effects. ReadAbility and ReadEffect each build one record from one row and hold no
 * state, so they can run in any order. Target texts go through two mappings that end in a default,
 * so an unknown text still yields a usable type instead of an error.
 */
namespace Zuvan;

/// <summary>Turns the rows of the definitions server's answers into the cache's records.</summary>
static class AbilityDefinitionRows
{
    /// <summary>
    /// Being a float, it keeps the fraction in the divisions below: 1500 becomes 1.5, where an int
    /// divisor would give 1.
    /// </summary>
    const float Thousandths = 1000;

    /// <summary>
    /// Fields divided by Thousandths arrive as whole thousandths; ranges and flat costs are taken
    /// as they come. The powerup thresholds stay undivided and in row order, and two or more of
    /// them make AbilityCommand treat the ability as a charge.
    /// </summary>
    public static AbilityPrefabData ReadAbility(MessageRow row) => new()
    {
        id = row.Int("id"),
        name = row.String("name"),
        tooltip = row.String("tooltip"),
        iconPath = row.String("icon"),
        cost = row.Int("cost"),
        costPercentage = row.Int("costP") / Thousandths,
        costProperty = row.String("costProp"),
        pulseCost = row.Int("pcost"),
        pulseCostPercentage = row.Int("pcostP") / Thousandths,
        pulseCostProperty = row.String("pcostProp"),
        globalcd = row.Bool("globancd"),
        weaponcd = row.Bool("weaponcd"),
        cooldownType = row.String("cooldT"),
        cooldownLength = row.Int("cooldL") / Thousandths,
        weaponReq = row.String("reqWeap"),
        reagentReq = row.Int("reqReag"),
        distance = row.Int("dist"),
        castingInRun = row.Bool("castInRun"),
        targetType = TargetTypeOf(row.String("targetType")),
        targetSubType = TargetSubTypeOf(row.String("targetSubType")),
        speed = row.Int("speed") / Thousandths,
        castTime = row.Int("castTime") / Thousandths,
        passive = row.Bool("passive"),
        toggle = row.Bool("toggle"),
        aoeType = row.String("aoeType"),
        aoePrefab = row.String("aoePrefab"),
        aoeRadius = row.Int("aoeRadius"),
        minRange = row.Int("minRange"),
        maxRange = row.Int("maxRange"),
        date = row.Long("date"),
        powerup = new(row.Rows("punum", "pu#*").Select(threshold => threshold.Long("t"))),
    };

    public static EffectsPrefabData ReadEffect(MessageRow row) => new()
    {
        id = row.Int("id"),
        name = row.String("name"),
        iconPath = row.String("icon"),
        tooltip = row.String("tooltip"),
        isBuff = row.Bool("buff"),
        stackLimit = row.Int("stackL"),
        stackTime = row.Bool("stackT"),
        allowMultiple = row.Bool("aM"),
        date = row.Long("date"),
        show = row.Get("show", true),
    };

    /// <summary>
    /// The first match wins and case counts: "Single Target - Self" gives Single_Target by its
    /// prefix, while an empty text falls through to Ground.
    /// </summary>
    static TargetType TargetTypeOf(string text) => text switch
    {
        "AoE" => TargetType.AoE,
        "Group" => TargetType.Group,
        _ when text.StartsWith("Location", StringComparison.Ordinal) => TargetType.Location,
        _ when text.StartsWith("Single Target", StringComparison.Ordinal) => TargetType.Single_Target,
        _ when text.Contains("none") => TargetType.All,
        _ => TargetType.Ground,
    };

    /// <summary>
    /// Whole texts must match here, so "Friendly Target" ends as Enemy.
    /// </summary>
    static TargetSubType TargetSubTypeOf(string text) => text switch
    {
        "Friendly Or Enemy" => TargetSubType.Friendly_Or_Enemy,
        "Self" => TargetSubType.Self,
        "Friendly" => TargetSubType.Friendly,
        _ when text.Contains("none") => TargetSubType.All,
        _ => TargetSubType.Enemy,
    };
}
