/*
 * Drives the quest log by calling its message handlers directly, as if the server had answered.
 * The constructor spawns the component and puts quest definition 9 in the cache, but the
 * definitions count as arrived only once a test passes Complete to HandleQuestPrefabData.
 */
namespace Zuvan.Tests;

public sealed class QuestTests : InventoryTest
{
    readonly Quests quests;

    public QuestTests()
    {
        quests = Spawn<Quests>();
        Cache.SaveQuest(new() { id = 9, title = "Errand", rewardsGrades = { [0] = new() { completeText = "Well done." } } });
        Step();
    }

    [Fact]
    public void ProgressAndHistoryWaitForTheDefinitionsAndAreReplayedOnce()
    {
        quests._HandleQuestProgressInfo(new()
        {
            ["numQuests"] = 1,
            ["npcID"] = OID.fromLong(5),
            ["title0"] = "Early",
            ["questID0"] = OID.fromLong(7),
            ["qId0"] = 9,
            ["complete0"] = true,
        });
        // The finished quest takes its level from this message and its closing text from grade 0
        // of definition 9.
        quests._HandleQuestHistoryLogInfo(new() { ["numQuests"] = 1, ["questId0"] = 8L, ["qId0"] = 9, ["level0"] = 3 });
        Assert.Null(quests.GetQuestProgressInfo(0));
        Assert.Empty(quests.QuestHistoryLogEntries);

        quests.HandleQuestPrefabData(Complete);
        QuestLogEntry progress = quests.GetQuestProgressInfo(0)!, finished = Assert.Single(quests.QuestHistoryLogEntries);
        Assert.Equal(("Early", "Well done.", 3), (progress.Title, finished.CompleteText, finished.reqLeval));

        // A second completion must not build the records again, so the references are compared and
        // not just their contents.
        quests.HandleQuestPrefabData(Complete);
        Assert.Same(progress, quests.GetQuestProgressInfo(0));
        Assert.Same(finished, quests.QuestHistoryLogEntries[0]);
    }

    /// <summary>
    /// Six messages make five entries, since the repeated 2 updates its own, and index 3 is then
    /// quest 4. Removing 2 or 5 leaves 4 selected, removing 4 itself falls back to quest 1, and the
    /// unknown 99 removes nothing.
    /// </summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(2, 4)]
    [InlineData(5, 4)]
    [InlineData(99, 4)]
    public void TheSelectionFollowsItsQuestOrFallsToTheFirst(long removed, long selected)
    {
        foreach (long quest in (long[])[1, 2, 3, 4, 5, 2])
            quests._HandleQuestLogInfo(LogInfo(quest));
        quests.QuestLogEntrySelected(3);

        quests._HandleRemoveQuestResponse(new() { ["ext_msg_subject_oid"] = removed });

        Assert.Equal(selected, quests.GetSelectedQuestLogEntry()!.QuestId!.ToLong());
        Assert.Equal(removed <= 5 ? 4 : 5, quests.QuestLogEntries.Count);
    }

    [Fact]
    public void ADamagedLogMessageLeavesNoBlankRecord()
    {
        Props damaged = LogInfo(1);
        // The count still promises one objective, so reading fails midway, and the half-read entry
        // must not reach the list.
        damaged.Remove("objective0_0");

        Assert.Throws<PropertyException>(() => quests._HandleQuestLogInfo(damaged));
        Assert.Empty(quests.QuestLogEntries);
    }

    static Props LogInfo(long quest) => new()
    {
        ["ext_msg_subject_oid"] = quest,
        ["qId"] = 9,
        ["complete"] = false,
        ["numObjectives0"] = 1,
        ["objective0_0"] = "Rats: 0/2",
    };
}
