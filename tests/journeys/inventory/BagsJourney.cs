/*
 * Drives the client's item calls against the StandIn server for bags, the bag bar, the bank, the
 * ground and looted bodies. A test enters through the base class, sends requests through Items or
 * NetworkAPI, lets AwaitAnswer bring in the replies, and then compares client state with text such
 * as "0:3x20", meaning slot 0, template 3, count 20. Changes that must not start at the client go
 * straight to StandIn.World. Requests sent before one AwaitAnswer rely on being handled in order,
 * and their arguments are read from client state that no reply has yet changed.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class BagsJourney : ItemJourney
{
    [Fact]
    public void SnapshotsThatBeatTheDefinitionsAreHeldAndAppliedOnce()
    {
        EnterWithStartingKit();

        // A downloaded icon is announced as a change of the bags too.
        StepUntil(() => Carried(IronOre).Icon != ZuvanSettings.Required.defaultItemIcon
            && ZuvanNetworkHelper.Instance!.UnansweredPrefabRequests == 0);
        AwaitAnswer();
        // Recording starts only after the icons have settled, because a late icon would add its
        // own INVENTORY_UPDATE and break the Assert.Single below.
        List<string> bagUpdates = RecordEvents("INVENTORY_UPDATE");
        int draughts = Items.GetCountOfItem(HealingDraught);
        long money = Money;
        Items.itemdataloaded = false;
        Items.Money.currencydataloaded = false;
        // Emptied so that the definitions found later must have arrived after the flags were
        // cleared.
        Received.Clear();

        StandIn.World.Feature<Bags>().Give(Hero, HealingDraught);
        // The sum is above 4,294,967,295, so an amount squeezed into 32 bits anywhere on the way
        // would fail the comparison.
        StandIn.World.Feature<Purse>().Earn(Hero, 5_000_000_001);
        StepUntil(() => Items is { itemdataloaded: true, Money.currencydataloaded: true });
        AwaitAnswer();
        Assert.NotEmpty(Received.Definitions("Item"));
        Assert.Single(bagUpdates);
        Assert.Equal((draughts + 1, money + 5_000_000_001), (Items.GetCountOfItem(HealingDraught), Money));

        // Later definitions bring back neither the old bags nor the old amounts.
        StandIn.World.Feature<Bags>().Empty(Hero);
        StandIn.World.Feature<Purse>().Spend(Hero, 1);
        AwaitAnswer();
        ZuvanPrefabManager.Required.LoadItemPrefabData();
        ZuvanPrefabManager.Required.LoadCurrencyPrefabData();
        // Nothing signals that an old snapshot was not applied again, so the test gives the
        // reloaded definitions a fixed number of steps. The expected amount is the 5,000,000,001
        // earned less the 1 spent.
        Step(10);
        Assert.Equal((0, money + 5_000_000_000), (Items.GetCountOfItem(HealingDraught), Money));
    }

    [Fact]
    public void ItemsMoveSplitStackAndSwapOnlyWhenTheServerAnswers()
    {
        EnterCarrying((HealingDraught, 25), (Helm, 1));
        // A stack of template 3 holds 20, so 25 draughts fill slot 0 and leave 5 in slot 1.
        Assert.Equal("0:3x20 1:3x5 2:30x1", Contents(Items.bags[0]));

        Items.PlaceItemInBag(0, 9, Carried(Helm), 1);
        // Checked before any answer is awaited: the client must not move the helm on its own.
        Assert.Equal("0:3x20 1:3x5 2:30x1", Contents(Items.bags[0]));
        AwaitAnswer();
        Assert.Equal("0:3x20 1:3x5 9:30x1", Contents(Items.bags[0]));

        // The two split off go to slot 2, the first free one, which leaves 18 in slot 0.
        Assert.True(Items.CreateSplitStack(Items.bags[0].items[0], 2));
        AwaitAnswer();
        Assert.Equal("0:3x18 1:3x5 2:3x2 9:30x1", Contents(Items.bags[0]));

        // Slot 0 holds 18 and has room for 2 of the 5 offered, so 3 stay in slot 1. The swap after
        // it exchanges the helm in slot 9 with the split stack in slot 2.
        Items.PlaceItemInBag(0, 0, Items.bags[0].items[1], 5);
        Items.PlaceItemInBag(0, 2, Carried(Helm), 1, swap: true);
        AwaitAnswer();
        Assert.Equal("0:3x20 1:3x3 2:30x1 9:3x2", Contents(Items.bags[0]));

        // Slot 999 lies outside the bag, so the helm stays where it is and is still there to be
        // deleted by name.
        Items.PlaceItemInBag(0, 999, Carried(Helm), 1);
        Items.DeleteItemStack(Items.bags[0].items[0]);
        Items.DeleteItemWithName("Steel Helm");
        AwaitAnswer();
        Assert.Equal("1:3x3 9:3x2", Contents(Items.bags[0]));
    }

    [Fact]
    public void ABagGoesOnTheBarAndComesOffOnlyWhenEmpty()
    {
        EnterCarrying((Satchel, 1), (Pelt, 3));
        Items.PlaceItemAsBag(Carried(Satchel), 1);
        Items.PlaceItemInBag(1, 7, Carried(Pelt), 3);
        Items.MoveBag(1, 3);
        // Refused because the pelts are inside: the satchel stays at place 3 with its 8 slots, and
        // slot 7, its last, keeps them.
        Items.PlaceBagAsItem(3, 0, 5);
        AwaitAnswer();
        Assert.Equal([24, 0, 0, 8], Items.bags.Values.Select(bag => bag.numSlots));
        Assert.Equal((Satchel, "7:70x3"), (Items.bags[3].itemTemplate?.templateId, Contents(Items.bags[3])));

        // With the pelts back in the first bag the same request succeeds, and the satchel
        // (template 58) lands in slot 5.
        Items.PlaceItemInBag(0, 0, Carried(Pelt), 3);
        Items.PlaceBagAsItem(3, 0, 5);
        AwaitAnswer();
        Assert.False(Items.bags[3].isActive);
        Assert.Equal("0:70x3 5:58x1", Contents(Items.bags[0]));
    }

    [Fact]
    public void TheBankKeepsItemsAcrossARestartAndClosesBehindThePlayer()
    {
        EnterCarrying((Pelt, 3), (Helm, 1));
        List<string> updates = RecordEvents("BANK_UPDATE"), closes = RecordEvents("CLOSE_STORAGE_WINDOW");
        OID? helm = Carried(Helm).itemId;
        Items.RequestBankInfo();
        AwaitAnswer();
        Items.PlaceItemInBank(Carried(Helm), 1);
        // The argument is read before the helm's move is answered, so it is the stack that the
        // bank held already, not the helm.
        Items.RetrieveItemFromBank(Items.Bank.storageItems[0].items[0]);
        AwaitAnswer();
        Assert.Equal(["True", "False", "False"], updates);
        Assert.Empty(closes);

        Hero.Place(Hero.Position + new Vector3(6, 0, 0));
        StepUntil(() => closes.Count > 0);

        Restart();
        EnterWithStartingKit();
        Items.RequestBankInfo();
        AwaitAnswer();
        Assert.Equal(("0:70x3 2:74x20", "1:57x1 2:30x1"), (Contents(Items.bags[0]), Contents(Items.Bank.storageItems[0])));
        // The same OID after the restart shows that the helm itself was kept, not a new one of its
        // template.
        Assert.Equal(helm, Items.Bank.storageItems[0].items[2].itemId);
    }

    [Fact]
    public void ADroppedItemLiesOnTheGroundUntilItIsPickedUp()
    {
        EnterCarrying((Pelt, 3));
        Props ground = [];
        // Each update replaces the whole list, so ground holds the latest state; the listener has
        // to be in place before the drop.
        Listener().ListenToServer("LootGroundUpdate", list => ground = list);
        Items.DropItemOnGround(Carried(Pelt));
        AwaitAnswer();
        Assert.Equal((0, 1, Pelt, 3), (Items.GetCountOfItem(Pelt), ground.Int("num"), ground.Int("i0tid"), ground.Int("i0s")));

        var pickUp = new Props { ["o0"] = ground.Oid("i0id").ToLong(), ["num"] = 1 };
        NetworkAPI.Send("inventory.LOOT_GROUND", pickUp);
        // Sent twice on purpose: the second request finds nothing left, and the count must stay at
        // 3 instead of reaching 6.
        NetworkAPI.Send("inventory.LOOT_GROUND", pickUp);
        AwaitAnswer();
        Assert.Equal((3, 0), (Items.GetCountOfItem(Pelt), ground.Int("num")));
    }

    [Fact]
    public void BodiesAreLootedByRowAllAtOnceAndByKey()
    {
        EnterCarrying();
        long money = Money;
        List<string> events = RecordEvents("INVENTORY_EVENT"), closes = RecordEvents("CLOSE_LOOT_WINDOW");
        WorldObject opened = Body(2), near = Body(-3), far = Body(6);

        Ask(opened, "/getLootList");
        Assert.Equal(["Thick Pelt", "Ruby"], Items.Looting.loot.Values.Select(item => item.name));
        Ask(opened, $"/lootItem {Items.Looting.loot[0].itemId}");
        Ask(opened, "/lootItem 1");
        // The two commands together take the pelts and the 30 coins. The ruby is left as the one
        // item, no currency row remains, and only the pelts raise an INVENTORY_EVENT.
        Assert.Equal((2, money + 30), (Items.GetCountOfItem(Pelt), Money));
        Assert.Equal((1, 0), (Items.Looting.loot.Count, Items.Looting.lootCurr.Count));
        Assert.Equal("ItemLooted|70|2|", Assert.Single(events));
        Ask(opened, "/lootAll");
        Assert.Empty(Items.Looting.loot);

        Player.Press(Key.Z);
        AwaitAnswer();
        // The key asks for one body only: the opened one is already empty, and the one 6 away is
        // out of reach and stays lootable.
        Assert.Equal(near.Oid, Assert.Single(Assert.Single(Received.Extensions("inventory.LOOT_ALL_F")).List<long>("num", "o")));
        Assert.Equal((4, 2, true), (Items.GetCountOfItem(Pelt), Items.GetCountOfItem(Ruby), far.Properties.Bool("lootable")));

        // Emptying the body does not close the loot window; its removal from the world does.
        Assert.Empty(closes);
        StandIn.World.Remove(opened);
        StepUntil(() => closes.Count > 0);
    }

    [Fact]
    public void LootThatDoesNotFitStaysOnTheBody()
    {
        // 23 helms and one stack of pelts fill all 24 slots. The 2 looted pelts join the stack to
        // make 99, while the ruby finds no free slot.
        EnterCarrying((Helm, 23), (Pelt, 97));
        Ask(Body(2), "/lootAll");
        Assert.Equal((99, "Ruby"), (Items.GetCountOfItem(Pelt), Assert.Single(Items.Looting.loot).Value.name));
    }

    WorldObject Body(float aside)
    {
        var body = new WorldObject("Boar", "Creatures/Boar") { Position = Hero.Position + new Vector3(aside, 0, 0) };
        Show(body);
        // Every body gets the same loot, so the totals in the tests are multiples of 30 coins, 2
        // pelts and 1 ruby.
        StandIn.World.Feature<BodyLoot>().Fill(body, coins: 30, (Pelt, 2), (Ruby, 1));
        AwaitAnswer();
        return body;
    }

    void Ask(WorldObject body, string command)
    {
        NetworkAPI.SendTargetedCommand(body.Oid, command);
        AwaitAnswer();
    }
}
