namespace Zuvan.Engine;

/// <summary>A number that each particle draws for itself. A plain number converts to one that never varies.</summary>
public readonly record struct Between(float Min, float Max)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Min, float Max) range) => new(range.Min, range.Max);

    public float At(float t) => float.Lerp(Min, Max, t);
}

/// <summary>Where particles start, around their emitter.</summary>
public enum EmitterShape
{
    /// <summary>In a ball; they fly outwards.</summary>
    Ball,

    /// <summary>On a level disc; they fly up.</summary>
    Disc,

    /// <summary>On a level circle; they fly up.</summary>
    Ring,
}

public enum ParticleFacing
{
    Camera,

    /// <summary>Drawn out along its flight, as a spark or a raindrop is.</summary>
    Flight,

    /// <summary>Lying level, as a ripple or a rune on the ground does.</summary>
    Level,
}

/// <summary>What an emitter gives off. Lengths are metres and scale with its object; times are seconds.</summary>
[Shared]
public sealed record ParticleSettings
{
    /// <summary>How long one round of emitting lasts.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; init; }

    /// <summary>Particles at the start of each round.</summary>
    public int Burst { get; init; }

    public int MostParticles { get; init; } = 1000;
    public EmitterShape Shape { get; init; }
    public float Radius { get; init; }

    /// <summary>How far from up the particles of a disc or ring may fly, in degrees. At 90, those of a ring fly level.</summary>
    public Between Tilt { get; init; }

    public Between Lifetime { get; init; } = 1;
    public Between Speed { get; init; } = 1;
    public Between Size { get; init; } = 0.25f;

    /// <summary>Degrees a second. Particles that spin also start at any angle.</summary>
    public Between Spin { get; init; }

    /// <summary>Downward acceleration; below 0, they rise.</summary>
    public float Gravity { get; init; }

    /// <summary>How quickly they lose their speed: by 63% in one over this many seconds.</summary>
    public float Drag { get; init; }

    /// <summary>Evenly spread over a particle's life.</summary>
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>Multiplies the size, over a life of 0..1.</summary>
    public Curve? Growth { get; init; }

    public ParticleFacing Facing { get; init; }

    /// <summary>They are carried along when the emitter moves, instead of being left behind.</summary>
    public bool Follows { get; init; }

    internal Color ColorAt(float life)
    {
        float place = Maths.Clamp01(life) * (Colors.Length - 1);
        return Colors[(int)place].LerpTo(Colors[Math.Min((int)place + 1, Colors.Length - 1)], place % 1);
    }
}
