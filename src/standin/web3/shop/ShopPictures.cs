/*
 * Draws the shop's tile pictures on demand, as SVG drawings tinted with a colour and rendered to
 * PNG. AddressOf turns a product's picture name into an address, and At takes a requested path
 * apart again, looks up both halves and fills in the colour. Rendered files stay in a shared
 * dictionary, so a later request for the same picture costs no drawing.
 */
using System.Collections.Concurrent;

namespace Vorlesk.StandIn;

/// <summary>The pictures of the shop's tiles, which the back end serves. Each is named as a colour and a shape.</summary>
static class ShopPictures
{
    public const string Folder = "/pictures/";

    const int Size = 160;

    /// <summary>
    /// TINT is the mark that At replaces with the colour; a drawing without it would look the same
    /// in all colours.
    /// </summary>
    const string Gem = """
        <path d="M19 12H45L58 27 32 57 6 27Z" fill="TINT"/>
        <path d="M22 27 32 12 42 27 32 57Z" fill="#fff" fill-opacity="0.4"/><path d="M6 27H58" fill="none"/>
        """;

    static readonly Dictionary<string, string> colours = new()
    {
        ["steel"] = "#C9D1DA",
        ["gold"] = "#F0C864",
        ["blue"] = "#5FA8F0",
        ["red"] = "#D9534A",
        ["green"] = "#6DBE5B",
        ["violet"] = "#A86FD8",
    };

    static readonly Dictionary<string, string> shapes = new()
    {
        ["sword"] = """
            <path d="M58 6 55 19 28 44 20 36 45 9Z" fill="TINT"/><path d="M26 38 51 13" stroke="#fff" stroke-opacity="0.6"/>
            <path d="M7 52 19 40 24 45 12 57Z" fill="#7A5234"/><path d="M12 33 16 29 35 48 31 52Z" fill="#E2B659"/>
            """,
        ["staff"] = """
            <path d="M6 54 39 21 43 25 10 58Z" fill="#8A5E3A"/><path d="M58 6 54 22 41 23 42 10Z" fill="TINT"/>
            <path d="M36 12Q32 32 52 28L41 23Z" fill="#E2B659"/>
            """,
        ["shield"] = """
            <path d="M32 5 54 12Q56 44 32 59 8 44 10 12Z" fill="#C9D1DA"/>
            <path d="M32 11 48 16Q49 40 32 52 15 40 16 16Z" fill="TINT"/>
            <path d="M32 19Q33 28 42 29 33 30 32 41 31 30 22 29 31 28 32 19Z" fill="#FFF3CB"/>
            """,
        ["sash"] = """
            <path d="M34 28 52 52 43 56ZM32 28 35 58 25 57Z" fill="TINT"/><path d="M5 14Q32 24 59 14V27Q32 38 5 27Z" fill="TINT"/>
            <circle cx="32" cy="26" r="8" fill="#E2B659"/><circle cx="32" cy="26" r="3" fill="#FFF3CB"/>
            """,
        ["potion"] = """
            <path d="M26 12H38V23A18 18 0 1 1 26 23Z" fill="#DCEAF2"/><path d="M15 35H49A18 18 0 1 1 15 35Z" fill="TINT"/>
            <path d="M24 5H40V13H24Z" fill="#8A5E3A"/>
            """,
        ["scroll"] = """
            <path d="M14 12H50V52H14Z" fill="#E9DBB4"/><path d="M9 6H55V14H9ZM9 50H55V58H9Z" fill="#C9B48A"/>
            <path d="M21 22H43M21 28H38" stroke="#7A5234"/><circle cx="38" cy="40" r="6" fill="TINT"/>
            """,
        ["bag"] = """
            <path d="M23 14Q32-2 41 14" fill="none"/><rect x="11" y="13" width="42" height="45" rx="9" fill="#9A6238"/>
            <path d="M11 22Q11 13 20 13H44Q53 13 53 22V31Q32 41 11 31Z" fill="#7A4A28"/><path d="M27 30H37V43H27Z" fill="TINT"/>
            """,
        ["gem"] = Gem,
        ["gems"] = Gems(0.62f, (0, 6), (24, 20)),
        ["hoard"] = Gems(0.46f, (17, 2), (6, 17), (29, 17), (0, 33), (35, 33), (17, 34)),
    };

    /// <summary>
    /// Keyed by the tinted drawing, which only a known colour and shape can make, so it holds at
    /// most 6 × 10 = 60 files. Two requests at once may both render a picture, but both get the one
    /// that was stored.
    /// </summary>
    static readonly ConcurrentDictionary<string, byte[]> files = [];

    /// <summary>
    /// For red-gem the path ends in /pictures/red-gem.png, which At splits into red and gem. A name
    /// without exactly one hyphen finds no picture.
    /// </summary>
    public static string AddressOf(string name, string backEnd) => $"{backEnd}{Folder}{name}.png";

    /// <summary>The PNG file at a path; none if there is no such picture.</summary>
    public static byte[]? At(string path) =>
        Path.GetFileNameWithoutExtension(path).Split('-') is [var colour, var shape]
        && colours.TryGetValue(colour, out string? tint) && shapes.TryGetValue(shape, out string? drawing)
            ? files.GetOrAdd(drawing.Replace("TINT", tint), static tinted => DefinitionIcon.Png(tinted, Size))
            : null;

    /// <summary>
    /// Later places are painted over earlier ones. With scale 0.62 and place (24, 20), the gem's
    /// left tip at (6, 27) lands on (27.72, 36.74).
    /// </summary>
    static string Gems(float scale, params (int X, int Y)[] places) =>
        string.Concat(places.Select(place => $"""<g transform="translate({place.X} {place.Y}) scale({scale})">{Gem}</g>"""));
}
