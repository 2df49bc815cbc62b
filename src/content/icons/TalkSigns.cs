using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>The pictures of the options in a conversation that have no mark over a head.</summary>
static class TalkSigns
{
    public static Sprite Speech { get; } = Icon("Speech",
        Shape("M11 7H37Q44 7 44 14V27Q44 34 37 34H23L11 43L13 34H11Q4 34 4 27V14Q4 7 11 7Z", Paper),
        Line("M13 16.5H35M13 24.5H28", Wood, 3));

    public static Sprite Gavel { get; } = Icon("Gavel",
        Shape("M4 38H28V44H4Z", Wood),
        Turned(-45, 0.9f, Shape("M21.5 18H26.5V48H21.5Z", Wood.Shaded(1.25f)), Shape("M10 6H38V20H10Z", Wood),
            Paired(Shape("M14 6H18V20H14Z", Gold))));
}
