namespace Vorlesk.StandIn;

/// <summary>What the features that deal in items have in common.</summary>
public abstract class ItemFeature : Feature
{
    protected ItemTable Table => World.Feature<ItemTable>();

    private protected ItemMessages Messages => field ??= new(Table);

    /// <summary>The item that a request names.</summary>
    protected static long ItemOid(Props request, string key = "itemOid") => request.OidOrNone(key)?.ToLong() ?? 0;

    /// <summary>The item that a command names, in hexadecimal; 0 when it is anything else.</summary>
    protected static long ItemOid(string word) => OID.NumberIn(word) ?? 0;

    protected ItemRow RowOf(Item item) => Table[item.Template];

    /// <summary>Until it is mended it does nothing for whoever wears it.</summary>
    protected bool IsWornOut(Item item) => RowOf(item).Durability is > 0 and var whole && item.Wear >= whole;

    /// <summary>Also the answer to a refused request: the client moves icons at once, and a snapshot puts them back.</summary>
    protected void SendBags(Player player)
    {
        Belongings owned = Owned(player);
        player.Send("BagInventoryUpdate", Messages.Bags(owned));
        if (owned.Ammo == 0)
            return;

        // The client counts its ammunition only when the equipment comes.
        if (owned.CountOf(owned.Ammo) == 0)
            owned.Ammo = 0;
        SendEquipment(player);
    }

    protected void SendEquipment(Player player) => player.Send("EquippedInventoryUpdate", Messages.Equipment(Owned(player)));

    protected void SendBank(Player player, bool open = false) =>
        player.Send("BankInventoryUpdate", Messages.Bank(Owned(player), open));

    /// <summary>Moves some of a stack: into an empty slot, onto its own kind, or in exchange for another item.</summary>
    protected void Move(Belongings owned, Place from, Place to, int count, bool swap)
    {
        if (from == to || from.Item is not { } moved || count < 1)
            return;
        if (to.Item is not { } target)
        {
            to.Item = owned.Lift(from, count);
        }
        else if (RoomOn(target, moved) is > 0 and int room)
        {
            target.Count += owned.Lift(from, Math.Min(count, room)).Count;
        }
        else if (swap || target.Template == moved.Template)
        {
            from.Item = target;
            to.Item = moved;
        }
    }

    /// <summary>Puts goods together into as few stacks as they fill.</summary>
    protected IEnumerable<Item> StacksOf(IEnumerable<(int Template, int Count)> goods) => goods
        .GroupBy(kind => kind.Template, kind => kind.Count)
        .SelectMany(kind => Enumerable.Range(0, kind.Sum()).Chunk(Table[kind.Key].StackLimit)
            .Select(stack => new Item(kind.Key) { Count = stack.Length }));

    /// <summary>How many more of an item fit on a stack.</summary>
    protected int RoomOn(Item stack, Item added) => stack.Template == added.Template ? RowOf(stack).StackLimit - stack.Count : 0;
}
