namespace Vorlesk.Content;

/// <summary>A pet or a mount that comes with an NFT. Its model and its icon are both known by its <see cref="Key"/>.</summary>
/// <param name="Trim">A wolf's back, or a horse's mane.</param>
sealed record Companion(string Name, bool IsMount, Color Coat, Color Trim)
{
    public string Key => Name.Replace(" ", "");
}

static class Companions
{
    /// <summary>In the order of the fold-out.</summary>
    public static IReadOnlyList<Companion> All { get; } =
    [
        new("Snow Wolf", IsMount: false, Color.Hex(0xE4E9F0), Color.Hex(0x8FB4D6)),
        new("Ember Wolf", IsMount: false, Color.Hex(0xB5532C), Color.Hex(0x4A241A)),
        new("Frost Courser", IsMount: true, Color.Hex(0xE6EAF0), Color.Hex(0x7FB6E0)),
        new("Night Courser", IsMount: true, Color.Hex(0x34343F), Color.Hex(0x8E62C4)),
        new("Sun Courser", IsMount: true, Color.Hex(0xD9AE5A), Color.Hex(0xF4ECD2)),
        new("Ember Courser", IsMount: true, Color.Hex(0xA8402C), Color.Hex(0xF0963C)),
        new("Storm Charger", IsMount: true, Color.Hex(0x6C7C96), Color.Hex(0x232A3A)),
        new("Moss Charger", IsMount: true, Color.Hex(0x76824E), Color.Hex(0x2F4A30)),
    ];
}
