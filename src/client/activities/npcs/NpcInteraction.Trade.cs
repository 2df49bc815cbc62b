namespace Zuvan;

/// <summary>One offer of a merchant, or a purchase of it.</summary>
[Shared]
public sealed class MerchantItem
{
    public int itemID;

    /// <summary>In an offer, what the server lists: 0 is sold out. In a purchase, how many to buy.</summary>
    public int count;

    public long cost;
    public int purchaseCurrency;

    /// <summary>Whose offer it is.</summary>
    public OID? merchant;

    public long CostOf(int quantity) => Sums.Times(cost, quantity);

    public MerchantItem Purchase(int quantity) => new() { itemID = itemID, count = quantity, merchant = merchant };
}

// Buying from a merchant, and selling to one.
public sealed partial class NpcInteraction
{
    const string PurchaseCommand = "/purchaseItem";

    List<MerchantItem> merchantItems = [];

    public IReadOnlyList<MerchantItem> MerchantItems => merchantItems;

    /// <summary>What a merchant pays for so many of an item, in its base currency.</summary>
    public static CurrencyAmount SalePrice(ZuvanInventoryItem item, int count)
    {
        Inventory inventory = Inventory.Required;
        (int currency, long cost) = Sums.InBase(item.currencyType, item.cost);
        long each = (long)Math.Max(Math.Round((double)(inventory.Money.sellFactor * cost), MidpointRounding.ToEven), 0);
        return new(currency, Sums.Times(each, count));
    }

    public MerchantItem? GetMerchantItem(int itemPos)
    {
        OpenIndicator();
        return merchantItems.ElementAtOrDefault(itemPos);
    }

    /// <summary>By the time of the answer the player may have left the merchant, and then nothing is bought.</summary>
    public void PurchaseItemConfirmed(MerchantItem item, bool response)
    {
        if (response && NpcId is not null && item.merchant == NpcId)
            PurchaseItemFromMerchant(item.itemID, item.count);
    }

    /// <summary>The player has bought the same, and is not yet sure of it.</summary>
    public bool IsPurchaseInDoubt(int itemID, int count) =>
        NpcId is { } merchant && NetworkAPI.IsInDoubt($"{PurchaseCommand} {itemID} {count}", merchant.ToLong());

    public void PurchaseItemFromMerchant(int itemID, int count)
    {
        ZuvanLogger.LogDebugMessage($"PurchaseItemFromMerchant: /purchaseItem itemID={itemID} {count}");
        if (NpcId is { } merchant)
            NetworkAPI.SendTargetedCommandOnce(merchant.ToLong(), $"{PurchaseCommand} {itemID} {count}");
    }

    /// <summary>Asks whether to sell. A count of 0 is the whole stack.</summary>
    public void SellItemToMerchant(ZuvanInventoryItem item, int count)
    {
        if (!item.sellable)
        {
            ZuvanEventMessageHandler.Instance?.ProcessErrorEvent("CannotSellItem", item.templateId, "");
            return;
        }

        int sellCount = count == 0 ? item.count : count;
        (int currency, long amount) = SalePrice(item, sellCount);
        string price = Inventory.Required.GetCostString(currency, amount);
        var sale = new Sale(item.itemId, sellCount);
        this.Ask($"Do you want to sell {sellCount}x {item.name} for {price}?", sale, SellItemConfirmed);
    }

    public void SellItemToMerchant(OID? itemOid, int count) =>
        NetworkAPI.SendForPlayerOnce(Inventory.SellRequest, ("sellType", ""), ("itemOid", itemOid), ("count", count));

    static void HandlePurchaseResult(Props props)
    {
        NetworkAPI.EndWait(PurchaseCommand);
        string result = props.String("result");
        string? error = result switch
        {
            "insufficient_funds" => $"You do not have enough {props.String("currency")} to purchase that item",
            "insufficient_space" => "You do not have any space in your bags to purchase that item",
            "no_item" => "The merchant does not have that item available for purchase",
            _ => null,
        };
        if (error is not null)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.SoundFailed, error);
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, error);
        }
        else if (result == "success")
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.SoundSuccess);
        }
    }

    void SellItemConfirmed(Sale sale, bool response)
    {
        if (response)
            SellItemToMerchant(sale.Item, sale.Count);
    }

    void HandleMerchantList(Props props)
    {
        OID? merchant = props.OidOrNone("npcOid");
        merchantItems = props.Rows("numItems", "item_#*").ReadEach(row => new MerchantItem
        {
            itemID = row.Int("ID"),
            count = row.Int("Count"),
            cost = row.Long("Cost"),
            purchaseCurrency = row.Int("Currency"),
            merchant = merchant,
        });
        NpcId = merchant;
        ZuvanEventSystem.DispatchEvent(ClientEvents.MerchantUpdate, $"{merchant}");
    }

    sealed record Sale(OID? Item, int Count);
}
