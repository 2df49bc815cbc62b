/*
 * Redraws the badge from ZuvanVip on every update and on each VipUpdate, and asks the server for
 * the status once a scene has loaded. The label's text doubles as the memory of the last level
 * drawn, which is how a change of level is noticed.
 */
namespace Zuvan;

/// <summary>The badge with the player's VIP level. It greys when a timed level has run out.</summary>
public sealed class UGUIVip : HoveredElement
{
    static readonly Color runOut = new(0.5f, 0.5f, 0.5f, 1);

    /// <summary>By level.</summary>
    public Sprite[] backgrounds = [];

    public Image background = null!;
    public Label level = null!;
    public bool showZeroLevel;

    bool started;

    public void UpdateDisplay()
    {
        if (ZuvanVip.Instance is not { } vip)
            return;
        string text = vip.GetLevel.ToString();
        // The first draw has no earlier level to compare with, so it raises no event.
        if (started && level.Text != text)
            ZuvanEventSystem.DispatchEvent(ClientEvents.VipLevelup);
        started = true;
        level.Text = text;
        if (vip.GetLevel >= 0 && vip.GetLevel < backgrounds.Length)
            background.Sprite = backgrounds[vip.GetLevel];
        level.Enabled = background.Enabled = vip.GetLevel != 0 || showZeroLevel;
        // With a time of 0 there is no limit, so GetTimeElapsed is not consulted.
        background.Color = vip.GetTime == 0 || vip.GetTimeElapsed > Clock.Now ? Color.White : runOut;
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.VipUpdate, UpdateDisplay);
        this.Listen(ClientEvents.LoadingSceneEnd, () => ZuvanVip.Instance?.GetVipStatus());
    }

    protected override void OnUpdate() => UpdateDisplay();
}
