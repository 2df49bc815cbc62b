using Dornwix;

namespace Vorlesk.Journeys;

/// <summary>A journey with the make-believe phone at hand.</summary>
public abstract class WalletJourney : GameJourney
{
    const float LongFrame = 0.3f;

    protected MakeBelieveWallet Wallet => StandIn.Wallet;

    protected Chain Chain => StandIn.World.Feature<Chain>();

    /// <summary>The ledger that the game server reads for the character.</summary>
    protected Ledger Ledger => StandIn.World.Feature<NftGear>().LedgerOf(TheCharacter());

    /// <summary>The address of the account that is selected on the phone.</summary>
    protected string Address => Wallet.Selected.Address;

    /// <summary>That account's whole tokens on the ledger.</summary>
    protected int Tokens => TokenAmounts.Whole(Ledger[Address].Tokens);

    protected static UGUIWalletConnect WalletWindow => UGUIWalletConnect.Required;

    protected static UGUIWeb3Inventory Nfts => UGUIWeb3Inventory.Instance!;

    /// <summary>Plays the tester's account, whose NFTs are on the development network. Call it first.</summary>
    protected void PlayAsTester()
    {
        OwnAccountName = DemoAccount.TesterName;
        UGUIWeb3Operations.NFT_ON_DEVNET = true;
    }

    /// <summary>Enters the world without a wallet.</summary>
    protected void EnterWithPhone()
    {
        Launch();
        if (Singleton<Phone>.Instance is null)
            Phone.Start(Wallet);
        EnterWorld();
    }

    /// <summary>
    /// Enters the world with the phone's account linked and connected, and with its NFTs and the prices loaded.
    /// </summary>
    protected void EnterWithWallet()
    {
        TheAccount().WalletAddress = Address;
        EnterWithPhone();
        WalletWindow.Show();
        Pair();
        WaitInLongFrames(() => Nfts.nftItems.Count > 0 && Web3Manager.prices_list.mint_price != "");
    }

    /// <summary>With the wallet window open: scans its code, approves, and proves ownership.</summary>
    protected void LinkWallet()
    {
        Pair();
        Player.Click("Wallet > Check ownership");
        Approve();
        StepUntil(() => UGUIWalletConnect.LinkedAddress is not null && !WalletWindow.showing);
    }

    /// <summary>With the wallet window open: scans its code and approves.</summary>
    protected void Pair()
    {
        StepUntil(() => WalletWindow.qrCode.Texture is not null);
        Step();
        Player.Click("Phone > Scan");
        Approve();
        StepUntil(() => WalletWindow.Link!.PairingChainId is null);
    }

    protected void Approve() => AnswerPhone("Approve");

    protected void Reject() => AnswerPhone("Reject");

    /// <summary>Approves the request that comes, waits until its transaction has ended so, and closes that window.</summary>
    protected void ApproveAndAwait(string outcome = "Transaction complete")
    {
        Approve();
        Player.WaitFor("Processing transaction");
        WaitInLongFrames(() => TransactionProcess.Required.title.Text != "Processing transaction");
        Assert.Equal(outcome, TransactionProcess.Required.title.Text);
        Player.Click("Transaction > Close");
    }

    /// <summary>The chain takes many seconds, in which little happens.</summary>
    protected void WaitInLongFrames(
        Func<bool> condition,
        float withinSeconds = 120,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string description = "")
    {
        float usual = Host.FrameSeconds;
        Host.FrameSeconds = LongFrame;
        StepUntil(condition, withinSeconds, description);
        Host.FrameSeconds = usual;
    }

    /// <summary>Game time does not keep up with frames of more than a third of a second, but real time does.</summary>
    protected void PassSeconds(float seconds, float frameSeconds = LongFrame)
    {
        float usual = Host.FrameSeconds;
        Host.FrameSeconds = frameSeconds;
        StepSeconds(seconds);
        Host.FrameSeconds = usual;
    }

    /// <summary>Clicks an entry of the menu's More panel.</summary>
    protected void OpenFromMore(string entry)
    {
        Player.Click("More button");
        Player.Click($"{entry} button");
    }

    void AnswerPhone(string button)
    {
        StepUntil(() => Wallet.Waiting is not null);
        Step();
        Player.Click($"Phone > {button}");
    }
}
