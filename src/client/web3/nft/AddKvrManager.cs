/*
 * Lets the player set an amount of tokens for one NFT and hands it to UGUIWeb3Operations as one of
 * three transactions. A Show method fills the dialog through SetData, which stores the NFT and the
 * mode and ends in OnValueChanged. That method has to run after every change of the input: it
 * limits the amount by getMaxValue and previews the figures as they would be after payment.
 * SingTransaction sends the amount that OnValueChanged last stored. Hiding the dialog forgets the
 * NFT, so confirming does nothing until it is opened again.
 */
using Zuvan;

namespace Dornwix;

/// <summary>
/// The dialog in which the player chooses how many tokens go with an NFT: to be staked in it, or to buy it storage.
/// </summary>
public sealed class AddKvrManager : ZuvanWindow
{
    const string Unbonding = "48-hour unbonding period after claiming rewards.";

    /// <summary>Each token paid buys room for two, so a third of the balance is the most that can also be filled.</summary>
    const int StoragePerToken = 2;

    public Image itemIcon = null!;
    public Label itemName = null!, titleDisplay = null!, infoDisplay = null!, textButton = null!;
    public Label stakedDisplay = null!, stakedUsdDisplay = null!, storageDisplay = null!, storageUsdDisplay = null!;
    public Label sliderText = null!, valueDisplay = null!, valueUsdDisplay = null!;
    public SliderManager slider = null!;
    public InputField kvrInputField = null!;

    /// <summary>In whole tokens.</summary>
    public int amountToSend, staked, storage;

    Mode type;

    /// <summary>The NFT that the dialog was opened for, whatever the popup shows by now.</summary>
    ZuvanInventoryItem? nft;

    enum Mode
    {
        Equip,
        AddKvr,
        AddStorage,
    }

    public static AddKvrManager? instance => Singleton<AddKvrManager>.Instance;

    /// <summary>Tokens are optional only for what is equipped.</summary>
    public bool CanConfirm => type == Mode.Equip || amountToSend > 0;

    public void ShowEquip(ZuvanInventoryItem item) => SetData(
        item, Mode.Equip, "Equip with KVR! (optional)".Translate(), "Equip",
        $"Equip with KVR tokens to generate daily rewards. Complete in-game quests to unlock rewards. {Unbonding}");

    public void ShowAddKvr(ZuvanInventoryItem item) =>
        SetData(item, Mode.AddKvr, "Add KVR".Translate(), "Add KVR", "Staked KVR tokens generate daily rewards.", Unbonding);

    /// <summary>
    /// The "X2" and the word "double" are plain text, so they have to be changed along with
    /// StoragePerToken.
    /// </summary>
    public void ShowAddStorage(ZuvanInventoryItem item) => SetData(
        item, Mode.AddStorage, $"{"Add Storage".Translate()} X2", "Add Storage",
        "Storage increases by double the amount paid.", "Tokens paid for increasing storage cannot be recovered.");

    public int getMaxValue()
    {
        // Without an inventory the balance counts as 0, and so does the maximum.
        int balance = UGUIWeb3Inventory.Instance?.GetTokenBalance(UGUIWeb3Operations.CurrentNetwork) ?? 0;
        // With a balance of 100, storage allows 33: it adds room for 66, and the 67 tokens left
        // can fill that. Staking is limited by the free room as well as the balance: 20 staked of
        // 50 with a balance of 10 allows 10, and a full NFT allows 0.
        return type == Mode.AddStorage ? balance / (1 + StoragePerToken) : Math.Clamp(storage - staked, 0, balance);
    }

    public void OnValueChanged()
    {
        // Text that is no amount counts as 0. The number stays a BigInteger until it has been cut
        // to the maximum, so a very long entry cannot overflow the cast to int.
        BigInteger typed = TokenAmounts.IsAmount(kvrInputField.Text) ? TokenAmounts.Parse(kvrInputField.Text) : 0;
        amountToSend = (int)BigInteger.Min(typed, getMaxValue());
        // Puts the accepted amount back in the field, so an entry above the maximum turns into the
        // maximum.
        if (kvrInputField.Text != $"{amountToSend}")
            kvrInputField.SetTextSilently($"{amountToSend}");
        valueDisplay.Text = $"{amountToSend:n0}";
        valueUsdDisplay.Text = MultiversxAPI.getUsdValue(amountToSend);
        if (type == Mode.AddStorage)
            ShowFigures(staked, storage + (long)amountToSend * StoragePerToken);
        else
            ShowFigures((long)staked + amountToSend, storage);
    }

    public void SetMax()
    {
        kvrInputField.SetTextSilently($"{getMaxValue()}");
        OnValueChanged();
    }

    public void SingTransaction()
    {
        // The pattern copies the NFT to a local, which is needed because Hide leads to OnHide, and
        // that clears the field before the switch runs.
        if (nft is not { } item || UGUIWeb3Operations.Instance is not { } operations)
            return;
        Hide();
        switch (type)
        {
            case Mode.Equip: operations.EquipNft(item.collection, item.nonce, amountToSend); break;
            case Mode.AddKvr: operations.AddKvrNft(item.is_equipped, item.collection, item.nonce, amountToSend); break;
            case Mode.AddStorage: operations.AddStorageNft(item.is_equipped, item.collection, item.nonce, amountToSend); break;
        }
    }

    protected override void OnCreate()
    {
        Singleton<AddKvrManager>.Instance = this;
        // The inventory dispatches this event at the end of each reload, when IsEquipped already
        // answers from the new items.
        this.Listen(ClientEvents.EquippedUpdate, HideIfOutdated);
    }

    protected override void OnHide() => nft = null;

    // What was offered for an NFT in the wallet is another transaction once the chain has equipped it, and the reverse.
    void HideIfOutdated(string[] args)
    {
        // IsEquipped gives null when the NFT is gone or there is no inventory. Null differs from
        // both true and false, so the dialog closes then too.
        if (nft is { } item && UGUIWeb3Inventory.Instance?.IsEquipped(item) != item.is_equipped)
            Hide();
    }

    void SetData(ZuvanInventoryItem item, Mode mode, string title, string button, params string[] explanation)
    {
        nft = item;
        // The mode, staked and storage must be set before OnValueChanged below, which derives the
        // maximum and the preview from them.
        type = mode;
        staked = TokenAmounts.Whole(item.kvr_count);
        storage = TokenAmounts.Whole(item.kvr_storage);
        titleDisplay.Text = title;
        infoDisplay.Text = string.Join('\n', explanation.Select(line => line.Translate()));
        textButton.Text = button.Translate();
        itemIcon.Sprite = item.Icon;
        itemName.Text = item.Title();
        Show();
        kvrInputField.SetTextSilently("0");
        OnValueChanged();
    }

    void ShowFigures(long stake, long room)
    {
        stakedDisplay.Text = $"{stake:n0} KVR";
        stakedUsdDisplay.Text = MultiversxAPI.getUsdValue(stake);
        storageDisplay.Text = $"{room:n0} KVR";
        storageUsdDisplay.Text = MultiversxAPI.getUsdValue(room);
        sliderText.Text = $"{stake:n0}/{room:n0}";
        // The handle stops at the end when the stake exceeds the room, while the labels keep the
        // real numbers. The sums arrive as long, and saturating caps them at the largest int
        // instead of wrapping round.
        slider.setSlider(int.CreateSaturating(Math.Min(stake, room)), int.CreateSaturating(room));
    }
}
