/*
 * Writes out the front-end music as note strings and turns them into clips with Score: a looping
 * title, a loop for loading, and a short chime.
 */
namespace Vorlesk.Content;

/// <summary>What plays before the world: a slow air in D Dorian, and the harp that carries it through a loading screen.</summary>
static class FrontMusic
{
    const string Arpeggios = """
        D3 A3 F4 A3 | C3 G3 E4 G3 | F3 C4 A4 C4 | G2 D3 B3 D3 | D3 A3 F4 A3 | F3 C4 A4 C4 | C3 G3 E4 G3 | D3 A3 D4 A3
        """;

    const string Chords = "D3+A3+F4:4 C3+G3+E4:4 F3+A3+C4:4 G3+B3+D4:4 D3+A3+F4:4 F3+A3+C4:4 C3+G3+E4:4 D3+A3+D4:4";

    const string Air = """
        A4:2 D5 E5 | G5:1.5 F5:0.5 E5:2 | F5 E5:0.5 D5:0.5 C5 A4 | B4:3 -
        A4:1.5 C5:0.5 D5 F5 | A5:2 G5 F5 | E5:1.5 D5:0.5 C5 E5 | D5:3 -
        """;

    /// <summary>
    /// The rest of 32 beats lets the flute's air finish before the horn takes over.
    /// </summary>
    const string HornCall = "-:32 | D4:3 F4 | E4:2 G4:2 | A4:3 F4 | G4:4 | F4:3 D4 | C4:2 F4:2 | G4:2 E4:2 | D4:4";

    /// <summary>
    /// Harp and strings last 32 beats and play twice, which matches the horn's 64. At 80 beats a
    /// minute the loop takes 48 seconds.
    /// </summary>
    public static SoundClip Title { get; } = new Score(beatsPerMinute: 80)
        .Part(Instruments.Harp, Arpeggios, times: 2)
        .Part(Instruments.Strings, Chords, times: 2)
        .Part(Instruments.Flute, Air)
        .Part(Instruments.Horn, HornCall, volume: 0.7f)
        .ToLoop("Title");

    /// <summary>
    /// The first two bars of the title's harp at the same tempo, 8 beats or 6 seconds.
    /// </summary>
    public static SoundClip Journey { get; } =
        new Score(beatsPerMinute: 80).Part(Instruments.Harp, "D3 A3 F4 A3 | C3 G3 E4 G3").ToLoop("Journey");

    public static SoundClip Arrival { get; } =
        new Score(beatsPerMinute: 240).Part(Instruments.Bell, "A4 D5", volume: 0.6f).ToClip("Arrival");
}
