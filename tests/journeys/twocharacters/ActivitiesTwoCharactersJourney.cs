/*
 * Fills the first character's session with pass, feat, wheel and arena state, and hands Leaves a
 * condition for each trace of it.
 */
namespace Vorlesk.Journeys;

public sealed class ActivitiesTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        // The values 4, 7 and 9 differ, so each condition below can be met only by its own figure.
        Hero.Saved<VipPass>().Level = 4;
        Hero.Saved<Feats>().Kills = 7;
        Hero.Saved<WheelStanding>().Rolls = 9;
        ZuvanVip.Instance!.GetVipStatus();
        ZuvanAchievements.Instance!.GetAchievementStatus();
        Scenes.Find<UGUIWheelOfFate>()!.Show();
        Scenes.Find<UGUIArenaList>()!.Show();
        Push("arena_setup", new ArenaMatch(ArenaRow.All[0], Hero, [], []).SetUpMessage());

        Leaves(() => ZuvanVip.Instance.GetLevel == 4);
        Leaves(() => ZuvanAchievements.Instance.achivments.Exists(achievement => achievement.value == 7));
        Leaves(() => NpcInteraction.Instance!.wheelOfFateTotalRolls == 9);
        Leaves(() => Arena.Instance!.InArena);
        LeavesWord("Proving Bout");
        LeavesWord("Blue team");
    }
}
