namespace Vorlesk.Content;

/// <summary>Every colour and measure of the interface: dark slate panels with a thin brass edge, on an 8 unit grid.</summary>
public static class Theme
{
    public const float Gap = 8;
    public const float TightGap = 4;
    public const float WindowPadding = 12;
    public const float Corner = 6;
    public const float SmallCorner = 4;

    public const float TextSize = 14;
    public const float TitleSize = 17;
    public const float CaptionSize = 12;
    public const float SmallestTextSize = 11;
    public const float BannerSize = 28;

    public const float ControlHeight = 32;
    public const float SmallControlHeight = 24;
    public const float TitleBarHeight = 40;
    public const float SlotSize = 48;
    public const float ScrollBarWidth = 8;

    public static Color Panel => Color.Hex(0x1B1F27);
    public static Color Raised => Color.Hex(0x2A303B);
    public static Color Well => Color.Hex(0x12151B);
    public static Color Edge => Color.Hex(0x8A7040);
    public static Color Accent => Color.Hex(0xE2B659);
    public static Color Text => Color.Hex(0xECE6D8);
    public static Color Muted => Color.Hex(0x9AA0AB);
    public static Color Good => Color.Hex(0x6DBE5B);
    public static Color Bad => Color.Hex(0xD9534A);
    public static Color Health => Color.Hex(0xC8443C);
    public static Color Mana => Color.Hex(0x3F7FD6);
    public static Color Experience => Color.Hex(0xA86FD8);
    public static Color Shield => Color.Hex(0x58B4C8);
    public static Color Charge => Color.Hex(0xF0963C);

    /// <summary>From the poorest quality to the finest.</summary>
    public static IReadOnlyList<Color> ItemQualities { get; } =
        [Muted, Text, Good, Color.Hex(0x4F9BF0), Experience, Color.Hex(0xF0963C)];

    /// <summary>In the order of <see cref="ItemQualities"/>.</summary>
    public static IReadOnlyList<string> QualityNames { get; } = ["Poor", "Common", "Uncommon", "Rare", "Epic", "Legendary"];

    /// <summary>Hairlines inside a window.</summary>
    public static Color Line => Color.Hex(0x3A4250);

    public static Color TextOnAccent => Color.Hex(0x221A08);

    public static Color TextOutline => Color.Hex(0x0A0C10, 0.9f);

    /// <summary>What lies over the game behind a dialog, and over a slot that is cooling down.</summary>
    public static Color Shade => Color.Hex(0x06080B, 0.62f);

    /// <summary>Behind the chosen row of a list.</summary>
    public static Color Selection => Accent.WithAlpha(0.16f);

    /// <summary>A see-through panel of the HUD.</summary>
    public static Color Glass => Well.WithAlpha(0.6f);

    public static StateColors ButtonFace =>
        new(Color.Hex(0x39414F), Color.Hex(0x4A5466), Color.Hex(0x232832), Color.Hex(0x252A33));

    public static StateColors ButtonEdge => new(Color.Hex(0x525B6C), Edge.Shaded(1.25f), Accent, Color.Hex(0x303641));

    public static StateColors PrimaryFace => FaceOf(Accent);

    public static StateColors DangerFace => FaceOf(Bad.Shaded(0.85f));

    /// <summary>Unseen until the pointer is over it.</summary>
    public static StateColors FlatFace =>
        new(Color.Clear, Color.White.WithAlpha(0.08f), Color.Black.WithAlpha(0.3f), Color.Clear);

    public static StateColors WellEdge => new(Line, Edge, Accent, Raised);

    public static StateColors SwatchEdge => new(Color.White.WithAlpha(0.22f), Text, Accent, Raised);

    public static StateColors Thumb => new(Color.Hex(0x566072), Muted, Accent, Raised);

    public static StateColors Knob => new(Text, Color.White, Accent, Color.Hex(0x566072));

    /// <summary>For the text and pictures on a control, which keep their own colour and only fade.</summary>
    public static StateColors Ink => new(Color.White, Color.White, Color.White, Color.White.WithAlpha(0.45f));

    public static StateColors InkOnAccent => new(TextOnAccent, TextOnAccent, TextOnAccent, Text.WithAlpha(0.45f));

    public static StateColors QuietInk => new(Muted, Text, Accent, Muted.WithAlpha(0.45f));

    static StateColors FaceOf(Color color) =>
        new(color, color.Shaded(1.12f).LerpTo(Color.White, 0.08f), color.Shaded(0.78f), Color.Hex(0x2D333E));

    /// <summary>The kinds of chat line, light enough to read over the world.</summary>
    public static class Chat
    {
        public static Color System => Color.Hex(0x8FD97C);
        public static Color Combat => Color.Hex(0xFF8275);
        public static Color Whisper => Color.Hex(0x7FE0DA);
        public static Color Group => Color.Hex(0xF29BDD);
        public static Color Guild => Color.Hex(0x86B8FF);
        public static Color Global => Color.Hex(0xFFAB5C);
        public static Color Instance => Color.Hex(0xC4A0F5);
    }
}
