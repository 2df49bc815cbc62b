using static Vorlesk.StandIn.AbilityIds;

namespace Vorlesk.StandIn;

/// <summary>How a class fights: what it starts with, and the skill under which its abilities are listed.</summary>
/// <param name="Aspect">Its number in a character's "aspect".</param>
/// <param name="Abilities">In the order of the first action bar. The first is also the auto-attack button's.</param>
public sealed record CombatClass(int Aspect, string Name, Attributes Attributes, int[] Abilities)
{
    public static IReadOnlyList<CombatClass> All { get; } =
    [
        new(24, "Warrior", new(12, 6, 4, 12), [Strike, Cleave, Throw, Might, Guard, Mend, Leap])
        {
            Skill = SkillIds.Swordplay, SkillName = "Swordplay", SkillIcon = "Sword",
        },
        new(25, "Assassin", new(7, 13, 5, 9), [Strike, Venom, Throw, Snare, Might, Mend, Leap])
        {
            Skill = SkillIds.Shadowcraft, SkillName = "Shadowcraft", SkillIcon = "Dagger",
        },
        new(455, "Wizard", new(4, 7, 15, 8), [Spark, Firebolt, Firestorm, ArcaneLance, AbilityIds.Barrier, Mend])
        {
            Skill = SkillIds.Sorcery, SkillName = "Sorcery", SkillIcon = "EmberStaff",
        },
        new(456, "Shaman", new(6, 6, 12, 10), [Spark, Spikes, Firestorm, CallWolf, AbilityIds.Barrier, Regrowth, Mend])
        {
            Skill = SkillIds.SpiritLore, SkillName = "Spirit Lore", SkillIcon = "Staff",
        },
        new(502, "Hunter", new(7, 13, 5, 9), [QuickShot, PowerShot, Snare, CallWolf, Might, Mend, Leap])
        {
            Skill = SkillIds.Marksmanship, SkillName = "Marksmanship", SkillIcon = "Bow", Ammunition = 5,
        },
    ];

    public required int Skill { get; init; }
    public required string SkillName { get; init; }
    public required string SkillIcon { get; init; }
    public int Ammunition { get; init; }

    /// <summary>A character of no known class fights as a warrior.</summary>
    public static CombatClass Of(WorldObject player) =>
        All.FirstOrDefault(known => player.Properties.TryGet("aspect", out int aspect) && aspect == known.Aspect) ?? All[0];
}

public readonly record struct Attributes(int Strength, int Dexterity, int Intelligence, int Vitality);
