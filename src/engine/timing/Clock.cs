namespace Zuvan.Engine;

/// <summary>The game's three times: game time, real time and the wall clock. All spans are seconds.</summary>
public static class Clock
{
    /// <summary>The length of a fixed step.</summary>
    public const float FixedDelta = 0.02f;

    /// <summary>Game time: constant within a frame, and always above 0.</summary>
    public static float Now => Game.Current.Time.Now;

    public static float Delta => Game.Current.Time.Delta;

    public static float UnscaledDelta => Game.Current.Time.UnscaledDelta;

    /// <summary>How fast game time runs against real time.</summary>
    public static float Scale
    {
        get => Game.Current.Time.Scale;
        set => Game.Current.Time.Scale = MathF.Max(value, 0);
    }

    public static int Frame => Game.Current.Time.Frame;

    /// <summary>Real time since the game started. Safe from any thread.</summary>
    public static float Real => (float)Game.Current.Time.Real;

    /// <summary>The date and time in the machine's zone. Safe from any thread.</summary>
    public static DateTimeOffset Wall => Game.Current.Platform.Time.GetLocalNow();

    /// <summary>The most frames a second that the host runs; 0 or less for no cap.</summary>
    public static int FrameRateCap
    {
        get => Game.Current.Time.FrameRateCap;
        set => Game.Current.Time.FrameRateCap = value;
    }
}
