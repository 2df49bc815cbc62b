namespace Zuvan;

/// <summary>The tile of something that has been bought, and waits to be claimed into the mailbox.</summary>
public sealed class PurchasedItemPrefab : ConfirmingTile
{
    [Transient]
    public ItemInstance item = new();

    /// <summary>The real time from which on the inventory can tell whether it has been claimed.</summary>
    public float toldAt;

    public static string? GetItemImageUrlById(string itemId) =>
        ItemShopClassic.catalogItems.Find(product => product.ItemId == itemId)?.ItemImageUrl;

    public void SetData(ItemInstance item)
    {
        this.item = item;
        SetTitle($"{item.DisplayName} x{item.RemainingUses}");
        LoadPicture();
    }

    public void LoadPicture() => DownloadImage(GetItemImageUrlById(item.ItemId));

    public void Claim() => Press(() =>
    {
        HideConfirm();
        if (!int.TryParse(item.ItemId, out int itemId))
        {
            Log.Error($"{item.ItemId} not an int");
            return;
        }

        // Set first, since the shop asks for the inventory just so long after the claim.
        toldAt = Clock.Real + ItemShopClassic.TransferSeconds;
        loading.Active = true;
        ItemShopClassic.instance?.ClaimItem(itemId);
    });
}
