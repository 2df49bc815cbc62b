namespace Zuvan;

/// <summary>The wallet window. It owns the session with the player's wallet, and proves to the server whose that is.</summary>
public sealed partial class UGUIWalletConnect : ZuvanWindow
{
    /// <summary>The player's property that holds the account's wallet, once that is proved.</summary>
    public const string AddressProperty = "walletAddress";

    const string ConnectWalletType = "web3manager.CONNECT_WALLET";

    public Image qrCode = null!;
    public SceneObject pairingPanel = null!, loadingPanel = null!, connectedPanel = null!, checkOwnershipButton = null!;

    /// <summary>Shown alone where the game is installed without a chain, or the relay has turned it away.</summary>
    public SceneObject unavailablePanel = null!, refusedPanel = null!;

    public Label addressDisplay = null!;

    /// <summary>The network that was selected last, by its chain id.</summary>
    public string chainID = "1";

    /// <summary>The address that was given last is the session's, because the account has none yet.</summary>
    public bool isUsingWalletConnect;

    /// <summary>The code that <see cref="qrCode"/> shows.</summary>
    string? shownUri;

    public static UGUIWalletConnect? Instance => Singleton<UGUIWalletConnect>.Instance;

    public static UGUIWalletConnect Required => Singleton<UGUIWalletConnect>.Required;

    /// <summary>None where the game is installed without a chain.</summary>
    public WalletLink? Link { get; private set; }

    public WalletSession? Session => Link?.Session;

    public bool IsConnected => Session is not null;

    /// <summary>The wallet that the account is linked to; none before the proof, and without a player.</summary>
    public static string? LinkedAddress =>
        ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault(AddressProperty) is string { Length: > 0 } address
            ? address
            : null;

    /// <summary>The ends of an address, for a label.</summary>
    public static string Shortened(string address) => $"{address[..10]} . . . . . {address[^10..]}";

    /// <summary>The account's wallet, or else the session's, or else the empty text.</summary>
    public string GetAddress()
    {
        isUsingWalletConnect = LinkedAddress is null;
        return LinkedAddress ?? Session?.Address ?? "";
    }

    /// <summary>Without a session, offers a code for the selected network.</summary>
    public void Refresh()
    {
        if (Link is { Session: null } && (Link.PairingChainId != MultiversxAPI.Required.getChainID() || Link.Relay.IsRefused))
            GetQRCode();
        ShowState();
    }

    /// <summary>Starts a new pairing. Its code shows when the relay has it.</summary>
    public void GetQRCode()
    {
        if (Link is { Session: null })
            Link.Pair(MultiversxAPI.Required.getChainID());
        ShowState();
    }

    public void Connect()
    {
        Link?.Relay.TryAgain();
        GetQRCode();
    }

    public void Disconnect() => Link?.Disconnect();

    /// <summary>Has the wallet sign the ownership message, and gives the signature to the server.</summary>
    public async void ConnectWallet()
    {
        if (IsSigning || NetworkAPI.IsWaiting(ConnectWalletType))
            return;
        if (Deployment.Current.Web3 is not { } settings || !UGUIWeb3Operations.CheckWallet(true, chainID))
            return;
        string address = GetAddress();
        WalletAnswer<SignMessageResponse> answer = await SendSignMessage(settings.OwnershipMessage);

        if (answer.Response is { } signed)
        {
            var proof = new Props { [AddressProperty] = address, ["messageSignature"] = signed.Signature };
            NetworkAPI.SendForPlayerOnce(ConnectWalletType, proof, costs: false);
        }
        else if (answer.Error != loggedOut && answer.Error != WalletError.Expired)
        {
            // The player has been told of a request that has run out.
            Toast.ShowMessage("Signature rejected.");
        }
    }

    public void HandleConnectWallet(Props properties)
    {
        string error = properties.String("error");
        NetworkAPI.EndWait(ConnectWalletType);
        if (error != "")
        {
            Toast.ShowMessage(error);
            return;
        }

        Toast.ShowMessage("Wallet Address was successfully attached to this account.");
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
        isUsingWalletConnect = LinkedAddress is null;
        if (!isUsingWalletConnect)
            Hide();
    }

    protected override void OnCreate() => Singleton<UGUIWalletConnect>.Instance = this;

    protected override void OnStart()
    {
        this.ListenToServer(ConnectWalletType, HandleConnectWallet);
        if (Deployment.Current.Web3 is not { } settings)
            return;
        PairingRehearsal.Start();
        Link = new(settings, Game.Current.Platform.Time);
        Link.SessionChanged.Add(OnSessionChanged);
        Link.PairingChanged.Add(OnPairingChanged);
        this.ListenForLeavingWorld(GiveUpSigning);
        this.Listen(ClientEvents.LoggedOut, GiveUpSigning);

        // A resumed session is there before the player, whose address it must be held against.
        this.WhenPlayerArrives(player =>
        {
            this.WatchValue(player, AddressProperty, CheckSession);
            CheckSession();
        });
        if (ClientAPI.GetPlayerObject() is null)
            CheckSession();
    }

    protected override void OnUpdate()
    {
        // The server is told of most answers, and nothing can be sent to it while a scene loads.
        if (Link is null || !ClientAPI.WorldManager.SceneLoaded)
            return;
        Link.Update();
        if (showing && refusedPanel.Active != Link.Relay.IsRefused)
            ShowState();
    }

    protected override void OnDestroy() => Link?.Dispose();

    protected override void OnShow() => Refresh();

    void OnSessionChanged()
    {
        if (IsConnected)
        {
            CheckSession();
            return;
        }

        WaitForSignature.Instance?.Hide();
        RefreshIfShowing();
    }

    /// <summary>A code that has only become ready is kept, whatever network the game has turned to since.</summary>
    void OnPairingChanged()
    {
        if (Link!.PairingUri is null)
            RefreshIfShowing();
        else
            ShowState();
    }

    void RefreshIfShowing()
    {
        if (showing)
            Refresh();
    }

    /// <summary>Takes up a session, unless it is with another wallet than the account's.</summary>
    void CheckSession()
    {
        if (Session is not { } session)
            return;
        ShowState();
        if (LinkedAddress is { } linked)
        {
            Hide();
            if (linked != session.Address)
            {
                ZuvanEventSystem.DispatchEvent(
                    ClientEvents.ErrorMessage, "The connected address is not the one associated with the account.");
                Disconnect();
                return;
            }
        }

        chainID = session.ChainId;
        _ = MultiversxAPI.Required.setGuardianInfo(GetAddress(), chainID == "1" ? Networks.Main : Networks.Test);
        UGUIReferralMenu.Instance?.GetReferralCode();
    }

    void ShowState()
    {
        unavailablePanel.Active = Link is null;
        refusedPanel.Active = Link is { Relay.IsRefused: true };
        pairingPanel.Active = Link is { Session: null, Relay.IsRefused: false };
        connectedPanel.Active = IsConnected;
        checkOwnershipButton.Active = LinkedAddress is null;
        addressDisplay.Text = Session is { } session ? Shortened(session.Address) : "";
        ShowCode(Link?.PairingUri);
    }

    /// <summary>Another thread draws the code, which takes as long as a frame.</summary>
    async void ShowCode(string? uri)
    {
        if (uri != shownUri)
        {
            shownUri = uri;
            qrCode.Texture?.Destroy();
            qrCode.Texture = null;
            loadingPanel.Active = true;
            if (uri is null)
                return;
            Texture code = await PendingRequests.Track(Task.Run(() => QrPicture.Of(uri)));
            if (uri != shownUri || !qrCode.Alive)
            {
                code.Destroy();
                return;
            }

            qrCode.Texture = code;
        }

        loadingPanel.Active = qrCode.Texture is null;
    }
}
