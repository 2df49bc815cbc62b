/*
 * Lists skills filtered by type, aspect and talent, and shows the details of the selected one.
 * Both tab methods go through ShowTab, which stores the type and mode and then calls UpdateSkills.
 * That method rebuilds the two lists from Skills and redraws the window; it also runs on a
 * selection, on skill and ability events and when the followed player's aspect is reported. The
 * selection is a position in activeSkills, so after a refill it can mean another skill or none.
 */
namespace Zuvan;

/// <summary>The player's skills by type: those that teach abilities with their details, the crafting skills as rows.</summary>
public sealed class UGUISkillsWindow : ZuList<UGUISkillButton>
{
    const int EveryType = -1;
    const string AspectProperty = "aspect";

    /// <summary>It lists talents in place of ordinary skills, and shows talent points.</summary>
    public bool talents;

    public bool autoFillAbilityList = true, showMaxLevel = true;
    public bool onlyShowClassSkills, onlyShowKnownSkills;
    public int defaultSkillType = 2;

    public Image skillIcon = null!;
    public Label skillName = null!, skillLevel = null!, skillExp = null!, costText = null!, pointsText = null!;
    public Slider? skillExpSlider;
    public Image SkillExpFill = null!;
    public UGUIAbilitiesList abilitiesList = null!;

    public SceneObject tabSpells = null!, tabCraftSpells = null!;
    public readonly List<UGUICraftSkillSlot> craftSlots = [];
    public readonly List<SkillTypeButton> skillTypeButtons = [];
    public Color buttonMenuSelectedColor = new(0, 1, 0, 1), buttonMenuNormalColor = Color.White;
    public Color buttonMenuSelectedTextColor = Color.Black, buttonMenuNormalTextColor = Color.Black;

    List<Skill> activeSkills = [], activeCrftSkills = [];
    int selectedSkill, type = EveryType;
    bool withAbilities = true;

    protected override ZuvanKeyDefinition? ToggleBinding => Hotkeys.Bindings?.skills;

    /// <summary>
    /// Null when the position lies past the end of the list, as it does on the crafting tab, where
    /// activeSkills is empty.
    /// </summary>
    Skill? Selected => activeSkills.ElementAtOrDefault(selectedSkill);

    public void ShowSkillsAbility(int type) => ShowTab(type, abilities: true);

    public void ShowSkills(int type) => ShowTab(type, abilities: false);

    public void SelectSkill(int skillPos)
    {
        selectedSkill = skillPos;
        UpdateSkills();
    }

    public void IncreaseSkill()
    {
        if (Selected is { } skill)
            Skills.Instance?.IncreaseSkill(skill.id);
    }

    public void ResetSkill() => Skills.Instance?.ResetSkills(talents);

    public override int NumberOfCells() => activeSkills.Count;

    public override void UpdateCell(int index, UGUISkillButton cell) =>
        cell.SetSkillData(activeSkills[index], this, index, selectedSkill);

    public void UpdateSkills()
    {
        // Without a Skills instance, a player and an integer aspect the window stays as it is; a
        // later event or the player callback tries again.
        if (Skills.Instance is not { } skills || ClientAPI.GetPlayerObject()?.GetProperty(AspectProperty) is not int aspect)
            return;
        List<Skill> listed = [.. (onlyShowKnownSkills ? skills.PlayerSkills : skills.SkillsList).Values.Where(IsListed)];
        // The talent filter applies only to the tab with abilities. The crafting rows take
        // whatever passes IsListed, and the list of the other mode is emptied.
        activeSkills = withAbilities ? listed.FindAll(skill => skill.talent == talents) : [];
        activeCrftSkills = withAbilities ? [] : listed;

        // Selected reads activeSkills, so this has to come after the new list is assigned. The
        // lookup swaps a definition for the player's own record, which holds the progress.
        ShowDetails(Selected is { } chosen ? skills.PlayerSkills.GetValueOrDefault(chosen.id) : null, aspect);
        pointsText.Text = $"{(talents ? skills.CurrentTalentPoints : skills.CurrentSkillPoints)}";
        craftSlots.ShowEach(activeCrftSkills, (row, skill) => row.UpdateDisplay(skill));
        if (autoFillAbilityList)
            Refresh();
        if (Selected is not null)
            abilitiesList.UpdateAbilities(Selected);

        // A skill marked mainAspectOnly is bound to its aspect even with onlyShowClassSkills off;
        // with that switch on, every skill is. For a player of aspect 3, such a skill is listed
        // only if its mainAspect is 3.
        bool IsListed(Skill skill) => ((!onlyShowClassSkills && !skill.mainAspectOnly) || skill.mainAspect == aspect)
            && (type == EveryType || skill.type == type);
    }

    public void OnEvent(ZuvanEventData e) => UpdateSkills();

    protected override void OnStart()
    {
        this.Listen(ClientEvents.AbilityUpdate, ClientEvents.SkillUpdate, ClientEvents.SkillIconUpdate);
        Hide();
        this.FollowPlayer(AspectProperty, player =>
        {
            titleBar?.SetPanelTitle(player.Name);
            UpdateSkills();
        });
    }

    /// <summary>
    /// Each opening goes back to the default type and the abilities tab, whatever was shown before.
    /// </summary>
    protected override void OnShow() => ShowSkillsAbility(defaultSkillType);

    void ShowTab(int shownType, bool abilities)
    {
        // Type and mode are stored first because the tab colours below and UpdateSkills read them.
        type = shownType;
        withAbilities = abilities;
        tabSpells.Active = abilities;
        tabCraftSpells.Active = !abilities;
        foreach (SkillTypeButton tab in skillTypeButtons)
        {
            tab.Button.Color = tab.typeId == type ? buttonMenuSelectedColor : buttonMenuNormalColor;
            tab.ButtonText.Color = tab.typeId == type ? buttonMenuSelectedTextColor : buttonMenuNormalTextColor;
        }

        UpdateSkills();
    }

    /// <param name="known">The player's own record of the selected skill, if there is one.</param>
    void ShowDetails(Skill? known, int aspect)
    {
        // A skill that is not learned falls back to its definition, so icon, name and cost still
        // show, while the level reads "-".
        Skill? skill = known ?? Selected;
        skillIcon.Enabled = skill is not null;
        skillIcon.Sprite = skill?.Icon;
        skillName.Text = skill?.skillname ?? "";
        skillLevel.Text = known is null ? "-"
            : showMaxLevel ? $"{known.currentLevel}/{known.maximumLevel}"
            : $"{known.currentLevel}";
        // The cost doubles for a player of the opposite aspect: a pcost of 5 shows as 10. The long
        // factor keeps the product from overflowing an int.
        costText.Text = skill is null ? "" : $"{skill.pcost * (skill.oppositeAspect == aspect ? 2L : 1L)}";

        // Null progress leaves the fill at 0 and the experience text empty, since null
        // interpolates to an empty string.
        SkillProgress? progress = known is null ? null : SkillProgress.Of(known);
        SkillProgress.Show(progress, skillExpSlider);
        SkillExpFill.FillAmount = progress?.Fraction ?? 0;
        skillExp.Text = $"{progress}";
    }
}
