/*
 * Receives quest definitions in batches and stores them in the shared cache. ClientReady
 * subscribes to them, and HandleQuestPrefabData turns each row into a QuestData through ReadQuest
 * and ReadGrade. Only a complete transfer sets questdataloaded and raises the cache's reload
 * counter.
 */
namespace Zuvan;

/// <summary>The quest manager. It keeps the cache's quest definitions in step with the server.</summary>
public sealed class Quests : Component
{
    public static Quests? Instance => Singleton<Quests>.Instance;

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
        // Declared outside the try so that the error can name the row being read. It is still 0 if
        // the fault comes before any id was read.
        int id = 0;
        try
        {
            // The id is assigned while the arguments are evaluated, before ReadQuest can throw.
            // Rows are saved one by one, and nothing here takes them back if a later one fails.
            if (!props.ApplyDefinitions(row => cache.SaveQuest(ReadQuest(id = row.Int("id"), row)), cache.DeleteQuest))
            {
                // More is to come, so the cache is told to load again and the quests don't yet
                // count as loaded.
                cache.LoadQuestPrefabData();
                ZuvanLogger.LogWarning("Not Running Queued Quest update message. Not all data sent");
                return;
            }

            questdataloaded = true;
            ZuvanLogger.LogDebugMessage("All data received. Running Queued Quest update message.");
            cache.reloaded++;
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"Exception loading quest prefab data id={id} Exception:{e}");
        }
    }

    protected override void OnStart() => Singleton<Quests>.Claim(this);

    /// <summary>
    /// Lists are spread over numbered keys: the objective with index 2 is read from objectiveT2,
    /// objectiveTe2 and objectiveC2. Reward grades are keyed by their index in the same way.
    /// </summary>
    static QuestData ReadQuest(int id, DefinitionRow row) => new()
    {
        id = id,
        title = row.String("name"),
        description = row.String("description"),
        objective = row.String("objectiveText"),
        progress = row.String("progressText"),
        objectives = new(row.Indices("objectives").Select(i => new QuestObjectiveData
        {
            type = row.String($"objectiveT{i}"),
            name = row.String($"objectiveTe{i}"),
            count = row.Int($"objectiveC{i}"),
        })),
        rewardsGrades = new(row.Indices("numGrades").Select(grade => KeyValuePair.Create(grade, ReadGrade(row, grade)))),
        date = row.Long("date"),
    };

    /// <summary>
    /// Every key carries the grade as a suffix, so grade 1 takes its experience from experience1.
    /// </summary>
    static QuestRewardGradeData ReadGrade(DefinitionRow row, int grade)
    {
        return new()
        {
            exp = row.Int($"experience{grade}"),
            completeText = row.String($"completionText{grade}"),
            rewardsCurrency = Amounts("currencies", row.Int, "currency", "currencyC"),
            rewardsItems = Amounts("rewards", row.Int, "reward", "rewardc"),
            rewardsToChooseItems = Amounts("rewardsC", row.Int, "rewardC", "rewardCc"),
            rewardsReputation = Amounts("factions", row.String, "faction", "factionR"),
        };

        // Grade and index are both part of the key. For grade 1 the count is in currencies1, and
        // the entry with index 2 pairs currency1_2 with the amount in currencyC1_2. The order of
        // the indices is kept. A key that occurs twice throws, which ends the batch in
        // HandleQuestPrefabData's error. The read argument sets the key type, as factions are
        // keyed by text and the others by number.
        OrderedDictionary<T, int> Amounts<T>(string countKey, Func<string, T> read, string key, string amountKey)
            where T : notnull => new(row.Indices(countKey + grade)
                .Select(i => KeyValuePair.Create(read($"{key}{grade}_{i}"), row.Int($"{amountKey}{grade}_{i}"))));
    }
}
