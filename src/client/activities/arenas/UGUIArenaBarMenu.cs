namespace Zuvan;

/// <summary>For a bar of buttons that each join or leave one arena's queue.</summary>
public sealed class UGUIArenaBarMenu : Component
{
    /// <summary>The templates of the arenas that the player is queued for.</summary>
    public List<int> queued = [];

    public void HandleArenaQueued(Props props) => queued = [.. props.List<int>("numArenasQueued", "arenaTemp").Distinct()];

    public void ClickArena(int templateId)
    {
        string request = queued.Contains(templateId) ? "arena.leaveQueue" : "arena.joinQueue";
        NetworkAPI.SendForPlayer(request, ("arenaType", ArenaEntry.Deathmatch), ("arenaTemp", templateId));
        ClientAPI.Write("Sent arena message");
    }

    protected override void OnStart() => this.ListenToServer("Arena_Queued", HandleArenaQueued);
}
