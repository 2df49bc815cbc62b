/*
 * Composes the popup's texts from an item's data, with colour tags, sprites and line breaks
 * already in them. Stats and Bonuses follow the same path: ListedStats or ListedBonuses filters
 * and adjusts the pairs, Amount or BonusLine words each one with the help of ItemStats, and the
 * results are joined by line breaks. JewelBonus reuses ListedStats, so a stone's share is taken
 * from the same adjusted values that the item shows. Nothing here changes the item or keeps state
 * between calls.
 */
using System.Text.RegularExpressions;
using Zuvan;

namespace Dornwix;

/// <summary>The rich text of each section of an item's details. A section with nothing to say is empty.</summary>
public static partial class ItemText
{
    const string LineBreak = "<br>", MaxedMarker = " <sprite=20>";
    const string StatColor = "#2EB2A2", NegativeStatColor = "#E35967", BonusColor = "#26F6DE", NegativeBonusColor = "#FF6474";
    const string WeaponDouble = "weapon_double_value", ArmorDouble = "armor_double_value";
    /// <summary>
    /// MaxedWeight counts this much for a leading bonus at its maximum and 1 for another: average
    /// damage 40, strength 12 and dexterity 9 give 3 + 1 + 0 = 4.
    /// </summary>
    const int LeadingBonusWeight = 3;
    const int FirstToolQuality = 8;

    /// <summary>The socket that gives a fifth of a jewel's stats, where the others give a tenth.</summary>
    const int GreatSocket = 2;

    static readonly string[] attacks = ["attack_value", "magical_attack_value"];
    static readonly string[] leadingBonuses = ["average_damage_percentage", "spell_damage_percentage"];
    static readonly string[] valuelessBonuses = ["defence_against_blackouts", "defence_against_slowing"];

    /// <summary>
    /// Keys that ListedStats leaves out. The doubles and the attack ends are worked into other
    /// lines instead, and would otherwise appear twice. It reads attacks while being initialised,
    /// so it has to stay below that field.
    /// </summary>
    static readonly string[] unlistedStats =
        ["gearScore", WeaponDouble, ArmorDouble, .. attacks.SelectMany(attack => new[] { $"{attack}_min", $"{attack}_max" })];

    static readonly int[] toolMaxExp = [6000, 12000, 24000, 48000, 96000, 192000, 384000, 768000, 1536000];

    /// <summary>
    /// Matches only at the very end of a name: "Iron Sword+7" splits into "Iron Sword" and "+7",
    /// while a name with text after the number stays whole and has an empty quality.
    /// </summary>
    [GeneratedRegex(@"\+[0-9]+\z")]
    private static partial Regex UpgradeSuffix { get; }

    public static string getItemName(string name) => UpgradeSuffix.Replace(name, "");

    public static string getItemQuality(string name) => UpgradeSuffix.Match(name).Value;

    public static bool IsWearable(ZuvanInventoryItem item) => item.itemType is "Weapon" or "Armor" or "Tool" or "Ammo";

    public static bool IsJewellery(ZuvanInventoryItem item) => item.subType is "Earrings" or "Necklaces" or "Bracelet";

    /// <summary>
    /// Only the bare name is translated, so one translation serves every upgrade of an item.
    /// </summary>
    public static string Title(ZuvanInventoryItem item) => getItemName(item.name).Translate() + getItemQuality(item.name);

    /// <summary>
    /// Requirement types and values are matched by position, and the last "Level" wins: types Race,
    /// Level take the second value.
    /// </summary>
    public static string Level(ZuvanInventoryItem item) => item.itemReqTypes.LastIndexOf("Level") is >= 0 and var last
        ? $"{"From Level".Translate()}: {item.itemReqValues[last]}"
        : "";

    public static string Races(ZuvanInventoryItem item) => string.Join(
        "<nbsp>",
        item.itemReqTypes.Zip(item.itemReqNames).Where(need => need.First == "Race").Select(need => need.Second.Translate()));

    public static string Kind(ZuvanInventoryItem item)
    {
        if (IsWearable(item))
            return $"[ {"Wearable".Translate()} ]";
        if (item.itemType != "Ore" || item.sockettype == "Crystal")
            return "";
        string fits = item.sockettype is "Weapon" or "Armor"
            ? item.sockettype
            : $"{item.sockettype.Translate()} {"Accessories".Translate()}";
        return $"[{fits.Translate()}]".Translate();
    }

    /// <summary>The attack ranges, then the other stats.</summary>
    public static string Stats(ZuvanInventoryItem item)
    {
        IEnumerable<string> others = ListedStats(item).Select(stat =>
            Colored(stat.Value < 0 ? NegativeStatColor : StatColor, Amount(stat.Key, stat.Value)));
        return string.Join(LineBreak, AttackLines(item).Concat(others));
    }

    public static string Bonuses(ZuvanInventoryItem item) => string.Join(LineBreak, ListedBonuses(item).Select(BonusLine));

    /// <summary>An NFT's bonuses are followed by what can still be added to it.</summary>
    public static string BonusesAndCounters(ZuvanInventoryItem item) =>
        item.is_nft && !item.IsBooster() ? Counters(item, Bonuses(item)) : Bonuses(item);

    /// <summary>How much a new roll stands to lose: the weight of the bonuses that are at their maximum.</summary>
    public static int MaxedWeight(ZuvanInventoryItem item) => ListedBonuses(item)
        .Where(bonus => ItemStats.IsMaxed(bonus.Key, bonus.Value))
        .Sum(bonus => leadingBonuses.Contains(bonus.Key) ? LeadingBonusWeight : 1);

    /// <summary>Only of an item that is damaged.</summary>
    public static string Durability(ZuvanInventoryItem item) =>
        item.IsDamaged ? $"{"Durability".Translate()}: {item.durability} / {item.maxDurability}" : "";

    /// <summary>
    /// The bound and consumable notes appear only below a tooltip, because an empty one returns
    /// early. The consumable mark is looked for in the untranslated tooltip, so it is found in any
    /// language.
    /// </summary>
    public static string Description(ZuvanInventoryItem item)
    {
        string text = item is { itemType: "Tool", subType: "Pickaxe" } ? Points(item) : "";
        if (item.tooltip.Length == 0)
            return text;
        text += (text.Length > 0 ? LineBreak + LineBreak : "") + item.tooltip.TranslateLines();
        if (item.isBound)
            text += $"{LineBreak}{LineBreak}({"Bound".Translate()})";
        if (item.tooltip.Contains("[Consumable]"))
            text += $"{LineBreak}[{"Consumable".Translate()}]";
        return text;
    }

    /// <summary>What a stone in a jewel's socket adds: a share of each of the jewel's own stats.</summary>
    public static string JewelBonus(ZuvanInventoryItem item, int socket)
    {
        // The divisor is a double, so the share is rounded up and not cut off: a stat of 25 gives
        // 5 in the great socket and, from 2.5, 3 in another. A positive stat thus adds at least 1.
        double divisor = socket == GreatSocket ? 5 : 10;
        return string.Join(LineBreak, ListedStats(item).Select(stat => Amount(stat.Key, (int)Math.Ceiling(stat.Value / divisor))))
            .Translate();
    }

    static string Counters(ZuvanInventoryItem nft, string before)
    {
        string text = before;
        void Add(int count, int most, string what)
        {
            // Once the bonuses are full their counter is left out, and this extra break sets the
            // next counter apart from the bonus lines.
            string gap = nft.bonuses >= BonusScrolls.MostBonuses ? "<br>" : "";
            if (count < most)
                text += $"{(text == "" ? "" : "<br>")}{gap}<color=#26F6DE>{count}/{most} {what}</color>";
        }

        Add(nft.bonuses, BonusScrolls.MostBonuses, "Bonuses");
        // One counter follows the bonuses. A jewel first counts its sockets, say 2/3, and when it
        // has all three it counts refinements, which are kept in the crystals field.
        if (nft.TakesCrystals())
            Add(nft.crystals, nft.CrystalSockets(), "Crystals");
        else if (IsJewellery(nft) && nft.sockets < NftPanel.JewelSockets)
            Add(nft.sockets, NftPanel.JewelSockets, "Sockets");
        else if (IsJewellery(nft))
            Add(nft.crystals, NftPanel.JewelSockets, "Refinements");
        return text;
    }

    static bool ListsStats(ZuvanInventoryItem item) => item.itemType != "Ore" && item.subType != "Ring";

    static string Colored(string color, string text) => $"<color={color}>{text}</color>";

    static string Amount(string stat, int value) => $"{ItemStats.FormatStatName(stat)} {value}{ItemStats.UnitOf(stat)}";

    static IEnumerable<string> AttackLines(ZuvanInventoryItem item)
    {
        // Added once to both ends of each range: 20 and 30 with an extra 5 read "25-35". A range
        // needs both its ends, or it has no line.
        int extra = item.stats.GetValueOrDefault(WeaponDouble);
        foreach (string attack in attacks)
        {
            if (item.stats.TryGetValue($"{attack}_min", out int least) && item.stats.TryGetValue($"{attack}_max", out int most))
                yield return Colored(StatColor, $"{ItemStats.FormatStatName(attack)} {least + extra}-{most + extra}");
        }
    }

    /// <summary>
    /// The armor double counts twice towards defence: 40 with a double of 6 is listed as 52.
    /// Without a defence stat it is not shown at all.
    /// </summary>
    static IEnumerable<KeyValuePair<string, int>> ListedStats(ZuvanInventoryItem item) => item.stats
        .Where(stat => ListsStats(item) && !unlistedStats.Contains(stat.Key))
        .Select(stat => stat.Key == "defence" ? new(stat.Key, stat.Value + 2 * item.stats.GetValueOrDefault(ArmorDouble)) : stat);

    /// <summary>
    /// Leading bonuses sort by their place, 0 or 1, and the rest share 2. The sort is stable, so
    /// the rest keep the order they have in the item.
    /// </summary>
    static IEnumerable<KeyValuePair<string, int>> ListedBonuses(ZuvanInventoryItem item) => item.dynamicStats
        .Where(_ => ListsStats(item))
        .OrderBy(bonus => leadingBonuses.IndexOf(bonus.Key) is >= 0 and var place ? place : leadingBonuses.Length);

    static string BonusLine(KeyValuePair<string, int> bonus)
    {
        (string stat, int value) = bonus;
        string text = valuelessBonuses.Contains(stat) ? ItemStats.FormatStatName(stat) : Amount(stat, value);
        return Colored(value < 0 ? NegativeBonusColor : BonusColor, text) + (ItemStats.IsMaxed(stat, value) ? MaxedMarker : "");
    }

    /// <summary>A pickaxe with no maximum of its own has its quality's, or that of the nearest quality that has one.</summary>
    static string Points(ZuvanInventoryItem item)
    {
        // Quality 8 is the first step: quality 10 gives index 2 and 24000. Below 8 the clamp gives
        // 6000, and above 16 it gives 1536000.
        int most = item.toolMaxExp != 0
            ? item.toolMaxExp
            : toolMaxExp[Math.Clamp(item.quality - FirstToolQuality, 0, toolMaxExp.Length - 1)];
        return $"{"Points".Translate()}: {item.toolMinExp} / {most}";
    }
}
