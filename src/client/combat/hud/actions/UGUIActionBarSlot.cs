using Dornwix;

namespace Zuvan;

/// <summary>One place on an action bar. It tells the server of every change, and is redrawn when the server answers.</summary>
public sealed partial class UGUIActionBarSlot : TooltipSlot
{
    /// <summary>The bar number of the combo slot, which the server does not keep and the player cannot arrange.</summary>
    public const int NoBar = -1;

    public ZuvanAction? action;
    public int barNum;

    public UGUIActionBarSlot() => slotBehaviour = DraggableBehaviour.Reference;

    public void UpdateActionData(ZuvanAction? action, int barNum)
    {
        this.action = action;
        this.barNum = barNum;
        if (action?.actionObject is { } held)
            ShowIcon(held, ActivatableType.Action, IconTemplate(action.actionType));
        else
            RemoveIcon();
    }

    public override void Activate()
    {
        // A template stands for whichever of its items the player has now: the stack that was used last time may be gone.
        Activatable? used = action?.actionObject is ZuvanInventoryItem { itemId: null } template
            ? Inventory.Instance?.GetInventoryItemOrEquip(template.templateId)
            : action?.actionObject;
        if (used is null or ZuvanInventoryItem { itemType: "Armor" or "Weapon" or "Tool" } || IsCoolingDown(used))
            return;

        // Whoever goes on pressing would use up one after another of several items that do not stack.
        if (used is not ZuvanInventoryItem || SpentPress.IsFirst((barNum, slotNum)))
            used.Activate();
    }

    public override void OnDrop(PointerEvent pointer)
    {
        if (InputControllerExtension.Instance is { lockState: true } || barNum == NoBar)
            return;
        if (DroppedIcon(pointer) is not { Source: { } source } icon)
            return;
        if (source.slotBehaviour == DraggableBehaviour.Temporary || icon.ActivatableType == ActivatableType.Bag)
            return;

        if (UguiActivatable == icon)
            droppedOnSelf = true;
        else
            RemoveIcon();

        if (source == this)
            icon.PreventDiscard();
        else
            Accept(icon, source is UGUIActionBarSlot { barNum: not NoBar } onBar ? onBar : null);
    }

    public override void ClearChildSlot()
    {
        droppedActivatable = null;
        uguiActivatable = null;
        action = null;
        if (barNum != NoBar)
            Actions.Instance?.SetAction(barNum, slotNum, null, false, 0, 0);
    }

    public override void Discarded()
    {
        if (droppedOnSelf || barNum == NoBar)
        {
            droppedOnSelf = false;
            return;
        }

        if (droppedActivatable.OrNone is { } dropped)
            dropped.SetDropTarget(dropped.Source);
        RemoveIcon();
        ClearChildSlot();
    }

    static bool IsCoolingDown(Activatable held) => held.GetLongestActiveCooldown() is { IsRunning: true };

    static UGUIZuvanActivatable? IconTemplate(ActionType type) => ZuvanSettings.Instance?.actionBarPrefab
        ?? (type == ActionType.Ability ? Abilities.Instance?.uguiZuvanAbilityPrefab : Inventory.Instance?.uguiZuvanItemPrefab);

    /// <param name="icon">What was dropped.</param>
    /// <param name="vacated">The action slot that it leaves. Any other source keeps its icon.</param>
    void Accept(UGUIZuvanActivatable icon, UGUIActionBarSlot? vacated)
    {
        // Until the server answers, the keys do what the slots show.
        action = vacated?.action;
        if (vacated is not null)
        {
            vacated.action = null;
            vacated.uguiActivatable = null;
            uguiActivatable = icon;
            icon.SitIn(this);
        }

        droppedActivatable = icon;
        icon.SetDropTarget(this);
        Actions.Instance?.SetAction(
            barNum, slotNum, icon.ActivatableObject, vacated is not null, vacated?.barNum ?? 0, vacated?.slotNum ?? 0);
    }
}
