/*
 * Makes the clips for hits and spells out of short layered tones, each clip once, when the type is
 * initialised. Blow, Air and Chime shape the layers that recur, and Synth mixes them: Sound stops
 * with the last tone, while Echoing adds 1.5 seconds for the echo. A tone's place in its clip
 * seeds its noise, so reordering layers changes the samples.
 */
namespace Vorlesk.Content;

/// <summary>The noises of blows and spells.</summary>
public static class CombatSounds
{
    public static IReadOnlyList<SoundClip> Blows { get; } = [Blow(150), Blow(175), Blow(130)];

    public static SoundClip Thunk { get; } = Synth.Sound(
        "Thunk", new Tone(Wave.Triangle, 320, 0.09f, 0.25f) { SlideTo = 140 }, new Tone(Wave.String, 95, 0.22f, 0.15f));

    public static SoundClip Rush { get; } = Synth.Sound("Rush", Air(1600, 500, 0.35f, 0.2f));

    public static SoundClip Whirl { get; } = Synth.Sound("Whirl", Air(250, 1900, 0.45f, 0.35f) with { Start = 0.1f });

    /// <summary>
    /// Puffs of 0.13 seconds start every 0.14, so the five stay apart and the last ends at 0.69.
    /// </summary>
    public static SoundClip Spin { get; } = Synth.Sound("Spin", Air(700, 1500, 0.13f, 0.2f).Repeated(5, 0.14f));

    public static SoundClip Rumble { get; } = Synth.Sound(
        "Rumble", new Tone(Wave.Noise, 110, 0.7f, 0.45f) { SlideTo = 50 }, new Tone(Wave.Sine, 70, 0.5f, 0.3f) { SlideTo = 35 });

    public static SoundClip Crack { get; } = Synth.Sound("Crack", new Tone(Wave.Noise, 800, 0.14f, 0.3f) { SlideTo = 180 });

    /// <summary>Swells and ebbs, so that one can follow another.</summary>
    public static SoundClip Gather { get; } = Synth.Sound("Gather",
        new Tone(Wave.Triangle, 220, 0.75f, 0.1f) { SlideTo = 262, Attack = 0.3f, Vibrato = 0.4f, VibratoHertz = 9 },
        Air(1400, 2600, 0.75f, 0.05f) with { Resonance = 6 });

    public static SoundClip Heal { get; } = Chime("Heal", Wave.Sine, 523, 659, 784, 1047);

    public static SoundClip Buff { get; } = Chime("Buff", Wave.Triangle, 294, 440, 587);

    public static SoundClip Barrier { get; } = Synth.Echoing("Barrier", 0.25f,
        new Tone(Wave.Sine, 180, 0.5f, 0.22f) { SlideTo = 540, Attack = 0.1f },
        new Tone(Wave.Sine, 1080, 0.5f, 0.1f) { Start = 0.2f, Vibrato = 0.3f, VibratoHertz = 14 });

    public static SoundClip Flames { get; } = Synth.Sound(
        "Flames", Air(300, 900, 0.9f, 0.35f) with { Attack = 0.08f, Resonance = 0.7f });

    public static SoundClip Blast { get; } = Synth.Sound("Blast",
        new Tone(Wave.Noise, 900, 0.7f, 0.4f) { SlideTo = 120 },
        new Tone(Wave.Sine, 110, 0.35f, 0.35f) { SlideTo = 40 });

    /// <summary>
    /// Five semitones of waver swing the 140 Hz buzz between about 105 and 187.
    /// </summary>
    public static SoundClip Crackle { get; } = Synth.Sound("Crackle",
        [new(Wave.Saw, 140, 0.6f, 0.07f) { Vibrato = 5, VibratoHertz = 45 },
            .. new Tone(Wave.Noise, 5000, 0.03f, 0.14f).Repeated(9, 0.06f)]);

    public static SoundClip Zap { get; } = Synth.Sound(
        "Zap", new Tone(Wave.Saw, 1800, 0.2f, 0.14f) { SlideTo = 120 }, new Tone(Wave.Noise, 4500, 0.15f, 0.2f));

    public static SoundClip Shatter { get; } = Synth.Echoing("Shatter", 0.2f,
        new Tone(Wave.Noise, 3500, 0.3f, 0.2f) { SlideTo = 1200 },
        new Tone(Wave.Sine, 1568, 0.35f, 0.1f),
        new Tone(Wave.Sine, 140, 0.25f, 0.3f) { SlideTo = 60 });

    /// <summary>
    /// Both layers follow the pitch: 150 gives a sine falling to 50 Hz and noise falling from 1650
    /// to 600.
    /// </summary>
    static SoundClip Blow(float pitch) => Synth.Sound("Blow",
        new Tone(Wave.Sine, pitch, 0.16f, 0.4f) { SlideTo = pitch / 3 },
        new Tone(Wave.Noise, pitch * 11, 0.09f, 0.3f) { SlideTo = pitch * 4 });

    /// <summary>
    /// As no release is set, the fade fills what follows the attack, so the loudness peaks midway.
    /// </summary>
    static Tone Air(float from, float to, float seconds, float volume) =>
        new(Wave.Noise, from, seconds, volume) { SlideTo = to, Attack = seconds / 2, Resonance = 1.6f };

    /// <summary>
    /// Notes enter 0.08 seconds apart but last 0.5, so they overlap: four end at 0.74, and the echo
    /// brings the clip to 2.24.
    /// </summary>
    static SoundClip Chime(string name, Wave wave, params float[] pitches) =>
        Synth.Echoing(name, 0.25f, pitches.Select((pitch, i) => new Tone(wave, pitch, 0.5f, 0.13f) { Start = 0.08f * i }));
}
