namespace Zuvan;

/// <summary>Reads the tools' number fields. One that holds no number is named to the player in an error.</summary>
static class TypedNumber
{
    public static bool TryRead(string text, string fieldName, out int number) =>
        int.TryParse(text, out number) || Refuse($"{fieldName} must be a whole number");

    /// <summary>The field is called as its object is.</summary>
    public static bool TryRead(InputField field, out int number) => TryRead(field.Text, field.Owner.Name, out number);

    /// <inheritdoc cref="TryRead(InputField, out int)"/>
    public static bool TryRead(InputField field, out float number) =>
        IsDecimal(field.Text, out number) || Refuse($"{field.Owner.Name} must be a number");

    /// <summary>For a field that may be left empty.</summary>
    public static bool TryRead(InputField field, int whenEmpty, out int number)
    {
        number = whenEmpty;
        return field.Text == "" || TryRead(field, out number);
    }

    /// <summary>Says nothing to the player.</summary>
    public static bool IsDecimal(string text, out float number) => float.TryParse(text, out number) && float.IsFinite(number);

    static bool Refuse(string reason)
    {
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, reason);
        return false;
    }
}
