using Zuvan;

namespace Dornwix;

/// <summary>A property of the character, and the label that shows it.</summary>
public readonly record struct CharacterBaseStat(string statName, Label statValue);

/// <summary>The figures of a character sheet. The player's own also spends attribute points.</summary>
public sealed class UGUICharacterBasePanel : Component
{
    const int VitalitySkill = 3, IntelligenceSkill = 5, StrengthSkill = 6, DexteritySkill = 7;

    /// <summary>The badge counts one by one, and has no room for more.</summary>
    const int MostDots = 999;

    public bool isPlayer;

    /// <summary>Unless <see cref="isPlayer"/> is set, whose sheet this is. Its window sets it before each update.</summary>
    public long otherOid = -1;

    /// <summary>The row of "experience-max" shows what is still needed.</summary>
    public bool isNecessaryEXP = true;

    public Label characterName = null!, characterGuildName = null!, characterLevel = null!, characterPoints = null!;
    public SceneObject characterGuildNamePanel = null!, characterPointsPanel = null!;
    public readonly List<SceneObject> characterAddPointsList = [];
    public readonly List<CharacterBaseStat> characterStatsList = [];
    public Label attackValue = null!, magicalAttackValue = null!, attackDefence = null!, magicalDefence = null!;
    public RedDotNotification? redDot;

    readonly OrderedDictionary<string, Label> characterStats = [];
    readonly List<Subscription> handlers = [];
    ZuvanObjectNode? node;

    /// <summary>Without the character in the world, only the points are refreshed.</summary>
    public void UpdateBasePanel()
    {
        UpdateAvailablePoints();
        Follow(ClientAPI.GetObjectNode(isPlayer ? ClientAPI.GetPlayerOid() : otherOid));
        if (node is null)
            return;
        foreach (string name in characterStats.Keys)
            UpdateStat(name);
        UpdateLevel();
        UpdateGuildName();
        UpdateAspect();
        ComputeBattlePoints();
    }

    public void IncreaseVIT() => Skills.Instance?.IncreaseSkill(VitalitySkill);

    public void IncreaseINT() => Skills.Instance?.IncreaseSkill(IntelligenceSkill);

    public void IncreaseSTR() => Skills.Instance?.IncreaseSkill(StrengthSkill);

    public void IncreaseDEX() => Skills.Instance?.IncreaseSkill(DexteritySkill);

    protected override void OnCreate()
    {
        characterStatsList.ForEach(row => characterStats.TryAdd(row.statName, row.statValue));
        if (isPlayer)
            this.Listen(ClientEvents.SkillIconUpdate, UpdateAvailablePoints);
    }

    // The points may have come in an earlier scene.
    protected override void OnStart() => UpdateAvailablePoints();

    /// <summary>A property that the server has not set counts as 0.</summary>
    int Stat(string name) => node?.Properties.GetValueOrDefault(name) as int? ?? 0;

    /// <summary>The second property that a row is worked out from, if it has one.</summary>
    string? CompanionOf(string name) => name switch
    {
        "experience-max" when isNecessaryEXP => "experience",
        "attack_value_min" => "attack_value_max",
        "magical_attack_value_min" => "magical_attack_value_max",
        _ => null,
    };

    void Follow(ZuvanObjectNode? shown)
    {
        if (shown == node)
            return;
        handlers.ForEach(handler => handler.End());
        handlers.Clear();
        node = shown;

        Watch("level", UpdateLevel);
        Watch("guildName", UpdateGuildName);
        Watch("aspect", UpdateAspect);
        foreach (string name in BattleValues.computeBattlePointsStats)
            Watch(name, ComputeBattlePoints);
        foreach (string name in characterStats.Keys)
        {
            Watch(name, () => UpdateStat(name));
            if (CompanionOf(name) is { } companion)
                Watch(companion, () => UpdateStat(name));
        }

        void Watch(string property, Action refresh) => handlers.Add(this.Watch(shown, property, refresh));
    }

    void UpdateAvailablePoints()
    {
        int points = Skills.Instance?.CurrentTalentPoints ?? 0;
        characterPoints.Text = $"{points:N0}";
        characterPointsPanel.Active = isPlayer;
        characterAddPointsList.ForEach(button => button.Active = isPlayer && points > 0);
        redDot?.ResetDot();
        for (int i = 0; i < Math.Min(points, MostDots); i++)
            redDot?.ShowDot();
    }

    void UpdateStat(string name)
    {
        int value = Stat(name);
        characterStats[name].Text = CompanionOf(name) switch
        {
            "experience" => $"{value - Stat("experience"):N0}",
            { } most when Stat(most) != value => $"{value:N0}-{Stat(most):N0}",
            _ => $"{value:N0}{ItemStats.UnitOf(name)}",
        };
    }

    void UpdateLevel() => characterLevel.Text = $"{Stat("level")}";

    void UpdateGuildName()
    {
        string? guild = node?.Properties.GetValueOrDefault("guildName") as string;
        characterGuildNamePanel.Active = !string.IsNullOrEmpty(guild);
        if (characterGuildNamePanel.Active)
            characterGuildName.Text = guild;
    }

    void UpdateAspect() => characterName.Text = BattleValues.Specialisation(Stat("aspect")).Name is { } calling
        ? $"{node?.Name} ({calling})"
        : node?.Name;

    void ComputeBattlePoints()
    {
        var values = BattleValues.Of(Stat);
        attackValue.Text = values.Attack;
        magicalAttackValue.Text = values.MagicalAttack;
        attackDefence.Text = $"{values.Defence}";
        magicalDefence.Text = $"{values.MagicalDefence}";
    }
}
