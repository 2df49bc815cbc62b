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

    /// <summary>Keeps received images inside their definitions instead of the icon store.</summary>
    public bool useOldStoreIconsInDefinitions;

    /// <summary>Kinds completed so far. Their answer handlers count it up.</summary>
    public int reloaded;

    ZuvanPrefabData prefabsdatadata = new();
    OrderedDictionary<string, ZuvanIconData> prefabIconData = [];

    public static ZuvanPrefabManager? Instance => Singleton<ZuvanPrefabManager>.Instance;

    public static ZuvanPrefabManager Required => Singleton<ZuvanPrefabManager>.Required;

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
        AtTeardown(WriteFiles);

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

    void OnSceneLoaded(string scene)
    {
        if (scene == "Login")
            LoadEveryKind(withQuests: false);
    }
}
