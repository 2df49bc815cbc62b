/*
 * Pins down the text helpers for durations, descriptions, e-mail addresses and hexadecimal at
 * their edges.
 */
namespace Zuvan.Tests;

public sealed class TextUtilityTests : GameTest
{
    /// <summary>
    /// 90,061 seconds are 1d 1h 1m 1s, and the fourth unit is dropped. A month counts 30 days and a
    /// year 365: 37 days give 1mo 1w.
    /// </summary>
    [Theory]
    [InlineData(-5, "")]
    [InlineData(0.9f, "")]
    [InlineData(59.9f, "59s")]
    [InlineData(60, "1m")]
    [InlineData(3700, "1h 1m 40s")]
    [InlineData(90_061, "1d 1h 1m")]
    [InlineData(3_196_800, "1mo 1w")]
    [InlineData(31_622_400, "1y 1d")]
    public void DurationsShowTheirThreeLargestUnits(float seconds, string shown) => Assert.Equal(shown, seconds.FormatTimer());

    /// <summary>
    /// Twenty letters, a blank and nineteen letters make exactly 40. A longer word stays whole on
    /// its own line.
    /// </summary>
    [Theory]
    [InlineData("Heals 20%<br>at once [Consumable] (Bound)<br><br>", "Heals 20 at once")]
    [InlineData("aaaaaaaaaaaaaaaaaaaa bbbbbbbbbbbbbbbbbbb c", "aaaaaaaaaaaaaaaaaaaa bbbbbbbbbbbbbbbbbbb<br>c")]
    [InlineData("a bbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbb c", "a<br>bbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbbb<br>c")]
    public void DescriptionsAreCleanedAndWrappedAtForty(string text, string shown) => Assert.Equal(shown, text.TranslateLines());

    [Theory]
    [InlineData("a.b+c@example.info", true)]
    [InlineData("a@example.museum", true)]
    [InlineData("a@example.c", false)]
    [InlineData("a@example.org\n", false)]
    public void AddressesAreCheckedWhole(string address, bool valid) => Assert.Equal(valid, address.IsValidEmail());

    [Fact]
    public void HexHasAtLeastTwoDigitsACharacter() =>
        Assert.Equal(("41420a20ac", "AB\u00e9"), ("AB\n\u20ac".StringToHex(), "4142E9".HexToString()));
}
