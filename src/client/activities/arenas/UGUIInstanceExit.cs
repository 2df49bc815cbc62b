/*
 * Asks before the player leaves, choosing the question and the request by whether the active scene
 * is listed in the settings as an arena or a dungeon. In a scene on neither list a click does
 * nothing, and a refusal sends nothing.
 */
namespace Zuvan;

/// <summary>What the leave button does in an arena or a dungeon.</summary>
public sealed class UGUIInstanceExit : Component
{
    public void LeaveInstance()
    {
        ZuvanSettings settings = ZuvanSettings.Required;
        if (settings.arenaInstances.Contains(Scenes.ActiveName))
            this.Ask("Are you sure you want exit arena ?", Scenes.ActiveName, SendLeaveArena);
        if (settings.dungeonInstances.Contains(Scenes.ActiveName))
            this.Ask("Are you sure you want exit instance ?", Scenes.ActiveName, SendLeaveInstance);
    }

    public void SendLeaveArena(string scene, bool accepted)
    {
        if (accepted)
            NetworkAPI.SendForPlayer("arena.leaveArena");
    }

    public void SendLeaveInstance(string scene, bool accepted)
    {
        if (accepted)
            NetworkAPI.SendForPlayer("zv.leaveInstance");
    }
}
