namespace Zuvan;

/// <summary>
/// Offers to take back tokens that were paid into the contract for a purchase at a player's shop that never went through.
/// </summary>
public sealed class PrivateShopPurchaseStatus : Component
{
    /// <summary>The game server has this long to complete a purchase.</summary>
    public const int RefundSeconds = 300;

    /// <summary>By then a signed refund has either been paid or has failed. A failed query is repeated as soon.</summary>
    const int RecheckSeconds = 60;

    public SceneObject panel = null!, button = null!;

    /// <summary>The wallet that is being watched.</summary>
    string address = "";

    public static PrivateShopPurchaseStatus? instance => Singleton<PrivateShopPurchaseStatus>.Instance;

    public void Show() => panel.Active = true;

    public void Hide() => panel.Active = false;

    public void getPrivateShopBalanceTimestamp()
    {
        if (Deployment.Current.Web3 is null || address == "" || !ChainAddress.Check(address))
            return;
        string[] args = [ChainAddress.ToHex(address)];
        StartRoutine(MultiversxAPI.Required.Query(nameof(getPrivateShopBalanceTimestamp), args, OnTimestamp));
    }

    public void Claim() => ClaimTokens();

    public async void ClaimTokens()
    {
        if (!UGUIWeb3Operations.CheckWallet(true, UGUIWeb3Operations.CurrentChainId))
            return;
        if (!await UGUIWeb3Operations.Send(new("refundPrivateShop"), UGUIWeb3Operations.CurrentContract) || !this.Alive)
            return;
        Hide();
        CheckIn(RecheckSeconds);
    }

    /// <summary>A purchase is being processed: the next check is when that has had its time.</summary>
    public void ResetCoroutine() => CheckIn(RefundSeconds);

    protected override void OnCreate() => Singleton<PrivateShopPurchaseStatus>.Instance = this;

    protected override void OnUpdate()
    {
        if (ZuvanClient.Instance is null || ClientAPI.GetPlayerObject() is null)
            return;
        if (UGUIWalletConnect.Instance?.GetAddress() is not { } known || known == address)
            return;
        address = known;
        StopRoutines();
        Hide();
        getPrivateShopBalanceTimestamp();
    }

    void OnTimestamp(DataReturn? data)
    {
        if (data is null)
        {
            CheckIn(RecheckSeconds);
            return;
        }

        BigInteger timestamp = MultiversxAPI.Base64ToHexToDecimal(data);
        if (timestamp < 1 || timestamp > int.MaxValue)
            return;
        long now = Clock.Wall.ToUnixTimeSeconds();
        Log.Info($"timestamp:{timestamp} timestampUNIX:{now}");
        long secondsLeft = (long)timestamp + RefundSeconds - now;
        if (secondsLeft >= 0)
        {
            CheckIn(secondsLeft + 1);
            return;
        }

        button.Active = true;
        Show();
    }

    void CheckIn(float seconds)
    {
        StopRoutines();
        StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.RealSeconds(seconds);
            getPrivateShopBalanceTimestamp();
        }
    }
}
