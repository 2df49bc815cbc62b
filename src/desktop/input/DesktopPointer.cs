using SDL;
using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>
/// The mouse and its cursor. While the cursor is locked, or a drag presses against the window's edge, the desktop is asked
/// for the mouse's own motion, which the edge of the screen does not stop.
/// </summary>
sealed unsafe class DesktopPointer(GlWindow window) : IDisposable
{
    SDL_Cursor* shownImage;

    // In the window's own units, from the top left.
    Vector2 place;
    bool draggingAtEdge;
    bool unbounded;

    public CursorSettings State
    {
        get;
        set
        {
            CursorSettings before = field;
            field = value;
            if (value.Image != before.Image)
                Show(value.Image);
            if (value.Hidden != before.Hidden)
                _ = value.Hidden ? SDL_HideCursor() : SDL_ShowCursor();
            UpdateMode();
        }
    }

    Vector2 Position => new(place.X * window.PixelsPerUnit, Screen.Height - 1 - place.Y * window.PixelsPerUnit);

    public void Move(in SDL_MouseMotionEvent moved, InputQueue queue)
    {
        var motion = new Vector2(moved.xrel, moved.yrel);
        if (!State.Locked)
        {
            Vector2 last = Screen.Size / window.PixelsPerUnit - Vector2.One;
            place = Vector2.Clamp(unbounded ? place + motion : new(moved.x, moved.y), Vector2.Zero, last);
            draggingAtEdge = moved.state != 0 && (place.X <= 0 || place.Y <= 0 || place.X >= last.X || place.Y >= last.Y);
            UpdateMode();
        }

        queue.MovePointer(Position, new Vector2(motion.X, -motion.Y) * window.PixelsPerUnit);
    }

    public void Click(in SDL_MouseButtonEvent clicked, InputQueue queue)
    {
        // A window that opens under a resting mouse has heard of no motion yet.
        if (!unbounded && clicked.down && new Vector2(clicked.x, clicked.y) is var at && at != place)
        {
            place = at;
            queue.MovePointer(Position, default);
        }

        if (clicked.down)
        {
            queue.Press(KeyMap.Of(clicked.Button));
            return;
        }

        queue.Release(KeyMap.Of(clicked.Button));
        draggingAtEdge = false;
        UpdateMode();
    }

    public void Dispose() => SDL_DestroyCursor(shownImage);

    void UpdateMode()
    {
        if (unbounded == (State.Locked || draggingAtEdge))
            return;
        unbounded = !unbounded;

        // Moving the cursor before it is set free puts it back where it was, without that counting as motion.
        if (!unbounded)
            SDL_WarpMouseInWindow(window.Handle, place.X, place.Y);
        SDL_SetWindowRelativeMouseMode(window.Handle, unbounded);
    }

    void Show(CursorImage? image)
    {
        SDL_Cursor* previous = shownImage;
        shownImage = image is null ? null : Create(image);
        SDL_SetCursor(shownImage is null ? SDL_GetDefaultCursor() : shownImage);
        SDL_DestroyCursor(previous);
    }

    static SDL_Cursor* Create(CursorImage image)
    {
        int rowBytes = image.Width * 4;
        if (image.Pixels.Length < rowBytes * image.Height)
            return null;
        fixed (byte* pixels = image.Pixels.Span)
        {
            const SDL_PixelFormat Rgba = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
            SDL_Surface* surface = SDL_CreateSurfaceFrom(image.Width, image.Height, Rgba, (nint)pixels, rowBytes);
            SDL_Cursor* cursor = SDL_CreateColorCursor(surface, image.HotX, image.HotY);
            SDL_DestroySurface(surface);
            return cursor;
        }
    }
}
