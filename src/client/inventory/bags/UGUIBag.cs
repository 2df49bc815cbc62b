/*
 * Shows one bag's places as pooled slots, refilled when the window is enabled, when it starts and
 * on InventoryUpdate. Toggle flips the active state, and becoming active runs OnEnable, so a
 * reopened bag shows current contents.
 */
namespace Zuvan;

/// <summary>The window of a single bag. Unlike most windows it is switched off while it is closed.</summary>
public sealed class UGUIBag : Component
{
    public int bagNum;
    public RowPool<UGUIInventorySlot> slots = null!;

    public bool Open => Owner.Active;

    public void UpdateInventory()
    {
        // If no such bag is found, the slots keep what they last showed.
        if (Inventory.Instance?.GetBagData(bagNum) is { } bag)
            slots.ShowBag(bagNum, bag);
    }

    public void Toggle()
    {
        Owner.Active = !Owner.Active;
        if (Open)
            ZuvanUIUtility.BringToFront(Owner);
    }

    protected override void OnEnable() => UpdateInventory();

    protected override void OnLateUpdate()
    {
        foreach (UGUIInventorySlot slot in slots)
            slot.ShowWhetherLent();
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.InventoryUpdate, () =>
        {
            // While the inventory puts off updates, this event is passed over and the slots stay
            // as they are.
            if (!Inventory.Required.PutsOffUpdate())
                UpdateInventory();
        });
        UpdateInventory();
    }
}
