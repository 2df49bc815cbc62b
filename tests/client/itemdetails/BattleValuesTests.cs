/*
 * Compares the battle values computed from a table of stats with results worked out by hand, for
 * aspects that differ in their main stat and for weapons with and without a damage range.
 */
using Dornwix;

namespace Zuvan.Tests;

public class BattleValuesTests
{
    // The factor is ((2 * 15 + 10) / 9 + 70) / 75 = 0.99259, and a blow 20 + ((main + 5 + weapon) / 2 + 25 + weapon) * factor.
    [Theory]
    [InlineData(24, 10, "72")]
    [InlineData(0, 20, "72-87")]
    [InlineData(502, 10, "69")]
    [InlineData(455, 20, "65-80")]
    public void BattleValuesMatchCasesWorkedByHand(int aspect, int weaponMost, string attack)
    {
        // Main is strength 20 for aspects 24 and 0, dexterity 15 for 502 and intelligence 7 for
        // 455. Fractions are dropped: dexterity gives 20 + 50 * 0.99259 = 69.63, shown as 69.
        Dictionary<string, int> stats = new()
        {
            ["aspect"] = aspect,
            ["level"] = 10,
            ["strength"] = 20,
            ["dexterity"] = 15,
            ["vitality"] = 12,
            ["intelligence"] = 7,
            ["attack_value"] = 5,
            ["attack_value_min"] = 10,
            ["attack_value_max"] = weaponMost,
            ["defence"] = 9,
            ["magical_attack_value"] = 3,
            ["magical_attack_value_min"] = 4,
            ["magical_attack_value_max"] = 8,
            ["magical_defence"] = 4,
        };
        Assert.Equal(new BattleValues(attack, "27-31", 31, 29), BattleValues.Of(name => stats[name]));
    }
}
