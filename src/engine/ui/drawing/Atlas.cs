using SkiaSharp;

namespace Zuvan.Engine;

/// <summary>
/// A picture's place in a texture. <paramref name="Area"/> is in texture coordinates, from the picture's top left.
/// </summary>
readonly record struct AtlasRegion(UiSurface Surface, Rect Area, Vector2 Pixels)
{
    /// <summary>For a glyph: its bottom left corner, from the pen.</summary>
    public Vector2 Bearing { get; init; }

    /// <summary>For a sliced sprite: its middle is clear, and need not be drawn.</summary>
    public bool IsHollow { get; init; }
}

/// <summary>
/// One texture for a game's glyphs and sprites, each at the size it is shown in, so that a whole screen is one draw call.
/// Nothing is freed singly: when it is full it is wiped, and what is still shown is rasterised again.
/// </summary>
sealed partial class Atlas
{
    const int FirstSide = 2048;
    const int LargestSide = 4096;

    // A picture larger than this gets a texture of its own; together those may hold so many pixels.
    const int LargestShared = 512;
    const int OwnPixelBudget = 24_000_000;

    // Filling up again within so many frames means that the atlas is too small, rather than full of leftovers.
    const int SettlingFrames = 300;

    static readonly GameLocal<Atlas> current = new(() => new());

    readonly List<Texture> ownTextures = [];
    Texture texture = new(FirstSide, FirstSide) { Name = "Interface atlas" };
    ShelfPacker packer = new(FirstSide);
    AtlasRegion? white;
    long ownPixels;
    bool isFull;
    int? wipedInFrame;

    public static Atlas Current => current.Value;

    /// <summary>Changes when every region handed out so far becomes void.</summary>
    public int Generation { get; private set; }

    /// <summary>A plain white spot, for boxes and lines.</summary>
    public AtlasRegion White => white ??= AddWhite();

    /// <summary>Wipes the atlas if it ran out of room. True means that everything must be painted again.</summary>
    public bool MakeRoom()
    {
        bool wipedLately = Clock.Frame - wipedInFrame < SettlingFrames;
        bool grows = isFull && wipedLately && texture.Width < LargestSide;
        if (!grows && (wipedLately || !(isFull || ownPixels > OwnPixelBudget)))
            return false;

        if (grows)
        {
            texture.DestroyNow();
            texture = new(texture.Width * 2, texture.Height * 2) { Name = texture.Name };
        }

        ownTextures.ForEach(static own => own.DestroyNow());
        ownTextures.Clear();
        glyphs.Clear();
        sprites.Clear();
        sizesSeen.Clear();
        packer = new(texture.Width);
        white = null;
        ownPixels = 0;
        isFull = false;
        wipedInFrame = Clock.Frame;
        Generation++;
        return true;
    }

    AtlasRegion AddWhite()
    {
        using SKBitmap bitmap = NewBitmap(2, 2);
        bitmap.Erase(SKColors.White);
        AtlasRegion region = Add(bitmap);
        return region with { Area = new(region.Area.Center.X, region.Area.Center.Y, 0, 0) };
    }

    /// <summary>A clear bitmap with a gutter of one pixel all round, which keeps neighbours from bleeding in.</summary>
    static SKBitmap NewBitmap(int width, int height)
    {
        var bitmap = new SKBitmap(width + 2, height + 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    AtlasRegion Add(SKBitmap bitmap)
    {
        Preparations.SoFar.Pictures++;
        Texture home = texture;
        PixelRect place;
        if (Math.Max(bitmap.Width, bitmap.Height) > LargestShared)
        {
            ownTextures.Add(home = new Texture(bitmap.Width, bitmap.Height));
            ownPixels += bitmap.Width * bitmap.Height;
            place = home.Whole;
        }
        else if (packer.Take(bitmap.Width, bitmap.Height) is { } free)
        {
            place = free;
        }
        else
        {
            isFull = true;
            return default;
        }

        home.Write(place, bitmap.GetPixelSpan(), bitmap.RowBytes);
        Vector2 corner = new(place.X + 1, place.Y + 1), size = new(place.Width - 2, place.Height - 2);
        return new(new(home, Premultiplied: true), Rect.FromCorners(corner / home.Size, (corner + size) / home.Size), size);
    }
}
