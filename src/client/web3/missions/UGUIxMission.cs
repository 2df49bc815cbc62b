/*
 * Fills a row from an xMission and sends the claim for it through UGUIxMissionsMenu. UpdateMission
 * has to run first, as it sets the id to claim and whether UpdateTimer may write over the
 * subtitle.
 */
namespace Zuvan;

/// <summary>One mission in the list, which folds up to its title.</summary>
public sealed class UGUIxMission : Component
{
    internal const int OpenSprite = 10, ToDoSprite = 13, DoneSprite = 14;

    const int NoMission = -1;

    public SceneObject largeContent = null!, redDotObj = null!;
    public Label title = null!, subTitle = null!;
    public RowPool<UGUIxMissionRequirement> requirements = null!;
    public RowPool<UGUIxMissionReward> rewards = null!;
    public Button claimButton = null!;

    /// <summary>The subtitle counts down to the end of the epoch.</summary>
    public bool can_expire;

    public int id = NoMission;

    public void UpdateMission(xMission mission, RedDotNotification redDot)
    {
        can_expire = mission.title == "Daily Mission 1";
        id = mission.id;
        Owner.Name = mission.title;
        title.Text = $"<sprite={(mission.claimed ? DoneSprite : OpenSprite)}> {mission.title}";
        subTitle.Text = mission.subTitle;
        requirements.Show(mission.requirements, (line, requirement) => line.Fill(requirement));
        rewards.Show(mission.rewards, (line, reward) => line.Fill(reward));
        // A mission without requirements passes too, since TrueForAll holds for an empty list.
        claimButton.Interactable = mission.requirements.TrueForAll(requirement => requirement.completed);
        claimButton.Owner.Active = redDotObj.Active = !mission.claimed;
        if (!mission.claimed)
            redDot.ShowDot();
    }

    public void UpdateTimer(string timeLeft)
    {
        // UpdateMission puts the mission's own subtitle back, so the menu calls this after each
        // refill.
        if (can_expire)
            subTitle.Text = $"{"Reset in".Translate()} {timeLeft}";
    }

    public void Claim()
    {
        // NoMission has the same number as the menu's DailyRewardId, so an unfilled row would
        // otherwise claim the daily reward.
        if (id != NoMission)
            UGUIxMissionsMenu.SendClaim(id);
    }

    public void Toggle() => largeContent.Active = !largeContent.Active;
}
