using System.Text;

namespace Zuvan.Engine;

/// <summary>
/// Mixed writing directions, as far as chat needs them: words, numbers and what lies between, with no explicit embeddings.
/// An odd level runs right to left.
/// </summary>
static class Bidi
{
    enum Kind : byte
    {
        Neutral,
        LeftToRight,
        RightToLeft,
        Number,
    }

    /// <summary>A level for each character, or none when the whole text runs left to right.</summary>
    public static byte[]? LevelsOf(string text)
    {
        if (Ascii.IsValid(text) || !text.Any(IsRightToLeft))
            return null;
        Kind[] kinds = Classify(text);
        Kind overall = Array.Find(kinds, static kind => kind is Kind.LeftToRight or Kind.RightToLeft);
        ResolveNumbers(kinds, overall);
        ResolveBrackets(text, kinds, overall);
        ResolveNeutrals(kinds, overall);
        return Array.ConvertAll(kinds, kind => (byte)(kind == Kind.RightToLeft ? 1 : kind == overall ? 0 : 2));
    }

    /// <summary>Turns one line's glyphs from reading order into left-to-right order.</summary>
    public static void Reorder(Span<Glyph> line)
    {
        for (int level = 2; level >= 1; level--)
        {
            for (int start = 0; start < line.Length; start++)
            {
                int end = start;
                while (end < line.Length && line[end].Level >= level)
                    end++;
                line[start..end].Reverse();
                start = end;
            }
        }
    }

    // Hebrew, Arabic and their neighbours, and the presentation forms of both.
    static bool IsRightToLeft(char c) =>
        c is (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFC') && !char.IsDigit(c);

    static Kind[] Classify(string text)
    {
        var kinds = new Kind[text.Length];
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            bool joinsDigits = c is '.' or ',' or ':' or '/' && i > 0 && i + 1 < text.Length &&
                char.IsDigit(text[i - 1]) && char.IsDigit(text[i + 1]);
            kinds[i] = char.IsDigit(c) || joinsDigits ? Kind.Number
                : IsRightToLeft(c) ? Kind.RightToLeft
                : char.IsLetter(c) ? Kind.LeftToRight
                : i > 0 && TextShaper.Attaches(c) ? kinds[i - 1]
                : Kind.Neutral;
        }

        return kinds;
    }

    // A number after a left-to-right word is just more of it.
    static void ResolveNumbers(Span<Kind> kinds, Kind lastLetter)
    {
        foreach (ref Kind kind in kinds)
        {
            if (kind is Kind.LeftToRight or Kind.RightToLeft)
                lastLetter = kind;
            else if (kind == Kind.Number && lastLetter == Kind.LeftToRight)
                kind = Kind.LeftToRight;
        }
    }

    // Both brackets of a pair go the same way, or one of them would face outwards.
    static void ResolveBrackets(string text, Span<Kind> kinds, Kind overall)
    {
        Kind before = overall;
        for (int open = 0; open < text.Length; open++)
        {
            if ("([{".IndexOf(text[open]) is >= 0 and var pair && text.IndexOf(")]}"[pair], open) is >= 0 and var close)
            {
                bool holdsOverall = false;
                foreach (Kind kind in kinds[(open + 1)..close])
                    holdsOverall |= Direction(kind) == overall;
                kinds[open] = kinds[close] = holdsOverall ? overall : before;
            }

            before = kinds[open] == Kind.Neutral ? before : Direction(kinds[open]);
        }
    }

    // Spaces and punctuation go with their neighbours where those agree, else with the whole line.
    static void ResolveNeutrals(Span<Kind> kinds, Kind overall)
    {
        for (int start = 0; start < kinds.Length; start++)
        {
            if (kinds[start] != Kind.Neutral)
                continue;
            int end = start;
            while (end < kinds.Length && kinds[end] == Kind.Neutral)
                end++;
            Kind before = start == 0 ? overall : Direction(kinds[start - 1]);
            Kind after = end == kinds.Length ? overall : Direction(kinds[end]);
            kinds[start..end].Fill(before == after ? before : overall);
        }
    }

    static Kind Direction(Kind kind) => kind == Kind.Number ? Kind.RightToLeft : kind;
}
