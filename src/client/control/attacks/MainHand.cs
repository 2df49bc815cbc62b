namespace Zuvan;

/// <summary>What the player fights with.</summary>
static class MainHand
{
    const string Slot = "Main Hand";

    public static ZuvanInventoryItem? Item => Inventory.Instance?.equippedItems.Values.FirstOrDefault(item => item.slot == Slot);
}
