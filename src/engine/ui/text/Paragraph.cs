namespace Zuvan.Engine;

/// <summary>One row of a paragraph: its characters, and their glyphs from left to right without the spaces at a break.</summary>
readonly record struct TextRow(ReadOnlyMemory<Glyph> Glyphs, int Start, int End, float Width, float FontSize)
{
    public float Ascent => FontSize * Fonts.Ascent;

    public float Height => FontSize * (Fonts.Ascent + Fonts.Descent);
}

/// <summary>The shaped text between two line breaks. Labels that show the same line in the same style share one.</summary>
sealed class Paragraph
{
    // A label that is given exactly the width it asked for must not wrap over a rounding error.
    const float Tolerance = 0.02f;

    readonly Glyph[] glyphs;
    readonly bool mixesDirections;
    readonly TextRow[] unbroken;

    // Two widths are kept, because a scroll view measures its content both with and without room for its bar.
    (float Width, TextRow[] Rows) latest = (float.NaN, []), earlier = (float.NaN, []);

    public Paragraph(StyledText line)
    {
        Text = line.Text;
        StyleAtEnd = line.StyleAtEnd;
        glyphs = TextShaper.Shape(line);
        mixesDirections = Array.Exists(glyphs, static glyph => glyph.Level > 0);
        unbroken = [Row(0, glyphs.Length)];
    }

    public string Text { get; }

    public TextStyle StyleAtEnd { get; }

    public TextRow[] RowsWithin(float width)
    {
        if (!(unbroken[0].Width > width + Tolerance))
            return unbroken;
        if (width != latest.Width)
            (latest, earlier) = (earlier, latest);
        if (width != latest.Width)
            latest = (width, Break(width + Tolerance));
        return latest.Rows;
    }

    /// <summary>One row, which ends in an ellipsis if the text is wider than it.</summary>
    public TextRow CutTo(float width)
    {
        if (!(unbroken[0].Width > width + Tolerance))
            return unbroken[0];
        var line = new StyledText.Builder(glyphs[Fitting(width)].Style);
        line.Add('…');
        Glyph ellipsis = TextShaper.Shape(line.Build())[0];

        TextRow kept = Row(0, Fitting(width - ellipsis.Advance));
        return kept with
        {
            Glyphs = (Glyph[])[.. kept.Glyphs.Span, ellipsis with { Index = kept.End }],
            Width = kept.Width + ellipsis.Advance,
            FontSize = MathF.Max(kept.FontSize, ellipsis.Style.Size),
        };
    }

    /// <summary>How many glyphs, of whole characters, fit a width that the paragraph exceeds.</summary>
    int Fitting(float width)
    {
        int count = 0;
        while (count < glyphs.Length - 1 && (width -= glyphs[count].Advance) >= 0)
            count++;
        while (count > 0 && glyphs[count].Index == glyphs[count - 1].Index)
            count--;
        return count;
    }

    TextRow[] Break(float width)
    {
        List<TextRow> rows = [];
        for (int start = 0, end; start < glyphs.Length; start = end)
        {
            end = EndOfRow(start, width);
            rows.Add(Row(start, end));
        }

        return [.. rows];
    }

    /// <summary>After the last whole word that fits; a word wider than the row is cut between its letters.</summary>
    int EndOfRow(int start, float width)
    {
        int afterWord = 0;
        float used = 0;
        for (int i = start; i < glyphs.Length; i++)
        {
            used += glyphs[i].Advance;
            if (i == start || glyphs[i].Index == glyphs[i - 1].Index || IsSpace(i))
                continue;
            if (MayBreakBefore(i))
                afterWord = i;
            if (used > width)
                return afterWord > 0 ? afterWord : i;
        }

        return glyphs.Length;
    }

    bool IsSpace(int glyph) => Text[glyphs[glyph].Index] is ' ' or '\t' or '\u200B' or '\u3000';

    bool MayBreakBefore(int glyph)
    {
        char before = Text[glyphs[glyph - 1].Index], after = Text[glyphs[glyph].Index];

        // Some texts have a space before a mark, which would then be left alone on the last row.
        if (after is '?' or '!' or ':')
            return false;
        return IsSpace(glyph - 1) || (before == '-' && char.IsLetter(after)) ||
            ((IsIdeographic(before) || IsIdeographic(after)) && !char.IsPunctuation(after));

        static bool IsIdeographic(char c) => c is (>= '\u2E80' and <= '\u9FFF') or (>= '\uFF00' and <= '\uFF9F');
    }

    TextRow Row(int start, int end)
    {
        int shownEnd = end;
        while (end < glyphs.Length && shownEnd > start && IsSpace(shownEnd - 1))
            shownEnd--;

        Memory<Glyph> shown = glyphs.AsMemory(start..shownEnd);
        if (mixesDirections)
        {
            shown = shown.ToArray();
            Bidi.Reorder(shown.Span);
        }

        float width = 0, fontSize = shown.IsEmpty ? StyleAtEnd.Size : 0;
        foreach (ref readonly Glyph glyph in shown.Span)
        {
            width = width + glyph.Advance;
            fontSize = MathF.Max(fontSize, glyph.Style.Size);
        }

        return new(shown, CharacterAt(start), CharacterAt(end), width, fontSize);
    }

    int CharacterAt(int glyph) => glyph < glyphs.Length ? glyphs[glyph].Index : Text.Length;
}
