namespace Zuvan;

/// <summary>The player's buffs and debuffs.</summary>
public sealed class UGUIEffectsPanel : Component
{
    public List<UGUIEffect> effectButtons = [];

    /// <summary>Shows effects that are not active too.</summary>
    public bool passiveEffect;

    public SceneObject safe_zone_status = null!;

    /// <summary>The equipment frame redraws them.</summary>
    public UGUIRing mainRing = null!, offRing = null!;

    public void UpdateEffectButtons()
    {
        // Also when there is no combo: the icon that held one may show another buff by now.
        UGUIEffect? combo =
            EffectIcons.Show(effectButtons, Abilities.Instance?.PlayerEffects ?? [], !passiveEffect, safe_zone_status);
        ComboController.Instance?.comboEffect = combo;
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.EffectUpdate, UpdateEffectButtons);
        this.Listen(ClientEvents.EffectIconUpdate, UpdateEffectButtons);
        UpdateEffectButtons();
    }
}
