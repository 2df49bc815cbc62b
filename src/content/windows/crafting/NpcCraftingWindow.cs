/*
 * Builds the made-to-order window: foldable categories of recipes on the left, and the order with
 * its result, needs, cost and count on the right. Build gives UGUICustomCrafting the category
 * names and a placeholder picture, then lets the part builders fill its fields and lists. Choosing
 * a row calls SelectRecipe, and the Craft button is usable only while the window has a
 * selectedRecipe. The result and the needs share one numbering for item details, which Preview
 * passes to the window.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What the smith and the herbalist make to order.</summary>
static class NpcCraftingWindow
{
    /// <summary>
    /// Fixes how many need rows exist, and so the length of the three itemRequirement lists.
    /// </summary>
    const int RequirementSlots = 4;
    const float NeedSize = 40;

    static readonly Sprite nothing = Glyphs.Lines("Nothing", "M7 8h2", width: 0.4f);

    /// <summary>A recipe is listed only if its name stands here just as the server has it.</summary>
    static readonly CustomCrafting[] categories =
    [
        new("Safeguards", "Bless Scroll", "Magic Stone"),
        new("Better odds", "Dragon Scroll", "War Scroll"),
        new("Draughts", "Healing Draught", "Mana Draught"),
        new("Elixirs", "Golden Elixir"),
    ];

    public static void AddTo(WorldInterface ui) => ui.Add(Build());

    static SceneObject Build() => Window<UGUICustomCrafting>("Made to order", Size(520, 464), window =>
    {
        // A new collection for the window, so adding to or removing from it leaves the static
        // table as it is.
        window.categories = [.. categories];
        window.placeholderImage = nothing;
        return Panes(
            ScrollList(Rows().Pooling(out window.craftingCategories, Template<UGUICraftingCategory>(Category))),
            Order(window).Width(272));
    }).BesideBags();

    /// <summary>
    /// A heading that folds its own pool of recipe rows. The wider side padding sets the recipes in
    /// from the heading.
    /// </summary>
    static SceneObject Category(UGUICraftingCategory category) => Rows(
        ListRow(category.ToggleItems, Heading().Grow().Into(out category.categoryTitle), Glyph(Glyphs.Down)),
        Rows().Pooling(out category.itemsList, Template<UGUICraftingItem>(row =>
            ListRow(row.SelectRecipe, Label().Grow().Into(out row.itemsTitle))
                .Padding(new(2 * Theme.Gap, Theme.TightGap)).Into("Selected", out row.selectedMark))));

    static SceneObject Order(UGUICustomCrafting window) => Column(
        Card(Row(Result(window), Label().Named("Recipe").Bold().Grow().Into(out window.itemName))),
        Section("Needs", Repeat(RequirementSlots, number => Requirement(window, number))).Gap(Theme.TightGap),
        Spacer(),
        Caption("Open a category and choose a recipe. Click an item to see its details."),
        ValueRow("Cost", Label().Named("Total").Rich().Into(out window.craftingCost)),
        Row(
            Stepper(
                window.DecrementCount,
                NumberField("Count").Width(104).OnEditEnded(window.UpdateCount).Into(out window.divideCount),
                window.IncrementCount).Grow(),
            PrimaryButton("Craft", window.Craft).UsableWhile(() => window.selectedRecipe is not null)));

    /// <summary>Its edge lights up once a recipe has been chosen. Only the window switches that.</summary>
    static SceneObject Result(UGUICustomCrafting window)
    {
        // The edge starts hidden and is the mark of the toggle it carries, so the window shows it
        // by switching itemToggle.
        SceneObject edge = Picture(Shapes.ThickBoxEdge, Theme.Accent).Filling().Inactive();
        edge.With<Toggle>(toggle => toggle.Mark = edge).Into(out window.itemToggle);
        return Preview(window, 0).Named("Result").Into("Icon", out window.itemIcon).With(edge);
    }

    static SceneObject Requirement(UGUICustomCrafting window, int number)
    {
        // Index 0 belongs to the result, so needs are shifted by one: number 0 becomes index 1 and
        // "Need 1", number 3 becomes index 4. Icon, name and count are appended together, which
        // keeps the three lists in step by number.
        SceneObject slot = Preview(window, number + 1).Size(NeedSize, NeedSize).Named($"Need {number + 1}");
        slot.Part("Icon").AddTo(window.itemRequirementIcon);
        return Row(
            slot,
            Label().Grow().AddTo(window.itemRequirementName),
            Caption().Colored(Theme.Text).Bold().OneLine().AddTo(window.itemRequirementCount));
    }

    /// <summary>
    /// The index is captured for the click: 0 shows the result, 1 to RequirementSlots show the
    /// needs.
    /// </summary>
    static SceneObject Preview(UGUICustomCrafting window, int index) =>
        IconSlot().OnClick(() => window.ShowItemOption(index));
}
