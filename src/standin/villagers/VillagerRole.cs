namespace Vorlesk.StandIn;

/// <summary>All that a villager has to offer, as plain data. A change shows in the next conversation.</summary>
public sealed class VillagerRole
{
    public const int NoGoods = -1;

    /// <summary>One of them opens each conversation, in turn.</summary>
    public List<string> Lines { get; set; } = [];

    public List<int> StartsQuests { get; set; } = [];

    public List<int> EndsQuests { get; set; } = [];

    /// <summary>The first nodes of its dialogues, among <see cref="Conversations.Dialogues"/>.</summary>
    public List<int> StartsDialogues { get; set; } = [];

    /// <summary>Its goods, among <see cref="Merchants.Tables"/>.</summary>
    public int MerchantTable { get; set; } = NoGoods;

    /// <summary>Kinds that were given to <see cref="Conversations.AddService"/>, such as "Bank".</summary>
    public List<string> OtherActions { get; set; } = [];
}

/// <summary>One node of a dialogue. The title of a first node is the text of the option that leads to it.</summary>
public sealed record DialogueRow(int Id, string Title, string Text, params Reply[] Replies)
{
    /// <summary>The name of one of the client's NPC sounds.</summary>
    public string Audio { get; init; } = "";
}

/// <summary>It leads to another node, ends the conversation, or starts the service of its kind.</summary>
public sealed record Reply(string Text, string Kind, int Id = 0)
{
    public const string NextNode = "dialogue", Parting = "farewell";

    /// <summary>In copper.</summary>
    public long Price { get; init; }

    /// <summary>The template of an item that the player gets; 0 for none.</summary>
    public int Item { get; init; }

    /// <summary>What the villager says at a parting.</summary>
    public string Audio { get; init; } = "";

    public static Reply To(int node, string text) => new(text, NextNode, node);

    public static Reply Farewell(string text, string audio = "") => new(text, Parting) { Audio = audio };
}

/// <summary>One line of the list with which a conversation opens.</summary>
public sealed record TalkOption(string Kind, int Id, string Title, Action Start);
