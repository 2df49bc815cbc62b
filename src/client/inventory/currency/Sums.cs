namespace Zuvan;

/// <summary>Sums of money, which stop at the largest number instead of wrapping round.</summary>
public static class Sums
{
    public static long Times(long price, long count) => long.CreateSaturating((Int128)price * count);

    /// <summary>The same worth in the smallest coin of its chain.</summary>
    public static CurrencyAmount InBase(int currencyId, long amount)
    {
        Inventory.Required.Money.ConvertCurrencyToBaseCurrency(currencyId, amount, out int baseId, out long baseAmount);
        return new(baseId, baseAmount);
    }

    /// <summary>What amounts of several coins come to. Without any, the currency is -1.</summary>
    public static CurrencyAmount InBase(IReadOnlyDictionary<int, long> amounts)
    {
        Inventory.Required.Money.ConvertCurrenciesToBaseCurrency(amounts, out int baseId, out long baseAmount);
        return new(baseId, baseAmount);
    }
}
