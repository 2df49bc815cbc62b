namespace Zuvan;

/// <summary>One row of the mail being written.</summary>
public sealed class UGUIMailAttachmentSlot : BorrowingSlot
{
    public override void Activate()
    {
    }

    protected override bool Accepts(ZuvanInventoryItem item) => Inventory.Required.IsItemInInventory(item);

    protected override void OnTaken(ZuvanInventoryItem item) => Mailing.Required.SetMailItem(slotNum, item);

    protected override void OnLeft(ZuvanInventoryItem item, bool send) => Mailing.Required.SetMailItem(slotNum, null);
}
