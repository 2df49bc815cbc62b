/*
 * Gives people and beasts their cries, sorted by occasion into Voice records, along with a few
 * single clips. Cry is the base: it pairs a throat with a breath, and Growl, Murmur and Human vary
 * its pitch, timing or waver. Howl stands apart as a single smooth tone. An occasion without a
 * sound holds an empty array, as Jump does for the beasts, so check the length before picking from
 * one.
 */
namespace Vorlesk.Content;

/// <summary>What a figure may utter on each occasion.</summary>
public sealed record Voice(SoundClip[] Response, SoundClip[] Death, SoundClip[] Aggro, SoundClip[] Attack, SoundClip[] Jump);

/// <summary>Wordless cries: a buzzing throat, dulled, with a little breath.</summary>
public static class Voices
{
    public static Voice Man { get; } = Human("Man", pitch: 118);

    public static Voice Woman { get; } = Human("Woman", pitch: 215);

    /// <summary>
    /// In the howl the second tone starts at 0.3, while the first fades until 0.45, so the two
    /// blend into one long call. The whimper instead leaves a gap of 0.02 seconds between its
    /// cries.
    /// </summary>
    public static Voice Wolf { get; } = new(
        Response: [Synth.Sound("Wolf growl", Growl(85, 0.6f))],
        Death: [Synth.Sound("Wolf whimper", Howl(900, 620, 0.2f), Howl(760, 330, 0.6f) with { Start = 0.22f })],
        Aggro: [Synth.Echoing("Wolf howl", 0.25f, Howl(330, 520, 0.45f), Howl(520, 400, 0.9f) with { Start = 0.3f })],
        Attack: [Synth.Sound("Wolf snarl", [.. Growl(130, 0.3f), .. Cry(320, 190, 0.16f, start: 0.2f)])],
        Jump: []);

    public static Voice Boar { get; } = new(
        Response: [Synth.Sound("Boar grunt", Growl(70, 0.14f).SelectMany(tone => tone.Repeated(2, 0.2f)))],
        Death: [Synth.Sound("Boar squeal", Cry(820, 300, 0.8f))],
        Aggro: [Synth.Sound("Boar snort", Growl(95, 0.12f).SelectMany(tone => tone.Repeated(4, 0.14f)))],
        Attack: [Synth.Sound("Boar charge", Cry(420, 640, 0.28f))],
        Jump: []);

    public static SoundClip Whinny { get; } = Synth.Sound(
        "Whinny", Cry(880, 430, 0.8f).Select(tone => tone with { Vibrato = 1.6f, VibratoHertz = 13, Volume = tone.Volume / 2 }));

    public static SoundClip Snort { get; } =
        Synth.Sound("Snort",
            new Tone(Wave.Noise, 600, 0.3f, 0.14f) { SlideTo = 300, Attack = 0.03f, Vibrato = 6, VibratoHertz = 25 });

    /// <summary>Speech without words: one syllable at each pitch.</summary>
    public static SoundClip Murmur(string name, params float[] pitches) =>
        Synth.Sound(name, pitches.SelectMany((pitch, i) => Cry(pitch * 1.05f, pitch * 0.95f, 0.17f, start: i * 0.2f)));

    /// <summary>
    /// The pitches are ratios of the speaker's own: at 118 the question rises to about 159 Hz, and
    /// the dying cry falls from about 201 to 77.
    /// </summary>
    static Voice Human(string name, float pitch) => new(
        Response:
        [
            Synth.Sound($"{name} asks", Cry(pitch, pitch * 1.35f, 0.26f)),
            Synth.Sound($"{name} agrees",
            [.. Cry(pitch, pitch * 0.95f, 0.14f), .. Cry(pitch * 1.15f, pitch * 1.25f, 0.2f, 0.17f)]),
        ],
        Death: [Synth.Sound($"{name} dies", Cry(pitch * 1.7f, pitch * 0.65f, 0.85f))],
        Aggro: [Synth.Sound($"{name} shouts", Cry(pitch * 1.5f, pitch * 1.8f, 0.35f))],
        Attack:
        [
            Synth.Sound($"{name} strikes", Cry(pitch * 1.6f, pitch * 1.1f, 0.17f)),
            Synth.Sound($"{name} heaves", Cry(pitch * 1.3f, pitch, 0.22f)),
        ],
        Jump: [Synth.Sound($"{name} jumps", Cry(pitch * 1.1f, pitch * 1.4f, 0.13f))]);

    /// <summary>
    /// The loudness holds from 0.03 seconds until halfway, then fades over the second half.
    /// </summary>
    static Tone[] Cry(float from, float to, float seconds, float start = 0)
    {
        var throat = new Tone(Wave.Saw, from, seconds,
            0.22f)
        { SlideTo = to, Start = start, Attack = 0.03f, Release = seconds / 2 };
        // Both layers copy the throat, so they share start, length and fade. The cut-off rises
        // with the pitch, to 795 Hz for 118, and only the buzz has one.
        return
        [
            throat with { LowPass = 500 + from * 2.5f, Vibrato = 0.25f, VibratoHertz = 7 },
            throat with { Wave = Wave.Noise, Hertz = 1100, SlideTo = 800, Volume = 0.04f, Resonance = 3 },
        ];
    }

    /// <summary>
    /// A waver of three semitones, 28 times a second, replaces the gentle one of Cry in both layers
    /// and makes the rattle.
    /// </summary>
    static Tone[] Growl(float pitch, float seconds) =>
        [.. Cry(pitch, pitch * 0.8f, seconds).Select(tone => tone with { Vibrato = 3, VibratoHertz = 28 })];

    static Tone Howl(float from, float to, float seconds) =>
        new(Wave.Triangle, from, seconds, 0.2f) { SlideTo = to, Attack = seconds / 4, Release = seconds / 2, Vibrato = 0.2f };
}
