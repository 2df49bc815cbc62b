namespace Zuvan.Engine;

// Between positions and characters. A share is the part of a row's spare room that lies to its left.
sealed partial class TextBlock
{
    public string? LinkAt(Vector2 point, float share)
    {
        if (point.Y < 0 || point.Y >= Size.Y)
            return null;
        PlacedRow row = rows[RowAt(point.Y)];
        float x = LeftOf(row, share);
        foreach (ref readonly Glyph glyph in row.Row.Glyphs.Span)
        {
            if (point.X >= x && point.X < x + glyph.Advance)
                return glyph.Style.Link;
            x += glyph.Advance;
        }

        return null;
    }

    /// <summary>
    /// A box for each unbroken stretch of the glyphs that pass; the test gets a glyph and its character's index.
    /// </summary>
    public List<Rect> BoxesOf(Func<Glyph, int, bool> passes, float share)
    {
        List<Rect> boxes = [];
        foreach (PlacedRow row in rows)
        {
            float x = LeftOf(row, share);
            bool inside = false;
            foreach (Glyph glyph in row.Row.Glyphs.Span)
            {
                bool continues = inside;
                inside = passes(glyph, row.Offset + glyph.Index);
                if (inside && continues)
                    boxes[^1] = boxes[^1] with { Width = boxes[^1].Width + glyph.Advance };
                else if (inside)
                    boxes.Add(new(x, row.Top, glyph.Advance, row.Row.Height));
                x += glyph.Advance;
            }
        }

        return boxes;
    }

    /// <summary>The row that a caret before this character stands in.</summary>
    public int RowOf(int index) => Math.Max(0, rows.FindLastIndex(row => row.Offset + row.Row.Start <= index));

    /// <summary>The caret before a character, as a box of no width.</summary>
    public Rect CaretAt(int index, float share)
    {
        PlacedRow row = rows[RowOf(index)];
        float caret = LeftOf(row, share);
        int nearest = -1;
        foreach (var (stop, x) in CaretStops(row, share))
        {
            if (stop <= index && stop > nearest)
            {
                nearest = stop;
                caret = x;
            }
        }

        return new(caret, row.Top, 0, row.Row.Height);
    }

    /// <summary>The caret position nearest to a point.</summary>
    public int IndexAt(Vector2 point, float share)
    {
        PlacedRow row = rows[RowAt(point.Y)];
        var stops = CaretStops(row, share);
        return stops.Count == 0 ? row.Offset + row.Row.Start : stops.MinBy(stop => MathF.Abs(stop.X - point.X)).Index;
    }

    /// <summary>The leading edge of each cluster of glyphs, and the trailing edge of the last in reading order.</summary>
    List<(int Index, float X)> CaretStops(PlacedRow row, float share)
    {
        List<(int Index, float X)> stops = [];
        ReadOnlySpan<Glyph> glyphs = row.Row.Glyphs.Span;
        (int Index, float X) last = (-1, 0);
        float right = LeftOf(row, share);
        for (int i = 0; i < glyphs.Length;)
        {
            Glyph first = glyphs[i];
            float left = right;
            for (; i < glyphs.Length && glyphs[i].Index == first.Index; i++)
                right += glyphs[i].Advance;
            stops.Add((row.Offset + first.Index, first.RunsRightToLeft ? right : left));
            if (first.Index > last.Index)
                last = (first.Index, first.RunsRightToLeft ? left : right);
        }

        // The end of a wrapped row is the start of the next, so a caret that is to stay in this one stops before the space.
        bool wraps = rows.Exists(other => other.Offset == row.Offset && other.Row.Start > row.Row.Start);
        if (last.Index >= 0)
            stops.Add((row.Offset + row.Row.End - (wraps ? 1 : 0), last.X));
        return stops;
    }
}
