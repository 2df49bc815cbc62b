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
    public string Target { get; init; } = "Single Target";
    public string TargetSide { get; init; } = "Enemy";
    public int Range { get; init; } = 4;
    public bool IsPassive { get; init; }
    public bool IsToggle { get; init; }
    public string AreaType { get; init; } = "";
    public string AreaMarker { get; init; } = "";
    public int AreaRadius { get; init; } = 1;
    public float[] PowerUpStages { get; init; } = [];

    // What follows is read only by the stand-in's own rules.
    public Deed Deed { get; init; }

    /// <summary>It can be used at any time, even while another ability is cast.</summary>
    public bool IsQuick { get; init; }

    /// <summary>Damage as a multiple of the caster's attack, or what is restored as a share of the maximum.</summary>
    public float Power { get; init; }
    public School School { get; init; }

    /// <summary>The effect that it leaves, or 0.</summary>
    public int Leaves { get; init; }

    /// <summary>The coordinated effect that shows it.</summary>
    public string Visual { get; init; } = "";

    /// <summary>In metres a second; 0 when nothing flies.</summary>
    public float MissileSpeed { get; init; }

    /// <summary>
    /// It waits for a moment after the last ability. Clients ignore a key that is pressed in that time, so what may save its
    /// user does not wait.
    /// </summary>
    public bool GlobalCooldown => !IsQuick && Deed is not (Deed.Heal or Deed.Bless);

    public string CooldownName => CooldownType == "" ? $"{Id}" : CooldownType;
}

public sealed class AbilityTable() : DefinitionTable<AbilityRow>("Ability", SampleAbilities.All)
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
        ["speed"] = Thousandths(ability.MissileSpeed),
        ["castTime"] = Thousandths(ability.CastTime),
        ["passive"] = ability.IsPassive,
        ["toggle"] = ability.IsToggle,
        ["aoeType"] = ability.AreaType,
        ["aoePrefab"] = ability.AreaMarker,
        ["aoeRadius"] = ability.AreaRadius,
        ["minRange"] = 0,
        ["maxRange"] = ability.Range,
    }.SetList("punum", ability.PowerUpStages, (props, i, seconds) =>
    {
        props[$"pu{i}t"] = (long)Thousandths(seconds);
        props[$"pu{i}ef"] = "";
        props[$"pu{i}ab"] = "";
    });
}
