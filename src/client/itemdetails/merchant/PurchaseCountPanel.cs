namespace Zuvan;

/// <summary>
/// Asks how many to trade, in a merchant's window or a shop's. A layout may leave it out, since the item popup has a quantity
/// of its own.
/// </summary>
public sealed class PurchaseCountPanel : Component
{
    public InputField purchaseCountText = null!;
    public Button? minusButton;
    public Label? itemName;

    /// <summary>The total, the smallest coin first.</summary>
    public List<UGUICurrency> sumCost = [];

    Deal? deal;
    int multiplePurchaseCount = 1;

    /// <param name="most">Where the plus button stops.</param>
    public void Open(string name, CurrencyAmount price, Action<int> trade, int most = int.MaxValue)
    {
        deal = new(price, most, trade);
        Owner.Active = true;
        itemName?.Text = name;
        WriteCount(1);
    }

    public void ReduceMultipleCount() => WriteCount(Math.Max(multiplePurchaseCount - 1, 1));

    public void IncreaseMultipleCount() => WriteCount((int)Math.Min(multiplePurchaseCount + 1L, deal?.Most ?? 1));

    /// <summary>A text that is no whole number counts as 0.</summary>
    public void UpdatePurchaseCount() => ShowTotal(int.TryParse(purchaseCountText.Text, out int typed) ? typed : 0);

    /// <summary>Trades without a question.</summary>
    public void PurchaseMultiple()
    {
        UpdatePurchaseCount();
        deal?.Trade(multiplePurchaseCount);
        CancelPurchase();
    }

    public void CancelPurchase()
    {
        Owner.Active = false;
        deal = null;
    }

    void WriteCount(int count)
    {
        purchaseCountText.SetTextSilently($"{count}");
        ShowTotal(count);
    }

    void ShowTotal(int count)
    {
        multiplePurchaseCount = count;
        minusButton?.Owner.Active = count > 1;
        if (deal is { Price: var each })
            sumCost.ShowPriceReversed(each.Id, Sums.Times(each.Amount, count));
    }

    sealed record Deal(CurrencyAmount Price, int Most, Action<int> Trade);
}
