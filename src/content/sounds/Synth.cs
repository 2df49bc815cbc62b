namespace Vorlesk.Content;

/// <summary>Makes clips out of tones. The same tones always give the same samples.</summary>
public static class Synth
{
    const float HighestPeak = 0.9f;
    const float EchoSeconds = 1.5f;

    // Delays in samples with no common factor, so that their echoes blur instead of ringing.
    static readonly int[] EchoDelays = [1931, 2357, 2879, 3491];

    /// <summary>A sound as long as its last tone.</summary>
    public static SoundClip Sound(string name, params IEnumerable<Tone> tones) => Echoing(name, echo: 0, tones);

    /// <summary>A sound in a hall, with time for it to die away; an <paramref name="echo"/> of 0.3 is a large room.</summary>
    public static SoundClip Echoing(string name, float echo, params IEnumerable<Tone> tones)
    {
        Tone[] layers = [.. tones];
        return Clip(name, layers.Max(tone => tone.End) + (echo > 0 ? EchoSeconds : 0), echo, layers);
    }

    /// <summary>A sound without a seam: tones and echoes that run past its end are heard at its beginning.</summary>
    public static SoundClip Loop(string name, float seconds, float echo, params IEnumerable<Tone> tones) =>
        Clip(name, seconds, echo, [.. tones]);

    static SoundClip Clip(string name, float seconds, float echo, Tone[] tones) => new(name, seconds, samples =>
    {
        for (int i = 0; i < tones.Length; i++)
            new Oscillator(tones[i], seed: i).AddTo(samples);
        if (echo > 0)
            AddEcho(samples, echo);
        KeepInRange(samples);
    });

    static void AddEcho(float[] samples, float amount)
    {
        const float Brightness = 0.5f;

        float[] dry = [.. samples];
        int tail = (int)(EchoSeconds * SoundClip.SampleRate);
        foreach (int delay in EchoDelays)
        {
            // Down to a thousandth by the end of the tail.
            float feedback = MathF.Pow(0.001f, (float)delay / tail), dulled = 0;
            float[] line = new float[delay];
            for (int i = 0; i < dry.Length + tail; i++)
            {
                dulled += Brightness * (line[i % delay] - dulled);
                line[i % delay] = (i < dry.Length ? dry[i] : 0) + dulled * feedback;
                samples[i % samples.Length] += dulled * amount / 2;
            }
        }
    }

    static void KeepInRange(float[] samples)
    {
        float peak = MathF.Max(samples.Max(), -samples.Min());
        if (peak <= HighestPeak)
            return;
        foreach (ref float sample in samples.AsSpan())
            sample *= HighestPeak / peak;
    }
}
