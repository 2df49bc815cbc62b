namespace Zuvan;

/// <summary>One row of the mail being written.</summary>
public sealed class UGUIMailAttachmentSlot : BorrowingSlot
{
    public override void Activate()
    {
    }

    /// <summary>A stack goes whole, so the slot shows what it has come to.</summary>
    public void FollowStack()
    {
        if (Borrowed is { } item && Inventory.Required.GetInventoryItem(item.itemId) is { } stack)
            ShowBorrowed(stack);
    }

    protected override bool Accepts(ZuvanInventoryItem item) => Inventory.Required.IsItemInInventory(item);

    protected override void OnTaken(ZuvanInventoryItem item) => Mailing.Required.SetMailItem(slotNum, item);

    protected override void OnLeft(ZuvanInventoryItem item, bool send) => Mailing.Required.SetMailItem(slotNum, null);
}
