namespace Zuvan;

/// <summary>The abilities of the skill that is chosen in the skills window.</summary>
public sealed class UGUIAbilitiesList : ZuList<UGUIAbility>
{
    public Skill? selectedSkill;

    public void UpdateAbilities(Skill? selectedSkill)
    {
        this.selectedSkill = selectedSkill;
        ClearAllCells();
        Refresh();
    }

    public override int NumberOfCells() => selectedSkill?.abilities.Count ?? 0;

    public override void UpdateCell(int index, UGUIAbility cell) =>
        cell.UpdateAbilityData(selectedSkill is null ? null : Abilities.Instance?.GetAbility(selectedSkill.abilities[index]));
}
