/*
 * Draws a sprite as quads in the colour or gradient set beforehand. A sprite without a border is
 * one quad, rasterised at the size it is shown in. One with a border is rasterised at its own size
 * times Scale and cut into nine, where Divide pairs canvas pixels with texels along each axis.
 */
namespace Zuvan.Engine;

sealed partial class Painter
{
    /// <summary>How much red, green and blue count towards a grey.</summary>
    public static Vector3 Luminance => new(0.3f, 0.59f, 0.11f);

    /// <summary>The largest rectangle of that shape in the middle of the room.</summary>
    public static Rect Fitted(Vector2 shape, Rect room)
    {
        // The tighter side decides: a 2 by 1 shape in a 100 by 100 room takes 50, not 100, and
        // becomes 100 by 50.
        Vector2 half = shape * MathF.Min(room.Width / shape.X, room.Height / shape.Y) / 2;
        return Rect.FromCorners(room.Center - half, room.Center + half);
    }

    public void Sprite(Rect pixels, Sprite sprite, bool greyed = false)
    {
        // Leaving here also spares the atlas a picture nobody sees. On a turned canvas the clip
        // lies in other axes, so Quad has to trim instead.
        if (pixels.IsEmpty || (IsUpright && !pixels.Overlaps(context.Clip)))
            return;
        if (sprite.Border != default)
        {
            Sliced(pixels, sprite, atlas.RegionOf(sprite, sprite.Size * Scale, greyed));
            return;
        }

        AtlasRegion region = atlas.RegionOf(sprite, pixels.Size, greyed);
        Quad(pixels, region.Surface, region.Area);
    }

    void Sliced(Rect pixels, Sprite sprite, AtlasRegion region)
    {
        Insets border = sprite.Border;
        Span<Slice> columns = stackalloc Slice[3], rows = stackalloc Slice[3];
        Divide(columns, pixels.Width, border.Left, border.Right, sprite.Size.X, region.Pixels.X);
        Divide(rows, pixels.Height, border.Top, border.Bottom, sprite.Size.Y, region.Pixels.Y);
        Vector2 texel = region.Area.Size / region.Pixels;
        for (int i = 0; i < 9; i++)
        {
            if (i == 4 && region.IsHollow)
                continue;
            Slice column = columns[i % 3], row = rows[i / 3];
            // Rows count down from the top but pixels count up, hence the subtraction from Max.Y.
            Quad(
                new(pixels.X + column.From, pixels.Max.Y - row.To, column.To - column.From, row.To - row.From),
                region.Surface,
                Rect.FromCorners(
                    region.Area.Min + texel * new Vector2(column.FromTexel, row.FromTexel),
                    region.Area.Min + texel * new Vector2(column.ToTexel, row.ToTexel)));
        }
    }

    /// <summary>The three slices along one axis. Borders that do not both fit shrink together.</summary>
    void Divide(Span<Slice> slices, float length, float near, float far, float spriteLength, float texels)
    {
        float nearTexels = MathF.Round(near / spriteLength * texels), farTexels = MathF.Round(far / spriteLength * texels);
        // Pixels for each texel: 1 when rasterised to measure, 2 for a 600 texel texture drawn as
        // it is at Scale 2.
        float texelsShown = MathF.Max(1, MathF.Round(spriteLength * Scale)) / texels;
        float shrink = MathF.Min(texelsShown, length / MathF.Max(1, nearTexels + farTexels));
        // Both borders may round up: 10 and 10 texels in 15 pixels give 8 each, so the far one
        // starts at 8 rather than 7.
        float nearEnd = MathF.Round(nearTexels * shrink), farStart = MathF.Max(nearEnd, length - MathF.Round(farTexels * shrink));

        // The middle is read from texel centre to texel centre, or stretching would smear the borders into it.
        slices[0] = new(0, nearEnd, 0, nearTexels);
        slices[1] = new(nearEnd, farStart, nearTexels + 0.5f, texels - farTexels - 0.5f);
        slices[2] = new(farStart, length, texels - farTexels, texels);
    }

    readonly record struct Slice(float From, float To, float FromTexel, float ToTexel);
}
