namespace Zuvan;

/// <summary>The item shop's window: its two tabs, and what the NFT tab asks of the chain.</summary>
public sealed partial class ItemShopManager : ZuvanWindow
{
    /// <summary>In seconds. Opening the window again sooner asks the chain nothing.</summary>
    public const int TIME_TO_REFRESH = 30;

    const string NotifiedEpochKey = "itemShopNotificationEpoch";

    static readonly GameLocal<MintableCollection> catalogue = new(() => new());

    public CanvasGroup itemShopNft = null!, itemShopClassic = null!;
    public SceneObject nftSelection = null!, classicSelection = null!, loading = null!;
    public RedDotNotification redDot = null!;
    public Label balance_display = null!;

    /// <summary>Each pack's price in the token's smallest units, by its number of coins.</summary>
    public readonly OrderedDictionary<int, BigInteger> coin_packs = [];

    public DateTimeOffset dateRefresh;

    /// <summary>0 until the chain has said.</summary>
    public int currentEpoch;

    public bool isClassic = true;

    Routine? refreshing;

    public static ItemShopManager? instance => Singleton<ItemShopManager>.Instance;

    /// <summary>The shop's own copy of the mint catalogue, whose counts it replaces with the chain's.</summary>
    public static ref MintableCollection collections => ref catalogue.Value;

    static MintStock Stock => new(collections, UGUIWeb3Operations.NFT_ON_DEVNET);

    public void ShowClassic()
    {
        ShowTab(classic: true);
        ItemShopClassic.instance?.CatchUp();
    }

    public void ShowNft() => ShowTab(classic: false);

    /// <summary>Lists what is known at once, and has the chain's answer fill it in.</summary>
    public void RefreshItemShop()
    {
        if (dateRefresh != default)
            RefreshCategory();
        if ((Clock.Wall - dateRefresh).Duration().TotalSeconds >= TIME_TO_REFRESH)
            ForceRefresh();
    }

    /// <summary>Asks the chain at once, if the window is open. The answers to an earlier refresh are no longer awaited.</summary>
    public void ForceRefresh()
    {
        if (!showing)
            return;
        ShowLoading(true);
        getNftsMinted(Stock);
    }

    public void OpenDiscord() => Links.Open(Deployment.Current.Links.Discord);

    public void OpenTelegram() => Links.Open(Deployment.Current.Links.Telegram);

    /// <summary>An entry without a price, or with a count that came before, ends the list.</summary>
    public void SetCoinPacks(string reply)
    {
        coin_packs.Clear();
        foreach (string[] fields in MintStock.Entries(reply))
        {
            if (fields is not [var count, var price, ..] || !TokenAmounts.IsAmount(count) || !TokenAmounts.IsAmount(price))
                return;
            if (!int.TryParse(count, out int coins) || !coin_packs.TryAdd(coins, TokenAmounts.Parse(price)))
                return;
        }
    }

    protected override void OnCreate() => Singleton<ItemShopManager>.Instance = this;

    protected override void OnStart()
    {
        ShowTab(isClassic);
        StartRoutine(WaitForEpoch());
        this.WhenPlayerArrives(player => this.WatchValue(player, UGUIWalletConnect.AddressProperty, OnWalletLinked));
    }

    protected override void OnShow()
    {
        RefreshItemShop();
        redDot.HideDot();
        Preferences.SetInt(NotifiedEpochKey, currentEpoch);
        Preferences.Flush();
        ItemShopClassic.instance?.CatchUp();
    }

    protected override void OnHide()
    {
        ItemShopInfo.instance?.Hide();
        Owner.GetAllInChildren<ConfirmingTile>().ForEach(tile => tile.HideConfirm());
    }

    void ShowTab(bool classic)
    {
        isClassic = classic;
        itemShopClassic.SetVisible(classic);
        itemShopNft.SetVisible(!classic);
        classicSelection.Active = classic;
        nftSelection.Active = !classic;
    }

    /// <summary>While the window is closed, its next opening asks for the tokens.</summary>
    void OnWalletLinked()
    {
        dateRefresh = default;
        ForceRefresh();
    }

    /// <summary>The dot shows once in each epoch, until the window is opened.</summary>
    IEnumerator<Wait> WaitForEpoch()
    {
        yield return Wait.Until(() => EpochManager.instance is not null);
        EpochManager epochs = EpochManager.instance!;
        do
        {
            epochs.GetNetworkStatistics();
            float retryTime = Clock.Real + MultiversxAPI.RetrySeconds;
            yield return Wait.Until(() => epochs.networkStatistics.epoch > 0 || Clock.Real >= retryTime);
        }
        while (epochs.networkStatistics.epoch <= 0);

        currentEpoch = (int)epochs.networkStatistics.epoch;
        if (Preferences.GetInt(NotifiedEpochKey, -1) < currentEpoch)
            redDot.ShowDot();
        GetCoinPacks();
    }

    void GetCoinPacks() =>
        Ask("getCoinPacks", [], SetCoinPacks, failed: () => RunAfter(MultiversxAPI.RetrySeconds, GetCoinPacks));

    void getNftsMinted(MintStock stock) =>
        AskCounts("getNftsMinted", stock.BuildCollectionList(), stock.SetCollectionData, () => GetSftData(stock));

    void GetSftData(MintStock stock) => AskCounts("getSftData", stock.BuildSftList(), stock.SetSftData, () =>
    {
        // The player may have turned to another category by now.
        if (HasAllCategories)
            refill?.Invoke();
        else
            RefreshCategory();
        dateRefresh = Clock.Wall;
        ShowLoading(false);
        GetKvrToken();
    });

    /// <param name="take">False for a reply that cannot be read, which ends the refresh.</param>
    void AskCounts(string view, string[] args, Func<string, bool> take, Action next)
    {
        refreshing?.Stop();
        refreshing = Ask(view, args, reply =>
        {
            if (take(reply))
                next();
            else
                ShowLoading(false);
        });
    }

    Routine Ask(string view, string[] args, Action<string> replied, Action? failed = null) =>
        StartRoutine(MultiversxAPI.Required.Query(view, args, data =>
        {
            if (data is { returnData.Length: > 0 })
            {
                replied(MultiversxAPI.Base64ToString(data));
                return;
            }

            ShowLoading(false);
            failed?.Invoke();
        }));

    /// <summary>That there is nothing to mint, only an answer can tell.</summary>
    void ShowLoading(bool isLoading)
    {
        loading.Active = isLoading;
        emptyNote.Active = !isLoading && activateButtonList.Count == 0;
    }

    void GetKvrToken()
    {
        if (UGUIWalletConnect.LinkedAddress is not { } address || !ChainAddress.Check(address))
        {
            balance_display.Text = "0";
            return;
        }

        string path = $"/accounts/{address}/tokens?identifier={Uri.EscapeDataString(UGUIWeb3Operations.CurrentToken)}";
        refreshing = StartRoutine(MultiversxAPI.Required.GetRequest(path, ShowBalance, UGUIWeb3Operations.CurrentNetwork));
    }

    void ShowBalance(string answer)
    {
        if (FungibleESDTList.Read(answer) is { } list)
        {
            BigInteger balance = TokenAmounts.Parse(list.tokens.FirstOrDefault()?.balance ?? "0");
            balance_display.Text = TokenAmounts.Display(balance);
        }
    }
}
