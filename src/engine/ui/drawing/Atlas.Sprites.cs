using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zuvan.Engine;

sealed partial class Atlas
{
    const int LargestSprite = 2048;

    // A sprite that is seen in more sizes than this is being animated, and from then on takes its sizes from a ladder.
    const int ExactSizes = 12;

    static readonly SKColorFilter greyFilter = SKColorFilter.CreateColorMatrix(
    [
        0.3f, 0.59f, 0.11f, 0, 0,
        0.3f, 0.59f, 0.11f, 0, 0,
        0.3f, 0.59f, 0.11f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    readonly Dictionary<SpriteKey, AtlasRegion> sprites = [];
    readonly Dictionary<Sprite, int> sizesSeen = [];

    /// <summary>The next size up on a ladder of four steps to a doubling, for what changes size smoothly.</summary>
    public static float OnLadder(float pixels)
    {
        float doublings = MathF.Log2(MathF.Max(pixels, 1));
        return MathF.Pow(2, MathF.Ceiling(doublings * 4) / 4);
    }

    public AtlasRegion RegionOf(Sprite sprite, Vector2 pixels, bool greyed)
    {
        // Small textures are copied in, so that a bag of icons is still one draw call. Large and live ones are drawn as they are.
        if (sprite.Texture is { } source && (source.Pixels.IsEmpty || MathF.Max(sprite.Size.X, sprite.Size.Y) > LargestShared))
        {
            Vector2 corner = new(sprite.Region.X, sprite.Region.Y);
            var area = Rect.FromCorners(corner / source.Size, (corner + sprite.Size) / source.Size);
            return new(new(source, Greyed: greyed), area, sprite.Size);
        }

        var key = new SpriteKey(sprite, pixels, greyed);
        if (sprites.TryGetValue(key, out AtlasRegion region))
            return region;
        if (++CollectionsMarshal.GetValueRefOrAddDefault(sizesSeen, sprite, out _) > ExactSizes)
            key = new(sprite, new(OnLadder(pixels.X), OnLadder(pixels.Y)), greyed);
        if (!sprites.TryGetValue(key, out region))
            sprites[key] = region = Rasterise(key);
        return region;
    }

    AtlasRegion Rasterise(SpriteKey key)
    {
        using SKBitmap bitmap = NewBitmap(key.Width, key.Height);
        using (var canvas = new SKCanvas(bitmap))
        {
            using var grey = new SKPaint { ColorFilter = greyFilter };
            canvas.Translate(1, 1);
            canvas.ClipRect(SKRect.Create(key.Width, key.Height));
            if (key.Greyed)
                canvas.SaveLayer(grey);
            key.Sprite.Draw(canvas, key.Width, key.Height);
            canvas.RestoreToCount(1);
        }

        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        RepeatEdges(pixels, bitmap.Width);
        return Add(bitmap) with { IsHollow = IsHollow(key, pixels, bitmap.Width) };
    }

    // Filtering reads the gutter when a sprite is stretched; were that clear, the sprite's edges would fade.
    static void RepeatEdges(Span<uint> pixels, int width)
    {
        for (int row = 0; row < pixels.Length; row += width)
        {
            pixels[row] = pixels[row + 1];
            pixels[row + width - 1] = pixels[row + width - 2];
        }

        pixels.Slice(width, width).CopyTo(pixels);
        pixels[^(2 * width)..^width].CopyTo(pixels[^width..]);
    }

    static bool IsHollow(SpriteKey key, ReadOnlySpan<uint> pixels, int width)
    {
        Insets border = key.Sprite.Border;
        Vector2 scale = new Vector2(key.Width, key.Height) / key.Sprite.Size;
        int left = (int)MathF.Round(border.Left * scale.X), right = key.Width - (int)MathF.Round(border.Right * scale.X);
        int top = (int)MathF.Round(border.Top * scale.Y), bottom = key.Height - (int)MathF.Round(border.Bottom * scale.Y);
        for (int y = top; y < bottom && left < right; y++)
        {
            if (pixels.Slice((y + 1) * width + left + 1, right - left).ContainsAnyExcept(0u))
                return false;
        }

        return top < bottom && left < right;
    }

    readonly record struct SpriteKey(Sprite Sprite, int Width, int Height, bool Greyed, int Version)
    {
        public SpriteKey(Sprite sprite, Vector2 pixels, bool greyed)
            : this(sprite, Whole(pixels.X), Whole(pixels.Y), greyed, sprite.Texture?.Version ?? 0)
        {
        }

        static int Whole(float pixels) => Math.Clamp((int)MathF.Round(pixels), 1, LargestSprite);
    }
}
