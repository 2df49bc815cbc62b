namespace Zuvan.Engine;

/// <summary>
/// On Windows a file cannot be replaced, and at times not even read, while a virus scanner, a backup or another copy of the game
/// holds it. They seldom take longer than a moment.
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

    /// <summary>Reads a file with the same patience.</summary>
    public static T Outlast<T>(Func<T> read)
    {
        T? contents = default;
        Outlast(() => { contents = read(); });
        return contents!;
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
            catch (Exception e) when (attempt < Attempts && IsHold(e))
            {
                wait(betweenAttempts);
            }
        }
    }

    // What is missing is not held.
    static bool IsHold(Exception e) =>
        e is UnauthorizedAccessException or (IOException and not (FileNotFoundException or DirectoryNotFoundException));
}
