/*
 * Converts between the texture's pixel bytes and image files through SkiaSharp. Both directions
 * describe the same array with SkiaLayout and pin it, so Skia writes or reads the bytes in place.
 */
using SkiaSharp;

namespace Zuvan.Engine;

public partial class Texture
{
    /// <summary>
    /// Reads a PNG or JPEG file. Anything else, a damaged file or an outsize picture gives none. Safe on any thread.
    /// </summary>
    public static unsafe Texture? Decode(ReadOnlySpan<byte> file)
    {
        if (file.IsEmpty)
            return null;
        using var data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is not { EncodedFormat: SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg })
            return null;
        // Comes before the constructor, which would throw for such a size, and before memory is
        // taken for the pixels.
        if (codec.Info is not { Width: > 0 and <= MaxSize, Height: > 0 and <= MaxSize })
            return null;

        var texture = new Texture(codec.Info.Width, codec.Info.Height);
        fixed (byte* target = texture.pixels)
            return codec.GetPixels(texture.SkiaLayout, (nint)target) == SKCodecResult.Success ? texture : null;
    }

    public unsafe byte[] EncodePng()
    {
        // A texture constructed with holdsPixels false has an empty array, and pinning that would
        // hand Skia a null pointer.
        if (pixels.Length == 0)
            throw new InvalidOperationException($"{this} holds no pixels.");
        fixed (byte* source = pixels)
        {
            using var picture = new SKPixmap(SkiaLayout, (nint)source);
            using SKData file = picture.Encode(SKPngEncoderOptions.Default)!;
            return file.ToArray();
        }
    }

    internal SKImageInfo SkiaLayout =>
        new(Width, Height, Format == TextureFormat.Rgba ? SKColorType.Rgba8888 : SKColorType.Alpha8, SKAlphaType.Unpremul);
}
