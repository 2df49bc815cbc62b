namespace Zuvan;

/// <summary>
/// The game's door to the chain's public API: the chosen network, requests, and the player's account. A request goes to the
/// network that it names, or else to the one that is chosen when it starts.
/// </summary>
public sealed partial class MultiversxAPI : Component
{
    /// <summary>The answer to a request that has failed, unless it was a transaction and the chain has said why.</summary>
    public const string Error = "error";

    public const string QueryPath = "/query", SendPath = "/transaction/send";

    /// <summary>How soon a question that has failed is repeated, where the whole scene needs its answer.</summary>
    public const float RetrySeconds = 30;

    static readonly GameLocal<Signal> chainChanged = new(Signal.Lasting);
    static readonly GameLocal<ChainHttp> http = new(() => new());

    /// <summary>One of the <see cref="Networks"/>.</summary>
    public int chain;

    public AccountInfo accountInfo = new();

    /// <summary>Whose nonce <see cref="accountInfo"/> holds.</summary>
    (string Address, int Network)? nonceSource;

    [Transient]
    Task? lastRefresh;

    public static MultiversxAPI? Instance => Singleton<MultiversxAPI>.Instance;

    public static MultiversxAPI Required => Singleton<MultiversxAPI>.Required;

    public static Signal OnChangeChain => chainChanged.Value;

    /// <summary>How long a request may take, in real time.</summary>
    public TimeSpan Timeout { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>An account refresh is running, or waits for its turn.</summary>
    public bool isUpdating => lastRefresh is { IsCompleted: false };

    public static int getChainID(string chain) => Networks.WithId(chain);

    public void setChain(int chain)
    {
        this.chain = chain;
        OnChangeChain.RaiseGuarded();
    }

    public string getChainID() => Networks.IdOf(chain);

    public string getNetwork() => Networks.NameOf(chain);

    public string getMainScAddress() => Deployment.Current.Web3?.MainContract[chain] ?? "";

    /// <summary>A routine for the caller to start, so that it ends with the caller.</summary>
    public IEnumerator<Wait> GetRequest(string arg, Action<string> callback, int? network = null) =>
        Await(arg, null, callback, network);

    /// <inheritdoc cref="GetRequest"/>
    public IEnumerator<Wait> GetRequestQuerryPOST(string json, string arg, Action<string> callback, int? network = null) =>
        Await(arg, json, callback, network);

    /// <summary>
    /// A routine that asks a view of the NFT contract, on the network where the NFTs live. A failure is answered with none.
    /// </summary>
    public IEnumerator<Wait> Query(string funcName, string[] args, Action<DataReturn?> callback)
    {
        var call = new ScMethodCall { scAddress = UGUIWeb3Operations.CurrentContract, funcName = funcName, args = args };
        return Await(
            QueryPath, JsonText.Write(call), answer => callback(DataReturn.Read(answer)), UGUIWeb3Operations.CurrentNetwork);
    }

    /// <summary>Reads the account anew, after any refresh that is under way. A failure leaves the record as it was.</summary>
    public Task setGuardianInfo(string wallet_address, int chain) => lastRefresh = Refresh(lastRefresh, wallet_address, chain);

    /// <summary>Whether the last nonce that was read is that account's on that network.</summary>
    public bool HasNonceOf(string address, int network) => nonceSource == (address, network);

    protected override void OnCreate() => Singleton<MultiversxAPI>.Instance = this;

    protected override void OnStart()
    {
        setChain(UGUIWeb3Operations.CurrentNetwork);

        // A tester may have chosen the other network when signing in again.
        this.WhenPlayerArrives(_ => setChain(UGUIWeb3Operations.CurrentNetwork));
    }

    IEnumerator<Wait> Await(string path, string? json, Action<string> callback, int? network)
    {
        Task<string> answer = Send(network ?? chain, path, json);
        yield return Wait.For(answer);
        callback(answer.Result);
    }

    Task<string> Send(int network, string path, string? json = null)
    {
        if (Deployment.Current.Web3 is not { } settings)
            return Task.FromResult(Error);
        bool isTransaction = path == SendPath;
        return http.Value.Send(
            settings.ApiOf(network) + path, json, Timeout, json is null ? null : LogRefusal, wantsReason: isTransaction);

        // Whoever reads a signed transaction can post it.
        void LogRefusal(string answer) => Log.Error(isTransaction ? $"{answer}\n{path}" : $"{answer}\n{json}\n{path}");
    }

    // Guardian and shard always come from the main network first.
    async Task Refresh(Task? earlier, string address, int network)
    {
        if (earlier is not null)
            await earlier;
        if (!ChainAddress.Check(address))
            return;
        if (network != Networks.Main)
        {
            if (await ReadAccount(address, Networks.Main) is not { } onMain)
                return;
            accountInfo = onMain;
            nonceSource = (address, Networks.Main);
            network = Networks.Development;
        }

        UGUIWeb3Operations.CheckWallet(false, Networks.IdOf(network));
        if (await ReadAccount(address, network) is not { } account)
            return;
        if (!UGUIWeb3Operations.NFT_ON_DEVNET)
            accountInfo = account;
        accountInfo.nonce = account.nonce;
        nonceSource = (address, network);
    }

    async Task<AccountInfo?> ReadAccount(string address, int network)
    {
        string answer = await Send(network, $"/accounts/{address}?withGuardianInfo=true");
        if (!JsonText.TryRead(answer, out AccountInfo? account) || account.nonce < 0 || account.address != address)
            return null;
        if (!account.isGuarded)
            account.activeGuardianAddress = "";
        return account;
    }
}
