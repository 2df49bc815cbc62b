namespace Vorlesk.StandIn;

/// <summary>Where things are worn. An item's row names a group of slots, and each slot is also a group of its own.</summary>
public static class EquipmentSlots
{
    public const string MainHand = "Main Hand", OffHand = "Off Hand";

    /// <summary>The one group whose items fill all of its slots. They are kept in the first.</summary>
    public const string TwoHand = "Two Hand";

    public static IReadOnlyList<string> Hands { get; } = [MainHand, OffHand];

    public static IReadOnlyList<string> Names { get; } =
    [
        .. Hands, "Head", "Neck", "Shoulder", "Back", "Chest", "Hands", "Waist", "Legs", "Feet",
        "Main Ring", "Off Ring", "Main Earring",
    ];

    public static IReadOnlyList<string> WeaponSets { get; } = ["Set_1", "Set_2"];

    static IEnumerable<string> GroupNames => [.. Names, "Ring", "Any Hand", TwoHand];

    /// <summary>Empty for a name that is no group.</summary>
    public static IReadOnlyList<string> InGroup(string group) => group switch
    {
        "Ring" => ["Main Ring", "Off Ring"],
        "Any Hand" or TwoHand => Hands,
        _ => Names.Contains(group) ? [group] : [],
    };

    /// <summary>Where a hand's item waits while its weapon set is not in use.</summary>
    public static string Stowed(string set, string hand) => $"{set}_{hand}";

    internal static Props Describe() => new Props { ["lDist"] = (int)(BodyLoot.Reach * 1000), ["ilog"] = true }
        .SetList("num", Names, (props, i, slot) =>
        {
            props[$"sN{i}"] = slot;
            props[$"sT{i}"] = Hands.Contains(slot) ? "Weapon;Armor" : "Armor";
        })
        .SetList("gnum", GroupNames, (props, i, group) =>
        {
            props[$"gs{i}"] = group;
            props[$"gsa{i}"] = group == TwoHand;
            props.SetList($"gs{i}num", $"gs{i}s", InGroup(group));
        })
        .SetList("s_num", "s_", WeaponSets);
}
