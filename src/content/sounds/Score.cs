using System.Text.RegularExpressions;

namespace Vorlesk.Content;

/// <summary>
/// A piece of music, written as parts that play together. A part is notes between blanks: <c>D4</c>, <c>F#4</c> and
/// <c>Bb3</c> last a beat, <c>A4:2</c> two, <c>D3+A3:4</c> is a chord, <c>-:0.5</c> a rest, and <c>|</c> only marks a bar.
/// </summary>
public sealed partial class Score(float beatsPerMinute)
{
    readonly List<Tone> tones = [];
    float seconds;

    /// <summary>The frequency of a note such as "C#5"; "A4" is 440.</summary>
    public static float Hertz(string note)
    {
        if (!NotePattern.IsMatch(note))
            throw new FormatException($"\"{note}\" is not a note.");
        int semitone = "C D EF G A B".IndexOf(note[0]) + note[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        return 440 * float.Exp2(note[^1] - '4' + (semitone - 9) / 12f);
    }

    [GeneratedRegex("^[A-G][#b]?[0-8]$")]
    private static partial Regex NotePattern { get; }

    /// <summary>Adds a part that begins with the piece and is played so many <paramref name="times"/>.</summary>
    public Score Part(Instrument instrument, string notes, float volume = 1, int times = 1)
    {
        string[] steps = notes.Split([' ', '|', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        float start = 0;
        foreach (string[] step in Enumerable.Repeat(steps, times).SelectMany(all => all).Select(step => step.Split(':')))
        {
            float length = (step is [_, var beats] ? float.Parse(beats) : 1) * 60 / beatsPerMinute;
            string[] chord = step[0] == "-" ? [] : step[0].Split('+');
            foreach (Tone tone in chord.SelectMany(note => instrument(Hertz(note), length)))
                tones.Add(tone with { Start = start + tone.Start, Volume = volume * tone.Volume });
            start += length;
        }

        seconds = MathF.Max(seconds, start);
        return this;
    }

    /// <summary>The piece once, ringing out.</summary>
    public SoundClip ToClip(string name, float echo = 0.3f) => Synth.Echoing(name, echo, tones);

    /// <summary>The piece, exactly as long as its longest part, to be played over and over.</summary>
    public SoundClip ToLoop(string name, float echo = 0.3f) => Synth.Loop(name, seconds, echo, tones);
}
