using System.Text;

namespace Zuvan.Engine;

/// <summary>One line with its tags resolved: a style for each character, and the style that the next line starts in.</summary>
sealed record StyledText(string Text, TextStyle[] Styles, IReadOnlyDictionary<int, int>? Sprites, TextStyle StyleAtEnd)
{
    public sealed class Builder(TextStyle style)
    {
        readonly StringBuilder text = new();
        readonly List<TextStyle> styles = [];
        Dictionary<int, int>? sprites;

        public TextStyle Style { get; set; } = style;

        public void Add(char character)
        {
            text.Append(character);
            styles.Add(Style);
        }

        public void Add(char character, int sprite)
        {
            (sprites ??= [])[text.Length] = sprite;
            Add(character);
        }

        public StyledText Build() => new(text.ToString(), [.. styles], sprites, Style);
    }
}
