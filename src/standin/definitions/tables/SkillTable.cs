/*
 * Holds the skills and describes them for the client. Describe splits the pairs of ability and
 * level into two lists of the same order, which must stay in step.
 */
namespace Vorlesk.StandIn;

public sealed record SkillRow(int Id, string Name) : Definition(Id)
{
    public const int CraftingType = 0;

    /// <summary>
    /// The default is not CraftingType, so a crafting skill has to set its type.
    /// </summary>
    public int Type { get; init; } = 1;
    public bool IsTalent { get; init; }
    public int PointCost { get; init; } = 1;
    public int PlayerLevel { get; init; } = 1;
    /// <summary>
    /// Both parts are sent as -1 for a skill without a parent.
    /// </summary>
    public (int Id, int Level) Parent { get; init; } = (-1, -1);
    public (int Id, int Level)[] Abilities { get; init; } = [];
}

public sealed class SkillTable() : DefinitionTable<SkillRow>("Skill", SampleSkills.All)
{
    protected override Props Describe(SkillRow skill) => new()
    {
        ["name"] = skill.Name,
        ["mAsp"] = -1,
        ["opose"] = -1,
        ["mAspO"] = false,
        ["pskill"] = skill.Parent.Id,
        ["pskilllevreq"] = skill.Parent.Level,
        ["plylevreq"] = skill.PlayerLevel,
        ["pcost"] = skill.PointCost,
        ["talent"] = skill.IsTalent,
        ["type"] = skill.Type,
        ["abilites"] = Joined(skill.Abilities.Select(ability => ability.Id)),
        ["abilitesLev"] = Joined(skill.Abilities.Select(ability => ability.Level)),
    };
}
