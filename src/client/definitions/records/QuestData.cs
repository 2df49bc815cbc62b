/*
 * Stores a quest's texts, its objectives in order and its rewards by grade.
 */
namespace Zuvan;

[Shared]
public sealed class QuestData
{
    public int id;
    public string? title;
    public string? description;
    public string? objective;
    public string? progress;
    public LinkedList<QuestObjectiveData> objectives = [];
    /// <summary>
    /// Each grade has its own experience, completion text and reward amounts, so a reward is found
    /// by grade first.
    /// </summary>
    public OrderedDictionary<int, QuestRewardGradeData> rewardsGrades = [];
    public long date;
}

[Shared]
public sealed class QuestObjectiveData
{
    public int count;
    public string? name;
    public string? type;
}

/// <summary>Amounts by item template, faction name and currency.</summary>
[Shared]
public sealed class QuestRewardGradeData
{
    public int exp;
    public string? completeText;
    /// <summary>
    /// The key is the item template and the value the amount: 501 with 3 means three of template
    /// 501.
    /// </summary>
    public OrderedDictionary<int, int> rewardsItems = [];
    public OrderedDictionary<int, int> rewardsToChooseItems = [];
    public OrderedDictionary<string, int> rewardsReputation = [];
    public OrderedDictionary<int, int> rewardsCurrency = [];
}
