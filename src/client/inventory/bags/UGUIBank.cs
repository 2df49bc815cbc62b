/*
 * Shows one bank bag and moves items into it. Toggle does not open the window itself but requests
 * the bank's contents; a BankUpdate whose first argument is true then opens it through ShowAnswer,
 * and UpdateInventory fills the slots. While it shows, clicks in the bags go to PlaceBankItem, and
 * hiding it calls StorageClosed on the bank.
 */
namespace Zuvan;

/// <summary>One bag of the bank. The server opens it, and while it shows, using an item of the bags stores that item.</summary>
public sealed class UGUIBank : ZuvanWindow
{
    public int bagNum;
    public RowPool<UGUIBankSlot> slots = null!;

    protected override WindowTraits Traits => WindowTraits.Usual | WindowTraits.CoversActionBar;

    public override void Toggle()
    {
        if (showing)
            Hide();
        else
            Inventory.Instance?.RequestBankInfo();
    }

    public void UpdateInventory()
    {
        // Without data for this bag number there is nothing to show, so the window closes.
        if (Inventory.Instance?.Bank.storageItems.GetValueOrDefault(bagNum) is not { } bag)
        {
            Hide();
            return;
        }

        Log.Info($"Bank slot count: {bag.numSlots}");
        slots.ShowBag(bagNum, bag);
    }

    public void PlaceBankItem(UGUIZuvanActivatable icon)
    {
        // An icon whose item is lent to another slot has a link and is ignored; otherwise the
        // whole stack goes.
        if (icon is { Link: null, Item: { } item })
            Inventory.Required.PlaceItemInBank(item, item.count);
    }

    public void OnEvent(ZuvanEventData e)
    {
        // The order of the tests matters: the argument is parsed only for BankUpdate, and
        // ShowAnswer is reached only while the window is closed.
        bool opens = !showing && e.eventType == ClientEvents.BankUpdate && bool.Parse(e.eventArgs[0]) && ShowAnswer(bagNum);
        if (!showing)
            return;
        // The update that opens the window fills it even if updates are put off, or it would
        // appear with old slots.
        if (e.eventType == ClientEvents.CloseStorageWindow)
            Hide();
        else if (opens || !Inventory.Required.PutsOffUpdate())
            UpdateInventory();
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.BankUpdate, ClientEvents.CloseStorageWindow, ClientEvents.ItemIconUpdate);
        Hide();
    }

    protected override void OnShow()
    {
        TakeBagClicks(PlaceBankItem);
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseNpcDialogue);
    }

    protected override void OnHide() => Inventory.Instance?.Bank.StorageClosed();
}
