namespace Zuvan.Engine;

/// <summary>What a text is painted with, beyond its markup.</summary>
/// <param name="Share">The part of a row's spare room that lies to its left.</param>
/// <param name="OutlineWidth">In the block's units.</param>
readonly record struct TextPaint(
    Color Color, float Share = 0, Color OutlineColor = default, float OutlineWidth = 0, SpriteSheet? Sprites = null);

sealed partial class Painter
{
    // Glyphs are rasterised at up to four places within a pixel, which keeps the spacing even. Larger ones need fewer.
    const float PenStepsPerEm = 40;
    const float LargestGlyph = 400;
    const float UnderlineDrop = 0.16f;
    const float UnderlineThickness = 0.07f;

    /// <param name="topLeft">Where the block starts, in the painted thing's units.</param>
    /// <param name="zoom">Those units for each of the block's.</param>
    public void Text(TextBlock block, Vector2 topLeft, in TextPaint paint, float zoom = 1)
    {
        if (paint is { OutlineWidth: > 0, OutlineColor.A: > 0 })
            Rows(block, ToPixels(topLeft), zoom * Scale, paint, outlines: true);
        Rows(block, ToPixels(topLeft), zoom * Scale, paint, outlines: false);
    }

    void Rows(TextBlock block, Vector2 topLeft, float scale, in TextPaint paint, bool outlines)
    {
        // Of a long log only the rows in view are looked at, and one more each way for marks that stick out.
        int first = IsUpright ? Math.Max(0, block.RowAt((topLeft.Y - context.Clip.Max.Y) / scale) - 1) : 0;
        int end = Math.Min(block.Rows.Length, IsUpright ? block.RowAt((topLeft.Y - context.Clip.Y) / scale) + 2 : int.MaxValue);
        float outline = outlines ? Quarters(paint.OutlineWidth * scale) : 0;
        foreach (ref readonly PlacedRow row in block.Rows[first..end])
        {
            Vector2 pen = Snap(topLeft + new Vector2(block.LeftOf(row, paint.Share), -row.Baseline) * scale);
            foreach (ref readonly Glyph glyph in row.Row.Glyphs.Span)
            {
                Color ink = outlines ? paint.OutlineColor : glyph.Style.Colors?.Value ?? paint.Color.WithAlpha(1);
                float tagAlpha = outlines ? (glyph.Style.Colors?.Value.A ?? 255) / 255f : 1;
                ink = ink.WithAlpha(ink.A * tagAlpha * paint.Color.A);
                if (glyph.Face is { } face && !(outlines && face.HasOwnColors))
                    Letter(glyph, pen, scale, outline, face.HasOwnColors ? Color.White.WithAlpha(ink.A) : ink);
                else if (glyph.IsSprite && !outlines && (paint.Sprites ?? SpriteSheet.Default)?[glyph.Id] is { } sprite)
                    InlineSprite(glyph, sprite, pen, scale, ink.A);
                if (glyph.Style.Underlined && !outlines)
                    Underline(glyph, pen, scale, ink);
                pen.X += glyph.Advance * scale;
            }
        }
    }

    void Letter(in Glyph glyph, Vector2 pen, float scale, float outline, Color ink)
    {
        pen += glyph.Offset * scale;
        float wanted = glyph.Style.Size * scale, shift = 0;
        if (Snaps)
        {
            float steps = Math.Clamp(MathF.Ceiling(PenStepsPerEm / wanted), 1, 4);
            float x = MathF.Round(pen.X * steps);
            pen = new(MathF.Floor(x / steps), MathF.Round(pen.Y));
            shift = (x - pen.X * steps) / steps;
        }

        float size = Quarters(MathF.Min(wanted, LargestGlyph)), stretch = MathF.Max(1, wanted / LargestGlyph);
        var key = new GlyphKey(glyph.Face!, glyph.Id, size, shift, outline / stretch, glyph.Style.Italic, Snaps);
        AtlasRegion region = atlas.RegionOf(key);
        Vector2 corner = pen + region.Bearing * stretch;
        SetColor(ink);
        Quad(Rect.FromCorners(corner, corner + region.Pixels * stretch), region.Surface, region.Area);
    }

    void InlineSprite(in Glyph glyph, Sprite sprite, Vector2 pen, float scale, float alpha)
    {
        float em = glyph.Style.Size * scale;
        Vector2 size = Snap(Fitted(sprite.Size, new(0, 0, em * TextShaper.SpriteSide, em * TextShaper.SpriteSide)).Size);
        Vector2 corner = Snap(pen + (new Vector2(glyph.Advance * scale, em * Fonts.CapHeight) - size) / 2);
        SetColor(Color.White.WithAlpha(alpha));
        Sprite(Rect.FromCorners(corner, corner + size), sprite);
    }

    void Underline(in Glyph glyph, Vector2 pen, float scale, Color ink)
    {
        float em = glyph.Style.Size * scale;
        Vector2 start = Snap(pen - new Vector2(0, em * UnderlineDrop));
        float end = Snap(pen + new Vector2(glyph.Advance * scale, 0)).X;
        SetColor(ink);
        float thickness = MathF.Max(1, MathF.Round(em * UnderlineThickness));
        Box(new(start.X, start.Y, end - start.X, thickness));
    }

    static float Quarters(float pixels) => MathF.Max(1, MathF.Round(pixels * 4)) / 4;
}
