/*
 * Shows the wheel of fate window and names one recorded update.
 */
namespace Vorlesk.Journeys;

[Recorded("wheel_of_fate_update")]
public sealed class HostileWheelJourney : HostileMessagesJourney
{
    protected override void Arrange() => Scenes.Find<UGUIWheelOfFate>()!.Show();
}
