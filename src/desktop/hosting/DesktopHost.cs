using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>Runs a game in a window. Make it, run it and dispose of it on the program's main thread.</summary>
public sealed class DesktopHost : IDisposable
{
    // It is shown once it has its place.
    const SDL_WindowFlags WindowFlags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE
        | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    // Nothing paces a minimised window, not even vertical sync.
    const int UnseenFrameRate = 30;

    readonly GlWindow window;
    readonly DesktopPlatform platform;
    readonly EventPump events;
    readonly FrameRenderer renderer;
    readonly SoundDevice sound;
    readonly FramePacer pacer = new();

    /// <summary><paramref name="log"/> hears the game's log from its first line.</summary>
    /// <exception cref="DesktopException">There is no display, or no OpenGL 3.3.</exception>
    public DesktopHost(string title, string dataFolder, Action<LogLine>? log = null)
    {
        window = new GlWindow(title, DesktopPlatform.FirstSize, WindowFlags);
        var pointer = new DesktopPointer(window);
        platform = new DesktopPlatform(window, pointer, dataFolder);
        Game = new Game(platform);
        if (log is not null)
            Log.Listen(log);
        events = new EventPump(Game, platform, pointer);
        renderer = new FrameRenderer(window.Gl);
        sound = new SoundDevice();
    }

    public Game Game { get; }

    /// <inheritdoc cref="WindowIcon.Set"/>
    public unsafe void SetIcon(IEnumerable<Texture> pictures) => WindowIcon.Set(window.Handle, pictures);

    /// <summary>Runs frames until the window is closed or the game is asked to quit.</summary>
    public void Run()
    {
        long last = Stopwatch.GetTimestamp();
        while (!Game.QuitRequested)
        {
            events.Pump();
            long now = Stopwatch.GetTimestamp();
            Game.RunFrame((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;

            bool seen = !platform.IsMinimised;
            if (seen)
                Draw();
            pacer.Wait(seen ? Clock.FrameRateCap : UnseenFrameRate);
        }
    }

    /// <summary>The game goes first, so that its teardown still has a window and can free what it drew with.</summary>
    public void Dispose()
    {
        Game.Dispose();
        sound.Dispose();
        renderer.Dispose();
        platform.Dispose();
        window.Dispose();
        SDL_Quit();
    }

    void Draw()
    {
        try
        {
            renderer.Draw(new FrameTarget(Framebuffer: 0, platform.ScreenSize.Width, platform.ScreenSize.Height));
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        window.Present();
    }
}
