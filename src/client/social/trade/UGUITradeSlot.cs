/*
 * Lends an item from the bags to the player's side of the trade, reports each placing and removal
 * to ZuvanTrade under slotNum, and shows the item's name and expiry.
 */
namespace Zuvan;

/// <summary>One place in the player's offer.</summary>
public sealed class UGUITradeSlot : BorrowingSlot
{
    public Label nameLabel = null!;

    protected override ItemOptionType OptionType => ItemOptionType.Bank;

    public void UpdateTradeSlotData(ZuvanInventoryItem? item)
    {
        ShowBorrowed(item);
        ShowDetails(item);
    }

    public override void Activate()
    {
    }

    /// <summary>
    /// Bound items and those with is_nft are both refused. The message is only for an item that is
    /// bound without is_nft.
    /// </summary>
    protected override bool Accepts(ZuvanInventoryItem item)
    {
        if (item.isBound && !item.is_nft)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "You can't trade soulbound item");
        return item is { isBound: false, is_nft: false };
    }

    protected override void OnTaken(ZuvanInventoryItem item) =>
        ZuvanTrade.Required.ItemPlacedInTradeSlot(item, slotNum, send: true);

    protected override void OnLeft(ZuvanInventoryItem item, bool send)
    {
        ShowDetails(null);
        ZuvanTrade.Required.ItemPlacedInTradeSlot(null, slotNum, send);
    }

    void ShowDetails(ZuvanInventoryItem? item)
    {
        nameLabel.Text = item?.name;
        CalculateExpireTime(item?.expireTime ?? 0, item?.remainingTime ?? 0);
    }
}
