namespace Dornwix;

/// <summary>The kinds of NFT. The server knows them by name, and the contract by number.</summary>
public enum Web3Category
{
    Armors,
    Weapons,
    Shields,
    Helmets,
    Necklaces,
    Bracelets,
    Shoes,
    Earrings,
    Booster,
}

public static class Web3Categories
{
    static readonly string[] equipSlots =
        ["Chest", "Main Hand", "Shoulder", "Head", "Neck", "Main Ring", "Feet", "Main Earring", "Sash"];

    public static IReadOnlyList<Web3Category> All { get; } = Enum.GetValues<Web3Category>();

    /// <summary>None unless the text is exactly a category's name.</summary>
    public static Web3Category? Named(string name) =>
        Enum.TryParse(name, out Web3Category category) && Enum.GetName(category) == name ? category : null;

    /// <summary>Where an equipped NFT of the category is worn.</summary>
    public static string EquipSlot(this Web3Category category) => equipSlots[(int)category];
}
