/*
 * Checks how action bars from the server turn into usable slots, and when the client asks to clear
 * one. A bar can be resolved only when both the ability and the item definitions are there, so the
 * tests set these flags in different orders and then announce an inventory change. Results are
 * read from the first bar, the update events and the requests sent.
 */
namespace Zuvan.Tests;

public sealed class ActionBarTests : CombatTest
{
    static List<ZuvanAction> FirstBar => Actions.Instance!.PlayerActions[0];

    [Fact]
    public void BarsThatArriveBeforeTheDefinitionsAreReplayedOnce()
    {
        List<string> updates = Heard("ACTION_UPDATE");
        Cache.SaveAbility(new() { id = 5, name = "Bolt" });
        Receive(Bar("a5", "x"));
        Manager.AbilitiesPrefabHandler(Complete);
        Step(2);
        Assert.Empty(updates);

        // Abilities alone were not enough; with the items loaded too, the next inventory change
        // replays the waiting bar. "a5" becomes Bolt and the unreadable "x" an empty slot.
        Inventory.Required.itemdataloaded = true;
        InventoryChanged();
        Assert.Equal([("Bolt", ActionType.Ability), (null, ActionType.None)],
            FirstBar.Select(a => (a.actionObject?.name, a.actionType)));

        // This bar is applied on arrival, and the inventory change after it replays nothing, so
        // the updates come to two.
        Receive(Bar(""));
        InventoryChanged();
        Assert.Equal((1, 2), (FirstBar.Count, updates.Count));

        Receive(Bar("a"));
        Logged.ExpectError("Auction.HandleActionsUpdate Exeption ");
        Assert.Equal(2, updates.Count);
    }

    [Fact]
    public void AUsedUpItemLeavesItsSlotOnceTheBagsAreKnownButALostWeaponStays()
    {
        Cache.SaveItem(new() { templateId = 1, itemType = "Weapon" });
        Cache.SaveItem(new() { templateId = 2, itemType = "Consumable" });
        Manager.AbilitiesPrefabHandler(Complete);
        Inventory.Required.itemdataloaded = true;
        Receive(Bar("i1", "i2"));

        InventoryChanged();
        Assert.Empty(Sent("combat.UPDATE_ACTIONBAR"));
        // Until a bag is known, an item that is not found may simply not have arrived. Now the
        // missing consumable empties slot 1, while the weapon in slot 0 stays.
        Inventory.Required.bags[0] = new();
        InventoryChanged();

        Props request = Assert.Single(Sent("combat.UPDATE_ACTIONBAR")).Properties;
        Assert.Equal((0, 1, "", false),
            (request.Int("bar"), request.Int("slot"), request.String("action"), request.Bool("movingSlot")));
    }

    [Fact]
    public void TheLastCharactersItemsClearNoSlotOfTheNext()
    {
        Cache.SaveItem(new() { templateId = 2, itemType = "Consumable" });
        Manager.AbilitiesPrefabHandler(Complete);
        Inventory.Required.itemdataloaded = true;
        Receive(Bar("i2"));

        // Only the event is raised, without loading the scene, so the components under test live
        // on.
        Scenes.Loaded.Raise("Login");
        InventoryChanged();

        Assert.Empty(Sent("combat.UPDATE_ACTIONBAR"));
    }

    [Fact]
    public void TypingBlocksAWeaponKeysPressButNotTheReleaseOfItsCharge()
    {
        Define(new() { id = 5, powerup = new([500, 5000]) });
        Cache.SaveWeaponProfile(new() { id = 1, actions = [new() { action = "Aim", slot = "Main Hand", abilityId = 5 }] });
        Inventory.Required.equippedItems[0] = new() { weaponProfile = 1, slot = "Main Hand" };
        Keys.additionalActions = [new() { name = "Aim", key = Key.T }];

        // The key goes down before typing starts and comes up at the end of this block. Press and
        // release each send the command, and the later tap adds none.
        using (Holding(Key.T))
            StartTyping();
        Receive(Extension("powerUpEnd"));
        Tap(Key.T);

        Assert.Equal(["7 /ability 5 -1 -1", "7 /ability 5 -1 -1"], Commands);
    }

    /// <summary>
    /// Builds a message with one bar, in which "a5" stands for ability 5 and "i1" for item 1.
    /// </summary>
    static ExtensionMessage Bar(params string[] slots) =>
        Extension("actions", new Props { ["numBars"] = 1 }.SetList("barActionCount0", "bar0action", slots));

    /// <summary>
    /// The two frames let the bars react before a test looks at the result.
    /// </summary>
    void InventoryChanged()
    {
        ZuvanEventSystem.DispatchEvent("INVENTORY_UPDATE");
        Step(2);
    }
}
