namespace Zuvan;

/// <summary>What the loot target holds: its items, then its currencies. The server's loot list opens it.</summary>
public sealed class UGUILootList : TakingList<UGUILootListEntry>
{
    /// <summary>Switched on and off with the window.</summary>
    public SceneObject? panel;

    protected override bool IsAnyThere => Inventory.Instance?.Looting is { loot.Count: > 0 } or { lootCurr.Count: > 0 };

    public void LootAll() => Inventory.Instance?.Looting.TakeAll();

    public override int NumberOfCells() =>
        Inventory.Instance?.Looting is { } open ? open.ItemsLeft.Count() + open.CurrenciesLeft.Count() : 0;

    // By position rather than by loot slot, so that the rows close up over empty slots.
    public override void UpdateCell(int index, UGUILootListEntry cell)
    {
        Looting open = Inventory.Required.Looting;
        if (open.ItemsLeft.ElementAtOrDefault(index) is { } item)
        {
            cell.SetLootEntryDetails(item);
            return;
        }

        (int currencyId, int count) = open.CurrenciesLeft.ElementAt(index - open.ItemsLeft.Count());
        cell.SetLootEntryDetails(currencyId, count);
    }

    public void OnEvent(ZuvanEventData e)
    {
        // An emptied list must not count as open: that would hide the prompt to skin the body.
        bool lists = e.eventType != ClientEvents.CloseLootWindow && IsAnyThere;
        if (!lists || !ShowAnswer(Inventory.Required.Looting.lootTarget))
            Hide();
    }

    protected override void OnCreate()
    {
        Hide();
        this.Listen(ClientEvents.LootUpdate, ClientEvents.CloseLootWindow, ClientEvents.ItemIconUpdate);
    }

    protected override void OnShow()
    {
        base.OnShow();
        panel?.Active = true;
    }

    protected override void OnHide()
    {
        panel?.Active = false;
        Inventory.Instance?.Looting.Empty();
    }
}
