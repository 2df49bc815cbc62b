namespace Zuvan.Engine;

/// <summary>
/// On Windows a file cannot be replaced while a virus scanner or a backup holds it open. They seldom take longer than a moment.
/// </summary>
public static class HeldFile
{
    const int Attempts = 21;

    static readonly TimeSpan betweenAttempts = TimeSpan.FromMilliseconds(50);

    /// <summary>Makes a change to a file, if need be again and again for about a second.</summary>
    public static void Outlast(Action change)
    {
        if (OperatingSystem.IsWindows())
            Outlast(change, Thread.Sleep);
        else
            change();
    }

    /// <summary>The same on any system, with a way to wait.</summary>
    public static void Outlast(Action change, Action<TimeSpan> wait)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                change();
                return;
            }
            catch (Exception e) when (attempt < Attempts && e is IOException or UnauthorizedAccessException)
            {
                wait(betweenAttempts);
            }
        }
    }
}
