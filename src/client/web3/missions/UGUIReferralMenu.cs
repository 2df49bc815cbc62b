namespace Zuvan;

/// <summary>Has the wallet record on the chain whose invitation brought the player here.</summary>
public sealed class UGUIReferralMenu : ZuvanWindow
{
    const string UsedCodeProperty = "usedReferralCode";
    const int ShortestCode = 3;

    public InputField referralCodeInput = null!;
    public Image referralCodeInputFrame = null!;
    public Button autoButton = null!, signButton = null!;

    public bool isReferred;

    /// <summary>The code is the one that the account was registered with, which the chain may not have yet.</summary>
    public bool isRegisterReferred;

    public string referralCode = "";

    public static UGUIReferralMenu? Instance => Singleton<UGUIReferralMenu>.Instance;

    /// <summary>For a player who has no code of their own.</summary>
    public static IReadOnlyList<string> referralCodes => Deployment.Current.Web3?.ReferralCodes ?? [];

    static UGUIWalletConnect walletConnect => UGUIWalletConnect.Required;

    public override void Show()
    {
        if (!walletConnect.IsConnected)
            walletConnect.Show();
        base.Show();
    }

    public void GetReferralCode()
    {
        string? used = ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault(UsedCodeProperty) as string;
        string registered = Inventory.Instance?.referralCode ?? "";
        isRegisterReferred = used is null && registered != "";
        isReferred = used is not null || isRegisterReferred;
        referralCode = used ?? registered.ToUpperInvariant();
        Refresh();
    }

    public void Refresh()
    {
        // The player may have typed a code before the wallet was connected.
        if (isReferred && referralCode != "")
            referralCodeInput.Text = referralCode;
        else
            referralCodeInput.Interactable = true;
        OnTextChanged();
    }

    public void OnTextChanged()
    {
        referralCodeInput.Text = referralCodeInput.Text.ToUpperInvariant();
        signButton.Interactable = referralCodeInput.Text.Length >= ShortestCode;
        referralCodeInputFrame.Color = signButton.Interactable ? Color.Black : Color.Hex(0xFF0000);
    }

    public void AutoComplete()
    {
        if (referralCodes.Count == 0)
            return;
        referralCodeInput.Text = referralCodes[Dice.Range(0, referralCodes.Count)];
        OnTextChanged();
    }

    /// <summary>Referrals are kept on the main network, wherever the NFTs live.</summary>
    public async void Sign()
    {
        if (!UGUIWeb3Operations.CheckWallet(true, Networks.IdOf(Networks.Main)))
            return;
        string code = referralCodeInput.Text.ToUpperInvariant();
        CallData call = new CallData("setReferralCodeInvitee").Text(code);
        if (!await UGUIWeb3Operations.Send(call, MultiversxAPI.Required.getMainScAddress()))
            return;

        // The player may have changed the scene since, and have another such window now.
        Instance?.OnSigned(code);
        NetworkAPI.SendForPlayer("web3manager.SET_USED_REFERRAL_CODE");
        Log.Info("NFT UPDATE 9");
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
    }

    protected override void OnCreate() => Singleton<UGUIReferralMenu>.Instance = this;

    protected override void OnStart()
    {
        // The session outlives the scene, and so does not connect again for this window.
        if (UGUIWalletConnect.Instance is { IsConnected: true })
            GetReferralCode();
        else
            Refresh();
    }

    void OnSigned(string code)
    {
        isReferred = true;
        referralCode = code;
        Hide();
    }
}
