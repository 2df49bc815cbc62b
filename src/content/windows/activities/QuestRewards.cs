/*
 * Builds the reward block of a quest and binds it to a UGUIQuestRewardBlock: given items, money,
 * items to choose from and reputation. Headings and panels go into fields of their own, so that
 * the block can switch them separately. Nothing here fills in a reward.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What the quest log and the dialogue window show alike.</summary>
static class QuestRewards
{
    const int Cells = 4;
    const float CellSize = 40;

    public static SceneObject QuestTitle() => Title().Named("Quest title").Colored(Theme.Accent);

    public static SceneObject Build() => Bound<QuestRewardBlock>(block => Column(
        Rule("Rewards").Into(out block.rewardTitle),
        CellGrid(block.itemRewards).Named("Given").Into(out block.rewardPanel),
        Row(CurrencyWidgets.Price(block.currency1), CurrencyWidgets.Price(block.currency2)).Named("Money"),
        Rule("Choose one").Into(out block.chooseTitle),
        CellGrid(block.chooseRewards).Named("Choices").Into(out block.choosePanel),
        Rule("Reputation").Into(out block.reputationTitle),
        Standing(out block.reputation1Name, out block.reputation1Value).Into(out block.reputation1Panel),
        Standing(out block.reputation2Name, out block.reputation2Value).Into(out block.reputation2Panel))
        .Named("Reward block").Gap(Theme.TightGap));

    static SceneObject Rule(string heading) => Section(heading).MinHeight(Theme.SmallControlHeight).Justified(Align.End);

    /// <summary>
    /// Adds the cells to the caller's list in the order in which they are shown, so a list index is
    /// also a place in the grid. Four cells make two by two; a fifth reward would have no cell.
    /// </summary>
    static SceneObject CellGrid(List<UGUIItemDisplay> cells) =>
        Grid(2, Repeat(Cells, _ => Cell().AddTo(cells))).Gap(Theme.TightGap).CellSize(160, CellSize);

    /// <summary>The chosen one is framed, name and all.</summary>
    static SceneObject Cell() => ItemCells.Display(named: true, CellSize).Set<UGUIItemDisplay>(cell =>
    {
        cell.itemName!.FontSize = Theme.CaptionSize;
        cell.selected_color = Theme.Accent;
        // The frame starts clear, so a cell shows none until its picture is given a color.
        cell.Owner.Gap(6).With(
            Picture(Shapes.ThickBoxEdge, Color.Clear).Named("Chosen").Filling().Into(out cell.selected_image));
    });

    static SceneObject Standing(out Label faction, out Label amount) =>
        Row(Label().Grow().Into(out faction), Label().Bold().Into(out amount)).Named("Standing");
}
