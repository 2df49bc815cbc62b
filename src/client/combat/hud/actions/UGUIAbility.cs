/*
 * Fills one row from the ability that UGUIAbilitiesList hands it, passes the same ability to the
 * row's slot, and shows its tooltip while the pointer is over the row.
 */
namespace Zuvan;

/// <summary>A row of the abilities list. Its own image is greyed until the player has learnt the ability.</summary>
public sealed class UGUIAbility : Component, IHoverHandler
{
    public Label Name = null!, description = null!, levelReq = null!;
    public UGUIAbilitySlot abilitySlot = null!;
    public ZuvanAbility? ability;

    public bool MouseEntered { get; private set; }

    public void UpdateAbilityData(ZuvanAbility? ability)
    {
        this.ability = ability;
        abilitySlot.UpdateAbilityData(ability);
        Name.Text = ability?.name;
        description.Text = ability?.tooltip;
        if (ability is null)
            return;
        levelReq.Text = $"{LevelNeededFor(ability.id)}";
        Get<Image>()?.Color = Abilities.Instance?.GetPlayerAbility(ability.id) is null ? Color.Grey : Color.White;
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        MouseEntered = true;
        if (ability is null)
            UGUITooltip.Instance?.Hide();
        else
            ability.ShowTooltip(Owner);
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        MouseEntered = false;
        UGUITooltip.Instance?.Hide();
    }

    /// <summary>
    /// The two lists run in parallel: abilities [7, 9] with requirements [1, 5] give 5 for ability
    /// 9. The cast to int? makes a missing entry null rather than 0, so the label is left blank
    /// instead of showing a false level.
    /// </summary>
    static int? LevelNeededFor(int id) => Skills.Instance?.GetSkillOfAbility(id) is { } skill
        ? skill.abilityLevelReqs.Cast<int?>().ElementAtOrDefault(skill.abilities.IndexOf(id))
        : null;
}
