namespace Zuvan.Engine;

/// <summary>One branch of a <see cref="Mixer"/>.</summary>
[Shared]
public sealed class MixerGroup
{
    readonly Mixer mixer;
    readonly MixerGroup? parent;
    (float From, float To, float Start, float Seconds) blend = (1, 1, 0, 0);

    internal MixerGroup(Mixer mixer, MixerGroup? parent, string name, string? parameter)
    {
        this.mixer = mixer;
        this.parent = parent;
        Path = parent is null ? name : $"{parent.Path}/{name}";
        Parameter = parameter;
        mixer.Groups.Add(this);
    }

    public string Path { get; }

    /// <summary>The name under which the mixer sets this group's level.</summary>
    public string? Parameter { get; }

    /// <summary>Decibels.</summary>
    public float Level { get; set; }

    /// <summary>What a sound in this group is multiplied by now, with the groups above it and the snapshot.</summary>
    public float Gain => Mixer.GainOf(Level) * SnapshotGain * (parent?.Gain ?? 1);

    float SnapshotGain =>
        blend.Seconds > 0 ? Maths.Lerp(blend.From, blend.To, (Clock.Real - blend.Start) / blend.Seconds) : blend.To;

    public MixerGroup AddGroup(string name, string? parameter = null) => new(mixer, this, name, parameter);

    internal void BlendTo(float gain, float seconds) => blend = (SnapshotGain, gain, Clock.Real, seconds);
}
