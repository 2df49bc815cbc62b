using Zuvan;

namespace Dornwix;

/// <summary>
/// The windows that items are clicked in, can be passed to or can be linked in. A popup knows only those that its scene has.
/// </summary>
public sealed class ItemPlaces
{
    /// <summary>The binding of an item that may not leave the bags.</summary>
    const int Bound = 2;

    public CanvasGroup? characterCanvas, bankCanvas, tradeCanvas, merchantCanvas, playerShopCanvas, createShopCanvas;
    public UGUICreateShop? uguiCreateShop;

    /// <summary>Active while the player's offer cannot be changed.</summary>
    public SceneObject? lockTradePanel;

    public CanvasGroup? chatCanvas, whisperCanvas;
    public InputField? chatInput, whisperInput;

    public bool IsAtMerchant => IsOpen(merchantCanvas);

    public bool CanBuy => IsAtMerchant || IsOpen(playerShopCanvas);

    public bool IsTrading => IsOpen(tradeCanvas);

    public bool IsSettingUpShop => IsOpen(createShopCanvas);

    public bool CanLinkInChat => TakesInput(chatCanvas);

    public bool CanLinkInWhisper => TakesInput(whisperCanvas) && whisperInput?.Owner.Parent is { Active: true };

    bool IsAtBank => IsOpen(bankCanvas);

    bool CanChangeOffer => IsTrading && lockTradePanel is { Active: false };

    /// <summary>Whether every window in which an item of that type can have been clicked has closed.</summary>
    public bool IsGone(ItemOptionType type) => type switch
    {
        // A single bag's window is off while it is closed.
        ItemOptionType.Inventory => UGUIInventory.Instance is not { showing: true } && Scenes.Find<UGUIBag>() is null,
        ItemOptionType.Character => !IsOpen(characterCanvas),
        ItemOptionType.Bank => !IsAtBank && !IsTrading,
        ItemOptionType.Merchant => !CanBuy && !IsSettingUpShop,
        _ => false,
    };

    public bool CanMove(ZuvanInventoryItem item) => item.binding != Bound && (IsAtBank || CanChangeOffer || IsSettingUpShop);

    /// <summary>
    /// Passes an item between the bags and the first that is open of the bank, the trade and the shop set-up. False if none is.
    /// </summary>
    public bool Move(ZuvanInventoryItem item, UGUIZuvanActivatable? icon)
    {
        if (IsAtBank)
            MoveForBank(item, icon);
        else if (CanChangeOffer)
            MoveForTrade(icon);
        else if (IsSettingUpShop)
            MoveForShop(icon);
        else
            return false;
        return true;
    }

    public void LinkInChat(ZuvanInventoryItem item)
    {
        if (CanLinkInChat && chatInput is not null)
            AddLink(chatInput, item);
    }

    public void LinkInWhisper(ZuvanInventoryItem item)
    {
        if (CanLinkInWhisper && whisperInput is not null)
            AddLink(whisperInput, item);
    }

    static bool IsOpen(CanvasGroup? window) => window.OrNone is { Alpha: 1 };

    static bool TakesInput(CanvasGroup? window) => IsOpen(window) && window!.BlocksPointer;

    /// <summary>Shows the link as the item's name, and lets the player go on with what there is to say about it.</summary>
    static void AddLink(InputField input, ZuvanInventoryItem item)
    {
        input.TextLabel.Rich = true;
        input.Text += $"<link=item#{item.itemId?.ToLong()}>[{item.name.Translate()}]</link>";
        input.Focus();
    }

    static void MoveForBank(ZuvanInventoryItem moved, UGUIZuvanActivatable? icon)
    {
        if (icon?.Source is UGUIInventorySlot)
            Inventory.Required.PlaceItemInBank(moved, moved.count);
        else if (icon?.Source is UGUIBankSlot)
            Inventory.Required.RetrieveItemFromBank(moved);
    }

    static void MoveForTrade(UGUIZuvanActivatable? icon)
    {
        if (icon?.Source is UGUIInventorySlot)
            UGUITradeWindow.Instance?.Offer(icon);
        else if (icon?.Source is UGUITradeSlot slot)
            slot.Discarded();
    }

    void MoveForShop(UGUIZuvanActivatable? icon)
    {
        if (icon?.Source is UGUIInventorySlot)
            uguiCreateShop?.OfferForSale(icon);
        else if (icon?.Source is UGUIShopItemSlot slot)
            slot.Discarded();
    }
}
