namespace Vorlesk.StandIn;

public sealed record CurrencyRow(int Id, string Name, int Group, int Position) : Definition(Id)
{
    public string Description { get; init; } = "";
    public long Max { get; init; } = 999_999;

    /// <summary>The next denomination, and how many of this one make one of it.</summary>
    public (int Id, int Amount) ConvertsTo { get; init; } = (-1, 1);
}

public sealed class CurrencyTable() : DefinitionTable<CurrencyRow>("Currency",
[
    new(1, "Gold", Group: 80, Position: 1) { Icon = SampleIcons.Coin },
])
{
    protected override Props Describe(CurrencyRow currency) => new()
    {
        ["name"] = currency.Name,
        ["desc"] = currency.Description,
        ["max"] = currency.Max,
        ["group"] = currency.Group,
        ["pos"] = currency.Position,
        ["convId"] = currency.ConvertsTo.Id,
        ["convAmo"] = currency.ConvertsTo.Amount,
    };
}
