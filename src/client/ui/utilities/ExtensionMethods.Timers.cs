/*
 * Formats a span of seconds by taking out one unit after another and passing on the remainder, so
 * the table must run from the largest unit to the smallest.
 */
namespace Zuvan;

public static partial class ExtensionMethods
{
    const int MostTimerUnits = 3;

    static readonly (float Seconds, string Suffix)[] TimerUnits =
        [(31_536_000, "y"), (2_592_000, "mo"), (604_800, "w"), (86_400, "d"), (3600, "h"), (60, "m"), (1, "s")];

    /// <summary>The three largest units, as in "1h 1m 40s"; empty below one second.</summary>
    public static string FormatTimer(this float seconds)
    {
        List<string> parts = [];
        foreach (var (length, suffix) in TimerUnits)
        {
            float count = MathF.Floor(seconds / length);
            if (count > 0)
                parts.Add($"{count}{suffix}");
            seconds %= length;
        }

        // Units at zero take no place: 86,461 seconds give "1d 1m 1s".
        return string.Join(' ', parts.Take(MostTimerUnits));
    }
}
