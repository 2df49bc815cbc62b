using SkiaSharp;

namespace Zuvan.Engine;

/// <param name="Size">Pixels to the em.</param>
/// <param name="Shift">How far right of a whole pixel the pen stands.</param>
/// <param name="Outline">Pixels that the shape is grown by; 0 for the glyph itself.</param>
/// <param name="Hinted">Fitted to the pixel rows, which only helps text that lands on them.</param>
readonly record struct GlyphKey(Typeface Face, int Id, float Size, float Shift, float Outline, bool Italic, bool Hinted);

sealed partial class Atlas
{
    const float ItalicSlant = -0.2f;

    readonly Dictionary<GlyphKey, AtlasRegion> glyphs = [];

    public AtlasRegion RegionOf(in GlyphKey glyph)
    {
        if (!glyphs.TryGetValue(glyph, out AtlasRegion region))
            glyphs[glyph] = region = Rasterise(glyph);
        return region;
    }

    AtlasRegion Rasterise(in GlyphKey glyph)
    {
        using var font = new SKFont(glyph.Face.Outlines, glyph.Size, skewX: glyph.Italic ? ItalicSlant : 0)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = glyph.Hinted ? SKFontHinting.Slight : SKFontHinting.None,
            Subpixel = true,
        };
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        ReadOnlySpan<ushort> id = [(ushort)glyph.Id];
        font.MeasureText(id, out SKRect ink);
        if (ink.IsEmpty)
            return default;
        ink.Inflate(glyph.Outline, glyph.Outline);
        ink.Right += glyph.Shift;
        var box = SKRectI.Ceiling(ink, outwards: true);

        using SKBitmap bitmap = NewBitmap(box.Width, box.Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.ClipRect(SKRect.Create(1, 1, box.Width, box.Height));
        canvas.Translate(1 - box.Left + glyph.Shift, 1 - box.Top);
        using var builder = new SKTextBlobBuilder();
        builder.AddRun(id, font);
        using SKTextBlob? blob = builder.Build();
        canvas.DrawText(blob, 0, 0, paint);
        if (glyph.Outline > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = glyph.Outline * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
            canvas.DrawText(blob, 0, 0, paint);
        }

        return Add(bitmap) with { Bearing = new(box.Left, -box.Bottom) };
    }
}
