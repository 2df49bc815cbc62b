using System.Runtime.InteropServices;

namespace Zuvan.Engine;

public enum TextureFormat
{
    /// <summary>Four bytes a pixel, with straight alpha.</summary>
    Rgba,

    /// <summary>One byte a pixel, which is drawn as white with that alpha.</summary>
    Alpha,
}

/// <summary>A rectangle of whole pixels, from its first row and column.</summary>
public readonly record struct PixelRect(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public PixelRect Including(PixelRect other)
    {
        if (IsEmpty || other.IsEmpty)
            return IsEmpty ? other : this;
        int x = Math.Min(X, other.X), y = Math.Min(Y, other.Y);
        return new(x, y, Math.Max(X + Width, other.X + other.Width) - x, Math.Max(Y + Height, other.Y + other.Height) - y);
    }
}

/// <summary>A picture. Its first row is the top one, and the texture coordinate (0, 0) is its top left corner.</summary>
public partial class Texture : Asset
{
    public const int MaxSize = 8192;
    const int MostChangesRemembered = 1024;

    readonly byte[] pixels;

    /// <summary>The latest ones, the oldest first.</summary>
    readonly List<PixelRect> changes = [];

    /// <summary>A clear picture.</summary>
    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba)
        : this(width, height, format, holdsPixels: true)
    {
    }

    public Texture(int width, int height, ReadOnlySpan<Color32> colors)
        : this(width, height) => Write(Whole, MemoryMarshal.AsBytes(colors));

    private protected Texture(int width, int height, TextureFormat format, bool holdsPixels)
    {
        if (width is < 1 or > MaxSize || height is < 1 or > MaxSize)
            throw new ArgumentOutOfRangeException(nameof(width), $"A texture cannot be {width} by {height} pixels.");
        Width = width;
        Height = height;
        Format = format;
        pixels = holdsPixels ? new byte[width * height * BytesPerPixel] : [];
    }

    public static Texture White { get; } = new(1, 1, [Color.White]) { Name = "White" };

    public int Width { get; }
    public int Height { get; }
    public TextureFormat Format { get; }
    public Vector2 Size => new(Width, Height);
    public PixelRect Whole => new(0, 0, Width, Height);
    public int BytesPerPixel => Format == TextureFormat.Rgba ? 4 : 1;

    /// <summary>Goes up with every write, which tells a renderer that its copy is out of date.</summary>
    public int Version { get; private set; }

    /// <summary>Blends between pixels. Like the two switches below, set it before the texture is first drawn.</summary>
    public bool Smooth { get; set; } = true;

    public bool Repeats { get; set; }

    /// <summary>Keeps smaller copies for distant surfaces. Only such textures obey the quality settings.</summary>
    public bool Mipmapped { get; set; }

    /// <summary>Row after row, with no padding.</summary>
    public ReadOnlySpan<byte> Pixels => pixels;

    /// <summary>A picture whose colours come from a function of the texture coordinate of each pixel's centre.</summary>
    public static Texture Paint(int width, int height, Func<Vector2, Color> colorAt)
    {
        var colors = new Color32[width * height];
        for (int i = 0; i < colors.Length; i++)
            colors[i] = colorAt(new Vector2((i % width + 0.5f) / width, (i / width + 0.5f) / height));
        return new(width, height, colors);
    }

    public Color32 PixelAt(int x, int y)
    {
        int index = Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1);
        return Format == TextureFormat.Rgba
            ? MemoryMarshal.Cast<byte, Color32>(Pixels)[index]
            : new(255, 255, 255, pixels[index]);
    }

    /// <summary>
    /// Replaces a part of the picture with rows in the texture's format. Only that part is sent to the card again.
    /// </summary>
    /// <param name="stride">Bytes from one source row to the next; 0 when the rows have no padding.</param>
    public void Write(PixelRect area, ReadOnlySpan<byte> source, int stride = 0)
    {
        if (area.IsEmpty)
            return;
        if (Whole.Including(area) != Whole)
            throw new ArgumentOutOfRangeException(nameof(area), area, $"It lies outside {this}.");
        int rowBytes = area.Width * BytesPerPixel;
        stride = stride == 0 ? rowBytes : stride;
        for (int row = 0; row < area.Height; row++)
            source.Slice(row * stride, rowBytes).CopyTo(pixels.AsSpan(((area.Y + row) * Width + area.X) * BytesPerPixel));
        NoteChange(area);
    }

    /// <summary>The parts written since the texture had that version. If those are too many, the whole of it.</summary>
    public ReadOnlySpan<PixelRect> ChangesSince(int version)
    {
        int count = Version - version;
        return count > changes.Count ? (PixelRect[])[Whole] : CollectionsMarshal.AsSpan(changes)[^count..];
    }

    void NoteChange(PixelRect area)
    {
        Version++;
        if (changes.Count == MostChangesRemembered)
            changes.RemoveRange(0, MostChangesRemembered / 2);
        changes.Add(area);
    }
}
