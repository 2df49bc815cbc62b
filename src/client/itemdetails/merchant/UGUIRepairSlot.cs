namespace Zuvan;

/// <summary>A place for one damaged item in the repair window, which reads its slots when it needs them.</summary>
public sealed class UGUIRepairSlot : BorrowingSlot
{
    public static bool NeedsRepair(ZuvanInventoryItem item) => item is { repairable: true, IsDamaged: true };

    public void UpdateRepairSlotData(ZuvanInventoryItem? item) => ShowBorrowed(item);

    protected override bool Accepts(ZuvanInventoryItem item)
    {
        if (NeedsRepair(item))
            return true;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "That Item cannot be repaired");
        return false;
    }

    protected override void OnTaken(ZuvanInventoryItem item)
    {
    }

    protected override void OnLeft(ZuvanInventoryItem item, bool send)
    {
    }
}
