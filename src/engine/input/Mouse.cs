namespace Zuvan.Engine;

/// <summary>How the mouse cursor looks, and whether it is free to move.</summary>
public static class Mouse
{
    public static bool Visible
    {
        get => !State.Hidden;
        set => State = State with { Hidden = !value };
    }

    /// <summary>A locked cursor is not shown and stays where it is; the mouse axes go on reporting motion.</summary>
    public static bool Locked
    {
        get => State.Locked;
        set => State = State with { Locked = value };
    }

    /// <summary>None for the desktop's own arrow. Setting the same image in every frame costs nothing.</summary>
    public static CursorImage? Image
    {
        get => State.Image;
        set => State = State with { Image = value };
    }

    static CursorSettings State
    {
        get => Game.Current.Platform.Cursor;
        set => Game.Current.Platform.Cursor = value;
    }
}

public readonly record struct CursorSettings(CursorImage? Image, bool Hidden, bool Locked);

/// <summary>RGBA bytes with straight alpha, top row first. The hot spot counts from the top left.</summary>
[Shared]
public sealed record CursorImage(int Width, int Height, ReadOnlyMemory<byte> Pixels, int HotX = 0, int HotY = 0);
