/*
 * Changes what lies in a player's bags, at the request of other features or of the client. Both
 * paths work on the player's Belongings through places, each a view of one slot, and then send the
 * bags anew. Client requests are registered in SetUp; their numbers and identifiers are checked
 * against the Belongings before anything moves. Bag 0 is the fixed pack, and the later ones can be
 * hung, swapped and taken down.
 */
namespace Vorlesk.StandIn;

/// <summary>The bags and the bag bar: giving, moving, stacking, splitting and deleting.</summary>
public sealed class Bags : ItemFeature
{
    /// <summary>False, with nothing given, when there is no room for all of it.</summary>
    public bool Give(Player player, int template, int count = 1) => Give(player, new Item(template) { Count = count });

    /// <inheritdoc cref="Give(Player, int, int)"/>
    public bool Give(Player player, Item given)
    {
        Belongings owned = Owned(player);
        ItemRow row = RowOf(given);
        // An empty slot has room for a full stack, an occupied one for what RoomOn allows.
        int RoomAt(Place place) => place.Item is { } stack ? RoomOn(stack, given) : row.StackLimit;
        // Checked before the first change, so that a gift is never given in part.
        if (owned.BagPlaces.Sum(RoomAt) < given.Count)
            return player.RefuseWithCode("InventoryFull");

        int left = given.Count;
        // False sorts before true, so started stacks fill up before empty slots are used. With a
        // limit of 20, a stack of 15 and an empty slot, 22 items split into 5 and 17.
        foreach (Place place in owned.BagPlaces.Where(place => RoomAt(place) > 0).OrderBy(place => place.Item is null))
        {
            if (left <= 0)
                break;
            int added = Math.Min(left, RoomAt(place));
            // A new stack starts at 0, so the addition below serves both cases.
            Item stack = place.Item ??= owned.NewStack(given, 0);
            stack.Count += added;
            // Joining a stack can bind it but never frees it.
            stack.Bound |= row.Binding == ItemRow.BindsWhenTaken;
            left -= added;
        }

        SendBags(player);
        return true;
    }

    /// <summary>False, with nothing taken, when the bags hold fewer.</summary>
    public bool Take(Player player, int template, int count)
    {
        Belongings owned = Owned(player);
        if (owned.CountOf(template) < count)
            return false;
        // The count above ensures that First finds a stack while any are left to take. Taking 7
        // from stacks of 5 and 4 lifts 5, then 2.
        for (int left = count; left > 0;)
            left -= owned.Lift(owned.BagPlaces.First(place => place.Item?.Template == template), left).Count;
        SendBags(player);
        return true;
    }

    /// <summary>For a price that the caller has checked: what is short is passed over.</summary>
    public void Take(Player player, params IEnumerable<(int Template, int Count)> items)
    {
        foreach ((int template, int count) in items)
            Take(player, template, count);
    }

    public void Empty(Player player)
    {
        // The bags themselves stay on the bar; the bank and what is worn are untouched.
        Array.ForEach(Owned(player).Bags, bag => bag.Items.Clear());
        SendBags(player);
    }

    /// <summary>Whether all of some items would fit at once, after others have been taken out.</summary>
    public bool HasRoomFor(
        Player player, IEnumerable<(int Template, int Count)> given, IEnumerable<(int Template, int Count)>? taken = null)
    {
        Belongings owned = Owned(player);
        // Copies, since the counts are lowered below only as a trial.
        List<Item> stacks = [.. owned.BagPlaces.Select(place => place.Item).OfType<Item>().Select(item => item with { })];
        foreach ((int template, int count) in taken ?? [])
        {
            int left = count;
            foreach (Item stack in stacks.Where(stack => stack.Template == template))
            {
                int lifted = Math.Min(left, stack.Count);
                stack.Count -= lifted;
                left -= lifted;
            }
        }

        // An emptied stack frees its slot for the new ones.
        stacks.RemoveAll(stack => stack.Count == 0);
        // Grouping by template keeps the room on a stack from being counted twice when a template
        // is listed twice. With a limit of 20, 50 given and room for 5, the other 45 need 3 new
        // stacks.
        double newStacks = given.GroupBy(item => item.Template, item => (long)item.Count).Sum(kind =>
        {
            long beyond = kind.Sum() - stacks.Sum(stack => RoomOn(stack, new(kind.Key)));
            return Math.Ceiling((double)Math.Max(beyond, 0) / Table[kind.Key].StackLimit);
        });
        return stacks.Count + newStacks <= owned.BagPlaces.Count();
    }

    protected internal override void SetUp()
    {
        OnExtension("inventory.MOVE_ITEM", MoveItem);
        OnBagCommand("/deleteItem", 1, (player, words) => Delete(player, words[0], 1));
        // Lift removes the whole stack when asked for at least its count.
        OnBagCommand("/deleteItemStack", 1, (player, words) => Delete(player, words[0], int.MaxValue));
        OnBagCommand("/placeBag", 2, (player, words) => HangBag(player, ItemOid(words[0]), Number(words[1])));
        OnBagCommand("/moveBag", 2, (player, words) => SwapBags(Owned(player), Number(words[0]), Number(words[1])));
        OnBagCommand("/removeBag", 3, (player, words) =>
            TakeBagDown(player, Number(words[0]), Number(words[1]), Number(words[2])));
        OnCommand("/getSpecificItemData", DescribeLinkedItem);
    }

    protected internal override void OnEntered(Player player) => player.Send("BagInventoryUpdate", Messages.Bags(Owned(player)));

    /// <summary>
    /// No bag or slot has the number -1, so an unreadable word fails the later range checks.
    /// </summary>
    static int Number(string word) => int.TryParse(word, out int number) ? number : -1;

    /// <summary>
    /// Leaves out place 0, the pack, which cannot be moved or replaced.
    /// </summary>
    static bool IsBarPlace(Belongings owned, int place) => place >= 1 && place < owned.Bags.Length;

    static void Delete(Player player, string item, int count)
    {
        // Looks only in the bags, so what is worn or banked cannot be deleted this way.
        if (Owned(player).InBags(ItemOid(item)) is { } place)
            Owned(player).Lift(place, count);
    }

    static void SwapBags(Belongings owned, int from, int to)
    {
        if (IsBarPlace(owned, from) && IsBarPlace(owned, to))
            (owned.Bags[from], owned.Bags[to]) = (owned.Bags[to], owned.Bags[from]);
    }

    static void TakeBagDown(Player player, int barPlace, int bag, int slot)
    {
        Belongings owned = Owned(player);
        // A bag cannot be put into itself, and the target slot must exist and be empty.
        if (!IsBarPlace(owned, barPlace) || bag == barPlace || owned.At(bag, slot) is not { Item: null } to)
            return;
        if (owned.Bags[barPlace].Items.Count > 0)
        {
            player.RefuseWithCode("StorageNotEmpty");
        }
        else
        {
            to.Item = owned.Bags[barPlace].Bag;
            // A new container has size 0, so the place offers no slots until another bag is hung.
            owned.Bags[barPlace] = new();
        }
    }

    /// <summary>A bag that hangs there already must be empty, and takes the new one's slot.</summary>
    internal void HangBag(Player player, long oid, int barPlace)
    {
        Belongings owned = Owned(player);
        if (!IsBarPlace(owned, barPlace) || owned.InBags(oid) is not { Item: { } bag } from)
            return;
        // Items without bag slots are not bags.
        if (RowOf(bag).BagSlots == 0)
        {
            player.RefuseWithCode("InvalidItem");
        }
        else if (owned.Bags[barPlace].Items.Count > 0)
        {
            player.RefuseWithCode("StorageNotEmpty");
        }
        else
        {
            // Must come before the next line, which drops the old container. With no old bag this
            // is null and clears the slot.
            from.Item = owned.Bags[barPlace].Bag;
            owned.Bags[barPlace] = new() { Bag = bag, Size = RowOf(bag).BagSlots };
        }
    }

    /// <summary>
    /// Sends the bags even when the words do not fit or the handler did nothing, so the client
    /// shows the actual state again.
    /// </summary>
    void OnBagCommand(string name, int words, Action<Player, string[]> handle) => OnCommand(name, (player, command) =>
    {
        if (command.Words.Length == words)
            handle(player, command.Words);
        SendBags(player);
    });

    // The item may come from the bags, the bank or the equipment.
    void MoveItem(Player player, Props request)
    {
        Belongings owned = Owned(player);
        long oid = ItemOid(request);
        Place? to = owned.At(request.Int("bagNum"), request.Int("slotNum"));
        // Something worn is left to Equipment, provided that the target slot exists.
        if (to is not null && owned.SlotOf(oid) is { } wornIn)
        {
            World.Feature<Equipment>().TakeOff(player, wornIn, to);
            return;
        }

        Place? from = owned.InBagsOrBank(oid);
        bool fromBank = from?.Container == owned.Bank;
        // A move out of the bank never swaps.
        bool swap = request.Bool("swap") && !fromBank;
        // Dropping one item on another may mean using it: ApplyTo is tried first, and the move
        // follows only if it returns false.
        if (from is not null && to is not null && !(swap && World.Feature<ItemUse>().ApplyTo(player, from, to.Item)))
            Move(owned, from, to, request.Int("count"), swap);
        SendBags(player);
        if (fromBank)
            SendBank(player);
    }

    void DescribeLinkedItem(Player asker, Command command)
    {
        if (long.TryParse(command.Text, out long oid))
        {
            // Searches the bags, bank and worn items of all players in the world. Text that is no
            // number gets no answer; an unknown identifier gets an empty list.
            IEnumerable<Item> found = World.Players.Select(player => Owned(player).Find(oid)).OfType<Item>();
            asker.Send("TargetItemData", Messages.List(found));
        }
    }
}
