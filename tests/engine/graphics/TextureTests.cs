/*
 * Checks decoding, encoding and change tracking of textures. Pictures are made in memory, encoded
 * and decoded again, so no test needs a file on disk. The change test plays several readers of one
 * texture, each remembering the version it last saw and asking for the rectangles written since.
 */
using SkiaSharp;

namespace Zuvan.Engine.Tests;

public sealed class TextureTests
{
    [Theory]
    [InlineData(SKEncodedImageFormat.Png)]
    [InlineData(SKEncodedImageFormat.Jpeg)]
    public void DecodesTopRowFirstAndRefusesHalfAFile(SKEncodedImageFormat format)
    {
        using var bitmap = new SKBitmap(48, 64);
        bitmap.Erase(SKColors.Blue);
        bitmap.Erase(SKColors.Red, new SKRectI(0, 0, 48, 32));
        byte[] file = bitmap.Encode(format, 100).ToArray();

        Texture texture = Texture.Decode(file)!;

        Assert.Equal((48, 64), (texture.Width, texture.Height));
        // JPEG is lossy, so the colours are compared with a margin. Red near y 0 shows that rows
        // count from the top.
        Assert.True(texture.PixelAt(5, 2) is { R: > 250, B: < 5, A: 255 });
        Assert.True(texture.PixelAt(5, 60) is { R: < 5, B: > 250 });
        Assert.Null(Texture.Decode(file.AsSpan(0, file.Length / 2)));
    }

    [Fact]
    public void WhatIsNoPictureGivesNone()
    {
        Assert.Null(Texture.Decode([]));
        Assert.Null(Texture.Decode("<html>Not found</html>"u8));
    }

    [Fact]
    public void AlphaStaysStraight()
    {
        // With so little alpha a premultiplied round trip would show: 200 * 10 / 255 rounds to 8,
        // which comes back as 204.
        var faint = new Color32(200, 100, 50, 10);
        Assert.Equal(faint, Texture.Decode(new Texture(1, 1, [faint]).EncodePng())!.PixelAt(0, 0));
    }

    [Fact]
    public void EachReaderLearnsWhatChangedSinceItLooked()
    {
        var atlas = new Texture(8, 8, TextureFormat.Alpha);
        // A stride of 3 for rows of 2 makes the 0 padding, so the second row starts at the 3. The
        // last row needs no padding, hence five bytes.
        atlas.Write(new(1, 1, 2, 2), [1, 2, 0, 3, 4], stride: 3);
        int between = atlas.Version;
        atlas.Write(new(5, 4, 1, 1), [9]);

        Assert.Equal(3, atlas.PixelAt(1, 2).A);
        Assert.Equal([new(1, 1, 2, 2), new(5, 4, 1, 1)], atlas.ChangesSince(0));
        Assert.Equal([new(5, 4, 1, 1)], atlas.ChangesSince(between));
        Assert.Throws<ArgumentOutOfRangeException>(() => atlas.Write(new(7, 0, 2, 1), [1, 2]));

        for (int i = 0; i < 5000; i++)
            atlas.Write(new(0, 0, 1, 1), [1]);
        // History is bounded: a reader too far behind is told to take the whole texture, while a
        // recent one still gets the exact rectangle.
        Assert.Equal([atlas.Whole], atlas.ChangesSince(between));
        Assert.Equal([new(0, 0, 1, 1)], atlas.ChangesSince(atlas.Version - 1));
    }
}
