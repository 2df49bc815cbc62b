namespace Zuvan;

/// <summary>The tile of something that has been bought, and waits to be claimed into the mailbox.</summary>
public sealed class PurchasedItemPrefab : ConfirmingTile
{
    [Transient]
    public ItemInstance item = new();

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
        if (int.TryParse(item.ItemId, out int itemId))
            ItemShopClassic.instance?.ClaimItem(itemId);
        else
            Log.Error($"{item.ItemId} not an int");
    });
}
