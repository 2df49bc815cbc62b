/*
 * Passes questions about currencies, amounts and prices on to Money, and adds only the choice of
 * the main currency group. Nothing is computed or kept here, so a change to conversion or wording
 * belongs in PlayerMoney.
 */
namespace Zuvan;

// What the rest of the game asks about money.
public sealed partial class Inventory
{
    public Currency? GetCurrency(int currencyId) => Money.GetCurrency(currencyId);

    public string GetCurrencyName(int currencyId) => Money.GetCurrencyName(currencyId);

    public int GetCurrencyGroup(int currencyId) => Money.GetCurrencyGroup(currencyId);

    /// <inheritdoc cref="PlayerMoney.GetCurrenciesInGroup"/>
    public List<Currency?> GetMainCurrencies() => Money.GetCurrenciesInGroup(mainCurrencyGroup);

    /// <summary>
    /// The position is an index into the list of the main group, from 0. One below 0 or past the
    /// end gives null, and so does an empty entry in the list.
    /// </summary>
    public Currency? GetMainCurrency(int position) => GetMainCurrencies().ElementAtOrDefault(position);

    /// <inheritdoc cref="PlayerMoney.GetConvertedCurrencyValues"/>
    public List<CurrencyAmount> GetConvertedCurrencyValues(int currencyId, long amount, bool allFromGroup = false) =>
        Money.GetConvertedCurrencyValues(currencyId, amount, allFromGroup);

    /// <summary>
    /// The result can be null, so a caller must check it before showing it.
    /// </summary>
    public CurrencyDisplay? GenerateCurrencyDisplay(int currencyId, long amount) =>
        Money.GenerateCurrencyDisplay(currencyId, amount);

    /// <inheritdoc cref="PlayerMoney.GetCostString"/>
    public string GetCostString(int currencyId, long amount) => Money.GetCostString(currencyId, amount);

    /// <inheritdoc cref="PlayerMoney.GetPlayerBaseCurrencyAmount"/>
    public long GetPlayerBaseCurrencyAmount(int currencyGroup, out int baseCurrencyId) =>
        Money.GetPlayerBaseCurrencyAmount(currencyGroup, out baseCurrencyId);
}
