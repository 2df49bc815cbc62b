/*
 * Pairs names with clips and hands the pairs to the audio managers of items and of characters. The
 * item entries are made once and kept, while the elder's murmurs are made anew at each call of
 * OfNpcs. The names are looked up from elsewhere as plain text, so renaming one here means
 * renaming it there too.
 */
namespace Vorlesk.Content;

/// <summary>The sounds that item definitions and dialogues ask for by name.</summary>
static class NamedSoundLists
{
    static readonly AudioEntry[] items =
    [
        new("metal", Clink("Metal", 1250), Clink("Metal", 1480)),
        new("coins", Synth.Sound("Coins", Ring(3300, 0.12f).SelectMany(tone => tone.Repeated(4, 0.055f)))),
        new("glass", Synth.Sound("Glass", Ring(2500, 0.3f))),
        new("wood", Synth.Sound("Wood", new Tone(Wave.Triangle, 310, 0.07f, 0.3f) { SlideTo = 220 }.Repeated(2, 0.08f))),
        new("cloth", Synth.Sound("Cloth", new Tone(Wave.Noise, 1800, 0.2f, 0.14f) { SlideTo = 900, Attack = 0.06f })),
        new("stone", Synth.Sound("Stone", new Tone(Wave.Noise, 700, 0.08f, 0.25f) { Resonance = 3 }.Repeated(2, 0.06f))),
        new("drink", Synth.Sound("Drink",
        new Tone(Wave.Sine, 240, 0.11f, 0.25f) { SlideTo = 520, Attack = 0.02f }.Repeated(3, 0.19f))),
        new("thud", Synth.Sound("Thud", new Tone(Wave.Sine, 130, 0.16f, 0.35f) { SlideTo = 55 },
        new Tone(Wave.Noise, 500, 0.1f, 0.1f))),
        new("shatter", Synth.Sound("Shatter", [new(Wave.Noise, 4200, 0.35f, 0.22f) { SlideTo = 1500 }, .. Ring(1700, 0.25f)])),
    ];

    /// <summary>
    /// The spread fills a new collection, so adding to the manager's own leaves this array as it
    /// is.
    /// </summary>
    public static void OfItems(ZuvanInventoryAudioManager manager) => manager.audio = [.. items];

    public static void OfNpcs(ZuvanNpcAudioManager manager) => manager.audio =
    [
        new("greeting_male", Voices.Man.Response),
        new("greeting_female", Voices.Woman.Response),
        new("elder_question", Voices.Murmur("Elder asks", 98, 104, 96, 92, 108, 124)),
        new("elder_tale", Voices.Murmur("Elder tells", 112, 104, 108, 96, 102, 110, 98, 92, 84)),
        new("elder_farewell", Voices.Murmur("Elder parts", 116, 102, 86)),
    ];

    static SoundClip Clink(string name, float hertz) =>
        Synth.Sound(name, [.. Ring(hertz, 0.25f), new(Wave.Noise, 3500, 0.05f, 0.1f)]);

    /// <summary>
    /// The upper tone lies at 1.53 times the lower and lasts half as long, so the strike starts
    /// bright and clangs, then leaves one clear pitch.
    /// </summary>
    static Tone[] Ring(float hertz, float seconds) =>
        [new(Wave.Sine, hertz, seconds, 0.12f), new(Wave.Sine, hertz * 1.53f, seconds / 2, 0.07f)];
}
