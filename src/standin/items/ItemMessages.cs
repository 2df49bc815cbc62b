namespace Vorlesk.StandIn;

/// <summary>Writes items, and the snapshots made of them, as the client reads them.</summary>
sealed class ItemMessages(ItemTable table)
{
    public const float SellFactor = 0.25f;

    /// <summary>What an enchantment level adds to each of these stats that the item has.</summary>
    const int GainPerLevel = 2;

    /// <summary>The socket whose gem gives a fifth of a jewel's stats, where the others give a tenth.</summary>
    const int GreatSocket = 2;

    /// <summary>
    /// The item's own stats, with its enchantment and its gems. Clients list bonuses beside them, and what gems do for a jewel.
    /// </summary>
    public Dictionary<string, int> StatsOf(Item item) => table[item.Template].Stats
        .Concat(IsJewel(item) ? [] : item.Gems.SelectMany(gem => table[gem].Stats))
        .Concat(EnchantmentOf(table[item.Template], item.EnchantLevel))
        .AggregateBy(stat => stat.Name, 0, (sum, stat) => sum + stat.Value)
        .ToDictionary();

    /// <summary>In a jewel any gem strengthens what the jewel does by itself.</summary>
    public IEnumerable<(string Name, int Value)> JewelBonusesOf(Item item) => IsJewel(item)
        ? item.Gems.SelectMany((_, socket) => StatsOf(item).Select(stat =>
            (stat.Key, (int)Math.Ceiling(stat.Value / (socket == GreatSocket ? 5.0 : 10)))))
        : [];

    public static IEnumerable<(string Name, int Value)> EnchantmentOf(ItemRow row, int level) => row.Stats
        .Where(stat => level > 0 && (stat.Name == "defence" || stat.Name.Contains("attack_value")))
        .Select(stat => (stat.Name, level * GainPerLevel));

    bool IsJewel(Item item) => table[item.Template].SubType is "Earrings" or "Necklaces" or "Bracelet";

    /// <summary>A worn item as onlookers get it: its template, enchantment, gems, stats and bonuses.</summary>
    public string DisplayValue(Item item) => string.Join(';',
    [
        $"{item.Template}",
        $"E{item.EnchantLevel}",
        .. item.Gems.Select((gem, i) => $"S{table[item.Template].Sockets.Type}|{i}|{gem}"),
        .. StatsOf(item).Select(stat => $"B{stat.Key}|{stat.Value}"),
        .. item.Bonuses.Select(bonus => $"D{bonus.Key}|{bonus.Value}"),
    ]);

    public Props Bags(Belongings owned) => Containers(owned.Bags).SetAll([new("SellFactor", SellFactor)]);

    public Props Bank(Belongings owned, bool open) => Containers([owned.Bank]).SetAll([new("open", open)]);

    public Props Equipment(Belongings owned) => new Props { ["setSelected"] = owned.WeaponSet, ["equippedAmmo"] = owned.Ammo }
        .SetList("numSlots", owned.Worn, (props, i, worn) =>
        {
            Write(props, i, worn.Value);
            props[$"item_{i}Slot"] = worn.Key;
        });

    public Props List(IEnumerable<Item> items) => new Props().SetList("numItems", items, Write);

    Props Containers(Container[] containers)
    {
        var filled = containers.SelectMany((bag, number) => bag.Items.Select(slot => (number, slot: slot.Key, item: slot.Value)));
        return new Props()
            .SetList("numBags", containers, (props, i, bag) =>
            {
                props[$"bag_{i}ID"] = bag.Bag?.Template ?? 0;
                props[$"bag_{i}Name"] = bag.Bag is { } item ? table[item.Template].Name : "";
                props[$"bag_{i}NumSlots"] = bag.Size;
            })
            .SetList("numItems", filled, (props, i, entry) =>
            {
                Write(props, i, entry.item);
                props[$"item_{i}BagNum"] = entry.number;
                props[$"item_{i}SlotNum"] = entry.slot;
            });
    }

    void Write(Props message, int index, Item item)
    {
        foreach ((string key, object? value) in Record(item, table[item.Template]))
            message[$"item_{index}{key}"] = value;
    }

    Props Record(Item item, ItemRow row) => new Props
    {
        ["TemplateID"] = row.Id,
        ["BaseName"] = row.Name,
        ["Name"] = item.EnchantLevel > 0 ? $"{row.Name}+{item.EnchantLevel}" : row.Name,
        ["Id"] = OID.fromLong(item.Oid),
        ["Count"] = item.Count,
        ["Bound"] = item.Bound,
        ["EnergyCost"] = 0,
        ["MaxDurability"] = row.Durability,
        ["Durability"] = row.Durability - item.Wear,
        ["NumResistances"] = 0,
        ["NumEStats"] = 0,
        ["NumOfSet"] = 0,
        ["ELevel"] = item.EnchantLevel,
        ["NumEEffects"] = 0,
        ["NumEAbilities"] = 0,
        ["DamageValue"] = row.Damage.Least,
        ["DamageValueMax"] = row.Damage.Most,
        ["DamageType"] = "slash",
        ["Delay"] = row.SpeedMilliseconds,
        ["dynamic_stats"] = new Props(item.Bonuses.Select(bonus => new KeyValuePair<string, object?>(bonus.Key, bonus.Value))),
    }
    .SetList("NumStats", StatsOf(item), (props, i, stat) =>
    {
        props[$"Stat_{i}Name"] = stat.Key;
        props[$"Stat_{i}Value"] = stat.Value;
    })
    .SetList("NumSocket", Enumerable.Range(0, row.Sockets.Count), (props, i, _) =>
    {
        props[$"socket_{i}Type"] = row.Sockets.Type;
        props[$"socket_{i}Id"] = i;
        props[$"socket_{i}Item"] = i < item.Gems.Length ? item.Gems[i] : -1;
        props[$"socket_{i}ItemOid"] = 0L;
    });
}
