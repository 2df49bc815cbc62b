/*
 * Supplies messages about the world around the player: weather, time, notices, errors and objects.
 * The samples are fixed values that need no arranging.
 */
namespace Vorlesk.Journeys;

[Recorded("server_time", "zv.weather_sync")]
public sealed class HostileSurroundingsJourney : HostileMessagesJourney
{
    /// <summary>
    /// Keys are numbered from 0 up to num, so one profile means id0 and name0 and no more.
    /// </summary>
    [Sample("zv.weather_Profiles")]
    static Props WeatherProfiles() => new() { ["num"] = 1, ["id0"] = 1, ["name0"] = "Fair" };

    [Sample("players_online_update")]
    static Props PlayersOnline() => new() { ["count"] = 12 };

    [Sample("interactive_object_state")]
    static Props ObjectState() => new() { ["nodeID"] = 1, ["active"] = true, ["state"] = "Open" };

    [Sample("start_interactive_task")]
    static Props Task() => new() { ["intObjId"] = 1, ["length"] = 2f };

    [Sample("announcement", "announcement_special")]
    static Props Announcement() => new() { ["AnnouncementText"] = "The gate is open." };

    [Sample("error_message")]
    static Props Error() => new() { ["ErrorText"] = "The gate is shut." };

    /// <summary>
    /// ErrorText is a number here, whereas error_message carries a sentence under the same key.
    /// </summary>
    [Sample("ability_error")]
    static Props AbilityError() => new() { ["ErrorText"] = 5, ["data"] = "mana" };

    [Sample("logout_timer")]
    static Props LogoutTimer() => new() { ["timer"] = 600 };
}
