using SDL;
using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>The real desktop, as the game sees it through its window.</summary>
sealed unsafe class DesktopPlatform : IPlatform, IDisposable
{
    public static readonly Resolution FirstSize = new(1280, 720);

    // The interface is whole from this size up.
    static readonly Resolution SmallestSize = new(1024, 640);

    // Offered beside the display's own modes, of which some desktops list only one.
    static readonly Resolution[] CommonSizes = [SmallestSize, FirstSize, new(1600, 900), new(1920, 1080), new(2560, 1440)];

    readonly GlWindow window;
    readonly DesktopPointer pointer;

    public DesktopPlatform(GlWindow window, DesktopPointer pointer, string dataFolder)
    {
        this.window = window;
        this.pointer = pointer;
        DataFolder = dataFolder;
        SDL_GL_SetSwapInterval(0);
        Measure();
        Show();
    }

    public string DataFolder { get; }

    public TimeProvider Time => TimeProvider.System;

    public Resolution ScreenSize { get; private set; }

    public float Density { get; private set; }

    public IReadOnlyList<Resolution> ScreenModes
    {
        get
        {
            Resolution desktop = DesktopSize;
            List<Resolution> sizes = [desktop, .. CommonSizes.Where(size => Fits(size, desktop))];
            using var modes = SDL_GetFullscreenDisplayModes(Display);
            for (int i = 0; i < modes?.Count; i++)
                sizes.Add(PixelsOf(modes[i]));
            IEnumerable<Resolution> usable = sizes.Where(size => Fits(SmallestSize, size)).Append(ScreenSize);
            return [.. usable.Distinct().OrderBy(size => (size.Width, size.Height))];
        }
    }

    public bool IsFullScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    public bool IsMinimised => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    public int VerticalSync
    {
        get;
        set
        {
            field = value;

            // Not every driver can wait for more than one refresh.
            if (!SDL_GL_SetSwapInterval(value))
                SDL_GL_SetSwapInterval(Math.Min(value, 1));
        }
    }

    public bool HasTouchScreen
    {
        get
        {
            using var devices = SDL_GetTouchDevices();
            for (int i = 0; i < devices?.Count; i++)
            {
                if (EventPump.IsTouchScreen(devices[i]))
                    return true;
            }

            return false;
        }
    }

    public bool HasGraphicsCard => window.HasGraphicsCard;

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public Rect? TextEntryArea
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value is { } area)
                BeginTextEntry(area);
            else
                SDL_StopTextInput(window.Handle);
        }
    }

    public CursorSettings Cursor
    {
        get => pointer.State;
        set => pointer.State = value;
    }

    SDL_DisplayID Display => SDL_GetDisplayForWindow(window.Handle);

    Resolution DesktopSize => SDL_GetDesktopDisplayMode(Display) is var mode && mode is not null ? PixelsOf(*mode) : ScreenSize;

    public void SetScreenMode(Resolution size, bool fullScreen)
    {
        if (fullScreen)
        {
            // Saved settings may come from a larger display than this one.
            Resolution desktop = DesktopSize;
            size = new(Math.Min(size.Width, desktop.Width), Math.Min(size.Height, desktop.Height));
            int width = (int)(size.Width / window.PixelsPerUnit), height = (int)(size.Height / window.PixelsPerUnit);

            // The mode that is closest to a window's odd shape may be larger than the desktop.
            SDL_DisplayMode mode;
            bool ownMode = size != desktop
                && SDL_GetClosestFullscreenDisplayMode(Display, width, height, 0, true, &mode) && Fits(PixelsOf(mode), desktop);
            SDL_SetWindowFullscreenMode(window.Handle, ownMode ? &mode : null);
            SDL_SetWindowFullscreen(window.Handle, true);
        }
        else
        {
            // A window keeps the size that it has been maximised to, and has no borders while it fills the screen.
            SDL_SetWindowFullscreen(window.Handle, false);
            SDL_RestoreWindow(window.Handle);
            SDL_SyncWindow(window.Handle);
            Place(size, 1 / window.PixelsPerUnit);
        }

        SDL_SyncWindow(window.Handle);
        Measure();
    }

    public Task<int?> Ping(string host) => NetworkPing.Send(host);

    public bool OpenAddress(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    /// <summary>Reads the window's size, which then holds for a whole frame.</summary>
    public void Measure()
    {
        ScreenSize = window.PixelSize;
        Density = SDL_GetWindowDisplayScale(window.Handle) is var scale and > 0 ? scale : 1;
    }

    /// <summary>Keeps the window large enough for the interface, as far as its present display has room for that.</summary>
    public void LimitSize()
    {
        if (PlaceFor(SmallestSize, 1) is { } smallest)
            SDL_SetWindowMinimumSize(window.Handle, smallest.Width, smallest.Height);
    }

    public void Dispose() => pointer.Dispose();

    static bool Fits(Resolution inner, Resolution outer) => inner.Width <= outer.Width && inner.Height <= outer.Height;

    static Resolution PixelsOf(SDL_DisplayMode mode) =>
        new((int)(mode.w * mode.pixel_density), (int)(mode.h * mode.pixel_density));

    /// <summary>Opens the window, at a size that looks the same on every display.</summary>
    void Show()
    {
        float scale = Density / window.PixelsPerUnit;
        Place(FirstSize, scale);
        SDL_ShowWindow(window.Handle);
        SDL_SyncWindow(window.Handle);

        // Some desktops tell the borders only now.
        Place(FirstSize, scale);
        SDL_SyncWindow(window.Handle);
        Measure();
    }

    void Place(Resolution wish, float scale)
    {
        LimitSize();
        if (PlaceFor(wish, scale) is not { } place)
            return;
        SDL_SetWindowSize(window.Handle, place.Width, place.Height);
        SDL_SetWindowPosition(window.Handle, place.X, place.Y);
    }

    /// <summary>None if the desktop does not tell how much room it has.</summary>
    PixelRect? PlaceFor(Resolution wish, float scale)
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(Display, &room))
            return null;
        int top, left, bottom, right;
        Insets borders = SDL_GetWindowBordersSize(window.Handle, &top, &left, &bottom, &right) ? new Insets(left, top, right, bottom) : 0;

        // Windows changes borders only along with the size, so a window that covered its display would keep them in full screen.
        int height = OperatingSystem.IsWindows() ? room.h - 1 : room.h;
        return WindowFit.Place(new(room.x, room.y, room.w, height), borders, wish, scale);
    }

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window.Handle) & flag) != 0;

    void BeginTextEntry(Rect area)
    {
        Vector2 corner = new Vector2(area.X, ScreenSize.Height - area.Max.Y) / window.PixelsPerUnit;
        Vector2 size = area.Size / window.PixelsPerUnit;
        var place = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)size.X, h = (int)size.Y };
        SDL_SetTextInputArea(window.Handle, &place, cursor: 0);
        if (!SDL_TextInputActive(window.Handle))
            SDL_StartTextInput(window.Handle);
    }
}
