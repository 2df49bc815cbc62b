namespace Zuvan;

/// <summary>Knows whether the scene is ready to be played, and can cover it with a picture until then.</summary>
public sealed class LoadingScreen : Component
{
    const float LongestLoadSeconds = 1000;

    /// <summary>A region that leads elsewhere announces a load of no scene yet, and the server may refuse it.</summary>
    const float LongestAnnouncementSeconds = 5;

    static readonly GameLocal<bool> isReady = new(() => true);

    public Texture? texture;

    /// <summary>Seconds that the picture stays after a load or a teleport.</summary>
    public int loadingScreenExtraDuration;
    public float minTeleportDistanceToShow = 15;

    float loadingScreenExpiry = -1;

    public static ref bool sceneReady => ref isReady.Value;

    /// <summary>A teleport's first argument is its distance.</summary>
    internal static bool IsFartherThan(float distance, string[] teleport) =>
        float.TryParse(teleport.FirstOrDefault(), out float moved) && moved > distance;

    protected override void OnStart()
    {
        this.Listen(ClientEvents.LoadingSceneStart, OnLoadStarted);
        this.Listen(ClientEvents.LoadingSceneEnd, OnLoadEnded);
        this.Listen(ClientEvents.PlayerTeleported, OnTeleported);
        Scenes.Loaded.Add(LevelWasLoaded);
    }

    protected override void OnUpdate()
    {
        sceneReady |= loadingScreenExpiry < Clock.Now;
        if (!sceneReady && texture is not null)
            Overlay.Picture(new Rect(0, 0, Screen.Size.X, Screen.Size.Y), texture);
    }

    void LevelWasLoaded(string scene) => loadingScreenExpiry = Clock.Now + loadingScreenExtraDuration;

    void OnLoadStarted(string[] scene)
    {
        sceneReady = false;
        loadingScreenExpiry = Clock.Now + (scene is [] ? LongestAnnouncementSeconds : LongestLoadSeconds);
        ZuvanLogger.LogDebugMessage("Showing loading screen");
    }

    void OnLoadEnded()
    {
        sceneReady = true;
        ZuvanLogger.LogDebugMessage("Hiding loading screen");
    }

    void OnTeleported(string[] arguments)
    {
        if (!IsFartherThan(minTeleportDistanceToShow, arguments))
            return;
        ZuvanLogger.LogDebugMessage("Got player teleport");
        sceneReady = false;
        loadingScreenExpiry = Clock.Now + loadingScreenExtraDuration;
    }
}
