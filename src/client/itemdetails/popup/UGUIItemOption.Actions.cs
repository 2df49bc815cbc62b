/*
 * Switches on the buttons that fit the shown item and its place, and carries out their clicks.
 * OfferActions only ever switches buttons on, so it relies on Reset having switched off all of
 * Buttons before the fill. The click handlers work on the item or effect stored by that fill, and
 * most end by closing the popup. Throwing away takes a detour: DropOnGround asks and links the
 * icon, and the accept handlers or the loss of the question release it again.
 */
using Zuvan;

namespace Dornwix;

// Which buttons the popup offers, and what they do.
public sealed partial class UGUIItemOption
{
    public SceneObject equipButton = null!, unequipButton = null!, consumeButton = null!, moveButton = null!;
    public SceneObject splitButton = null!, dropOnGroundButton = null!;
    public SceneObject showInChatButton = null!, showInWhisperButton = null!, removeEffectButton = null!, lockStateButton = null!;
    public SceneObject? closeButton;
    public Image lockStateImage = null!;

    /// <summary>The buttons that other windows bring and take away, as they open and close.</summary>
    public SceneObject windowButtons = null!;

    /// <summary>The item in the bags that is shown takes no scrolls.</summary>
    bool lockState;

    /// <summary>The icon that is grey while the player is asked whether to throw its item away.</summary>
    UGUIZuvanActivatable? iconInQuestion;

    /// <summary>
    /// Typed is null for a text that is no quantity, and the count is null without an item; a
    /// comparison with null is false, so both refuse. Of a stack of 5, 4 can be split off but not
    /// 5, as something must stay behind.
    /// </summary>
    public bool CanDivide => type == ItemOptionType.Inventory && quantity.Typed < item?.count;

    /// <summary>
    /// Reset hides exactly these before each fill. A button left out here would stay visible from
    /// the item shown before.
    /// </summary>
    SceneObject?[] Buttons =>
    [
        splitButton, equipButton, unequipButton, consumeButton, moveButton, dropOnGroundButton, showInChatButton,
        showInWhisperButton, removeEffectButton, lockStateButton, closeButton, buyButton, sellButton,
    ];

    /// <summary>Uses the item, which also puts it on or takes it off.</summary>
    public void Activate()
    {
        if (item is null)
            return;
        item.Activate();
        Hide();
    }

    public void Consume() => Activate();

    /// <summary>
    /// The popup stays open if the move is refused.
    /// </summary>
    public void Move()
    {
        if (item is not null && Places.Move(item, Icon))
            Hide();
    }

    /// <summary>Splits the count off into the first free slot of the bags.</summary>
    public void Divide()
    {
        // Past this check neither the item nor Typed is null, which the two ! below rely on.
        if (!CanDivide)
            return;
        if (!Inventory.Required.CreateSplitStack(item!, quantity.Typed!.Value))
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Your Inventory is full");
        Hide();
    }

    public void DropOnGround()
    {
        if (item is not { } thrown)
            return;
        // Read once, so that the wording of the question and the handler of its answer agree even
        // if the setting changes meanwhile.
        bool drop = Inventory.Required.itemsOnGround;
        bool isAsked = this.AskAsItStands(
            () => Inventory.Required.ThrowAwayQuestion(thrown, drop), thrown,
            drop ? DropItemOnGroundAccept : DeleteItemStackAccept, lost: ReleaseIconInQuestion);
        if (!isAsked)
            return;
        // Kept apart from Icon, because the popup may show another icon by the time the answer
        // comes. Linked to itself, the icon counts as taken, and OfferActions then offers only its
        // lock.
        iconInQuestion = Icon;
        iconInQuestion?.SetLink(iconInQuestion);
    }

    /// <summary>
    /// The parameter hides the field: what is dropped is what the question hands over, not what the
    /// popup shows now.
    /// </summary>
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
        if (item is not null)
            Places.LinkInChat(item);
    }

    public void ShowInWhisper()
    {
        if (item is not null)
            Places.LinkInWhisper(item);
    }

    public void LockState()
    {
        if (item is null)
            return;
        lockState = !lockState;
        // Written before the refill, in which OfferLock asks IsLocked anew and overwrites the
        // field.
        Preferences.SetInt(UGUIInventorySlot.LockKeyOf(item), lockState ? 1 : 0);
        Refill();
    }

    public void RemoveEffect()
    {
        if (effect is not { isBuff: true } shown)
            return;
        // Looked up at the click, since the effect may have run out or moved in the list. At -1
        // nothing is removed, but the popup still closes.
        int pos = PlaceOf(shown);
        if (pos >= 0)
            Abilities.Required.RemoveBuff(shown, pos);
        Hide();
    }

    /// <summary>Among the player's own effects, or -1. Each change makes them anew, and may give an icon another one.</summary>
    static int PlaceOf(ZuvanEffect shown) =>
        Abilities.Instance?.PlayerEffects.FindIndex(running => running.stateid == shown.stateid) ?? -1;

    /// <summary>
    /// With item and type unchanged, an open popup takes this for a refill and keeps its position
    /// and, if it is still below the stack's size, the count.
    /// </summary>
    void Refill() => ShowItemOption(item, Icon, type);

    /// <summary>
    /// Hiding comes first: otherwise the release would find the popup open and fill it again with
    /// the item just thrown away.
    /// </summary>
    void EndQuestion(bool accepted)
    {
        if (accepted)
            Hide();
        ReleaseIconInQuestion();
    }

    /// <summary>
    /// Also runs when the question is lost without an answer. With no icon in question it does
    /// nothing, so a second call is harmless.
    /// </summary>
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
                moveButton.Active = Places.CanMove(shown);
                break;
            // A linked merchant icon fails this case and the next one too, as its source is no
            // shop slot, and so gets no button.
            case ItemOptionType.Merchant when Icon is { Link: null, Source: UGUIMerchantItemSlot slot }:
                OfferPurchase(slot);
                break;
            case ItemOptionType.Merchant when Icon?.Source is UGUIShopItemSlot:
                moveButton.Active = Places.IsSettingUpShop;
                break;
        }
    }

    /// <summary>
    /// Has to run before OfferBagActions, which reads lockState to decide about the scrolls.
    /// </summary>
    void OfferLock(ZuvanInventoryItem shown)
    {
        lockStateButton.Active = true;
        lockState = UGUIInventorySlot.IsLocked(shown);
        if (InputControllerExtension.Instance is { } switches)
            lockStateImage.Sprite = lockState ? switches.lockStateOn : switches.lockStateOff;
    }

    void OfferBagActions(ZuvanInventoryItem shown, bool keepsCount)
    {
        if (shown.count > 1)
        {
            // The limit is a function, so each step is held against the stack's count at that
            // moment. A single item gets no field, as there is nothing to split.
            quantity.Offer(keepsCount ? quantity.Count : 1, most: () => shown.count);
            splitButton.Active = true;
        }

        equipButton.Active = ItemText.IsWearable(shown);
        consumeButton.Active = shown.itemType == "Consumable";
        moveButton.Active = Places.CanMove(shown);
        if (Places.IsAtMerchant)
            OfferSale(shown);
        showInChatButton.Active = Places.CanLinkInChat;
        showInWhisperButton.Active = Places.CanLinkInWhisper;
        dropOnGroundButton.Active = !Places.IsTrading;
        if (!lockState)
            scrolls.Offer(shown);
    }
}
