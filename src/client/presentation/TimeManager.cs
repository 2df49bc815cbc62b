namespace Zuvan;

/// <summary>The world's time of day.</summary>
public sealed partial class TimeManager : Component
{
    public int hour, minute;

    public static TimeManager? Instance => Singleton<TimeManager>.Instance;
}
