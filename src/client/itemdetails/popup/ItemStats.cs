/*
 * Turns a stat key into its display name and unit, and tells whether a bonus has reached its
 * maximum. One table holds the name and the maximum of each known key, and two frozen dictionaries
 * built from it answer the lookups. A key outside the table still gets a name, spelt out from its
 * own parts, but has no maximum. The unit depends on the key's text alone, so it works for unknown
 * keys too.
 */
using System.Collections.Frozen;
using Zuvan;

namespace Dornwix;

/// <summary>What the server's stat keys are called, and how high a bonus of each can roll.</summary>
public static class ItemStats
{
    /// <summary>
    /// A null maximum means that no value counts as maxed. Different keys may share a name:
    /// "mana-max" and "necklace_mana-max" both read "Max SP", yet the first is maxed at 80 and the
    /// second at 200. This field has to stay above the two dictionaries, because static fields are
    /// initialised in the order they are written and both read it.
    /// </summary>
    static readonly (string Key, string Name, int? Most)[] table =
    [
        ("health-max", "Max HP", 2000),
        ("mana-max", "Max SP", 80),
        ("necklace_mana-max", "Max SP", 200),
        ("vitality", "Vitality", 12),
        ("intelligence", "Intelligence", 12),
        ("strength", "Strength", 12),
        ("dexterity", "Dexterity", 12),
        ("defence", "Defence", null),
        ("magical_defence", "Magical Defence", null),
        ("attack_speed_percentage", "Attack Speed", 8),
        ("movement_speed_percentage", "Movement Speed", 20),
        ("spell_speed_percentage", "Spell Speed", 20),
        ("absorbed_by_health_percentage", "Damage will be absorbed by HP", 10),
        ("absorbed_by_mana_percentage", "Damage will be absorbed by SP", 10),
        ("steal_mana_percentage", "Chance to take SP from the enemy", 10),
        ("health-shift", "HP Regeneration", 30),
        ("mana-shift", "SP Regeneration", 30),
        ("poisoning_chance_percentage", "Poisoning Chance", 8),
        ("blocking_chance_percentage", "Chance for Blackout", 8),
        ("slowing_chance_percentage", "Slowing Chance", 8),
        ("critical_hit_percentage", "Chance of Critical Hit", 10),
        ("piercing_hit_percentage", "Chance of Piercing Hit", 10),
        ("anti_human_percentage", "Strong Against Human", 10),
        ("anti_beast_percentage", "Strong Against Beast", null),
        ("anti_undead_percentage", "Strong Against Undead", null),
        ("anti_elf_percentage", "Strong Against Elf", null),
        ("anti_half_humans_percentage", "Strong Against Half Humans", 10),
        ("anti_monsters_percentage", "Strong Against Monsters", 20),
        ("block_physical_attack_percentage", "Chance to block physical attacks", 15),
        ("reflect_physical_attack_percentage", "Chance to reflect physical attacks", 10),
        ("evading_arrow_percentage", "Chance of Evading Arrow", 15),
        ("sword_defence_percentage", "Sword Defence", 15),
        ("dagger_defence_percentage", "Dagger Defence", 15),
        ("fan_defence_percentage", "Fan Defence", 15),
        ("staff_defence_percentage", "Staff Defence", 15),
        ("arrow_resistance_percentage", "Arrow Resistance", 15),
        ("magic_resistance_percentage", "Magic Resistance", 15),
        ("poison_resistance_percentage", "Poison Resistance", 5),
        ("exp_chance_percentage", "Chance of double EXP", 20),
        ("vorl_chance_percentage", "Chance of double Vorl drop", 20),
        ("item_chance_percentage", "Chance of double Item drop", 20),
        ("defence_against_blackouts", "Defence against Blackouts", 1),
        ("defence_against_slowing", "Defence against Slowing", 1),
        ("attack_value", "Attack Value", 50),
        ("attack_value_min", "Attack Value", null),
        ("attack_value_max", "Attack Value", null),
        ("magical_attack_value", "Magical Attack Value", null),
        ("magical_attack_value_min", "Magical Attack Value", null),
        ("magical_attack_value_max", "Magical Attack Value", null),
        ("average_damage_percentage", "Average Damage", 40),
        ("spell_damage_percentage", "Spell Damage", 20),
    ];

    static readonly FrozenDictionary<string, string> englishStatName = table.ToFrozenDictionary(row => row.Key, row => row.Name);
    /// <summary>
    /// A key without a row and a row without a maximum both come out as null, and comparing a
    /// number with null is false. So strength is maxed at 12 or more and not at 11, while defence
    /// is not maxed at 500.
    /// </summary>
    static readonly FrozenDictionary<string, int?> bonusMaxValue = table.ToFrozenDictionary(row => row.Key, row => row.Most);

    /// <summary>The translated name. A key that is not known is spelt out: "new_mana_shift" gives "Mana Regen".</summary>
    public static string FormatStatName(string stat)
    {
        if (englishStatName.TryGetValue(stat, out string? known))
            return known.Translate();
        // The replacements work anywhere in the key, and "-max" has to go before the split, as
        // only underscores separate parts. A part equal to the whole name so far is dropped:
        // "mana_mana-max" becomes "mana_mana" and then "Mana". Split returns at least one part, so
        // Aggregate does not fail on an empty sequence.
        string[] parts = stat.Replace("new_", "").Replace("shift", "regen").Replace("-max", "").Split('_');
        return parts.Select(part => part.ToTitleCase())
            .Aggregate((name, part) => part == name ? name : $"{name} {part}").Translate();
    }

    /// <summary>Never true of a stat without a maximum.</summary>
    public static bool IsMaxed(string stat, int bonus) => bonus >= bonusMaxValue.GetValueOrDefault(stat);

    /// <summary>
    /// The key's text decides: "evading_arrow_percentage" gives "%", and "strength" gives nothing.
    /// </summary>
    public static string UnitOf(string stat) => stat.Contains("_percentage") ? "%" : "";
}
