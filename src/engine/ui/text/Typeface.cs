using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Zuvan.Engine;

/// <summary>One font file. It never changes and lives as long as the process, so every game and thread shares it.</summary>
[Shared]
sealed class Typeface
{
    static readonly uint[] colorTables = [Tag.Parse("COLR"), Tag.Parse("CBDT"), Tag.Parse("sbix")];

    public Typeface(SKTypeface outlines)
    {
        Outlines = outlines;
        HasOwnColors = outlines.GetTableTags().Any(colorTables.Contains);
        using Blob file = outlines.OpenStream(out int indexInFile).ToHarfBuzzBlob();
        using var face = new Face(file, indexInFile);
        UnitsPerEm = face.UnitsPerEm;
        Shaper = new Font(face);
        Shaper.SetFunctionsOpenType();
    }

    public SKTypeface Outlines { get; }

    /// <summary>Measures in the font's own units, so a text takes the same room at every screen scale.</summary>
    public Font Shaper { get; }

    public float UnitsPerEm { get; }

    /// <summary>True for emoji, which the text's colour must not tint.</summary>
    public bool HasOwnColors { get; }

    public bool Covers(int codePoint) => Shaper.TryGetNominalGlyph(codePoint, out _);
}
