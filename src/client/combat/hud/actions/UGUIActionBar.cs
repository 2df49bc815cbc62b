namespace Zuvan;

/// <summary>Draws one bar of <see cref="Actions"/> into its slots.</summary>
public sealed class UGUIActionBar : Component
{
    public int barNum;

    /// <summary>Shows whichever bar answers to the keys, whatever <see cref="barNum"/> was.</summary>
    public bool mainActionBar = true;

    public List<UGUIActionBarSlot> slots = [];
    public UGUIActionBarSlot comboSlot = null!;

    bool missedEvents;

    public void UpdateActions()
    {
        missedEvents = Actions.AreChanging;
        if (missedEvents)
            return;
        if (Actions.Instance is not { PlayerActions.Count: > 0 } model)
            return;
        if (mainActionBar)
            barNum = model.MainActionBar;

        List<ZuvanAction>? bar = model.PlayerActions.ElementAtOrDefault(barNum);
        foreach ((int i, UGUIActionBarSlot slot) in slots.Index())
        {
            if (slot.IsRunning)
                slot.UpdateActionData(bar?.ElementAtOrDefault(i), barNum);
        }

        ZuvanAction? combo = mainActionBar ? model.ComboAction : null;
        comboSlot.Owner.Active = combo is not null;
        if (combo is not null)
            comboSlot.UpdateActionData(combo, UGUIActionBarSlot.NoBar);
    }

    public void Toggle() => Owner.Active = !Owner.Active;

    protected override void OnStart()
    {
        this.Listen(ClientEvents.ActionUpdate, UpdateActions);
        this.Listen(ClientEvents.AbilityUpdate, UpdateActions);
        this.Listen(ClientEvents.CooldownUpdate, UpdateActions);
        this.Listen(ClientEvents.InventoryUpdate, UpdateActions);
        UpdateActions();
    }

    // A bar that was put away heard nothing. It waits for its update, since the main bar is chosen after it is brought out.
    protected override void OnEnable() => missedEvents = true;

    protected override void OnUpdate()
    {
        if (missedEvents)
            UpdateActions();
    }
}
