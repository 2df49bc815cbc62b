namespace Zuvan;

/// <summary>What the leave button does in an arena or a dungeon.</summary>
public sealed class UGUIInstanceExit : Component
{
    public void LeaveInstance()
    {
        ZuvanSettings settings = ZuvanSettings.Required;
        if (settings.arenaInstances.Contains(Scenes.ActiveName))
            this.Ask("Are you sure you want exit arena ?", "arena.leaveArena", SendLeave);
        if (settings.dungeonInstances.Contains(Scenes.ActiveName))
            this.Ask("Are you sure you want exit instance ?", "zv.leaveInstance", SendLeave);
    }

    static void SendLeave(string request, bool accepted)
    {
        if (accepted)
            NetworkAPI.SendForPlayer(request);
    }
}
