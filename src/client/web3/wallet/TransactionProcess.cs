using Dornwix;

namespace Zuvan;

/// <summary>The window that follows a transaction until the chain has decided. Closing it does not end that.</summary>
public sealed class TransactionProcess : ZuvanWindow
{
    public const string ProgressTrigger = "progress", CompleteTrigger = "complete", ExitTrigger = "exit";

    const int HashSize = 32, HashEnds = 9;

    const string NoWord = "The chain has no word of this transaction. Check your wallet before you try again.";

    /// <summary>Good news need not be clicked away.</summary>
    const float SuccessSeconds = 8;

    public Color fail, processing, complete;
    public Sprite fail_sprite = null!, processing_sprite = null!, complete_sprite = null!;
    public Label title = null!, info = null!, hash_display = null!, error_display = null!;
    public Animator icon_anim = null!;
    public UiRect slider = null!, sliderParent = null!;
    public Image background_icon = null!, icon = null!;

    public string hash = "";
    public string network = "mainnet";

    /// <summary>The NFT that the transaction changes, when its outcome is rolled.</summary>
    public ZuvanInventoryItem? item;

    /// <summary>Whose transaction it is, and what it does; none for one of the server's.</summary>
    (string Sender, string Data)? call;

    /// <summary>The real time from which on the transaction may be lost: such a one is usually decided in half of that.</summary>
    float overdueAt;

    public static TransactionProcess? instance => Singleton<TransactionProcess>.Instance;

    public static TransactionProcess Required => Singleton<TransactionProcess>.Required;

    protected override WindowTraits Traits => WindowTraits.ComesToFront;

    /// <summary>Follows a transaction, in the place of the last. False, with an error in the log, for what is no hash.</summary>
    public bool Show(string? hash, string network) => Follow(hash, network, isOnScreen: true);

    /// <summary>The chain is still at work on the very same. Signed again, it would be paid twice, or fail at a cost.</summary>
    public bool IsUnderWay(string sender, string data) => call == (sender, data) && Clock.Real < overdueAt;

    /// <inheritdoc cref="Show(string?, string)"/>
    /// <param name="isOnScreen">Not for a player who has left the world since.</param>
    public bool Follow(string? hash, string network, bool isOnScreen, (string Sender, string Data)? call = null)
    {
        if (HexText.Read(hash, HashSize) is null)
        {
            Log.Error($"\"{hash}\" is not the hash of a transaction.");
            return false;
        }

        this.hash = hash!;
        this.network = network;
        hash_display.Text = $"{this.hash[..HashEnds]} . . . . . . . . . . {this.hash[^HashEnds..]}";
        ShowLook(ProgressTrigger, processing, processing_sprite, "Processing transaction", processed: 0);
        StopRoutines();

        ZuvanInventoryItem? changed = item;
        var tracker = new TransactionTracker(this.hash, Networks.Named(network), () => item);
        this.call = call;
        overdueAt = Clock.Real + 2 * tracker.ExpectedSeconds;
        StartRoutine(tracker.Follow(OnSuccess, failed: message => OnFailure(message, changed), OnLost));
        if (isOnScreen)
        {
            Show();
            StartRoutine(RunTimerBar(tracker.ExpectedSeconds));
        }

        WaitForSignature.Instance?.Hide();
        return true;
    }

    public void OpenLink()
    {
        if (hash != "" && Deployment.Current.Web3 is { } settings)
            Links.Open(settings.Explorer[Networks.Named(network)] + hash);
    }

    protected override void OnCreate() => Singleton<TransactionProcess>.Instance = this;

    // The chain goes on with it, and whoever returns meanwhile has yet to be told what it changes.
    protected override void OnStart() => this.ListenForLeavingWorld(Forget);

    protected override void OnHide() => icon_anim.Fire(ExitTrigger);

    static void AskForChanges()
    {
        if (UGUIWeb3Operations.NFT_NEEDS_UPDATE || UGUIWeb3Inventory.Instance?.processingNfts.Count > 0)
            NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
        UGUIWeb3Operations.NFT_NEEDS_UPDATE = false;
        ItemShopManager.instance?.ForceRefresh();
    }

    void OnSuccess()
    {
        ShowLook(CompleteTrigger, complete, complete_sprite, "Transaction complete", processed: 1);
        AskForChanges();
        End();
        StartRoutine(CloseLater());
    }

    void OnFailure(string message, ZuvanInventoryItem? changed)
    {
        ShowLook(CompleteTrigger, fail, fail_sprite, "Transaction failed", processed: 1);
        error_display.ShowText(message);
        if (changed is not null)
            UGUIWeb3Inventory.Instance?.EndProcessing(changed.identifier);

        // An earlier transaction, whose place this one took, may have succeeded unseen.
        AskForChanges();

        // The balance may be waiting for coins that will not come.
        if (ItemShopClassic.instance is { loading_balance.Active: true } shop)
            shop.GetUserInventory();
        End();
    }

    void OnLost()
    {
        error_display.ShowText(NoWord);

        // The game server may know more than the player's own line to the chain has told.
        AskForChanges();
    }

    void End()
    {
        StopRoutines();
        call = null;
        Forget();
    }

    void Forget()
    {
        sliderParent.Owner.Active = false;
        item = null;
    }

    void ShowLook(string trigger, Color color, Sprite picture, string heading, int processed)
    {
        error_display.ShowText("");
        icon_anim.SetBool(ExitTrigger, false);
        icon_anim.Fire(trigger);
        background_icon.Color = color;
        icon.Sprite = picture;
        title.Text = heading.Translate();
        info.Text = $"{processed}/1 {"transactions processed".Translate()}";
    }

    IEnumerator<Wait> CloseLater()
    {
        yield return Wait.RealSeconds(SuccessSeconds);
        Hide();
    }

    /// <summary>The bar only shows how long such a transaction usually takes.</summary>
    IEnumerator<Wait> RunTimerBar(float seconds)
    {
        sliderParent.Owner.Active = true;
        sliderParent.LayOutNow();
        for (float endTime = Clock.Real + seconds; Clock.Real < endTime;)
        {
            slider.Width = sliderParent.Width * (endTime - Clock.Real) / seconds;
            yield return Wait.Frame;
        }

        slider.Width = 0;
    }
}
