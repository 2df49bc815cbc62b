/*
 * Draws the progress of one claim object by counting on from the server's last figures.
 * setClaimObject binds the object and places the bar; the routine begun in OnStart calls
 * UpdateProgressBar, which copies the object's times and redraws, and then shows or hides the
 * canvas.
 */
namespace Zuvan;

/// <summary>On a canvas over a claim object: shows how far its building has got, also between the server's words.</summary>
public sealed class ZuvanProgressBar : Component
{
    const float Interval = 0.1f, Milliseconds = 1000;

    public Image fillImage = null!;
    public Label fillText = null!, timeText = null!;
    public float renderDistance = 50;

    /// <summary>Seconds of work: done as of <see cref="lastBuildTimeUpdate"/>, and needed.</summary>
    float value = 1, valueMax = 1;

    float speed = 1, lastBuildTimeUpdate;

    [Transient]
    ClaimObject? cObject;

    public void setClaimObject(ClaimObject co)
    {
        cObject = co;
        Owner.Position = co.Owner.Position + co.positionProgressBar;
    }

    public void updateProgress() => UpdateProgressBar();

    public void UpdateProgressBar()
    {
        if (cObject.Alive)
        {
            value = cObject.currentTime / Milliseconds;
            valueMax = cObject.totalTime / Milliseconds;
            lastBuildTimeUpdate = cObject.lastBuildTimeUpdate;
            speed = cObject.timeSpeed;
        }

        // A total of 0 cannot be divided by, and equal times mean that no work is left. The fill
        // and the texts then stay as they were.
        if (valueMax == 0 || value == valueMax)
            return;
        // With 20 of 60 seconds done, a speed of 2 and 5 seconds gone by, this gives 30: the bar
        // is half full and 15 seconds remain.
        float done = value + (Clock.Now - lastBuildTimeUpdate) * speed;
        fillImage.FillAmount = done / valueMax;
        fillText.Text = $"{value} / {valueMax}";
        timeText.Text = speed == 0 ? "Infinity" : ClaimTexts.BuildClock((valueMax - done) / speed);
    }

    protected override void OnStart() => StartRoutine(Overhead.WithCamera(Interval, camera =>
    {
        UpdateProgressBar();
        bool shows = value != valueMax && Vector3.Distance(Owner.Position, camera.Position) < renderDistance;
        Get<Canvas>()?.Enabled = shows;
        if (shows)
            Owner.Rotation = camera.Rotation;
    }));
}
