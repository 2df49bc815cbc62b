/*
 * Takes quest definitions from the server batch by batch, stores them in the prefab cache, and
 * releases the messages that had to wait for them. ClientReady registers HandleQuestPrefabData,
 * which turns each row into a QuestData through ReadQuest and ReadGrade. Until the last batch sets
 * questdataloaded, progress and history messages collect in two queues; this handler then replays
 * them through their usual handlers.
 */
namespace Zuvan;

// Keeping the cache's quest definitions in step with the server.
public sealed partial class Quests
{
    /// <summary>The last batch of definitions has arrived.</summary>
    public bool questdataloaded { get; private set; }

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Quest ClientReady");
        this.ListenForDefinitions("Quest", HandleQuestPrefabData);
    }

    public void HandleQuestPrefabData(Props props)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        // Lives outside the guarded lambda so that the fault text can name the row being read. It
        // is still 0 if the failure comes before the first id.
        int id = 0;
        MessageGuard.Run(fault => $"Exception loading quest prefab data id={id} Exception:{fault}", () =>
        {
            // A false result means that more batches are to come, so the flag stays unset and the
            // queues stay held.
            if (!props.ApplyDefinitions(row => cache.SaveQuest(ReadQuest(id = row.Int("id"), row)), cache.DeleteQuest))
            {
                cache.LoadQuestPrefabData();
                ZuvanLogger.LogDebugMessage("Not Running Queued Quest update message. Not all data sent");
                return;
            }

            // Must be set before the replays: the replayed handlers check it in IsHeld and would
            // otherwise queue the same messages again.
            questdataloaded = true;
            questMsgQueue.Replay(_HandleQuestProgressInfo);
            questHistoryMsgQueue.Replay(_HandleQuestHistoryLogInfo);
            cache.CountCompleted("All data received. Running Queued Quest update message.");
        });
    }

    static QuestData ReadQuest(int id, MessageRow row) => new()
    {
        id = id,
        title = row.String("name"),
        description = row.String("description"),
        objective = row.String("objectiveText"),
        progress = row.String("progressText"),
        objectives = new(row.Rows("objectives", "*#").Select(objective => new QuestObjectiveData
        {
            type = objective.String("objectiveT"),
            name = objective.String("objectiveTe"),
            count = objective.Int("objectiveC"),
        })),
        rewardsGrades = new(row.Rows("numGrades", "*#").Select(grade => KeyValuePair.Create(grade.Index, ReadGrade(row, grade)))),
        date = row.Long("date"),
    };

    static QuestRewardGradeData ReadGrade(MessageRow quest, MessageRow grade)
    {
        return new()
        {
            exp = grade.Int("experience"),
            completeText = grade.String("completionText"),
            rewardsCurrency = Amounts("currencies", reward => reward.Int("currency"), "currencyC"),
            rewardsItems = Amounts("rewards", reward => reward.Int("reward"), "rewardc"),
            rewardsToChooseItems = Amounts("rewardsC", reward => reward.Int("rewardC"), "rewardCc"),
            rewardsReputation = Amounts("factions", reward => reward.String("faction"), "factionR"),
        };

        // Reward keys carry the grade's index and sit in the quest's row, not the grade's. For
        // grade 1, the currencies are counted by "currencies1" and read with the pattern "*1_#".
        // Two rewards of the same kind in one list make the dictionary's constructor throw.
        OrderedDictionary<T, int> Amounts<T>(string countKey, Func<MessageRow, T> readKind, string amountKey)
            where T : notnull => new(quest.Rows(countKey + grade.Index, $"*{grade.Index}_#")
                .Select(reward => KeyValuePair.Create(readKind(reward), reward.Int(amountKey))));
    }
}
