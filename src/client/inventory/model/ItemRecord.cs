namespace Zuvan;

/// <summary>
/// The run of keys "item_&lt;index&gt;…" that describes one item. Each kind of message carries its own selection of
/// them, so the groups of keys are read one by one, into an item built from its definition.
/// </summary>
public readonly struct ItemRecord(Props props, int index)
{
    public string Name => props.String(Key("Name"));

    public string BaseName => props.String(Key("BaseName"));

    public int TemplateId => Int("TemplateID");

    public int BagNum => Int("BagNum");

    public int SlotNum => Int("SlotNum");

    /// <summary>The name of the equipment slot that the item is worn in.</summary>
    public string Slot => props.String(Key("Slot"));

    /// <summary>An empty equipment slot has an empty name, or no keys at all.</summary>
    public bool IsEmpty => props.String(Key("Name"), "").Length == 0;

    /// <summary>What every kind of message carries: count, identifier, name, energy cost, resistances and stats.</summary>
    public void ReadBasics(ZuvanInventoryItem item)
    {
        item.count = Int("Count");
        item.itemId = props.Oid(Key("Id"));
        item.name = Name;
        item.energyCost = Int("EnergyCost");
        ReadNamedValues("NumResistances", "Resist_", item.resistances);
        ReadNamedValues("NumStats", "Stat_", item.stats);
    }

    /// <summary>An item in the bank.</summary>
    public void ReadStored(ZuvanInventoryItem item)
    {
        ReadBasics(item);
        item.isBound = props.Bool(Key("Bound"));
        item.maxDurability = Int("MaxDurability");
        if (item.maxDurability > 0)
            item.durability = Int("Durability");
        if (IsWeapon(item))
        {
            item.damageValue = Int("DamageValue");
            item.damageType = props.String(Key("DamageType"));
            item.weaponSpeed = Int("Delay");
        }

        ReadSockets(item);
        ReadOptional(item);
    }

    /// <summary>An item in the bags or worn, but for <see cref="ReadEnchantments"/>.</summary>
    public void ReadCarried(ZuvanInventoryItem item)
    {
        ReadStored(item);
        ReadNamedValues("NumEStats", "EStat_", item.enchantStats);
        item.setCount = Int("NumOfSet");
        item.enchantLeval = Int("ELevel");
        if (IsWeapon(item))
            item.damageMaxValue = Int("DamageValueMax");
    }

    /// <summary>The effects and abilities of an enchanted item, each with the number of times it occurs.</summary>
    public void ReadEnchantments(ZuvanInventoryItem item)
    {
        if (item.enchantLeval <= 0)
            return;
        Tally("NumEEffects", "EEffect_", item.enchantEffects);
        Tally("NumEAbilities", "EAbility_", item.enchantAbilities);
    }

    public void ReadSockets(ZuvanInventoryItem item)
    {
        item.socketSlots.Clear();
        item.socketSlotsOid.Clear();
        foreach (int k in props.Indices(Key("NumSocket")))
        {
            string type = props.String(Key($"socket_{k}Type"));
            int id = Int($"socket_{k}Id");
            item.socketSlots.TryAdd(type, []);
            item.socketSlotsOid.TryAdd(type, []);
            item.socketSlots[type].Add(id, Int($"socket_{k}Item"));
            item.socketSlotsOid[type].Add(id, props.Long(Key($"socket_{k}ItemOid")));
        }
    }

    /// <summary>Bonuses, tool experience and expiry, each only when the message has it.</summary>
    public void ReadOptional(ZuvanInventoryItem item)
    {
        if (props.Get<Props?>(Key("dynamic_stats"), null) is { } bonuses)
        {
            item.dynamicStats.Clear();
            foreach (string stat in bonuses.Keys)
                item.dynamicStats.Add(stat, bonuses.Int(stat));
        }

        item.toolMinExp = props.Int(Key("tool_exp_min"), item.toolMinExp);
        item.toolMaxExp = props.Int(Key("tool_exp_max"), item.toolMaxExp);
        item.expireTime = props.Long(Key("expireTime"), item.expireTime);
        item.remainingTime = props.Long(Key("remainingTime"), item.remainingTime);
    }

    static bool IsWeapon(ZuvanInventoryItem item) => item.itemType == "Weapon";

    string Key(string suffix) => $"item_{index}{suffix}";

    int Int(string suffix) => props.Int(Key(suffix));

    void ReadNamedValues(string countKey, string prefix, OrderedDictionary<string, int> values)
    {
        foreach (int i in props.Indices(Key(countKey)))
            values[props.String(Key($"{prefix}{i}Name"))] = Int($"{prefix}{i}Value");
    }

    void Tally(string countKey, string prefix, OrderedDictionary<int, int> occurrences)
    {
        foreach (int i in props.Indices(Key(countKey)))
        {
            int id = Int($"{prefix}{i}Value");
            occurrences[id] = occurrences.GetValueOrDefault(id) + 1;
        }
    }
}
