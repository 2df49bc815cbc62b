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
    new(Copper, "Copper", Group: 80, Position: 0) { Icon = Coin("CopperCoin"), ConvertsTo = (2, 100) },
    new(2, "Silver", Group: 80, Position: 1) { Icon = Coin("SilverCoin"), ConvertsTo = (3, 100) },
    new(3, "Gold", Group: 80, Position: 2) { Icon = Coin("GoldCoin") },
    new(Token, "KVR", Group: 538, Position: 0) { Icon = Coin("Token"), Max = 1_000_000_000 },
    new(Crystals, "Crystals", Group: 81, Position: 0) { Icon = Coin("Crystal") },
])
{
    public const int Copper = 1, Crystals = 4, Token = 5;

    /// <summary>The same worth in the smallest coin of its chain, which is what a purse holds.</summary>
    public (int Currency, long Amount) InBase(int currency, long amount) =>
        Rows.FirstOrDefault(row => row.ConvertsTo.Id == currency) is { } smaller
            ? InBase(smaller.Id, amount * smaller.ConvertsTo.Amount)
            : (currency, amount);

    /// <summary>As in "2 Silver 5 Copper", from an amount in the smallest coin of its chain.</summary>
    public string InWords(int currency, long amount)
    {
        CurrencyRow coin = this[currency];
        (long larger, long rest) = coin.ConvertsTo.Id > 0 ? Math.DivRem(amount, coin.ConvertsTo.Amount) : (0, amount);
        return larger == 0 ? $"{rest} {coin.Name}"
            : rest == 0 ? InWords(coin.ConvertsTo.Id, larger)
            : $"{InWords(coin.ConvertsTo.Id, larger)} {rest} {coin.Name}";
    }

    /// <summary>What an amount of coins comes to; 0 for a currency that is no coin.</summary>
    public long InCopper(int id, long amount) => InBase(id, amount) is (Copper, long worth) ? worth : 0;

    static DefinitionIcon Coin(string icon) => DefinitionIcon.Shipped($"Icons/{icon}");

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
