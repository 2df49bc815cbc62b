/*
 * Draws one cell and reports a click to its window by list position, not by skill, so SetSkillData
 * must run again whenever the list changes.
 */
namespace Zuvan;

/// <summary>One skill in the list of the skills window.</summary>
public sealed class UGUISkillButton : HoveredElement, IClickHandler
{
    public Image icon = null!, selectIcon = null!;

    [Transient]
    UGUISkillsWindow? skillsWindow;

    int pos;

    public void SetSkillData(Skill skill, UGUISkillsWindow window, int pos, int selected)
    {
        skillsWindow = window;
        this.pos = pos;
        icon.Sprite = skill.Icon;
        selectIcon.Owner.Active = pos == selected;
    }

    void IClickHandler.OnClick(PointerEvent pointer) => skillsWindow?.SelectSkill(pos);
}
