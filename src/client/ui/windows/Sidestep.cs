namespace Zuvan;

/// <summary>Keeps a popup off the open windows of its layer, as near to its own place as that allows.</summary>
public sealed class Sidestep
{
    /// <summary>Pixels from the popup's own place to where it stands.</summary>
    Vector2 offset;

    int windowsSeen;

    /// <summary>Whether there are more windows than at the last look.</summary>
    public bool HasWindowOpened(SceneObject popup)
    {
        int before = windowsSeen;
        windowsSeen = 0;
        foreach (SceneObject sibling in popup.Parent!.Children)
            windowsSeen += sibling != popup && IsOpen(sibling) ? 1 : 0;
        return windowsSeen > before;
    }

    /// <param name="subject">What the popup is about. Where no place is free, its window is the last to be covered.</param>
    public void Place(SceneObject popup, SceneObject? subject)
    {
        List<Rect> windows =
        [
            .. popup.Parent!.Children.Where(sibling => sibling != popup && IsOpen(sibling))
                .OrderBy(window => subject?.IsWithin(window) == true).Select(BoundsOf),
        ];
        windowsSeen = windows.Count;
        Rect now = BoundsOf(popup);
        Vector2 home = now.Min - offset;
        Vector2 best = Places(home, now.Size, windows)
            .MinBy(place => (Covered(Rect.FromCorners(place, place + now.Size), windows), Vector2.Distance(place, home)));
        popup.Position += (best - now.Min).WithZ();
        offset = best - home;
    }

    static bool IsOpen(SceneObject window) => window.Active && window.Get<CanvasGroup>() is not { Alpha: 0 };

    static Rect BoundsOf(SceneObject window)
    {
        window.Rect.LayOutNow();
        return window.Rect.ScreenBounds;
    }

    /// <summary>Its own place and those that touch a window's side, as bottom left corners that keep it on the screen.</summary>
    static IEnumerable<Vector2> Places(Vector2 home, Vector2 size, List<Rect> windows)
    {
        float[] lefts = [home.X, .. windows.SelectMany(window => (float[])[window.Min.X - size.X, window.Max.X])];
        float[] bottoms = [home.Y, .. windows.SelectMany(window => (float[])[window.Min.Y - size.Y, window.Max.Y])];
        Vector2 furthest = Vector2.Max(Screen.Size - size, Vector2.Zero);
        return lefts.SelectMany(_ => bottoms, (x, y) => Vector2.Clamp(new(x, y), Vector2.Zero, furthest));
    }

    /// <summary>The area that a place hides, in which each window counts twice as much as the one behind it.</summary>
    static float Covered(Rect place, List<Rect> windows) => windows.Select((window, depth) =>
        place.Intersection(window) is { Width: > 1, Height: > 1 } hidden ? float.ScaleB(hidden.Width * hidden.Height, depth) : 0)
        .Sum();
}
