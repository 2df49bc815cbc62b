/*
 * Draws the ticket and the coffer from tinted fragments, listed back to front so that later shapes
 * cover earlier ones.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

sealed class RewardIcons : IconSet
{
    /// <summary>
    /// The ticket is laid out level and then turned by 20 degrees as one, which keeps its parts
    /// aligned.
    /// </summary>
    protected override Sprite[] Draw() =>
    [
        Icon("Ticket", Turned(-20, 1,
            Shape("M4 13H44V20A4 4 0 0 0 44 28V35H4V28A4 4 0 0 0 4 20Z", Gold),
            Line("M34 16V19M34 22.5V25.5M34 29V32", Wood),
            Shape(Circle(20, 24, 7), Red),
            Line("M20 18V30M14 24H26", Paper, 1.4f))),
        Icon("Coffer",
            Shape("M5 23V17Q5 8 14 8H34Q43 8 43 17V23Z", Wood),
            Shape("M5 23H43V41H5Z", Wood.Shaded(0.8f)),
            Paired(Shape("M10 9H15V41H10Z", Gold)),
            Shape("M20 19H28V29H20Z", Gold)),
    ];
}
