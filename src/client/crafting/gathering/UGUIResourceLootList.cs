namespace Zuvan;

/// <summary>What the player may take from the node that was harvested last. The server's list of drops opens it.</summary>
public sealed class UGUIResourceLootList : ZuList<UGUIResourceLootListEntry>
{
    /// <summary>Switched on and off with the window.</summary>
    public SceneObject? panel;

    static List<ResourceItem> Drops => Crafting.Instance?.ResourceLoot.FindAll(drop => drop.item is not null) ?? [];

    /// <summary>Drops are taken one by one.</summary>
    public void LootAll()
    {
    }

    public override int NumberOfCells() => Drops.Count;

    public override void UpdateCell(int index, UGUIResourceLootListEntry cell) => cell.SetResourceLootEntryDetails(Drops[index]);

    public void OnEvent(ZuvanEventData e)
    {
        bool lists = e.eventType == ClientEvents.ResourceLootUpdate && NumberOfCells() > 0;
        if (!lists || !ShowAnswer(Crafting.Required.CurrentResourceNode))
            Hide();
    }

    protected override void OnCreate()
    {
        Hide();
        this.Listen(ClientEvents.ResourceLootUpdate, ClientEvents.CloseResourceLootWindow);
    }

    protected override void OnShow()
    {
        panel?.Active = true;
        Refresh();
    }

    protected override void OnHide() => panel?.Active = false;
}
