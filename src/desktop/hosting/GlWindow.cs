using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>A native window with an OpenGL 3.3 core context, which is current on the thread that made it.</summary>
sealed unsafe class GlWindow : IDisposable
{
    /// <summary>What drivers that draw on the processor are called.</summary>
    static readonly string[] softwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    readonly SDL_GLContextState* context;

    public GlWindow(string title, Resolution size, SDL_WindowFlags flags)
    {
        NativeHeap.KeepFreedMemory();
        StartVideo();
        AskForOpenGl33();
        Handle = SDL_CreateWindow(title, size.Width, size.Height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        context = Handle is null ? null : SDL_GL_CreateContext(Handle);
        if (context is null)
        {
            var failure = DesktopException.FromSdl("The game needs OpenGL 3.3, which the graphics driver does not offer");
            SDL_DestroyWindow(Handle);
            throw failure;
        }

        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        string driver = Gl.GetStringS(StringName.Renderer);
        HasGraphicsCard = !Array.Exists(softwareDrivers, name => driver.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    public SDL_Window* Handle { get; }

    public GL Gl { get; }

    /// <inheritdoc cref="IPlatform.HasGraphicsCard"/>
    public bool HasGraphicsCard { get; }

    public Resolution PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return new(Math.Max(width, 1), Math.Max(height, 1));
        }
    }

    /// <summary>Pixels for each unit of the window's own coordinates, in which the desktop reports the mouse.</summary>
    public float PixelsPerUnit => SDL_GetWindowPixelDensity(Handle) is var density and > 0 ? density : 1;

    public void MakeCurrent()
    {
        if (!SDL_GL_MakeCurrent(Handle, context))
            throw DesktopException.FromSdl("The OpenGL context was lost");
    }

    /// <summary>Lets another thread make the context current.</summary>
    public void ReleaseCurrent() => SDL_GL_MakeCurrent(Handle, null);

    public void Present() => SDL_GL_SwapWindow(Handle);

    public void Dispose()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
    }

    static void StartVideo()
    {
        // The program handles signals itself, and the engine turns the first finger into the mouse.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_MOUSE_RELATIVE_SYSTEM_SCALE, "1");

        // SDL counts its starts in a byte. At the 256th it would start anew, and all windows would be gone.
        bool isStarted = SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);

        // Without a display SDL settles for a driver that shows nothing.
        if (!isStarted || SDL_GetCurrentVideoDriver() is "offscreen" or "dummy")
            throw new DesktopException("There is no display to open the game's window on.");
    }

    static void AskForOpenGl33()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_ALPHA_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
    }
}
