/*
 * Turns the use of an item into its effect. A message from the client reaches Use, which finds the
 * item among the player's belongings and takes it off, puts it on, hangs it as a bag, mounts or
 * drinks, by what its row says. ApplyTo is the other way in: it spends a scroll or gem on gear.
 * Both read the player's Belongings, and whatever is used up is lifted only once the effect is
 * accepted.
 */
namespace Vorlesk.StandIn;

/// <summary>Using an item by itself, and using a scroll or a gem on a piece of gear.</summary>
public sealed class ItemUse : ItemFeature
{
    /// <summary>
    /// Counts what the gear already carries: with four bonuses a scroll adds a fifth, with five it
    /// is refused.
    /// </summary>
    const int MostBonuses = 5;

    static readonly string[] takeScrolls =
        ["Armor", "Shoes", "Helmet", "Shield", "Earrings", "Bracelet", "Necklaces", "Sword", "Dagger", "Bow", "Fan", "Staff"];

    /// <summary>The most that each adds to epic gear and better. Lesser gear takes less.</summary>
    static readonly (string Stat, int Most)[] bonuses =
    [
        ("vitality", 12), ("intelligence", 12), ("strength", 12), ("dexterity", 12), ("attack_value", 6),
        ("critical_hit_percentage", 10), ("anti_monsters_percentage", 12), ("average_damage_percentage", 6),
    ];

    /// <summary>False when the one item does nothing to the other. A scroll or gem that does not take is not used up.</summary>
    internal bool ApplyTo(Player player, Place from, Item? gear)
    {
        // Gear here means an item whose row names a slot, so anything else ends with nothing spent
        // and no refusal sent.
        if (from.Item is not { } used || gear is null || RowOf(gear).Slot.Length == 0)
            return false;
        // Three outcomes: true uses one up, false refuses with a code, and null means that the
        // item is not of a kind to apply. A refusal still makes the method return true, because
        // the attempt has been answered. The tests stand before the rolls, so refused gear keeps
        // its bonuses as they were.
        bool? took = RowOf(used).Type switch
        {
            "Add Bonus" => TakesScrolls(gear) && gear.Bonuses.Count < MostBonuses && AddBonuses(gear, 1),
            "Change Bonus" => TakesScrolls(gear) && gear.Bonuses.Count > 0 && ChangeBonuses(gear),
            "Ore" => World.Feature<GearWork>().Insert(used, gear),
            _ => null,
        };
        if (took == true)
            Owned(player).Lift(from, 1);
        else if (took == false)
            player.RefuseWithCode("InvalidItem");
        return took is not null;
    }

    protected internal override void SetUp() =>
        OnMessage<ActivateItemMessage>((player, message) => Use(player, message.ItemId.ToLong()));

    void Use(Player player, long oid)
    {
        Belongings owned = Owned(player);
        Equipment equipment = World.Feature<Equipment>();
        // Death is tested first, so the dead cannot even take gear off. An identifier found
        // neither worn nor in the bags does nothing.
        if (player.Properties.Bool("deadstate", false))
            player.RefuseWithCode("ErrorDead");
        else if (owned.SlotOf(oid) is { } wornIn)
            equipment.TakeOff(player, wornIn);
        else if (owned.InBags(oid) is { Item: { } item } place)
            Use(player, place, item);
    }

    void Use(Player player, Place place, Item item)
    {
        ItemRow row = RowOf(item);
        // Gear and ammunition leave here, without the sending of the bags that ends the method.
        if (row.Slot.Length > 0 || row.Type == "Ammo")
        {
            World.Feature<Equipment>().PutOn(player, item.Oid);
            return;
        }

        // A bag place of size zero counts as free, and the first such place is taken.
        if (row.BagSlots > 0)
            Bags.HangBag(player, item.Oid, Array.FindIndex(Owned(player).Bags, bag => bag.Size == 0));
        else if (row.Id == ItemIds.Horseshoe)
            World.Feature<Mounts>().Toggle(player);
        else if (row.Restores.Length > 0)
            Drink(player, place, row);
        SendBags(player);
    }

    void Drink(Player player, Place place, ItemRow potion)
    {
        // Refused only when every vital that the potion restores is full; being short of one is
        // enough.
        if (potion.Restores.All(gain => player.Stat(gain.Vital) >= player.Stat($"{gain.Vital}-max")))
        {
            player.Refuse($"You are not short of {string.Join(" or ", potion.Restores.Select(gain => gain.Vital))}");
            return;
        }

        // A cast that is turned down leaves the potion in its place and restores nothing.
        if (!World.Feature<Casting>().Use(player, AbilityIds.Drink))
            return;
        Owned(player).Lift(place, 1);
        foreach ((string vital, int amount) in potion.Restores)
            Combat.Restore(player, player, vital, $"{vital}-max", amount);
    }

    bool TakesScrolls(Item gear) => takeScrolls.Contains(RowOf(gear).SubType);

    bool ChangeBonuses(Item gear)
    {
        // The count is read before the bonuses are emptied. Emptying them puts the old stats back
        // among those that can be drawn, so a stat may return with another value.
        int count = gear.Bonuses.Count;
        gear.Bonuses = [];
        return AddBonuses(gear, count);
    }

    bool AddBonuses(Item gear, int count)
    {
        // Only stats that the gear lacks are shuffled and drawn, so none is drawn twice. When
        // fewer are missing than asked for, all of them are added.
        var missing = bonuses.Where(bonus => !gear.Bonuses.ContainsKey(bonus.Stat)).ToArray();
        World.Random.Shuffle(missing);
        int quality = RowOf(gear).Quality;
        // Upgrade qualities are numbered apart from the ordinary ones. This shifts them so that
        // the first upgrade counts as uncommon, the next as one better, and so on.
        if (quality >= ItemRow.FirstUpgrade)
            quality += ItemRows.Uncommon - ItemRow.FirstUpgrade;

        // Half of them are as high as they can be.
        foreach ((string stat, int most) in missing.Take(count))
        {
            // Multiplying before the whole-number division keeps the fraction from being lost
            // early, and the clamp leaves even the poorest gear a limit of 1. With a limit of 12
            // the roll is 1 to 23, and the 12 results from 12 up all become 12.
            int limit = Math.Clamp(most * quality / ItemRows.Epic, 1, most);
            gear.Bonuses[stat] = Math.Min(World.Random.Next(1, 2 * limit), limit);
        }

        return true;
    }
}
