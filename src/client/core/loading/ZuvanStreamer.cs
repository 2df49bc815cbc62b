namespace Zuvan;

/// <summary>Reports how far a streamed scene has loaded. The client looks for it on objects with <see cref="Tag"/>.</summary>
public abstract class ZuvanStreamer : Component
{
    public const string Tag = "SceneStreamer";

    public abstract int GetTilesToLoad();

    public abstract int GetTilesLoaded();

    /// <summary>From 0 to 1.</summary>
    public abstract float GetLoadingProgress();
}
