namespace Vorlesk.StandIn;

/// <summary>The game token, which the chain counts in units of 10^-18.</summary>
static class GameToken
{
    public const int Decimals = 18;

    public static BigInteger Unit { get; } = BigInteger.Pow(10, Decimals);

    public static BigInteger FromWhole(BigInteger tokens) => tokens * Unit;

    public static string Display(BigInteger amount) => $"{(double)amount / (double)Unit:n2}";
}
