/*
 * Shows the bag carried at one place, opens its window and takes drops that change which bag hangs
 * there. UGUIBagBar calls UpdateBagData to supply the bag and its panel; a click or the hotkey
 * then toggles that panel. A drop only asks Inventory for the change, and the button is redrawn by
 * a later UpdateBagData.
 */
namespace Zuvan;

/// <summary>A button of the bag bar. Its slot number is the number of the bag that hangs there.</summary>
public sealed class UGUIBagSlot : HoverSlot
{
    public Bag? bag;
    public UGUIBag? bagPanel;
    public Key activateKey;

    public void UpdateBagData(Bag? bag, UGUIBag bagPanel)
    {
        this.bag = bag;
        this.bagPanel = bagPanel;
        if (bag?.itemTemplate is { } item)
        {
            ShowItem(item, ActivatableType.Bag);
        }
        else
        {
            // The built-in bag is no item, so it gets no icon to be dragged away by.
            RemoveIcon();
            ShowPicture(ZuvanSettings.Instance?.defaultBagIcon);
        }

        // The picture lies under the draggable icon, so it is greyed only where such an icon
        // exists. Enabled is set last because ShowPicture switches the picture on even when there
        // is no bag.
        itemIcon?.Greyed = UguiActivatable is not null;
        itemIcon?.Enabled = bag is not null;
    }

    public void OnClick() => Activate();

    public override void Activate()
    {
        if (bag is not null)
            bagPanel?.Toggle();
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        HighlightDrop(pointer);
    }

    public override void OnDrop(PointerEvent pointer)
    {
        if (!allowOverwrite || DroppedIcon(pointer) is not { Item: { } item, Source: { } source } icon)
            return;
        ClearHighlight();
        if (item.is_nft)
        {
            icon.PreventDiscard();
            return;
        }

        // Linked copies, references and ammo are turned away here, since moving them would not
        // move the item itself.
        if (!IsTheItemItself(icon) || icon.ActivatableType is not (ActivatableType.Bag or ActivatableType.Item))
            return;
        // A bag icon comes from another button, whose slot number is a bag number: dragging from
        // button 2 to button 4 calls MoveBag(2, 4).
        if (icon.ActivatableType == ActivatableType.Bag)
            Inventory.Required.MoveBag(source.slotNum, slotNum);
        else
            Inventory.Required.PlaceItemAsBag(item, slotNum);
        // The icon does not settle here, so the drag must not end as a discard.
        icon.PreventDiscard();
    }

    public override void ClearChildSlot()
    {
        uguiActivatable = null;
        bag = null;
        itemIcon?.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (Hotkeys.WasPressed(activateKey))
            Activate();
    }
}
