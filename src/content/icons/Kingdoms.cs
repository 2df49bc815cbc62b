/*
 * Builds the two kingdoms' emblems and a neutral one, with Emblem supplying the shield and Around
 * repeating a stroke in a ring for the device.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>The colours and emblems of the two kingdoms.</summary>
public static class Kingdoms
{
    const string Shield = "M24 2l19 5v17q0 15-19 22Q5 39 5 24V7Z", RightHalf = "M24 2l19 5v17q0 15-19 22Z";

    /// <summary>
    /// Must stay above the emblems, which read these colours while the class is set up.
    /// </summary>
    public static readonly Color RedField = Color.Hex(0xB03A34), BlueField = Color.Hex(0x33649E);

    public static Sprite Sunshine { get; } = Emblem("Sunshine", RedField,
        Around(8, Tone("M24 9.5l2.6 6h-5.2Z", Gold)), Tone(Circle(24, 24, 6.5f), Gold), Shine(Circle(22.5f, 22.5f, 3.5f)));

    public static Sprite Frost { get; } =
        Emblem("Frost", BlueField, Around(6, Line("M24 24V11M20.5 13.5 24 17l3.5-3.5", Palette.Snow, 2)));

    /// <summary>For one who has sworn to neither yet.</summary>
    public static Sprite Unsworn { get; } = Emblem("Unsworn", Theme.Line, Tone("M24 15l7 9-7 9-7-9Z", Theme.Muted));

    /// <summary>
    /// The shade and the gold line, drawn inside the rim at 0.88, come before the device so that it
    /// stays clear.
    /// </summary>
    static Sprite Emblem(string name, Color ground, params string[] device) => Icon(name,
        Shape(Shield, ground), Shade(RightHalf), Turned(0, 0.88f, Line(Shield, Gold, 1.4f)),
        Moved(0, -1.5f, Turned(0, 0.92f, device)));

    /// <summary>
    /// Eight strokes stand 45 degrees apart, the first one unturned.
    /// </summary>
    static string Around(int count, string stroke) =>
        string.Concat(Enumerable.Range(0, count).Select(i => Turned(360f * i / count, 1, stroke)));
}
