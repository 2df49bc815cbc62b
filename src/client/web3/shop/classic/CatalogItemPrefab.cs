/*
 * Shows one catalogue product and starts its purchase. SetData fills the tile and settles the
 * currency, on which StartPurchase later relies. BuyItem hands StartPurchase to Press, and the
 * payment then belongs to a ProductPurchase. Its result comes back through
 * ItemShopClassic.FinishPurchase, which calls FinishTransaction on the tiles that show the same
 * item id.
 */
namespace Zuvan;

/// <summary>The tile of one product, which costs either coins or real money.</summary>
public sealed class CatalogItemPrefab : OfferTile
{
    /// <summary>The back end's code for real money, in cents.</summary>
    const string RealMoney = "RM";

    const float SuccessSeconds = 2;

    static readonly GameLocal<Dictionary<string, Sprite>> pictures = new(() => []);

    public Label priceDisplay = null!;
    public SceneObject info = null!, success_purchase = null!;

    [Transient]
    public CatalogItem item = new();

    public uint price;
    public bool isRM;

    [Transient]
    Routine? successMessage;

    /// <summary>The pictures of all the shop's tiles, by address. It is never emptied.</summary>
    public static Dictionary<string, Sprite> imageCache => pictures.Value;

    public void SetData(CatalogItem item, string coin_emoji)
    {
        this.item = item;
        Dictionary<string, uint> prices = item.VirtualCurrencyPrices ?? [];
        // A coin price wins when a product has both. With neither, it counts as real money at
        // price 0.
        isRM = !prices.ContainsKey(ItemShopClassic.Coins);
        price = prices.GetValueOrDefault(isRM ? RealMoney : ItemShopClassic.Coins);
        info.Active = !isRM;
        loading.Active = ProductPurchase.IsUnderWay(item.ItemId);
        // The store's own price text goes first; without one, 499 cents become 4.99 EUR.
        priceDisplay.Text = !isRM ? $"{price:n0} {coin_emoji}"
            : item.CustomData is { Length: > 0 } storePrice ? storePrice
            : $"{price / 100m:n2} EUR";
        SetOffer(item.DisplayName ?? "", priceDisplay.Text);
        DownloadImage(item.ItemImageUrl);
    }

    public void BuyItem()
    {
        success_purchase.Active = false;
        Press(StartPurchase);
    }

    public void FinishTransaction(bool success)
    {
        loading.Active = false;
        if (!success)
            return;
        // An earlier message still running would otherwise end on its own time and hide the new
        // one too soon.
        successMessage?.Stop();
        successMessage = StartRoutine(Flash(success_purchase, SuccessSeconds));
    }

    public void ShowInfo() => ItemShopInfo.instance?.Show(title.Text, item.Description, icon.Sprite, item.ItemClass);

    void StartPurchase()
    {
        HideConfirm();
        loading.Active = true;
        var purchase = new ProductPurchase(item.ItemId);
        if (isRM)
            purchase.PayAtStore();
        else
            purchase.PayCoins(price);
    }
}
