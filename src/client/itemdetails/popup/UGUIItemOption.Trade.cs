using Zuvan;

namespace Dornwix;

// Buying and selling.
public sealed partial class UGUIItemOption
{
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
        if (MerchantSlot is not { } slot || !Places.CanBuy)
            return;
        if ((quantity.IsOffered ? quantity.Typed : 1) is not { } wanted)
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

    void OfferSale(ZuvanInventoryItem shown)
    {
        sellButton.Active = true;
        (int currency, long amount) = NpcInteraction.SalePrice(shown, shown.count);
        details.WritePrice(currency, amount);
    }

    /// <summary>The field of a split serves for the quantity to buy.</summary>
    void OfferPurchase(UGUIMerchantItemSlot slot)
    {
        buyButton.Active = true;
        // At what a player's shop wants, the same button sells one.
        buyButton.GetInChildren<Label>()?.Text = (slot.shopItem is { IsForSale: false } ? "Sell" : "Buy").Translate();
        if (slot.shopItem is { } entry)
            details.WritePrice(entry.purchaseCurrency, entry.cost);
        if (slot.merchantItem is not { } first)
            return;

        // The merchant's list may be sent again, with another price, while the popup is open.
        MerchantItem Goods() => slot.merchantItem ?? first;
        quantity.Offer(
            1, most: () => MostAffordable(Goods()),
            changed: count => details.WritePrice(Goods().purchaseCurrency, Goods().CostOf(count)));
    }
}
