namespace Zuvan;

/// <summary>Where an item was clicked, which decides what the options popup offers for it.</summary>
public enum ItemOptionType
{
    Blacksmith,
    Inventory,
    Character,
    Bank,
    Merchant,
    Preview,
    Event,
    Affect,
}
