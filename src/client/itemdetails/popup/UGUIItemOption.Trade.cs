using Zuvan;

namespace Dornwix;

// Buying and selling.
public sealed partial class UGUIItemOption
{
    /// <summary>Prices in this currency show its coin, and all others the token.</summary>
    const int CoinCurrency = 1;

    const int CoinSprite = 11, TokenSprite = 17;

    public SceneObject buyButton = null!, sellButton = null!;

    UGUIMerchantItemSlot? MerchantSlot => type == ItemOptionType.Merchant ? Icon?.Source as UGUIMerchantItemSlot : null;

    /// <summary>Offers the whole stack.</summary>
    public void Sell()
    {
        if (item is null)
            return;
        NpcInteraction.Required.SellItemToMerchant(item, 0);
        Hide();
    }

    public void Buy()
    {
        if (MerchantSlot is not { } slot || !(IsOpen(merchantCanvas) || IsOpen(playerShopCanvas)))
            return;
        int wanted = 1;
        if (splitPanel.Active && (!int.TryParse(divideCount.Text, out wanted) || wanted < 1))
            return;
        slot.StartPurchase(wanted);
        Hide();
    }

    /// <summary>How many of the goods the player can pay for.</summary>
    static int MostAffordable(MerchantItem offer)
    {
        Inventory inventory = Inventory.Required;
        (int currency, long cost) = Sums.InBase(offer.purchaseCurrency, offer.cost);
        long held = inventory.GetPlayerBaseCurrencyAmount(inventory.GetCurrencyGroup(currency), out _);
        return cost > 0 ? int.CreateSaturating(held / cost) : int.MaxValue;
    }

    void WritePrice(int currency, long amount)
    {
        (int baseCurrency, long price) = Sums.InBase(currency, amount);
        UpdatePrice(price, baseCurrency == CoinCurrency ? CoinSprite : TokenSprite);
    }

    void OfferSale(ZuvanInventoryItem shown)
    {
        sellButton.Active = true;
        (int currency, long amount) = NpcInteraction.SalePrice(shown, shown.count);
        WritePrice(currency, amount);
    }

    /// <summary>The field of a split serves for the quantity to buy.</summary>
    void OfferPurchase(UGUIMerchantItemSlot slot)
    {
        buyButton.Active = true;
        // At what a player's shop wants, the same button sells one.
        buyButton.GetInChildren<Label>()?.Text = (slot.shopItem is { IsForSale: false } ? "Sell" : "Buy").Translate();
        if (slot.shopItem is { } entry)
            WritePrice(entry.purchaseCurrency, entry.cost);
        if (slot.merchantItem is null)
            return;
        splitPanel.Active = true;
        SetCount(1);
    }
}
