using static Vorlesk.StandIn.SkillIds;

namespace Vorlesk.StandIn;

public static class SkillIds
{
    public const int Mining = 2, Smithing = 200, Herblore = 201;

    // The character sheet's buttons name these four.
    public const int Vitality = 3, Intelligence = 5, Strength = 6, Dexterity = 7;
    public const int Swordplay = 1, Shadowcraft = 8, Sorcery = 9, SpiritLore = 10, Marksmanship = 11;
}

static class SampleSkills
{
    public static SkillRow[] All { get; } =
    [
        .. CombatClass.All.Select(calling => Row(calling.Skill, calling.SkillName, calling.SkillIcon) with
        {
            Abilities = [.. calling.Abilities.Select(ability => (ability, 1))],
        }),
        Row(Mining, "Mining", "Pickaxe") with { Type = SkillRow.CraftingType },
        Row(Smithing, "Smithing", "Ingot") with { Type = SkillRow.CraftingType },
        Row(Herblore, "Herblore", "Herb") with { Type = SkillRow.CraftingType },
        Row(Vitality, "Vitality", "Heal") with { IsTalent = true },
        Row(Intelligence, "Intelligence", "Book") with { IsTalent = true },
        Row(Strength, "Strength", "Might") with { IsTalent = true },
        Row(Dexterity, "Dexterity", "Haste") with { IsTalent = true },
    ];

    static SkillRow Row(int id, string name, string icon) => new(id, name) { Icon = DefinitionIcon.Shipped($"Icons/{icon}") };
}
