/*
 * Averages the frame rate over a short interval and shows it as coloured text. OnUpdate reads the
 * video settings each frame, blanks the text while the counter is off, and skips frames with no
 * elapsed time, which CountFrame would divide by.
 */
namespace Zuvan;

/// <summary>The frame-rate counter.</summary>
public sealed class UGUIFps : Component
{
    const float PoorRate = 10;
    const float GoodRate = 30;

    static readonly Color poor = new(1, 0, 0), fair = new(1, 0.92156863f, 0.015686275f), good = new(0, 1, 0);

    /// <summary>Shown only while the counter is on.</summary>
    public List<Image> toggleList = [];
    public float updateInterval = 0.5f;
    public string displayFormat = "{0:F1} FPS";
    public Label fpsTextOutput = null!;

    float timeleft;
    float accum;
    int frames;

    protected override void OnStart() => timeleft = updateInterval;

    protected override void OnUpdate()
    {
        bool on = ZuvanSettings.Instance?.GetVideoSettings().fps ?? false;
        foreach (Image image in toggleList)
            image.Enabled = on;
        if (!on)
            fpsTextOutput.Text = "";
        else if (Clock.Delta > 0)
            CountFrame();
    }

    void CountFrame()
    {
        timeleft -= Clock.Delta;
        // At scale 1, a delta of 0.02 adds 50.
        accum += Clock.Scale / Clock.Delta;
        frames++;
        if (timeleft > 0)
            return;

        // This is the mean of the per-frame rates: deltas of 0.01 and 0.04 give (100 + 25) / 2 =
        // 62.5.
        float average = accum / frames;
        fpsTextOutput.Text = string.Format(displayFormat, average);
        // The limits belong to the higher band: exactly 10 is fair and exactly 30 is good.
        fpsTextOutput.Color = average < PoorRate ? poor : average < GoodRate ? fair : good;
        accum = 0;
        frames = 0;
        timeleft = updateInterval;
    }
}
