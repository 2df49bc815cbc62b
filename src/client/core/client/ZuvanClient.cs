namespace Zuvan;

/// <summary>
/// The client: one for the whole run, created by <see cref="ClientAPI"/>. It owns the world and the connections, and its frame
/// update drives them.
/// </summary>
public sealed partial class ZuvanClient : Component
{
    public const string clientVersion = "10.9.0";

    static readonly TimeSpan messageBudget = TimeSpan.FromMilliseconds(100);
    static readonly GameLocal<string?> versionOverride = new();

    public readonly LoginSettings loginSettings = new();
    public SceneObject? defaultObject;
    public ZuvanResourceManager? resourceManager;
    public string? playerTag;

    /// <summary>What aiming rays hit.</summary>
    public LayerMask playerLayer;
    public int mobLoadFrameSkip = 10;
    public float despawnDelay = 2;
    public float smoothRotation = 10;

    LoginHeartbeat heartbeat = null!;
    volatile GameState gameState;
    volatile bool isLost;
    bool disconnect;

    public static ZuvanClient? Instance => Singleton<ZuvanClient>.Instance;

    /// <summary>The instance, where the caller cannot work without it.</summary>
    public static ZuvanClient Required => Singleton<ZuvanClient>.Required;

    public static ref string? overrideVersion => ref versionOverride.Value;

    public static string Version => overrideVersion ?? clientVersion;

    public GameState ZuvanState
    {
        get => gameState;
        set => gameState = value;
    }

    /// <summary>The world may send something, as it does no more in a queue on the way back to the character screen.</summary>
    public bool HearsWorld =>
        gameState == GameState.World && ConnectionState != WorldConnectionState.ConnectingToLogin;

    public ZuvanWorldManager WorldManager { get; private set; } = null!;

    public ZuvanNetworkHelper NetworkHelper { get; private set; } = null!;

    public IGameWorld? GameWorld
    {
        get;
        set
        {
            field = value;
            value?.WorldManager = WorldManager;
        }
    }

    public SceneObject? ScriptObject { get; private set; }

    /// <summary>Drop the server's objects that the scene holds already.</summary>
    public bool IgnoreProps { get; set; } = true;

    /// <summary>Put a mob that has strayed far from its new path at the start of it.</summary>
    public bool ResyncMobs { get; set; } = true;

    public bool TargetBasedOnCollisionVolumes { get; set; }

    public ZuvanInputController? ActiveInputController => WorldManager.ActiveInputController;

    public List<CharacterEntry> CharacterEntries => NetworkHelper.WorldLogin.CharacterEntries;

    public int NumCharacterSlots => NetworkHelper.WorldLogin.NumCharacterSlots;

    public IReadOnlyDictionary<string, WorldServerEntry> WorldServerMap => NetworkHelper.WorldServerMap;

    public void Initalise(
        SceneObject? scriptObject, SceneObject? defaultObject, string characterScene, string worldName, LogLevel logLevel,
        LayerMask playerLayer, float maxTimeWithoutMessage, string? playerTag, string prefabServer, ushort prefabServerPort)
    {
        ScriptObject = scriptObject;
        this.defaultObject = defaultObject;
        CharacterScene = characterScene;
        WorldId = worldName;
        this.playerTag = playerTag;
        this.playerLayer = playerLayer;
        ZuvanLogger.logLevel = logLevel;
        MessageDispatcher dispatcher = MessageDispatcher.Instance;
        dispatcher.MaxTimeWithoutMessage = maxTimeWithoutMessage;
        if (!Singleton<ZuvanClient>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        Log.Info($"Zuvan Client <color=green>{clientVersion}</color>");
        Owner.KeepAcrossScenes();
        LoginScene = Scenes.ActiveName;
        WorldManager = new ZuvanWorldManager(this);
        GameWorld = new ZuvanGameWorld(this);
        dispatcher.Handle<PortalMessage>(WorldMessageType.Portal, HandlePortal);
        dispatcher.Handle<AuthorizedLoginResponseMessage>(
            WorldMessageType.AuthorizedLoginResponse, HandleAuthorizedLoginResponse);
        dispatcher.Silent = EndSilentSession;
        GameWorld.Initialize();
        GameWorld.SetupMessageHandlers();
        Scenes.Loaded.Add(OnSceneLoaded);
        this.Listen(ClientEvents.LoginQueue, () => loginServerHeard = Clock.Real);
        this.Listen(ClientEvents.LoginWorldResponse, answer => NoteFailure(answer[0]));

        WorldManager.NetworkHelper = NetworkHelper = ZuvanNetworkHelper.Instance ?? new ZuvanNetworkHelper(WorldManager);
        accountRequests = new(NetworkHelper);
        heartbeat = new(NetworkHelper.WorldLogin);
        NetworkHelper.StartClientPrefab(prefabServer, prefabServerPort);
    }

    /// <summary>Asks for the session to end in the next frame. Safe from any thread.</summary>
    public void Disconnected() => Volatile.Write(ref disconnect, true);

    /// <summary>As <see cref="Disconnected"/>, for an end that the player has not asked for, and is told of.</summary>
    public void ConnectionLost()
    {
        isLost = true;
        Disconnected();
    }

    void EndSilentSession(float seconds)
    {
        if (!HearsWorld || !WorldManager.sceneLoaded)
            return;
        ZuvanLogger.LogError($"Disconnected player due to not getting a message in {seconds} seconds");
        ConnectionLost();
    }

    /// <summary>Gives an object the player's tag, and the layer that keeps it out of the player's own aim.</summary>
    public void MarkAsPlayer(SceneObject body)
    {
        body.Layer = Layers.IgnoreRaycast;
        body.Tag = playerTag ?? body.Tag;
    }

    void HandleMessages()
    {
        CanvasGroup.ChangesComeByThemselves = true;
        try
        {
            MessageDispatcher.Instance.HandleMessageQueue(messageBudget);
        }
        finally
        {
            CanvasGroup.ChangesComeByThemselves = false;
        }
    }

    protected override void OnUpdate()
    {
        ZuvanEventSystem.Update();
        HandleWorldConnectionState();
        if (Interlocked.Exchange(ref disconnect, false))
            DoDisconnect();
        HandleMessages();

        bool isConnectedToLogin = ConnectionState == WorldConnectionState.ConnectedToLogin;
        if (gameState == GameState.World)
        {
            WorldManager.Update();
        }
        else if (gameState == GameState.Character && isConnectedToLogin && !heartbeat.Beat())
        {
            ReturnToLogin(LostText);
            return;
        }

        NetworkHelper.handlePrefabMessages();
    }

    protected override void OnLateUpdate()
    {
        if (gameState == GameState.World)
            WorldManager.LateUpdate();
    }

    protected override void OnQuit()
    {
        AbandonConnect();
        NetworkHelper.Disconnect();
        NetworkHelper.TcpPrefabDisconnect();
    }
}
