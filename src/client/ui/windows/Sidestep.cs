namespace Zuvan;

/// <summary>Keeps a popup off the open windows of every <see cref="WindowHolder"/>, as near its own place as it can.</summary>
public sealed class Sidestep
{
    readonly List<SceneObject> open = [];

    /// <summary>Pixels from the popup's own place to where it stands.</summary>
    Vector2 offset;

    /// <summary>Moves a window as little as keeps it off another.</summary>
    public static void Clear(SceneObject window, SceneObject other)
    {
        Rect now = BoundsOf(window);
        window.Position += (Best(now.Min, now.Size, [BoundsOf(other)]) - now.Min).WithZ();
    }

    /// <summary>Whether there are more windows than at the last look.</summary>
    public bool HasWindowOpened(SceneObject popup)
    {
        int before = open.Count;
        LookAround(popup);
        return open.Count > before;
    }

    /// <param name="subject">What the popup is about. Where no place is free, its window is the last to be covered.</param>
    public void Place(SceneObject popup, SceneObject? subject)
    {
        LookAround(popup);
        List<Rect> windows =
        [
            .. open.OrderBy(window => (subject?.IsWithin(window) == true, window.Parent != popup.Parent)).Select(BoundsOf),
        ];
        Rect now = BoundsOf(popup);
        Move(popup, now, Best(now.Min - offset, now.Size, windows));
    }

    /// <summary>Leaves the popup where it stands, as far as it still fits on the screen.</summary>
    public void Stay(SceneObject popup)
    {
        Rect now = BoundsOf(popup);
        Move(popup, now, OnScreen(now.Min, now.Size));
    }

    void Move(SceneObject popup, Rect now, Vector2 place)
    {
        popup.Position += (place - now.Min).WithZ();
        offset += place - now.Min;
    }

    void LookAround(SceneObject popup)
    {
        open.Clear();
        foreach (WindowHolder holder in WindowHolder.Running)
        {
            foreach (SceneObject window in holder.Owner.Children)
            {
                if (window != popup && IsOpen(window))
                    open.Add(window);
            }
        }
    }

    static bool IsOpen(SceneObject window) => window.Active && window.Get<CanvasGroup>() is not { Alpha: 0 };

    static Rect BoundsOf(SceneObject window)
    {
        window.Rect.LayOutNow();
        return window.Rect.ScreenBounds;
    }

    static Vector2 Best(Vector2 home, Vector2 size, List<Rect> windows) => Places(home, size, windows)
        .MinBy(place => (Covered(Rect.FromCorners(place, place + size), windows), Vector2.Distance(place, home)));

    /// <summary>Its own place and those that touch a window's side, as bottom left corners that keep it on the screen.</summary>
    static IEnumerable<Vector2> Places(Vector2 home, Vector2 size, List<Rect> windows)
    {
        float[] lefts = [home.X, .. windows.SelectMany(window => (float[])[window.Min.X - size.X, window.Max.X])];
        float[] bottoms = [home.Y, .. windows.SelectMany(window => (float[])[window.Min.Y - size.Y, window.Max.Y])];
        return lefts.SelectMany(_ => bottoms, (x, y) => OnScreen(new(x, y), size));
    }

    static Vector2 OnScreen(Vector2 place, Vector2 size) =>
        Vector2.Clamp(place, Vector2.Zero, Vector2.Max(Screen.Size - size, Vector2.Zero));

    /// <summary>The area that a place hides, in which each window counts twice as much as the one behind it.</summary>
    static float Covered(Rect place, List<Rect> windows) => windows.Select((window, depth) =>
        place.Intersection(window) is { Width: > 1, Height: > 1 } hidden ? float.ScaleB(hidden.Width * hidden.Height, depth) : 0)
        .Sum();
}
