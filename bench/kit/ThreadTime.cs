using System.Runtime.InteropServices;

namespace Vorlesk.Bench;

/// <summary>
/// The processor time of the current thread. Unlike the time of day, it does not grow while a busy machine lets the thread wait.
/// </summary>
static partial class ThreadTime
{
    const int ThreadClock = 3;

    /// <summary>0 where the system is not Linux.</summary>
    public static double Milliseconds =>
        OperatingSystem.IsLinux() && ReadClock(ThreadClock, out Moment now) == 0 ? now.Seconds * 1e3 + now.Nanoseconds / 1e6 : 0;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment now);

    readonly record struct Moment(long Seconds, long Nanoseconds);
}
