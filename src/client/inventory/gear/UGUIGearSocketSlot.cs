namespace Zuvan;

public delegate void ItemResponse(ZuvanInventoryItem? item);

/// <summary>Which items a slot of the gear window takes.</summary>
public enum GearSocketMode
{
    Gem,
    ItemWithSockets,
    Enchantable,
}

/// <summary>A slot of the gear window. It shows a copy of an item's icon, while the item stays in its bag, greyed.</summary>
public sealed class UGUIGearSocketSlot : HoverSlot, IClickHandler
{
    public ZuvanAction? action;

    /// <summary>Hears of every change of the slot's item.</summary>
    public ItemResponse? itemResponse;

    public GearSocketMode SocketMode;

    public UGUIGearSocketSlot() => slotBehaviour = DraggableBehaviour.Temporary;

    public static bool Fits(ZuvanInventoryItem item, GearSocketMode mode) => mode switch
    {
        GearSocketMode.Gem => item.sockettype.Length > 0,
        GearSocketMode.ItemWithSockets => item.itemEffectTypes.Contains("Sockets"),
        _ => (item.itemType.Contains("Armor") || item.itemType.Contains("Weapon")) && item.enchantId > 0,
    };

    public void SetSocket(ItemResponse itemResponse, GearSocketMode socketMode) =>
        (this.itemResponse, SocketMode) = (itemResponse, socketMode);

    /// <summary>An item that does not fit is refused, and the slot keeps what it has.</summary>
    public void SetActivatable(UGUIZuvanActivatable icon)
    {
        if (icon == UguiActivatable)
        {
            droppedOnSelf = true;
            return;
        }

        if (icon.Item is not { } item)
            return;
        if (!Fits(item, SocketMode))
        {
            icon.PreventDiscard();
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Wrong Item");
            return;
        }

        if (icon.Source is { slotBehaviour: DraggableBehaviour.Temporary } other)
            TakeOver(icon, other);
        else
            StageCopyOf(icon);
        Report(item);
    }

    public override void OnDrop(PointerEvent pointer)
    {
        if (DroppedIcon(pointer) is not { } icon)
            return;
        if (icon.Item is { is_nft: true })
            icon.PreventDiscard();
        else if (icon is
        {
            Source.slotBehaviour: not DraggableBehaviour.Reference, Link: null,
            ActivatableType: ActivatableType.Item
        })
            SetActivatable(icon);
    }

    public override void Discarded()
    {
        if (droppedOnSelf)
        {
            droppedOnSelf = false;
            return;
        }

        Release();
        Report(null);
    }

    public override void Activate()
    {
        if (UguiActivatable is not null)
            Discarded();
    }

    public override void ClearChildSlot() => uguiActivatable = null;

    public void OnClick(PointerEvent pointer) => Log.Warning($"UGUIGearSocketSlot OnPointerClick {pointer}");

    public void UpdateAttachmentData(ZuvanAction? action)
    {
        Log.Warning("UpdateAttachmentData");
        Report(null);
        this.action = action;
        if (action?.actionObject is null && UguiActivatable is not null)
        {
            Log.Warning("UpdateAttachmentData dest/roy");
            Release();
        }

        Log.Warning("UpdateAttachmentDatav 2");
    }

    /// <summary>The copy itself moves here, still linked to the icon in the bag.</summary>
    void TakeOver(UGUIZuvanActivatable copy, UGUIDraggableSlot other)
    {
        Release();
        (uguiActivatable, backLink) = (copy, other.backLink);
        (other.uguiActivatable, other.backLink) = (null, null);
        copy.SetDropTarget(this);
        copy.SitIn(this);
        (other as UGUIGearSocketSlot)?.Report(null);
    }

    void Release()
    {
        ResetSlot();
        backLink = null;
        RemoveIcon();
    }

    void Report(ZuvanInventoryItem? item)
    {
        if (itemResponse is null)
            Log.Warning("itemResponse is null");
        itemResponse?.Invoke(item);
    }
}
