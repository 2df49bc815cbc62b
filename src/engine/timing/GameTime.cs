namespace Zuvan.Engine;

sealed class GameTime(TimeProvider source)
{
    // After a stall the game slows down rather than leaping ahead.
    const float LongestFrame = 1f / 3;

    readonly long startedAt = source.GetTimestamp();

    // Many timers use 0 for "none", so game time never reads 0.
    double now = 0.001;
    double fixedNow = 0.001;

    public float Now => (float)now;
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public float Scale { get; set; } = 1;
    public int Frame { get; private set; }
    public int FrameRateCap { get; set; } = 30;
    public double Real => source.GetElapsedTime(startedAt).TotalSeconds;

    public void Advance(float elapsedSeconds)
    {
        Frame++;
        UnscaledDelta = Math.Clamp(elapsedSeconds, 1e-5f, LongestFrame);
        Delta = UnscaledDelta * Scale;
        now += Delta;
    }

    public bool BeginFixedStep()
    {
        if (fixedNow + Clock.FixedDelta > now)
            return false;
        fixedNow += Clock.FixedDelta;
        return true;
    }
}
