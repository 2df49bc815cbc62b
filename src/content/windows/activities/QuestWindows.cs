/*
 * Builds the quest log window and the HUD's short list of tracked quests. Each is bound to its own
 * component, and the builders hand their labels, buttons and panels to that component's fields and
 * lists. In the log, both tabs share one list of rows, and the page beside it shows the quest that
 * is read. The tracker has a fixed number of previews, made in advance.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The quest log, and the tracked quests under the minimap.</summary>
public static class QuestWindows
{
    const int ObjectiveLines = 4, Previews = 4;
    const float ListWidth = 264, TrackerWidth = 248;

    public static void AddTo(WorldInterface ui)
    {
        ui.Add(QuestLog(), MenuEntry.Quests);
        ui.Hud.Add(HudRegion.Quests, Tracker());
    }

    static SceneObject QuestLog() => Window<UGUIQuestList>("Quest log", Size(640, 560), log =>
    {
        log.buttonMenuSelectedColor = Theme.Accent;
        log.buttonMenuNormalColor = Color.Clear;
        log.buttonMenuSelectedTextColor = Theme.Accent;
        log.buttonMenuNormalTextColor = Theme.Muted;
        SceneObject note = EmptyNote("No quests here yet. Talk to villagers with a mark over their heads.");
        SceneObject list = Column(
            TabBar(
                UnderlinedTab("Active", log.ActiveQuests, out log.activeButtonText, out log.activeButton),
                UnderlinedTab("History", log.HistoryQuests, out log.historicalButtonText, out log.historicalButton)),
            ScrollList(Rows(log, LogRow())).With(note.Inactive().Into(out log.emptyNote)),
            Caption("Tick an active quest to track it."));
        // The details and this note lie on one another, and both start out of sight; the log holds
        // a field for each to show the one that applies.
        SceneObject page = Stack(Details(log)).With(EmptyNote("Choose a quest to read it.").Inactive().Into(out log.chooseNote));
        // A base width of 0 makes the page take what the list leaves, whatever the length of its
        // text: 640 - 264 = 376, less gaps and padding.
        return Panes(list.Width(ListWidth), page.Width(0).Grow());
    }).Pinned(Anchor.Center, y: 3 * Theme.Gap);

    /// <summary>
    /// The row has two separate actions: a click on it runs QuestEntryClicked, and the check box
    /// runs ClickQuestListToogle, which is not told the new state.
    /// </summary>
    static UGUIQuestListEntry LogRow() => Template<UGUIQuestListEntry>(row => ListRow(row.QuestEntryClicked,
        CheckBox(changed: _ => row.ClickQuestListToogle()).Named("Track").Into(out row.questSelectedToggle),
        Label().Named("Quest").Grow().Into(out row.questTitleText)).Into("Selected", out row.select));

    static SceneObject Details(UGUIQuestList log) => Column(
        Scroll(Column(
            QuestRewards.QuestTitle().Into(out log.questTitle),
            Paragraph().Into(out log.questObjective),
            Rows(Repeat(ObjectiveLines, _ => Label().Bold().AddTo(log.objectiveTexts))),
            Paragraph().Muted().Into(out log.questDescription),
            QuestRewards.Build().Into(out log.rewards))).Into(out log.questDetailScroll),
        Actions(DangerButton("Abandon", log.AbandonQuest).Into(out log.abandonButton)))
        .Named("Details").Hidden().Into(out log.questDetailsPanel)
        .With<UGUIQuestReadPanel>(panel => panel.questLogPanel = log.Owner);

    /// <summary>
    /// Four previews with four objective lines each make 16 labels; further quests or objectives
    /// have no place here.
    /// </summary>
    static SceneObject Tracker() => Bound<UGUIQuestLogPrevList>(list => Column(
        Glass(Repeat(Previews, _ => Preview().AddTo(list.questPrevList))).Width(TrackerWidth).Gap(6).ClickThrough()
            .Into(out list.canvas)).Named("Tracked quests"));

    static SceneObject Preview() => Bound<UGUIQuestLogPrev>(preview => Column(
    [
        Heading().OneLine().Outlined().Into(out preview.questTitle).OnClick(preview.ClickTitle),
        Caption().Colored(Theme.Text).Outlined().Into(out preview.questObjective),
        .. Repeat(ObjectiveLines, _ => Caption().Colored(Theme.Text).Bold().Outlined().AddTo(preview.objectiveTexts)),
    ]).Named("Tracked quest").Gap(0));
}
