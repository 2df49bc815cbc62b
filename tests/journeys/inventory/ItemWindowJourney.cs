/*
 * Gives mouse tests their access to the bag slots and follows each drag or click with AwaitAnswer,
 * so that the result can be checked at once. Tests that must act before the answer call Player
 * directly.
 */
namespace Vorlesk.Journeys;

/// <summary>A journey that handles items with the mouse.</summary>
public abstract class ItemWindowJourney : ItemJourney
{
    /// <summary>Over the world, clear of every window and widget.</summary>
    protected static readonly Vector2 OpenSky = new(200, 560);

    protected static string InBags => Contents(Items.bags[0]);

    protected static SceneObject BagSlot(int position) => UGUIInventory.Instance!.slots[position].Owner;

    /// <summary>
    /// Finds the slot by the item's OID, so it follows the item after a move; Carried throws if the
    /// bags lack it.
    /// </summary>
    protected static SceneObject SlotOf(int template) => BagSlot(Items.GetInventorySlotByOID(Carried(template).itemId).SlotNum);

    /// <summary>
    /// Inactive icons are included, so grey left behind in a closed window is still found.
    /// </summary>
    protected static List<UGUIZuvanActivatable> GreyIcons() =>
        Scenes.FindAll<UGUIZuvanActivatable>(includeInactive: true).FindAll(icon => icon.icoImage!.Greyed);

    protected void OpenBags()
    {
        Player.Press(Key.I);
        Player.WaitFor("Inventory");
    }

    protected void Drag(SceneObject from, SceneObject to)
    {
        Player.Drag(from, to);
        AwaitAnswer();
    }

    protected void RightClick(SceneObject slot)
    {
        Player.RightClick(slot);
        AwaitAnswer();
    }

    protected void Click(string target)
    {
        Player.Click(target);
        AwaitAnswer();
    }
}
