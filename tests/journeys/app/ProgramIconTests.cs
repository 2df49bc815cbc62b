using SkiaSharp;

namespace Vorlesk.Journeys;

public sealed class ProgramIconTests
{
    static string IconPath => Path.Combine(Sources.Root(), "src/app/Vorlesk.ico");

    /// <summary>When the art has changed, this draws the file anew and fails once.</summary>
    [Fact]
    public void TheProgramsFileHasTheGamesIcon()
    {
        Texture[] drawn = [.. ProgramIcon.ForFile];
        byte[][] stored = File.Exists(IconPath) ? ReadPictures(File.ReadAllBytes(IconPath)) : [];
        if (stored.Length == drawn.Length && drawn.Zip(stored).All(pair => LooksAlike(pair.First, pair.Second)))
            return;
        Write(drawn);
        Assert.Fail($"{IconPath} has been drawn anew. Look at it, build again, and commit it.");
    }

    // Another version of the drawing library may smooth an edge a little differently.
    static bool LooksAlike(Texture drawn, byte[] png)
    {
        using SKBitmap stored = SKBitmap.Decode(png, Layout(drawn));
        return drawn.Pixels.Length == stored.ByteCount
            && drawn.Pixels.ToArray().Zip(stored.Bytes).Average(pair => Math.Abs(pair.First - pair.Second)) < 1;
    }

    static SKImageInfo Layout(Texture picture) => new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    /// <summary>A header of 6 bytes, an entry of 16 for each picture, and the pictures as PNG files.</summary>
    static void Write(Texture[] pictures)
    {
        using var file = new BinaryWriter(File.Create(IconPath));
        file.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        int offset = 6 + 16 * pictures.Length;
        byte[][] encoded = [.. pictures.Select(Encode)];
        foreach ((Texture picture, byte[] png) in pictures.Zip(encoded))
        {
            // A side of 256 is written as 0.
            file.Write([(byte)picture.Width, (byte)picture.Height, 0, 0, 1, 0, 32, 0]);
            file.Write(png.Length);
            file.Write(offset);
            offset += png.Length;
        }

        Array.ForEach(encoded, file.Write);
    }

    static byte[] Encode(Texture picture)
    {
        using SKImage image = SKImage.FromPixelCopy(Layout(picture), picture.Pixels);
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    static byte[][] ReadPictures(byte[] file) =>
    [
        .. Enumerable.Range(0, file[4]).Select(i => 6 + 16 * i)
            .Select(entry => file.AsSpan(BitConverter.ToInt32(file, entry + 12), BitConverter.ToInt32(file, entry + 8)).ToArray()),
    ];
}
