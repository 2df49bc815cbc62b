/*
 * Turns tax periods, given in hours, and build or payment times, given in seconds, into text for
 * the player. Taxes go through DaysAndHours, while most times in seconds are split by Duration.
 * Units that count 0 are left out, so a short time can give an empty text. A value equal to one
 * unit is as a rule written in the next smaller one.
 */
namespace Zuvan;

/// <summary>How taxes and building times are written.</summary>
public static class ClaimTexts
{
    public const int SecondsInHour = 3600;

    const int SecondsInMinute = 60, HoursInDay = 24, SecondsInDay = HoursInDay * SecondsInHour;

    /// <summary>The terms of a tax, whose two periods are in hours.</summary>
    public static string TaxTerms(int currency, long amount, long interval, long window) => amount < 1
        ? "No tax"
        : $"{Inventory.Required.GetCostString(currency, amount)} per {Period(interval)}. " +
            $"Can be paid {Period(window)} before tax expires";

    public static string TaxQuestion(int currency, long cost, long time)
    {
        (long days, long hours) = DaysAndHours(time);
        string period = Part(days, " days ") + Part(hours, " hour ");
        return $"Do you want to pay land tax of {Inventory.Required.GetCostString(currency, cost)} for {period}?";
    }

    /// <summary>As in "2 days 03:07".</summary>
    public static string TaxClock(float seconds)
    {
        Duration left = Duration.Of(seconds);
        // Below an hour only the minutes are written: 7500 seconds give " 02:05" and 300 give "
        // 05". Exactly 3600 is not yet an hour and gives " 60".
        string clock = left.Hours >= 1 ? $" {left.Hours:00}:{left.Minutes:00}" : left.Minutes >= 1 ? $" {left.Minutes:00}" : "";
        return Part(left.Days, " days") + clock;
    }

    /// <summary>As in "1 day 2 h 5 m".</summary>
    public static string PaidTime(float seconds)
    {
        Duration left = Duration.Of(seconds);
        // 93900 seconds are 1 day, 2 hours and 5 minutes. Seconds are not written, so 45 gives an
        // empty text.
        return Days(left.Days) + Part(left.Hours, " h ") + Part(left.Minutes, " m");
    }

    /// <summary>The caption of a pay button that cannot be used for so many seconds yet.</summary>
    public static string PayWait(float seconds) => Duration.Of(seconds) switch
    {
        { Days: >= 1 and var days } => $"Pay({days}days)",
        { Hours: >= 1 and var hours } => $"Pay({hours}h)",
        { Minutes: >= 1 and var minutes } => $"Pay({minutes}m)",
        { Seconds: >= 1 and var whole } => $"Pay({whole}s)",
        _ => "Pay",
    };

    /// <summary>As in "1 m 30 s ".</summary>
    public static string BuildTime(float total)
    {
        long days = Whole(total, SecondsInDay);
        float rest = total - days * SecondsInDay;
        // The test looks at the total, not at the rest, so after whole days a single hour still
        // counts: 90000 gives "1 day 1 h ", where Duration.Of would give 1 day and 60 minutes.
        long hours = total > SecondsInHour ? (long)(rest / SecondsInHour) : 0;
        rest -= hours * SecondsInHour;
        // Only the hours are taken off for this test. At 3660 exactly 60 remain, which is not more
        // than a minute, so the text is "1 h 60 s ".
        long minutes = total - hours * SecondsInHour > SecondsInMinute ? (long)(rest / SecondsInMinute) : 0;
        long seconds = (long)(rest - minutes * SecondsInMinute);
        return Days(days) + Part(hours, " h ") + Part(minutes, " m ") + Part(seconds, " s ");
    }

    /// <summary>As in "1:02:05", "2:05" or "5".</summary>
    public static string BuildClock(float seconds) => Duration.WithoutDays(seconds) switch
    {
        { Hours: >= 1 } left => $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}",
        { Minutes: >= 1 } left => $"{left.Minutes}:{left.Seconds:00}",
        var left => Part(left.Seconds, ""),
    };

    static string Period(long time)
    {
        (long days, long hours) = DaysAndHours(time);
        return Days(days) + Part(hours, " hour");
    }

    /// <summary>
    /// 24 stays "24 hour", 25 becomes 1 day and 1 hour, and 48 becomes 2 days and 0 hours.
    /// </summary>
    static (long Days, long Hours) DaysAndHours(long hours) => hours > HoursInDay ? Math.DivRem(hours, HoursInDay) : (0, hours);

    static string Days(long days) => Part(days, days == 1 ? " day " : " days ");

    static string Part(long count, string unit) => count >= 1 ? $"{count}{unit}" : "";

    // Exactly one of a unit is still counted in the next smaller one.
    static long Whole(float seconds, int unit) => seconds > unit ? (long)(seconds / unit) : 0;

    /// <summary>
    /// Whole units of a time, with fractions of a second cut off. A negative time gives no days,
    /// hours or minutes, so PayWait then falls through to plain "Pay".
    /// </summary>
    readonly record struct Duration(long Days, long Hours, long Minutes, long Seconds)
    {
        public static Duration Of(float seconds)
        {
            long days = Whole(seconds, SecondsInDay);
            return WithoutDays(seconds - days * SecondsInDay) with { Days = days };
        }

        /// <summary>
        /// Hours are not limited to 24 here: BuildClock writes 90000 seconds as "25:00:00". Exactly
        /// 60 seconds stay 0 minutes and 60 seconds, written as "60".
        /// </summary>
        public static Duration WithoutDays(float seconds)
        {
            long hours = Whole(seconds, SecondsInHour);
            float rest = seconds - hours * SecondsInHour;
            long minutes = Whole(rest, SecondsInMinute);
            return new(0, hours, minutes, (long)(rest - minutes * SecondsInMinute));
        }
    }
}
