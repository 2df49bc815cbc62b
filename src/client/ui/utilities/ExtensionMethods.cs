/*
 * Converts and checks strings, and tests an object's layer against a mask.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Zuvan;

public static partial class ExtensionMethods
{
    [GeneratedRegex(@"^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,}\z")]
    private static partial Regex EmailAddress { get; }

    public static string ToTitleCase(this string title)
    {
        TextInfo rules = CultureInfo.CurrentCulture.TextInfo;
        // Lower case comes first, as title casing leaves words in capitals alone: "IRON SWORD"
        // becomes "Iron Sword".
        return rules.ToTitleCase(rules.ToLower(title));
    }

    public static bool IsValidEmail(this string email_address) => EmailAddress.IsMatch(email_address);

    /// <summary>
    /// Throws a FormatException on an odd number of digits or on anything but hex digits.
    /// </summary>
    public static string HexToString(this string hex) => Encoding.Latin1.GetString(Convert.FromHexString(hex));

    /// <summary>
    /// HexToString undoes this up to U+00FF; characters beyond that take more than two digits.
    /// </summary>
    public static string StringToHex(this string str) => string.Concat(str.Select(character => $"{(int)character:x2}"));

    public static bool IsInLayerMask(this SceneObject obj, LayerMask layerMask) => ((1 << obj.Layer) & layerMask.Bits) > 0;
}
