/*
 * Feeds server messages about bags, equipment, bank, loot and item sets to the client's inventory
 * and checks what it stores, announces and sends back. The constructor enters the world, caches
 * the two known item definitions and only then marks item data as loaded, so a test that wants
 * messages held back has to clear that flag itself. Item, Bags and Equipment build the incoming
 * messages, and Receive delivers them in argument order. Results are read from Items, from the
 * updates collected by Heard, from requests returned by Sent and from the error log.
 */
namespace Zuvan.Tests;

public sealed class SnapshotTests : InventoryTest
{
    /// <summary>
    /// Only these two ids have definitions; tests use others, such as 999 and 376, for items the
    /// client cannot look up.
    /// </summary>
    const int Sword = 5, Arrow = 57;

    public SnapshotTests()
    {
        EnterWorld();
        Cache.SaveItem(new() { templateId = Sword, name = "Sword", itemType = "Weapon", durability = 50 });
        Cache.SaveItem(new() { templateId = Arrow, name = "Arrow", stackLimit = 20 });
        Items.itemdataloaded = true;
    }

    [Fact]
    public void HeldBagsAreReplayedBeforeHeldEquipmentAndOnlyOnce()
    {
        // Heard must be called before the messages arrive, since the counts below cover what is
        // raised from here on.
        List<string> bagUpdates = Heard("INVENTORY_UPDATE"), equipmentUpdates = Heard("EQUIPPED_UPDATE");
        Items.itemdataloaded = false;
        // The equipment comes first on purpose. The later bags message holds 20 + 20 arrows, and
        // that sum is the ammunition count expected after the replay.
        Receive(Equipment(ammo: Arrow), Bags(3, Item(0, Arrow, 1)), Bags(3, Item(0, Arrow, 20), Item(2, Arrow, 20)));
        Assert.Equal((0, 0), (Items.bags.Count, bagUpdates.Count));

        // Definitions are reported complete twice. A second replay would double the counts to 4
        // bag updates and 2 equipment updates.
        Receive(Extension("InvPrefabData", Complete), Extension("InvPrefabData", Complete));
        Assert.Equal((2, 1, 40), (bagUpdates.Count, equipmentUpdates.Count, Items.equippedAmmo?.count));
    }

    [Fact]
    public void AmmunitionWithoutADefinitionCountsAsNone()
    {
        List<string> updates = Heard("EQUIPPED_UPDATE");
        // The first message equips arrows, so the null below shows that an unknown id clears the
        // ammunition instead of keeping the old one. Both messages still raise an update.
        Receive(Equipment(ammo: Arrow), Equipment(ammo: 999));
        Logged.ExpectError("Storage doesn't contain item definition id=999");
        Assert.Equal((2, null), (updates.Count, Items.equippedAmmo));
    }

    [Fact]
    public void AWeaponIsReadWithItsSocketsEnchantmentsAndBonuses()
    {
        // SetAll lays these values over the neutral ones from Item, so a key that is missing here
        // keeps its default, such as MaxDurability 0. The durability of 50 expected below is the
        // one in the cached definition.
        Receive(Bags(1, Item(0, Sword, 1).SetAll(new Props
        {
            ["Name"] = "Sword+2",
            ["DamageValue"] = 4,
            ["DamageValueMax"] = 9,
            ["DamageType"] = "slash",
            ["Delay"] = 1500,
            ["NumStats"] = 1,
            ["Stat_0Name"] = "strength",
            ["Stat_0Value"] = 3,
            ["NumSocket"] = 1,
            ["socket_0Type"] = "Gem",
            ["socket_0Id"] = 2,
            ["socket_0Item"] = 61,
            ["socket_0ItemOid"] = 8L,
            ["ELevel"] = 2,
            ["NumEAbilities"] = 0,
            ["NumEEffects"] = 3,
            ["EEffect_0Value"] = 7,
            ["EEffect_1Value"] = 7,
            ["EEffect_2Value"] = 9,
            ["dynamic_stats"] = new Props { ["vitality"] = 12 },
            ["expireTime"] = 1_800_000_001L,
        })));

        ZuvanInventoryItem sword = Items.bags[0].items[0];
        Assert.Equal(("Sword+2", 50, 9, 1500), (sword.name, sword.durability, sword.damageMaxValue, sword.weaponSpeed));
        Assert.Equal((3, 12), (sword.stats["strength"], sword.dynamicStats["vitality"]));
        Assert.Equal((61, 8L), (sword.socketSlots["Gem"][2], sword.socketSlotsOid["Gem"][2]));
        // Effects are kept as a count per value: 7, 7 and 9 give two of 7 and one of 9.
        Assert.Equal((2, 1), (sword.enchantEffects[7], sword.enchantEffects[9]));
        // The message carries no remaining time, which reads as -1.
        Assert.Equal((1_800_000_001, -1L), (sword.expireTime, sword.remainingTime));
    }

    [Fact]
    public void AnItemWithoutADefinitionHidesNoOther()
    {
        Receive(Bags(3, Item(0, Arrow, 5), Item(1, 999, 1), Item(2, Arrow, 6)));
        Logged.ExpectError("Storage doesn't contain item definition id=999");
        Assert.Equal([0, 2], Items.bags[0].items.Keys);
    }

    [Fact]
    public void ABadItemCostsItselfAndOneLineButNoOther()
    {
        // By index: 0 is good, 1 repeats slot 0, 2 names a bag that does not exist, 3 has an
        // unreadable Id and 4 is good. Each container below judges the same five items by its own
        // rules.
        Props[] items =
        [
            Item(0, Arrow, 5), Item(0, Arrow, 6), new(Item(1, Arrow, 1)) { ["BagNum"] = 7 },
            new(Item(1, Arrow, 1)) { ["Id"] = "none" }, Item(2, Arrow, 7),
        ];
        List<string> updates = Heard("INVENTORY_UPDATE");
        // The absurd slot count must be cut to Bag.MaxSlots.
        Receive(Bags(int.MaxValue, items));
        Assert.Equal([0, 2], Items.bags[0].items.Keys);
        // A repeated slot keeps its first item in the bags: 5 + 7 = 12, where the later one would
        // give 13.
        Assert.Equal((12, 1, Bag.MaxSlots), (Items.GetCountOfItem(Arrow), updates.Count, Items.bags[0].numSlots));

        // In the bank the later item wins the repeated slot, so slot 0 holds 6 and not 5.
        Receive(Extension("BankInventoryUpdate", new(Bags(3, items).Properties) { ["open"] = true }));
        Assert.Equal([(0, 6), (2, 7)], Items.Bank.storageItems[0].items.Select(item => (item.Key, item.Value.count)));

        // Loot is keyed by the item's index in the message, not by its slot, so the repeated slot
        // and the odd bag number do no harm and only index 3 drops out.
        Receive(Extension("LootList", new(Bags(3, items).Properties) { ["lootTarget"] = OID.fromLong(9) }));
        Assert.Equal([0, 1, 2, 4], Items.Looting.loot.Keys);

        Receive(Extension("EquippedInventoryUpdate", new(Bags(3, items).Properties) { ["numSlots"] = 5, ["equippedAmmo"] = 0 }));
        Assert.Equal([0, 1, 2, 4], Items.equippedItems.Keys);

        Logged.ExpectError("item_1 of BagInventoryUpdate cannot be read: ");
        Logged.AllowError(" cannot be read: ");
        // Rejected items per message: three in the bags (indices 1, 2 and 3), two in the bank (2
        // and 3), and index 3 alone in the loot and in the equipment.
        Assert.Equal(3 + 2 + 1 + 1, Logged.Errors.Count);
    }

    /// <summary>
    /// Both slots are taken and slot 0 is full at the stack limit of 20. Nineteen arrows in slot 1
    /// leave room for one more, twenty leave none, and a sword cannot join arrows. The id without a
    /// definition, 376, is expected to give slot 0.
    /// </summary>
    [Theory]
    [InlineData(Arrow, 19, 1)]
    [InlineData(Arrow, 20, -1)]
    [InlineData(Sword, 1, -1)]
    [InlineData(376, 20, 0)]
    public void FullBagsHaveRoomOnlyOnAShortStack(int template, int secondStack, int expectedSlot)
    {
        Receive(Bags(2, Item(0, Arrow, 20), Item(1, Arrow, secondStack)));
        Assert.Equal((expectedSlot >= 0, expectedSlot), (Items.FindFreeInventorySlot(template, out _, out int slot), slot));
        // A split needs an empty slot, so it fails even when the second stack is short.
        Assert.False(Items.CreateSplitStack(Items.bags[0].items[0], 1));
    }

    [Fact]
    public void EachSplitStackGetsAPlaceOfItsOwnAlsoWhenAnOlderAnswerComesBetween()
    {
        for (int i = 0; i < 2; i++)
        {
            // The same snapshot arrives in both rounds, so slot 1 looks free again before the
            // second split. The client has to remember its first request to choose slot 2.
            Receive(Bags(3, Item(0, Arrow, 20)));
            Items.CreateSplitStack(Items.bags[0].items[0], 1);
        }

        Assert.Equal([1, 2], Sent("inventory.MOVE_ITEM").Select(request => request.Properties.Int("slotNum")));
    }

    [Fact]
    public void AnItemIsHexadecimalInCommandsAndANumberInGroundRequests()
    {
        // 255 is ff in hexadecimal, padded to sixteen digits in the command, while the ground
        // request carries the plain number.
        ZuvanInventoryItem gem = new() { itemId = OID.fromLong(255) }, gear = new() { itemId = OID.fromLong(9) };
        Items.PlaceItemAsBag(gem, 2);
        // The refused deletion and the socketing without a target must send nothing, or the
        // Assert.Single checks below would find a second message.
        Items.DeleteItemStack(gear, accepted: false);
        Items.DropItemOnGround(gem, accepted: true);
        Items.EmbedInTheSlot(gem, null);
        Items.EmbedInTheSlot(gem, gear);

        Assert.Equal("/placeBag 00000000000000ff 2", Assert.Single(Sent<CommandMessage>()).Command);
        Assert.Equal(255, Assert.Single(Sent("inventory.DROP_ITEM_GROUND")).Properties.Long("item"));
        Props socketing = Assert.Single(Sent("inventory.INSERT_TO_SOCKET")).Properties;
        Assert.Equal((gem.itemId, gear.itemId), (socketing.Oid("itemOid"), socketing.Oid("socketItemOid")));
    }

    [Fact]
    public void ASetsDamageIsKeptApartFromItsStatsAndPercentagesAreCutTowardsZero()
    {
        // Empty parts of the item list are skipped, so "5;;57;" gives two ids. Percentages arrive
        // in thousandths and lose their fraction: 2500 becomes 2 and -1500 becomes -1, where
        // rounding down would give -2. The two damage entries stay out of the stat lists, which
        // leaves speed as the only stat.
        Receive(Extension("InvSetsPrefabData", Prefixed("i0", new()
        {
            ["id"] = 3,
            ["name"] = "Warden",
            ["items"] = "5;;57;",
            ["date"] = 1L,
            ["lnum"] = 1,
            ["l0numParts"] = 2,
            ["l0efnum"] = 1,
            ["l0ef0v"] = 8,
            ["l0abnum"] = 0,
            ["l0snum"] = 3,
            ["l0s0n"] = "dmg-base",
            ["l0s0v"] = 4,
            ["l0s0p"] = 2500,
            ["l0s1n"] = "dmg-max",
            ["l0s2n"] = "speed",
            ["l0s2v"] = 1,
            ["l0s2p"] = -1500,
        }).SetAll(new Props { ["num"] = 1, ["all"] = true })));

        ZuvanInventoryItemSetLevel level = Assert.Single(Items.Definitions.itemSets[3].levelList);
        Assert.Equal([Sword, Arrow], Items.Definitions.itemSets[3].itemList);
        Assert.Equal((4, 2, 8), (level.DamageValue, level.DamageValuePercentage, Assert.Single(level.itemEffects)));
        Assert.Equal(("speed", -1), (Assert.Single(level.itemStatName), Assert.Single(level.itemStatValuesPercentage)));
    }

    /// <summary>
    /// A plain item in bag 0 whose feature counts are zero. The Id follows from the slot, so two
    /// items built for one slot share it too.
    /// </summary>
    static Props Item(int slot, int template, int count) => new()
    {
        ["BagNum"] = 0,
        ["SlotNum"] = slot,
        ["TemplateID"] = template,
        ["BaseName"] = template == Arrow ? "Arrow" : "",
        ["Name"] = "Item",
        ["Slot"] = "Hand",
        ["Count"] = count,
        ["Id"] = OID.fromLong(100 + slot),
        ["Bound"] = false,
        ["EnergyCost"] = 0,
        ["MaxDurability"] = 0,
        ["NumResistances"] = 0,
        ["NumStats"] = 0,
        ["NumEStats"] = 0,
        ["NumSocket"] = 0,
        ["NumOfSet"] = 0,
        ["ELevel"] = 0,
    };

    /// <summary>
    /// Describes a single bag, with each item's keys prefixed by its index, as in item_0SlotNum.
    /// That index is what error lines and loot keys refer to.
    /// </summary>
    static ExtensionMessage Bags(int slots, params Props[] items) => Extension(
        "BagInventoryUpdate",
        new Props { ["SellFactor"] = 1f, ["numBags"] = 1, ["bag_0ID"] = 1, ["bag_0Name"] = "Pack", ["bag_0NumSlots"] = slots }
            .SetList("numItems", items, (props, i, item) => props.SetAll(Prefixed($"item_{i}", item))));

    static ExtensionMessage Equipment(int ammo) =>
        Extension("EquippedInventoryUpdate", new() { ["numSlots"] = 2, ["item_1Name"] = "", ["equippedAmmo"] = ammo });
}
