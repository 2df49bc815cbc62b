using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>This computer lacks something that the game cannot run without. The message is one line, for the player.</summary>
public sealed class DesktopException(string message) : Exception(message)
{
    internal static DesktopException FromSdl(string problem) => new($"{problem} ({SDL_GetError()?.ReplaceLineEndings(" ")}).");
}
