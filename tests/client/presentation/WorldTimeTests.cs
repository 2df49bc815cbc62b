/*
 * Checks the clocks of the client: the weather manager's calendar, the time manager's day, and the
 * switch between day and night looks. Server messages set the time, frames move it on, and the
 * tests read the clock's fields, the announced events or the changed materials. The managers are
 * kept across scene loads, since some effects appear only once a world scene is there.
 */
namespace Zuvan.Tests;

public sealed class WorldTimeTests : ClientTest
{
    [Theory]
    [InlineData(10, 10)]
    [InlineData(30, 20)]
    [InlineData(-3, -3)]
    [InlineData(400, 0)]
    public void ASmallDriftIsMeasuredExactlyEvenInAFarYearAndALargeOneSetsTheClock(int ahead, float expected)
    {
        ZuvanWeatherManager weather = Started<ZuvanWeatherManager>();
        // Counted in seconds from year 1, this date lies near 1.6e11, where neighbouring floats
        // are 16384 apart. A difference of ten seconds therefore survives only if it is taken
        // before rounding to a float.
        var start = new DateTime(5000, 3, 10, 12, 0, 0);
        Sync(start);
        Sync(start.AddSeconds(ahead));

        // A drift of 30 is capped at 20. One of 400 leaves no difference, because the clock itself
        // jumps from 12:00:00 to 12:06:40, which is why the minute is then 6.
        Assert.Equal(expected, weather.timeDiff);
        Assert.Equal(expected == 0 ? 6 : 0, weather.Minute);
    }

    [Theory]
    [InlineData("2024-01-31", "0|0|1|2|2024|")]
    [InlineData("2024-02-28", "0|0|1|3|2024|")]
    [InlineData("2024-04-30", "0|0|1|5|2024|")]
    [InlineData("2024-12-31", "0|0|1|1|2025|")]
    public void TheCalendarTurnsAtTheEndOfEachMonthAndIsAnnouncedOnlyInTheWorld(string lastDay, string announced)
    {
        Started<ZuvanWeatherManager>();
        List<string> heard = Heard("WORLD_TIME_UPDATE_WAPI");
        // Gives the last second of the day, such as 23:59:59 on 31 January, so one second of play
        // turns the month.
        Sync(DateTime.Parse(lastDay).AddDays(1).AddSeconds(-1));
        StepSeconds(1);
        // The turn has happened by now, but no world scene is loaded, so nothing may have been
        // announced yet.
        Assert.Empty(heard);

        Scenes.Load("Valley");
        StepSeconds(0.2f);
        Assert.Equal(announced, heard[^1]);
    }

    [Fact]
    public void TheClockIgnoresHalfAMessageCarriesWholeHoursAndHandsTheTimeOverOnce()
    {
        TimeManager time = Started<TimeManager>();
        Sundial dial = Spawn<Sundial>();
        dial.Owner.Name = "Dial";
        time.receiverName = "Dial";
        // A message with the hour alone is dropped as a whole, so the hour stays 0.
        Receive(Extension("server_time", new() { ["hour"] = 5 }));
        Assert.Equal(0, time.hour);

        Receive(Extension("server_time",
            new() { ["day"] = 4, ["hour"] = 23, ["minute"] = 5, ["second"] = 0, ["worldTimeSpeed"] = 60 * 60 * 60f }));
        // At this speed the clock leaps from 23:05 into day 5. It is then stopped, so that the
        // hour stays the same while the dial is watched for seven seconds and must be told just
        // once.
        StepUntil(() => time.day == 5);
        time.worldTimeSpeed = 0;
        StepSeconds(7);
        Assert.Equal([time.hour], dial.Hours);
    }

    [Fact]
    public void ASceneThatWasThereBeforeTheNightManagerFollowsItAndOnlyOneCameraLosesTheFog()
    {
        var wall = new Material(Shader.Lit);
        Spawn<NightMode>(look =>
        {
            look.affect_material = true;
            look.materials = [wall];
        });
        // The look starts while there is no manager, so it must pick up the night when the manager
        // appears later.
        Step();
        NightModeManager night = Started<NightModeManager>();
        Step();
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f, 0.5f), wall.Color);
        night.Toggle();
        Assert.Equal((Color.White, "false"), (wall.Color, Preferences.GetText("night_mode", "")));

        Camera map = Started<NoFog>(owner => owner.Add<Camera>()).Require<Camera>();
        // Fog is settled afresh for each camera about to draw: off for the one with the component,
        // and back on for the next.
        Camera.AboutToDraw.Raise(map);
        Assert.False(Atmosphere.Current.Fog);
        Camera.AboutToDraw.Raise(Spawn<Camera>());
        Assert.True(Atmosphere.Current.Fog);
    }

    static void Sync(DateTime time) => Receive(Extension("zv.weather_sync", new()
    {
        ["year"] = time.Year,
        ["month"] = time.Month,
        ["day"] = time.Day,
        ["hour"] = time.Hour,
        ["minute"] = time.Minute,
        ["second"] = time.Second,
    }));

    /// <summary>
    /// Spawns a component that outlives scene loads, and steps once so that it has started before
    /// the test goes on. Anything it needs beside it must be added through the callback, which runs
    /// before that step.
    /// </summary>
    T Started<T>(Action<SceneObject>? fit = null)
        where T : Component, new()
    {
        T component = Spawn<T>();
        component.Owner.KeepAcrossScenes();
        fit?.Invoke(component.Owner);
        Step();
        return component;
    }

    /// <summary>
    /// Nothing calls SetHour directly here: the clock finds the object by its receiver name and
    /// hands the hour over.
    /// </summary>
    sealed class Sundial : Component
    {
        public List<int> Hours { get; } = [];

        public void SetHour(int hour) => Hours.Add(hour);
    }
}
