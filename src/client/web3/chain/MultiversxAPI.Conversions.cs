using System.Text;
using Dornwix;

namespace Zuvan;

// The forms in which the chain takes and gives texts and numbers, and those in which the player sees amounts.
public sealed partial class MultiversxAPI
{
    public static string StringToHex(string input) => input.StringToHex();

    /// <summary>Lower case, with an even number of digits. Zero is the empty text.</summary>
    /// <exception cref="FormatException">The text holds anything but digits.</exception>
    public static string DecimalToHexadecimal(string decimalString) =>
        TokenAmounts.Parse(decimalString) is { IsZero: false } number
            ? Convert.ToHexStringLower(number.ToByteArray(isUnsigned: true, isBigEndian: true))
            : "";

    public static BigInteger hexadecimalToDecimal(string? hex) => (hex ?? "").Replace("0X", "").Replace(" ", "").Aggregate(
        BigInteger.Zero,
        (sum, digit) => sum * 16 + (char.IsAsciiHexDigit(digit) ? Convert.ToInt32($"{digit}", 16) : digit - '0'));

    public static BigInteger Base64ToHexToDecimal(DataReturn data) => hexadecimalToDecimal(Convert.ToHexString(FirstValue(data)));

    public static string Base64ToString(DataReturn data) => Encoding.UTF8.GetString(FirstValue(data));

    /// <summary>
    /// An amount in smallest units as tokens. With decimals, it has two after any leading zeros, and none from 100 on;
    /// without, it is rounded down.
    /// </summary>
    public static string GetDenominatedToValue(string value, bool with_decimals, int decimals_count)
    {
        if (value == "0" || !with_decimals)
            return $"{TokenAmounts.Parse(value) / BigInteger.Pow(10, decimals_count)}";
        int wholeDigits = value.Length - decimals_count;
        int shown = wholeDigits >= 3 ? 0 : 2 + Math.Max(-wholeDigits, 0);
        return double.Parse($"{TokenAmounts.Parse(value)}e-{decimals_count}").ToString($"n{shown}");
    }

    /// <summary>The whole tokens of an amount in smallest units.</summary>
    public static int GetDenominatedInt(string stringValue) => TokenAmounts.Whole(TokenAmounts.Parse(stringValue));

    /// <summary>Such as "(0.60$)". Empty for no tokens, and while their price is not known.</summary>
    public static string getUsdValue(float token_amount)
    {
        float price = UGUIWeb3Inventory.Instance?.GetTokenPrice() ?? 0;
        if (token_amount <= 0 || price <= 0)
            return "";
        float dollars = price * token_amount;
        return dollars < 10 ? $"({dollars:n2}$)" : $"({dollars:n0}$)";
    }

    static byte[] FirstValue(DataReturn data) => Convert.FromBase64String(data.returnData?.FirstOrDefault() ?? "");
}
