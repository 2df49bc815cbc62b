namespace Zuvan;

/// <summary>The button that is there while the player sits at a shop, and offers to close it.</summary>
public sealed class UGUIShopClose : Component
{
    OID? shop;
    bool isshop;

    public void Click()
    {
        if (!isshop)
            return;
        if (ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("plyShopId") is OID kept)
            shop = kept;
        ZuvanPlayerShop shops = ZuvanPlayerShop.Required;
        this.Ask(shops.CloseShopConfirmMessage, shop, shops.CloseShopConfirmed);
    }

    protected override void OnStart()
    {
        this.FollowPlayer("playerShop", player => Owner.Active = isshop = player.CheckBooleanProperty("playerShop"));
        Owner.Active = isshop;
    }
}
