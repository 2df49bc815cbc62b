/*
 * Keeps two items apart: component is the material asked for, activeItem the one that was put in.
 * A drop goes through OnDrop and Accepts, after which OnTaken and OnLeft keep the WorldBuilder's
 * list of placed items and the icon's colour in step with activeItem. An inventory update draws
 * the same need again with a fresh count.
 */
namespace Zuvan;

/// <summary>Shows a material that is needed, and takes a stack of it from the bags.</summary>
public sealed class UGUIBuildMaterialSlot : BorrowingSlot
{
    static readonly Color missing = new(0.5f, 0.5f, 0.5f, 1);

    public Label countText = null!;
    public UGUIItemDisplay itemDisplay = null!;

    ZuvanInventoryItem? component;
    int count;

    /// <summary>The item as the builder was given it.</summary>
    ZuvanInventoryItem? activeItem;

    static WorldBuilder Builder => WorldBuilder.Required;

    /// <summary>The slots left over are switched off, and the needs left over are not shown.</summary>
    public static void Fill(List<UGUIBuildMaterialSlot> slots, List<(ZuvanInventoryItem? Item, int Count)> needs)
    {
        foreach ((int i, UGUIBuildMaterialSlot slot) in slots.Index())
        {
            (ZuvanInventoryItem? item, int count) = needs.ElementAtOrDefault(i);
            // With four slots and two needs, the last two get a null item and a count of 0, so
            // they are emptied as well as switched off.
            slot.Owner.Active = i < needs.Count;
            slot.UpdateBuildingSlotData(item, count);
        }
    }

    public void UpdateBuildingSlotData(ZuvanInventoryItem? item, int count)
    {
        ZuvanLogger.LogInfoMessage($"Updating building slot data {item} {count}");
        component = item;
        this.count = count;
        itemDisplay.Owner.Active = item is not null;
        itemDisplay.SetItemData(item);
        // With materials shown from the backpack it reads like "3 / 5", owned and needed.
        // Otherwise only the need is shown, and a count of 0, as the upgrade offer passes, shows
        // nothing.
        countText.Text = item is null ? ""
            : Builder.showInConstructMaterialsFromBackpack ? $"{Inventory.Required.GetCountOfItem(item.templateId)} / {count}"
            : count < 1 ? ""
            : $"{count}";
        UpdateDisplay();
    }

    public void UpdateDisplay() => itemDisplay.itemIcon.Color = activeItem is null ? missing : Color.White;

    public override void OnDrop(PointerEvent pointer)
    {
        if (Builder.itemsForUpgradeMustBeInserted)
            base.OnDrop(pointer);
    }

    protected override void OnStart() =>
        this.Listen(ClientEvents.InventoryUpdate, () => UpdateBuildingSlotData(component, count));

    /// <summary>
    /// Without a component the right side is null, which no template id equals, so an empty slot
    /// takes nothing.
    /// </summary>
    protected override bool Accepts(ZuvanInventoryItem item) => item.templateId == component?.templateId;

    protected override void OnTaken(ZuvanInventoryItem item)
    {
        ZuvanLogger.LogInfoMessage("Setting activatable");
        Builder.AddItemPlacedForUpgrade(activeItem = item);
        UpdateDisplay();
    }

    protected override void OnLeft(ZuvanInventoryItem item, bool send)
    {
        // Removes the very item that OnTaken added; the argument serves only when none is stored.
        // It must be read before the field is cleared.
        Builder.RemoveItemPlacedForUpgrade(activeItem ?? item);
        activeItem = null;
        UpdateDisplay();
    }
}
