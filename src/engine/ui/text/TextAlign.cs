namespace Zuvan.Engine;

/// <summary>Where a text sits in its box.</summary>
public enum TextAlign
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

static class TextAlignExtensions
{
    extension(TextAlign align)
    {
        /// <summary>The share of the spare room that lies left of the text, and above it.</summary>
        public Vector2 Shares => new((int)align % 3 / 2f, (int)align / 3 / 2f);
    }
}
