namespace Zuvan.Desktop;

/// <summary>Finds a place on the desktop at which a window is whole.</summary>
public static class WindowFit
{
    /// <summary>
    /// The place of the window's content, in the units of the desktop: as large as wished, but no larger than leaves its borders
    /// in the room beside the task bar, and in the middle of that room.
    /// </summary>
    public static PixelRect Place(PixelRect room, Insets borders, Resolution wish, float scale)
    {
        int width = Length(wish.Width, room.Width - borders.Size.X), height = Length(wish.Height, room.Height - borders.Size.Y);
        Vector2 spare = new Vector2(room.Width - width, room.Height - height) - borders.Size;
        Vector2 corner = new Vector2(room.X, room.Y) + borders.TopLeft + spare / 2;
        return new((int)corner.X, (int)corner.Y, width, height);

        int Length(int wished, float longest) => (int)Math.Max(Math.Min(MathF.Round(wished * scale), longest), 1);
    }
}
