namespace Zuvan.Engine;

/// <summary>A desktop that exists only as values, for running the game without a window.</summary>
public sealed class HeadlessPlatform(string dataFolder) : IPlatform
{
    public string DataFolder { get; } = dataFolder;

    public SteppedTime Time { get; } = new();

    public Resolution ScreenSize { get; set; } = new(1280, 720);

    public float Density { get; set; } = 1;

    public bool HasTouchScreen { get; set; }

    public string Clipboard { get; set; } = "";

    public Rect? TextEntryArea { get; set; }

    TimeProvider IPlatform.Time => Time;
}
