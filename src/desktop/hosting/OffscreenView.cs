using SDL;
using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>
/// Draws a headless game through the real renderer, at the size of its screen. It needs a display but shows nothing on it.
/// Each game gets a view of its own and uses it on its main thread; the views of different games take turns.
/// </summary>
public sealed class OffscreenView : IDisposable
{
    static readonly Lock turn = new();

    readonly GlWindow window;
    readonly FrameRenderer renderer;
    readonly OffscreenBuffer buffer;
    Action<GL, FrameTarget>? drawAndFinish;

    /// <exception cref="DesktopException">There is no display, or no OpenGL 3.3.</exception>
    public OffscreenView()
    {
        lock (turn)
        {
            window = new GlWindow("", new(16, 16), SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            buffer = new OffscreenBuffer(window.Gl);
            renderer = new FrameRenderer(window.Gl);
            window.ReleaseCurrent();
        }
    }

    /// <summary>Draws the game as its last frame left it. After changing the screen's size, step a frame first.</summary>
    public Screenshot Capture()
    {
        Screenshot? shot = null;
        Use((gl, target) =>
        {
            renderer.Draw(target);
            shot = Screenshot.Read(gl, target);
        });
        return shot!;
    }

    public void SavePng(string path) => Capture().SavePng(path);

    /// <summary>Draws a frame and waits until it is finished, without reading it back.</summary>
    public void Draw() => Use(drawAndFinish ??= (gl, target) =>
    {
        renderer.Draw(target);
        gl.Finish();
    });

    /// <summary>Runs OpenGL calls with this view's context current and its target bound.</summary>
    public void Use(Action<GL, FrameTarget> work)
    {
        lock (turn)
        {
            window.MakeCurrent();
            try
            {
                work(window.Gl, buffer.Bind(Screen.Width, Screen.Height));
            }
            finally
            {
                window.ReleaseCurrent();
            }
        }
    }

    public void Dispose()
    {
        lock (turn)
        {
            window.MakeCurrent();
            renderer.Dispose();
            buffer.Dispose();
            window.Dispose();
        }
    }
}
