namespace Vorlesk.StandIn;

/// <summary>A character's quests and standings, as they are saved.</summary>
public sealed class QuestBook
{
    /// <summary>In the order in which they were accepted.</summary>
    public List<TakenQuest> Active { get; init; } = [];

    public List<TakenQuest> History { get; init; } = [];

    /// <summary>By the faction's name.</summary>
    public Dictionary<string, int> Standings { get; init; } = [];

    public TakenQuest? Find(int definition) => Active.Find(quest => quest.Definition == definition);

    public bool HasFinished(int definition) => History.Exists(quest => quest.Definition == definition);
}

public sealed record TakenQuest(int Definition, long Oid)
{
    /// <summary>By the creature's name.</summary>
    public Dictionary<string, int> Kills { get; init; } = [];

    /// <summary>The character's level when it was handed in.</summary>
    public int Level { get; set; }
}
