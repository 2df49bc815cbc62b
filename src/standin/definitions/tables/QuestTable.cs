/*
 * Holds the quests and describes them for the client. A row has the texts, the tasks and the
 * rewards; Describe writes each list under numbered keys. Since there is one grade, the reward
 * keys carry a fixed 0 for it, followed by the index of the entry.
 */
namespace Vorlesk.StandIn;

/// <summary>A quest with one grade of reward.</summary>
public sealed record QuestRow(int Id, string Title) : Definition(Id)
{
    public string Description { get; init; } = "";
    public string Objective { get; init; } = "";
    public string Progress { get; init; } = "";
    public string Completion { get; init; } = "";
    public QuestTask[] Tasks { get; init; } = [];
    public int Experience { get; init; }
    public (int Id, int Amount)[] Money { get; init; } = [];
    public (int Id, int Count)[] Items { get; init; } = [];
    public (int Id, int Count)[] Choices { get; init; } = [];
    public (string Faction, int Amount)[] Reputation { get; init; } = [];

    /// <summary>The quest that must be finished first; 0 for none.</summary>
    public int After { get; init; }
}

/// <summary>So many creatures of that name to kill, or items of the template to bring.</summary>
public sealed record QuestTask(string Type, string Name, int Count)
{
    /// <summary>
    /// These values are sent to the client unchanged as the objective's type.
    /// </summary>
    public const string Kill = "mob", Bring = "item";

    /// <summary>
    /// Stays on the server: Describe sends only the type, name and count of a task.
    /// </summary>
    public int Template { get; init; }
}

public sealed class QuestTable() : DefinitionTable<QuestRow>("Quest", QuestRows.All)
{
    protected override string CountKey => "Quests";

    /// <summary>
    /// Some keys differ only in the case of a letter: "rewardc0_1" is the count of a fixed reward,
    /// "rewardC0_1" the item of a choice. After is not sent.
    /// </summary>
    protected override Props Describe(QuestRow quest) => new Props
    {
        ["name"] = quest.Title,
        ["description"] = quest.Description,
        ["objectiveText"] = quest.Objective,
        ["progressText"] = quest.Progress,
        ["numGrades"] = 1,
        ["experience0"] = quest.Experience,
        ["completionText0"] = quest.Completion,
    }
    .SetList("objectives", quest.Tasks, (to, i, task) =>
    {
        to[$"objectiveT{i}"] = task.Type;
        to[$"objectiveTe{i}"] = task.Name;
        to[$"objectiveC{i}"] = task.Count;
    })
    .SetList("currencies0", quest.Money, (to, i, money) => (to[$"currency0_{i}"], to[$"currencyC0_{i}"]) = money)
    .SetList("rewards0", quest.Items, (to, i, item) => (to[$"reward0_{i}"], to[$"rewardc0_{i}"]) = item)
    .SetList("rewardsC0", quest.Choices, (to, i, item) => (to[$"rewardC0_{i}"], to[$"rewardCc0_{i}"]) = item)
    .SetList("factions0", quest.Reputation, (to, i, standing) => (to[$"faction0_{i}"], to[$"factionR0_{i}"]) = standing);
}
