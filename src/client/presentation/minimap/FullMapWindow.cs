namespace Zuvan;

/// <summary>The window around the map of the whole scene. The menu's key closes it before it opens the menu.</summary>
public sealed class FullMapWindow : ZuvanWindow
{
    public static FullMapWindow? Instance => Singleton<FullMapWindow>.Instance;

    protected override void OnCreate() => Singleton<FullMapWindow>.Instance = this;
}
