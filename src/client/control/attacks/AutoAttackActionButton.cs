namespace Zuvan;

/// <summary>Uses the ability that the server names as the player's usual attack.</summary>
public sealed class AutoAttackActionButton : Component
{
    public const string AbilityProperty = "combat.autoability";

    public Key activateKey;
    public Image image = null!;
    public ZuvanAction? action;

    public void Activate() => action?.Activate();

    /// <summary>Without an ability the picture goes, but the last action stays.</summary>
    public void UpdateButton(int abilityID)
    {
        image.Color = abilityID >= 1 ? Color.White : Color.Clear;
        if (abilityID < 1)
            return;
        action = new ZuvanAction { actionObject = Abilities.Instance?.GetAbility(abilityID) };
        image.Sprite = action.actionObject?.Icon;
    }

    public void AutoAttackAbilityHandler()
    {
        if (ClientAPI.GetPlayerObject() is { } player && player.Properties.TryGet(AbilityProperty, out int id))
            UpdateButton(id);
    }

    protected override void OnStart()
    {
        this.WatchPlayer(AbilityProperty, _ => AutoAttackAbilityHandler());

        // On a first run the definition and its icon may arrive after the world has.
        this.Listen(ClientEvents.AbilityUpdate, AutoAttackAbilityHandler);
        AutoAttackAbilityHandler();
    }

    protected override void OnUpdate()
    {
        if (Hotkeys.WasPressed(activateKey))
            Activate();
    }
}
