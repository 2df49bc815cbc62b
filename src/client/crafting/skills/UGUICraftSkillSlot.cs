/*
 * Writes one skill's name, progress text and bar from its SkillProgress; the level joins the name
 * only when that progress is experience, as in "Cooking 12".
 */
namespace Zuvan;

/// <summary>A crafting skill's row in the skills window.</summary>
public sealed class UGUICraftSkillSlot : Component
{
    public Label skillName = null!, skillLevel = null!;
    public Image skillFill = null!;

    public void UpdateDisplay(Skill skill)
    {
        var progress = SkillProgress.Of(skill);
        skillName.Text = progress.IsExperience ? $"{skill.skillname} {skill.currentLevel}" : skill.skillname;
        skillLevel.Text = $"{progress}";
        skillFill.FillAmount = progress.Fraction;
    }
}
