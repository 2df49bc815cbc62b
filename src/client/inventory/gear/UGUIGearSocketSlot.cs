/*
 * Lets a slot of the gear window take items that suit its mode, and passes what it holds to a
 * listener. SetSocket has to come first, since it supplies both the listener and the mode that
 * Accepts tests against. Taking an item reports that item; an item leaving, or a new action
 * arriving through UpdateAttachmentData, reports null.
 */
namespace Zuvan;

public delegate void ItemResponse(ZuvanInventoryItem? item);

/// <summary>Which items a slot of the gear window takes.</summary>
public enum GearSocketMode
{
    Gem,
    ItemWithSockets,
    Enchantable,
}

public sealed class UGUIGearSocketSlot : BorrowingSlot, IClickHandler
{
    public ZuvanAction? action;

    /// <summary>Hears of every change of the slot's item.</summary>
    public ItemResponse? itemResponse;

    public GearSocketMode SocketMode;

    /// <summary>
    /// The last case asks for two things: a type containing Armor or Weapon, and an enchantId above
    /// 0. A weapon with enchantId 0 does not fit.
    /// </summary>
    public static bool Fits(ZuvanInventoryItem item, GearSocketMode mode) => mode switch
    {
        GearSocketMode.Gem => item.sockettype.Length > 0,
        GearSocketMode.ItemWithSockets => item.itemEffectTypes.Contains("Sockets"),
        _ => (item.itemType.Contains("Armor") || item.itemType.Contains("Weapon")) && item.enchantId > 0,
    };

    public void SetSocket(ItemResponse itemResponse, GearSocketMode socketMode)
    {
        this.itemResponse = itemResponse;
        SocketMode = socketMode;
    }

    public void OnClick(PointerEvent pointer) => ZuvanLogger.LogDebugMessage($"UGUIGearSocketSlot OnPointerClick {pointer}");

    public void UpdateAttachmentData(ZuvanAction? action)
    {
        ZuvanLogger.LogDebugMessage("UpdateAttachmentData");
        // The listener hears null before the new action is stored, whether or not that action
        // holds an object.
        Report(null);
        this.action = action;
        if (action?.actionObject is null && UguiActivatable is not null)
        {
            ZuvanLogger.LogDebugMessage("UpdateAttachmentData dest/roy");
            ShowBorrowed(null);
        }

        ZuvanLogger.LogDebugMessage("UpdateAttachmentDatav 2");
    }

    protected override bool Accepts(ZuvanInventoryItem item)
    {
        bool fits = Fits(item, SocketMode);
        // A refusal also shows the player a message, so code that only wants to know should ask
        // Fits.
        if (!fits)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Wrong Item");
        return fits;
    }

    protected override void OnTaken(ZuvanInventoryItem item) => Report(item);

    protected override void OnLeft(ZuvanInventoryItem item, bool send) => Report(null);

    void Report(ZuvanInventoryItem? item)
    {
        if (itemResponse is null)
            Log.Warning("itemResponse is null");
        itemResponse?.Invoke(item);
    }
}
