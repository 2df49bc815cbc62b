using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>
/// The terminal that the program was started from. On Windows a program with windows has none of its own, and has to ask for
/// the one that it may have been started from.
/// </summary>
public static partial class Terminal
{
    const int ParentProcess = -1;

    static bool IsMissing => Console.OpenStandardError() == Stream.Null;

    /// <summary>
    /// A Linux desktop gives its log, its journal or nothing to the programs that it starts. A script may give nothing too, and
    /// another launcher a socket, and neither can close a box. So those count only with a sign of a start from the desktop.
    /// </summary>
    static bool GoesUnread => Console.IsInputRedirected && new FileInfo("/proc/self/fd/2").LinkTarget is { } output
        && (output.EndsWith("/.xsession-errors") || (IsFromMenu && (output == "/dev/null" || output.StartsWith("socket:"))));

    /// <summary>The last variable reaches whatever the program starts in turn, so it says which process is meant.</summary>
    static bool IsFromMenu => Has("DESKTOP_STARTUP_ID") || Has("XDG_ACTIVATION_TOKEN")
        || Environment.GetEnvironmentVariable("GIO_LAUNCHED_DESKTOP_FILE_PID") == $"{Environment.ProcessId}";

    /// <summary>Call it before anything is written. Output that goes to a file or another program stays there.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows() && IsMissing && Console.OpenStandardOutput() == Stream.Null)
            AttachConsole(ParentProcess);
    }

    /// <summary>Where nobody would read it, shows the message in a box and waits until that is closed.</summary>
    public static unsafe void ShowInstead(string title, string message)
    {
        if (IsMissing || GoesUnread)
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
    }

    static bool Has(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
