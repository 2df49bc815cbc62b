namespace Vorlesk.StandIn;

/// <summary>Putting on and taking off, weapon sets, and how the figure looks for it.</summary>
public sealed class Equipment : ItemFeature
{
    /// <summary>Before the name of a stat, that part of what is worn which enchantments add.</summary>
    internal const string Enchanted = "enchanted ";

    /// <summary>After anything is put on or taken off.</summary>
    public Signal<Player> Changed { get; } = new();

    /// <summary>What all that is worn adds to each stat, unless it is worn out.</summary>
    public Dictionary<string, int> Stats(Player player) => Stats(InForce(player.Character).Values);

    /// <inheritdoc cref="Stats(Player)"/>
    public Dictionary<string, int> Stats(IEnumerable<Item> gear)
    {
        List<Item> sound = [.. gear.Where(item => !IsWornOut(item))];
        return sound.SelectMany(item => Messages.StatsOf(item).Concat(item.Bonuses).Select(stat => (Name: stat.Key, stat.Value)))
            .Concat(sound.SelectMany(Messages.JewelBonusesOf))
            .Concat(sound.SelectMany(item => ItemMessages.EnchantmentOf(RowOf(item), item.EnchantLevel))
                .Select(gain => (Name: Enchanted + gain.Name, gain.Value)))
            .Concat(World.Feature<ItemSetTable>().Rows.SelectMany(set => set.StatsFrom(sound)))
            .AggregateBy(stat => stat.Name, 0, (sum, stat) => sum + stat.Value)
            .ToDictionary();
    }

    /// <summary>The row of what the player holds in the main hand.</summary>
    public ItemRow? Weapon(Player player) => RowIn(InForce(player.Character), EquipmentSlots.MainHand);

    /// <summary>Puts on an item from the bags: in the given slot, or else in the first free one that takes it.</summary>
    public void PutOn(Player player, long oid, string? slot = null)
    {
        Belongings owned = Owned(player);
        if (owned.InBags(oid) is { Item: { } item } from)
        {
            if (RowOf(item).Type == "Ammo")
                owned.Ammo = slot is null && owned.Ammo == item.Template ? 0 : item.Template;
            else
                Wear(player, from, item, slot);
        }
        else if (owned.SlotOf(oid) is { } wornIn && slot is not null)
        {
            Exchange(owned, wornIn, slot);
        }

        Announce(player);
    }

    /// <summary>Into the given slot of the bags if that is empty, or else into the first that is.</summary>
    public void TakeOff(Player player, string slot, Place? to = null)
    {
        Belongings owned = Owned(player);
        if ((to is { Item: null } ? to : owned.FreePlace) is not { } free)
            player.RefuseWithCode("InventoryFull");
        else if (owned.Worn.Remove(slot, out Item? item))
            free.Item = item;
        Announce(player);
    }

    /// <summary>Tells all who see the figure how it looks.</summary>
    public void Redress(Player player)
    {
        Dictionary<string, Item> worn = InForce(player.Character);
        Props changes = new(Looks(worn).Where(look => !Equals(player.Properties.GetValueOrDefault(look.Key), look.Value)));
        player.Set(changes.SetAll(WeaponTypes(worn)));
        Changed.Raise(player);
    }

    /// <summary>Tells the player what is carried and worn.</summary>
    void Announce(Player player)
    {
        player.Send("BagInventoryUpdate", Messages.Bags(Owned(player)));
        SendEquipment(player);
        Redress(player);
    }

    protected internal override void SetUp()
    {
        OnExtension("zv.EQUIP_ITEM_IN_SLOT", (player, request) => PutOn(player, ItemOid(request), request.String("slotName")));
        OnExtension("inventory.SWITCH_WEAPON", (player, request) => SwitchSet(player, request.String("set")));
    }

    protected internal override void OnDescribe(Character character, Props entry) => entry.SetAll(Looks(InForce(character)));

    protected internal override void OnJoining(Player player)
    {
        var worn = InForce(player.Character);
        player.Properties.SetAll(Looks(worn)).SetAll(WeaponTypes(worn));
    }

    protected internal override void OnEntered(Player player)
    {
        player.Send("inventory_definition", EquipmentSlots.Describe());
        SendEquipment(player);
    }

    static void Rename(Dictionary<string, Item> worn, string from, string to)
    {
        if (worn.Remove(from, out Item? item))
            worn[to] = item;
    }

    /// <summary>By slot, what counts and shows: the ordinary gear, or an NFT in its place.</summary>
    Dictionary<string, Item> InForce(Character character)
    {
        Dictionary<string, Item> worn = Owned(character).InUse.ToDictionary();
        foreach ((string slot, Item nft) in World.Feature<NftGear>().InUse(character))
            worn[slot] = nft;
        return worn;
    }

    ItemRow? RowIn(Dictionary<string, Item> worn, string slot) => worn.TryGetValue(slot, out Item? item) ? RowOf(item) : null;

    ItemRow? WornIn(Belongings owned, string slot) => RowIn(owned.Worn, slot);

    bool Wear(Player player, Place from, Item item, string? wanted)
    {
        Belongings owned = Owned(player);
        ItemRow row = RowOf(item);
        IReadOnlyList<string> fitting = EquipmentSlots.InGroup(row.Slot);
        if (fitting.Count == 0 || (wanted is not null && !fitting.Contains(wanted)))
            return player.RefuseWithCode("ErrorWrongEquipSlot", row.Id, wanted ?? "");
        if (player.Properties.Int("level", 1) < row.RequiredLevel)
            return player.Decline("RequirementResultLevelTooLow");

        bool handsFull = WornIn(owned, EquipmentSlots.MainHand)?.Slot == EquipmentSlots.TwoHand;
        bool twoHanded = row.Slot == EquipmentSlots.TwoHand;
        bool IsFree(string slot) => !owned.Worn.ContainsKey(slot) && !(handsFull && slot == EquipmentSlots.OffHand);
        string slot = twoHanded ? fitting[0] : wanted ?? fitting.FirstOrDefault(IsFree, fitting[0]);
        bool clearsBothHands = twoHanded || (handsFull && slot == EquipmentSlots.OffHand);
        IReadOnlyList<string> cleared = clearsBothHands ? EquipmentSlots.Hands : [slot];
        string[] displaced = [.. cleared.Where(owned.Worn.ContainsKey)];
        Place[] room = [from, .. owned.BagPlaces.Where(place => place.Item is null)];
        if (room.Length < displaced.Length)
            return player.RefuseWithCode("InventoryFull");

        from.Item = null;
        foreach ((string old, Place place) in displaced.Zip(room))
        {
            place.Item = owned.Worn[old];
            owned.Worn.Remove(old);
        }

        item.Bound |= row.Binding == ItemRow.BindsWhenWorn;
        item.IsUnderClothes = false;
        owned.Worn[slot] = item;
        return true;
    }

    /// <summary>From one hand or ring finger to the other.</summary>
    void Exchange(Belongings owned, string from, string to)
    {
        bool Fits(string wornIn, string slot) => WornIn(owned, wornIn) is not { } row
            || (row.Slot != EquipmentSlots.TwoHand && EquipmentSlots.InGroup(row.Slot).Contains(slot));
        if (from == to || !Fits(from, to) || !Fits(to, from))
            return;
        owned.Worn.Remove(to, out Item? other);
        Rename(owned.Worn, from, to);
        if (other is not null)
            owned.Worn[from] = other;
    }

    void SwitchSet(Player player, string set)
    {
        Belongings owned = Owned(player);
        if (!EquipmentSlots.WeaponSets.Contains(set))
            return;
        foreach (string hand in EquipmentSlots.Hands)
        {
            Rename(owned.Worn, hand, EquipmentSlots.Stowed(owned.WeaponSet, hand));
            Rename(owned.Worn, EquipmentSlots.Stowed(set, hand), hand);
        }

        owned.WeaponSet = set;
        Announce(player);
    }

    /// <summary>What others are told of the gear that is worn, by slot.</summary>
    internal Props Looks(Dictionary<string, Item> worn)
    {
        Props looks = [];
        foreach (string slot in EquipmentSlots.Names)
        {
            Item? item = worn.GetValueOrDefault(slot);
            string display = item is null or { IsUnderClothes: true } ? "" : RowOf(item).Display;
            if (slot == EquipmentSlots.OffHand && display == "Dagger")
                display = "OffHandDagger";

            // The value first: the client reads it when the display changes.
            looks[$"{slot}DisplayVAL"] = item is null ? "" : Messages.DisplayValue(item);
            looks[$"{slot}DisplayID"] = display.Length == 0 ? "" : $"Assets/Resources/Equipment/{display}.prefab";
        }

        return looks;
    }

    Props WeaponTypes(Dictionary<string, Item> worn) => new()
    {
        ["weaponType"] = EquipmentSlots.Hands.Select(hand => RowIn(worn, hand)?.SubType)
            .OfType<object>().Distinct().ToList<object?>(),
    };
}
