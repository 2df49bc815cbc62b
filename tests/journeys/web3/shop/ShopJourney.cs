namespace Vorlesk.Journeys;

/// <summary>A journey through the item shop.</summary>
public abstract class ShopJourney : WalletJourney
{
    protected static ItemShopManager Shop => ItemShopManager.instance!;

    protected static ItemShopClassic Classic => ItemShopClassic.instance!;

    protected ServiceUser Buyer => StandIn.Services.Users.Named(OwnAccountName)!;

    protected void OpenShop()
    {
        OpenFromMore("Shop");
        StepUntil(() => !Shop.loading.Active && Classic.catalogItemsContent.Children.Count > 0);
    }

    /// <summary>Clicks a category of the tab that is in front, and waits for its tiles.</summary>
    protected void Browse(string category)
    {
        Player.Click($"Shop > Categories > {category}");
        Step(4);
    }

    protected void Buy(string tile)
    {
        Player.Click($"{tile} > Buy");
        Player.Click($"{tile} > Confirm");
    }

    protected void AwaitCoins(string shown) =>
        StepUntil(() => Classic.karma_balance_display.Text == shown && !Classic.loading_balance.Active);
}
