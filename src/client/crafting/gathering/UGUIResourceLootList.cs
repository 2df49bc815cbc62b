namespace Zuvan;

/// <summary>What the player may take from the node that was harvested last. The server's list of drops opens it.</summary>
public sealed class UGUIResourceLootList : ZuList<UGUIResourceLootListEntry>
{
    /// <summary>Switched on and off with the window.</summary>
    public SceneObject? panel;

    static List<ResourceItem> Drops => Crafting.Instance?.ResourceLoot.FindAll(drop => drop.item is not null) ?? [];

    static List<ResourceItem> DropsLeft => Drops.FindAll(drop =>
        !Crafting.Required.AskedFor.Contains((Crafting.Required.CurrentResourceNode, drop.item!.templateId)));

    /// <summary>Drops are taken one by one.</summary>
    public void LootAll()
    {
    }

    public override int NumberOfCells() => DropsLeft.Count;

    public override void UpdateCell(int index, UGUIResourceLootListEntry cell) =>
        cell.SetResourceLootEntryDetails(DropsLeft[index]);

    public void OnEvent(ZuvanEventData e)
    {
        bool lists = e.eventType == ClientEvents.ResourceLootUpdate && Drops.Count > 0;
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
        RefreshOrMakeWay(Drops.Count > 0);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (showing && Crafting.Required.AskedFor.TakeNews())
            RefreshOrMakeWay(Drops.Count > 0);
    }

    protected override void OnHide() => panel?.Active = false;
}
