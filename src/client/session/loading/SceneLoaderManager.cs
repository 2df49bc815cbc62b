namespace Zuvan;

/// <summary>What happens when the loading bar is full.</summary>
public enum SceneSkipType
{
    /// <summary>Left to the loader.</summary>
    None,
    Button,
    Instant,

    /// <summary>As <see cref="Instant"/>, and the new scene does not wait for the bar.</summary>
    InstantComplete,
    AnyKey,
}

public enum LoadingType
{
    Async,

    /// <summary>The bar fills over a fixed time, whatever the load does.</summary>
    Fake,
}

/// <summary>The loading screen of one scene.</summary>
[Shared]
public sealed class SceneLoaderInfo
{
    public string SceneName = "Scene Name";
    public string DisplayName = "Display Name";
    public string Description = "";
    public SceneSkipType SkipType = SceneSkipType.InstantComplete;
    public LoadingType LoadingType = LoadingType.Async;
    public float FakeLoadingTime = 2;
    public Sprite[] Backgrounds = [];
}

public sealed class TheSceneList : ReorderableArray<SceneLoaderInfo>;

public sealed class TheTipList : ReorderableArray<string>;

/// <summary>The resource that lists the loading screens and their tips.</summary>
[Shared]
public sealed class SceneLoaderManager
{
    public const string ResourceKey = "SceneLoaderManager";

    public TheSceneList List = [];
    public TheTipList TipList = [];

    public bool HasTips => TipList.Count > 0;

    /// <summary>A scene that is not listed gets a plain entry.</summary>
    public SceneLoaderInfo GetSceneInfo(string name) =>
        List.FirstOrDefault(entry => entry.SceneName == name) ?? new() { SceneName = name };
}
