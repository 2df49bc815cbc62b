/*
 * Holds what the server says about arenas: the list to choose from, and the teams and scores of
 * the player's match. Each message has its own handler, registered in OnStart. Those that read
 * data go through Handle, which raises an event for the windows only if the reading succeeded. A
 * match begins with the set-up message, which fills the teams that later score updates look up by
 * index, and ends with arena_end.
 */
namespace Zuvan;

/// <summary>The arenas on offer, and the teams of the player's match.</summary>
public sealed class Arena : Component
{
    /// <summary>
    /// An index into ArenaEntries that may point outside it, so read it through
    /// GetSelectedArenaEntry.
    /// </summary>
    int arenaSelectedIndex;

    public static Arena? Instance => Singleton<Arena>.Instance;

    public IReadOnlyList<ArenaEntry> ArenaEntries { get; private set; } = [];

    /// <summary>They outlast their match, for its final scores.</summary>
    public IReadOnlyList<ArenaTeamEntry> ArenaTeamEntries { get; private set; } = [];

    /// <summary>From a match's set-up to its end.</summary>
    public bool InArena { get; private set; }

    /// <summary>
    /// Null for -1, and also when a newer list has become too short: index 3 finds nothing among
    /// three arenas.
    /// </summary>
    public ArenaEntry? GetSelectedArenaEntry() => ArenaEntries.ElementAtOrDefault(arenaSelectedIndex);

    /// <summary>-1 selects none.</summary>
    public void ArenaEntrySelected(int pos)
    {
        arenaSelectedIndex = pos;
        // The list itself is unchanged, but its listeners must draw the new selection.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ArenaListUpdate);
    }

    public void _HandleArenaList(Props props) => Handle(nameof(_HandleArenaList), ClientEvents.ArenaListUpdate, () =>
    {
        ArenaEntries = props.Rows("numArena", "arena*#").ReadEach(row => ReadArena(props, row));
        // A new list shows the outcome of joining or leaving a queue, so it ends the wait for all
        // three commands.
        NetworkAPI.EndWait("arena.joinQueue", "arena.groupJoinQueue", "arena.leaveQueue");
    });

    public void _HandleArenaSetup(Props props)
    {
        // Set outside the guarded reading, so the player counts as in the arena even if the teams
        // can't be read.
        InArena = true;
        Handle(nameof(_HandleArenaSetup), ClientEvents.ArenaScoreSetup, () =>
            ArenaTeamEntries = props.Rows("numTeams", "team*#").ConvertAll(row => ReadTeam(props, row)));
    }

    /// <summary>
    /// Finds the player by object id within the named team and sets the one statistic that the
    /// message names. If nobody matches, nothing changes, yet the event is still raised.
    /// </summary>
    public void _HandleArenaStatUpdate(Props props) => Handle(nameof(_HandleArenaStatUpdate), ClientEvents.ArenaScoreUpdate, () =>
    {
        string stat = props.String("stat");
        OID oid = props.Oid("player");
        int value = props.Int("score");
        foreach (ArenaTeamPlayerEntry player in TeamOf(props).players.Where(player => oid.Equals(player.playerOid)))
            player.Set(stat, value);
    });

    public void _HandleArenaTeamStatUpdate(Props props) => Handle(nameof(_HandleArenaTeamStatUpdate),
        ClientEvents.ArenaScoreUpdate, () => TeamOf(props).score = props.Int("score"), MessageGuard.WithTrace(""));

    /// <summary>
    /// The teams stay as they are until the next set-up or until the player leaves the world.
    /// </summary>
    public void HandleArenaEndMessage(Props props) => InArena = false;

    protected override void OnStart()
    {
        if (!Singleton<Arena>.Claim(this))
            return;
        this.ListenToServer("Arena_List", _HandleArenaList);
        this.ListenToServer("Arena_stat_update", _HandleArenaStatUpdate);
        this.ListenToServer("Arena_teamstat_update", _HandleArenaTeamStatUpdate);
        this.ListenToServer("arena_setup", _HandleArenaSetup);
        this.ListenToServer("arena_end", HandleArenaEndMessage);
        this.ListenForLeavingWorld(Forget);
    }

    /// <summary>
    /// Runs a reader under MessageGuard, so that a bad message is reported and not thrown at the
    /// caller. The news goes out only after a full run, and describe replaces the default wording
    /// of the error.
    /// </summary>
    static void Handle(string handler, string news, Action read, Func<Exception, string>? describe = null)
    {
        ZuvanLogger.LogDebugMessage($"Arena.{handler} Start");
        if (MessageGuard.Run(describe ?? (fault => $"Arena.{handler} Exeption {fault.Message}"), read))
            ZuvanEventSystem.DispatchEvent(news);
        ZuvanLogger.LogDebugMessage($"Arena.{handler} End");
    }

    /// <summary>
    /// It needs the whole message besides the row because the team sizes are a list of their own,
    /// with the count under the row's NumTeams key and the elements under its TeamSize key plus an
    /// underscore.
    /// </summary>
    static ArenaEntry ReadArena(Props props, MessageRow row) => new()
    {
        ArenaName = row.String("Name"),
        ArenaId = row.Int("Temp"),
        ArenaType = row.Int("Type"),
        ReqLeval = row.Int("Level"),
        MaxLeval = row.Int("MaxLevel"),
        ArenaLenght = row.Int("Lenght"),
        Description = row.String("Desc"),
        ArenaQueued = row.Bool("Queued"),
        StartHour = row.Int("StartHour"),
        EndHour = row.Int("EndHour"),
        teamSize = props.List<int>(row.Key("NumTeams"), $"{row.Key("TeamSize")}_"),
        StartMin = row.Int("StartMin"),
        EndMin = row.Int("EndMin"),
    };

    /// <summary>
    /// Players are rows nested within a team's row. For the team with index 1 their pattern is
    /// team1*#, and their number comes from that team's Size.
    /// </summary>
    static ArenaTeamEntry ReadTeam(Props props, MessageRow team) => new()
    {
        goal = team.Int("Goal"),
        score = team.Int("Score"),
        teamName = team.String("Name"),
        players = props.Rows(team.Key("Size"), $"team{team.Index}*#").ConvertAll(player => new ArenaTeamPlayerEntry
        {
            playerOid = player.Oid("OID"),
            playerName = player.String("Name"),
            score = player.Int("Score"),
            kills = player.Int("Kills"),
            deaths = player.Int("Deaths"),
            damageTaken = player.Int("DamageTaken"),
            damageDealt = player.Int("DamageDealt"),
        }),
    };

    /// <summary>
    /// An index outside the known teams, as when no set-up has come yet, throws. Handle's guard
    /// catches that, and no score event is raised.
    /// </summary>
    ArenaTeamEntry TeamOf(Props props) => ArenaTeamEntries.ElementAtOrDefault(props.Int("team"))
        ?? throw new PropertyException("team", "names no team of the match");

    /// <summary>
    /// Unlike the end of a match this drops the teams too, so nothing carries over to the next stay
    /// in the world.
    /// </summary>
    void Forget()
    {
        arenaSelectedIndex = 0;
        ArenaEntries = [];
        ArenaTeamEntries = [];
        InArena = false;
    }
}
