/*
 * Keeps the server's list of achievements for the windows to read. A request from
 * GetAchievementStatus is answered by a message that replaces the list and then raises
 * AchievementUpdate.
 */
namespace Zuvan;

public sealed class ZuvanAchievement
{
    /// <summary>
    /// Stays -1 until read from a message; a slot sends no title request for ids below 1.
    /// </summary>
    public int id = -1;
    public string name = "", desc = "";

    /// <summary>The progress so far, and its target.</summary>
    public int value, max;

    /// <summary>It has been earned.</summary>
    public bool active;
}

/// <summary>The player's achievements, as the server last listed them.</summary>
public sealed class ZuvanAchievements : Component
{
    public List<ZuvanAchievement> achivments = [];

    public static ZuvanAchievements? Instance => Singleton<ZuvanAchievements>.Instance;

    public void GetAchievementStatus() => NetworkAPI.SendForPlayer("zv.GET_ACHIEVEMENTS");

    public void handleAchievementUpdate(Props props)
    {
        // The whole list is replaced, so an achievement missing from the message disappears.
        achivments = props.Rows("num", "*#").ReadEach(row => new ZuvanAchievement
        {
            id = row.Int("id"),
            name = row.String("name"),
            desc = row.String("desc"),
            active = row.Bool("active"),
            value = row.Int("value"),
            max = row.Int("max"),
        });
        ZuvanEventSystem.DispatchEvent(ClientEvents.AchievementUpdate);
    }

    protected override void OnStart()
    {
        // Without the claim it doesn't listen, so that no message is handled twice.
        if (!Singleton<ZuvanAchievements>.Claim(this))
            return;
        this.ListenToServer("zv.ACHIEVEMENTS_UPDATE", handleAchievementUpdate);
        this.ListenForLeavingWorld(() => achivments = []);
    }
}
