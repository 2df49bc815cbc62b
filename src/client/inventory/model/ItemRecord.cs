namespace Zuvan;

/// <summary>
/// The run of keys "item_&lt;index&gt;…" that describes one item. Each kind of message carries its own selection of
/// them, so the groups of keys are read one by one, into an item built from its definition.
/// </summary>
public readonly struct ItemRecord(MessageRow row)
{
    /// <summary>The item's place in the message.</summary>
    public int Index => row.Index;

    public string Name => row.String("Name");

    public string BaseName => row.String("BaseName");

    public int TemplateId => row.Int("TemplateID");

    /// <summary>Whether the message says which item this is.</summary>
    public bool HasTemplate => row.Int("TemplateID", 0) > 0;

    public int BagNum => row.Int("BagNum");

    public int SlotNum => row.Int("SlotNum");

    /// <summary>The name of the equipment slot that the item is worn in.</summary>
    public string Slot => row.String("Slot");

    /// <summary>An empty equipment slot has an empty name, or no keys at all.</summary>
    public bool IsEmpty => row.String("Name", "").Length == 0;

    public static List<ItemRecord> AllIn(Props props, string countKey = "numItems") =>
        props.Rows(countKey, "item_#*").ConvertAll(row => new ItemRecord(row));

    /// <summary>A new item of the record's template. One without a definition is a fault of the message.</summary>
    public ZuvanInventoryItem NewItem() => Inventory.Required.LoadItemPrefabData(TemplateId)
        ?? throw new PropertyException(row.Key("TemplateID"), "names no known item");

    /// <summary>What every kind of message carries: count, identifier, name, energy cost, resistances and stats.</summary>
    public void ReadBasics(ZuvanInventoryItem item)
    {
        item.count = row.Int("Count");
        item.itemId = row.Oid("Id");
        item.name = Name;
        item.energyCost = row.Int("EnergyCost");
        ReadNamedValues("NumResistances", "Resist_#*", item.resistances);
        ReadNamedValues("NumStats", "Stat_#*", item.stats);
    }

    /// <summary>An item in the bank.</summary>
    public void ReadStored(ZuvanInventoryItem item)
    {
        ReadBasics(item);
        ReadMake(item, row.Int("MaxDurability"));
        ReadOptional(item);
    }

    /// <summary>An item in the bags or worn, but for <see cref="ReadEnchantments"/>.</summary>
    public void ReadCarried(ZuvanInventoryItem item)
    {
        ReadStored(item);
        ReadUpgrades(item);
        item.setCount = row.Int("NumOfSet");
    }

    /// <summary>An item in the auction house.</summary>
    public void ReadAuctioned(ZuvanInventoryItem item)
    {
        ReadOffered(item, maxDurability: row["MaxDurability"] is null ? 0 : row.Int("MaxDurability"));
        item.setCount = row.Int("NumOfSet");
    }

    /// <summary>An item that a player's shop sells.</summary>
    public void ReadInShop(ZuvanInventoryItem item)
    {
        ReadOffered(item, row.Int("MaxDurability"));
        item.energyCost = row.Int("EnergyCost");
    }

    /// <summary>The effects and abilities of an enchanted item, each with the number of times it occurs.</summary>
    public void ReadEnchantments(ZuvanInventoryItem item)
    {
        if (item.enchantLeval <= 0)
            return;
        Tally("NumEEffects", "EEffect_#*", item.enchantEffects);
        Tally("NumEAbilities", "EAbility_#*", item.enchantAbilities);
    }

    public void ReadSockets(ZuvanInventoryItem item)
    {
        item.socketSlots.Clear();
        item.socketSlotsOid.Clear();
        foreach (MessageRow socket in row.Rows("NumSocket", "socket_#*"))
        {
            string type = socket.String("Type");
            int id = socket.Int("Id");
            item.socketSlots.TryAdd(type, []);
            item.socketSlotsOid.TryAdd(type, []);
            item.socketSlots[type].Add(id, socket.Int("Item"));
            item.socketSlotsOid[type].Add(id, socket.Long("ItemOid"));
        }
    }

    /// <summary>Bonuses, tool experience and expiry, each only when the message has it.</summary>
    public void ReadOptional(ZuvanInventoryItem item)
    {
        if (row.Get<Props?>("dynamic_stats", null) is { } bonuses)
        {
            item.dynamicStats.Clear();
            foreach (string stat in bonuses.Keys)
                item.dynamicStats.Add(stat, bonuses.Int(stat));
        }

        item.toolMinExp = row.Int("tool_exp_min", item.toolMinExp);
        item.toolMaxExp = row.Int("tool_exp_max", item.toolMaxExp);
        item.expireTime = row.Long("expireTime", item.expireTime);
        item.remainingTime = row.Long("remainingTime", item.remainingTime);
    }

    public override string ToString() => row.ToString();

    static bool IsWeapon(ZuvanInventoryItem item) => item.itemType == "Weapon";

    void ReadOffered(ZuvanInventoryItem item, int maxDurability)
    {
        item.count = row.Int("Count");
        item.itemId = row.OidOrNone("Id");
        item.name = Name;
        ReadNamedValues("NumResistances", "Resist_#*", item.resistances);
        ReadNamedValues("NumStats", "Stat_#*", item.stats);
        ReadMake(item, maxDurability);
        ReadUpgrades(item);
    }

    void ReadMake(ZuvanInventoryItem item, int maxDurability)
    {
        item.isBound = row.Bool("Bound");
        item.maxDurability = maxDurability;
        if (item.maxDurability > 0)
            item.durability = row.Int("Durability");
        if (IsWeapon(item))
        {
            item.damageValue = row.Int("DamageValue");
            item.damageType = row.String("DamageType");
            item.weaponSpeed = row.Int("Delay");
        }
        ReadSockets(item);
    }

    void ReadUpgrades(ZuvanInventoryItem item)
    {
        ReadNamedValues("NumEStats", "EStat_#*", item.enchantStats);
        item.enchantLeval = row.Int("ELevel");
        if (IsWeapon(item))
            item.damageMaxValue = row.Int("DamageValueMax");
    }

    void ReadNamedValues(string countKey, string pattern, OrderedDictionary<string, int> values)
    {
        foreach (MessageRow entry in row.Rows(countKey, pattern))
            values[entry.String("Name")] = entry.Int("Value");
    }

    void Tally(string countKey, string pattern, OrderedDictionary<int, int> occurrences)
    {
        foreach (MessageRow entry in row.Rows(countKey, pattern))
        {
            int id = entry.Int("Value");
            occurrences[id] = occurrences.GetValueOrDefault(id) + 1;
        }
    }
}
