namespace Zuvan;

/// <summary>Where the player gathers damaged items for a smith. It stays open wherever the player goes.</summary>
public sealed class UGUIRepairWindow : ZuvanWindow
{
    public List<UGUIRepairSlot> repairSlots = [];

    public void Repair() =>
        NpcInteraction.Required.RepairItems([.. repairSlots.Select(slot => slot.Borrowed).OfType<ZuvanInventoryItem>()]);

    public void RepairAll() => NpcInteraction.Required.RepairAllItems();

    /// <summary>Puts an item of the bags into the first free slot, if there is one.</summary>
    public void PlaceRepirItem(UGUIZuvanActivatable icon)
    {
        if (icon.Link is not null)
        {
            ZuvanLogger.LogDebugMessage($"PlaceRepirItem {icon.Link}");
            return;
        }

        if (icon.Item is not { } item)
            return;
        if (UGUIRepairSlot.NeedsRepair(item))
        {
            repairSlots.Find(slot => slot.Borrowed is null)?.SetActivatable(icon);
            return;
        }

        icon.PreventDiscard();
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Wrong Item");
    }

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.RepairStart, Show);
        this.Listen(ClientEvents.RepairComplete, EmptySlots);
        Hide();
    }

    protected override void OnShow() => TakeBagClicks(PlaceRepirItem);

    protected override void OnHide() => EmptySlots();

    protected override void OnDisable() => EmptySlots();

    void EmptySlots() => repairSlots.ForEach(slot => slot.UpdateRepairSlotData(null));
}
