/*
 * Works out the attack ranges and defences of a character sheet from a lookup of properties by
 * name. The sheet's panel watches each name in the list and calls for the values anew on a change,
 * so a property that the formulas read must be listed too, or the figures go stale.
 */
namespace Dornwix;

/// <summary>What a character's stats come to in a fight, as the character sheet writes it.</summary>
public readonly record struct BattleValues(string Attack, string MagicalAttack, int Defence, int MagicalDefence)
{
    /// <summary>The properties that the values follow from.</summary>
    public static IReadOnlyList<string> computeBattlePointsStats { get; } =
    [
        "level", "vitality", "intelligence", "strength", "dexterity", "defence", "magical_defence",
        "attack_value", "attack_value_min", "attack_value_max",
        "magical_attack_value", "magical_attack_value_min", "magical_attack_value_max", "aspect",
    ];

    /// <summary>A class's name, and the attribute behind its blows. An aspect that is no class has no name.</summary>
    public static (string? Name, string MainAttribute) Specialisation(int aspect) => aspect switch
    {
        24 => ("Warrior", "strength"),
        25 => ("Assassin", "dexterity"),
        455 => ("Wizard", "intelligence"),
        456 => ("Shaman", "intelligence"),
        502 => ("Hunter", "dexterity"),
        _ => (null, "strength"),
    };

    /// <summary>
    /// An unset property comes as 0 from the panel's lookup, so an unset aspect falls back to
    /// strength.
    /// </summary>
    public static BattleValues Of(Func<string, int> stat)
    {
        int level = stat("level");
        int vitality = stat("vitality");
        int defence = stat("defence");
        string mainAttribute = Specialisation(stat("aspect")).MainAttribute;
        int main = stat(mainAttribute);
        // Reaches about 1 when twice the dexterity plus the level is 45: 45 / 9 + 70 = 75.
        float factor = ((2 * stat("dexterity") + level) / 9f + 70) * 0.013333334f;

        int Blow(string weapon)
        {
            int attack = stat("attack_value") + stat(weapon);
            // Strength counts 1.5 times where it is also the main attribute. With level 5,
            // strength 20, attack 30 and factor 1: 10 + 25 + 50 = 85.
            return (int)(2 * level + ((main + attack) * 0.5f + (stat("strength") + attack)) * factor);
        }

        int Spell(string weapon) => stat("magical_attack_value") + 2 * level + stat(weapon);

        // Both divisions drop their remainders separately.
        return new(
            Range(Blow("attack_value_min"), Blow("attack_value_max")),
            Range(Spell("magical_attack_value_min"), Spell("magical_attack_value_max")),
            level + vitality + defence,
            level + (vitality + 3 * stat("intelligence")) / 3 + defence / 2 + stat("magical_defence"));
    }

    static string Range(int low, int high) => low == high ? $"{low}" : $"{low}-{high}";
}
