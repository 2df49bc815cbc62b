/*
 * Draws the sign-in title from SVG text: the crest, then a picture of seven letters between two
 * ruled words. Build stacks them in a column and takes the crest and the lettering from static
 * members, which are made once. Lettering sets the outlines from letters side by side and draws
 * them in two layers. Static initialisers run from top to bottom, so letters has to stay above
 * lettering, which reads it.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The game's name in brass capitals, under its crest.</summary>
public static class GameTitle
{
    // Each letter stands on y = 60 in a cell of the given width.
    static readonly (float Width, string Path)[] letters =
    [
        (54, "M0 0h21v3l-5 2 14 40 13-40-6-2V0h17v3l-5 2-20 56h-4L5 5 0 3z"),
        (58, "M29-1a29 31 0 1 0 0 62 29 31 0 1 0 0-62zM29 4a18 26 0 1 1 0 52 18 26 0 1 1 0-52z"),
        (52, "M0 0h26c13 0 19 7 19 15 0 8-5 13-12 15l15 25 6 2v3H40L23 33h-7v22l6 2v3H0v-3l6-2V5L0 3z"
            + "M16 5v23h7c8 0 12-4 12-12S31 5 23 5z"),
        (44, "M0 0h22v3l-6 2v50h17l8-11h3l-2 16H0v-3l6-2V5L0 3z"),
        (44, "M0 0h41v14h-3l-5-9H16v22h12l3-6h3v17h-3l-3-6H16v23h17l8-11h3l-2 16H0v-3l6-2V5L0 3z"),
        (40, "M36 2v14h-3C31 8 27 4 20 4c-6 0-10 4-10 9 0 13 30 11 30 31 0 10-8 17-21 17-7 0-13-1-18-4V42h3c2 9 7 14 15 14 "
            + "7 0 11-4 11-10C30 32 1 35 1 16 1 6 9-1 21-1c5 0 10 1 15 3z"),
        (55, "M0 0h22v3l-6 2v23L38 5l-5-2V0h19v3l-7 2-20 21 24 29 6 2v3H40L16 31v24l6 2v3H0v-3l6-2V5L0 3z"),
    ];

    /// <summary>
    /// No units are set, so the gradient spans the box of each shape it paints, and every letter
    /// runs from light at its top to dark at its foot. An SVG that paints with url(#brass) has to
    /// include this text.
    /// </summary>
    const string Brass = """
        <linearGradient id="brass" x1="0" y1="0" x2="0" y2="1">
          <stop offset="0" stop-color="#FFF1C4"/><stop offset=".5" stop-color="#E2B659"/><stop offset="1" stop-color="#A87A2E"/>
        </linearGradient>
        """;

    const string Arms = Brass + """
        <path d="M32 3l27 8v25c0 16-12 27-27 33C17 63 5 52 5 36V11z" fill="#1B2A3D" stroke="url(#brass)" stroke-width="3"/>
        <circle cx="43" cy="22" r="5.5" fill="#FFE6A3"/>
        <path d="M9 43l16-24 10 15 6-6 14 16c-3 10-12 17-23 21C21 61 12 54 9 43z" fill="#5C7391"/>
        <path d="M25 19l7 10.5-4-1.5-3 4-3-4-4 1.5z" fill="#F0F4F8"/>
        <path d="M11 48c8-5 14-4 21-1s14 3 21 0c-4 9-12 14-21 18-9-4-17-9-21-17z" fill="#2F6246"/>
        <path d="M32 36l5 9h-2.5l4.5 8h-6v5h-2v-5h-6l4.5-8H27z" fill="#E2B659"/>
        """;

    public static Sprite Crest { get; } = Sprite.FromSvg(64, 72, Arms, name: "Crest");

    /// <summary>As large as fits on a square, for icons.</summary>
    public static Sprite SquareCrest { get; } =
        Sprite.FromSvg(70, 70, $"""<g transform="translate(3 -1)">{Arms}</g>""", name: "Square crest");

    /// <summary>
    /// The last letter starts at 6 + 292 + 6 * 4 = 322 and is 55 wide, so the row ends at 377 of
    /// the 384. A wider letter needs a wider canvas.
    /// </summary>
    static readonly Sprite lettering = Sprite.FromSvg(384, 72, Brass + Lettering(), name: "Vorlesk");

    /// <summary>
    /// 344 by 64.5 keeps the 384 to 72 proportions of the lettering, so the letters are not
    /// stretched.
    /// </summary>
    public static SceneObject Build() => Column(
        Icon(Crest, 60),
        Ruled("T H E"),
        Picture(lettering).Size(344, 64.5f),
        Ruled("L A N D")).Named("Game title").Aligned(Align.Center).Gap(2);

    static SceneObject Ruled(string word) =>
        Row(Rule(fadesIn: true), Title(word).Colored(Theme.Accent).Outlined(), Rule(fadesIn: false)).Gap(Theme.WindowPadding);

    /// <summary>
    /// Solid at the end beside the word and clear at the far end, so the two lines around a word
    /// mirror each other.
    /// </summary>
    static SceneObject Rule(bool fadesIn) => Picture(null, Theme.Accent).Size(96, 1.5f).Set<Image>(rule =>
        rule.Gradient = new(Color.White.WithAlpha(fadesIn ? 0 : 1), Color.White.WithAlpha(fadesIn ? 1 : 0), Horizontal: true));

    static string Lettering()
    {
        const float Spacing = 4;
        // A letter starts after the widths and gaps of those before it: the third at 6 + 58 + 62 =
        // 126. The numbers are written in the current culture, so keep widths whole, or a decimal
        // comma could get into the transform.
        string Letters(float drop, string paint) => string.Concat(letters.Select((letter, i) => $"""
            <path transform="translate({6 + letters.Take(i).Sum(before => before.Width + Spacing)} {4 + drop})"
                  d="{letter.Path}" fill-rule="evenodd" stroke-linejoin="round" {paint}/>
            """));

        // SVG paints in document order, so the dark copy comes first and shows as an edge and a
        // shadow 2 lower.
        return Letters(2, """fill="#0A0C10" stroke="#0A0C10" stroke-width="5" """) + Letters(0, """fill="url(#brass)" """);
    }
}
