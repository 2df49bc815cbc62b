using Zuvan;

namespace Dornwix;

// Bonus scrolls. A scroll is applied by moving it onto the item, as a drag would.
public sealed partial class UGUIItemOption
{
    const int ADD_BONUS_TEMPLATE_ID = 8, ADD_BONUS_BOUND_TEMPLATE_ID = 1264;
    const int CHANGE_BONUS_TEMPLATE_ID = 9, CHANGE_BONUS_BOUND_TEMPLATE_ID = 1265;
    const int MostBonuses = 5;

    /// <summary>From this weight of bonuses at their maximum on, the player is asked before they are rolled again.</summary>
    const int WeightWorthKeeping = 3;

    static readonly string[] availableSubTypes =
        ["Armor", "Shoes", "Helmet", "Shield", "Earrings", "Bracelet", "Necklaces", "Sword", "Dagger", "Bow", "Fan", "Staff"];

    public SceneObject addBonusButton = null!, changeBonusButton = null!;

    /// <summary>A scroll is on its way, and no other is sent until the next fill.</summary>
    bool waitForUpdate;

    int maxedBonuses;

    public void AddBonus()
    {
        if (!lockState && item is not null)
            Apply(AddScrollFor(item), item);
    }

    public void ChangeBonus()
    {
        if (lockState || item is null || ChangeScrollFor(item) is null)
            return;
        if (maxedBonuses < WeightWorthKeeping)
        {
            ChangeBonusAccepted(item, true);
            return;
        }

        this.Ask("This item seems pretty good, are you sure you want to change bonuses ?".Translate(), item, ChangeBonusAccepted);
    }

    public void ChangeBonusAccepted(ZuvanInventoryItem gear, bool accepted)
    {
        if (accepted && !UGUIInventorySlot.IsLocked(gear))
            Apply(ChangeScrollFor(gear), gear);
    }

    static ZuvanInventoryItem? AddScrollFor(ZuvanInventoryItem gear) =>
        gear.dynamicStats.Count < MostBonuses ? ScrollFor(gear, ADD_BONUS_TEMPLATE_ID, ADD_BONUS_BOUND_TEMPLATE_ID) : null;

    static ZuvanInventoryItem? ChangeScrollFor(ZuvanInventoryItem gear) =>
        gear.dynamicStats.Count > 0 ? ScrollFor(gear, CHANGE_BONUS_TEMPLATE_ID, CHANGE_BONUS_BOUND_TEMPLATE_ID) : null;

    static ZuvanInventoryItem? ScrollFor(ZuvanInventoryItem gear, params int[] templates) =>
        availableSubTypes.Contains(gear.subType)
            ? templates.Select(Inventory.Required.GetInventoryItem).FirstOrDefault(scroll => scroll?.count > 0)
            : null;

    void Apply(ZuvanInventoryItem? scroll, ZuvanInventoryItem gear)
    {
        (int bag, int slot) = Inventory.Required.GetInventorySlotByOID(gear.itemId);
        if (waitForUpdate || scroll is null || slot < 0)
            return;
        Inventory.Required.PlaceItemInBag(bag, slot, scroll, scroll.count, swap: true);
        waitForUpdate = true;
    }
}
