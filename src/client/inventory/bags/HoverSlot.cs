namespace Zuvan;

/// <summary>A slot for an item, which can light up for a drop.</summary>
public abstract class HoverSlot : TooltipSlot
{
    /// <summary>Lies under the icon, and so is seen while that is dragged away.</summary>
    public Image? itemIcon;

    public Image? hover;

    /// <summary>The mark of an item that will expire.</summary>
    public SceneObject? validItem;

    [Transient]
    Routine? waitForExpire;

    public void CalculateExpireTime(long expireTime, long remainingTime) =>
        this.WatchExpiry(ref waitForExpire, validItem, expireTime, remainingTime);

    public override void OnPointerExit(PointerEvent pointer)
    {
        ClearHighlight();
        base.OnPointerExit(pointer);
    }

    /// <summary>Shows whether the icon that is being dragged, if any, would go anywhere by being dropped here.</summary>
    protected void HighlightDrop(PointerEvent pointer)
    {
        if (DroppedIcon(pointer) is not { } icon || ZuvanSettings.Instance is not { } settings)
            return;
        bool fromHere = icon.Source == this;
        if ((fromHere ? hover : UguiActivatable?.hover ?? hover) is { } light)
        {
            light.Enabled = true;
            light.Color = fromHere ? settings.itemDropColorFalse : settings.itemDropColorTrue;
        }
    }

    protected void ClearHighlight()
    {
        UguiActivatable?.hover?.Enabled = false;
        hover?.Enabled = false;
    }

    protected void ShowPicture(Sprite? picture)
    {
        itemIcon?.Sprite = picture.OrDefaultIcon;
        itemIcon?.Enabled = true;
    }

    protected UGUIZuvanActivatable ShowItem(ZuvanInventoryItem item, ActivatableType type)
    {
        ShowPicture(item.Icon);
        return ShowIcon(item, type, ZuvanSettings.Instance?.inventoryItemPrefab ?? Inventory.Instance?.uguiZuvanItemPrefab);
    }

    /// <summary>False for an icon that only points at an item or offers one, or whose item is staged elsewhere.</summary>
    protected static bool IsTheItemItself(UGUIZuvanActivatable icon) =>
        icon is { Link: null, Source: { slotBehaviour: DraggableBehaviour.Standard, ammo: false } };
}
