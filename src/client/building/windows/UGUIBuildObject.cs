/*
 * Fills one cell with a template's icon, name, category, build time and requirements, and
 * remembers the template so that a click can pass its id to PieceBuilder. A cell may be filled
 * again with another template, and the click follows the latest.
 */
namespace Zuvan;

/// <summary>One template in the builder's list. A click starts placing it.</summary>
public sealed class UGUIBuildObject : Component
{
    public Image icon = null!;
    public Label nameText = null!, requirementsText = null!, TMPCategoryText = null!;

    ZuvanBuildObjectTemplate? template;

    public void UpdateBuildObjectInfo(ZuvanBuildObjectTemplate template)
    {
        this.template = template;
        icon.Sprite = template.Icon;
        nameText.Text = template.buildObjectName;
        TMPCategoryText.Text = WorldBuilder.Required.Catalogue.GetBuildingCategory(template.category);
        // Zip stops at the shorter list, so an id without a count is not shown. ItemText gives an
        // empty text for an unknown item.
        string items = string.Concat(template.itemsReq.Zip(template.itemsReqCount, ItemText));
        string time = ClaimTexts.BuildTime(template.buildTimeReq);
        requirementsText.Text = $"Build Time: {time}\nRequires: {items}{SkillText(template)}";
    }

    public void BuildObjectClicked()
    {
        if (template is not null)
            PieceBuilder.Place(template.id);
    }

    static string ItemText(int id, int count) =>
        Inventory.Required.GetItemByTemplateID(id) is { } item ? $"  {item.name} x{count};  " : "";

    static string SkillText(ZuvanBuildObjectTemplate template)
    {
        if (template.skill <= 0)
            return "";
        if (Skills.Instance?.GetSkillByID(template.skill) is not { } skill)
        {
            Log.Error($"Building Object Skill {template.skill} can't be found");
            return "";
        }

        string text = $"Skill {skill.skillname} level {template.skillLevelReq}";
        // Only a level below the required one turns red: for level 5, a player at 4 sees red and
        // one at 5 does not.
        return Skills.Instance.GetPlayerSkillLevel(skill.id) < template.skillLevelReq ? $"<color=#ff0000ff>{text}</color>" : text;
    }
}
