namespace Zuvan;

/// <summary>Where the player gathers damaged items for a smith. It stays open wherever the player goes.</summary>
public sealed class UGUIRepairWindow : ZuvanWindow
{
    public List<UGUIRepairSlot> repairSlots = [];

    /// <summary>What the smith was last asked to repair. More may be put in before he is done.</summary>
    List<ZuvanInventoryItem> ordered = [];

    public bool CanRepair => repairSlots.Exists(slot => slot.Borrowed is not null);

    public bool CanRepairAll { get; private set; }

    public void Repair()
    {
        Order();
        NpcInteraction.Required.RepairItems(ordered);
    }

    public void RepairAll()
    {
        Order();
        NpcInteraction.Required.RepairAllItems();
    }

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
        this.Listen(ClientEvents.RepairStart, () => ShowAnswer(null));
        this.Listen(ClientEvents.RepairComplete, () => Empty(slot => slot.Borrowed is { } item && ordered.Contains(item)));
        this.Listen(ClientEvents.InventoryUpdate, LookForDamage);
        this.Listen(ClientEvents.EquippedUpdate, LookForDamage);
        Hide();
    }

    protected override void OnShow()
    {
        TakeBagClicks(PlaceRepirItem);
        LookForDamage();
    }

    protected override void OnHide() => Empty(_ => true);

    protected override void OnDisable() => Empty(_ => true);

    void LookForDamage() => CanRepairAll = showing && Inventory.Required.Owned.Any(UGUIRepairSlot.NeedsRepair);

    void Order() => ordered = [.. repairSlots.Select(slot => slot.Borrowed).OfType<ZuvanInventoryItem>()];

    void Empty(Predicate<UGUIRepairSlot> which) => repairSlots.FindAll(which).ForEach(slot => slot.UpdateRepairSlotData(null));
}
