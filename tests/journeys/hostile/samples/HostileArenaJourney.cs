/*
 * Supplies arena messages for the journey that its base class runs. Arrange shows the arena list
 * and then pushes the message that SetUp builds from an actual ArenaMatch, while the other samples
 * are written out by hand.
 */
namespace Vorlesk.Journeys;

[Recorded("Arena_List")]
public sealed class HostileArenaJourney : HostileMessagesJourney
{
    protected override void Arrange()
    {
        Scenes.Find<UGUIArenaList>()!.Show();
        Push("arena_setup", SetUp());
    }

    [Sample("arena_countdown", "arena_started")]
    static Props Times() => new() { ["setupLength"] = 5000, ["timeLeft"] = 60_000 };

    [Sample("arena_setup")]
    Props SetUp() => new ArenaMatch(ArenaRow.All[0], Hero, [], [Wolf]).SetUpMessage();

    [Sample("Arena_stat_update", "Arena_teamstat_update")]
    Props Statistic() => new() { ["stat"] = "kill", ["player"] = HeroOid, ["team"] = 0, ["score"] = 2 };
}
