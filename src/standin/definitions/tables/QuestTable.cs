namespace Vorlesk.StandIn;

/// <summary>A quest with one grade of reward.</summary>
public sealed record QuestRow(int Id, string Title) : Definition(Id)
{
    public string Description { get; init; } = "";
    public string Objective { get; init; } = "";
    public string Progress { get; init; } = "";
    public string Completion { get; init; } = "";
    public (string Type, string Name, int Count)[] Tasks { get; init; } = [];
    public int Experience { get; init; }
    public (int Id, int Amount)[] Money { get; init; } = [];
    public (int Id, int Count)[] Items { get; init; } = [];
    public (int Id, int Count)[] Choices { get; init; } = [];
    public (string Faction, int Amount)[] Reputation { get; init; } = [];
}

public sealed class QuestTable() : DefinitionTable<QuestRow>("Quest",
[
    new(1, "Wolves at the Fold")
    {
        Description = "Wolves have come down from the hills, and the shepherds dare not sleep.",
        Objective = "Thin the pack in the meadow.",
        Progress = "I still hear them howling.",
        Completion = "The fold is quiet again. Take this, with our thanks.",
        Tasks = [("mob", "Wolf", 5)],
        Experience = 150,
        Money = [(1, 40)],
        Items = [(3, 2)],
        Choices = [(1, 1), (2, 1)],
        Reputation = [("Villagers", 25)],
    },
])
{
    protected override string CountKey => "Quests";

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
        (to[$"objectiveT{i}"], to[$"objectiveTe{i}"], to[$"objectiveC{i}"]) = task)
    .SetList("currencies0", quest.Money, (to, i, money) => (to[$"currency0_{i}"], to[$"currencyC0_{i}"]) = money)
    .SetList("rewards0", quest.Items, (to, i, item) => (to[$"reward0_{i}"], to[$"rewardc0_{i}"]) = item)
    .SetList("rewardsC0", quest.Choices, (to, i, item) => (to[$"rewardC0_{i}"], to[$"rewardCc0_{i}"]) = item)
    .SetList("factions0", quest.Reputation, (to, i, standing) => (to[$"faction0_{i}"], to[$"factionR0_{i}"]) = standing);
}
