/*
 * Checks how chain amounts, given as text in the smallest unit, and Base64 answers of contract
 * views become numbers.
 */
namespace Zuvan.Tests;

public class ChainNumbersTests : GameTest
{
    /// <summary>
    /// Eighteen digits are decimals. Just under 5 is shown as 5.00 but counts as 4, and nine
    /// billion is capped at int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData("0", "0", 0)]
    [InlineData("50000000000000000", "0.050", 0)]
    [InlineData("1234500000000000000", "1.23", 1)]
    [InlineData("4999999999999999999", "5.00", 4)]
    [InlineData("1230000000000000000000", "1,230", 1230)]
    [InlineData("9000000000000000000000000000", "9,000,000,000", int.MaxValue)]
    public void AnAmountIsShownRoundedButCountedRoundedDown(string amount, string shown, int whole)
    {
        Assert.Equal(shown, MultiversxAPI.GetDenominatedToValue(amount, true, 18));
        Assert.Equal(whole, MultiversxAPI.GetDenominatedInt(amount));
    }

    /// <summary>
    /// "AQA=" holds the bytes 1 and 0, so 256. Empty data means 0, unreadable data null.
    /// </summary>
    [Theory]
    [InlineData("""{"returnData":["AQA="]}""", 256)]
    [InlineData("""{"returnData":[""]}""", 0)]
    [InlineData("""{"returnData":[]}""", 0)]
    [InlineData("""{"returnData":["%"]}""", null)]
    [InlineData("""{"returnCode":"user error"}""", null)]
    [InlineData("error", null)]
    public void AViewsAnswerIsOneBigEndianNumber(string answer, int? number) =>
        Assert.Equal(number, DataReturn.Read(answer) is { } data ? (int)MultiversxAPI.Base64ToHexToDecimal(data) : null);
}
