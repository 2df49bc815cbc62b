/*
 * Shows the missions menu and names one recorded state request.
 */
namespace Vorlesk.Journeys;

[Recorded(UGUIWeb3Operations.StateRequest)]
public sealed class HostileMissionsJourney : HostileMessagesJourney
{
    protected override void Arrange() => UGUIxMissionsMenu.Instance!.Show();
}
