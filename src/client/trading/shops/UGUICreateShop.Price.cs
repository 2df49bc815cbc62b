namespace Zuvan;

// The dialog in which a dropped item gets its price.
public sealed partial class UGUICreateShop
{
    /// <summary>What the owner of a token shop keeps of a sale.</summary>
    const float SellersShare = 0.9f;

    public SceneObject pricePanel = null!;
    public Label priceItemName = null!;
    public UGUIItemDisplay priceItemDisplay = null!;

    /// <summary>The highest coin comes first.</summary>
    public List<InputField> TMPPriceCurrencyInput = [];

    public List<Image> priceCurrencyIcons = [];

    /// <summary>Says beside the fields what the price is for.</summary>
    public Label priceCaption = null!;

    /// <summary>Shown only for a buy entry.</summary>
    public List<SceneObject> quantityObjects = [];

    public InputField priceQuantity = null!;
    public Slider priceQuantitySlider = null!;
    public List<UGUICurrency> sellSumaryCurrencies = [];

    /// <summary>Shown only for a token shop.</summary>
    public SceneObject afterSaleObj = null!;

    public Label afterSaleDisplay = null!, usdPriceDisplay = null!;

    /// <summary>The entry that is being priced. It is in neither list yet.</summary>
    ShopItem? selectItem;

    PriceFields Price => field ??= new(TMPPriceCurrencyInput, priceCurrencyIcons);

    QuantityEntry Quantity => new(priceQuantity, priceQuantitySlider);

    CurrencyAmount TypedPrice => Sums.InBase(Price.Read());

    /// <summary>An item has come into a row of the page that shows. A sale is offered the last price of as many.</summary>
    public void DropItem(ZuvanInventoryItem? item, int pos)
    {
        if (item is null)
            return;
        cancelPrice();
        if (!buyMode && sellItems.Find(entry => entry.itemOID == item.itemId) is { } earlier)
            ClearSlot(earlier.pos, item);
        PageItems.RemoveAll(entry => entry.pos == pos);
        selectItem = new()
        {
            itemID = item.templateId,
            itemOID = buyMode ? null : item.itemId,
            item = item,
            count = buyMode ? 1 : item.count,
            cost = -1,
            purchaseCurrency = ShopCurrency,
            pos = pos,
        };
        PageRows[pos].updateDisplay(selectItem);
        OpenPriceDialog(selectItem, item);
    }

    public void changeQuantity()
    {
        if (selectItem?.item is not { } item)
            return;
        int most = Math.Max(item.stackLimit, 1);
        Quantity.Show(Math.Min(Quantity.Typed, most), most);
        checkPrice();
    }

    public void changeQuantitySlider()
    {
        Quantity.TakeFromSlider();
        checkPrice();
    }

    /// <summary>Corrects the price fields, and shows the total. A sale is priced whole, and a buy entry by the item.</summary>
    public void checkPrice()
    {
        CurrencyAmount price = TypedPrice;
        sellSumaryCurrencies.ShowPrice(price.Id, Sums.Times(price.Amount, buyMode ? Quantity.Typed : 1));
        AfterSaleRefresh();
    }

    public void AfterSaleRefresh()
    {
        float received = TypedPrice.Amount * SellersShare;
        afterSaleDisplay.Text = received == 0 ? "0" : $"{received:n2}";
        usdPriceDisplay.Text = received == 0 ? "(0$)" : MultiversxAPI.getUsdValue(received);
    }

    public void PriceSave()
    {
        if (selectItem is not { } entry)
            return;
        changeQuantity();
        long cost = TypedPrice.Amount;
        if (cost == 0)
        {
            Complain("Price can't be zero");
            return;
        }
        entry.cost = cost;
        if (buyMode)
            entry.count = Quantity.Typed;
        PageItems.Add(entry);
        PageRows[entry.pos].updateDisplay(entry);
        Preferences.SetText(PriceKey(entry.itemID), $"{cost}");
        Preferences.SetInt(CountKey(entry.itemID), buyMode ? 1 : entry.count);
        Preferences.Flush();
        ClosePriceDialog();
    }

    /// <summary>Closes the dialog, and empties the row that it was open for.</summary>
    public void cancelPrice()
    {
        if (selectItem is { } unpriced)
            PageRows[unpriced.pos].updateDisplay(null);
        ClosePriceDialog();
    }

    /// <summary>A price in coins is none in tokens, so each has its own.</summary>
    string PriceKey(int template) => isWeb3 ? $"price_{template}_tokens" : $"price_{template}";

    /// <summary>How many the remembered price was for.</summary>
    string CountKey(int template) => $"{PriceKey(template)}_count";

    /// <summary>Not for another number of them: a stack would go at the price of one.</summary>
    long RememberedPrice(ShopItem entry) =>
        Preferences.GetInt(CountKey(entry.itemID), fallback: 1) == entry.count
        && long.TryParse(Preferences.GetText(PriceKey(entry.itemID)), out long last) ? last : 0;

    void ShowPriced(ShopItem entry, ZuvanInventoryItem item)
    {
        priceCaption.Text = buyMode ? "Each for" : entry.count > 1 ? $"All {entry.count} for" : "Price";
        priceItemDisplay.SetItemData(item);
    }

    /// <summary>What is typed goes on being the price of all that there is.</summary>
    void RenewUnpriced(ShopItem entry)
    {
        if (Inventory.Required.GetInventoryItem(entry.itemOID) is not { } item)
        {
            cancelPrice();
            return;
        }
        selectItem = entry with { item = item, count = item.count };
        PageRows[entry.pos].updateDisplay(selectItem);
        ShowPriced(selectItem, item);
    }

    void OpenPriceDialog(ShopItem entry, ZuvanInventoryItem item)
    {
        Inventory inventory = Inventory.Required;
        inventory.GetPlayerBaseCurrencyAmount(isWeb3 ? inventory.secondCurrencyGroup : inventory.mainCurrencyGroup, out int coin);
        Price.Fill(coin, buyMode ? 0 : RememberedPrice(entry));
        Quantity.Show(item.stackLimit, most: item.stackLimit);
        quantityObjects.ForEach(control => control.Active = buyMode);
        priceItemName.Text = item.name;
        ShowPriced(entry, item);
        if (buyMode)
            priceItemDisplay.countText.Text = "";
        pricePanel.Active = true;
        checkPrice();
    }

    void ClosePriceDialog()
    {
        selectItem = null;
        pricePanel.Active = false;
    }
}
