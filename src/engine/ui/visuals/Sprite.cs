using System.Globalization;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Zuvan.Engine;

/// <summary>
/// A picture for the interface. It is rasterised when first drawn, at the size shown, so a headless game never pays for
/// it. It holds nothing of any one game, and may be kept for the whole process.
/// </summary>
public sealed class Sprite : Asset
{
    // The SVG library makes no promise about threads, and games run side by side.
    static readonly Lock loading = new();

    readonly Lazy<SKSvg?>? drawing;

    Sprite(Vector2 size, Insets border, Lazy<SKSvg?>? drawing)
    {
        Size = size;
        Border = border;
        this.drawing = drawing;
    }

    /// <summary>Its natural size, in canvas units.</summary>
    public Vector2 Size { get; }

    /// <summary>The edges that keep their size when it is stretched: with any, it is drawn in nine slices.</summary>
    public Insets Border { get; }

    /// <summary>What it was cut from; none for a vector sprite.</summary>
    public Texture? Texture { get; private init; }

    public PixelRect Region { get; private init; }

    /// <summary>From the elements of an SVG document of this size.</summary>
    public static Sprite FromSvg(float width, float height, string elements, Insets border = default, string name = "") =>
        FromSvg(width, height, () => elements, border, name);

    /// <summary>For sprites of which there are many: the elements are written when it is first drawn.</summary>
    public static Sprite FromSvg(float width, float height, Func<string> elements, Insets border = default, string name = "")
    {
        string Document() => string.Create(CultureInfo.InvariantCulture, $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">
            {elements()}</svg>
            """);
        return new(new(width, height), border, new(() => Load(Document(), name))) { Name = name };
    }

    public static Sprite FromTexture(Texture texture, PixelRect? region = null, Insets border = default)
    {
        PixelRect part = region ?? texture.Whole;
        return new(new(part.Width, part.Height), border, null) { Texture = texture, Region = part, Name = texture.Name };
    }

    /// <summary>Reads the drawing now, on any thread, rather than when it is first drawn.</summary>
    public void Prepare() => _ = drawing?.Value;

    /// <summary>A copy in pixels, for what is not the interface: a cursor, a particle, a decal.</summary>
    public Texture ToTexture(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            Draw(canvas, width, height);
        }

        var texture = new Texture(width, height) { Name = Name };
        texture.Write(texture.Whole, bitmap.GetPixelSpan(), bitmap.RowBytes);
        return texture;
    }

    internal void Draw(SKCanvas canvas, int width, int height)
    {
        if (drawing?.Value?.Picture is { } picture)
        {
            canvas.DrawPicture(picture, SKMatrix.CreateScale(width / picture.CullRect.Width, height / picture.CullRect.Height));
        }
        else if (Texture is { Pixels.IsEmpty: false })
        {
            using SKImage image = SKImage.FromPixelCopy(Texture.SkiaLayout, Texture.Pixels);
            var sampling = Texture.Smooth ? new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear) : default;
            using var white = new SKPaint { Color = SKColors.White };
            var source = SKRect.Create(Region.X, Region.Y, Region.Width, Region.Height);
            canvas.DrawImage(image, source, SKRect.Create(width, height), sampling, white);
        }
    }

    static SKSvg? Load(string svg, string name)
    {
        try
        {
            lock (loading)
                return SKSvg.CreateFromSvg(svg);
        }
        catch (Exception e) when (e is XmlException or FormatException or ArgumentException)
        {
            Log.Error($"The sprite \"{name}\" is not valid SVG: {e.Message}");
            return null;
        }
    }
}
