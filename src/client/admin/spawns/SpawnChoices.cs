namespace Zuvan;

/// <summary>A row of one of the spawn editors' lists.</summary>
public record SpawnChoice(int Id, string Name)
{
    public string Caption => $"{Id}. {Name}";
}

public sealed record QuestTemplate(int questID, string title) : SpawnChoice(questID, title);

public sealed record DialogueTemplate(int dialogueID, string title) : SpawnChoice(dialogueID, title);

public sealed record MerchantTableTemplate(int tableID, string title) : SpawnChoice(tableID, title);

public sealed record PatrolPath(int pathID, string name) : SpawnChoice(pathID, name);

/// <summary>The quests or the dialogues of a spawn, among all that there are.</summary>
public readonly struct SpawnOffers(List<int> held, IEnumerable<SpawnChoice> known)
{
    /// <summary>One that the server has not listed has no name.</summary>
    public List<SpawnChoice> Chosen => held.ConvertAll(Find);

    public List<SpawnChoice> Available => [.. known.ExceptBy(held, choice => choice.Id)];

    public void Toggle(int id)
    {
        if (!held.Remove(id) && known.Any(choice => choice.Id == id))
            held.Add(id);
    }

    SpawnChoice Find(int id) => known.FirstOrDefault(choice => choice.Id == id) ?? new(id, "");
}
