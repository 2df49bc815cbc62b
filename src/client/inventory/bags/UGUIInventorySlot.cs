namespace Zuvan;

/// <summary>A place in one of the player's bags. It only asks for changes: the server's next update redraws it.</summary>
public sealed partial class UGUIInventorySlot : StorageSlot
{
    static readonly GameLocal<UGUIZuvanActivatable?> pending = new();

    /// <summary>The icon, of whichever slot, whose throwing away the player is being asked about.</summary>
    public static UGUIZuvanActivatable? lastDiscardedItem
    {
        get => pending.Value.OrNone;
        private set => pending.Value = value;
    }

    /// <summary>The preference that is 1 while the item is locked.</summary>
    public static string LockKeyOf(ZuvanInventoryItem item) => $"{item.itemId?.ToLong()}";

    public static bool IsLocked(ZuvanInventoryItem item) => Preferences.GetInt(LockKeyOf(item), 0) != 0;

    public override void UpdateInventoryItemData(ZuvanInventoryItem? item)
    {
        this.item = item;
        if (item is null)
        {
            // What it may be asking about lies here no more.
            this.WithdrawQuestion();
            CalculateExpireTime(0, 0);
            mouseEntered &= UguiActivatable is null;
            RemoveIcon();
            itemIcon?.Enabled = false;
            return;
        }

        CalculateExpireTime(item.expireTime, item.remainingTime);
        UGUIZuvanActivatable icon = ShowItem(item, ActivatableType.Item);
        icon.itemOptionType = ItemOptionType.Inventory;
        if (mouseEntered)
            icon.ShowTooltip(Owner);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        HighlightDrop(pointer);
        base.OnPointerEnter(pointer);
    }

    public override void Activate()
    {
        if (item is not null && UguiActivatable is { } icon
            && ZuvanCursor.Instance?.HandleUGUIActivatableUseOverride(icon) != true)
        {
            ShowOptions();
        }
    }

    public void ShowOptions() =>
        UGUIInventory.Instance?.itemOption?.ShowItemOption(item, UguiActivatable, ItemOptionType.Inventory);

    /// <summary>Greys the icon for as long as a copy of it lies in another window.</summary>
    public void ShowWhetherLent()
    {
        if (item is null || UguiActivatable is not { } icon || icon == lastDiscardedItem)
            return;
        UGUIZuvanActivatable? copy = BorrowingSlot.CopyOf(item);
        if (icon.link != copy)
            icon.SetLink(copy);
    }

    public override void Discarded()
    {
        if (item is not { } thrown)
            return;
        bool drop = Inventory.Required.itemsOnGround && !Input.Modifiers.HasFlag(Modifiers.Shift);
        bool isAsked = this.AskAsItStands(
            () => Inventory.Required.ThrowAwayQuestion(thrown, drop), thrown,
            (asked, accepted) => DiscardedConfirmed(asked, accepted, drop), lost: FreeDiscardedIcon);
        if (!isAsked)
            return;
        lastDiscardedItem = UguiActivatable;
        lastDiscardedItem?.SetLink(lastDiscardedItem);
    }

    /// <param name="drop">Whether the question was about dropping the item rather than deleting it.</param>
    public void DiscardedConfirmed(object? item, bool accepted, bool drop)
    {
        FreeDiscardedIcon();
        if (drop)
            Inventory.Required.DropItemOnGround(item, accepted);
        else
            Inventory.Required.DeleteItemStack(item, accepted);
    }

    protected override void OnCreate()
    {
        validItem?.Active = false;
        this.Listen(ClientEvents.ItemReload, Reload);
    }

    protected override void OnUpdate()
    {
        if (item is null)
            itemIcon?.Enabled = false;
        else if (itemIcon is { Enabled: true } && UguiActivatable is null)
            UpdateInventoryItemData(item);
    }

    static void FreeDiscardedIcon()
    {
        lastDiscardedItem?.SetLink(null);
        lastDiscardedItem = null;
    }

    void Reload()
    {
        ZuvanLogger.LogDebugMessage("UGUIInventorySlot ITEM_RELOAD");
        if (item is not null)
            UpdateInventoryItemData(ZuvanPrefabManager.Required.LoadItem(item));
    }
}
