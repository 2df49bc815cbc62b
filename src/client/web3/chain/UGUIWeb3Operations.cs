using Dornwix;

namespace Zuvan;

/// <summary>Which network, contract and token the game uses, and what it asks of them before any operation.</summary>
public sealed partial class UGUIWeb3Operations : Component
{
    /// <summary>Asks the server for the missions, and for the NFT properties again.</summary>
    public const string StateRequest = "web3manager.XMISSION_LIST";

    const float PricesDelay = 3;

    static readonly GameLocal<bool> onDevelopmentNetwork = new(), needsUpdate = new();

    /// <summary>The network whose contract the price list is from.</summary>
    static readonly GameLocal<int> pricedNetwork = new();

    public static UGUIWeb3Operations? Instance => Singleton<UGUIWeb3Operations>.Instance;

    /// <summary>The NFTs live on the chain's development network. A tester chooses this when signing in.</summary>
    public static ref bool NFT_ON_DEVNET => ref onDevelopmentNetwork.Value;

    /// <summary>The server is to be asked for the NFTs again after the next transaction that succeeds.</summary>
    public static ref bool NFT_NEEDS_UPDATE => ref needsUpdate.Value;

    public static string NFT_CONTRACT_ADDRESS_MAINNET => Deployment.Current.Web3?.NftContractMainnet ?? "";

    public static string NFT_CONTRACT_ADDRESS_DEVNET => Deployment.Current.Web3?.NftContractDevnet ?? "";

    public static string TOKEN_IDENTIFIER_MAINNET => Deployment.Current.Web3?.TokenMainnet ?? "";

    public static string TOKEN_IDENTIFIER_TESTNET => Deployment.Current.Web3?.TokenTestnet ?? "";

    public static int CurrentNetwork => NFT_ON_DEVNET ? Networks.Development : Networks.Main;

    public static string CurrentChainId => Networks.IdOf(CurrentNetwork);

    public static string CurrentContract => NFT_ON_DEVNET ? NFT_CONTRACT_ADDRESS_DEVNET : NFT_CONTRACT_ADDRESS_MAINNET;

    public static string CurrentToken => NFT_ON_DEVNET ? TOKEN_IDENTIFIER_TESTNET : TOKEN_IDENTIFIER_MAINNET;

    /// <summary>
    /// Selects a network. When a wallet is needed and there is no session on that network, it ends any other session, opens
    /// the wallet window and gives false.
    /// </summary>
    public static bool CheckWallet(bool needWalletConnected, string chainID)
    {
        MultiversxAPI.Required.setChain(MultiversxAPI.getChainID(chainID));
        UGUIWalletConnect wallet = UGUIWalletConnect.Required;
        wallet.chainID = chainID;
        if (!needWalletConnected || wallet.Session?.ChainId == chainID)
            return true;
        if (wallet.IsConnected)
            Toast.ShowMessage("Your wallet is connected on another network. Scan the new code.");
        wallet.Disconnect();
        wallet.Show();
        return false;
    }

    /// <summary>Selects the network where the NFTs live.</summary>
    public static void SelectCurrentNetwork() => CheckWallet(false, CurrentChainId);

    /// <summary>When not, the player is told why.</summary>
    public bool CanBorrowNFT()
    {
        if (ClientAPI.GetPlayerObject()?.Properties is not { } player)
            return false;
        string? objection = ObjectionToBorrowing(player);
        if (objection is not null)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, objection);
        return objection is null;
    }

    /// <summary>The server lends the NFT itself, and reports its transaction in "borrowHash".</summary>
    public void Borrow()
    {
        if (!CanBorrowNFT())
            return;
        Log.Info("NFT UPDATE 6");
        NetworkAPI.SendForPlayerOnce(StateRequest, new() { ["borrow"] = true }, costs: false);
    }

    public void getPrices()
    {
        SelectCurrentNetwork();
        string[] args = [MultiversxAPI.StringToHex(NFT_ON_DEVNET ? "testnet" : "mainnet")];
        StartRoutine(MultiversxAPI.Required.Query("getPrices", args, data =>
        {
            if (data is not null)
            {
                SetPrices(MultiversxAPI.Base64ToString(data));
                return;
            }

            Log.Error("getPrices error");
            RunAfter(MultiversxAPI.RetrySeconds, getPrices);
        }));
    }

    /// <summary>A short list leaves the later prices as they were.</summary>
    public void SetPrices(string data_string)
    {
        string[] listed = data_string.Split(',');
        Prices prices = Web3Manager.prices_list;
        prices.mint_price = listed[0];
        prices.nft_upgrade_price = listed.ElementAtOrDefault(1) ?? prices.nft_upgrade_price;
        prices.add_bonus_price = listed.ElementAtOrDefault(2) ?? prices.add_bonus_price;
        prices.change_bonus_price = listed.ElementAtOrDefault(3) ?? prices.change_bonus_price;
        prices.add_socket_price = listed.ElementAtOrDefault(4) ?? prices.add_socket_price;
        prices.add_crystal_price = listed.ElementAtOrDefault(5) ?? prices.add_crystal_price;
        prices.change_crystal_price = listed.ElementAtOrDefault(6) ?? prices.change_crystal_price;
        prices.add_refinement_price = listed.ElementAtOrDefault(7) ?? prices.add_refinement_price;
        UGUIWeb3Inventory.Instance?.RefreshPopup();
    }

    public void ClaimRewardHashHandler() => FollowServersTransaction("claimRewardHash");

    public void BorrowHashHandler() => FollowServersTransaction("borrowHash");

    protected override void OnCreate() => Singleton<UGUIWeb3Operations>.Instance = this;

    protected override void OnStart()
    {
        if (pricedNetwork.Value != CurrentNetwork)
            Web3Manager.prices_list = new();
        pricedNetwork.Value = CurrentNetwork;

        // A hash that the player arrives with is that of an old transaction.
        this.WhenPlayerArrives(player =>
        {
            this.WatchValue(player, "claimRewardHash", ClaimRewardHashHandler);
            this.WatchValue(player, "borrowHash", BorrowHashHandler);
        });
        if (Deployment.Current.Web3 is not null)
            RunAfter(PricesDelay, getPrices);
    }

    static string? ObjectionToBorrowing(Props player)
    {
        if (player.TryGet("availableBorrowItems", out int available) && available == 0)
            return "There is no nft available for borrow.";
        if (player.TryGet("currentEpoch", out int epoch) && player.TryGet("lastBorrowClaimEpoch", out int last) && epoch == last)
            return "You can't borrow again in this epoch.";
        return player.GetValueOrDefault("equippedNft") is IDictionary<string, object?> { Count: > 0 }
            ? "You can't borrow with any nft equipped."
            : null;
    }

    static void FollowServersTransaction(string hashProperty)
    {
        if (ClientAPI.GetPlayerObject()?.Properties.String(hashProperty, null) is not { Length: > 0 } hash)
            return;
        SelectCurrentNetwork();
        TransactionProcess.Required.item = null;
        TransactionProcess.Required.Show(hash, MultiversxAPI.Required.getNetwork());
    }
}
