using Zuvan;

namespace Dornwix;

/// <summary>Which quests the player can take, has in hand and can hand in. It is created before the scene's markers.</summary>
public sealed class UGUIQuestState : Component
{
    static readonly GameLocal<UGUIQuestState?> newest = new();

    public readonly List<VirtualMarker> markers = [];

    // By the quests' definitions.
    public List<int> availableQuests = [], progressQuests = [], completedQuests = [];

    public static UGUIQuestState? Instance
    {
        get => newest.Value.OrNone;
        set => newest.Value = value;
    }

    public void UpdateQuestState()
    {
        if (ClientAPI.GetPlayerObject()?.Properties is not { } player || !player.ContainsKey(nameof(completedQuests)))
            return;
        availableQuests = ListIn(player, nameof(availableQuests));
        progressQuests = ListIn(player, nameof(progressQuests));
        completedQuests = ListIn(player, nameof(completedQuests));
        markers.RemoveAll(marker => !marker.Alive);
        markers.ForEach(marker => marker.UpdateMarker());
    }

    protected override void OnCreate() => Instance = this;

    // The server sends the three lists together.
    protected override void OnStart() => this.FollowPlayer(nameof(completedQuests), _ => UpdateQuestState());

    static List<int> ListIn(Props player, string property) =>
        player.GetValueOrDefault(property) is ICollection<object?> quests ? [.. quests.OfType<int>()] : [];
}
