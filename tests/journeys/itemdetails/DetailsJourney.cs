using Dornwix;

namespace Vorlesk.Journeys;

/// <summary>A journey of a warrior who looks at items in the popup.</summary>
public abstract class DetailsJourney : ItemJourney
{
    protected static UGUIItemOption Popup => UGUIInventory.Instance!.itemOption!;

    /// <summary>The names of the popup's buttons that show, without those of the quantity field.</summary>
    protected static string Offered => string.Join(", ", Popup.Owner.GetAllInChildren<Button>()
        .Where(button => !button.Owner.IsWithin(Popup.quantity.splitPanel) || button.Owner == Popup.splitButton)
        .Select(button => button.Owner.Name));

    protected static string InPopup(string control) => $"{UGUIItemOption.ObjectName} > {control}";

    protected static UGUIZuvanActivatable IconOf(int template) =>
        UGUIInventory.Instance!.slots.Select(slot => slot.UguiActivatable).First(icon => icon?.Item?.templateId == template)!;

    protected void EnterWithOpenBags(params (int Template, int Count)[] items)
    {
        PlayAs(Warrior);
        EnterCarrying(items);
        Player.Press(Key.I);
    }

    /// <summary>Changes an item in the bags on the server's side.</summary>
    protected void Alter(int template, Action<Item> change)
    {
        change(Hero.Saved<Belongings>().InBags(Carried(template).itemId!.ToLong())!.Item!);
        StandIn.World.Feature<Bags>().Give(Hero, ItemIds.Herb, 1);
        AwaitAnswer();
    }

    protected void Choose(int template, string action)
    {
        Player.Click(IconOf(template));
        Player.Click(InPopup(action));
        AwaitAnswer();
    }
}
