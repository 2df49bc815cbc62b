namespace Zuvan;

/// <summary>
/// Screen rectangles that windows declare, so that clicks on them do not reach the world. Their y runs from the top.
/// </summary>
public static class ZuvanUiSystem
{
    static readonly GameLocal<Dictionary<string, Rect>> frames = new(() => []);
    static readonly GameLocal<List<string>> uiWindows = new(() => []);
    static readonly GameLocal<bool> overrideFrameDetection = new();
    static readonly GameLocal<bool> mouseOverFrame = new();

    /// <summary>While set, <see cref="IsMouseOverFrame"/> answers <see cref="MouseOverFrame"/>.</summary>
    public static ref bool OverrideFrameDetection => ref overrideFrameDetection.Value;

    public static ref bool MouseOverFrame => ref mouseOverFrame.Value;

    /// <summary>A name keeps its first rectangle.</summary>
    public static void AddFrame(string frameName, Rect frame) => frames.Value.TryAdd(frameName, frame);

    public static void RemoveFrame(string frameName) => frames.Value.Remove(frameName);

    public static List<Rect> GetFrames(Vector2 point) => [.. frames.Value.Values.Where(frame => frame.Contains(point))];

    public static bool IsMouseOverFrame()
    {
        if (OverrideFrameDetection)
            return MouseOverFrame;
        var fromTop = new Vector2(Input.Pointer.X, Screen.Height - Input.Pointer.Y);
        foreach (Rect frame in frames.Value.Values)
        {
            if (frame.Contains(fromTop))
                return true;
        }

        return IsOverUiWindow();
    }

    public static bool IsOverUiWindow() => uiWindows.Value.Count > 0;

    public static void AddMouseOverWindow(string windowName) => uiWindows.Value.Add(windowName);

    public static void RemoveMouseOverWindow(string windowName) => uiWindows.Value.Remove(windowName);
}
