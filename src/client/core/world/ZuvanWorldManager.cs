namespace Zuvan;

/// <summary>
/// The client's picture of the world around the player: the nodes in view, the player and the target. It belongs to the main
/// thread, except for what <see cref="IWorldManager"/> exposes.
/// </summary>
[Shared]
public sealed partial class ZuvanWorldManager : IWorldManager
{
    public const long NoTarget = -1;

    /// <summary>The scene is ready: objects are spawned, mobs tick and world messages may be sent.</summary>
    public volatile bool sceneLoaded = true;
    public bool sceneInLoading;

    readonly Dictionary<long, ZuvanObjectNode> nodeDictionary = [];
    readonly SpawnQueue spawns = new();
    readonly NodeBodies bodies;
    readonly MobPaths paths;

    // A tick may add or remove nodes, so it walks this copy.
    readonly List<ZuvanMobNode> ticking = [];

    long playerId;
    volatile bool playerInitialized;
    int frameCount;

    public ZuvanWorldManager(ZuvanClient client)
    {
        Scenes.SweepAfterLoads(Sweep);
        Scenes.SweepAfterLoads(ZuvanEventSystem.Sweep);
        Client = client;
        bodies = new(client);
        paths = new(spawns);
        Reports = new(this);
        Access = new(this);
        Loading = new(client);

        MessageDispatcher dispatcher = MessageDispatcher.Instance;
        dispatcher.Handle<ModelInfoMessage>(WorldMessageType.ModelInfo, HandleModelInfo);
        dispatcher.Handle<NewObjectMessage>(WorldMessageType.NewObject, HandleNewObject);
        dispatcher.Handle<FreeObjectMessage>(WorldMessageType.FreeObject, HandleFreeObject);
        dispatcher.Handle<DirectionMessage>(WorldMessageType.Direction, HandleDirection);
        dispatcher.Handle<OrientationMessage>(WorldMessageType.Orientation, HandleOrientation);
        dispatcher.Handle<DirLocOrientMessage>(WorldMessageType.DirLocOrient, HandleDirLocOrient);
        dispatcher.Handle<TerrainConfigMessage>(WorldMessageType.TerrainConfig, HandleTerrainConfig);
        dispatcher.Handle<InvokeEffectMessage>(WorldMessageType.InvokeEffect, HandleInvokeEffect);
        dispatcher.Handle<MobPathMessage>(WorldMessageType.MobPath, HandleMobPath);
        dispatcher.Handle<WorldFileMessage>(WorldMessageType.WorldFile, HandleWorldFileName);
        dispatcher.Handle<LogoutMessage>(WorldMessageType.Logout, HandleLogout);
        MovementProperties.RegisterWith(this);
    }

    public static long CurrentTime => ZuvanTimeTool.CurrentTime;

    /// <summary>A node has got its real object.</summary>
    public Signal<ZuvanObjectNode> ObjectAdded { get; } = new();

    /// <summary>A node's object is being destroyed.</summary>
    public Signal<ZuvanObjectNode> ObjectRemoved { get; } = new();

    /// <summary><see cref="Player"/> has been set or cleared.</summary>
    public Signal PlayerInitializedEvent { get; } = new();

    public ZuvanClient Client { get; }

    public PlayerReports Reports { get; }

    public WorldAccess Access { get; }

    public LoadingStates Loading { get; }

    public ZuvanNetworkHelper? NetworkHelper { get; set; }

    public long CurrentTimeValue => CurrentTime;

    public bool SceneLoaded => sceneLoaded;

    public long PlayerId
    {
        get => Volatile.Read(ref playerId);
        set
        {
            Volatile.Write(ref playerId, value);
            playerInitialized = true;
        }
    }

    /// <summary>The player's id is known.</summary>
    public bool PlayerInitialized => playerInitialized;

    /// <summary>The server has announced the player's object.</summary>
    public bool PlayerStubInitialized { get; private set; }

    /// <summary>None until the player's object has been made.</summary>
    public ZuvanPlayer? Player { get; private set; }

    public ZuvanMobNode? Target { get; private set; }

    /// <summary>An object's id, or <see cref="NoTarget"/>.</summary>
    public long TargetId
    {
        get;
        set
        {
            // Until its model comes, a node has only an empty object.
            if (GetObjectNode(field) is { } previous)
                previous.GameObject?.Send("StopTarget", required: previous.CreatedGo);
            field = value;
            ZuvanObjectNode? node = GetObjectNode(value);
            Target = node as ZuvanMobNode;
            ZuvanEventSystem.DispatchEvent(ClientEvents.PlayerTargetChanged, node is null ? "" : value.ToString());
            node?.GameObject?.Send("StartTarget");
        }
    } = NoTarget;

    public ZuvanInputController? ActiveInputController
    {
        get => field.OrNone;
        private set;
    }

    /// <summary>Handlers that hear one property of every node.</summary>
    internal HandlerTable<string, ObjectPropertyChangeEventHandler> ObjectPropertyChangeHandlers { get; } = new();

    public ZuvanObjectNode? GetObjectNode(long oid) => nodeDictionary.GetValueOrDefault(oid);

    public ZuvanObjectNode? GetObjectNode(OID? oid) => oid is null ? null : GetObjectNode(oid.ToLong());

    public ZuvanObjectNode? GetObjectNode(string name) => nodeDictionary.Values.FirstOrDefault(node => node.Name == name);

    public List<long> GetObjectOidList() => [.. nodeDictionary.Keys];

    public List<string> GetObjectNodeNames() => [.. nodeDictionary.Values.Select(node => node.Name)];

    /// <summary>The player's node is one of them.</summary>
    public List<ZuvanMobNode> GetMobNodes() => [.. nodeDictionary.Values.OfType<ZuvanMobNode>()];

    public void RegisterObjectPropertyChangeHandler(string propName, ObjectPropertyChangeEventHandler handler) =>
        ObjectPropertyChangeHandlers.Add(propName, handler);

    public void RemoveObjectPropertyChangeHandler(string propName, ObjectPropertyChangeEventHandler handler) =>
        ObjectPropertyChangeHandlers.Remove(propName, handler);

    /// <summary>A handler's exception reaches whoever changed the property.</summary>
    public void OnObjectPropertyChange(string propName, ZuvanObjectNode objectNode)
    {
        foreach (ObjectPropertyChangeEventHandler handler in ObjectPropertyChangeHandlers.For(propName))
            handler(objectNode, new(objectNode.Oid, propName));
    }

    public void SendJumpStarted() => Reports.SendJumpStarted();

    public void InputControllerActivated(ZuvanInputController inputController)
    {
        ActiveInputController = inputController;
        if (Player is not null)
            inputController.Target = Player.GetControllingTransform();
    }

    public void AdjustTimestamp(long timestamp) => NetworkHelper?.AdjustTimestamp(timestamp);

    /// <summary>The network layer has no say in when the game ends.</summary>
    public void RequestShutdown(string message)
    {
    }

    public void Update()
    {
        if (PlayerInScene() is not { } player)
            return;
        Reports.SendPlayerUpdates(player);
        SpawnNextObject();
        foreach (ZuvanMobNode mob in OtherMobs())
            mob.Tick(Clock.Delta);
        frameCount++;
    }

    public void LateUpdate()
    {
        if (PlayerInScene() is null)
            return;
        foreach (ZuvanMobNode mob in OtherMobs())
            mob.LateTick(Clock.Delta);
    }

    /// <summary>Drops every node and the player. The target's id and the global property handlers stay.</summary>
    public void ClearWorld()
    {
        RemoveNodes([.. nodeDictionary.Values]);
        nodeDictionary.Clear();
        ZuvanGameWorld.Instance?.DropEarlyProperties();
        spawns.Clear();
        dirMessageDelay = null;
        playerIsArriving = false;
        SetPlayer(null);
        Volatile.Write(ref playerId, 0);
        playerInitialized = PlayerStubInitialized = false;
    }

    /// <summary>Closes the connections and goes back to the login scene.</summary>
    public void Disconnected()
    {
        NetworkHelper?.Disconnect();
        ClearWorld();
        Client.LoadLevel(Client.LoginScene);
        Log.Info("Loading Login Scene");
        ZuvanEventSystem.DispatchEvent(ClientEvents.Disconnected);
    }

    /// <summary>
    /// A change of scene. The nodes stay without their objects, and get new ones if the server shows them again.
    /// </summary>
    public void HandleWorldFileName(WorldFileMessage message)
    {
        sceneLoaded = false;
        playerIsArriving = Player is not null;
        Client.LoadLevel(message.WorldFileName);
        RemoveNodes([.. nodeDictionary.Values.Where(node => node.Oid != PlayerId)]);
        spawns.DropWaiting();
    }

    public void HandleLogout(LogoutMessage message)
    {
        ZuvanLogger.LogDebugMessage("Handling world logout");
        NetworkHelper?.AccountServer.AuthToken = message.AuthToken;
        Client.ProcessServerLogout(message.LogoutToCharacterSelection);
    }

    public void HandleInvokeEffect(InvokeEffectMessage message)
    {
        string starting = $"HandleInvokeEffect starting effect {message.EffectName} with instanceID {message.Oid}";
        ZuvanLogger.LogInfoMessage($"{starting}, args:");
        try
        {
            CoordinatedEffectSystem.ExecuteCoordinatedEffect(message.EffectName, message.Args);
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"{starting}, Got Exeption {e.Message} {e.StackTrace}");
        }
    }

    /// <summary>The terrain comes with the scene.</summary>
    public void HandleTerrainConfig(TerrainConfigMessage message) => ZuvanLogger.LogDebugMessage("In handleterrainconfig");

    ZuvanPlayer? PlayerInScene() => playerInitialized && sceneLoaded ? Player : null;

    List<ZuvanMobNode> OtherMobs()
    {
        ticking.Clear();
        foreach (ZuvanObjectNode node in nodeDictionary.Values)
        {
            if (node is ZuvanMobNode mob and not ZuvanPlayer)
                ticking.Add(mob);
        }

        return ticking;
    }

    void Sweep()
    {
        ticking.Clear();

        // A destroyed one reads as none, but is still held.
        ActiveInputController = ActiveInputController.OrNone;
        ObjectPropertyChangeHandlers.Sweep();
        ObjectAdded.Sweep();
        ObjectRemoved.Sweep();
        PlayerInitializedEvent.Sweep();
    }

    void SetPlayer(ZuvanPlayer? node)
    {
        ZuvanLogger.LogInfoMessage($"Setting player to node: {node}");
        if (node is null)
            Player?.GameObject?.Destroy();
        Player = node;
        if (node is { CreatedGo: true, GameObject: { } body })
            Client.MarkAsPlayer(body);
        PlayerInitializedEvent.RaiseGuarded();
    }
}
