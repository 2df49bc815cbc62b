namespace Vorlesk.StandIn;

/// <summary>The path by which a definition names its icon, and the picture when it is the server that supplies it.</summary>
public sealed class DefinitionIcon
{
    const int Size = 64;

    readonly Lazy<string> image;

    DefinitionIcon(string path, string drawing)
    {
        Path = path;
        Drawing = drawing;
        image = new(() => drawing.Length == 0 ? "" : Convert.ToBase64String(Png(drawing, Size)));
    }

    public static DefinitionIcon None { get; } = new("", "");

    public string Path { get; }

    /// <summary>A PNG file in Base64. Empty for an icon that the client ships.</summary>
    public string Image => image.Value;

    internal string Drawing { get; }

    /// <summary>One of the client's own sprites, by its resource key.</summary>
    public static DefinitionIcon Shipped(string key) => new($"Assets/Resources/{key}.png", "");

    /// <summary>An icon that only the server has: SVG elements on a square of 64 units, which get a dark outline.</summary>
    public static DefinitionIcon Served(string name, string elements) => new($"Assets/Icons/{name}.png", elements);

    /// <summary>Such a drawing as a file, so many pixels square.</summary>
    internal static byte[] Png(string elements, int pixels)
    {
        string outlined = $"""<g stroke="#14161C" stroke-width="2" stroke-linejoin="round">{elements}</g>""";
        return Sprite.FromSvg(Size, Size, outlined).ToTexture(pixels, pixels).EncodePng();
    }
}
