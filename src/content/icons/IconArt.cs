namespace Vorlesk.Content;

/// <summary>The strokes that icons are drawn with, on a square of 48 units: flat tones inside a dark outline.</summary>
static class IconArt
{
    const int Size = 48;
    const string Ink = "#14161C";

    public static readonly Color Wood = Color.Hex(0xA06C3E), Hide = Color.Hex(0x9A6238), Steel = Color.Hex(0xC9D2DE);
    public static readonly Color Gold = Palette.Brass, Paper = Palette.Plaster;
    public static readonly Color Red = Color.Hex(0xD9534A), Green = Color.Hex(0x6DBE5B), Blue = Color.Hex(0x4C93E8),
        Violet = Color.Hex(0xA86FD8);

    public static Sprite Icon(string name, params string[] strokes) => Icon(name, () => strokes);

    /// <summary>An icon on a coloured tile, which sets what one does apart from what one carries.</summary>
    public static Sprite Tile(string name, Color ground, params string[] strokes) => Tile(name, ground, () => strokes);

    /// <summary>A tile whose strokes are not made until it is shown.</summary>
    public static Sprite Tile(string name, Color ground, Func<string[]> strokes) => Icon(name, () =>
        [Tone("M4 1H44Q47 1 47 4V44Q47 47 44 47H4Q1 47 1 44V4Q1 1 4 1Z", ground.Shaded(0.36f)),
            Tone(Circle(24, 24, 20), ground.Shaded(0.52f)), .. strokes()]);

    static Sprite Icon(string name, Func<string[]> strokes) => Sprite.FromSvg(Size, Size, () => $"""
        <g stroke="{Ink}" stroke-width="1.8" stroke-linejoin="round" stroke-linecap="round">{string.Concat(strokes())}</g>
        """, name: name);

    /// <summary>An outlined shape.</summary>
    public static string Shape(string path, Color fill) => $"""<path d="{path}" fill="#{fill.ToHex()}"/>""";

    /// <summary>A patch without an outline.</summary>
    public static string Tone(string path, Color fill) => $"""<path d="{path}" fill="#{fill.ToHex()}" stroke="none"/>""";

    public static string Shade(string path) => $"""<path d="{path}" fill="{Ink}" fill-opacity="0.26" stroke="none"/>""";

    public static string Shine(string path) => $"""<path d="{path}" fill="#FFFFFF" fill-opacity="0.45" stroke="none"/>""";

    public static string Line(string path, Color color, float width = 1.6f) =>
        $"""<path d="{path}" fill="none" stroke="#{color.ToHex()}" stroke-width="{width}"/>""";

    /// <summary>A thick line with an outline.</summary>
    public static string Cord(string path, Color color, float width) =>
        $"""<path d="{path}" fill="none" stroke-width="{width + 3.2f}"/>""" + Line(path, color, width);

    public static string Circle(float x, float y, float radius) =>
        $"M{x - radius} {y}a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 {-2 * radius} 0Z";

    /// <summary>Turns strokes clockwise about the middle, and scales them.</summary>
    public static string Turned(float degrees, float scale, params string[] strokes) =>
        $"""<g transform="translate(24 24) rotate({degrees}) scale({scale}) translate(-24 -24)">{string.Concat(strokes)}</g>""";

    public static string Moved(float x, float y, params string[] strokes) =>
        $"""<g transform="translate({x} {y})">{string.Concat(strokes)}</g>""";

    /// <summary>The strokes and their reflection across the middle.</summary>
    public static string Paired(params string[] strokes) =>
        string.Concat(strokes) + $"""<g transform="translate({Size} 0) scale(-1 1)">{string.Concat(strokes)}</g>""";
}
