using static Zuvan.WorldConnectionState;

namespace Zuvan;

// The connection's states. A worker opens the connection (see ConnectAttempt); the frame step completes it.
public sealed partial class ZuvanClient
{
    internal const string UnreachableText = "Unable to connect to server";

    const string LostText = "The connection to the server was lost.";
    const int FramesBetweenProgressLines = 100;

    // Held while the worker or the main thread tests the state and then changes it.
    readonly Lock connectionGate = new();

    volatile WorldConnectionState worldConnectionState;

    /// <summary>The first thing that went wrong in the present connect, in the player's words.</summary>
    string? connectFailure;

    ConnectAttempt? connectAttempt;
    int updateCount;

    /// <summary>Why the player is back at the sign-in. It outlasts scene loads, until it has been read.</summary>
    public string? SignInNotice { get; set; }

    public WorldConnectionState ConnectionState => worldConnectionState;

    /// <summary>How long a server that has accepted the connection may take over its first messages, in real time.</summary>
    public TimeSpan StartupTimeout { get; set; } = TimeSpan.FromSeconds(10);

    public LoginAnswer LoginAnswer { get; } = new();

    /// <summary>The number of the selected character's world.</summary>
    public int CurrentWorld { get; private set; } = -1;

    public OID? CharacterId
    {
        get => loginSettings.characterId;
        set => loginSettings.characterId = value;
    }

    public static CharacterEntry? SelectCharacter(List<CharacterEntry> entries, OID? characterId) =>
        entries.Find(entry => entry.CharacterId == characterId);

    public static CharacterEntry? SelectAnyCharacter(List<CharacterEntry> entries) => entries.FirstOrDefault();

    public Task<bool> ConnectToLogin() => ConnectToWorld(ConnectingToLogin);

    public Task<bool> ConnectToProxy() => ConnectToWorld(ConnectingToProxy);

    /// <summary>
    /// Leaves the present world and connects, in place of any connect under way. The task tells whether it got there.
    /// </summary>
    public Task<bool> ConnectToWorld(WorldConnectionState state)
    {
        AbandonConnect();
        MessageDispatcher.Instance.ClearQueue();
        WorldManager.ClearWorld();
        LoginAnswer.AwaitNext();
        heartbeat.Restart();
        loginServerHeard = Clock.Real;
        connectFailure = null;

        // From now on, so that it also drops whatever the old connection still delivers.
        MessageDispatcher.Instance.QueueFilter = new RequireLoginFilter(WorldManager).ShouldQueue;
        var attempt = new ConnectAttempt(this, state);
        lock (connectionGate)
        {
            connectAttempt = attempt;
            worldConnectionState = state;
        }

        return PendingRequests.Track(Task.Run(attempt.ConnectToWorldAsync));
    }

    /// <summary>Goes through the same portal as a server would open.</summary>
    public void EnterGameWorld(OID? characterOid)
    {
        if (characterOid is null)
            return;
        MessageDispatcher.Instance.QueueMessage(new PortalMessage { WorldId = WorldId, CharacterId = characterOid });
        ZuvanLogger.LogInfoMessage($"Logging in to world: {WorldId} with characterId: {characterOid}");
    }

    public void HandlePortal(PortalMessage message)
    {
        // A player who has been waiting may choose once more just as their turn comes. To another world only a server leads.
        if (message.WorldId == WorldId && ConnectionState == ConnectingToProxy && connectAttempt is { IsAdmitted: true })
            return;
        ZuvanLogger.LogInfoMessage("Transporting via portal to alternate world.");
        WorldId = message.WorldId;
        CharacterId = message.CharacterId;
        CharacterEntry character = SelectCharacter(CharacterEntries, CharacterId)
            ?? throw new InvalidOperationException($"The account has no character {CharacterId}.");
        CurrentWorld = character.Int("world");
        message.AbortHandling = true;
        ConnectToProxy();
    }

    public void HandleAuthorizedLoginResponse(AuthorizedLoginResponseMessage message)
    {
        LoginAnswer.Read(message);
        if (LoginAnswer.LoginFailed && RequireLoginFilter.ReasonForPlayer(message.Message) == "")
            NoteFailure(message.Message);
    }

    public bool CheckStartupMessagesReceived() => WorldManager.PlayerStubInitialized && LoginAnswer.LoginMessage is not null;

    public void HandleWorldConnectionState()
    {
        updateCount = (updateCount + 1) % FramesBetweenProgressLines;
        WorldConnectionState state = worldConnectionState;
        switch (state)
        {
            case ConnectingToLogin or ConnectingToProxy:
                string server = state == ConnectingToLogin ? "login" : "proxy";
                if (updateCount == 0)
                    ZuvanLogger.LogInfoMessage($"Connecting to {server}... (report progress here...)");
                if (CheckStartupMessagesReceived())
                    CompleteConnection(state);
                break;
            case Failed:
                ZuvanLogger.LogInfoMessage("Could not connect to world server");
                worldConnectionState = WorldConnectionState.Disconnected;
                break;
            case Disconnecting:
                ReturnToLogin(connectFailure ?? UnreachableText);
                break;
        }
    }

    /// <summary>Carries out a request to disconnect.</summary>
    public void DoDisconnect()
    {
        GameState left = gameState;
        string? reason = isLost ? connectFailure ?? LostText : null;
        isLost = false;
        if (left == GameState.Login)
        {
            ZuvanLogger.LogDebugMessage($"Disconnected gameState={left}");
            return;
        }

        ReturnToLogin(reason);
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoggedOut);
        if (left == GameState.Character)
            LoadLevel(LoginScene);
    }

    /// <summary>The server has logged the character out: to the character screen, or all the way.</summary>
    public void ProcessServerLogout(bool connectToLoginServer)
    {
        if (connectToLoginServer)
        {
            NetworkHelper.Disconnect();
            ConnectToLogin();
        }
        else
        {
            ReturnToLogin(reason: null);
            WorldManager.sceneLoaded = false;
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.LoggedOut);
    }

    /// <summary>
    /// A worker's word that it has failed. It counts only if that attempt is the current one, and still connecting.
    /// </summary>
    internal void FailConnect(ConnectAttempt attempt, WorldConnectionState outcome, bool leaveScreen = false)
    {
        lock (connectionGate)
        {
            if (attempt != connectAttempt || worldConnectionState is not (ConnectingToLogin or ConnectingToProxy))
                return;
            if (leaveScreen)
                gameState = GameState.Login;
            worldConnectionState = outcome;
        }
    }

    void CompleteConnection(WorldConnectionState connecting)
    {
        GameState before = gameState;
        lock (connectionGate)
        {
            if (worldConnectionState != connecting)
                return;
            gameState = connecting == ConnectingToLogin ? GameState.Character : GameState.World;
            worldConnectionState = connecting == ConnectingToLogin ? ConnectedToLogin : ConnectedToProxy;
        }

        if (connecting == ConnectingToLogin && before != GameState.Character)
            LoadCharacterScene();
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoginResponse, "Success");
    }

    void NoteFailure(string text)
    {
        if (text != "")
            Interlocked.CompareExchange(ref connectFailure, text, null);
    }

    /// <param name="reason">None when the player has asked for it.</param>
    void ReturnToLogin(string? reason)
    {
        SignInNotice = reason;
        AbandonLogin();
        AbandonConnect();
        gameState = GameState.Login;
        worldConnectionState = WorldConnectionState.Disconnected;
        WorldManager.Disconnected();

        // The world's answer may have come only just now. It would lead out of the sign-in again.
        MessageDispatcher.Instance.ClearQueue();
    }

    void AbandonConnect()
    {
        ConnectAttempt? abandoned;
        lock (connectionGate)
        {
            abandoned = connectAttempt;
            connectAttempt = null;
        }

        abandoned?.Dispose();
    }
}
