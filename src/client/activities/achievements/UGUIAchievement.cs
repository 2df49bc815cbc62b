/*
 * Lists the achievements held by ZuvanAchievements and redraws them when they or the player's
 * title change.
 */
namespace Zuvan;

/// <summary>The achievements window, which is also where a title is chosen.</summary>
public sealed class UGUIAchievement : ZuvanWindow
{
    const int ReservedSlots = 100;

    public RowPool<UGUIAchievementSlot> slots = null!;

    public void UpdateDetails() =>
        slots.Show(ZuvanAchievements.Instance?.achivments ?? [], (slot, achievement) => slot.UpdateInfo(achievement));

    protected override void OnStart()
    {
        slots.Reserve(ReservedSlots);
        this.Listen(ClientEvents.AchievementUpdate, UpdateDetails);
        // The reply arrives as an AchievementUpdate, which redraws the list.
        this.Listen(ClientEvents.LoadingSceneEnd, () => ZuvanAchievements.Instance?.GetAchievementStatus());
        // The slots mark the current title, so a new one changes how they look.
        this.FollowPlayer("title", _ => UpdateDetails());
        Hide();
    }

    protected override void OnShow() => UpdateDetails();
}
