namespace Zuvan.Engine;

/// <summary>The pictures that a text's sprite tags count into.</summary>
public sealed class SpriteSheet(params IEnumerable<Sprite?> sprites) : Asset
{
    static readonly GameLocal<SpriteSheet?> fallback = new();

    readonly Sprite?[] sprites = [.. sprites];

    /// <summary>The sheet of every text that has none of its own.</summary>
    public static SpriteSheet? Default
    {
        get => fallback.Value;
        set => fallback.Value = value;
    }

    /// <summary>None for a number that the sheet does not hold; the text shows a gap there.</summary>
    public Sprite? this[int number] => sprites.ElementAtOrDefault(number);
}
