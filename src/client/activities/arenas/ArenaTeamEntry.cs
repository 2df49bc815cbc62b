/*
 * Holds the teams and players of a match as plain data: a team lists its players, and a player's
 * statistics change one at a time through Set, which picks the field by the server's name.
 */
namespace Zuvan;

/// <summary>One team of a match.</summary>
public sealed class ArenaTeamEntry
{
    public int goal = -1, score;
    public string teamName = "";
    public List<ArenaTeamPlayerEntry> players = [];
}

public sealed class ArenaTeamPlayerEntry
{
    public OID? playerOid;
    public string playerName = "";
    public int score, kills, deaths, damageTaken, damageDealt;

    /// <summary>By the server's name for the statistic. An unknown one sets nothing.</summary>
    public void Set(string stat, int value)
    {
        // The value replaces the old total and isn't added to it: kills at 3, then Set("kill", 5),
        // gives 5.
        switch (stat)
        {
            case "score":
                score = value;
                break;
            case "kill":
                kills = value;
                break;
            case "death":
                deaths = value;
                break;
            case "damageTaken":
                damageTaken = value;
                break;
            case "damageDealt":
                damageDealt = value;
                break;
        }
    }
}
