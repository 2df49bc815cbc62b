namespace Zuvan;

/// <summary>For windows that have a field and an icon for each main currency.</summary>
public static class AmountFields
{
    /// <summary>An empty text and a negative number are 0. False for what is no whole number.</summary>
    public static bool TryRead(string text, out int amount)
    {
        bool isNumber = int.TryParse(text, out int typed);
        amount = Math.Max(typed, 0);
        return isNumber || text == "";
    }

    public static void ShowMainCurrencies(this List<Image> icons)
    {
        foreach ((Image icon, Currency? currency) in icons.Zip(Inventory.Required.GetMainCurrencies()))
            icon.Sprite = currency?.Icon;
    }

    /// <summary>Hides the fields and icons for which there is no currency.</summary>
    public static void ShowFirst(int count, List<InputField> fields, List<Image> icons)
    {
        foreach ((int position, (InputField field, Image icon)) in fields.Zip(icons).Index())
            field.Owner.Active = icon.Owner.Active = position < count;
    }

    /// <summary>Whether the player has all that was typed.</summary>
    public static bool CheckAndLog(this Inventory inventory, IEnumerable<CurrencyAmount> typed)
    {
        bool enough = inventory.Money.DoesPlayerHaveEnoughCurrency(typed);
        ZuvanLogger.LogDebugMessage(enough ? "Player does have enough currency" : "Player does not have enough currency");
        return enough;
    }
}
