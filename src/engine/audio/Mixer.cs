namespace Zuvan.Engine;

/// <summary>A tree of groups that sources play through, each with a level in decibels that a named parameter sets.</summary>
public sealed class Mixer : Asset
{
    /// <summary>This level and all below it are silence.</summary>
    public const float Silence = -80;

    const float Loudest = 20;

    public Mixer(string? masterParameter = null) => Master = new MixerGroup(this, parent: null, "Master", masterParameter);

    public MixerGroup Master { get; }

    internal List<MixerGroup> Groups { get; } = [];

    public static float GainOf(float decibels) => decibels > Silence ? MathF.Pow(10, MathF.Min(decibels, Loudest) / 20) : 0;

    /// <summary>The first group whose path, such as "Master/SFX", holds the name; none when there is no such group.</summary>
    public MixerGroup? FindGroup(string name) => Groups.Find(group => group.Path.Contains(name));

    /// <summary>False for an unknown parameter.</summary>
    public bool SetLevel(string parameter, float decibels)
    {
        MixerGroup? group = GroupOf(parameter);
        group?.Level = decibels;
        return group is not null;
    }

    /// <summary>None for an unknown parameter.</summary>
    public float? GetLevel(string parameter) => GroupOf(parameter)?.Level;

    /// <summary>
    /// A state in which these groups are louder or quieter by so many decibels, and the others are at their levels.
    /// </summary>
    public MixerSnapshot Snapshot(params (MixerGroup Group, float Decibels)[] changes) => new(this, changes);

    MixerGroup? GroupOf(string parameter) => Groups.Find(group => group.Parameter == parameter);
}

/// <summary>A state of a mixer. It acts on top of the groups' levels, so it never overrules the player's volumes.</summary>
[Shared]
public sealed class MixerSnapshot
{
    readonly Mixer mixer;
    readonly Dictionary<MixerGroup, float> changes;

    internal MixerSnapshot(Mixer mixer, (MixerGroup, float)[] changes)
    {
        this.mixer = mixer;
        this.changes = changes.ToDictionary();
    }

    /// <summary>Moves the mixer from where it is to this state, over real time.</summary>
    public void BlendIn(float seconds)
    {
        foreach (MixerGroup group in mixer.Groups)
            group.BlendTo(Mixer.GainOf(changes.GetValueOrDefault(group)), seconds);
    }
}
