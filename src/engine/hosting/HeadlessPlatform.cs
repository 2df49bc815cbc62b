namespace Zuvan.Engine;

/// <summary>A desktop that exists only as values, for running the game without a window.</summary>
public sealed class HeadlessPlatform(string dataFolder) : IPlatform
{
    public string DataFolder { get; } = dataFolder;

    public SteppedTime Time { get; } = new();

    public Resolution ScreenSize { get; set; } = new(1280, 720);

    public float Density { get; set; } = 1;

    public IReadOnlyList<Resolution> ScreenModes { get; set; } =
        [new(1024, 640), new(1280, 720), new(1600, 900), new(1920, 1080)];

    public bool IsFullScreen { get; set; }

    public int VerticalSync { get; set; }

    public bool HasTouchScreen { get; set; }

    public bool HasGraphicsCard { get; set; }

    public string Clipboard { get; set; } = "";

    public Rect? TextEntryArea { get; set; }

    public CursorSettings Cursor { get; set; }

    /// <summary>What a desktop would have opened, in order.</summary>
    public List<string> OpenedAddresses { get; } = [];

    /// <summary>What every host answers a ping in; none for no answer.</summary>
    public int? PingMilliseconds { get; set; } = 12;

    TimeProvider IPlatform.Time => Time;

    public void SetScreenMode(Resolution size, bool fullScreen)
    {
        ScreenSize = size;
        IsFullScreen = fullScreen;
    }

    public Task<int?> Ping(string host) => Task.FromResult(PingMilliseconds);

    public bool OpenAddress(Uri address)
    {
        OpenedAddresses.Add(address.AbsoluteUri);
        return true;
    }
}
