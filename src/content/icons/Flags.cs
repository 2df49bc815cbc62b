/*
 * Draws small language flags, found by their position in All, so the order must match the
 * languages' numbers. Lying and Standing build the cloth from bands, Draw sets it in a dark frame,
 * and emblems are added to the cloth's SVG after the bands so that they lie on top. The 12 by 9
 * cloth starts at 2 3.5 inside a 13 by 10 frame, which leaves a border of half a unit.
 */
namespace Vorlesk.Content;

/// <summary>A flag for each language, in the order of the languages' numbers.</summary>
public static class Flags
{
    const string Red = "#D2352F";
    const string Yellow = "#F5C531";
    const string White = "#F4F1EA";
    const string Blue = "#24479C";
    const string Green = "#1E8A4C";

    /// <summary>
    /// Repeating a colour widens its band: the Spanish red, yellow, yellow, red gives a middle of
    /// half the height. The Turkish crescent is a white disc partly covered by a smaller red one,
    /// moved 0.8 to the right.
    /// </summary>
    public static IReadOnlyList<Sprite> All { get; } =
    [
        Draw("German", Lying("#1A1A1A", Red, Yellow)),
        Draw("English", Lying(Blue) + $"""
            <path d="M.4 .3l11.2 8.4M11.6 .3.4 8.7" stroke="{White}" stroke-width="1.3"/>
            <path d="M6 0v9M0 4.5h12" stroke="{White}" stroke-width="3"/>
            <path d="M6 0v9M0 4.5h12" stroke="{Red}" stroke-width="1.7"/>
            """),
        Draw("Spanish", Lying(Red, Yellow, Yellow, Red)),
        Draw("French", Standing(Blue, White, Red)),
        Draw("Italian", Standing(Green, White, Red)),
        Draw("Polish", Lying(White, Red)),
        Draw("Portuguese", Standing(Green, Green, Red, Red, Red) + $"""<circle cx="4.8" cy="4.5" r="1.9" fill="{Yellow}"/>"""),
        Draw("Romanian", Standing(Blue, Yellow, Red)),
        Draw("Turkish", Lying(Red) + $"""
            <circle cx="4.8" cy="4.5" r="2.7" fill="{White}"/><circle cx="5.6" cy="4.5" r="2.1" fill="{Red}"/>
            <path d="M8.2 3.1l.4 1h1l-.8.7.3 1-.9-.6-.9.6.3-1-.8-.7h1z" fill="{White}"/>
            """),
        Draw("Arabic", Lying(Green) + $"""
            <path d="M7.2 1.9C4.6 1 4.2 4.2 7.4 3.9 3.2 4.8 4 8.4 8 7.3" fill="none" stroke="{White}" stroke-linecap="round"/>
            """),
    ];

    // Each band runs to the far edge, under the next, so that no seam shows between them.
    static string Lying(params string[] bands) =>
        string.Concat(bands.Select((color, i) => $"""<path d="M0 {9f * i / bands.Length}H12V9H0z" fill="{color}"/>"""));

    /// <summary>
    /// Band i starts at 12 * i / count. With two greens and three reds the colours meet at 4.8,
    /// which is also where the Portuguese disc has its centre.
    /// </summary>
    static string Standing(params string[] bands) =>
        string.Concat(bands.Select((color, i) => $"""<path d="M12 0H{12f * i / bands.Length}V9H12z" fill="{color}"/>"""));

    /// <param name="cloth">Drawn on 12 by 9.</param>
    static Sprite Draw(string name, string cloth) => Sprite.FromSvg(16, 16, $"""
        <rect x="1.5" y="3" width="13" height="10" rx="1" fill="#14171D"/><g transform="translate(2 3.5)">{cloth}</g>
        """, name: name);
}
