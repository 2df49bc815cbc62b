using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Zuvan;

public static partial class ExtensionMethods
{
    const string LineBreak = "<br>";
    const int LongestLine = 40;
    const int MostTimerUnits = 3;

    static readonly (string Find, string Put)[] DescriptionCleanUps =
    [
        (LineBreak + LineBreak, ""), (LineBreak, " "), ("  ", " "),
        (" [Consumable]", ""), ("[Consumable]", ""), (" (Bound)", ""), ("(Bound)", ""), ("%", ""),
    ];

    static readonly (float Seconds, string Suffix)[] TimerUnits =
        [(31_536_000, "y"), (2_592_000, "mo"), (604_800, "w"), (86_400, "d"), (3600, "h"), (60, "m"), (1, "s")];

    [GeneratedRegex(@"^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,4}\z")]
    private static partial Regex EmailAddress { get; }

    /// <summary>The text itself when there is no translation.</summary>
    public static string Translate(this string text) => Translations.Of(text);

    /// <summary>Strips a description of its marks, translates it, and wraps it into short lines.</summary>
    public static string TranslateLines(this string inputText)
    {
        foreach (var (find, put) in DescriptionCleanUps)
            inputText = inputText.Replace(find, put, StringComparison.Ordinal);
        string wrapped = string.Join(LineBreak, inputText.Translate().Split(LineBreak).Select(Wrap));
        while (wrapped.EndsWith(LineBreak, StringComparison.Ordinal))
            wrapped = wrapped[..^LineBreak.Length];
        return wrapped;
    }

    public static string ToTitleCase(this string title)
    {
        TextInfo rules = CultureInfo.CurrentCulture.TextInfo;
        return rules.ToTitleCase(rules.ToLower(title));
    }

    /// <summary>The three largest units, as in "1h 1m 40s"; empty below one second.</summary>
    public static string FormatTimer(this float seconds)
    {
        List<string> parts = [];
        foreach (var (length, suffix) in TimerUnits)
        {
            float count = MathF.Floor(seconds / length);
            if (count > 0)
                parts.Add($"{count}{suffix}");
            seconds %= length;
        }

        return string.Join(' ', parts.Take(MostTimerUnits));
    }

    public static bool IsValidEmail(this string email_address) => EmailAddress.IsMatch(email_address);

    public static string HexToString(this string hex) => Encoding.Latin1.GetString(Convert.FromHexString(hex));

    public static string StringToHex(this string str) => string.Concat(str.Select(character => $"{(int)character:x2}"));

    public static bool IsInLayerMask(this SceneObject obj, LayerMask layerMask) => ((1 << obj.Layer) & layerMask.Bits) > 0;

    static string Wrap(string paragraph)
    {
        var lines = new StringBuilder();
        int length = 0;
        foreach (string word in paragraph.Split(' '))
        {
            if (length + 1 + word.Length > LongestLine)
            {
                lines.Append(LineBreak);
                length = 0;
            }
            else if (length > 0)
            {
                lines.Append(' ');
                length++;
            }

            lines.Append(word);
            length += word.Length;
        }

        return lines.ToString();
    }
}
