namespace Vorlesk.StandIn;

/// <summary>Times are in seconds.</summary>
public sealed record AbilityRow(int Id, string Name, string Tooltip) : Definition(Id)
{
    public int Cost { get; init; }
    public string CostStat { get; init; } = "mana";
    public float CastTime { get; init; }
    public bool CastsInRun { get; init; }
    public float Cooldown { get; init; }
    public string CooldownType { get; init; } = "";
    public bool GlobalCooldown { get; init; } = true;
    public string Target { get; init; } = "Single Target";
    public string TargetSide { get; init; } = "Enemy";
    public int Range { get; init; } = 4;
    public bool IsPassive { get; init; }
    public bool IsToggle { get; init; }
    public string AreaType { get; init; } = "";
    public string AreaMarker { get; init; } = "";
    public int AreaRadius { get; init; } = 1;
    public float[] PowerUpStages { get; init; } = [];
}

public sealed class AbilityTable() : DefinitionTable<AbilityRow>("Ability",
[
    new(1, "Strike", "A quick blow with the weapon in hand.") { Icon = SampleIcons.Sword, Cooldown = 1 },
    new(2, "Firebolt", "Hurls a bolt of fire.") { Icon = SampleIcons.Flame, Cost = 12, CastTime = 1.5f, Range = 25 },
])
{
    protected override Props Describe(AbilityRow ability) => new Props
    {
        ["name"] = ability.Name,
        ["tooltip"] = ability.Tooltip,
        ["cost"] = ability.Cost,
        ["costP"] = 0,
        ["costProp"] = ability.CostStat,
        ["pcost"] = 0,
        ["pcostP"] = 0,
        ["pcostProp"] = ability.CostStat,
        ["globancd"] = ability.GlobalCooldown,
        ["weaponcd"] = false,
        ["cooldT"] = ability.CooldownType,
        ["cooldL"] = Thousandths(ability.Cooldown),
        ["reqWeap"] = "",
        ["reqReag"] = -1,
        ["dist"] = ability.Range,
        ["castInRun"] = ability.CastsInRun,
        ["targetType"] = ability.Target,
        ["targetSubType"] = ability.TargetSide,
        ["speed"] = 0,
        ["castTime"] = Thousandths(ability.CastTime),
        ["passive"] = ability.IsPassive,
        ["toggle"] = ability.IsToggle,
        ["aoeType"] = ability.AreaType,
        ["aoePrefab"] = ability.AreaMarker,
        ["aoeRadius"] = ability.AreaRadius,
        ["minRange"] = 0,
        ["maxRange"] = ability.Range,
    }.SetList("punum", ability.PowerUpStages, (props, i, seconds) =>
        (props[$"pu{i}t"], props[$"pu{i}ef"], props[$"pu{i}ab"]) = ((long)Thousandths(seconds), "", ""));
}
