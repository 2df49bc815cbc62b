namespace Zuvan;

/// <summary>For windows in which an amount is typed for each of several currencies.</summary>
public static class AmountFields
{
    /// <summary>An empty text and a negative number are 0. False for what is no whole number.</summary>
    public static bool TryRead(string text, out int amount)
    {
        bool isNumber = int.TryParse(text, out int typed);
        amount = Math.Max(typed, 0);
        return isNumber || text == "";
    }

    /// <summary>Each field and icon is for the currency at its position, and is hidden without one.</summary>
    public static void Offer(IReadOnlyList<Currency?> currencies, List<InputField> fields, List<Image> icons)
    {
        foreach ((int position, (InputField field, Image icon)) in fields.Zip(icons).Index())
        {
            Currency? currency = currencies.ElementAtOrDefault(position);
            icon.Sprite = currency?.Icon;
            field.Owner.Active = icon.Owner.Active = currency is not null;
        }
    }

    /// <summary>Whether the player has all that was typed.</summary>
    public static bool CheckAndLog(this Inventory inventory, IEnumerable<CurrencyAmount> typed)
    {
        bool enough = inventory.Money.DoesPlayerHaveEnoughCurrency(typed);
        ZuvanLogger.LogDebugMessage(enough ? "Player does have enough currency" : "Player does not have enough currency");
        return enough;
    }
}
