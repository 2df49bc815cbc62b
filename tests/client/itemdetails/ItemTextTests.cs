/*
 * Checks the text shown for an item: its name, stat lines, bonuses, jewel share, description and
 * kind. Each test builds an item with only the fields it needs and compares the finished string,
 * colour tags and line breaks included, so a change of wording or markup in ItemText or ItemStats
 * shows up here.
 */
using Dornwix;

namespace Zuvan.Tests;

public class ItemTextTests : GameTest
{
    /// <summary>
    /// The upgrade counts only at the very end of the name. In the second case the plus sign stands
    /// in the middle, so the whole name is kept and the suffix is empty.
    /// </summary>
    [Theory]
    [InlineData("Sword+9", "Sword", "+9")]
    [InlineData("Sword+9 of Ash", "Sword+9 of Ash", "")]
    public void OnlyATrailingUpgradeIsKeptFromTranslation(string name, string translated, string suffix) =>
        Assert.Equal((translated, suffix), (ItemText.getItemName(name), ItemText.getItemQuality(name)));

    [Theory]
    [InlineData("health-shift", "HP Regeneration")]
    [InlineData("new_mana_shift", "Mana Regen")]
    [InlineData("fire-shift", "Fire-Regen")]
    [InlineData("stamina_STAMINA-max", "Stamina")]
    public void StatKeysGetNames(string key, string name) => Assert.Equal(name, ItemStats.FormatStatName(key));

    [Fact]
    public void StatsTakeTheirDoubleValuesAndARingListsOnlyItsAttack()
    {
        // Defence gains twice the armor value, 30 + 2 * 4 = 38, while both ends of the attack gain
        // the weapon value once, 10-20 becoming 15-25. The gear score gets no line, and a negative
        // stat takes the other colour.
        var item = new ZuvanInventoryItem
        {
            stats = new()
            {
                ["defence"] = 30,
                ["armor_double_value"] = 4,
                ["gearScore"] = 9,
                ["movement_speed_percentage"] = -2,
                ["attack_value_min"] = 10,
                ["attack_value_max"] = 20,
                ["weapon_double_value"] = 5,
            },
        };
        const string Attack = "<color=#2EB2A2>Attack Value 15-25</color>";
        Assert.Equal(
            $"{Attack}<br><color=#2EB2A2>Defence 38</color><br><color=#E35967>Movement Speed -2%</color>", ItemText.Stats(item));
        item.subType = "Ring";
        Assert.Equal(Attack, ItemText.Stats(item));
    }

    [Fact]
    public void BonusesAreOrderedMarkedAndWeighed()
    {
        // The entries are given out of display order, so the result shows the sorting. The
        // blackout bonus prints without its number.
        var item = new ZuvanInventoryItem
        {
            dynamicStats = new()
            {
                ["anti_beast_percentage"] = 99,
                ["defence_against_blackouts"] = 1,
                ["spell_damage_percentage"] = -3,
                ["average_damage_percentage"] = 40,
            },
        };
        Assert.Equal(
            [
                "<color=#26F6DE>Average Damage 40%</color> <sprite=20>", "<color=#FF6474>Spell Damage -3%</color>",
                "<color=#26F6DE>Strong Against Beast 99%</color>", "<color=#26F6DE>Defence against Blackouts</color> <sprite=20>",
            ],
            ItemText.Bonuses(item).Split("<br>"));
        // Two lines carry the sprite but the weight is 4, so it is not a plain count of marks.
        Assert.Equal(4, ItemText.MaxedWeight(item));
    }

    /// <summary>
    /// Sockets 0 and 1 give a tenth and socket 2 a fifth, rounded up: 31 gives 3.1, shown as 4, and
    /// 6.2, shown as 7.
    /// </summary>
    [Theory]
    [InlineData(30, 0, 3)]
    [InlineData(30, 2, 6)]
    [InlineData(31, 1, 4)]
    [InlineData(31, 2, 7)]
    public void AStoneInAJewelGivesAShareOfItsStats(int stat, int socket, int bonus) => Assert.Equal(
        $"Magic Resistance {bonus}%",
        ItemText.JewelBonus(new() { stats = new() { ["magic_resistance_percentage"] = stat } }, socket));

    /// <summary>
    /// The bracketed word is taken out of the tooltip and put after the bound mark, on a line of
    /// its own.
    /// </summary>
    [Fact]
    public void ADescriptionHasPointsTooltipAndMarks() => Assert.Equal(
        "Points: 7 / 24000<br><br>Digs.<br><br>(Bound)<br>[Consumable]",
        ItemText.Description(new()
        {
            itemType = "Tool",
            subType = "Pickaxe",
            quality = 10,
            toolMinExp = 7,
            tooltip = "Digs. [Consumable]",
            isBound = true,
        }));

    /// <summary>
    /// Ammunition is wearable by its item type. For ore the socket type decides: a crystal gets no
    /// text, and jade gets a longer label than its own name.
    /// </summary>
    [Theory]
    [InlineData("Ammo", "", "[ Wearable ]")]
    [InlineData("Ore", "Crystal", "")]
    [InlineData("Ore", "Armor", "[Armor]")]
    [InlineData("Ore", "Jade", "[Jade Accessories]")]
    public void TheKindSaysWhereAnItemGoes(string type, string socket, string kind) =>
        Assert.Equal(kind, ItemText.Kind(new() { itemType = type, sockettype = socket }));
}
