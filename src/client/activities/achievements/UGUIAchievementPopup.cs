namespace Zuvan;

/// <summary>The parts of a notice about an achievement. Nothing raises its event, and it would show nothing.</summary>
public sealed class UGUIAchievementPopup : Component
{
    public float time = 1;
    public Image? background;
    public Label? message;

    protected override void OnStart() => this.Listen(ClientEvents.AchievUpdate, () => { });
}
