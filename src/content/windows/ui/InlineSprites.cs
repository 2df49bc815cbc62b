/*
 * Draws the small pictures used inside texts and gathers them into two sprite sheets, in which a
 * picture is known by its number. Common starts with the flags, numbered by language, and goes on
 * with the symbols, while Comparisons counts from 0 in the order greater, lower, equal, new.
 * Changing a number or the order changes what existing texts show.
 */
namespace Vorlesk.Content;

/// <summary>The pictures that sprite tags in texts stand for.</summary>
public static class InlineSprites
{
    /// <summary>
    /// Set on the group round the shapes, so they inherit it. A shape can override it with its own
    /// attribute, as the inner diamond of "Marker" does with stroke="none".
    /// </summary>
    const string Outline = """stroke="#14171D" stroke-width="1" stroke-linejoin="round" """;

    /// <summary>The sheet of every label that has none of its own. Numbers that no text uses are gaps.</summary>
    public static SpriteSheet Common { get; } =
        Sheet(new(Flags.All.Select((flag, language) => KeyValuePair.Create(language, flag)))
        {
            // The number in brackets is the sprite's place in the sheet. Assigning through the
            // indexer replaces an entry with the same number without an error, so a symbol must
            // not reuse a flag's number.
            [10] = Draw("Mission", """
            <path d="M3.5 1.5h9v13h-9z" fill="#E9DBB4"/>
            <path d="M8 4v5M8 11v1.5" stroke="#B5482F" stroke-width="1.8"/>
            """),
            [11] = Draw("Copper", """
            <circle cx="8" cy="8" r="6.5" fill="#C87C48"/>
            <circle cx="8" cy="8" r="3.8" fill="#E3A273" stroke="#8F5129"/>
            """),
            [12] = Draw("Marker", """
            <path d="M8 1.5 14.5 8 8 14.5 1.5 8z" fill="#E2B659"/>
            <path d="M8 5l3 3-3 3-3-3z" fill="#FFF3CB" stroke="none"/>
            """),
            [13] = Draw("To do", """<circle cx="8" cy="8" r="5.5" fill="none" stroke="#9AA0AB" stroke-width="1.6"/>"""),
            [14] = Draw("Done", """
            <circle cx="8" cy="8" r="6.5" fill="#6DBE5B"/>
            <path d="M4.8 8.2 7 10.4l4.2-4.8" fill="none" stroke="#fff" stroke-width="1.7"/>
            """),
            [17] = Draw("Token", """
            <path d="M8 1l6 3.5v7L8 15l-6-3.5v-7z" fill="#3FC7B6"/>
            <path d="M5 5.5l3 6 3-6" fill="none" stroke="#E8FFFB" stroke-width="1.6"/>
            """),
            [18] = Draw("Reward", """
            <path d="M2.5 5.5h11v9h-11z" fill="#C8443C"/>
            <path d="M7 5.5h2v9H7zM8 5.5C3 5 4.5-.5 8 5.5c3.5-6 5-.5 0 0z" fill="#E2B659"/>
            """),
            [20] = Draw("Best", """
            <path d="M8 1l2.1 4.5 4.9.6-3.6 3.4.9 4.9L8 12l-4.3 2.4.9-4.9L1 6.1l4.9-.6z" fill="#F2C94C"/>
            """),
            [21] = Draw("Players", """
            <g fill="#9AA0AB"><circle cx="11.2" cy="5.5" r="2.3"/><path d="M7 13.5c0-6 8.5-6 8.5 0z"/></g>
            <g fill="#ECE6D8"><circle cx="5.7" cy="5" r="2.8"/><path d="M.7 14.5c0-7 10-7 10 0z"/></g>
            """),
            [22] = Draw("Gem", """
            <path d="M4.5 2.5h7L15 6.5l-7 8-7-8z" fill="#A86FD8"/>
            <path d="M5.5 6.5 8 3l2.5 3.5L8 13z" fill="#DDBDF7" stroke="none"/>
            """),
        });

    /// <summary>How a value compares: greater, lower, equal, new.</summary>
    public static SpriteSheet Comparisons { get; } = new(
        Draw("Greater", """<path d="M8 3l5.5 9h-11z" fill="#6DBE5B"/>"""),
        Draw("Lower", """<path d="M8 13l5.5-9h-11z" fill="#D9534A"/>"""),
        Draw("Equal", """<path d="M3 4.5h10V7H3zM3 9h10v2.5H3z" fill="#9AA0AB"/>"""),
        Draw("New", """<path d="M6.5 2.5h3v4h4v3h-4v4h-3v-4h-4v-3h4z" fill="#E2B659"/>"""));

    /// <summary>
    /// Turns numbered entries into a list without shifting any: the range runs from 0 to the
    /// highest key, and a missing key gives null. Keys 0, 1 and 3 make four places, the third of
    /// them null. An empty dictionary would throw at Max.
    /// </summary>
    static SpriteSheet Sheet(Dictionary<int, Sprite> sprites) =>
        new(Enumerable.Range(0, sprites.Keys.Max() + 1).Select(sprites.GetValueOrDefault));

    /// <summary>
    /// Shapes are drawn in a box of 16 by 16, and the name is passed on to the sprite.
    /// </summary>
    static Sprite Draw(string name, string shapes) => Sprite.FromSvg(16, 16, $"<g {Outline}>{shapes}</g>", name: name);
}
