/*
 * Carries a connect through two stages: Connect opens the way to the server that the state given
 * at construction names, and AwaitStartup polls the client until its state says connected.
 * ConnectToWorldAsync runs both and turns each outcome into a bool, passing a failure to the
 * client along with the state it leads to. The slow steps are followed by a check of the token,
 * which throws once the attempt is abandoned, so that late results are dropped.
 */
namespace Zuvan;

/// <summary>
/// The worker's side of one connect to the world-login server or to the world proxy: it opens the connection, then waits for
/// the main thread to see the server's first messages. Disposing it abandons it, and it then changes nothing.
/// </summary>
sealed class ConnectAttempt : IDisposable
{
    /// <summary>As a proxy's host: the world-login server's.</summary>
    const string SameHost = ":same";

    const string StartupTerrain =
        "<Terrain><algorithm>HybridMultifractalWithFloor</algorithm><xOffset>0</xOffset><yOffset>0</yOffset><zOffset>0</zOffset>"
        + "<h>0.25</h><lacunarity>2</lacunarity><octaves>8</octaves><metersPerPerlinUnit>500</metersPerPerlinUnit>"
        + "<heightScale>0</heightScale><heightOffset>0</heightOffset><fractalOffset>0.7</fractalOffset>"
        + "<heightFloor>0</heightFloor></Terrain>";

    static readonly TimeSpan startupCheckPause = TimeSpan.FromMilliseconds(100);
    static readonly TimeSpan queuePause = TimeSpan.FromMilliseconds(250);

    readonly CancellationTokenSource cancellation = new();
    /// <summary>
    /// Kept apart from its source, whose Token property throws once disposed. This copy can still
    /// be asked afterwards, as the worker may run on after Dispose.
    /// </summary>
    readonly CancellationToken abandoned;
    readonly ZuvanClient client;
    readonly WorldConnectionState state;

    /// <summary>Where a failure leads. Once past the sign-in screen no connection is left: the session ends.</summary>
    WorldConnectionState failure;

    /// <summary>
    /// Set on the worker and volatile, so that another thread reading IsAdmitted sees the change.
    /// </summary>
    volatile bool isAdmitted;

    public ConnectAttempt(ZuvanClient client, WorldConnectionState state)
    {
        this.client = client;
        this.state = state;
        abandoned = cancellation.Token;
        // A login begun on the sign-in screen fails to Failed. A proxy connect, or a login begun
        // from a later screen, fails to Disconnecting.
        bool nothingToReturnTo = state == WorldConnectionState.ConnectingToProxy || client.ZuvanState != GameState.Login;
        failure = nothingToReturnTo ? WorldConnectionState.Disconnecting : WorldConnectionState.Failed;
    }

    /// <summary>The character is on its way in, and the server that could admit another has been left.</summary>
    public bool IsAdmitted => isAdmitted;

    ZuvanNetworkHelper Helper => client.NetworkHelper;

    public void Dispose()
    {
        // Cancelling comes first, because a disposed source can't be cancelled. For the same
        // reason Dispose is to be called only once.
        cancellation.Cancel();
        cancellation.Dispose();
    }

    public async Task<bool> ConnectToWorldAsync()
    {
        ZuvanLogger.LogDebugMessage($"ConnectToWorldAsync: Started on thread {Thread.CurrentThread.Name}");
        try
        {
            if (await Connect() && await AwaitStartup())
                return true;
            // The field is read only now, since ConnectToProxyAsync may have changed it on the
            // way.
            client.FailConnect(this, failure);
        }
        catch (Exception) when (abandoned.IsCancellationRequested)
        {
            // Whatever the exception, it counts as a result of the abandonment, so the client is
            // told nothing.
            return false;
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"Got an exception in world connect: {e}");
            if (state == WorldConnectionState.ConnectingToLogin)
                client.SendLoginErrorEvent(ZuvanClient.UnreachableText);
            client.FailConnect(this, failure, leaveScreen: true);
        }

        ZuvanLogger.LogDebugMessage("ConnectToWorldAsync: Failed");
        return false;
    }

    /// <summary>Gives the character screen a world with a player in it, as if a server had sent one.</summary>
    static void InitializeStartupWorld()
    {
        MessageDispatcher dispatcher = MessageDispatcher.Instance;
        dispatcher.QueueMessage(
            new AuthorizedLoginResponseMessage { Success = true, Message = "standalone", Version = "standalone" });
        dispatcher.QueueMessage(new TerrainConfigMessage { ConfigString = StartupTerrain });
        // No object id is given. ConnectToProxyAsync counts on this figure being number 0 when it
        // resets PlayerId.
        dispatcher.QueueMessage(new NewObjectMessage
        {
            Name = "char",
            Orientation = Quaternion.Identity,
            ObjectType = ObjectNodeType.User,
            ScaleFactor = Vector3.One,
        });
    }

    async Task<bool> Connect()
    {
        abandoned.ThrowIfCancellationRequested();
        Helper.DisconnectFromMaster();
        // The entry is there already when Login has stored a loopback world under this id, and
        // nothing needs resolving then.
        if (!Helper.HasWorldEntry(client.WorldId))
            Helper.ResolveWorld(client.loginSettings);
        return state switch
        {
            WorldConnectionState.ConnectingToLogin => await ConnectToLoginAsync(),
            WorldConnectionState.ConnectingToProxy => await ConnectToProxyAsync(),
            _ => true,
        };
    }

    async Task<bool> AwaitStartup()
    {
        abandoned.ThrowIfCancellationRequested();
        ZuvanLogger.LogDebugMessage("ConnectToWorldAsync: Connected to server, setting filters");
        // The proxy's world sends its own first messages. For a login they are queued here, before
        // the wait that depends on them.
        if (state == WorldConnectionState.ConnectingToLogin)
            InitializeStartupWorld();
        ZuvanLogger.LogDebugMessage("ConnectToWorldAsync: Waiting for startup message sequence");
        // This adds up the pauses and not the time really passed: a timeout of one second gives
        // ten checks, however long each takes. A timeout of zero gives none, and fails at once.
        for (TimeSpan waited = default; waited < client.StartupTimeout; waited += startupCheckPause)
        {
            await PendingRequests.Pause(startupCheckPause, abandoned);
            // Checked before the state is read, or an abandoned attempt could take a newer
            // connect's success for its own.
            abandoned.ThrowIfCancellationRequested();
            if (client.ConnectionState is WorldConnectionState.ConnectedToLogin or WorldConnectionState.ConnectedToProxy)
            {
                ZuvanLogger.LogDebugMessage("ConnectToWorldAsync: Finished successfully");
                return true;
            }
        }

        return false;
    }

    async Task<bool> ConnectToLoginAsync()
    {
        NetworkHelperStatus status = await Helper.WorldLogin.ConnectToLoginAsync(client.WorldId, ZuvanClient.Version, abandoned);
        abandoned.ThrowIfCancellationRequested();
        if (status is NetworkHelperStatus.Success or NetworkHelperStatus.Standalone)
        {
            LogCharacters();
            return true;
        }

        // The flag decides only whether the text is logged as an error; the player is sent it
        // either way. A status not listed counts as an unreachable server.
        var (text, isError) = status switch
        {
            NetworkHelperStatus.WorldTcpConnectFailure => ("Unable to connect to tcp world server", true),
            NetworkHelperStatus.UnsupportedClientVersion => ("Server does not support this client version", true),
            NetworkHelperStatus.YouAreNotATester => ("You are not a tester.", false),
            _ => (ZuvanClient.UnreachableText, false),
        };
        if (isError)
            ZuvanLogger.LogError(text);
        client.SendLoginErrorEvent(text);
        return false;
    }

    async Task<bool> ConnectToProxyAsync()
    {
        CharacterEntry character = ChooseCharacter();
        // An entry that already names its host needs no token request, and goes straight to the
        // proxy.
        if (character.Hostname is { } host)
            return EnterProxy(character, host, character.Port);

        switch (await WaitForProxyToken(character.CharacterId))
        {
            case NetworkHelperStatus.Success:
                return EnterProxy(character, Helper.WorldLogin.ProxyPluginHost, Helper.WorldLogin.ProxyPluginPort);
            case NetworkHelperStatus.WorldEnterFailure:
                // The player stays on the character screen, which keeps its connection, and whose own figure is number 0.
                client.WorldManager.PlayerId = 0;
                // Replaces the Disconnecting set by the constructor, and has to be done before
                // returning, as ConnectToWorldAsync then passes it on.
                failure = WorldConnectionState.ConnectedToLogin;
                return false;
            default:
                ZuvanLogger.LogInfoMessage("Failed to get proxy Settings");
                return false;
        }
    }

    /// <summary>
    /// Without a chosen id, any character will do; with one, only that character. Finding none
    /// throws, which ConnectToWorldAsync reports as a failure that also leaves the screen.
    /// </summary>
    CharacterEntry ChooseCharacter()
    {
        if (client.CharacterId is not { } id)
            return ZuvanClient.SelectAnyCharacter(Helper.WorldLogin.CharacterEntries)
                ?? throw new InvalidOperationException("There is no character.");
        ZuvanLogger.LogInfoMessage($"Selecting character with id: {id}");
        return ZuvanClient.SelectCharacter(Helper.WorldLogin.CharacterEntries, id)
            ?? throw new InvalidOperationException($"There is no character {id}.");
    }

    /// <summary>
    /// Asks again for as long as the answer is that the player is queued. There is no limit on the
    /// tries: only another status, an exception or abandonment ends the wait.
    /// </summary>
    async Task<NetworkHelperStatus> WaitForProxyToken(OID characterId)
    {
        while (true)
        {
            abandoned.ThrowIfCancellationRequested();
            NetworkHelperStatus status = Helper.WorldLogin.GetProxyToken(characterId, abandoned);
            abandoned.ThrowIfCancellationRequested();
            if (status != NetworkHelperStatus.WorldEnterQueue)
                return status;
            await PendingRequests.Pause(queuePause, abandoned);
        }
    }

    bool EnterProxy(CharacterEntry character, string host, int port)
    {
        ZuvanLogger.LogInfoMessage("Got proxy Settings");
        // Set before the login server is left, so that whoever finds that connection closed can
        // already see why. From here on there is no character screen connection to fall back on.
        isAdmitted = true;
        Helper.WorldLogin.DisconnectFromLogin();
        ZuvanLogger.LogInfoMessage("Disconnected from Login");
        ZuvanLogger.LogInfoMessage("About to connect to world");
        // Only the host is replaced and the port is kept: ":same" with port 5000 means port 5000
        // on the login server's host. That host is read after the disconnect, so it must outlast
        // the connection.
        if (host == SameHost)
            host = Helper.WorldLogin.LoginPluginHost;
        NetworkHelperStatus status = Helper.ConnectToWorld(
            character.CharacterId, host, port, $"{ZuvanClient.clientVersion}, DirLocOrient");
        // ConnectToWorld is given no token, so an abandonment during it is noticed only here.
        abandoned.ThrowIfCancellationRequested();
        if (status != NetworkHelperStatus.Success)
            ZuvanLogger.LogError($"World Connect Status: {status}");
        return status == NetworkHelperStatus.Success;
    }

    void LogCharacters()
    {
        if (!ZuvanLogger.isLogDebug)
            return;
        foreach (CharacterEntry character in Helper.WorldLogin.CharacterEntries)
        {
            ZuvanLogger.LogDebugMessage($"Character: num props: {character.Count}");
            foreach (var (key, value) in character)
                ZuvanLogger.LogDebugMessage($"  {key} => {value}");
        }
    }
}
