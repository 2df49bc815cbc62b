/*
 * Fills one row per entry of ZuvanPlayerShop's list, keyed by shop id, and returns the row count
 * to the base window.
 */
namespace Zuvan;

/// <summary>The player's own open shops.</summary>
public sealed class UGUIPlayerShopList : OwnedListWindow
{
    public RowPool<UGUIShopListEntry> shops = null!;

    /// <summary>Shows in place of an empty list.</summary>
    public SceneObject no_shops_go = null!;

    static IReadOnlyDictionary<OID, string> OwnShops => ZuvanPlayerShop.Required.ShopList;

    protected override int ShowRows()
    {
        shops.Show(OwnShops, (row, shop) => row.UpdateDisplay(shop.Value, shop.Key));
        no_shops_go.Active = shops.Count == 0;
        return shops.Count;
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.ShopListUpdate, FollowList);
        Hide();
        // Catches up with a list filled before this window began to listen; the check is there
        // because OwnShops needs an instance.
        if (ZuvanPlayerShop.Instance is not null)
            FollowList();
    }
}
