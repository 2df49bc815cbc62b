/*
 * Holds one TCP channel to a world-login server and runs each request over it as a question
 * followed by its answer. TcpWorldConnectAsync dials, stores the channel in the slot, asks for the
 * characters and keeps asking while the server answers with a place in the queue. The server list,
 * the heartbeat and the character requests all pass through AskLoginServer, which needs that
 * channel to be there. The account's login should come first, because requests that carry its
 * AuthToken send an empty one when there is none.
 */
namespace Zuvan;

/// <summary>
/// The world-login server, which keeps an account's characters and sends the chosen one on to a proxy. The connection stays open
/// for as long as the character screen shows.
/// </summary>
public sealed partial class WorldLoginConnection(AccountConnection account, WorldServerTable worldServerMap, IWorldManager client)
    : IDisposable
{
    /// <summary>
    /// Counts failures in a row; an answer with a place in the queue starts the count again.
    /// </summary>
    const int MostFailedCharacterRequests = 10;
    const string UnsupportedVersion = "Unsupported client version";

    readonly ConnectionSlot<TcpChannel> tcpWorldConnection = new();

    /// <summary>The host of the world-login server.</summary>
    public string LoginPluginHost { get; private set; } = "";

    bool ConnectedToLogin => tcpWorldConnection.Current is { Connected: true };

    /// <summary>
    /// The world must already be in the table. This method is not async itself, so an exception
    /// from the lookup comes straight out of the call and not through the task.
    /// </summary>
    public Task<NetworkHelperStatus> ConnectToLoginAsync(string worldId, string version, CancellationToken token)
    {
        WorldServerEntry world = worldServerMap.Snapshot[worldId];
        ZuvanLogger.LogInfoMessage($"Connecting to world login manager at {world.Hostname}:{world.Port}");
        return TcpWorldConnectAsync(world.Hostname ?? "", world.Port, version, token);
    }

    /// <summary>
    /// Connects to a world-login server and gets the characters, waiting in its queue for as long as that takes.
    /// </summary>
    public async Task<NetworkHelperStatus> TcpWorldConnectAsync(string host, int port, string version, CancellationToken token)
    {
        CancellationToken attempt = tcpWorldConnection.Attempt;
        // Either the caller or the slot can end the dialling and the waiting. The last call below
        // is awaited, not just returned, because this source must not be disposed while the queue
        // loop still uses its token.
        using var abandoned = CancellationTokenSource.CreateLinkedTokenSource(token, attempt);
        ZuvanLogger.LogInfoMessage($"Connecting to tcp world server at {host}:{port}");
        var connected = await Dialer.ConnectAsync(host, port, abandoned: abandoned.Token).ConfigureAwait(false);
        if (connected is null || !tcpWorldConnection.Hold(new TcpChannel(connected, client.ConnectionLost), attempt))
        {
            ZuvanLogger.LogWarning("Unable to connect to tcp world server");
            return NetworkHelperStatus.WorldTcpConnectFailure;
        }

        // Set only once the slot has taken the channel, so a failed connect leaves the earlier
        // host in place.
        LoginPluginHost = host;
        ZuvanLogger.LogInfoMessage("Connected to tcp world server");
        NetworkHelperStatus? status = TryGetCharacterEntries(version, abandoned.Token);
        return await WaitInLoginQueue(status, version, abandoned.Token).ConfigureAwait(false);
    }

    public NetworkHelperStatus GetServerList(string version)
    {
        if (!ConnectedToLogin)
            return NetworkHelperStatus.WorldTcpConnectFailure;
        ZuvanLogger.LogInfoMessage("Creating get server list message");
        var answer = AskLoginServer<WorldServerListResponseMessage>(
            new WorldServerListRequestMessage { Version = version, AuthToken = account.AuthToken ?? [] },
            "Invalid response to server list request");
        // Refilled before the error is looked at, so an answer that carries an error still
        // replaces the table's worlds.
        worldServerMap.Refill(answer.ServerEntries);
        return StatusOrFailure(answer.Error);
    }

    public NetworkHelperStatus LoginServerHeartbeat(string version)
    {
        // Reads the slot once and keeps what it found, null included, so that the check and the
        // log speak of the same connection.
        if (tcpWorldConnection.Current is var connection and not { Connected: true })
        {
            ZuvanLogger.LogInfoMessage($"LoginServerHeartbeat {connection} {connection?.Connected.ToString() ?? "1null"}");
            return NetworkHelperStatus.WorldTcpConnectFailure;
        }

        ZuvanLogger.LogInfoMessage("Creating server heartbeat message");
        try
        {
            // An answer of the right type is enough for success; its content is only logged.
            var answer = AskLoginServer<WorldServerLoginHeartbeatResponseMessage>(
                new WorldServerLoginHeartbeatMessage { Version = version, AuthToken = account.AuthToken ?? [] },
                "Invalid response to heartbeat message");
            ZuvanLogger.LogInfoMessage($"Got response: {answer}");
            return NetworkHelperStatus.Success;
        }
        catch (IOException e) when (e.Message == TcpChannel.NotConnected)
        {
            ZuvanLogger.LogInfoMessage("LoginServerHeartbeat  tcpWorldConnection  not connected 2");
            return NetworkHelperStatus.WorldTcpConnectFailure;
        }
    }

    public void DisconnectFromLogin() => TcpWorldDisconnect();

    public void TcpWorldDisconnect()
    {
        if (!tcpWorldConnection.Close())
            ZuvanLogger.LogDebugMessage("tcpWorldConnection is null");
    }

    public void Dispose() => tcpWorldConnection.Dispose();

    /// <summary>
    /// An error text not listed here is thrown with the server's words as the message, so callers
    /// must expect an exception as well as a status.
    /// </summary>
    static NetworkHelperStatus StatusOrFailure(string serverError) => serverError switch
    {
        "" => NetworkHelperStatus.Success,
        UnsupportedVersion => NetworkHelperStatus.UnsupportedClientVersion,
        _ => throw new InvalidOperationException(serverError),
    };

    /// <summary>Asks again while the last answer was a place in the queue, or none at all.</summary>
    async Task<NetworkHelperStatus> WaitInLoginQueue(NetworkHelperStatus? answer, string version, CancellationToken abandoned)
    {
        // What the caller gets if the loop gives up: WorldEnterQueue if the server ever gave a
        // place in the queue, otherwise Unknown.
        var last = NetworkHelperStatus.Unknown;
        int failures = 0;
        while (answer is null or NetworkHelperStatus.WorldEnterQueue)
        {
            last = answer ?? last;
            // The first request, made before this loop, counts too. If every request fails, the
            // tenth failure returns after nine pauses.
            failures = answer is null ? failures + 1 : 0;
            if (abandoned.IsCancellationRequested || !ConnectedToLogin || failures == MostFailedCharacterRequests)
                return last;
            await PendingRequests.Pause(NetworkTimings.Current.RetryPause, abandoned).ConfigureAwait(false);
            answer = TryGetCharacterEntries(version, abandoned);
        }

        return answer.Value;
    }

    /// <summary>
    /// Null means that no usable answer came, which the queue loop counts as a failure and tries
    /// again. Exceptions must not escape from here, or a single bad answer would end the wait.
    /// </summary>
    NetworkHelperStatus? TryGetCharacterEntries(string version, CancellationToken abandoned)
    {
        try
        {
            return abandoned.IsCancellationRequested ? null : GetCharacterEntries(version);
        }
        catch (Exception e)
        {
            // Once the attempt is abandoned a failure is to be expected, so it is not logged as an
            // error.
            if (!abandoned.IsCancellationRequested)
                Log.Error($"Exception {e}");
            return null;
        }
    }

    /// <summary>
    /// An answer of another type and a null from the parser both end in the same exception, with
    /// the caller's text.
    /// </summary>
    T AskLoginServer<T>(BaseWorldTcpMessage request, string wrongAnswer)
        where T : BaseWorldTcpMessage => AskLoginServer(request) as T ?? throw new InvalidDataException(wrongAnswer);

    BaseWorldTcpMessage? AskLoginServer(BaseWorldTcpMessage request)
    {
        TcpChannel channel = tcpWorldConnection.Current ?? throw new IOException(TcpChannel.NotConnected);
        // The callback only takes the raw bytes of the frame.
        byte[] frame = channel.Exchange(request.CreateMessage(), reader =>
        {
            ZuvanLogger.LogInfoMessage(
                request is WorldCharacterCreateMessage ? "Sent create character message" : "Wrote message to tcp world server");
            return reader.ReadBytes();
        });
        ZuvanLogger.LogInfoMessage("Read message from tcp world server");

        // Parsed outside the exchange: a whole frame that makes no sense need not cost the connection.
        return WorldTcpMessageFactory.ParseFrame(new ZuvanIncomingMessage(frame));
    }
}
