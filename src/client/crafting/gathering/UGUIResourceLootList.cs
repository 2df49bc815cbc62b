namespace Zuvan;

/// <summary>What the player may take from the node that was harvested last. The server's list of drops opens it.</summary>
public sealed class UGUIResourceLootList : TakingList<UGUIResourceLootListEntry>
{
    /// <summary>Switched on and off with the window.</summary>
    public SceneObject? panel;

    protected override bool IsAnyThere => Crafting.Instance?.ResourceLoot.Exists(drop => drop.item is not null) == true;

    /// <summary>Drops are taken one by one.</summary>
    public void LootAll()
    {
    }

    public override int NumberOfCells() => Crafting.Instance?.DropsLeft.Count ?? 0;

    public override void UpdateCell(int index, UGUIResourceLootListEntry cell) =>
        cell.SetResourceLootEntryDetails(Crafting.Required.DropsLeft[index]);

    public void OnEvent(ZuvanEventData e)
    {
        bool lists = e.eventType == ClientEvents.ResourceLootUpdate && IsAnyThere;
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
        base.OnShow();
    }

    protected override void OnHide() => panel?.Active = false;
}
