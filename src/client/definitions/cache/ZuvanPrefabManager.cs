namespace Zuvan;

/// <summary>
/// The cache of game definitions and their icons. It reads its files when it starts, asks the definitions server for what has
/// changed, and writes them back at teardown. Each kind's answers are read by the feature that owns the kind.
/// </summary>
public sealed partial class ZuvanPrefabManager : Component
{
    /// <summary>Shows the loading display and fetches missing icons before anything needs them.</summary>
    public bool loadOnStartup;

    /// <summary>Ignores the cache files.</summary>
    public bool forceLoadAllPrefabsFromServer;

    /// <summary>Kinds completed so far. Their answer handlers count it up.</summary>
    public int reloaded;

    readonly IconStore store = new();
    readonly DefinitionIcons icons;
    readonly ResourceNodeIcons nodeIcons;
    readonly LoadingProgress progress;
    ZuvanPrefabData prefabsdatadata = new();

    public ZuvanPrefabManager()
    {
        icons = new(store, () => prefabsdatadata);
        nodeIcons = new(store, () => prefabsdatadata.recourceNode);
        progress = new(this, icons);
    }

    public static ZuvanPrefabManager? Instance => Singleton<ZuvanPrefabManager>.Instance;

    public static ZuvanPrefabManager Required => Singleton<ZuvanPrefabManager>.Required;

    /// <summary>Keeps received images inside their definitions instead of the icon store.</summary>
    public bool useOldStoreIconsInDefinitions { get => store.KeepsInRecords; set => store.KeepsInRecords = value; }

    /// <summary>The server allows definitions to be reloaded.</summary>
    public bool PrefabReloading { get; private set; }

    /// <summary>How many completed kinds the loading display waits for. Not every kind counts itself.</summary>
    public int ToReload => 11;

    public void ClientReady() => ZuvanLogger.LogDebugMessage("Connect Prefab Server ClientReady");

    /// <summary>For an answer handler that has taken the last of its kind.</summary>
    public void CountCompleted(string logLine)
    {
        reloaded++;
        ZuvanLogger.LogDebugMessage(logLine);
    }

    public void HandleGetCountData(Props props)
    {
        progress.Read(props);
        StartRoutine(PrefabLoading());
    }

    /// <inheritdoc cref="LoadingProgress.Run"/>
    public IEnumerator<Wait> PrefabLoading() => progress.Run();

    public void OnEvent(ZuvanEventData e)
    {
        ZuvanLogger.LogDebugMessage($"ZuvanPrefabManager: {e.eventType}");
        if (loadOnStartup)
            icons.FetchAfter(e.eventType);
    }

    public void HandleCombatSettings(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleCombatSettings");
        PrefabReloading = props.Bool("DevMode");
        ZuvanEventSystem.DispatchEvent(ClientEvents.Settings);
        if (props.ContainsKey("dodge"))
            Abilities.Instance?.dodgeAbility = props.Int("dodge");
        ZuvanLogger.LogDebugMessage($"HandleCombatSettings En prefabReloading={PrefabReloading}");
    }

    protected override void OnStart()
    {
        if (!Singleton<ZuvanPrefabManager>.Claim(this))
            return;
        Scenes.Loaded.Add(OnSceneLoaded);
        if (!forceLoadAllPrefabsFromServer)
            ReadFiles();
        AtTeardown(() => CacheFiles.Write(prefabsdatadata, store.prefabIconData));

        this.ListenForDefinitions("GetCountData", HandleGetCountData);
        this.Listen(
            ClientEvents.ItemReload, ClientEvents.ItemIconUpdate, ClientEvents.CurrencyIconUpdate,
            ClientEvents.SkillIconUpdate, ClientEvents.EffectIconUpdate);
        if (loadOnStartup)
        {
            Server.GetPrefabs([], "GetCountData");
            ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingPrefabShow);
        }

        LoadEveryKind(withQuests: true);
        this.ListenToServer("zv.reloaded", HandleReloaded);
        this.ListenToServer("combatSettings", HandleCombatSettings);
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoadPrefab);
    }

    void ReadFiles()
    {
        store.prefabIconData = CacheFiles.ReadIcons();
        prefabsdatadata = CacheFiles.ReadDefinitions();
        nodeIcons.DropProfilesWithLostPictures();
    }

    void OnSceneLoaded(string scene)
    {
        if (scene == "Login")
            LoadEveryKind(withQuests: false);
    }
}
