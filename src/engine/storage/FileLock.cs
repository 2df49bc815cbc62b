using System.Diagnostics;

namespace Zuvan.Engine;

/// <summary>
/// A file that stands for the right to do something, which one program has at a time. The system takes it back when that
/// program ends, however it ends.
/// </summary>
public static class FileLock
{
    const string SavingName = "saving.lock";

    // What the system calls a file that is taken: a sharing violation on Windows, EAGAIN on Linux and on macOS.
    static readonly int[] taken = [unchecked((int)0x80070020), 11, 35];

    // More than a save takes on a slow disk, or past a virus scanner. Two at once could cost one copy its changes.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>None while another has it. Fails when the file cannot be written.</summary>
    public static IDisposable? TryTake(string path)
    {
        try
        {
            return File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException e) when (taken.Contains(e.HResult))
        {
            return null;
        }
    }

    /// <summary>
    /// Keeps other copies of the game from saving into this folder until the result is disposed. It is none if that cannot be
    /// had, and then the files can still be written.
    /// </summary>
    public static IDisposable? AwaitSaving(string folder)
    {
        try
        {
            for (long started = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(started) < patience; Thread.Sleep(1))
            {
                if (TryTake(Path.Combine(folder, SavingName)) is { } held)
                    return held;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Whoever writes next finds out by itself, and says what is wrong.
        }

        return null;
    }
}
