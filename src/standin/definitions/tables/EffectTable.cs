namespace Vorlesk.StandIn;

public sealed record EffectRow(int Id, string Name, string Tooltip) : Definition(Id)
{
    public bool IsBuff { get; init; }
    public bool IsShown { get; init; } = true;
    public int StackLimit { get; init; } = 1;
}

public sealed class EffectTable() : DefinitionTable<EffectRow>("Effect",
[
    new(1, "Regrowth", "Wounds close by themselves.") { Icon = SampleIcons.Leaf, IsBuff = true },
    new(2, "Burning", "Takes fire damage over time.") { Icon = SampleIcons.Flame, StackLimit = 3 },
])
{
    protected override Props Describe(EffectRow effect) => new()
    {
        ["name"] = effect.Name,
        ["tooltip"] = effect.Tooltip,
        ["buff"] = effect.IsBuff,
        ["stackL"] = effect.StackLimit,
        ["stackT"] = false,
        ["aM"] = false,
        ["show"] = effect.IsShown,
    };
}
