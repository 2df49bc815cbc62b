using Dornwix;

namespace Zuvan;

/// <summary>The slots of all bags, one after another over several pages. The places that no bag gives are shown locked.</summary>
public sealed partial class UGUIInventory : ZuvanWindow
{
    /// <summary>The popup that every window shows its items in.</summary>
    public UGUIItemOption itemOption = null!;

    public UGUIInventorySlot slotPrefab = null!;
    public SceneObject slotPrefabLocked = null!;

    /// <summary>The pages, and the mark on the button of each.</summary>
    public readonly List<CanvasGroup> inventoryGrid = [], inventoryGridButtons = [];

    /// <summary>The number of pages.</summary>
    public int bagsNum = 5;

    /// <summary>The places on each page.</summary>
    public int bagSlotsNum = 50;

    public readonly List<UGUIInventorySlot> slots = [];
    public readonly List<SceneObject> lockedSlots = [];

    /// <summary>The slots of all bags together, at the last rebuild.</summary>
    public int lastSlotsNum;

    public static UGUIInventory? Instance => Singleton<UGUIInventory>.Instance;

    protected override WindowTraits Traits => WindowTraits.Usual | WindowTraits.CoversActionBar;

    protected override ZuvanKeyDefinition? ToggleBinding => Hotkeys.Bindings?.inventory;

    int Capacity => Math.Min(bagsNum, inventoryGrid.Count) * bagSlotsNum;

    /// <summary>Shows the window as it is, and leaves the action bars alone.</summary>
    public void SilentShow() => SetShowing(true, without: WindowTraits.CoversActionBar);

    public void ChangePage(int id)
    {
        if (inventoryGrid[id].Alpha == 1)
            return;
        foreach ((int number, CanvasGroup page) in inventoryGrid.Index())
        {
            page.Alpha = number == id ? 1 : 0;
            page.BlocksPointer = number == id;
        }

        foreach ((int number, CanvasGroup mark) in inventoryGridButtons.Index())
            mark.Alpha = number == id ? 1 : 0;
    }

    /// <summary>Lets an icon be carried to another page by way of that page's button.</summary>
    public void ChangePageWithItem(int id)
    {
        if (ZuvanCursor.Instance is { uguiIconBeingDragged: true })
            ChangePage(id);
    }

    protected override void OnCreate() => Singleton<UGUIInventory>.Instance = this;

    protected override void OnStart()
    {
        this.Listen(ClientEvents.InventoryUpdate, Rebuild);
        Rebuild();
    }

    protected override void OnShow() => Rebuild();

    protected override void OnHide() => itemOption.Hide();

    void Rebuild()
    {
        if (Inventory.Instance is not { bags: var bags } model || model.PutsOffUpdate())
            return;
        slots.ForEach(slot => slot.ResetSlot());

        int position = 0, total = 0;
        foreach ((int bagNumber, Bag bag) in bags)
        {
            total += Math.Max(bag.numSlots, 0);
            for (int i = 0; i < bag.numSlots && position < Capacity; i++)
                SlotAt(position++).ShowPlace(bagNumber, bag, i);
        }

        foreach (UGUIInventorySlot spare in slots.Skip(position))
        {
            spare.UpdateInventoryItemData(null);
            spare.Owner.Active = false;
        }

        if (UGUICraftingPanelNew.Instance is not { IsShow: true })
            itemOption.FollowItem(slots);

        bool changed = total != lastSlotsNum;
        if (changed && total > Capacity)
            ZuvanLogger.LogWarning($"The bags have {total} slots, of which the inventory window has room for {Capacity}.");
        lastSlotsNum = total;
        ShowLockedPlaces(reorder: changed);
    }

    UGUIInventorySlot SlotAt(int position)
    {
        if (position == slots.Count)
        {
            slots.Add(slotPrefab.Clone(PageOf(position)));
            slots[position].Owner.Name = slotPrefab.Owner.Name;
        }

        slots[position].Owner.Active = true;
        return slots[position];
    }

    void ShowLockedPlaces(bool reorder)
    {
        for (int position = 0; position < Capacity; position++)
        {
            if (position == lockedSlots.Count)
                lockedSlots.Add(slotPrefabLocked.Clone(PageOf(position)));
            lockedSlots[position].Active = position >= lastSlotsNum;
            if (reorder)
                lockedSlots[position].MakeLastSibling();
        }
    }

    SceneObject PageOf(int position) => inventoryGrid[position / bagSlotsNum].Owner;
}
