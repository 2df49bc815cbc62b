/*
 * Read copies a target's pixels into a byte array of four bytes per pixel, which the indexer and
 * SavePng then use without OpenGL. Rows stay bottom first in memory and are turned over only when
 * a PNG is written.
 */
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Zuvan.Desktop;

/// <summary>The pixels of one drawn frame.</summary>
public sealed class Screenshot
{
    const int BytesPerPixel = 4;

    // Bottom row first, as OpenGL and the game count them.
    readonly byte[] rgba;

    Screenshot(int width, int height)
    {
        Width = width;
        Height = height;
        rgba = new byte[width * height * BytesPerPixel];
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The colour at a screen position, counted from the bottom left.</summary>
    public Color this[int x, int y]
    {
        get
        {
            // In a picture 10 wide, (3, 2) starts at byte (2 * 10 + 3) * 4 = 92. An x outside the
            // row is not caught here and lands in a neighbouring row.
            int at = (y * Width + x) * BytesPerPixel;
            return new(rgba[at] / 255f, rgba[at + 1] / 255f, rgba[at + 2] / 255f);
        }
    }

    public static Screenshot Read(GL gl, FrameTarget target)
    {
        var shot = new Screenshot(target.Width, target.Height);
        target.Bind(gl);
        gl.ReadPixels(
            0, 0, (uint)target.Width, (uint)target.Height, PixelFormat.Rgba, PixelType.UnsignedByte, shot.rgba.AsSpan());
        return shot;
    }

    public void SavePng(string path)
    {
        using var bitmap = new SKBitmap(Width, Height, SKColorType.Rgb888x, SKAlphaType.Opaque);
        Span<byte> rows = bitmap.GetPixelSpan();
        int rowBytes = Width * BytesPerPixel;
        // PNG rows run from the top, so with a height of 3, row 0 is written to row 2. The fourth
        // byte is copied along but ignored, as the bitmap is opaque.
        for (int y = 0; y < Height; y++)
            rgba.AsSpan(y * rowBytes, rowBytes).CopyTo(rows[((Height - 1 - y) * rowBytes)..]);

        using SKPixmap pixels = bitmap.PeekPixels();
        using SKData png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 3))!;
        SafeFile.Write(path, png.SaveTo);
    }
}
