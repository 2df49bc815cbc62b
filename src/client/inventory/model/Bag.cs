namespace Zuvan;

/// <summary>One bag of the player or of the bank. Every update makes new ones, so a window must not hold on to it.</summary>
[Shared]
public sealed class Bag
{
    /// <summary>The server's slot count sizes the windows' grids, so a larger one is cut down to this.</summary>
    public const int MaxSlots = 10_000;

    /// <summary>The bag's number: its place in the update, and its key in the inventory.</summary>
    public int slotNum;

    public int id;

    /// <summary>False for an empty place on the bag bar.</summary>
    public bool isActive;

    /// <summary>The bag as an item; none when no item definition has its name.</summary>
    public ZuvanInventoryItem? itemTemplate;

    public string name = "";
    public Sprite? icon;
    public int numSlots;

    /// <summary>By slot number. An empty slot has no entry.</summary>
    public OrderedDictionary<int, ZuvanInventoryItem> items = [];

    /// <summary>
    /// By slot, when an item was sent there. It outlasts an update without the item, which may answer an earlier request.
    /// </summary>
    public Dictionary<int, float> awaited = [];

    public bool IsAwaiting(int slot) =>
        awaited.TryGetValue(slot, out float sent) && Clock.Now < sent + NetworkAPI.MostSecondsToAnswer;
}

/// <summary>For a set of bags by their numbers: the player's, or the bank's.</summary>
public static class BagTables
{
    extension(OrderedDictionary<int, Bag> bags)
    {
        public IEnumerable<ZuvanInventoryItem> Items => bags.Values.SelectMany(bag => bag.items.Values);

        /// <summary>
        /// The first slot that is empty, or whose item has room for more; one that awaits an item only if there is no other.
        /// Without any, both numbers are -1.
        /// </summary>
        public bool FindSlot(out int bagNum, out int slotNum, Func<ZuvanInventoryItem, bool>? hasRoom = null)
        {
            (int Bag, int Slot)? awaiting = null;
            foreach ((int number, Bag bag) in bags)
            {
                for (int slot = 0; slot < bag.numSlots; slot++)
                {
                    if (bag.items.TryGetValue(slot, out ZuvanInventoryItem? item) && hasRoom?.Invoke(item) != true)
                        continue;
                    if (bag.IsAwaiting(slot))
                    {
                        awaiting ??= (number, slot);
                        continue;
                    }

                    (bagNum, slotNum) = (number, slot);
                    return true;
                }
            }

            (bagNum, slotNum) = awaiting ?? (-1, -1);
            return awaiting is not null;
        }
    }
}
