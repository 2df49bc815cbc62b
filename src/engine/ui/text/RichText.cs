using System.Globalization;
using System.Text;

namespace Zuvan.Engine;

/// <summary>
/// The markup of labels: color, #RRGGBB, size, b, i, u, br, nbsp, sprite and link, and lt for a plain "&lt;". Tags may be in
/// any case or left open; a stray closing tag is ignored, and anything else in angle brackets prints as written.
/// </summary>
public static class RichText
{
    /// <summary>What an inline sprite reads as in plain text.</summary>
    public const char SpriteCharacter = '\uFFFC';

    // Players write markup too, and must not be able to fill the screen with one letter.
    internal const float MinSize = 1;
    internal const float MaxSize = 128;

    const int MaxTagLength = 256;
    const string LineBreakTag = "<br>";

    static readonly Dictionary<string, Color>.AlternateLookup<ReadOnlySpan<char>> namedColors =
        new Dictionary<string, Color>(StringComparer.OrdinalIgnoreCase)
        {
            ["white"] = Color.White,
            ["black"] = Color.Black,
            ["grey"] = Color.Grey,
            ["gray"] = Color.Grey,
            ["red"] = Color.Red,
            ["green"] = Color.Green,
            ["blue"] = Color.Blue,
            ["yellow"] = Color.Yellow,
            ["cyan"] = Color.Cyan,
            ["magenta"] = Color.Magenta,
            ["lime"] = Color.Green,
            ["lightblue"] = Color.Hex(0xADD8E6),
            ["orange"] = Color.Hex(0xFF8000),
            ["purple"] = Color.Hex(0xA020F0),
            ["brown"] = Color.Hex(0xA52A2A),
            ["silver"] = Color.Hex(0xC0C0C0),
        }.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>Puts a player's words among markup: every tag and line break in them is shown as it is written.</summary>
    public static string Escape(string text) => text.Replace("<", "<lt>").Replace("\r", @"\r").Replace("\n", @"\n");

    /// <summary>The text that a player reads.</summary>
    public static string Strip(string markup)
    {
        var plain = new StringBuilder();
        var style = new TextStyle(1, FontWeight.Regular);
        for (int start = 0; start <= markup.Length;)
        {
            ReadOnlySpan<char> line = NextLine(markup, ref start, rich: true);
            plain.Append(Parse(line, style, rich: true).Text).Append('\n');
        }

        return plain.ToString(0, plain.Length - 1);
    }

    /// <summary>
    /// The line that begins at <paramref name="start"/>, which moves to the next one, or past the end after the last.
    /// </summary>
    internal static ReadOnlySpan<char> NextLine(ReadOnlySpan<char> markup, scoped ref int start, bool rich)
    {
        ReadOnlySpan<char> rest = markup[start..];
        for (int at = 0; rest[at..].IndexOfAny('\n', '<') is var skip and >= 0; at++)
        {
            at += skip;
            if (rest[at] == '\n' || (rich && rest[at..].StartsWith(LineBreakTag, StringComparison.OrdinalIgnoreCase)))
            {
                start += at + (rest[at] == '\n' ? 1 : LineBreakTag.Length);
                return rest[..at];
            }
        }

        start = markup.Length + 1;
        return rest;
    }

    internal static StyledText Parse(ReadOnlySpan<char> line, TextStyle style, bool rich)
    {
        var result = new StyledText.Builder(style);
        for (int i = 0; i < line.Length; i++)
        {
            if (rich && line[i] == '<' && TagAt(line[i..]) is { IsEmpty: false } tag && Apply(tag, result))
                i += tag.Length + 1;
            else
                result.Add(line[i]);
        }

        return result.Build();
    }

    static ReadOnlySpan<char> TagAt(ReadOnlySpan<char> text)
    {
        text = text[1..Math.Min(text.Length, MaxTagLength)];
        int end = text.IndexOfAny('<', '>');
        return end >= 0 && text[end] == '>' ? text[..end] : default;
    }

    static bool Apply(ReadOnlySpan<char> tag, StyledText.Builder result)
    {
        int equals = tag.IndexOf('=');
        Span<char> name = stackalloc char[equals < 0 ? tag.Length : equals];
        tag[..name.Length].ToLowerInvariant(name);
        ReadOnlySpan<char> value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');

        if (name is "nbsp" or "lt" && equals < 0)
            result.Add(name is "lt" ? '<' : '\u00A0');
        else if (name is "sprite" && int.TryParse(value, NumberStyles.None, null, out int sprite))
            result.Add(SpriteCharacter, sprite);
        else if ((equals < 0 ? Switched(result.Style, name) : Opened(result.Style, name, value)) is { } style)
            result.Style = style;
        else
            return false;
        return true;
    }

    static TextStyle? Switched(TextStyle style, ReadOnlySpan<char> name) => name switch
    {
        "b" or "/b" => style with { BoldTag = name is "b" },
        "i" or "/i" => style with { Italic = name is "i" },
        "u" or "/u" => style with { Underlined = name is "u" },
        "/color" => style with { Colors = style.Colors?.Outer },
        "/size" => style with { Sizes = style.Sizes?.Outer },
        "/link" => style with { Link = null },
        "/sprite" => style,
        ['#', ..] => Opened(style, "color", name),
        _ => null,
    };

    static TextStyle? Opened(TextStyle style, ReadOnlySpan<char> name, ReadOnlySpan<char> value) => name switch
    {
        "color" when namedColors.TryGetValue(value, out Color color) || Color.TryParse(value, out color) =>
            style with { Colors = OpenTag<Color32>.Inside(style.Colors, color) },
        "size" when SizeFrom(value, style.BaseSize) is { } size =>
            style with { Sizes = OpenTag<float>.Inside(style.Sizes, size) },
        "link" => style with { Link = value.ToString() },
        _ => null,
    };

    /// <summary>Reads "20", "+2", "-2" or "150%".</summary>
    static float? SizeFrom(ReadOnlySpan<char> value, float baseSize)
    {
        bool percent = value.EndsWith('%');
        const NumberStyles Plain = NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint;
        if (!float.TryParse(percent ? value[..^1] : value, Plain, null, out float number) || float.IsNaN(number))
            return null;
        float size = percent ? baseSize * number / 100 : value[0] is '+' or '-' ? baseSize + number : number;
        return Math.Clamp(size, MinSize, MaxSize);
    }
}
