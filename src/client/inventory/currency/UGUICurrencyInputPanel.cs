namespace Zuvan;

/// <summary>A price that is typed in several denominations. Its window calls <see cref="SetCurrencies"/> first.</summary>
public sealed class UGUICurrencyInputPanel : Component
{
    // The four lists match by position.
    public readonly List<InputField> inputFields = [];
    public readonly List<Image> icons = [];
    public List<int> currencyIDs = [];
    public List<long> currencyAmounts = [];

    /// <summary>The empty places of a group are skipped, so that its currencies close up.</summary>
    public void SetCurrencies(IEnumerable<Currency?> currencyList)
    {
        List<Currency> listed = [.. currencyList.OfType<Currency>()];
        currencyIDs = listed.ConvertAll(currency => currency.id);
        AmountFields.Offer(listed, inputFields, icons);
        ClearCurrencyAmounts();
    }

    public void ClearCurrencyAmounts()
    {
        currencyAmounts = currencyIDs.ConvertAll(_ => 0L);
        inputFields.ForEach(input => input.Text = "0");
    }

    /// <summary>Denominations that the panel does not list are dropped.</summary>
    public void SetCurrencyAmounts(int currencyID, long amount)
    {
        ClearCurrencyAmounts();
        foreach ((int id, long part) in Inventory.Required.GetConvertedCurrencyValues(currencyID, amount))
        {
            for (int i = 0; i < currencyIDs.Count; i++)
            {
                if (currencyIDs[i] != id)
                    continue;
                inputFields.ElementAtOrDefault(i)?.Text = $"{part}";
                currencyAmounts[i] = part;
            }
        }
    }

    public void SetCurrency1Amount(string text) => SetTypedAmount(0, text);

    public void SetCurrency2Amount(string text) => SetTypedAmount(1, text);

    public void SetCurrency3Amount(string text) => SetTypedAmount(2, text);

    /// <summary>All that is typed, as one amount of the base currency.</summary>
    public void GetCurrencyAmount(out int currencyID, out long currencyAmount) =>
        Inventory.Required.Money.ConvertCurrenciesToBaseCurrency(
            currencyIDs.Zip(currencyAmounts, (id, amount) => new CurrencyAmount(id, amount)), out currencyID, out currencyAmount);

    void SetTypedAmount(int position, string text)
    {
        if (position < currencyAmounts.Count && (int.TryParse(text, out int amount) || text == ""))
            currencyAmounts[position] = amount;
    }
}
