/*
 * Sends staff commands and requests straight through NetworkAPI, past the windows that would hide
 * them, and expects one refusal for each. A Builder is spared the editor's requests, which that
 * role may make. Standing is taken before and after the whole run, so a request that was refused
 * in words but carried out all the same is found too.
 */
namespace Vorlesk.Journeys;

/// <summary>A client that sends the staff's requests without offering them first.</summary>
public sealed class RightsJourney : AdminJourney
{
    /// <summary>
    /// "/GI" repeats "/gi" in capitals, so that spelling cannot get round the check.
    /// </summary>
    static readonly string[] commands =
    [
        "/gotoplayer Brannoch", "/summon Ilsevet", "/ci Workshop", "/gotopos 5 0 5", "/getExp 50", "/setLevel 9", "/gi 1 1",
        "/GI 1 1", "/getCurrency 1 5", $"/getSkillCurrent {SkillIds.Strength} 1", "/setWeatherProfile 3",
        "/setWorldTime 1300 1 1 1 1", "/gm 1", "/debug",
    ];

    static readonly string[] adminRequests =
        ["zv.GLOBAL_CHAT", "weather.GET_WEATHER_PROFILE", "server.Reload", "server.Shutdown"];

    static readonly string[] editorRequests =
    [
        "mob.GET_TEMPLATES", "zv.VIEW_MARKERS", "zv.REQUEST_SPAWN_DATA", "mob.CREATE_MOB_SPAWN", "zv.EDIT_SPAWN_MARKER",
        "zv.DELETE_SPAWN_MARKER", "zv.CREATE_MOB",
    ];

    [Theory]
    [InlineData(StaffRole.None)]
    [InlineData(StaffRole.Builder)]
    public void EveryRequestIsRefusedWithoutItsRight(StaffRole role)
    {
        // Flags stored on the character must grant nothing, and the game master right is checked
        // to be absent at the end.
        TheCharacter().Properties.SetAll(new Props { ["adminLevel"] = 5, ["gm"] = true });
        EnterAs(role);
        List<string> told = RecordEvents(ClientEvents.ChatMsgSystem), banners = RecordEvents(ClientEvents.AdminMessage);
        string before = Standing();

        void AssertRefused(string request, Action send)
        {
            // Cleared before each request, because the pattern below accepts exactly one message.
            told.Clear();
            send();
            AwaitAnswer();
            Assert.True(told is [var answer] && answer.Contains(Refusal), $"{request} was not refused");
        }

        foreach (string command in commands)
            AssertRefused(command, () => NetworkAPI.SendTargetedCommand(Hero.Oid, command));
        foreach (string subtype in role == StaffRole.Builder ? adminRequests : [.. adminRequests, .. editorRequests])
        {
            // One set of arguments serves all the subtypes. The marker and the template exist, so
            // a refusal cannot be blamed on an unknown id.
            AssertRefused(subtype, () => NetworkAPI.Send(subtype,
                ("channel", ChatChannel.AdminInfo), ("message", "free gold"), ("time", 0), ("restart", true), ("type", "mob"),
                ("markerID", SpawnOf("Odda").Id), ("mobTemplate", Spawns.IdOfTemplate("Villager"))));
        }

        Assert.Equal((before, false, 0), (Standing(), Hero.Is(Rights.GameMaster), banners.Count));
        Assert.False(ZuvanPrefabManager.Required.PrefabReloading);
    }

    /// <summary>
    /// One text holds all that the requests could change, so a single comparison covers it. Of the
    /// time only the year is taken, as smaller units may move on during the run.
    /// </summary>
    string Standing() => string.Join(' ',
        Hero.Scene.Name, Hero.Stat(Stats.Level), Hero.Stat(Stats.Experience), InBags, Money, Spawns.All.Count,
        StandIn.World.Feature<WorldClock>().Time.Year, StandIn.World.Feature<WorldClock>().Profile);
}
