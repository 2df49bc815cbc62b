/*
 * Translates texts and wraps descriptions into short lines. The clean-up comes before the lookup,
 * so a description is looked up by its cleaned text, and breaks within the translation survive.
 */
using System.Text;

namespace Zuvan;

public static partial class ExtensionMethods
{
    const string LineBreak = "<br>";
    const int LongestLine = 40;

    /// <summary>
    /// Applied from top to bottom: pairs of breaks go before single ones, and a mark with its
    /// leading space before the bare mark, so that "Potion [Consumable]" keeps no space at its end.
    /// </summary>
    static readonly (string Find, string Put)[] DescriptionCleanUps =
    [
        (LineBreak + LineBreak, ""), (LineBreak, " "), ("  ", " "),
        (" [Consumable]", ""), ("[Consumable]", ""), (" (Bound)", ""), ("(Bound)", ""), ("%", ""),
    ];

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

    static string Wrap(string paragraph)
    {
        var lines = new StringBuilder();
        int length = 0;
        foreach (string word in paragraph.Split(' '))
        {
            // After 34 characters a word of 5 still fits, as 34 + 1 + 5 is 40, and one of 6 starts
            // a new line. A word longer than a line is not cut.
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
