using System.Text.RegularExpressions;

namespace Zuvan;

/// <summary>One row of goods: the item, its name, the level that it asks for, and its price.</summary>
public sealed partial class UGUIMerchantItemEntry : Component, IClickHandler
{
    public Label name = null!, taughtTMP = null!;
    public UGUIMerchantItemSlot itemSlot = null!;
    public List<UGUICurrency> currencyDisplays = [];

    [GeneratedRegex(@"\+[0-9]+\z")]
    private static partial Regex UpgradeSuffix { get; }

    /// <summary>"Sword" of "Sword+3".</summary>
    public static string getItemName(string fullName) => UpgradeSuffix.Replace(fullName, "");

    /// <summary>"+3" of "Sword+3".</summary>
    public static string getItemQuality(string fullName) => UpgradeSuffix.Match(fullName).Value;

    /// <summary>Whether the player knows the recipe.</summary>
    public static bool CheckRecipe(int recipeId) =>
        ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault(KnownRecipes.Property) is ICollection<object?> known
        && known.Any(recipe => int.TryParse($"{recipe}", out int id) && id == recipeId);

    /// <summary>A right click anywhere on the row is one on its item. The row's button hears the left ones.</summary>
    public void OnClick(PointerEvent pointer)
    {
        if (pointer.IsRight)
            itemSlot.UguiActivatable?.OnPointerClick(pointer);
    }

    /// <summary>The row is off without an offer, and for an item that has no definition.</summary>
    public void UpdateMerchantItemData(MerchantItem? merchantItem, UGUIMerchantFrame merchantFrame)
    {
        itemSlot.UpdateMerchantItemData(merchantItem, merchantFrame);
        ShowOffer(itemSlot.UguiActivatable?.Item, merchantItem?.purchaseCurrency ?? 0, merchantItem?.cost ?? 0);
    }

    /// <summary>The row is off without an entry.</summary>
    public void UpdateShopItemData(ShopItem? shopItem, UGUIShopWindow playerShop)
    {
        // First the row, because a slot that is off cannot watch its item expire.
        ShowOffer(shopItem?.item, shopItem?.purchaseCurrency ?? 0, shopItem?.cost ?? 0);
        itemSlot.UpdateShopItemData(shopItem, playerShop);
    }

    void ShowOffer(ZuvanInventoryItem? item, int currency, long cost)
    {
        Owner.Active = item is not null;
        if (item is null)
            return;
        name.Text = getItemName(item.name).Translate() + getItemQuality(item.name);
        currencyDisplays.ShowPrice(currency, cost);
        string? level = item.itemReqValues.ElementAtOrDefault(item.itemReqTypes.IndexOf("Level"));
        taughtTMP.Owner.Active = level is not null;
        taughtTMP.Text = $"{"Level".Translate()} {level}";
    }
}
