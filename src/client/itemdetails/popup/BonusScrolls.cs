using Zuvan;

namespace Dornwix;

/// <summary>The popup's two scroll buttons. A scroll is applied by moving it onto the item, as a drag would.</summary>
public sealed class BonusScrolls : Component
{
    public const int MostBonuses = 5;

    const int ADD_BONUS_TEMPLATE_ID = 8, ADD_BONUS_BOUND_TEMPLATE_ID = 1264;
    const int CHANGE_BONUS_TEMPLATE_ID = 9, CHANGE_BONUS_BOUND_TEMPLATE_ID = 1265;

    /// <summary>From this weight of bonuses at their maximum on, the player is asked before they are rolled again.</summary>
    const int WeightWorthKeeping = 3;

    static readonly string[] availableSubTypes =
        ["Armor", "Shoes", "Helmet", "Shield", "Earrings", "Bracelet", "Necklaces", "Sword", "Dagger", "Bow", "Fan", "Staff"];

    public SceneObject addBonusButton = null!, changeBonusButton = null!;

    /// <summary>The row of both. Each keeps its place in it while the other shows.</summary>
    public SceneObject buttons = null!;

    ZuvanInventoryItem? item;
    int maxedBonuses;

    /// <summary>Until it shows what a scroll has done, no other is used, which might undo that unseen.</summary>
    public static bool waitForUpdate => NetworkAPI.IsWaiting(Inventory.MoveRequest);

    public static bool HasRoom(ZuvanInventoryItem gear) => TakesBonuses(gear) && gear.dynamicStats.Count < MostBonuses;

    public static bool CanRollAgain(ZuvanInventoryItem gear) => TakesBonuses(gear) && gear.dynamicStats.Count > 0;

    public void Clear()
    {
        item = null;
        buttons.Active = addBonusButton.Active = changeBonusButton.Active = false;
    }

    /// <summary>Shows the button of each kind of scroll that is in the bags and fits.</summary>
    public void Offer(ZuvanInventoryItem gear)
    {
        item = gear;
        maxedBonuses = ItemText.MaxedWeight(gear);
        addBonusButton.Active = AddScrollFor(gear) is not null;
        changeBonusButton.Active = ChangeScrollFor(gear) is not null;
        buttons.Active = addBonusButton.Active || changeBonusButton.Active;
        NoteOutcome(gear);
    }

    public void AddBonus()
    {
        if (item is not null)
            Apply(AddScrollFor(item), item);
    }

    public void ChangeBonus()
    {
        if (item is null || waitForUpdate || ChangeScrollFor(item) is null)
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

    static bool TakesBonuses(ZuvanInventoryItem gear) => availableSubTypes.Contains(gear.subType);

    static ZuvanInventoryItem? AddScrollFor(ZuvanInventoryItem gear) =>
        HasRoom(gear) ? FirstInBags(ADD_BONUS_TEMPLATE_ID, ADD_BONUS_BOUND_TEMPLATE_ID) : null;

    static ZuvanInventoryItem? ChangeScrollFor(ZuvanInventoryItem gear) =>
        CanRollAgain(gear) ? FirstInBags(CHANGE_BONUS_TEMPLATE_ID, CHANGE_BONUS_BOUND_TEMPLATE_ID) : null;

    static ZuvanInventoryItem? FirstInBags(params int[] templates) =>
        templates.Select(Inventory.Required.GetInventoryItem).FirstOrDefault(scroll => scroll?.count > 0);

    /// <summary>No scroll is used before what the last one has done can have been seen.</summary>
    void NoteOutcome(ZuvanInventoryItem gear) =>
        buttons.Require<CanvasGroup>().Meaning = (gear.itemId, string.Join(' ', gear.dynamicStats));

    void Apply(ZuvanInventoryItem? scroll, ZuvanInventoryItem gear)
    {
        (int bag, int slot) = Inventory.Required.GetInventorySlotByOID(gear.itemId);
        if (scroll is not null && slot >= 0 && !waitForUpdate)
            Inventory.Required.ApplyToItem(bag, slot, scroll);
    }
}
