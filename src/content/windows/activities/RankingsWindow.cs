/*
 * Builds the rankings window: categories at the left, the ranked players at the right and the
 * player's own rank below them. The window component gets a pool for each of the two lists, fed by
 * the templates from Category and Rank. Rank also lays out the single own row, so a change to it
 * alters both.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

static class RankingsWindow
{
    const float ValueWidth = 80;

    public static void AddTo(WorldInterface ui) => ui.Add(Build(), MenuEntry.Rankings);

    /// <summary>
    /// The own rank lies outside the scrolling table, so its right padding includes the width of
    /// the scroll bar; without that its score would not line up with the column above.
    /// </summary>
    static SceneObject Build() => Window<UGUIRanking>("Rankings", Size(540, 420), window => Panes(
        ScrollList(Rows().Pooling(out window.menus, Template<UGUIRankingMenuSlot>(Category))).Width(160).Grow(0),
        Column(
            Table(
                HeaderRow(Caption("Player").Grow(), Caption("Score").RightAligned().Width(ValueWidth)),
                Rows().Pooling(out window.slots, Template<UGUIRankingSlot>(Rank)))
                .With(Badge("Loading...").Named("Loading").Pinned(Anchor.Center).Inactive().Into(out window.loading)),
            Card(Bound<UGUIRankingSlot>(Rank).Into(out window.my_rank)).Named("Own rank")
                .Padding(new(Theme.TightGap, Theme.TightGap, Theme.Gap + Theme.ScrollBarWidth, Theme.TightGap))).Grow()));

    static SceneObject Category(UGUIRankingMenuSlot entry)
    {
        entry.currentRankingColor = Theme.Accent;
        entry.defaultRankingColor = Theme.Text;
        return ListRow(entry.Select, Label().Grow().Into(out entry.menuName));
    }

    static SceneObject Rank(UGUIRankingSlot row) => Row(
        CutOff(Label().Into(out row.playerNameText)).Grow(),
        Label().Bold().RightAligned().OneLine().Colored(Theme.Accent).Width(ValueWidth).Into(out row.valueFieldText))
        .Padding(new(Theme.Gap, Theme.TightGap));
}
