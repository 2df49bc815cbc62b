/*
 * Builds the skills window with two pages in one stack, of which the abilities page is shown
 * first. UGUISkillsWindow holds the state: the builders give it the tab colours, the two pages,
 * the craft rows and the texts to fill. A tab passes its type number to the window's show method,
 * and the same number is stored in skillTypeButtons beside the tab's underline and text. The
 * crafts page also has a button that toggles the crafting panel, which is built elsewhere and
 * reached through ui.Link.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The skills window: the class skill with its abilities on one tab, the crafts on the other.</summary>
static class SkillsWindow
{
    // The server's numbers.
    const int CraftType = 0, ClassType = 1;
    /// <summary>
    /// A skill's id, not a skill type like the two numbers above.
    /// </summary>
    const int Mining = 2;

    /// <summary>
    /// The number of craft rows is fixed when the window is built, and craftSlots gets one entry
    /// for each.
    /// </summary>
    const int CraftRows = 6;

    public static void AddTo(WorldInterface ui) => ui.Add(Build(ui), MenuEntry.Skills);

    static SceneObject Build(WorldInterface ui) => Window<UGUISkillsWindow>("Skills", Size(470, 500), window =>
    {
        // Has to agree with the page that starts active below: the crafts page is built inactive.
        window.defaultSkillType = ClassType;
        window.onlyShowKnownSkills = true;
        window.buttonMenuSelectedColor = window.buttonMenuSelectedTextColor = Theme.Accent;
        // Clear, so the underline of a tab that is not selected can't be seen, while its text only
        // turns muted.
        window.buttonMenuNormalColor = Color.Clear;
        window.buttonMenuNormalTextColor = Theme.Muted;
        return Column(
            TabBar(
                TypeTab(window, "Abilities", ClassType, window.ShowSkillsAbility),
                TypeTab(window, "Crafts", CraftType, window.ShowSkills)),
            Stack(Abilities(window).Into(out window.tabSpells), Crafts(window, ui).Into(out window.tabCraftSpells).Inactive())
                .Named("Pages").Grow());
    }).Named("Skills window").Pinned(Anchor.Left, 240, 20);

    /// <summary>
    /// The type is used twice, for the click and for the entry in skillTypeButtons. Both must carry
    /// the same number, or the highlighted tab would not match the page shown.
    /// </summary>
    static SceneObject TypeTab(UGUISkillsWindow window, string title, int type, Action<int> show)
    {
        SceneObject tab = UnderlinedTab(title, () => show(type), out Label text, out Image underline);
        window.skillTypeButtons.Add(new(type, underline, text));
        return tab;
    }

    /// <summary>
    /// The narrow left pane is one slot wide and lists the skills as icons. The right pane shows
    /// the chosen skill, its abilities and the points to spend.
    /// </summary>
    static SceneObject Abilities(UGUISkillsWindow window) => Panes(
        Scroll(Rows(window, Template<UGUISkillButton>(SkillButton))).Grow(0).Width(Theme.SlotSize),
        Column(
            Card(
                Row(
                    Icon(size: 28).Into(out window.skillIcon),
                    Title().Named("Skill name").OneLine().Grow().Into(out window.skillName),
                    Caption("Level").OneLine(),
                    Label().Named("Level reached").Bold().OneLine().Colored(Theme.Accent).Into(out window.skillLevel)),
                Bar(Theme.Experience).Into("Fill", out window.SkillExpFill).Into("Text", out window.skillExp)),
            AbilitiesList.Build(height: 200).Into(out window.abilitiesList),
            Caption("Drag abilities to the action bar. Each level brings a point."),
            Row(
                Label("Points").Muted(),
                Label().Named("Points left").Bold().Into(out window.pointsText),
                Spacer(),
                Label("Cost").Muted(),
                Label().Named("Point cost").Bold().Into(out window.costText),
                PrimaryButton("Raise", window.IncreaseSkill).EachClick())).Grow());

    static SceneObject SkillButton(UGUISkillButton button) => IconSlot().Into("Icon", out button.icon).With(
        Picture(Shapes.ThickBoxEdge, Theme.Accent).Named("Selected").Filling().Into(out button.selectIcon));

    static SceneObject Crafts(UGUISkillsWindow window, WorldInterface ui)
    {
        // The button is made without an action because it needs the crafting panel. The link's
        // callback adds the click once it is given that panel, whether it is the grid or the
        // recipe book.
        SceneObject open = PrimaryButton("Craft here");
        ui.Link<UGUICraftingPanel>(crafting => open.OnClick(crafting.Toggle));
        return Column(
            ScrollList(Rows(Repeat(CraftRows, _ => Bound<UGUICraftSkillSlot>(Craft).AddTo(window.craftSlots)))),
            Caption("Crafts rise with use. Most recipes need an anvil or a cauldron."),
            Row(
                Icon(Icons.Named("Pickaxe")),
                Label("Mining level").Muted(),
                Label().Named("Mining").Bold().With<UGUISkillText>(level =>
                {
                    // This text is fed by its own component and not by the skills window, so it
                    // has to be told which skill to show.
                    level.skillID = Mining;
                    level.showMax = true;
                }),
                Spacer(),
                open));
    }

    /// <summary>
    /// One craft's name over its bar. The level is written as the bar's text.
    /// </summary>
    static SceneObject Craft(UGUICraftSkillSlot row) => Card(
        Label().Bold().Into(out row.skillName),
        Bar(Theme.Experience).Into("Fill", out row.skillFill).Into("Text", out row.skillLevel)).Gap(Theme.TightGap);
}
