namespace Vorlesk.Content;

/// <summary>The tones that make one note, held for so many seconds. They may ring on after it.</summary>
public delegate Tone[] Instrument(float hertz, float seconds);

/// <summary>The game's small highland band. Their levels are balanced against each other.</summary>
public static class Instruments
{
    public static Tone[] Harp(float hertz, float seconds) => [new(Wave.String, hertz, seconds + 1.6f, 0.3f) { LowPass = 3000 }];

    public static Tone[] Flute(float hertz, float seconds)
    {
        var body = new Tone(Wave.Sine, hertz, seconds + 0.1f, 0.18f) { Attack = 0.06f, Release = 0.18f, Vibrato = 0.1f };
        return
        [
            body,
            body with { Hertz = hertz * 2, Volume = 0.04f },
            body with { Wave = Wave.Noise, Hertz = hertz * 2, Volume = 0.012f, Resonance = 5 },
        ];
    }

    public static Tone[] Horn(float hertz, float seconds) =>
        [new(Wave.Saw, hertz, seconds + 0.1f, 0.2f) { Attack = 0.05f, Release = 0.2f, LowPass = hertz * 2.5f, Vibrato = 0.05f }];

    /// <summary>Two players a little out of tune with each other, for slow chords.</summary>
    public static Tone[] Strings(float hertz, float seconds)
    {
        var first = new Tone(Wave.Saw, hertz * 0.998f, seconds + 0.6f, 0.04f) { Attack = 0.5f, Release = 0.9f, LowPass = 700 };
        return [first, first with { Hertz = hertz * 1.002f, Vibrato = 0.06f }];
    }

    public static Tone[] Bass(float hertz, float seconds) =>
        [new(Wave.Triangle, hertz, seconds + 0.1f, 0.2f) { Attack = 0.015f, Release = seconds * 0.7f, LowPass = 600 }];

    /// <summary>A bell's overtones are no multiples of its note, and the higher ones die first.</summary>
    public static Tone[] Bell(float hertz, float seconds) =>
    [
        new(Wave.Sine, hertz, seconds + 1.5f, 0.22f),
        new(Wave.Sine, hertz * 2.76f, 0.9f, 0.08f),
        new(Wave.Sine, hertz * 5.4f, 0.35f, 0.03f),
    ];

    public static Tone[] Drum(float hertz, float seconds) =>
    [
        new(Wave.Sine, hertz * 1.6f, MathF.Min(seconds + 0.15f, 0.45f), 0.4f) { SlideTo = hertz * 0.7f },
        new(Wave.Noise, hertz * 8, 0.07f, 0.1f),
    ];
}
