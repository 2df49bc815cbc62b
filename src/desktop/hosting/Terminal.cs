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
    /// What a Linux desktop gives to the programs that it starts: nothing, its journal or its own log. A script that starts one
    /// reads a pipe or a file.
    /// </summary>
    static bool GoesUnread => Console.IsInputRedirected && new FileInfo("/proc/self/fd/2").LinkTarget is { } output
        && (output == "/dev/null" || output.StartsWith("socket:") || output.EndsWith("/.xsession-errors"));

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

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
