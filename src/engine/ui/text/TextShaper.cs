using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Zuvan.Engine;

/// <summary>
/// One picture of a shaped line: a glyph of <paramref name="Face"/>, or with no face an inline sprite or a blank.
/// </summary>
/// <param name="Index">The first character that it stands for.</param>
readonly record struct Glyph(Typeface? Face, int Id, TextStyle Style, int Index, float Advance, Vector2 Offset, byte Level)
{
    public const int Blank = -1;

    public bool IsSprite => Face is null && Id != Blank;

    public bool RunsRightToLeft => Level % 2 == 1;
}

/// <summary>Turns characters into glyphs: kerned, joined and with their marks in place.</summary>
static class TextShaper
{
    /// <summary>The side of an inline sprite, in ems.</summary>
    public const float SpriteSide = 1.15f;

    const float SpriteAdvance = 1.35f;
    const float TabAdvance = 1.2f;

    // Inter would turn "->" into an arrow and "3x4" into a product, which is not what a player typed.
    static readonly Feature[] leftToRightFeatures = [Feature.Parse("-calt"), Feature.Parse("-liga")];

    /// <summary>The glyphs in reading order.</summary>
    public static Glyph[] Shape(StyledText line)
    {
        string text = line.Text;
        byte[]? levels = Bidi.LevelsOf(text);
        Typeface?[] faces = ChooseFaces(line);
        var glyphs = new List<Glyph>(text.Length);
        using var buffer = new Buffer();
        for (int start = 0, end; start < text.Length; start = end)
        {
            byte level = levels?[start] ?? 0;
            end = start + 1;
            if (faces[start] is not { } face)
            {
                glyphs.Add(WithoutFace(line, start, level));
                continue;
            }

            float size = line.Styles[start].Size;
            while (end < text.Length && faces[end] == face && (levels?[end] ?? 0) == level && line.Styles[end].Size == size)
                end++;
            ShapeRun(line, start..end, face, level, buffer, glyphs);
        }

        return [.. glyphs];
    }

    /// <summary>True for what belongs to the character before it: a mark, a joiner, the second half of a pair.</summary>
    public static bool Attaches(char c) => char.IsLowSurrogate(c) || c is '\u200C' or '\u200D' ||
        char.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark
            or UnicodeCategory.EnclosingMark;

    static Typeface?[] ChooseFaces(StyledText line)
    {
        var faces = new Typeface?[line.Text.Length];
        for (int i = 0; i < faces.Length; i++)
        {
            char c = line.Text[i];
            if (char.IsControl(c) || c == RichText.SpriteCharacter)
                continue;
            Rune rune = Rune.TryGetRuneAt(line.Text, i, out Rune whole) ? whole : Rune.ReplacementChar;
            faces[i] = i > 0 && Attaches(c) && faces[i - 1] is { } before ? before : Fonts.For(rune.Value, line.Styles[i].Weight);
        }

        return faces;
    }

    static Glyph WithoutFace(StyledText line, int index, byte level)
    {
        TextStyle style = line.Styles[index];
        return line.Sprites is { } sprites && sprites.TryGetValue(index, out int sprite)
            ? new(null, sprite, style, index, style.Size * SpriteAdvance, default, level)
            : new(null, Glyph.Blank, style, index, line.Text[index] == '\t' ? style.Size * TabAdvance : 0, default, level);
    }

    static void ShapeRun(StyledText line, Range run, Typeface face, byte level, Buffer buffer, List<Glyph> glyphs)
    {
        var (start, length) = run.GetOffsetAndLength(line.Text.Length);
        bool rightToLeft = level % 2 == 1;
        buffer.ClearContents();
        buffer.AddUtf16(line.Text.AsSpan(), start, length);
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.GuessSegmentProperties();
        face.Shaper.Shape(buffer, rightToLeft ? [] : leftToRightFeatures);

        float scale = line.Styles[start].Size / face.UnitsPerEm;
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        for (int i = 0; i < infos.Length; i++)
        {
            int index = (int)infos[i].Cluster;
            Vector2 offset = new Vector2(positions[i].XOffset, positions[i].YOffset) * scale;
            float advance = positions[i].XAdvance * scale;
            glyphs.Add(new(face, (int)infos[i].Codepoint, line.Styles[index], index, advance, offset, level));
        }

        if (rightToLeft)
            CollectionsMarshal.AsSpan(glyphs)[^infos.Length..].Reverse();
    }
}
