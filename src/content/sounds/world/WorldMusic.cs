/*
 * Writes the tunes as scores and the background air as seamless loops. The parts of a score all
 * begin together and do not wait for each other, so their beats must add up: in Thornwick the harp
 * and bass play 24 beats three times, and the flute rests for 24 and plays 48, which makes 72 for
 * each. Tunes ring out at their end, while Synth.Loop carries what overruns back to the beginning.
 */
namespace Vorlesk.Content;

/// <summary>The tunes of the two worlds, and the air behind them.</summary>
static class WorldMusic
{
    /// <summary>
    /// The gusts take their length and spacing from this, but the chirps have fixed starts of up to
    /// 13 seconds.
    /// </summary>
    const float AirSeconds = 16;

    /// <summary>A waltz in G.</summary>
    public static SoundClip Thornwick { get; } = new Score(beatsPerMinute: 104)
        .Part(Instruments.Harp, "G3 B3 D4 | E3 G3 B3 | C3 G3 E4 | D3 A3 F#4 | G3 B3 D4 | C3 G3 E4 | D3 A3 F#4 | G3 D4 G4",
            times: 3)
        .Part(Instruments.Bass, "G2:3 E2:3 C2:3 D2:3 G2:3 C2:3 D2:3 G2:3", volume: 0.7f, times: 3)
        .Part(Instruments.Flute, "-:24 | B4:2 D5 | G5:1.5 F#5:0.5 E5 | E5 C5 E5 | D5:3 | B4:2 D5 | E5 G5 E5 | D5 C5 A4 | G4:3 | "
            + "D5:2 G5 | B5:1.5 A5:0.5 G5 | G5 E5 C5 | A4:2 D5 | B4 D5 G5 | E5:2 C5 | A4 B4 A4 | G4:3")
        .ToClip("Thornwick");

    /// <summary>A slow air in D.</summary>
    public static SoundClip Homeward { get; } = new Score(beatsPerMinute: 76)
        .Part(Instruments.Strings, "D3+A3+F#4:4 B2+F#3+D4:4 G2+D3+B3:4 A2+E3+C#4:4", times: 3)
        .Part(Instruments.Harp, "D3 A3 D4 F#4 | B2 F#3 B3 D4 | G2 D3 G3 B3 | A2 E3 A3 C#4", volume: 0.8f, times: 3)
        .Part(Instruments.Horn,
            "-:16 | F#4:2 A4 F#4 | D4:3 F#4 | G4:2 B4 G4 | E4:4 | F#4 A4 D5:2 | B4:3 F#4 | G4 F#4 E4 D4 | E4:2 C#4:2 | D4:4",
            0.6f)
        .ToClip("Homeward");

    /// <summary>
    /// At 60 beats a minute a beat is a second, and all three parts last 32.
    /// </summary>
    public static SoundClip AmongThePines { get; } = new Score(beatsPerMinute: 60)
        .Part(Instruments.Strings, "A2+E3+C4:4 F2+C3+A3:4 D3+A3+F4:4 E2+B2+G3:4", times: 2)
        .Part(Instruments.Bell, "E5:3 C5 | A4:4 | F5:2 D5:2 | B4:4 | A5:2 E5 C5 | C5:3 A4 | D5:2 F5:2 | E5:4", volume: 0.6f)
        .Part(Instruments.Drum, "A1:3.5 A1:0.5", volume: 0.35f, times: 8)
        .ToClip("Among the pines", echo: 0.45f);

    public static SoundClip Birdsong { get; } = Synth.Loop("Birdsong", AirSeconds, echo: 0.15f,
        [.. Gusts(0.025f), .. Chirps(1, 3400, 3), .. Chirps(5.5f, 2700, 2), .. Chirps(8.2f, 4000, 5), .. Chirps(13, 3100, 2)]);

    public static SoundClip Wind { get; } = Synth.Loop("Wind", AirSeconds, echo: 0, Gusts(0.06f));

    /// <summary>
    /// Gusts of 8 seconds start at 0, 4, 8 and 12. The last wraps round to cover the first 4
    /// seconds, so two always overlap and the seam is not heard.
    /// </summary>
    static IEnumerable<Tone> Gusts(float volume) =>
        new Tone(Wave.Noise, 320, AirSeconds / 2, volume) { SlideTo = 560, Attack = 3.5f }.Repeated(4, AirSeconds / 4);

    static IEnumerable<Tone> Chirps(float start, float hertz, int times) =>
        new Tone(Wave.Sine, hertz, 0.08f, 0.025f) { Start = start, SlideTo = hertz * 1.25f, Attack = 0.015f }.Repeated(times,
            0.13f);
}
