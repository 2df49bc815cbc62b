/*
 * Draws the marks for quests, services, ranks and empires, and packs those that can appear in
 * running text into one sheet. Tag gives the markup that points into that sheet by number. Static
 * fields are set in the order they are written, so the colour must come first, then the marks,
 * then inTexts, and the sheet last; a mark declared below inTexts would enter it as null.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>The signs of who is what, over heads and on maps.</summary>
public static class Marks
{
    const string Question = "M15 15C15 4 33 4 33 15C33 23 24 22 24 30";
    const string Shield = "M24 4L41 9V24Q41 38 24 45Q7 38 7 24V9Z";

    static readonly Color bright = Color.Hex(0xFFD447);

    public static Sprite QuestAvailable { get; } =
        Icon("Quest available", Shape("M14.5 3H33.5L29 29H19Z", bright), Shape(Circle(24, 39.5f, 6), bright));

    public static Sprite QuestInProgress { get; } = QuestionMark("Quest in progress", Steel);

    public static Sprite QuestDone { get; } = QuestionMark("Quest done", bright);

    public static Sprite Shop { get; } = Icon("Shop",
        Shape("M16 5H32L28 14Q43 24 41 37Q40 44 24 44Q8 44 7 37Q5 24 20 14Z", Hide.Shaded(1.25f)),
        Cord("M19 14H29", Gold, 1.6f), Shape(Circle(24, 31, 7.5f), bright), Line("M24 27.5V34.5", Wood, 2.2f));

    /// <summary>
    /// Paired repeats the gold strap from x 10 to 15 on the other side, from 33 to 38.
    /// </summary>
    public static Sprite Bank { get; } = Icon("Bank",
        Shape("M5 24V19Q5 9 15 9H33Q43 9 43 19V24Z", Wood.Shaded(1.2f)), Shape("M5 24H43V41H5Z", Wood),
        Paired(Shape("M10 10.5L15 9V41H10Z", Gold)), Shape("M20 20H28V31H20Z", bright));

    public static Sprite Blacksmith { get; } = Icon("Blacksmith",
        Shape("M3 14H14V11H44V19Q33 21 32 27Q32 33 39 35V40H13V35Q21 33 21 27Q20 24 14 23Q6 21 3 14Z", Steel),
        Shine("M15 12H43V15H15Z"), Shade("M13 35H39V40H13Z"));

    public static Sprite Crafting { get; } = Icon("Crafting",
        Turned(40, 1, Shape("M21 16H27V47H21Z", Wood.Shaded(1.2f)), Shape("M11 5H37V19H11Z", Steel), Shade("M11 15H37V19H11Z")));

    /// <summary>
    /// The handle runs down to y 50, past the square, but the turn brings its end to about 42.4
    /// 42.4. The hammer is drawn after the block, so it lies over it.
    /// </summary>
    public static Sprite Auction { get; } = Icon("Auction",
        Shape("M5 38H29V44H5Z", Wood),
        Turned(-45, 1, Shape("M21 18H27V50H21Z", Wood.Shaded(1.2f)), Shape("M11 4H37V20H11Z", bright), Shade("M19 4H29V20H19Z")));

    /// <summary>
    /// The shade's upper corners, at 7.3 and 40.7, follow the crown's slanted sides at y 33.
    /// </summary>
    public static Sprite Administrator { get; } = Icon("Administrator",
        Shape("M8 38L4 12L16 22L24 7L32 22L44 12L40 38Z", bright), Shade("M7.3 33H40.7L40 38H8Z"),
        Shape(Circle(24, 27, 3.6f), Red));

    public static Sprite Moderator { get; } = Icon("Moderator",
        Shape(Shield, Green), Shape("M24 12l3.4 7.6 8.2.9-6.1 5.6 1.7 8.1L24 30l-7.2 4.2 1.7-8.1-6.1-5.6 8.2-.9z", Paper));

    public static Sprite RedEmpire { get; } = Pennant("Red empire", Red);

    public static Sprite BlueEmpire { get; } = Pennant("Blue empire", Blue);

    /// <summary>White, to be tinted.</summary>
    public static Sprite Dot { get; } = Sprite.FromSvg(12, 12,
        """<circle cx="6" cy="6" r="4.8" fill="#fff" stroke="#14161C" stroke-width="1.8"/>""", name: "Dot");

    /// <summary>
    /// A mark's place here is its number in the sheet: QuestDone is third, so Tag writes sprite 2.
    /// Moving an entry changes the numbers, and texts made earlier would show another mark. Dot is
    /// not in the list, so Tag would give it -1.
    /// </summary>
    static readonly Sprite[] inTexts =
    [
        QuestAvailable, QuestInProgress, QuestDone, Shop, Bank, Blacksmith, Crafting,
        Administrator, Moderator, RedEmpire, BlueEmpire,
    ];

    public static SpriteSheet Sheet { get; } = new(inTexts);

    /// <summary>The markup that shows a mark in a text with <see cref="Sheet"/>.</summary>
    public static string Tag(Sprite mark) => $"<sprite={Array.IndexOf(inTexts, mark)}>";

    /// <summary>
    /// Cord lays a dark line of 9.7 under the coloured one of 6.5, which leaves an outline of 1.6
    /// on either side. The dot is a separate shape because the path stops at y 30.
    /// </summary>
    static Sprite QuestionMark(string name, Color color) =>
        Icon(name, Cord(Question, color, 6.5f), Shape(Circle(24, 41.5f, 4.4f), color));

    /// <summary>
    /// The lower edge rises to y 35 in the middle, which cuts the swallowtail, and the pole goes
    /// last to cover the cloth's upper edge.
    /// </summary>
    static Sprite Pennant(string name, Color color) => Icon(name,
        Shape("M11 7H37V44L24 35L11 44Z", color), Shape("M24 13L30 21L24 29L18 21Z", Paper), Cord("M7 6H41", Gold, 2));
}
