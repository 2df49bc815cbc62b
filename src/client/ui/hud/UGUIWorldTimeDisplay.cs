/*
 * Writes hour and minute in two digits, 7 and 5 as 07:05, at the start and on each
 * WorldTimeUpdate; without a TimeManager it shows 00:00.
 */
namespace Zuvan;

public sealed class UGUIWorldTimeDisplay : Component
{
    /// <summary>With none, the label of the widget's own object.</summary>
    public Label? timeText;

    public void UpdateTimeDisplay() =>
        timeText?.Text = $"{TimeManager.Instance?.hour ?? 0:00}:{TimeManager.Instance?.minute ?? 0:00}";

    protected override void OnStart()
    {
        timeText ??= Get<Label>();
        UpdateTimeDisplay();
        this.Listen(ClientEvents.WorldTimeUpdate, UpdateTimeDisplay);
    }
}
