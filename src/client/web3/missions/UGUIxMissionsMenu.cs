/*
 * Shows the missions and the daily reward from the server's latest list, and sends claims back.
 * OnShow asks for the list and starts the countdown; the answer reaches HandleMissionsUpdate,
 * which waits for the item data, stores the list and redraws both parts. The stored list lets a
 * change of equipment redraw the reward without a new message. Claiming the daily reward brings up
 * the loading sign, which a new list or a known refusal takes down. When the countdown ends, it
 * goes through OnShow again for the next epoch.
 */
using Dornwix;

namespace Zuvan;

/// <summary>The missions, and the tokens that a wearer of NFTs can claim once in each epoch of the chain.</summary>
public sealed class UGUIxMissionsMenu : ZuvanWindow
{
    public const string ClaimType = "web3manager.XMISSION_CLAIM";

    /// <summary>The item that unlocks the daily reward.</summary>
    public const int KeyTemplate = 1420;

    /// <summary>The daily reward is claimed as this mission.</summary>
    public const int DailyRewardId = -1;

    const string ClaimedInfo = "The next reward will be available after the cooldown expires.";
    const string EquipInfo = "To earn daily rewards in KVR you must equip an NFT with KVR or borrow one.";

    const string KeyInfo = "Obtain a valid Vorlesk Key, which expires in 24 hours, "
        + "by completing Daily Mission 1 or from other players to unlock rewards.";

    /// <summary>
    /// Compared letter for letter with the server's ErrorText; any other error leaves the loading
    /// sign as it is.
    /// </summary>
    static readonly string[] refusals =
    [
        "You need a valid Vorlesk Key in order to claim rewards.",
        "You can't claim without any nft equipped.",
        "You can't claim again in this epoch.",
        "You cannot do that.",
    ];

    public RowPool<UGUIxMission> missions = null!;
    public Button claimRewardButton = null!;
    public Label kvrRewardsDisplay = null!, kvrUsdRewardsDisplay = null!, requirementDisplay = null!;
    public Label infoKvrQuestDisplay = null!, timeLeftEpochDisplay = null!;
    public SceneObject equipBorrowPanel = null!, claimedPanel = null!, loading = null!;
    public RedDotNotification redDot = null!;

    public List<xMission> serverMissions = [];
    public TimeSpan time_left;

    MissionList? latest;

    /// <summary>Lists that came before the items which they name.</summary>
    readonly HeldMessages earlyLists = new();

    public static UGUIxMissionsMenu? Instance => Singleton<UGUIxMissionsMenu>.Instance;

    public void ClaimReward()
    {
        UGUIWeb3Operations.NFT_NEEDS_UPDATE = true;
        loading.Active = true;
        SendClaim(DailyRewardId);
    }

    public void HandleMissionsUpdate(Props props)
    {
        // Reading a list looks up item names and counts in Inventory, so an early one is held
        // until ItemReload replays it through this method.
        if (!Inventory.Required.itemdataloaded)
        {
            earlyLists.Hold(props);
            return;
        }

        latest = new(props);
        serverMissions = latest.Missions;
        UpdateDailyReward();
        UpdateUI();
        loading.Active = false;
    }

    public void HandleErrorMessage(Props props)
    {
        if (refusals.Contains(props.String("ErrorText")))
            loading.Active = false;
    }

    public void UpdateUI()
    {
        // Rows only raise the dot, so it is cleared before they are filled. An empty list leaves
        // it as it is.
        if (serverMissions.Count > 0)
            redDot.ResetDot();
        missions.Show(serverMissions, (row, mission) => row.UpdateMission(mission, redDot));
        ShowTimeLeft();
    }

    // The list also comes with every change of the NFTs, so it cannot end a wait.
    internal static void SendClaim(int missionId) =>
        NetworkAPI.SendForPlayerOnce(ClaimType, new() { ["missionId"] = missionId }, costs: false);

    protected override void OnCreate() => Singleton<UGUIxMissionsMenu>.Instance = this;

    protected override void OnStart()
    {
        this.ListenToServer(UGUIWeb3Operations.StateRequest, HandleMissionsUpdate);
        this.ListenToServer("error_message", HandleErrorMessage);
        this.Listen(ClientEvents.ItemReload, () => earlyLists.Replay(HandleMissionsUpdate));

        // The list comes before the NFTs that have changed with it.
        this.Listen(ClientEvents.EquippedUpdate, UpdateDailyReward);
    }

    protected override void OnShow()
    {
        Log.Info("NFT UPDATE 8");
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
        // The countdown itself calls OnShow at its end, and the window may be shown again, so the
        // old routine stops before another starts.
        StopRoutines();

        // Without a chain there is no epoch to count down.
        if (Deployment.Current.Web3 is null || EpochManager.instance is not { } epochs)
            return;
        epochs.Refresh();
        StartRoutine(UpdateTimeLeft(epochs));
    }

    protected override void OnHide() => StopRoutines();

    void UpdateDailyReward()
    {
        // Equipment can change before the first list has come.
        if (latest is null)
            return;
        bool hasWallet = UGUIWalletConnect.Instance?.GetAddress() is { Length: > 0 };
        if (hasWallet && UGUIWeb3Inventory.Instance?.GetEquippedNFTs().Count > 0)
            ShowDailyReward(latest);
        else
            AskToEquip();
    }

    void ShowDailyReward(MissionList list)
    {
        bool carriesKey = Inventory.Required.GetCountOfItem(KeyTemplate) > 0;
        int tokens = TokenAmounts.Whole(list.DailyReward);
        requirementDisplay.Text = carriesKey ? "1/1 Vorlesk Key" : "0/1 Vorlesk Key";
        claimedPanel.Active = list.IsRewardClaimed;
        infoKvrQuestDisplay.Text = (list.IsRewardClaimed ? ClaimedInfo : KeyInfo).Translate();
        // Either a key in the bag or a claimed daily mission will do, as long as this epoch's
        // reward is unclaimed.
        claimRewardButton.Interactable = !list.IsRewardClaimed && (carriesKey || list.IsAnyDailyClaimed);
        kvrRewardsDisplay.Text = $"{TokenAmounts.Display(list.DailyReward)} {TokenAmounts.Symbol}";
        kvrUsdRewardsDisplay.Text = MultiversxAPI.getUsdValue(tokens);
        equipBorrowPanel.Active = false;
        // Comes last, because it brings back the panel and replaces the info text that were set
        // above. A reward below 1 whole token is treated like having no NFT equipped.
        if (tokens < 1)
            AskToEquip();
    }

    void AskToEquip()
    {
        equipBorrowPanel.Active = true;
        infoKvrQuestDisplay.Text = EquipInfo.Translate();
    }

    IEnumerator<Wait> UpdateTimeLeft(EpochManager epochs)
    {
        // Each pass waits a second before the test, so a restart that finds no time left tries
        // again a second later, not at once.
        do
        {
            time_left = epochs.TimeLeft();
            ShowTimeLeft();
            yield return Wait.RealSeconds(1);
        }
        while (time_left > TimeSpan.Zero);

        timeLeftEpochDisplay.Text = "Loading".Translate();
        loading.Active = true;
        OnShow();
    }

    void ShowTimeLeft()
    {
        // Until the countdown has begun time_left is zero, and UpdateUI may already call this; the
        // labels then keep their text.
        if (time_left <= TimeSpan.Zero)
            return;
        // With 3725 seconds left this gives "1h 2m 5s".
        timeLeftEpochDisplay.Text = $"{time_left.Hours}h {time_left.Minutes}m {time_left.Seconds}s";
        foreach (UGUIxMission row in missions)
            row.UpdateTimer(timeLeftEpochDisplay.Text);
    }
}
