/*
 * Pairs each chat code with a face drawn as SVG on a square of 32 units. Face lays the features
 * over a round head, while the fish goes straight to Draw because it has no head. The list is
 * built once, from constants and helpers that keep no state, so their order in the class does not
 * matter.
 */
namespace Vorlesk.Content;

/// <summary>A face that a player can pull. In the chat it is its code between brackets.</summary>
public sealed record Emoji(string Code, Sprite Picture)
{
    const string Ink = "#3A2A12", Yellow = "#F5C84C", Red = "#D9534A", Blue = "#5FB0EE";

    /// <summary>In the order of the chat's list of codes.</summary>
    public static IReadOnlyList<Emoji> All { get; } =
    [
        Face("1", "Smile", Eyes + Line("M10 19q6 6.5 12 0")),
        Face("2", "Laugh", Line("M9 13q2.5-3 5 0M18 13q2.5-3 5 0") + Shape("M9 17.5h14q-1 8-7 8t-7-8z", "#fff")),
        Face("3", "Wink", Line("M11.5 11.5v3M18 13.5q2.5-2 5 0M10.5 20q6 5 11.5-1.5")),
        Face("4", "Love", Heart(11) + Heart(21) + Line("M11 21q5 5 10 0")),
        Face("5", "Surprise", Eyes + Shape("M13 22a3 3.8 0 1 0 6 0 3 3.8 0 1 0-6 0z", Ink)),
        Face("6", "Sad", Eyes + Line("M11 23q5-5.5 10 0")),
        Face("7", "Tears",
            Line("M9 13q2.5 2 5 0M18 13q2.5 2 5 0M13 23q3-4 6 0") + Shape("M9 17q-4 7 0 7t0-7zM23 17q-4 7 0 7t0-7z", Blue)),
        Face("8", "Angry", Line("M8.5 10.5l5.5 3M23.5 10.5l-5.5 3M12 15v1M20 15v1M11 23q5-4 10 0"), Red),
        Face("9", "Sleepy", Line("M8.5 14q2.5 2.5 5 0M18.5 14q2.5 2.5 5 0M14 22h4")),
        Face("!", "Look out", Line("M16 8.5v9M16 23v.1", 3.5f)),
        Face("?", "What", Line("M11.5 12a4.5 4.2 0 1 1 6.5 3.8q-2 1-2 3M16 24v.1", 3), Blue),
        Draw("fish", "Fish", Shape("M2 16q10-14 21-3l7-5v16l-7-5q-11 11-21-3z", Blue) + Line("M9 14.5v.1M13 12q2.5 4 0 8")),
    ];

    /// <summary>
    /// Made anew at each read rather than stored, so All can use it although it is declared further
    /// down.
    /// </summary>
    static string Eyes => Line("M11.5 11.5v3M20.5 11.5v3");

    /// <summary>
    /// The x is that of the lower point, at y 17, and the lobes reach 3.6 to either side. Hearts at
    /// 11 and 21 thus sit evenly about the middle, 16.
    /// </summary>
    static string Heart(float x) => Shape($"M{x} 17l-3.6-4a2 2 0 0 1 3.6-2 2 2 0 0 1 3.6 2z", Red);

    /// <summary>
    /// The round cap turns a stub such as v.1 into a dot as wide as the stroke, which is how the
    /// marks get their points.
    /// </summary>
    static string Line(string path, float width = 2) =>
        $"""<path d="{path}" fill="none" stroke="{Ink}" stroke-width="{width}" stroke-linecap="round"/>""";

    static string Shape(string path, string fill) =>
        $"""<path d="{path}" fill="{fill}" stroke="{Ink}" stroke-width="1.2" stroke-linejoin="round"/>""";

    static Emoji Face(string code, string name, string features, string skin = Yellow) =>
        Draw(code, name, Shape("M2 16a14 14 0 1 0 28 0 14 14 0 1 0-28 0z", skin) + features);

    static Emoji Draw(string code, string name, string svg) => new(code, Sprite.FromSvg(32, 32, svg, name: name));
}
