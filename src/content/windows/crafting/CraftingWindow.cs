/*
 * Builds one of two crafting windows, chosen by the scene's name at the time AddTo runs. Both are
 * driven by the same component, UGUICraftingPanel, so code that links to that type finds whichever
 * was built. The grid fills craftingSlots and resultSlots. The book instead sets newCraft and
 * fills the recipe pool, the filters, the count field and the numbered lists craftingSlots1 to
 * craftingSlots4. The builders fill the panel's fields and lists as they run, and the buttons call
 * back into the panel.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The window of a crafting station: a grid in Pine Hollow, and the recipe book everywhere else.</summary>
static class CraftingWindow
{
    const int GridSize = 3;
    const float IconSize = 32, DetailsWidth = 208;

    /// <summary>
    /// Only one window is built, so the fields that belong to the other layout are not filled here.
    /// </summary>
    public static void AddTo(WorldInterface ui) => ui.Add(ui.SceneName == WorldScenes.HollowName ? ItemGrid() : Book());

    /// <summary>
    /// The grid is GridSize squared, 3 x 3 = 9 slots, added in number order, so a slot's place in
    /// craftingSlots equals its slotNum.
    /// </summary>
    static SceneObject ItemGrid() => Window<UGUICraftingPanel>("Crafting", Size(380), panel => Column(
        Row(
            SlotGrid(GridSize, Repeat(GridSize * GridSize, number => GridSlot(number).AddTo(panel.craftingSlots))),
            Glyph(Glyphs.Right).Colored(Theme.Accent),
            Well([Caption("Makes"), .. Repeat(2, _ => ItemCells.Display(named: true).AddTo(panel.resultSlots))])
                .Named("Results").Grow().AlignSelf(Align.Stretch)),
        Caption("Drag or right-click materials in your bags. Their places in the grid do not matter."),
        Actions(PrimaryButton("Craft", panel.DoCraft).Into(out panel.craftButton)))).BesideBags();

    /// <summary>
    /// Numbers start at 0 for the panel and at 1 in the object's name: number 8 is "Grid 9".
    /// </summary>
    static SceneObject GridSlot(int number) =>
        Slot().Named($"Grid {number + 1}").With<UGUICraftingSlot>(slot => slot.slotNum = number);

    /// <summary>It keeps to the left of the hero, who is seen at work.</summary>
    static SceneObject Book() => Window<UGUICraftingPanel>("Crafting", Size(568, 440), panel =>
    {
        // Tells the panel that it has the recipe book and not the grid.
        panel.newCraft = true;
        return Column(
            Row(
                Dropdown(changed: _ => panel.ChangeSkill()).Named("Skill").Width(150).Into(out panel.skillList),
                Gauge(Theme.Experience).Grow().Into(out panel.skillExpSlider).Into("Text", out panel.skillExp)),
            Row(
                CheckBox("Have materials and skill", _ => panel.ShowAvailable()).Into(out panel.availableToggle),
                CheckBox("Needs no station", _ => panel.ShowAvailable()).Into(out panel.onlyBackpackToggle)).Gap(2 * Theme.Gap),
            Panes(
                ScrollList(Rows().Pooling(out panel.recipeSlots, Template<UGUICraftRecipeSlot>(Recipe))),
                Details(panel)).Grow(),
            Footer(
                "Choose a recipe and a number.",
                Stepper(
                    panel.CountDecreaseMax, panel.CountDecrease,
                    NumberField("Count").Width(52).Into(out panel.inputCount),
                    panel.CountIncrease, panel.CountIncreaseMax).Named("Quantity"),
                PrimaryButton("Craft", panel.DoCraft).Into(out panel.craftButton)));
    }).Pinned(Anchor.Left, Theme.Gap);

    /// <summary>
    /// Makes the template that the recipe pool copies. The click handler and the fields belong to
    /// the row component, so nothing here may depend on a particular recipe.
    /// </summary>
    static SceneObject Recipe(UGUICraftRecipeSlot row)
    {
        SceneObject cells = ListRow(
            row.Click,
            Icon(size: IconSize).Into(out row.Icon),
            TwoLines(
                Label().Named("Name").OneLine().Into(out row.Name),
                Caption().Named("Status").OneLine().Colored(Theme.Bad).Into(out row.Status)).Gap(0),
            Caption("Level").OneLine(),
            Label().Named("Skill level").Bold().OneLine().RightAligned().Width(18).Colored(Theme.Accent).Into(out row.Level));
        cells.With(Picture(Shapes.Box, Theme.Selection).Named("Chosen").Filling().Into(out row.Selected));
        // The mark is added last but has to lie behind the icon and the texts, so it is moved to
        // the front of the child order.
        row.Selected.Owner.SiblingIndex = 0;
        return cells;
    }

    /// <summary>
    /// The sections go into hideObjects, but the scroll area around them does not, so the pane
    /// keeps its width when the panel hides its contents. There are 6 cells for needs and 4 lists
    /// of 4, 16 in all, for results.
    /// </summary>
    static SceneObject Details(UGUICraftingPanel panel) => Column(
        Scroll(Column(
            Section("Needs", Items(panel.requiredItemSlots, 6)),
            Section("Makes", [.. Items(panel.craftingSlots1, 4), .. Items(panel.craftingSlots2, 4),
                .. Items(panel.craftingSlots3, 4), .. Items(panel.craftingSlots4, 4)])).AddTo(panel.hideObjects)))
        .Width(DetailsWidth);

    /// <summary>
    /// Appends its cells to the given list and also returns them for the layout, so list order and
    /// screen order agree.
    /// </summary>
    static SceneObject[] Items(List<UGUICraftingSlot> slots, int count) => Repeat(count, _ => Bound<UGUICraftingSlot>(slot => Row(
        SlotItem(size: 40).Sunken().Into("Icon", out slot.ico).Into("Quality", out slot.quality).Into("Count", out slot.count),
        Label().Named("Name").Grow().Into(out slot.itemName))).AddTo(slots));
}
