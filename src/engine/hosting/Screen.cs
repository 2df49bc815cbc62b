namespace Zuvan.Engine;

/// <summary>The game's window. Positions on it are pixels from the bottom left.</summary>
public static class Screen
{
    static readonly GameLocal<bool> isCovered = new();

    public static int Width => Platform.ScreenSize.Width;

    public static int Height => Platform.ScreenSize.Height;

    public static Vector2 Size => new(Width, Height);

    /// <summary>On a whole pixel.</summary>
    public static Vector2 Middle => new(Width / 2, Height / 2);

    public static float Density => Platform.Density;

    /// <inheritdoc cref="IPlatform.ScreenModes"/>
    public static IReadOnlyList<Resolution> Modes => Platform.ScreenModes;

    public static bool IsFullScreen => Platform.IsFullScreen;

    /// <inheritdoc cref="IPlatform.VerticalSync"/>
    public static int VerticalSync
    {
        get => Platform.VerticalSync;
        set => Platform.VerticalSync = Math.Max(value, 0);
    }

    /// <summary>
    /// Set while a loading screen hides everything. A frame may then take long: the time to get ready what comes next.
    /// </summary>
    public static ref bool IsCovered => ref isCovered.Value;

    static IPlatform Platform => Game.Current.Platform;

    /// <summary>A size without area, as settings that were never saved hold, keeps the present one.</summary>
    public static void SetMode(Resolution size, bool fullScreen) =>
        Platform.SetScreenMode(size is { Width: > 0, Height: > 0 } ? size : Platform.ScreenSize, fullScreen);
}
