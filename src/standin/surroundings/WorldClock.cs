namespace Vorlesk.StandIn;

/// <summary>
/// Tells whoever enters a scene the time and the weather. Each run begins on a mild evening. The clock runs no faster than a real
/// one, because the sun does not set.
/// </summary>
public sealed class WorldClock : Feature
{
    static readonly string[] profiles = ["Clear", "Overcast", "Rain", "Snow"];

    DateTime origin = new(1204, 6, 14, 19, 10, 0);

    /// <summary>The weather's identifier, from 1. Setting it tells everyone.</summary>
    public int Profile
    {
        get;
        set
        {
            field = value;
            TellEveryone();
        }
    } = 1;

    public static int ProfileCount => profiles.Length;

    /// <summary>Setting it tells everyone.</summary>
    public DateTime Time
    {
        get => origin.AddSeconds(World.Now);
        set
        {
            origin = value.AddSeconds(-World.Now);
            TellEveryone();
        }
    }

    public static void SendProfiles(Player player) => player.Send("zv.weather_Profiles",
        new Props().SetList("num", profiles, (props, i, name) =>
        {
            props[$"id{i}"] = i + 1;
            props[$"name{i}"] = name;
        }));

    protected internal override void OnEntered(Player player) => SendProfiles(player);

    protected internal override void OnSceneEntered(Player player) => Tell(player);

    void TellEveryone() => World.Players.FindAll(player => player.InScene).ForEach(Tell);

    void Tell(Player player)
    {
        // A client sets its clock face and lamps when a minute ends, so it is told the minute's last second.
        DateTime now = Time;
        var time = new Props
        {
            ["day"] = now.Day,
            ["hour"] = now.Hour,
            ["minute"] = now.Minute,
            ["second"] = 59,
            ["worldTimeSpeed"] = 1f,
        };
        player.Send("server_time", time);
        player.Send("zv.weather_sync", new Props(time)
        {
            ["year"] = now.Year,
            ["month"] = now.Month,
            ["resynctime"] = true,
            ["profile"] = profiles[Profile - 1],
            ["temperature"] = 17f,
            ["humidity"] = 0.4f,
            ["windSpeed"] = 2f,
            ["moonPhase"] = 0.5f,
        });
    }
}
