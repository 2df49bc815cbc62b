using Dornwix;

namespace Zuvan;

/// <summary>The button of a weapon set, and the mark that it has while the set is in use.</summary>
public sealed class SetsSlots
{
    public string name = "";
    public Button button = null!;
    public Image selected = null!;
}

/// <summary>What the player wears: a slot for each place, the ammunition and the weapon sets.</summary>
public sealed partial class UGUICharacterEquipFrame : Component
{
    public UGUIEffectsPanel effectsPanel = null!;
    public UGUIPanelTitleBar titleBar = null!;
    public readonly List<UGUICharacterEquipSlot> slots = [];
    public readonly List<SetsSlots> setsSlots = [];
    public UGUICharacterEquipSlot ammoSlot2 = null!;
    public bool useSetButtonSelectedTint = true;
    public Color setButtonSelectedTint = new(0, 1, 0, 1), setButtonNotSelectedTint = Color.White;

    /// <summary>The ordinary item that fills a place. One that takes both hands is in either.</summary>
    public static ZuvanInventoryItem? GetItemInSlot(string slotName)
    {
        if (Inventory.Instance is not { } inventory || !inventory.itemGroupSlots.TryGetValue(slotName, out ItemGroupSlot? group))
            return null;
        return inventory.equippedItems.Values.FirstOrDefault(item => SpreadsTo(item, slotName) || HasSlot(group, item.slot));
    }

    public void Toggle()
    {
        CanvasGroup group = Owner.GetOrAdd<CanvasGroup>();
        group.SetVisible(group.Alpha == 0);
        if (group.Alpha > 0 && Owner.Parent is { } window)
            ZuvanUIUtility.BringToFront(window);
    }

    public void ClickSelectSet(string set) => NetworkAPI.SendForPlayer("inventory.SWITCH_WEAPON", ("set", set));

    public void UpdateEquipSlots()
    {
        if (Inventory.Instance?.PutsOffUpdate() == true)
            return;
        foreach (UGUICharacterEquipSlot slot in slots)
        {
            slot.UpdateEquipItemData(GetItemInSlot(slot.slotName));
            slot.UguiActivatable?.SetLink(null);
        }

        ammoSlot2.UpdateEquipItemData(Inventory.Instance?.equippedAmmo);
        setsSlots.ForEach(ShowSet);
    }

    public void OnEvent(ZuvanEventData eventData) => Refresh();

    protected override void OnEnable() => ChooseView();

    protected override void OnStart()
    {
        this.WatchPlayer(UGUIWeb3Inventory.UseProperty, _ => ChooseView());
        this.Listen(ClientEvents.EquippedUpdate, ClientEvents.ItemIconUpdate, ClientEvents.SlotsUpdate);
        Refresh();
    }

    static bool HasSlot(ItemGroupSlot group, string name) =>
        group.slots.Exists(slot => string.Equals(slot.name, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether the item fills all places of its group, and this is one. One that is put away fills none.</summary>
    static bool SpreadsTo(ZuvanInventoryItem item, string slotName)
    {
        string own = ZuvanPrefabManager.Required.GetItemTemplateByID(item.templateId)?.slot ?? item.slot;
        if (Inventory.Required.itemGroupSlots.TryGetValue(own, out ItemGroupSlot? group))
            return group.all && HasSlot(group, slotName) && !item.slot.StartsWith("Set_", StringComparison.Ordinal);
        Log.Error($"{item.itemId}Exception slotName: {slotName} orgSlotName: {own} There is no such group of slots.");
        return false;
    }

    // The name is written again because the frame can start before the player has arrived.
    void Refresh()
    {
        ChooseView();
        if (ClientAPI.GetPlayerObject() is { } player)
            titleBar.SetPanelTitle(player.Name);
        effectsPanel.mainRing.UpdateRing();
        effectsPanel.offRing.UpdateRing();
    }

    void ShowSet(SetsSlots set)
    {
        bool exists = Inventory.Instance?.sets.Contains(set.name) == true;
        bool inUse = exists && Inventory.Required.setSelected == set.name;
        set.button.Owner.Active = exists;
        set.selected.Enabled = inUse;
        set.button.Clicked.Clear();
        if (!exists)
            return;
        set.button.Clicked.Add(() => ClickSelectSet(set.name));
        if (!inUse || useSetButtonSelectedTint)
            set.button.Get<Image>()?.Color = inUse ? setButtonSelectedTint : setButtonNotSelectedTint;
    }
}
