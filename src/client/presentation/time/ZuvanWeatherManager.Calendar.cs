/*
 * Runs the world clock on the client between the server's syncs. Each fixed step adds time to
 * second, carries it up through the larger units and, inside the world, builds wTime and announces
 * the calendar. SyncClock steers those steps: it takes the server's speed, measures how far this
 * clock is off, and either jumps to the told time or leaves the gap in timeDiff, from which
 * CatchUpFactor picks a rate.
 */
namespace Zuvan;

// The calendar. It makes up for a small drift by running a little faster or slower, and jumps only for a large one.
public sealed partial class ZuvanWeatherManager
{
    // Both in real seconds.
    const float LargestDriftMadeUp = 300;
    const float LargestDriftCounted = 20;

    /// <summary>World seconds to a real one.</summary>
    public float worldTimeSpeed = 1;

    /// <summary>Hours from universal time. Only the error log shows it.</summary>
    public int zoneDiff;

    float second;
    bool firstSync = true, resynctime = true;

    public int Year { get; private set; } = 1;
    public int Month { get; private set; } = 1;
    public int Day { get; private set; } = 1;
    public int Hour { get; private set; }
    public int Minute { get; private set; }

    /// <summary>World seconds by which the server was ahead at the last sync.</summary>
    public float timeDiff { get; private set; }

    public DateTime wTime { get; private set; }

    /// <summary>
    /// Nothing wears timeDiff down between syncs, so a rate holds until the next one. At speed 1, a
    /// clock 10 seconds behind runs at 1.15, and one only 1 second off runs at 1.
    /// </summary>
    float CatchUpFactor =>
        timeDiff > 16 * worldTimeSpeed ? 1.3f
        : timeDiff > 8 * worldTimeSpeed ? 1.15f
        : timeDiff > 2 * worldTimeSpeed ? 1.05f
        : timeDiff < -16 * worldTimeSpeed ? 0.7f
        : timeDiff < -8 * worldTimeSpeed ? 0.85f
        : timeDiff < -2 * worldTimeSpeed ? 0.95f
        : 1;

    Moment Now
    {
        get => new(Year, Month, Day, Hour, Minute, second);
        set => (Year, Month, Day, Hour, Minute, second) = value;
    }

    string[]? calendarTexts;
    Moment calendarMinute;

    protected override void OnFixedUpdate()
    {
        second += worldTimeSpeed * Clock.FixedDelta * CatchUpFactor;
        CarryTime();
        CarryDate();
        Now = new(Math.Max(Year, 1), Math.Max(Month, 1), Math.Max(Day, 1), Math.Max(Hour, 0), Math.Max(Minute, 0),
            MathF.Max(second, 0));
        if (apioff)
            return;
        BuildDate();

        // Raised fifty times a second, so its texts are made only when they change.
        Moment minute = Now with { Second = 0 };
        // The profile stands last, hence [^1]. Handlers get the same array again until the minute
        // or the profile changes.
        if (calendarTexts is null || calendarTexts[^1] != profile || calendarMinute != minute)
            calendarTexts = [$"{Minute}", $"{Hour}", $"{Day}", $"{Month}", $"{Year}", profile];
        calendarMinute = minute;
        ZuvanEventSystem.DispatchEvent(ClientEvents.WorldTimeUpdateWapi, calendarTexts);
    }

    void SyncClock(Props props)
    {
        var told = new Moment(props.Int("year", 1), props.Int("month", 1), props.Int("day", 1),
            props.Int("hour", 0), props.Int("minute", 0), props.Int("second", 0));
        worldTimeSpeed = props.Float("worldTimeSpeed", worldTimeSpeed);
        // A jump here makes the drift below 0, so no catching up follows it. firstSync forces the
        // jump even when the message says false.
        if (props.Bool("resynctime", resynctime) || firstSync)
            Now = told;
        firstSync = resynctime = false;
        ZuvanLogger.LogDebugMessage($"Weather Got Time  {told.Year} - {told.Month} - {told.Day} {told.Hour} : {told.Minute}");

        // With 10:02:05 told and 10:01:50 here, this gives 60 * 1 + (5 - 50) = 15 world seconds,
        // which at speed 1 means a factor of 1.15.
        double drift = 60 * (told.Minutes - Now.Minutes) + ((double)told.Second - second);
        if (Math.Abs(drift) > LargestDriftMadeUp * worldTimeSpeed)
        {
            Now = told;
            drift = 0;
        }

        // Math.Clamp throws when its lower bound is above the upper one, as a negative speed would
        // make it without MathF.Abs.
        float limit = LargestDriftCounted * MathF.Abs(worldTimeSpeed);
        timeDiff = (float)Math.Clamp(drift, -limit, limit);
    }

    void CarryTime()
    {
        if (second >= 60)
        {
            Minute = Minute + (int)(second / 60);
            second = second % 60;
        }

        // BuildDate rounds, and DateTime takes no second 60. So 59.7 carries its minute early and
        // leaves -0.3, which OnFixedUpdate then raises to 0.
        if (Maths.RoundToInt(second) == 60)
        {
            Minute = Minute + 1;
            second = second - 60;
        }

        if (Minute > 59)
        {
            Hour = Hour + Minute / 60;
            Minute = Minute % 60;
        }

        if (Hour > 23)
        {
            Day = Day + Hour / 24;
            Hour = Hour % 24;
        }
    }

    /// <summary>The world has no leap years.</summary>
    void CarryDate()
    {
        if (Month == 2 && Day > 28)
        {
            Month = 3;
            Day = Day - 28;
        }

        if (Month is 1 or 3 or 5 or 7 or 8 or 10 or 12 && Day > 31)
        {
            Month = Month + 1;
            Day = Day - 31;
        }

        if (Month is 4 or 6 or 9 or 11 && Day > 30)
        {
            Month = Month + 1;
            Day = Day - 30;
        }

        // Has to follow the month steps: day 32 of December is by now day 1 of month 13, and
        // becomes 1 January of the next year.
        if (Month > 12)
        {
            Year = Year + 1;
            Month = Month - 12;
        }
    }

    void BuildDate()
    {
        // A date that DateTime refuses, such as one in year 10000, leaves wTime at its last value,
        // and the calendar event still goes out.
        try
        {
            wTime = new(Year, Month, Day, Hour, Minute, Maths.RoundToInt(second));
        }
        catch (ArgumentOutOfRangeException e)
        {
            string zone = zoneDiff == 0 ? "Z" : $"{zoneDiff:+00;-00}:00";
            Log.Error($"DateTime Parse Error >{Year:0000}-{Month:00}-{Day:00}T{Hour:00}:{Minute:00}:{(int)second:00}{zone}" +
                $"<{timeDiff} {e.Message}");
        }
    }

    readonly record struct Moment(int Year, int Month, int Day, int Hour, int Minute, float Second)
    {
        /// <summary>Drift is measured in months of 30 days.</summary>
        public long Minutes => Minute + 60L * Hour + 1440L * Day + 43200L * Month + 518400L * Year;
    }
}
