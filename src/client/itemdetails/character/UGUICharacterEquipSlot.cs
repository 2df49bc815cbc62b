namespace Zuvan;

/// <summary>One place where something is worn. It only asks for changes: the server's next update redraws it.</summary>
public sealed class UGUICharacterEquipSlot : HoverSlot
{
    public string slotName = "";
    public ZuvanInventoryItem? item;

    /// <summary>A faint picture of what belongs here, for while the slot is empty.</summary>
    public SceneObject emptyMark = null!;

    public void UpdateEquipItemData(ZuvanInventoryItem? item)
    {
        if (item?.itemId is null || !Equals(item.itemId, this.item?.itemId))
            RemoveIcon();
        if (item is not null)
            ShowItem(item, ActivatableType.Item).itemOptionType = ItemOptionType.Character;
        else if (mouseEntered)
            HideTooltip();
        emptyMark.Active = item is null;
        this.item = item;
    }

    public override void OnDrop(PointerEvent pointer)
    {
        if (DroppedIcon(pointer) is not { } icon)
            return;
        if (icon.Source == this)
        {
            icon.PreventDiscard();
            return;
        }

        if (!IsTheItemItself(icon) || icon.ActivatableType != ActivatableType.Item)
            return;
        if (icon.Source is UGUIInventorySlot && Inventory.Required.equipCooldown)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "You cannot do that.");
        else if (icon.Item is { } dropped)
            Inventory.Required.EquipItemInSlot(dropped, slotName);
        icon.PreventDiscard();
    }

    public override void ClearChildSlot() => uguiActivatable = null;

    public override void Activate() => item?.Activate();
}
