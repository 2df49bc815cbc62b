using System.Diagnostics.CodeAnalysis;

namespace Zuvan;

/// <summary>Amounts of the game token, which the chain counts in units of 10^-18.</summary>
public static class TokenAmounts
{
    public const int Decimals = 18;

    public static BigInteger Unit { get; } = BigInteger.Pow(10, Decimals);

    /// <summary>"KVR" on the main network, and "XKVR" on the others.</summary>
    public static string Symbol => (UGUIWalletConnect.Instance?.chainID ?? "1") == "1" ? "KVR" : "XKVR";

    public static bool IsAmount([NotNullWhen(true)] string? digits) => digits is { Length: > 0 } && digits.All(char.IsAsciiDigit);

    /// <exception cref="FormatException">There are no digits, or there is something else.</exception>
    public static BigInteger Parse(string? digits) =>
        IsAmount(digits) ? BigInteger.Parse(digits) : throw new FormatException("Invalid decimal string");

    public static BigInteger FromWhole(BigInteger tokens) => tokens * Unit;

    /// <summary>Rounded down, and at most the largest int.</summary>
    public static int Whole(BigInteger amount) => int.CreateSaturating(amount / Unit);

    /// <summary>With decimals below a hundred tokens.</summary>
    public static string Display(BigInteger amount) => MultiversxAPI.GetDenominatedToValue($"{amount}", true, Decimals);
}
