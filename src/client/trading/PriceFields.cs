namespace Zuvan;

/// <summary>
/// A price that is typed coin by coin, the highest on the left. Each field is read as the currency that it was filled with.
/// </summary>
public sealed class PriceFields(IReadOnlyList<InputField> fields, IReadOnlyList<Image> icons)
{
    /// <summary>The fields in use, from the smallest coin up.</summary>
    readonly List<Coin> coins = [];

    /// <summary>A coin is being typed, so that the price may be far from what it is going to be.</summary>
    public bool IsTyped => coins.Exists(coin => coin.Field.IsFocused);

    /// <summary>Offers the currency and those above it, and shows the amount, or as much of it as the fields can hold.</summary>
    public void Fill(int currencyId, long amount)
    {
        OfferCoins(currencyId);
        long left = Math.Max(amount, 0);
        foreach (Coin coin in Enumerable.Reverse(coins))
        {
            long count = Math.Min(left / coin.Worth, Math.Max(coin.Max, 0));
            coin.Field.SetTextSilently($"{count}");
            left -= count * coin.Worth;
        }
    }

    /// <summary>
    /// The amount of each coin, by currency. A field that is empty or beyond its coin's limits is corrected, but not while it is
    /// typed in.
    /// </summary>
    public OrderedDictionary<int, long> Read()
    {
        OrderedDictionary<int, long> amounts = [];
        foreach (Coin coin in Enumerable.Reverse(coins))
        {
            long count = long.TryParse(coin.Field.Text, out long typed) ? Math.Max(Math.Min(typed, coin.Max), 0) : 0;
            if (!coin.Field.IsFocused)
                coin.Field.SetTextSilently($"{count}");
            amounts[coin.Id] = count;
        }
        return amounts;
    }

    /// <summary>Makes a price of nothing one of the smallest coin.</summary>
    public void AvoidZero()
    {
        if (coins.Count > 0 && !IsTyped && Read().Values.All(count => count == 0))
            coins[0].Field.SetTextSilently("1");
    }

    void OfferCoins(int smallestId)
    {
        Inventory inventory = Inventory.Required;
        List<CurrencyAmount> chain = inventory.GetConvertedCurrencyValues(smallestId, 0, allFromGroup: true);
        coins.Clear();
        long worth = 1;
        for (int step = 0; step < fields.Count; step++)
        {
            InputField field = fields[^(step + 1)];
            Image icon = icons[^(step + 1)];
            Currency? currency = step < chain.Count ? inventory.GetCurrency(chain[step].Id) : null;
            field.SetTextSilently("0");
            field.Owner.Active = icon.Owner.Active = currency is not null;
            if (currency is null)
                continue;
            icon.Sprite = currency.Icon;
            coins.Add(new(field, currency.id, currency.max, worth));
            worth = Sums.Times(worth, Math.Max(currency.conversionAmountReq, 1));
        }
    }

    /// <param name="Worth">In the smallest coin on offer.</param>
    readonly record struct Coin(InputField Field, int Id, long Max, long Worth);
}
