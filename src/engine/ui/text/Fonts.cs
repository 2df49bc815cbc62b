using System.Collections.Concurrent;
using SkiaSharp;

namespace Zuvan.Engine;

public enum FontWeight
{
    Regular = 400,
    SemiBold = 600,
    Bold = 700,
}

/// <summary>Picks the typeface for a character: Inter where it has one, else whatever the system offers.</summary>
static class Fonts
{
    // Inter's metrics, in ems. Every line is spaced by these, so a word in another script does not push its line apart.
    public const float Ascent = 0.97f;
    public const float Descent = 0.24f;
    public const float CapHeight = 0.73f;

    static readonly Lazy<Typeface> regular = Embedded(FontWeight.Regular);
    static readonly Lazy<Typeface> semiBold = Embedded(FontWeight.SemiBold);
    static readonly Lazy<Typeface> bold = Embedded(FontWeight.Bold);
    static readonly ConcurrentDictionary<(int CodePoint, bool Heavy), Typeface?> fallbacks = new();
    static readonly Dictionary<(string Family, int Weight), Typeface> systemFaces = [];
    static readonly Lock systemGate = new();

    public static Typeface For(int codePoint, FontWeight weight)
    {
        Typeface inter = (weight switch { FontWeight.Bold => bold, FontWeight.SemiBold => semiBold, _ => regular }).Value;
        if (codePoint < 128 || inter.Covers(codePoint))
            return inter;
        return fallbacks.GetOrAdd((codePoint, weight > FontWeight.Regular), static key => FindInSystem(key.CodePoint, key.Heavy))
            ?? inter;
    }

    static Typeface? FindInSystem(int codePoint, bool heavy)
    {
        lock (systemGate)
        {
            // Asking the system takes milliseconds, and a face that had one letter of a script has the others too.
            foreach (Typeface known in systemFaces.Values)
            {
                if (known.Outlines.IsBold == heavy && known.Covers(codePoint))
                    return known;
            }

            SKFontStyle style = heavy ? SKFontStyle.Bold : SKFontStyle.Normal;
            if (SKFontManager.Default.MatchCharacter("sans-serif", style, null, codePoint) is not { } found)
                return null;
            if (!systemFaces.TryGetValue((found.FamilyName, found.FontWeight), out Typeface? face))
                systemFaces[(found.FamilyName, found.FontWeight)] = face = new Typeface(found);
            return face;
        }
    }

    static Lazy<Typeface> Embedded(FontWeight weight) => new(() =>
    {
        using Stream file = typeof(Fonts).Assembly.GetManifestResourceStream($"Inter-{weight}.ttf")!;
        return new Typeface(SKTypeface.FromData(SKData.Create(file)));
    });
}
