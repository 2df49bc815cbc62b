namespace Zuvan.Engine;

/// <summary>The game's window. Positions on it are pixels from the bottom left.</summary>
public static class Screen
{
    public static int Width => Game.Current.Platform.ScreenSize.Width;

    public static int Height => Game.Current.Platform.ScreenSize.Height;

    public static Vector2 Size => new(Width, Height);

    public static float Density => Game.Current.Platform.Density;
}
