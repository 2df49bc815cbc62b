/*
 * A routine started with the widget pings the host, waits one interval and passes a finished
 * result to ProcessPing. That stores the sample, picks the figure to show and has UpdateUI write
 * the label and colour.
 */
namespace Zuvan;

/// <summary>Shows the round trip to the master server's host. It stays blank where the host cannot be pinged.</summary>
public sealed class UGUIPing : Component
{
    const float FastBelow = 70, FairBelow = 150, SlowBelow = 300;

    public float updateInterval = 2;
    public string displayFormat = "{0:F0}ms";
    public Label text_display = null!;
    public Image signal = null!;
    public Color high_speed, medium_speed, low_speed, disconnect;

    readonly int[] pingTimes = new int[4];
    int currentIndex;
    float medie_ping = 20;

    public IEnumerator<Wait> StartPing(string ip)
    {
        Wait interval = Wait.Seconds(updateInterval);
        while (true)
        {
            Task<int?> ping = Game.Current.Platform.Ping(ip);
            // The wait is also the ping's time limit: a later or failed reply is skipped, and the
            // last figure stays.
            yield return interval;
            if (ping is { IsCompletedSuccessfully: true, Result: { } milliseconds })
                ProcessPing(milliseconds);
        }
    }

    /// <summary>Every fourth sample shows the mean of the last four.</summary>
    public void ProcessPing(int milliseconds)
    {
        pingTimes[currentIndex] = milliseconds;
        currentIndex = (currentIndex + 1) % pingTimes.Length;
        // The index is back at 0 after each fourth sample. Samples of 40, 60, 80 and 100 show 40,
        // 60, 80 and then their mean, 70, which is no longer below FastBelow and gets
        // medium_speed.
        medie_ping = currentIndex == 0 ? (float)pingTimes.Average() : milliseconds;
        UpdateUI();
    }

    public void UpdateUI()
    {
        text_display.Text = string.Format(null, displayFormat, medie_ping);
        signal.Color = medie_ping switch
        {
            < FastBelow => high_speed,
            < FairBelow => medium_speed,
            < SlowBelow => low_speed,
            _ => disconnect,
        };
    }

    protected override void OnStart()
    {
        if (ClientAPI.Instance is { } client)
            StartRoutine(StartPing(client.masterServer));
    }
}
