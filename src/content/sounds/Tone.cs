namespace Vorlesk.Content;

public enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,

    /// <summary>A plucked string, whose brightness dies away by itself. It cannot slide.</summary>
    String,

    /// <summary>Noise around the tone's frequency: low is a rumble, middling a rush of air, high a hiss.</summary>
    Noise,
}

/// <summary>One layer of a sound. It swells for its attack, and fades to silence over the last part of its length.</summary>
public sealed record Tone(Wave Wave, float Hertz, float Seconds, float Volume = 0.5f)
{
    /// <summary>Seconds into the sound at which it begins.</summary>
    public float Start { get; init; }

    /// <summary>The frequency that it has slid to by its end.</summary>
    public float? SlideTo { get; init; }

    public float Attack { get; init; } = 0.004f;

    /// <summary>The seconds that it takes to fade. By default all that follows the attack, like something struck.</summary>
    public float? Release { get; init; }

    /// <summary>Dulls what lies above this frequency.</summary>
    public float? LowPass { get; init; }

    /// <summary>How far the pitch wavers, in semitones.</summary>
    public float Vibrato { get; init; }

    public float VibratoHertz { get; init; } = 5;

    /// <summary>For noise: 0.5 is broad, 10 almost a whistle.</summary>
    public float Resonance { get; init; } = 0.8f;

    public float End => Start + Seconds;

    /// <summary>The same tone several times over, as for a trill or a rattle.</summary>
    public IEnumerable<Tone> Repeated(int times, float everySeconds) =>
        Enumerable.Range(0, times).Select(i => this with { Start = Start + i * everySeconds });
}
