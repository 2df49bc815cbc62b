/*
 * Makes the clips for steps, hooves, weapons and bites from tones that mostly last under a third
 * of a second. Hoof and Swing turn a few numbers into a whole clip, and the other clips list their
 * layers themselves. Synth mixes the layers, and the longest one sets the length.
 */
namespace Vorlesk.Content;

/// <summary>The noises of feet and weapons.</summary>
public static class FigureSounds
{
    public static SoundClip Boot { get; } = Synth.Sound(
        "Boot", new Tone(Wave.Sine, 110, 0.08f, 0.16f) { SlideTo = 60 },
            new Tone(Wave.Noise, 1300, 0.1f, 0.07f) { SlideTo = 600 });

    public static SoundClip Paw { get; } = Synth.Sound("Paw", new Tone(Wave.Noise, 700, 0.07f, 0.05f) { SlideTo = 350 });

    public static SoundClip ForeHoof { get; } = Hoof("Fore hoof", 330);

    public static SoundClip HindHoof { get; } = Hoof("Hind hoof", 250);

    /// <summary>One for each blow of the combo; the last is the heaviest.</summary>
    public static IReadOnlyList<SoundClip> Swings { get; } =
        [Swing(600, 2400, 0.2f), Swing(2200, 700, 0.2f), Swing(1100, 3000, 0.14f), Swing(300, 1500, 0.32f)];

    public static SoundClip Bite { get; } = Synth.Sound("Bite", new Tone(Wave.Noise, 2200, 0.05f, 0.25f).Repeated(2, 0.06f));

    public static SoundClip Bowstring { get; } = Synth.Sound(
        "Bowstring", new Tone(Wave.String, 150, 0.3f, 0.35f), new Tone(Wave.Noise, 3000, 0.2f, 0.1f) { SlideTo = 1200 });

    public static SoundClip Bolt { get; } = Synth.Echoing("Bolt", 0.15f,
        new Tone(Wave.Sine, 420, 0.3f, 0.2f) { SlideTo = 1300, Vibrato = 1, VibratoHertz = 30 },
        new Tone(Wave.Noise, 1500, 0.3f, 0.1f) { SlideTo = 5000, Attack = 0.08f });

    /// <summary>
    /// The upper sine is 1.51 times the lower, not a whole multiple, so the two ring like metal
    /// rather than as one note.
    /// </summary>
    public static SoundClip Pick { get; } = Synth.Sound(
        "Pick", new Tone(Wave.Sine, 1900, 0.22f, 0.15f), new Tone(Wave.Sine, 2870, 0.1f, 0.08f),
            new Tone(Wave.Noise, 900, 0.09f, 0.25f));

    /// <summary>
    /// The knocks start at 0 and 0.07 and end at 0.12, over a single scuff of noise.
    /// </summary>
    static SoundClip Hoof(string name, float pitch) => Synth.Sound(name,
        [.. new Tone(Wave.Sine, pitch, 0.05f, 0.16f) { SlideTo = pitch / 2 }.Repeated(2, 0.07f),
            new(Wave.Noise, 900, 0.1f, 0.06f)]);

    /// <summary>
    /// The swell takes half the length, so a swing of 0.2 seconds is loudest at 0.1.
    /// </summary>
    static SoundClip Swing(float from, float to, float seconds) =>
        Synth.Sound("Swing", new Tone(Wave.Noise, from, seconds, 0.3f) { SlideTo = to, Attack = seconds / 2, Resonance = 1.6f });
}
