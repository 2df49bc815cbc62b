/*
 * Checks how build and tax times are worded, at the values where a larger unit comes in.
 */
namespace Zuvan.Tests;

public sealed class ClaimTextsTests
{
    /// <summary>
    /// Exactly 60 seconds, 60 minutes or 24 hours stay in the smaller unit. 93901 is 1 day 2:05:01,
    /// which the bar shows as 26 hours.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "", "", "", "Pay")]
    [InlineData(60, "60", "", "", "Pay(60s)")]
    [InlineData(125, "2:05", " 02", "2 m", "Pay(2m)")]
    [InlineData(3600, "60:00", " 60", "60 m", "Pay(60m)")]
    [InlineData(3725, "1:02:05", " 01:02", "1 h 2 m", "Pay(1h)")]
    [InlineData(86400, "24:00:00", " 24:00", "24 h ", "Pay(24h)")]
    [InlineData(93901, "26:05:01", "1 days 02:05", "1 day 2 h 5 m", "Pay(1days)")]
    public void AUnitIsCountedOnlyAboveOneOfIt(float seconds, string bar, string window, string list, string button)
    {
        Assert.Equal(bar, ClaimTexts.BuildClock(seconds));
        Assert.Equal(window, ClaimTexts.TaxClock(seconds));
        Assert.Equal(list, ClaimTexts.PaidTime(seconds));
        Assert.Equal(button, ClaimTexts.PayWait(seconds));
    }

    /// <summary>
    /// The space after the last unit is part of the result.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(90, "1 m 30 s ")]
    [InlineData(3600, "60 m ")]
    [InlineData(86400, "24 h ")]
    [InlineData(180000, "2 days 2 h ")]
    public void ABuildTimeLeavesOutItsEmptyParts(float seconds, string text) => Assert.Equal(text, ClaimTexts.BuildTime(seconds));
}
