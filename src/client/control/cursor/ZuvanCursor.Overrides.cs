using System.Diagnostics.CodeAnalysis;

namespace Zuvan;

public delegate void ItemClickedOverride(ZuvanInventoryItem item);

public delegate void UGUIActivatableClickedOverride(UGUIZuvanActivatable icon);

// An open window, such as the bank, can take over the clicks on the items in the bags.
public sealed partial class ZuvanCursor
{
    public ItemClickedOverride? itemClickedOverride;
    public UGUIActivatableClickedOverride? uguiActivatableClickedOverride;

    public void SetItemClickedOverride(ItemClickedOverride fn) => itemClickedOverride = fn;

    /// <inheritdoc cref="ClearUGUIActivatableClickedOverride"/>
    public void ClearItemClickedOverride(ItemClickedOverride fn)
    {
        if (itemClickedOverride == fn)
            itemClickedOverride = null;
    }

    /// <inheritdoc cref="HandleUGUIActivatableUseOverride"/>
    public bool HandleItemUseOverride(ZuvanInventoryItem item)
    {
        if (!IsHeld(itemClickedOverride))
            return false;
        itemClickedOverride(item);
        return true;
    }

    public void SetUGUIActivatableClickedOverride(UGUIActivatableClickedOverride fn)
    {
        uguiActivatableClickedOverride = fn;

        // While the Upgrade window shows, each click on an item is for it.
        if (Dornwix.UGUICraftingPanelNew.Instance is { IsShow: true } upgrading)
            upgrading.Hide();
    }

    /// <summary>Leaves another window's override in place.</summary>
    public void ClearUGUIActivatableClickedOverride(UGUIActivatableClickedOverride fn)
    {
        if (uguiActivatableClickedOverride == fn)
            uguiActivatableClickedOverride = null;
    }

    /// <summary>False when no window took the click.</summary>
    public bool HandleUGUIActivatableUseOverride(UGUIZuvanActivatable icon)
    {
        if (!IsHeld(uguiActivatableClickedOverride))
            return false;
        uguiActivatableClickedOverride(icon);
        return true;
    }

    /// <summary>A window that went with its scene counts as none.</summary>
    static bool IsHeld([NotNullWhen(true)] Delegate? fn) => fn is not (null or { Target: Component { Alive: false } });
}
