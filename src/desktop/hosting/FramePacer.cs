using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>
/// Holds the frame rate by sleeping. Frames are due on a fixed beat, so sleeping too long once does not lower the rate.
/// </summary>
sealed class FramePacer
{
    const ulong NanosecondsPerSecond = 1_000_000_000;

    ulong due;

    public void Wait(int framesPerSecond)
    {
        if (framesPerSecond <= 0)
            return;
        due += NanosecondsPerSecond / (ulong)framesPerSecond;
        ulong now = SDL_GetTicksNS();
        if (due > now)
            SDL_DelayNS(due - now);
        else
            due = now;
    }
}
