using System.Text.Json.Nodes;

namespace Zuvan;

/// <summary>
/// The game's side of WalletConnect 2: it pairs with a wallet, keeps the session across restarts, and asks the wallet to sign.
/// It belongs to the main thread, and moves in <see cref="Update"/>.
/// </summary>
public sealed class WalletLink : IDisposable
{
    /// <summary>How long the game waits for the wallet. On the relay a request lives longer: the protocol has no less.</summary>
    public const int PatienceSeconds = 60;

    static readonly WalletError badSettlement = new(7000, "The session does not grant what was proposed.");
    static readonly WalletError badUpdate = new(1003, "The update does not grant what was proposed.");

    readonly TimeProvider time;
    readonly WalletSecrets secrets = new();
    readonly PeerMessenger messenger;
    readonly string sessionSecret;
    readonly List<OpenRequest> requests = [];
    Pairing? pairing;

    public WalletLink(Web3Settings settings, TimeProvider time)
    {
        this.time = time;
        string host = new Uri(settings.Relay).Host;
        sessionSecret = $"wallet.session:{host}";
        var relay = new RelayClient(settings.Relay, settings.ProjectId, Identity($"wallet.identity:{host}"), time);
        messenger = new(relay, time, Handle);
        Resume();
    }

    /// <summary>A session has begun, has changed its account, or has ended.</summary>
    public Signal SessionChanged { get; } = new();

    /// <summary>The pairing's code is ready to show, or the pairing has ended without a session.</summary>
    public Signal PairingChanged { get; } = new();

    public WalletSession? Session { get; private set; }

    /// <summary>What the wallet scans, once the relay has the proposal. It is a secret.</summary>
    public string? PairingUri => pairing is { IsPublished: true } open ? open.Uri : null;

    /// <summary>The chain that is proposed; none when no pairing is under way.</summary>
    public string? PairingChainId => pairing?.ChainId;

    public RelayClient Relay => messenger.Relay;

    /// <summary>The time that the wallet goes by too.</summary>
    long Now => time.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>For waits on this side, which must not stop when the player sets the computer's clock back.</summary>
    TimeSpan SteadyNow => time.GetElapsedTime(0);

    string SessionTopic => Envelopes.TopicOf(Convert.FromHexString(Session!.Key));

    /// <summary>Proposes a session on a chain, in the place of any earlier proposal.</summary>
    public void Pair(string chainId)
    {
        LeavePairing();
        var started = pairing = new Pairing(chainId, Now + PeerMethod.Propose.Lifetime);
        messenger.Ask(messenger.Join(started.Key), PeerMethod.Propose, started.Proposal(), OnProposalAnswered, published: () =>
        {
            started.IsPublished = true;
            PairingChanged.RaiseGuarded();
        });
    }

    public Task<WalletAnswer<JsonNode>> Request(string chainId, string method, JsonNode? parameters)
    {
        if (Session?.ChainId != chainId)
            return Task.FromResult<WalletAnswer<JsonNode>>(WalletError.NoSession);
        var open = new OpenRequest(SteadyNow + TimeSpan.FromSeconds(PatienceSeconds));
        var request = new JsonObject
        {
            ["chainId"] = WalletSession.ChainNamed(chainId),
            ["request"] = new JsonObject
            {
                ["method"] = method,
                ["params"] = parameters,
                ["expiryTimestamp"] = Now + PeerMethod.Request.Lifetime,
            },
        };
        Relay.TryAgain();
        requests.Add(open);
        open.Topic = SessionTopic;
        open.Id = messenger.Ask(open.Topic, PeerMethod.Request, request, answer => Finish(open, answer));
        return open.Outcome.Task;
    }

    /// <summary>Their answers will be dropped.</summary>
    public void FailRequests(WalletError error) => requests.ToList().ForEach(open => Finish(open, error));

    public void Disconnect()
    {
        if (Session is null)
            return;
        messenger.Ask(SessionTopic, PeerMethod.Delete, WalletError.Disconnected.ToJson());
        EndSession();
    }

    public void Update()
    {
        // The deadlines come first, so that no answer gets past one.
        while (requests is [var oldest, ..] && SteadyNow >= oldest.Deadline)
            Finish(oldest, WalletError.Expired);
        if (Session?.Expiry <= Now)
            EndSession();
        if (pairing?.Expiry <= Now)
            EndPairing();
        messenger.Update();
    }

    public void Dispose()
    {
        messenger.Dispose();
        secrets.Dispose();
    }

    byte[] Identity(string secretName)
    {
        if (HexText.Read(secrets[secretName], Envelopes.KeySize) is { } stored)
            return stored;
        byte[] seed = Envelopes.NewKey();
        secrets[secretName] = Convert.ToHexStringLower(seed);
        return seed;
    }

    void Resume()
    {
        if (!JsonText.TryRead(secrets[sessionSecret], out WalletSession? stored))
            return;
        if (stored.Expiry > Now && HexText.Read(stored.Key, Envelopes.KeySize) is { } key)
        {
            Session = stored;
            messenger.Join(key);
        }
        else
        {
            secrets[sessionSecret] = null;
        }
    }

    void Keep(WalletSession session)
    {
        Session = session;
        secrets[sessionSecret] = JsonText.Write(session);
    }

    void EndSession()
    {
        messenger.Leave(SessionTopic);
        Session = null;
        secrets[sessionSecret] = null;
        FailRequests(WalletError.NoSession);
        SessionChanged.RaiseGuarded();
    }

    void Finish(OpenRequest open, WalletAnswer<JsonNode> answer)
    {
        requests.Remove(open);
        messenger.Abandon(open.Topic, open.Id);
        open.Outcome.TrySetResult(answer);
    }

    void LeavePairing()
    {
        if (pairing is null)
            return;
        messenger.Leave(pairing.Topic);
        if (pairing.SessionKey is { } unsettled)
            messenger.Leave(Envelopes.TopicOf(unsettled));
        pairing = null;
    }

    void EndPairing()
    {
        LeavePairing();
        PairingChanged.RaiseGuarded();
    }

    void OnProposalAnswered(WalletAnswer<JsonNode> answer)
    {
        if (pairing!.Accept(answer.Response.Text("responderPublicKey")) is { } sessionKey)
            messenger.Join(sessionKey);
        else
            EndPairing();
    }

    void Handle(PeerRequest request)
    {
        if (Session is { } session && request.Topic == SessionTopic)
        {
            HandleInSession(request, session);
        }
        else if (request.Method == PeerMethod.Settle && request.Topic != pairing!.Topic)
        {
            Settle(request, pairing);
        }
        else if (request.Method == PeerMethod.PairingPing)
        {
            messenger.Answer(request, true);
        }
        else if (request.Method == PeerMethod.PairingDelete)
        {
            messenger.Answer(request, true);
            EndPairing();
        }
        else
        {
            messenger.Refuse(request, WalletError.UnknownMethod);
        }
    }

    void Settle(PeerRequest request, Pairing proposed)
    {
        if (proposed.SessionFrom(request.Parameters, Now) is not { } settled)
        {
            messenger.Refuse(request, badSettlement);
            EndPairing();
            return;
        }

        messenger.Answer(request, true);
        messenger.Leave(proposed.Topic);
        pairing = null;
        Keep(settled);
        SessionChanged.RaiseGuarded();
    }

    void HandleInSession(PeerRequest request, WalletSession session)
    {
        PeerMethod method = request.Method;
        if (method == PeerMethod.Update)
        {
            ChangeAccount(request, session);
        }
        else if (method == PeerMethod.Extend)
        {
            long latest = Now + WalletSession.LongestLife;
            Keep(session with { Expiry = Math.Min(request.Parameters.Number("expiry") ?? latest, latest) });
            messenger.Answer(request, true);
        }
        else if (method == PeerMethod.Delete)
        {
            messenger.Answer(request, true);
            EndSession();
        }
        else if (method == PeerMethod.Event || method == PeerMethod.Ping || method == PeerMethod.Settle)
        {
            // A settlement comes again when the relay never got its acknowledgement.
            messenger.Answer(request, true);
        }
        else
        {
            messenger.Refuse(request, WalletError.UnknownMethod);
        }
    }

    void ChangeAccount(PeerRequest request, WalletSession session)
    {
        if (request.Id < session.LastUpdate)
            return;
        if (WalletSession.AccountIn(request.Parameters.At("namespaces"), session.ChainId) is not { } address)
        {
            messenger.Refuse(request, badUpdate);
            return;
        }

        Keep(session with { Address = address, LastUpdate = request.Id });
        messenger.Answer(request, true);
        if (address != session.Address)
            SessionChanged.RaiseGuarded();
    }

    sealed class OpenRequest(TimeSpan deadline)
    {
        public TimeSpan Deadline => deadline;

        public TaskCompletionSource<WalletAnswer<JsonNode>> Outcome { get; } = new();

        public string Topic { get; set; } = "";

        public long Id { get; set; }
    }
}
