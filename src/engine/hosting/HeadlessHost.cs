namespace Zuvan.Engine;

/// <summary>Runs a game without a window, one frame at a time, on a clock that moves only when stepped.</summary>
public sealed class HeadlessHost : IDisposable
{
    public HeadlessHost(string dataFolder)
    {
        Platform = new HeadlessPlatform(dataFolder);
        Game = new Game(Platform);
        Dice.Seed(1);
    }

    /// <summary>Raised before the clock moves: the place to let other threads catch up.</summary>
    public event Action? BeforeFrame;

    public event Action? AfterFrame;

    public Game Game { get; }

    public HeadlessPlatform Platform { get; }

    public InputQueue Input => Game.InputQueue;

    public float FrameSeconds { get; set; } = 1f / 30;

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            BeforeFrame?.Invoke();
            Platform.Time.Advance(TimeSpan.FromSeconds(FrameSeconds));
            Game.RunFrame(FrameSeconds);
            AfterFrame?.Invoke();
        }
    }

    public void StepSeconds(float seconds) => Step((int)MathF.Ceiling(seconds / FrameSeconds - 1e-3f));

    /// <summary>Steps until the condition holds; false when it still does not after that much game time.</summary>
    public bool StepUntil(Func<bool> condition, float withinSeconds = 10)
    {
        for (float passed = 0; !condition(); passed += FrameSeconds)
        {
            if (passed >= withinSeconds)
                return false;
            Step();
        }

        return true;
    }

    public void Dispose() => Game.Dispose();
}
