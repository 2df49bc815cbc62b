namespace Vorlesk.Content;

/// <summary>Turns one tone into samples.</summary>
sealed class Oscillator(Tone tone, int seed)
{
    const float Rate = SoundClip.SampleRate;

    // Pitch and loudness change slowly, so they are worked out only this often.
    const int SamplesPerStep = 32;

    readonly Random noise = new(seed);
    float[]? plucked;
    float phase, band, low, dulled;

    /// <summary>What runs past the end of the samples comes round to their beginning, so that a loop has no seam.</summary>
    public void AddTo(float[] samples)
    {
        int at = (int)(tone.Start * Rate) % samples.Length, count = (int)(tone.Seconds * Rate);
        float dulling = tone.LowPass is { } cutOff ? 1 - MathF.Exp(-MathF.Tau * cutOff / Rate) : 1;
        for (int first = 0; first < count; first += SamplesPerStep)
        {
            int end = Math.Min(first + SamplesPerStep, count);
            float step = MathF.Min(HertzAt(first / Rate) / Rate, 0.45f);
            float level = LevelAt(first / Rate), rise = (LevelAt(end / Rate) - level) / (end - first);
            for (int i = first; i < end; i++, level += rise)
            {
                dulled += dulling * (Next(i, step) - dulled);
                samples[at] += dulled * level;
                at = at + 1 < samples.Length ? at + 1 : 0;
            }
        }
    }

    // Rounds off a jump in the wave, which would otherwise fold back as a harsh whine.
    static float Rounding(float phase, float step) =>
        phase < step ? -Squared(1 - phase / step) : phase > 1 - step ? Squared(1 - (1 - phase) / step) : 0;

    static float Squared(float value) => value * value;

    float HertzAt(float time)
    {
        float slide = MathF.Pow((tone.SlideTo ?? tone.Hertz) / tone.Hertz, time / tone.Seconds);
        return tone.Hertz * slide * float.Exp2(tone.Vibrato / 12 * MathF.Sin(MathF.Tau * tone.VibratoHertz * time));
    }

    float LevelAt(float time)
    {
        float swell = Maths.Clamp01(time / tone.Attack);
        float fade = Maths.Clamp01((tone.Seconds - time) / (tone.Release ?? MathF.Max(tone.Seconds - tone.Attack, tone.Attack)));
        return tone.Volume * swell * fade * fade * (tone.Release is null ? fade : 1);
    }

    float Next(int index, float step)
    {
        phase = (phase + step) % 1;
        return tone.Wave switch
        {
            Wave.Sine => MathF.Sin(MathF.Tau * phase),
            Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
            Wave.Square => (phase < 0.5f ? 1 : -1) + Rounding(phase, step) - Rounding((phase + 0.5f) % 1, step),
            Wave.Saw => 2 * phase - 1 - Rounding(phase, step),
            Wave.String => Pluck(index),
            _ => BandOfNoise(step),
        };
    }

    float White() => noise.NextSingle() * 2 - 1;

    // A burst of noise that circles in a delay one period long, and is smoothed a little at each turn.
    float Pluck(int index)
    {
        plucked ??= new float[(int)(tone.Seconds * Rate)];
        float delay = MathF.Max(Rate / tone.Hertz - 0.5f, 2);
        int whole = (int)delay;
        if (index < whole + 2)
            return plucked[index] = 0.3f * White() + 0.7f * (1 - 2f * index / (whole + 1));
        float newer = plucked[index - whole] + plucked[index - whole - 1];
        float older = plucked[index - whole - 1] + plucked[index - whole - 2];
        return plucked[index] = 0.5f * float.Lerp(newer, older, delay - whole);
    }

    // A state-variable band-pass, made up in level so that low and narrow bands are as loud as high and broad ones.
    float BandOfNoise(float step)
    {
        float tuning = MathF.Tan(MathF.PI * step), damping = 1 / tone.Resonance;
        float passed = (band + tuning * (White() - low)) / (1 + tuning * (tuning + damping));
        band = 2 * passed - band;
        low += 2 * tuning * passed;
        return 0.6f * passed * MathF.Sqrt(damping / tuning + Squared(damping));
    }
}
