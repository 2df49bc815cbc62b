namespace Vorlesk.StandIn;

public sealed record EffectRow(int Id, string Name, string Tooltip) : Definition(Id)
{
    public bool IsBuff { get; init; }
    public int StackLimit { get; init; } = 1;

    // What follows is read only by the stand-in's own rules.
    /// <summary>0 for an effect that lasts until it is removed.</summary>
    public float Seconds { get; init; }

    /// <summary>Health gained each second by each stack; negative for damage.</summary>
    public int Pulse { get; init; }
    public School School { get; init; }
    public int Attack { get; init; }
    public int Defence { get; init; }

    /// <summary>The damage that it absorbs as a shield, and in how many hits at most.</summary>
    public (int Amount, int Hits) Absorbs { get; init; }
}

public sealed class EffectTable() : DefinitionTable<EffectRow>("Effect", SampleEffects.All)
{
    protected override Props Describe(EffectRow effect) => new()
    {
        ["name"] = effect.Name,
        ["tooltip"] = effect.Tooltip,
        ["buff"] = effect.IsBuff,
        ["stackL"] = effect.StackLimit,
        ["stackT"] = false,
        ["aM"] = false,
        ["show"] = true,
    };
}
