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
}
