namespace Zuvan;

/// <summary>One quest as the client shows it: offered, in progress, in the log or in the history.</summary>
[Shared]
public sealed class QuestLogEntry
{
    public const int NothingChosen = -1;

    /// <summary>The server's identifier of this player's quest, not that of its definition.</summary>
    public OID? QuestId;

    public OID? NpcId;
    public string Title = "";
    public string Description = "";
    public string Objective = "";
    public string ProgressText = "";
    public List<QuestGradeEntry> gradeInfo = [];

    /// <summary>The objectives are done.</summary>
    public bool Complete;

    /// <summary>The template of the reward that the player has picked.</summary>
    public int itemChosen = NothingChosen;

    public int reqLeval = 1;

    /// <summary>Only a record of the history has it.</summary>
    public string CompleteText = "";

    /// <summary>The number of the last grade.</summary>
    public int gradeCount => gradeInfo.Count - 1;

    /// <summary>The grade that windows show. A record of the history has none.</summary>
    public QuestGradeEntry? FirstGrade => gradeInfo.FirstOrDefault();

    public string TitleAndState => Complete ? $"{Title} (Complete)" : Title;

    /// <summary>A record with the definition's texts, and no grades.</summary>
    public static QuestLogEntry Of(QuestData definition, OID? questId) => new()
    {
        QuestId = questId,
        Title = definition.title ?? "",
        Description = definition.description ?? "",
        Objective = definition.objective ?? "",
    };

    public static QuestLogEntry WithGrades(QuestData definition, OID? questId, OID? npcId = null)
    {
        QuestLogEntry quest = Of(definition, questId);
        quest.NpcId = npcId;
        quest.gradeInfo = [.. definition.rewardsGrades.Values.Select(QuestGradeEntry.Of)];
        return quest;
    }
}

[Shared]
public sealed class QuestGradeEntry
{
    public string completionText = "";

    /// <summary>The server's lines on how far the player has come. Only a record of the log has them.</summary>
    public List<string> objectives = [];

    public List<QuestRewardEntry> rewardItems = [];
    public List<QuestRewardEntry> RewardItemsToChoose = [];
    public List<QuestRepRewardEntry> rewardRep = [];
    public int expReward;
    public List<QuestRewardEntry> currencies = [];

    public static QuestGradeEntry Of(QuestRewardGradeData grade) => new()
    {
        rewardItems = Items(grade.rewardsItems),
        RewardItemsToChoose = Items(grade.rewardsToChooseItems),
        rewardRep = [.. grade.rewardsReputation.Select(standing => new QuestRepRewardEntry(standing.Key, standing.Value))],
        currencies = [.. grade.rewardsCurrency.Select(money => new QuestRewardEntry(money.Key, money.Value))],
        expReward = grade.exp,
        completionText = grade.completeText ?? "",
    };

    /// <summary>An item without a definition is left out.</summary>
    static List<QuestRewardEntry> Items(OrderedDictionary<int, int> counts)
    {
        List<QuestRewardEntry> rewards = [];
        foreach ((int template, int count) in counts)
        {
            if (Inventory.Required.NewStack(template, count) is { } item)
                rewards.Add(new(template, item: item));
        }

        return rewards;
    }
}

/// <summary>An amount of a currency, or an item, which carries its own count.</summary>
[Shared]
public sealed record QuestRewardEntry(int id, int count = 1, ZuvanInventoryItem? item = null);

/// <summary>Reputation with a faction.</summary>
[Shared]
public sealed record QuestRepRewardEntry(string name, int count);
