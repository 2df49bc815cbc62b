namespace Zuvan;

/// <summary>The login scene's start-up component: it carries the client's settings, and creates the client from them.</summary>
public sealed partial class ClientAPI : Component
{
    /// <summary>The text resource that holds the account server's public key.</summary>
    public const string PublicKeyResource = "zuvankey";

    public const string ScriptObjectTag = "ScriptUpdater";

    const string TestServerPreference = "ip_test_server";

    static readonly GameLocal<bool> mouseSteersCamera = new();

    /// <summary>The template of an object whose model has no name.</summary>
    public SceneObject? defaultObject;

    /// <summary>What aiming rays hit. The player's own object is on <see cref="Layers.IgnoreRaycast"/>.</summary>
    public LayerMask playerLayer;
    public string? playerTag;

    /// <summary>Carries the feature managers, which get "ClientReady".</summary>
    public SceneObject? scriptObject;
    public ZuvanResourceManager? resourceManager;
    public bool ignoreServerPropObjects = true;
    public bool resyncMobs = true;
    public float movingTimeBetweenUpdates = 2.5f;
    public float staticTimeBetweenUpdates = 5;
    public float movingMaxSyncDistance = 4;
    public float staticMaxSyncDistance = 1;
    public float movingSyncFrameMultiply = 0.1f;
    public float staticSyncFrameMultiply = 5;
    public float staticSyncPositionDiffTolerance = 0.1f;

    /// <summary>Seconds without any world message that end a session.</summary>
    public float maxTimeBetweenMessages = 120;
    public float smoothRotation = 10;
    public string masterServer = "";
    public ushort masterServerRdpPort = 9010;
    public ushort masterServerTcpPort = 9005;

    /// <summary>Reach the world proxy over TCP instead of reliable UDP.</summary>
    public bool useTcp;
    public string characterSceneName = "CharacterSelection";

    /// <summary>The definitions server; empty for the master server's host.</summary>
    public string prefabServer = "";
    public ushort prefabServerPort = 5566;

    /// <summary>The id of a mob whose paths are logged.</summary>
    public long mobOidDebug;
    public LogLevel logLevel = LogLevel.Info;
    public float spawnMobAdditionalY = 0.1f;

    /// <summary>Frames from one object's spawn to the next.</summary>
    public int mobLoadFrameSkip = 10;

    /// <summary>Seconds that a freed object has to fade out.</summary>
    public float despawnDelay = 2;
    public int numberSamplesForCalculateLag = 3;

    /// <summary>Linear paths start from the mob at the server's own speed, without catching up.</summary>
    public bool test;

    public static ClientAPI? Instance => Singleton<ClientAPI>.Instance;

    /// <summary>The mouse is steering the camera.</summary>
    public static ref bool mouseLook => ref mouseSteersCamera.Value;

    internal static bool IsDebuggedMob(long oid) => oid > 0 && oid == Instance?.mobOidDebug;

    protected override void OnCreate()
    {
        if (Preferences.Has(TestServerPreference))
            masterServer = prefabServer = Preferences.GetText(TestServerPreference);
        if (!Singleton<ClientAPI>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        if (!scriptObject.Alive)
        {
            ZuvanLogger.LogError("The scripts object is not assigned in the login scene.");
            scriptObject = Scenes.FindTagged(ScriptObjectTag);
        }

        CreateClient();
        try
        {
            scriptObject?.SendDown("ClientReady");
        }
        finally
        {
            // A manager that fails must not leave the credentials unencrypted.
            ImportPublicKey();
        }
    }

    // The definitions of a test server that is gone never come, and without them no tester gets to the choice of server.
    protected override void OnQuit()
    {
        if (ZuvanPrefabManager.Instance is { reloaded: 0 })
            Preferences.Delete(TestServerPreference);
    }

    void CreateClient()
    {
        ZuvanClient client = Owner.Add<ZuvanClient>();
        if (prefabServer == "")
            prefabServer = masterServer;
        client.Initalise(
            scriptObject, defaultObject, characterSceneName.Trim(), worldName: "", logLevel, playerLayer, maxTimeBetweenMessages,
            playerTag, prefabServer.Trim(), prefabServerPort);

        client.MasterServer = client.DefaultMasterServer = masterServer.Trim();
        client.MasterServerRdpPort = masterServerRdpPort;
        client.MasterServerTcpPort = masterServerTcpPort;
        client.UseTCP = useTcp;
        client.mobLoadFrameSkip = mobLoadFrameSkip;
        client.despawnDelay = despawnDelay;
        client.smoothRotation = smoothRotation;
        client.resourceManager = resourceManager;
        client.IgnoreProps = ignoreServerPropObjects;
        client.ResyncMobs = resyncMobs;

        PlayerReports reports = client.WorldManager.Reports;
        reports.MovingTimeBetweenUpdates = movingTimeBetweenUpdates;
        reports.StaticTimeBetweenUpdates = staticTimeBetweenUpdates;
        reports.MovingMaxSyncDistance = movingMaxSyncDistance;
        reports.StaticMaxSyncDistance = staticMaxSyncDistance;
    }

    static void ImportPublicKey()
    {
        if (Resources.Load<string>(PublicKeyResource) is { } pem)
            ZuvanEncryption.ImportPublicKey(pem);
        else
            Log.Info("No key file found. Data will not be encrypted.");
    }
}
