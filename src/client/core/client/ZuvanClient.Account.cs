namespace Zuvan;

// Logging in, registering and choosing a world. The screens hear the outcome as client events.
public sealed partial class ZuvanClient
{
    /// <summary>Seconds, in which a packet may be lost and sent again.</summary>
    const float LoginServerPatience = 5;

    /// <summary>A world has been settled on, by the master server or by the player.</summary>
    public volatile bool loginSuccess;

    /// <summary>Use the local world entry "standalone", without an account.</summary>
    public bool standalone;

    AccountRequests accountRequests = null!;
    Routine? masterLogin;

    /// <summary>When the present connect began, or was last told its place in the queue.</summary>
    float loginServerHeard;

    public string DefaultMasterServer { get; set; } = "";

    public string DefaultWorldId { get; set; } = "";

    /// <summary>Reach the world proxy over TCP instead of reliable UDP, from the next login on.</summary>
    public bool UseTCP { get; set; }

    public WorldServerEntry? LoopbackWorldServerEntry { get; set; }

    public byte[]? LoopbackIdToken { get; set; }

    /// <summary>The helper of the current login.</summary>
    public ZuvanLoginHelper? LoginHelper { get; private set; }

    /// <summary>
    /// A login has got as far as its world. The sign-in screen is still up for a moment then, and comes back to life if the
    /// world-login server keeps silent.
    /// </summary>
    public bool IsPastSignIn => ZuvanState != GameState.Login
        || (ConnectionState == WorldConnectionState.ConnectingToLogin && Clock.Real < loginServerHeard + LoginServerPatience);

    public string LoginStatus => LoginHelper?.StatusMessage ?? "";

    public string LoginError => LoginHelper?.ErrorMessage ?? "";

    public string WorldId
    {
        get => loginSettings.worldId;
        set => loginSettings.worldId = value;
    }

    /// <summary>The host of both the account server and the master server.</summary>
    public string MasterServer
    {
        get => loginSettings.tcpServer;
        set => loginSettings.tcpServer = loginSettings.rdpServer = value;
    }

    public ushort MasterServerTcpPort
    {
        get => loginSettings.tcpPort;
        set => loginSettings.tcpPort = value;
    }

    public ushort MasterServerRdpPort
    {
        get => loginSettings.rdpPort;
        set => loginSettings.rdpPort = value;
    }

    public string LoginUrl
    {
        get => loginSettings.loginUrl;
        set => loginSettings.loginUrl = value;
    }

    /// <summary>Starts a login, in place of any that is under way. Its progress and its end come as "LOGIN_RESPONSE".</summary>
    public void Login(string username, string password, Props? props = null)
    {
        SignInNotice = null;
        PrepareAccountRequest();
        if (standalone)
            LoopbackWorldServerEntry = NetworkHelper.GetWorldEntry("standalone");
        if (LoopbackWorldServerEntry is { } entry)
        {
            WorldId = entry.Name;
            NetworkHelper.SetWorldEntry(WorldId, entry);
            NetworkHelper.AccountServer.AuthToken = LoopbackIdToken;
            return;
        }

        ZuvanLogger.LogDebugMessage("About to call master login");
        AbandonLogin();
        SetCredentials(username, password, props);
        LoginHelper = accountRequests.HelperFor(loginSettings);
        LoginHelper.Tell(ClientEvents.LoginResponse, ZuvanLoginHelper.LoggingIn);
        masterLogin = StartRoutine(accountRequests.LogIn(LoginHelper, () => WorldId == DefaultWorldId, OnWorldResolved));
    }

    /// <summary>Ends a registration, or a login that has not got to the character screen, so that it leads nowhere.</summary>
    public void AbandonLogin()
    {
        LoginHelper = null;
        masterLogin?.Stop();
        accountRequests.Abandon();
        if (ZuvanState != GameState.Login || ConnectionState != WorldConnectionState.ConnectingToLogin)
            return;
        AbandonConnect();
        MessageDispatcher.Instance.ClearQueue();
        NetworkHelper.WorldLogin.DisconnectFromLogin();
        worldConnectionState = WorldConnectionState.Disconnected;
    }

    /// <summary>Always true: the outcome comes as "REGISTER_RESPONSE".</summary>
    public bool CreateAccount(string username, string password, string email, Props? props = null)
    {
        PrepareAccountRequest();
        SetCredentials(username, password, props);

        // A copy, because a login may change the settings before the request has gone out.
        LoginSettings registration = loginSettings.Copy();
        registration.emailAddress = email;
        registration.createAccount = true;
        accountRequests.Register(accountRequests.HelperFor(registration));
        return true;
    }

    /// <summary>
    /// Chooses a world. The first choice after a login completes that login, and gives no task. A later one gives the task that
    /// logs in again and connects.
    /// </summary>
    public Task<bool>? ConnectToGameServer(string worldId)
    {
        if (WorldId != "")
            return ChangeWorld(worldId);
        CharacterEntries.Clear();
        WorldId = worldId;
        loginSuccess = true;

        // The login stops checking after some seconds, however long the player takes over the list.
        if (LoginError != "")
            ConnectToLogin();
        return null;
    }

    /// <summary>Logs in again. True if the world is known already.</summary>
    public async Task<bool> MasterLogin()
    {
        AbandonLogin();
        LoginHelper = accountRequests.HelperFor(loginSettings);
        return await accountRequests.LogInOnce(LoginHelper) == NetworkHelperStatus.WorldResolveSuccess;
    }

    /// <summary>Safe from any thread.</summary>
    public void SendLoginErrorEvent(string text)
    {
        NoteFailure(text);
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoginResponse, text);
    }

    public bool GetGameServerList() =>
        NetworkHelper.WorldLogin.GetServerList(clientVersion) == NetworkHelperStatus.Success;

    public void GetCharacters() => NetworkHelper.WorldLogin.GetCharacters(clientVersion);

    async Task<bool> ChangeWorld(string worldId)
    {
        // The character screen already waits for the new world, and expects nothing more of the last one.
        AbandonConnect();
        NetworkHelper.Disconnect();
        LoginAnswer.AwaitNext();
        worldConnectionState = WorldConnectionState.ConnectingToLogin;
        MasterServer = DefaultMasterServer;
        Task<bool> login = MasterLogin();
        ZuvanLoginHelper? helper = LoginHelper;
        bool isKnown = await login;

        // The player may have left meanwhile, or chosen yet another one.
        if (LoginHelper != helper)
            return false;
        if (!isKnown)
        {
            ReturnToLogin(LoginError != "" ? LoginError : UnreachableText);
            return false;
        }

        CharacterEntries.Clear();
        WorldId = worldId;
        return await ConnectToLogin();
    }

    void PrepareAccountRequest()
    {
        MasterServer = DefaultMasterServer;
        NetworkHelper.Proxy.UseTCP = UseTCP;
    }

    void SetCredentials(string username, string password, Props? props)
    {
        loginSettings.username = username;
        loginSettings.password = password;
        loginSettings.props = props ?? [];
        WorldId = DefaultWorldId;
    }

    void OnWorldResolved()
    {
        ZuvanLogger.LogInfoMessage("Connected to master, getting world address...");
        string? host = WorldServerMap.GetValueOrDefault(WorldId)?.Hostname;
        ZuvanLogger.LogInfoMessage($"Connected to master, got world address: {host} for world: {WorldId}");
        ConnectToLogin();
    }
}
