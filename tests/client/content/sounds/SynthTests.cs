/*
 * Measures synthesised sound by its samples instead of comparing it with stored audio. Each test
 * prepares a clip and then looks at loudness, at the first and last samples, or at Strength, which
 * tells how much of one frequency a stretch contains.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class SynthTests
{
    const int Rate = SoundClip.SampleRate;

    [Theory]
    [InlineData(Wave.Sine)]
    [InlineData(Wave.Triangle)]
    [InlineData(Wave.Square)]
    [InlineData(Wave.Saw)]
    [InlineData(Wave.String)]
    public async Task AToneIsInTuneAndBeginsAndEndsInSilence(Wave wave)
    {
        float[] samples = await Synth.Sound("Note", new Tone(wave, 440, 0.5f)).Prepare();

        // The search covers 200 to 899 Hz, so a tone that is an octave too high or too low would
        // be caught as well.
        Assert.Equal(440, Enumerable.Range(200, 700).MaxBy(hertz => Strength(samples, hertz)));
        Assert.All([samples[0], samples[^1]], sample => Assert.Equal(0, sample, 1e-3f));
    }

    [Theory]
    [InlineData(80, 0.8f)]
    [InlineData(1000, 10)]
    [InlineData(12000, 0.5f)]
    public async Task NoiseIsAboutAsLoudInAnyBand(float hertz, float resonance)
    {
        float[] samples =
            await Synth.Sound("Air", new Tone(Wave.Noise, hertz, 1, 0.3f) { Release = 0.01f, Resonance = resonance }).Prepare();

        // This is the root mean square, and its bounds allow a factor of two between the bands.
        Assert.InRange(Math.Sqrt(samples.Average(sample => sample * sample)), 0.07, 0.14);
    }

    [Fact]
    public async Task AScorePlacesItsNotesAndLoopsInRangeWithoutASeam()
    {
        // A beat lasts 0.5 s, so the flute's four beats played twice fill 4 s. Bb4 (466 Hz) sounds
        // from 0.25 to 1 s, and C#5 (554 Hz) sounds again from 3 s.
        SoundClip clip = new Score(beatsPerMinute: 120)
            .Part(Instruments.Flute, "-:0.5 Bb4:1.5 | C#5+E5:2", volume: 8, times: 2)
            .Part(Instruments.Bell, "-:7 A3")
            .ToLoop("Tune");
        float[] samples = await clip.Prepare();

        Assert.Equal(4, clip.Length);
        Assert.True(Strength(samples[(Rate / 4)..Rate], 466) > 10 * Strength(samples[(Rate / 4)..Rate], 554));
        Assert.True(Strength(samples[(3 * Rate)..], 554) > 10 * Strength(samples[(3 * Rate)..], 466));
        Assert.InRange(samples.Max(MathF.Abs), 0.5f, 1);
        // A line through the last two samples must lead on to the first: after 0.10 and 0.12 it
        // expects about 0.14. A jump there would click at each repeat.
        Assert.Equal(2 * samples[^1] - samples[^2], samples[0], 0.02f);
        Assert.Throws<FormatException>(() => new Score(60).Part(Instruments.Harp, "H4"));
    }

    /// <summary>
    /// Correlates the samples with a rotating unit vector. Parts at that frequency add up while
    /// others largely cancel, and taking the magnitude makes the phase irrelevant. The result grows
    /// with the number of samples, so compare only stretches of equal length.
    /// </summary>
    static double Strength(float[] samples, int hertz)
    {
        Complex sum = 0;
        for (int i = 0; i < samples.Length; i++)
            sum += Complex.FromPolarCoordinates(samples[i], Math.Tau * hertz * i / Rate);
        return sum.Magnitude;
    }
}
