using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>A row and its place: <paramref name="Top"/> is measured down from the block's top.</summary>
/// <param name="Offset">Where its paragraph starts in the whole plain text.</param>
readonly record struct PlacedRow(TextRow Row, float Top, int Offset)
{
    public float Baseline => Top + Row.Ascent;

    public float Bottom => Top + Row.Height;
}

/// <summary>A whole text, shaped and broken into rows. Positions in it run right and down from its top left.</summary>
sealed partial class TextBlock
{
    readonly List<Paragraph> paragraphs = [];
    readonly List<PlacedRow> rows = [];
    (string Text, TextStyle Style, bool Rich)? source;
    (float Width, float Spacing, bool CutsOff)? arrangedFor;

    /// <summary>The width of the widest paragraph, left unbroken.</summary>
    public float NaturalWidth { get; private set; }

    public Vector2 Size { get; private set; }

    public ReadOnlySpan<PlacedRow> Rows => CollectionsMarshal.AsSpan(rows);

    public void SetText(string text, TextStyle style, bool rich)
    {
        if (source == (text, style, rich))
            return;
        source = (text, style, rich);
        arrangedFor = null;
        NaturalWidth = 0;
        paragraphs.Clear();
        ParagraphCache cache = ParagraphCache.Current;
        for (int start = 0; start <= text.Length;)
        {
            Paragraph paragraph = cache.Get(RichText.NextLine(text, ref start, rich), style, rich);
            paragraphs.Add(paragraph);
            style = paragraph.StyleAtEnd;
            NaturalWidth = MathF.Max(NaturalWidth, paragraph.RowsWithin(float.PositiveInfinity)[0].Width);
        }
    }

    /// <param name="spacing">The distance between rows, as a multiple of their height.</param>
    /// <param name="cutsOff">A paragraph that is too wide ends in an ellipsis, and is not broken.</param>
    public void Arrange(float width = float.PositiveInfinity, float spacing = 1, bool cutsOff = false)
    {
        width = width < NaturalWidth ? width : float.PositiveInfinity;
        if (arrangedFor == (width, spacing, cutsOff))
            return;
        arrangedFor = (width, spacing, cutsOff);
        rows.Clear();
        float top = 0, widest = 0;
        int offset = 0;
        foreach (Paragraph paragraph in paragraphs)
        {
            foreach (TextRow row in cutsOff ? [paragraph.CutTo(width)] : paragraph.RowsWithin(width))
            {
                rows.Add(new(row, top, offset));
                top += row.Height * spacing;
                widest = MathF.Max(widest, row.Width);
            }

            offset += paragraph.Text.Length + 1;
        }

        Size = new(widest, rows.Count > 0 ? rows[^1].Bottom : 0);
    }

    /// <summary>The first row that reaches below the height, or the last.</summary>
    public int RowAt(float y)
    {
        int low = 0, high = rows.Count - 1;
        while (low < high)
        {
            int middle = (low + high) / 2;
            (low, high) = rows[middle].Bottom <= y ? (middle + 1, high) : (low, middle);
        }

        return low;
    }

    /// <summary>Where a row starts when rows are aligned within the block's width.</summary>
    public float LeftOf(in PlacedRow row, float share) => (Size.X - row.Row.Width) * share;
}
