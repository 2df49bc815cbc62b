namespace Zuvan;

/// <summary>The player's own open shops.</summary>
public sealed class UGUIPlayerShopList : ZuvanWindow
{
    public RowPool<UGUIShopListEntry> shops = null!;

    /// <summary>Shows in place of an empty list.</summary>
    public SceneObject no_shops_go = null!;

    /// <summary>The list opens when there are shops, and closes when there are none.</summary>
    public bool autoShowHide;

    static IReadOnlyDictionary<OID, string> OwnShops => ZuvanPlayerShop.Required.ShopList;

    public void UpdateDisplay()
    {
        shops.Show(OwnShops, (row, shop) => row.UpdateDisplay(shop.Value, shop.Key));
        no_shops_go.Active = shops.Count == 0;
        if (autoShowHide && shops.Count == 0)
            Hide();
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.ShopListUpdate, FollowList);
        Hide();
        if (ZuvanPlayerShop.Instance is not null)
            FollowList();
    }

    protected override void OnShow() => UpdateDisplay();

    void FollowList()
    {
        if (autoShowHide && !showing)
            Show();
        else
            UpdateDisplay();
    }
}
