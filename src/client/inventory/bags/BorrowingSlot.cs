namespace Zuvan;

/// <summary>
/// A slot that shows a copy of an item's icon, while the item stays in its bag. The bag's icon is grey for just as long as the
/// copy can be seen here.
/// </summary>
public abstract class BorrowingSlot : HoverSlot
{
    static readonly GameLocal<List<BorrowingSlot>> running = new(() => []);

    /// <summary>The item whose icon is to be grey. A bag's icon stays in its place, and may come to show another.</summary>
    OID? borrowedId;

    protected BorrowingSlot() => slotBehaviour = DraggableBehaviour.Temporary;

    public ZuvanInventoryItem? Borrowed => UguiActivatable?.Item;

    /// <summary>What the popup offers for the copy.</summary>
    protected virtual ItemOptionType OptionType => ItemOptionType.Preview;

    /// <summary>Takes an icon that was dropped, clicked or passed on. If it is refused, the slot keeps what it has.</summary>
    public bool SetActivatable(UGUIZuvanActivatable icon)
    {
        if (icon == UguiActivatable)
        {
            droppedOnSelf = icon.beingDragged;
            return true;
        }

        var giver = icon.Source as BorrowingSlot;
        if (icon is not { Link: null, Item: { } item } || (giver is null && CopyOf(item) is not null) || !Accepts(item))
        {
            icon.PreventDiscard();
            return false;
        }

        GiveBack(send: false);
        if (giver is null)
            Copy(icon, item);
        else
            TakeOver(icon, giver);
        icon.SetDropTarget(this);
        OnTaken(item);
        return true;
    }

    /// <summary>The copy of an item's icon that can be seen in one of these slots.</summary>
    public static UGUIZuvanActivatable? CopyOf(ZuvanInventoryItem item) => item.itemId is null
        ? null
        : running.Value.Find(slot => slot.backLink.Alive && item.itemId.Equals(slot.borrowedId))?.UguiActivatable;

    /// <summary>Takes an item from the bags without a drag, if it is there and free.</summary>
    public void Borrow(OID? itemId)
    {
        if (FreeIconInBags(itemId) is { } icon)
            SetActivatable(icon);
    }

    /// <summary>Redraws the slot with an item or with none. Neither of the two hooks hears of it.</summary>
    public void ShowBorrowed(ZuvanInventoryItem? item)
    {
        if (item is null)
        {
            Free();
            RemoveIcon();
            borrowedId = null;
            return;
        }

        ShowIcon(item, ActivatableType.Item).itemOptionType = OptionType;
        borrowedId = item.itemId ?? borrowedId;
        FollowItem();
    }

    public override void OnDrop(PointerEvent pointer)
    {
        if (DroppedIcon(pointer) is not { } icon)
            return;
        if (icon.Item is { is_nft: true })
            icon.PreventDiscard();
        else if (icon.Source is { slotBehaviour: not DraggableBehaviour.Reference, ammo: false }
            && icon.ActivatableType == ActivatableType.Item)
        {
            SetActivatable(icon);
        }
    }

    /// <summary>Empties the slot, as when the player takes the item out.</summary>
    public sealed override void Discarded()
    {
        if (!droppedOnSelf)
            GiveBack(send: true);
        droppedOnSelf = false;
    }

    public override void Activate() => Discarded();

    public sealed override void ClearChildSlot() => ClearChildSlot(send: true);

    public sealed override void ClearChildSlot(bool send)
    {
        ZuvanInventoryItem? item = Borrowed;
        uguiActivatable = null;
        ShowBorrowed(null);
        if (item is not null)
            OnLeft(item, send);
    }

    /// <summary>Whether the item may come in. A slot that refuses one tells the player why.</summary>
    protected virtual bool Accepts(ZuvanInventoryItem item) => true;

    protected abstract void OnTaken(ZuvanInventoryItem item);

    /// <param name="send">False when this slot or another takes an item at once, and tells the server then.</param>
    protected abstract void OnLeft(ZuvanInventoryItem item, bool send);

    protected sealed override void OnEnable() => running.Value.Add(this);

    protected sealed override void OnDisable()
    {
        running.Value.Remove(this);
        Free();
    }

    protected sealed override void OnLateUpdate() => FollowItem();

    static bool Shows(OID? itemId, UGUIZuvanActivatable? icon) => icon?.Item is { } item && Equals(item.itemId, itemId);

    static UGUIZuvanActivatable? FreeIconInBags(OID? itemId) => itemId is null
        ? null
        : UGUIInventory.Instance?.slots.Find(slot => slot.UguiActivatable is { Link: null } icon && Shows(itemId, icon))
            ?.UguiActivatable;

    void GiveBack(bool send)
    {
        ZuvanInventoryItem? item = Borrowed;
        ShowBorrowed(null);
        if (item is not null)
            OnLeft(item, send);
    }

    void Copy(UGUIZuvanActivatable original, ZuvanInventoryItem item)
    {
        // An item in the bags can also have an icon in its bag's own window, which follows the one in the inventory.
        backLink = FreeIconInBags(item.itemId) ?? original;
        ShowBorrowed(item);
    }

    /// <summary>The copy itself moves here, so that a drag that carries it can end.</summary>
    void TakeOver(UGUIZuvanActivatable copy, BorrowingSlot giver)
    {
        UGUIZuvanActivatable? original = giver.backLink;
        borrowedId = giver.borrowedId;
        giver.ClearChildSlot(send: false);
        uguiActivatable = copy;
        backLink = original;
        copy.source = this;
        copy.itemOptionType = OptionType;
        copy.SitIn(this);
        FollowItem();
    }

    /// <summary>Greys the icon that shows the item now, and frees it while this slot is hidden.</summary>
    void FollowItem()
    {
        if (UguiActivatable is not { } copy || !Owner.ActiveInHierarchy || CanvasGroup.AlphaOf(Owner) == 0)
        {
            Free();
            return;
        }

        if (!Shows(borrowedId, backLink.OrNone))
        {
            Free();
            backLink = FreeIconInBags(borrowedId);
        }

        if (backLink is not null && backLink.Link != copy)
            backLink.SetLink(copy);
    }

    void Free()
    {
        ResetSlot();
        backLink = null;
    }
}
