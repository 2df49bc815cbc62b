using Zuvan;

namespace Dornwix;

// Which buttons the popup offers, and what they do.
public sealed partial class UGUIItemOption
{
    /// <summary>The binding of an item that may not leave the bags.</summary>
    const int Bound = 2;

    public SceneObject equipButton = null!, unequipButton = null!, consumeButton = null!, moveButton = null!;
    public SceneObject dropOnGroundButton = null!;
    public SceneObject showInChatButton = null!, showInWhisperButton = null!, removeEffectButton = null!, lockStateButton = null!;
    public SceneObject? closeButton;
    public Image lockStateImage = null!;

    /// <summary>Where links to items are written.</summary>
    public CanvasGroup? chatCanvas, whisperCanvas;
    public InputField? chatInput, whisperInput;

    /// <summary>Active while the player's offer cannot be changed.</summary>
    public SceneObject? lockTradePanel;

    /// <summary>The item in the bags that is shown takes no scrolls.</summary>
    bool lockState;

    /// <summary>The icon that is grey while the player is asked whether to throw its item away.</summary>
    UGUIZuvanActivatable? iconInQuestion;

    SceneObject?[] Buttons =>
    [
        splitButton, equipButton, unequipButton, consumeButton, moveButton, dropOnGroundButton, showInChatButton,
        showInWhisperButton, removeEffectButton, lockStateButton, addBonusButton, changeBonusButton, closeButton,
        buyButton, sellButton,
    ];

    bool CanLinkInChat => TakesInput(chatCanvas);

    bool CanLinkInWhisper => TakesInput(whisperCanvas) && whisperInput?.Owner.Parent is { Active: true };

    bool CanChangeOffer => IsOpen(tradeCanvas) && lockTradePanel is { Active: false };

    /// <summary>Uses the item, which also puts it on or takes it off.</summary>
    public void Activate()
    {
        if (item is null)
            return;
        item.Activate();
        Hide();
    }

    public void Consume() => Activate();

    /// <summary>Passes the item between the bags and the first that is open of the bank, the trade and the shop set-up.</summary>
    public void Move()
    {
        if (item is null)
            return;
        if (IsOpen(bankCanvas))
            MoveForBank(item);
        else if (CanChangeOffer)
            MoveForTrade();
        else if (IsOpen(createShopCanvas))
            MoveForShop();
        else
            return;
        Hide();
    }

    public void DropOnGround()
    {
        if (item is null)
            return;
        bool drop = Inventory.Required.itemsOnGround;
        string question = $"{(drop ? "Drop" : "Delete").Translate()} {item.name}?";
        if (!this.Ask(question, item, drop ? DropItemOnGroundAccept : DeleteItemStackAccept, lost: ReleaseIconInQuestion))
            return;
        iconInQuestion = Icon;
        iconInQuestion?.SetLink(iconInQuestion);
    }

    public void DropItemOnGroundAccept(object? item, bool accepted)
    {
        Inventory.Required.DropItemOnGround(item, accepted);
        EndQuestion(accepted);
    }

    public void DeleteItemStackAccept(object? item, bool accepted)
    {
        Inventory.Required.DeleteItemStack(item, accepted);
        EndQuestion(accepted);
    }

    public void ShowInChat()
    {
        if (CanLinkInChat)
            AppendLink(chatInput);
    }

    public void ShowInWhisper()
    {
        if (!CanLinkInWhisper)
            return;
        AppendLink(whisperInput);
        whisperInput?.TextLabel.Rich = true;
    }

    public void LockState()
    {
        if (item is null)
            return;
        lockState = !lockState;
        Preferences.SetInt(UGUIInventorySlot.LockKeyOf(item), lockState ? 1 : 0);
        Refill();
    }

    public void RemoveEffect()
    {
        if (effect.OrNone is not { } icon)
            return;
        icon.RemoveEffect();
        Hide();
    }

    static bool TakesInput(CanvasGroup? window) => IsOpen(window) && window!.BlocksPointer;

    void Refill() => ShowItemOption(item, Icon, type);

    void AppendLink(InputField? input)
    {
        if (item is not null)
            input?.Text += $"<link=item#{item.itemId?.ToLong()}>[{item.name.Translate()}]</link>";
    }

    void EndQuestion(bool accepted)
    {
        if (accepted)
            Hide();
        ReleaseIconInQuestion();
    }

    void ReleaseIconInQuestion()
    {
        if (iconInQuestion.OrNone is not { } icon)
            return;
        iconInQuestion = null;
        icon.SetLink(null);

        // A fill during the question has found the icon linked, and offered next to nothing.
        if (is_show && icon.isSelected)
            Refill();
    }

    void OfferActions(ZuvanInventoryItem shown, bool keepsCount)
    {
        switch (type)
        {
            case ItemOptionType.Inventory when Icon is { Source: UGUIInventorySlot } icon:
                OfferLock(shown);
                if (icon.Link is null)
                    OfferBagActions(shown, keepsCount);
                break;
            case ItemOptionType.Character:
                unequipButton.Active = true;
                break;
            case ItemOptionType.Bank:
                OfferMove(shown);
                break;
            case ItemOptionType.Merchant when Icon is { Link: null, Source: UGUIMerchantItemSlot slot }:
                OfferPurchase(slot);
                break;
            case ItemOptionType.Merchant when Icon?.Source is UGUIShopItemSlot:
                moveButton.Active = IsOpen(createShopCanvas);
                break;
        }
    }

    void OfferLock(ZuvanInventoryItem shown)
    {
        lockStateButton.Active = true;
        lockState = UGUIInventorySlot.IsLocked(shown);
        if (InputControllerExtension.Instance is { } switches)
            lockStateImage.Sprite = lockState ? switches.lockStateOn : switches.lockStateOff;
    }

    void OfferMove(ZuvanInventoryItem shown) =>
        moveButton.Active = shown.binding != Bound && (IsOpen(bankCanvas) || CanChangeOffer || IsOpen(createShopCanvas));

    void MoveForBank(ZuvanInventoryItem moved)
    {
        if (Icon?.Source is UGUIInventorySlot)
            Inventory.Required.PlaceItemInBank(moved, moved.count);
        else if (Icon?.Source is UGUIBankSlot)
            Inventory.Required.RetrieveItemFromBank(moved);
    }

    void MoveForTrade()
    {
        if (Icon is { Source: UGUIInventorySlot } icon)
            UGUITradeWindow.Instance?.Offer(icon);
        else if (Icon?.Source is UGUITradeSlot slot)
            slot.Discarded();
    }

    void MoveForShop()
    {
        if (Icon is { Source: UGUIInventorySlot } icon)
            uguiCreateShop?.OfferForSale(icon);
        else if (Icon?.Source is UGUIShopItemSlot slot)
            slot.Discarded();
    }

    void OfferBagActions(ZuvanInventoryItem shown, bool keepsCount)
    {
        if (shown.count > 1)
            OfferSplit(keepsCount);
        equipButton.Active = ItemText.IsWearable(shown);
        consumeButton.Active = shown.itemType == "Consumable";
        OfferMove(shown);
        if (IsOpen(merchantCanvas))
            OfferSale(shown);
        showInChatButton.Active = CanLinkInChat;
        showInWhisperButton.Active = CanLinkInWhisper;
        dropOnGroundButton.Active = !IsOpen(tradeCanvas);
        addBonusButton.Active = !lockState && AddScrollFor(shown) is not null;
        changeBonusButton.Active = !lockState && ChangeScrollFor(shown) is not null;
    }
}
