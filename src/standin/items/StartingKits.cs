using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>What a new character owns: the gear of its class, and a little of everything else to try.</summary>
static class StartingKits
{
    const int Assassin = 25, Wizard = 455, Shaman = 456, Hunter = 502;
    const string MainHand = EquipmentSlots.MainHand, OffHand = EquipmentSlots.OffHand;

    /// <summary>Item identifiers begin with the character's, so they are unique and stay so across restarts.</summary>
    const int OidShift = 32;

    /// <summary>Two pieces come damaged, for the smith to mend.</summary>
    const int SecondHandWear = 24;

    static readonly (int Template, int Count)[] supplies =
    [
        (HealingDraught, 10), (HealingDraught, 3), (ManaDraught, 5), (Satchel, 1), (Ruby, 2), (Sapphire, 1),
        (AddBonus, 5), (ChangeBonus, 5), (Horseshoe, 1), (Cloak, 1), (Ring, 1), (IronOre, 12), (Arrows, 100),
        (Writ, 1),
    ];

    public static void Issue(Character character, Belongings owned)
    {
        owned.LastOid = character.Id << OidShift;
        Kit kit = KitOf(character.Properties.TryGet("aspect", out int aspect) ? aspect : 0);

        // Armour would hide the clothes that a player chose on the creation screen, so theirs begins under them.
        bool isDressed = character.Properties.ContainsKey("TorsoModel");
        foreach ((string slot, int template) in kit.Worn.Concat([("Legs", Trousers), ("Feet", Boots)]))
        {
            bool isUnderClothes = isDressed && slot is not (MainHand or OffHand);
            owned.Worn[slot] = owned.NewStack(new(template) { IsUnderClothes = isUnderClothes }, 1);
        }

        owned.Worn[EquipmentSlots.Stowed(EquipmentSlots.WeaponSets[1], MainHand)] = owned.NewStack(new(kit.SecondWeapon), 1);
        foreach ((int template, int count) in kit.Carried.Select(template => (template, 1)).Concat(supplies))
            owned.FreePlace!.Item = owned.NewStack(new(template), count);
        foreach (int template in (int[])[kit.Carried[1], Cloak])
            owned.BagPlaces.First(place => place.Item?.Template == template).Item!.Wear = SecondHandWear;
        HangBackpacks(owned);
        owned.Ammo = aspect == Hunter ? Arrows : 0;
        owned.Bank.Items[0] = owned.NewStack(new(Logs), 20);
        owned.Bank.Items[1] = owned.NewStack(new(Pouch), 1);
        owned.Money[CurrencyTable.Copper] = 5_25_50;
        owned.Money[CurrencyTable.Token] = 120;
        owned.Money[CurrencyTable.Crystals] = 15;
    }

    /// <summary>The kit nearly fills the first bag. The last place of the bar is left for the satchel.</summary>
    static void HangBackpacks(Belongings owned)
    {
        for (int place = 1; place < owned.Bags.Length - 1; place++)
            owned.Bags[place] = new() { Bag = owned.NewStack(new(Backpack), 1), Size = ItemRows.BackpackSlots };
    }

    static Kit KitOf(int aspect) => aspect switch
    {
        Assassin => new([(MainHand, Dagger), (OffHand, Dagger), ("Chest", Jerkin)], Bow, [Axe, Hood, Gloves]),
        Wizard => new([(MainHand, Staff), ("Chest", Robe)], Dagger, [EmberStaff, Hat, SapphireRing]),
        Shaman => new([(MainHand, Staff), ("Chest", Tunic)], Axe, [EmberStaff, Hood, Earring]),
        Hunter => new([(MainHand, Bow), ("Chest", Jerkin)], Dagger, [Axe, Hood, Gloves]),
        _ => new([(MainHand, IronSword), (OffHand, OakShield), ("Chest", Jerkin)], Bow, [Axe, Helm, Cuirass]),
    };

    sealed record Kit((string Slot, int Template)[] Worn, int SecondWeapon, int[] Carried);
}
