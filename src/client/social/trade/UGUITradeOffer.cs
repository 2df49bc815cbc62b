namespace Zuvan;

/// <summary>One place in the partner's offer.</summary>
public sealed class UGUITradeOffer : Component
{
    public UGUIItemDisplay itemDisplay = null!;
    public Label nameLabel = null!;

    /// <summary>The mark of an item that will expire.</summary>
    public SceneObject validItem = null!;

    [Transient]
    Routine? waitForExpire;

    public void UpdateTradeOfferData(ZuvanInventoryItem? item)
    {
        nameLabel.Text = item?.name;
        this.WatchExpiry(ref waitForExpire, validItem, item?.expireTime ?? 0, item?.remainingTime ?? 0);
        if (item is null)
            itemDisplay.Reset();
        else
            itemDisplay.SetItemData(item);
    }
}
