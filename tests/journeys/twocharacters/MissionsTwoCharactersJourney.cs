/*
 * Opens the missions window and types a referral code, neither of which may reach the second
 * character.
 */
namespace Vorlesk.Journeys;

public sealed class MissionsTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        UGUIxMissionsMenu.Instance!.Show();
        Leaves(() => UGUIxMissionsMenu.Instance!.serverMissions.Count > 0);
        UGUIReferralMenu.Instance!.referralCodeInput.Text = "THORNWATCH";
        LeavesWord("THORNWATCH");
    }
}
