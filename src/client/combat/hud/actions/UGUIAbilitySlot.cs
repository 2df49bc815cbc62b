namespace Zuvan;

/// <summary>Shows an ability's picture, and over that, once it is learnt, an icon to click or to drag onto a bar.</summary>
public sealed class UGUIAbilitySlot : TooltipSlot
{
    public ZuvanAbility? ability;

    public Image icon = null!;

    public UGUIAbilitySlot() => slotBehaviour = DraggableBehaviour.SourceOnly;

    static UGUIZuvanActivatable? IconTemplate =>
        ZuvanSettings.Instance?.inventoryItemPrefab ?? Abilities.Instance?.uguiZuvanAbilityPrefab;

    public void UpdateAbilityData(ZuvanAbility? ability)
    {
        this.ability = ability;
        if (ability is not null)
            icon.Sprite = ability.Icon;

        if (ability is not null && Abilities.Instance?.GetPlayerAbility(ability.id) is not null)
            ShowIcon(ability, ActivatableType.Ability, IconTemplate);
        else
            RemoveIcon();
    }

    public override void Activate() => ability?.Activate();

    public override void OnDrop(PointerEvent pointer) => Log.Info("On Drop");

    public override void ClearChildSlot() => uguiActivatable = null;
}
