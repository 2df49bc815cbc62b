namespace Zuvan.Engine;

/// <summary>What a host lends the game: a real desktop, or the headless stand-in for one.</summary>
public interface IPlatform
{
    /// <summary>Where the game keeps everything that it stores.</summary>
    string DataFolder { get; }

    /// <summary>The source of real time and of the wall clock.</summary>
    TimeProvider Time { get; }

    /// <summary>The drawable area, in pixels.</summary>
    Resolution ScreenSize { get; }

    /// <summary>Pixels for each unit of the desktop: 1 on a plain display, 2 on a dense one.</summary>
    float Density { get; }

    /// <summary>The present size and those that the display offers, each once, smallest first.</summary>
    IReadOnlyList<Resolution> ScreenModes { get; }

    bool IsFullScreen { get; }

    /// <summary>How many refreshes of the display a frame waits for; 0 for none.</summary>
    int VerticalSync { get; set; }

    bool HasTouchScreen { get; }

    /// <summary>False where the processor draws.</summary>
    bool HasGraphicsCard { get; }

    string Clipboard { get; set; }

    /// <summary>
    /// Where text is being typed, in screen pixels, so that an input method can sit beside it; none when it is not.
    /// </summary>
    Rect? TextEntryArea { get; set; }

    CursorSettings Cursor { get; set; }

    void SetScreenMode(Resolution size, bool fullScreen);

    /// <summary>Hands an address that <see cref="Links"/> has vetted to the program that the desktop keeps for it.</summary>
    bool OpenAddress(Uri address);

    /// <summary>The milliseconds that an echo request takes to a host and back; none if it is not answered.</summary>
    Task<int?> Ping(string host);
}

public readonly record struct Resolution(int Width, int Height);
