/*
 * Counts updateInterval down by frame time, then reads the lag from NetworkAPI and shows it, so
 * the first reading comes one interval after the start.
 */
namespace Zuvan;

/// <summary>Shows how long messages take to reach the world server.</summary>
public sealed class UGUILag : Component
{
    public Label textOutput = null!;
    public float updateInterval = 0.5f;

    /// <summary>Milliseconds.</summary>
    public int lagLimitGreen = 100, lagLimitYellow = 500;

    float timeleft;

    public void ShowLag(float seconds)
    {
        int lag = Maths.RoundToInt(seconds * 1000);
        textOutput.Text = $"{lag} ms";
        // Both limits are exclusive: with the defaults 99 is green, 100 amber and 500 red.
        textOutput.Color = lag < lagLimitGreen ? Color.Green : lag < lagLimitYellow ? TextColors.Amber : Color.Red;
    }

    protected override void OnStart() => timeleft = updateInterval;

    protected override void OnUpdate()
    {
        timeleft -= Clock.Delta;
        if (timeleft > 0)
            return;
        ShowLag(NetworkAPI.GetLag());
        timeleft = updateInterval;
    }
}
