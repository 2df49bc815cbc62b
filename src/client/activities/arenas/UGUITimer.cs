/*
 * Counts down to a moment on the game clock and shows what remains as text and as a bar. Arena
 * messages and the TimerStart event both end in CountDown, which stores the length and the end;
 * OnUpdate then works out the rest each frame and hides the timer once the end is past. Hiding
 * only makes it transparent, so OnUpdate goes on writing the text and the bar.
 */
namespace Zuvan;

/// <summary>The HUD's countdown, for a match, a duel, or whatever raises its two events.</summary>
public sealed class UGUITimer : Component
{
    public Label countdownText = null!;
    public Slider progress = null!;
    public bool showing;

    /// <summary>The game time at which it ends, and its whole length.</summary>
    float countdown, total;

    /// <summary>
    /// 75.9 gives "1:15" and 60 gives "60". The cast comes before the division, so minutes and
    /// seconds are whole numbers.
    /// </summary>
    public static string TextFor(float seconds) =>
        seconds > 60 ? $"{(int)seconds / 60}:{(int)seconds % 60:00}" : $"{(int)seconds}";

    public void Show() => SetShowing(true);

    public void Hide() => SetShowing(false);

    public void HandleArenaReady(Props props) => Show();

    public void HandleArenaCouldown(Props props) => CountDown(ZuvanTimeTool.ToSeconds(props.Int("setupLength")));

    public void HandleArenaStart(Props props) => CountDown(ZuvanTimeTool.ToSeconds(props.Int("timeLeft")));

    public void HandleArenaEnd(Props props) => Hide();

    protected override void OnStart()
    {
        Hide();
        this.Listen(ClientEvents.TimerStart, OnTimerStart);
        this.Listen(ClientEvents.TimerStop, OnTimerStop);
        this.ListenToServer("arena_ready", HandleArenaReady);
        this.ListenToServer("arena_setup", _ => { });
        this.ListenToServer("arena_countdown", HandleArenaCouldown);
        this.ListenToServer("arena_started", HandleArenaStart);
        this.ListenToServer("arena_end", HandleArenaEnd);
        this.ListenToServer("arena_abilities", _ => { });
    }

    protected override void OnUpdate()
    {
        float remaining = countdown - Clock.Now;
        if (showing && remaining < 0)
            Hide();
        countdownText.Text = remaining > 0 ? TextFor(remaining) : "";
        progress.Owner.Active = remaining > 0;
        // A remainder above 0 means that total is above 0 too, so this can't divide by zero; 15
        // left of 60 gives 0.25.
        if (remaining > 0)
            progress.Value = remaining / total;
    }

    void OnTimerStart(string[] arguments)
    {
        if (float.TryParse(arguments.FirstOrDefault(), out float seconds) && float.IsFinite(seconds))
            CountDown(seconds);
        else
            ZuvanLogger.LogError($"The timer cannot count down from \"{arguments.FirstOrDefault()}\".");
    }

    void OnTimerStop()
    {
        // Clears the end as well, so that the next update empties the text and turns off the bar.
        countdown = 0;
        Hide();
    }

    void CountDown(float seconds)
    {
        total = seconds;
        countdown = Clock.Now + seconds;
        Show();
    }

    void SetShowing(bool shown)
    {
        showing = shown;
        Owner.GetOrAdd<CanvasGroup>().Alpha = shown ? 1 : 0;
    }
}
