namespace Zuvan;

/// <summary>The player's settings and the game's look-and-feel values. The first one to start serves for the whole run.</summary>
public sealed partial class ZuvanSettings : Component
{
    const string LoginScene = "Login";
    const float FocusFadeInSeconds = 0.1f;
    const float FocusFadeOutSeconds = 0.2f;

    /// <summary>The scene's defaults until <see cref="Load"/> replaces them. Windows edit the records in place.</summary>
    public ZuvanAllSettings settings = new();

    /// <summary>The longest gap, in seconds, between the two presses of a double tap.</summary>
    public double maxTimeBetweenDoubleTap = 0.2;
    public Key openGameSettingsKey = Key.Escape;
    public bool useSameKeyForBarMenuFromGameSetting;
    public Key openToolBarMenuKey;
    public int questPrevLimit = 4;

    public Mixer? masterMixer;
    public MixerSnapshot? mixerFocus;
    public MixerSnapshot? mixerNoFocus;

    /// <summary>One for each of the engine's quality levels.</summary>
    public List<ZuvanQualitySetingsDefault> defaultQualitySettings = [];

    public string createURL_EN = "";
    public string forgotURL_EN = "";
    public string webURL_EN = "";
    public string shopURL_EN = "";

    public List<TkAdminPanelSettings> adminLocationSettings = [];
    public List<TkAdminRestart> adminRestartSettings = [];

    // Scene names.
    public List<string> arenaInstances = [];
    public List<string> dungeonInstances = [];

    public static ZuvanSettings? Instance => Singleton<ZuvanSettings>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static ZuvanSettings Required => Singleton<ZuvanSettings>.Required;

    public int GetQuestPrevLimit => questPrevLimit;

    public List<TkAdminRestart> GetAdminRestarts => adminRestartSettings;

    bool IsInstance => Instance == this;

    public ZuvanGeneralSettings GetGeneralSettings() => settings.generalSettings;

    public ZuvanAudioSettings GetAudioSettings() => settings.audioSettings;

    public ZuvanVideoSettings GetVideoSettings() => settings.videoSettings;

    public ZuvanKeySettings GetKeySettings() => settings.keySettings;

    public ZuCred GetCredentials() => settings.credential;

    public Dictionary<long, List<long>> GetQuestListSelected() => settings.questListSelected ??= [];

    public ZuvanQualitySetingsDefault GetDefaultQuality(int id) => defaultQualitySettings[id];

    public TkAdminPanelSettings? GetAdminLocations() => adminLocationSettings.Find(set => set.InstanceName == Scenes.ActiveName);

    public void ClickCreateUrl() => Links.Open(createURL_EN);

    public void ClickForgotUrl() => Links.Open(forgotURL_EN);

    public void ClickWebPageUrl() => Links.Open(webURL_EN);

    public void ClickShopWebPageUrl() => Links.Open(shopURL_EN);

    public void OnSceneLoaded(string scene)
    {
        if (scene == ZuvanClient.Instance?.LoadLevelName)
            openedWindow.Clear();

        // The new scene has terrains of its own.
        ApplyCamEffect();
    }

    protected override void OnCreate() => Scenes.Loaded.Add(OnSceneLoaded);

    protected override void OnStart()
    {
        if (!Singleton<ZuvanSettings>.Claim(this))
            return;
        Load();
        CreateKeptObjects();
    }

    protected override void OnUpdate()
    {
        // A game that was put together without scenes has nowhere to go back to.
        if (ClientAPI.Instance is null && Scenes.ActiveName != LoginScene && Scenes.Exists(LoginScene))
            Scenes.Load(LoginScene);
    }

    protected override void OnFocus(bool focused)
    {
        if (masterMixer is not null)
            (focused ? mixerFocus : mixerNoFocus)?.BlendIn(focused ? FocusFadeInSeconds : FocusFadeOutSeconds);
        Mouse.Locked = false;
        if (!focused || NeedsCursor)
            Mouse.Visible = true;
    }

    protected override void OnQuit()
    {
        Log.Info($"Application ending after {Clock.Now} seconds");
        SaveOnTheWayOut();
    }

    protected override void OnDestroy() => SaveOnTheWayOut();

    // A second copy holds only the defaults, which must not replace what the player has set.
    void SaveOnTheWayOut()
    {
        if (IsInstance)
            Save();
    }
}
