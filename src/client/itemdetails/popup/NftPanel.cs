/*
 * Shows an NFT's staked tokens and offers the actions that fit its state, with a price, a lock and
 * a check that the chain is not busy with it. Clear, then Fill, then Open is the order for showing
 * one: Clear hides the parts that Fill only switches on, and Open starts polling if the NFT is
 * being processed. Clicks go through Press, which reads ShownNft, so nothing is sent after Close.
 * The unfolded identifier outlives Clear, which lets Fill open the locks again when the same NFT
 * is refreshed on screen.
 */
using Zuvan;

namespace Dornwix;

/// <summary>The item popup's part for an NFT: its staked tokens, and the buttons that change it on the chain.</summary>
public sealed class NftPanel : Component
{
    /// <summary>
    /// Also the most refinements a jewel takes. ItemText uses it for its counters, so both change
    /// together.
    /// </summary>
    public const int JewelSockets = 3;

    const float MetadataPollSeconds = 6;

    public SceneObject kvrPanel = null!, nftActions = null!, interactionsButton = null!;
    public SceneObject equipNftButton = null!, unequipNftButton = null!, addKvrButton = null!, addStorageButton = null!;
    public SceneObject upgradeButton = null!, addBonusNftButton = null!, changeBonusNftButton = null!, addCrystalButton = null!;
    public SceneObject changeCrystalButton = null!, addSocketButton = null!, addRefinementButton = null!;
    public Label kvrCount = null!, upgradePrice = null!, addBonusPrice = null!, changeBonusesPrice = null!;
    public Label addCrystalPrice = null!, changeCrystalPrice = null!, addSocketPrice = null!, addRefinementsPrice = null!;

    /// <summary>The panel of the <see cref="lockList"/>, which has a toggle for each paid button.</summary>
    public SceneObject interactionsCanvas = null!;
    public readonly List<LockInteractions> lockList = [];

    /// <summary>Shows while the chain is still working on the NFT.</summary>
    public SceneObject loadingMetadata = null!;

    ZuvanInventoryItem? item;

    /// <summary>The NFT whose locks are open. News of it leaves them so, or a click on a lock would hit the button behind.</summary>
    string? unfolded;

    bool isOnScreen;
    Routine? metadataWait;

    /// <summary>None while the popup is closed, or shows anything else.</summary>
    public ZuvanInventoryItem? ShownNft => isOnScreen ? item : null;

    static UGUIWeb3Operations? Chain => UGUIWeb3Operations.Instance;

    /// <summary>
    /// False while the popup is closed, as ShownNft is then null, and false too while there is no
    /// web3 inventory.
    /// </summary>
    bool IsProcessing => ShownNft is { } nft && UGUIWeb3Inventory.Instance?.processingNfts.ContainsKey(nft.identifier) == true;

    /// <summary>
    /// Everything that Clear hides. A new button has to be listed here, or it stays on for the next
    /// item. The loading marker is not among them because Open sets it each time.
    /// </summary>
    SceneObject[] Parts =>
    [
        kvrPanel, equipNftButton, unequipNftButton, interactionsButton, interactionsCanvas, upgradeButton, addBonusNftButton,
        changeBonusNftButton, addCrystalButton, changeCrystalButton, addSocketButton, addRefinementButton, addKvrButton,
        addStorageButton, nftActions,
    ];

    public void Clear()
    {
        item = null;
        foreach (SceneObject part in Parts)
            part.Active = false;
    }

    public void Fill(ZuvanInventoryItem nft)
    {
        item = nft;
        if (!nft.IsBooster())
        {
            kvrPanel.Active = nft.kvr_storage > 0;
            kvrCount.Text =
                $"{TokenAmounts.Display(nft.kvr_count)}/{TokenAmounts.Display(nft.kvr_storage)} {TokenAmounts.Symbol}";
        }

        nftActions.Active = true;
        interactionsButton.Active = true;
        OfferActions(nft);
        // Clear has closed the locks but kept the identifier, so news of the same NFT opens them
        // again, provided the popup is on screen.
        if (nft.identifier == unfolded)
            ShowInteractions();
    }

    /// <summary>Shows the marker while the chain is working on the NFT, and keeps asking the server for the outcome.</summary>
    public void Open()
    {
        // Has to be set before IsProcessing is read below, which is false while the popup counts
        // as closed.
        isOnScreen = true;
        // The canvas is still closed here if Fill brought a different NFT, and its predecessor's
        // locks are then forgotten.
        if (!interactionsCanvas.Active)
            unfolded = null;
        // Open may run again for an NFT already on screen, and without this two polls would send
        // requests side by side.
        metadataWait?.Stop();
        loadingMetadata.Active = IsProcessing;
        if (IsProcessing)
            metadataWait = StartRoutine(WaitForMetadata());
    }

    public void Close()
    {
        isOnScreen = false;
        unfolded = null;
        metadataWait?.Stop();
    }

    public void EquipNft() => Press(equipNftButton, nft =>
    {
        // A booster is equipped directly, while another NFT goes through the manager's equip
        // dialog first.
        if (nft.IsBooster())
            Chain?.EquipNft(nft.collection, nft.nonce, 0);
        else
            AddKvrManager.instance?.ShowEquip(nft);
    });

    public void UnequipNft() => Press(unequipNftButton, nft => Chain?.UnequipNft(nft.nft_slot));

    public void UpgradeNft() => Press(upgradeButton, nft => Chain?.UpgradeNft(nft.is_equipped, nft.collection, nft.nonce, nft));

    public void AddBonusNft() => Press(addBonusNftButton, nft => Chain?.AddBonusNft(nft.is_equipped, nft.collection, nft.nonce));

    public void ChangeBonusNft() =>
        Press(changeBonusNftButton, nft => Chain?.ChangeBonusNft(nft.is_equipped, nft.collection, nft.nonce, nft));

    public void AddCrystalNft() =>
        Press(addCrystalButton, nft => Chain?.AddCrystalNft(nft.is_equipped, nft.collection, nft.nonce));

    public void ChangeCrystalNft() =>
        Press(changeCrystalButton, nft => Chain?.ChangeCrystalNft(nft.is_equipped, nft.collection, nft.nonce, nft));

    public void AddSocketNft() => Press(addSocketButton, nft => Chain?.AddSocketNft(nft.is_equipped, nft.collection, nft.nonce));

    public void AddRefinementNft() =>
        Press(addRefinementButton, nft => Chain?.AddRefinementNft(nft.is_equipped, nft.collection, nft.nonce));

    public void AddKvrNft() => Press(addKvrButton, nft => AddKvrManager.instance?.ShowAddKvr(nft));

    public void AddStorageNft() => Press(addStorageButton, nft => AddKvrManager.instance?.ShowAddStorage(nft));

    public void ShowInteractions()
    {
        if (ShownNft is not { } nft)
            return;
        interactionsCanvas.Active = true;
        unfolded = nft.identifier;
        lockList.ForEach(toggle => toggle.CheckLocked(nft.identifier));
    }

    public void HideInteractions()
    {
        interactionsCanvas.Active = false;
        unfolded = null;
    }

    /// <summary>Greys the buttons that are locked now, and frees the others.</summary>
    public void ApplyLocks()
    {
        if (ShownNft is { } nft)
            OfferActions(nft);
    }

    void OfferActions(ZuvanInventoryItem nft)
    {
        // Returns with no button touched, so a borrowed NFT shows none of them only because Clear
        // has hidden them.
        if (nft.is_borrowed)
            return;
        equipNftButton.Active = !nft.is_equipped;
        unequipNftButton.Active = nft.is_equipped;
        // Whatever is sold below needs an equipped NFT that is not a booster.
        if (!nft.is_equipped || nft.IsBooster())
            return;

        Prices prices = Web3Manager.prices_list;
        bool isJewel = ItemText.IsJewellery(nft);
        // These split the offers so that adding and changing crystals exclude each other, as do
        // sockets and refinements. A jewel with 2 sockets is offered a socket, one with 3 sockets
        // and 1 crystal a refinement, and one with 3 of each neither.
        bool hasAllCrystals = nft.crystals >= nft.CrystalSockets(), hasAllSockets = nft.sockets == JewelSockets;
        Sell(upgradeButton, !nft.name.Contains("+9"), upgradePrice, prices.nft_upgrade_price);
        Sell(addBonusNftButton, BonusScrolls.HasRoom(nft), addBonusPrice, prices.add_bonus_price);
        Sell(changeBonusNftButton, BonusScrolls.CanRollAgain(nft), changeBonusesPrice, prices.change_bonus_price);
        Sell(addCrystalButton, nft.TakesCrystals() && !hasAllCrystals, addCrystalPrice, prices.add_crystal_price);
        Sell(changeCrystalButton, nft.TakesCrystals() && hasAllCrystals, changeCrystalPrice, prices.change_crystal_price);
        Sell(addSocketButton, isJewel && !hasAllSockets, addSocketPrice, prices.add_socket_price);
        Sell(addRefinementButton, isJewel && hasAllSockets && nft.crystals < JewelSockets,
            addRefinementsPrice, prices.add_refinement_price);
        Offer(addKvrButton, nft.kvr_count < nft.kvr_storage);
        Offer(addStorageButton, true);

        void Sell(SceneObject button, bool applies, Label tag, string price)
        {
            // With no readable price the button still shows, tagged "? KVR", but cannot be
            // clicked.
            bool isKnown = TokenAmounts.IsAmount(price);
            tag.Text = isKnown ? $"{MultiversxAPI.GetDenominatedInt(price)} KVR" : "? KVR";
            Offer(button, applies, isKnown);
        }

        void Offer(SceneObject button, bool applies, bool isUsable = true)
        {
            // Active tells whether the action fits the NFT, and Interactable whether it can be
            // used now, so a locked button stays visible in grey.
            button.Active = applies;
            button.Require<Button>().Interactable = isUsable && !IsLocked(button, nft);
        }
    }

    /// <summary>
    /// A button that no toggle guards is not locked.
    /// </summary>
    bool IsLocked(SceneObject button, ZuvanInventoryItem nft) =>
        lockList.Exists(toggle => toggle.guarded == button && toggle.IsLockedFor(nft.identifier));

    /// <summary>
    /// Checks again at the click, since processing may have begun after the buttons were drawn and
    /// does not grey them.
    /// </summary>
    void Press(SceneObject button, Action<ZuvanInventoryItem> act)
    {
        if (ShownNft is { } nft && !IsProcessing && !IsLocked(button, nft))
            act(nft);
    }

    IEnumerator<Wait> WaitForMetadata()
    {
        // The wait comes before the request, and the state is read again only after it. If
        // processing ends 10 seconds in, requests go out at 6 and 12 seconds and then the loop
        // stops.
        while (IsProcessing)
        {
            yield return Wait.Seconds(MetadataPollSeconds);
            Log.Info("Refresh Web3 Inventory");
            Log.Info("NFT UPDATE 4");
            NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
        }
    }
}
