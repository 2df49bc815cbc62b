using System.Globalization;
using System.Text;

namespace Zuvan.Engine;

/// <summary>
/// A text with a caret and a selection, neither of which ever stands inside what a player sees as one character.
/// </summary>
sealed class TextEditor
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The end of the selection that stays put; the caret when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selection => Text[Start..End];

    /// <summary>A caret at the end stays at the end.</summary>
    public void Set(string text)
    {
        int caret = Caret == Text.Length ? text.Length : Caret;
        Text = text;
        MoveTo(caret);
    }

    public void MoveTo(int index, bool selecting = false)
    {
        Caret = index >= Text.Length ? Text.Length : CharacterBefore(index + 1);
        Anchor = selecting ? Anchor : Caret;
    }

    public void Select(int from, int to)
    {
        MoveTo(from);
        MoveTo(to, selecting: true);
    }

    /// <summary>Replaces the selection with as many whole characters as the limit has room for.</summary>
    public void Insert(string typed, int limit = 0)
    {
        int room = limit > 0 ? limit - (Text.Length - (End - Start)) : typed.Length;
        int taken = 0;
        while (taken < typed.Length && taken + StringInfo.GetNextTextElementLength(typed, taken) is var next && next <= room)
            taken = next;
        int caret = Start + taken;
        Text = string.Concat(Text.AsSpan(0, Start), typed.AsSpan(0, taken), Text.AsSpan(End));
        Caret = Anchor = caret;
    }

    /// <summary>Removes the selection, or without one the text between the caret and the index.</summary>
    public void EraseTo(int index)
    {
        if (Caret == Anchor)
            MoveTo(index, selecting: true);
        Insert("");
    }

    public int CharacterAfter(int index) => index + StringInfo.GetNextTextElementLength(Text, index);

    public int CharacterBefore(int index)
    {
        int start = 0;
        while (start < Text.Length && CharacterAfter(start) is var next && next < index)
            start = next;
        return start;
    }

    public int WordAfter(int index) => Skip(Skip(index, 1, inWord: true), 1, inWord: false);

    public int WordBefore(int index) => Skip(Skip(index, -1, inWord: false), -1, inWord: true);

    public void SelectWordAt(int index) => Select(Skip(index, -1, inWord: true), Skip(index, 1, inWord: true));

    /// <summary>What a field takes of typed or pasted text.</summary>
    public static string Filter(string typed, bool digitsOnly, bool multiLine)
    {
        var kept = new StringBuilder();
        foreach (Rune rune in (multiLine ? typed : typed.Trim('\r', '\n')).ReplaceLineEndings("\n").EnumerateRunes())
        {
            if (digitsOnly && rune.Value is < '0' or > '9')
                continue;
            if (rune.Value is '\n' or '\t')
                kept.Append(multiLine && rune.Value == '\n' ? '\n' : ' ');
            else if (!Rune.IsControl(rune))
                kept.Append(rune.ToString());
        }

        return kept.ToString();
    }

    int Skip(int index, int step, bool inWord)
    {
        while ((step > 0 ? index < Text.Length : index > 0) && char.IsWhiteSpace(Text[step > 0 ? index : index - 1]) != inWord)
            index += step;
        return index;
    }
}
