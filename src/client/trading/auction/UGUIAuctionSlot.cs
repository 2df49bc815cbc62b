/*
 * Fills one row with an auction and passes clicks on it to whoever supplied the response. Both
 * forms of SetDetale end in Fill, which stores the auction and writes title, colours, quantity and
 * price. Click, the tooltip and the picture then work from the stored auction, and the picture is
 * set again whenever item icons are updated.
 */
namespace Zuvan;

public delegate void AuctionResponse(Auction auction);

public delegate void InventoryAuctionResponse(ZuvanInventoryItem item);

/// <summary>A row of any of the auction window's lists.</summary>
public sealed class UGUIAuctionSlot : HoveredElement
{
    public Label itemName = null!, itemQuantity = null!;
    public Image itemIcon = null!, itemQuality = null!;
    public List<UGUICurrency> currencyList = [];
    public AuctionResponse? actionResponse;
    public InventoryAuctionResponse? ItemResponse;
    public Auction? auction;

    /// <summary>A row without a response is finished business, and says of which kind.</summary>
    public void SetDetale(AuctionResponse? actionResponse, Auction auction)
    {
        // Drops a response set from outside, so that Click reports through actionResponse alone.
        ItemResponse = null;
        string kind = auction.mode != 0 ? " ( Order )" : " ( Auction )";
        Fill(actionResponse, auction, actionResponse is null ? kind : "", owned: 0);
    }

    /// <summary>A row of the sell tab, which shows how many the player owns.</summary>
    /// <param name="flag">Only tells this form from the other.</param>
    public void SetDetale(AuctionResponse itemResponse, Auction auction, bool flag)
    {
        // A missing part is logged and does not stop the row: Fill skips labels and images that
        // are null.
        ReportIf(itemName is null, nameof(itemName));
        ReportIf(itemQuantity is null, nameof(itemQuantity));
        ReportIf(itemIcon is null, nameof(itemIcon));
        ReportIf(itemQuality is null, nameof(itemQuality));
        ReportIf(currencyList.Count == 0, nameof(currencyList));
        Fill(itemResponse, auction, suffix: "", auction.count);
    }

    /// <summary>
    /// Does nothing until the row has been filled. Both responses are called if both are set, the
    /// item's first.
    /// </summary>
    public void Click()
    {
        if (auction is null)
            return;
        ItemResponse?.Invoke(auction.item);
        actionResponse?.Invoke(auction);
    }

    public override void ShowTooltip() => auction?.item.ShowTooltip(Owner);

    protected override void OnCreate() => this.Listen(ClientEvents.ItemIconUpdate, ShowPicture);

    void ReportIf(bool isMissing, string part)
    {
        if (isMissing)
            ZuvanLogger.LogError($"{Owner.Name}: UGUIAuctionSlot.{part} is not assigned");
    }

    void Fill(AuctionResponse? response, Auction shown, string suffix, int owned)
    {
        actionResponse = response;
        // Stored before ShowPicture runs, which reads the item from it.
        auction = shown;
        Color quality = ZuvanSettings.Required.ItemQualityColor(shown.item.quality);
        itemName?.Text = shown.Title + suffix;
        itemName?.Color = quality;
        itemQuality?.Color = quality;
        // The owned number wins when it is above zero, then the item's own count when above one.
        // Owned 7 gives "7", while owned 0 with a single item leaves the label blank.
        itemQuantity?.Text = owned > 0 ? $"{owned}" : shown.item.count > 1 ? $"{shown.item.count}" : "";
        currencyList.ShowPrice(shown.currency, shown.buyout);
        ShowPicture();
    }

    /// <summary>
    /// Also runs on the icon event, possibly before the first Fill, hence the test for null.
    /// </summary>
    void ShowPicture()
    {
        if (auction is not null)
            itemIcon?.Sprite = auction.item.Icon.OrDefaultIcon;
    }
}
