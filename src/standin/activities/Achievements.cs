/*
 * Works out each player's achievements on demand from saved Feats and the current level, and
 * stores no list of what has been earned. SetUp subscribes to the kills, duels, arena wins and
 * level gains that other features announce. Count changes the saved figure first and then sends
 * the whole list, so the client sees the new progress. SetTitle accepts only the name of an earned
 * achievement, and OnJoining puts the saved title back on the player.
 */
namespace Vorlesk.StandIn;

/// <summary>What a character has done, as it is saved.</summary>
public sealed class Feats
{
    public int Kills { get; set; }
    public int DuelsWon { get; set; }
    public int ArenaWins { get; set; }
    /// <summary>
    /// Holds the achievement's name rather than its id; empty means that no title is borne.
    /// </summary>
    public string Title { get; set; } = "";
}

/// <summary>Counts kills, levels, duels and arena wins towards achievements, whose names can be borne as titles.</summary>
public sealed class Achievements : Feature
{
    /// <summary>
    /// The id with which a request takes the title off, so no achievement may use it.
    /// </summary>
    const int NoTitle = 0;

    /// <summary>
    /// The last argument reads the present progress. Newcomer's is a constant 1 against a target of
    /// 1, so everyone has earned it from the start.
    /// </summary>
    static readonly Achievement[] all =
    [
        new(150, "Newcomer", "Arrive in the valley.", 1, _ => 1),
        new(151, "Hunter", "Slay 10 creatures.", 10, player => player.Saved<Feats>().Kills),
        new(152, "Scourge of the Wilds", "Slay 100 creatures.", 100, player => player.Saved<Feats>().Kills),
        new(153, "Wayfarer", "Reach level 5.", 5, player => player.Stat(Stats.Level)),
        new(154, "Veteran", "Reach level 15.", 15, player => player.Stat(Stats.Level)),
        new(155, "Duellist", "Win 3 duels.", 3, player => player.Saved<Feats>().DuelsWon),
        new(156, "Gladiator", "Win a match in the arena.", 1, player => player.Saved<Feats>().ArenaWins),
        new(157, "Champion", "Win 10 matches in the arena.", 10, player => player.Saved<Feats>().ArenaWins),
    ];

    protected internal override void SetUp()
    {
        OnExtension("zv.GET_ACHIEVEMENTS", (player, _) => SendList(player));
        OnExtension("zv.SET_ACHIEVEMENTS_TITLE", SetTitle);
        World.Feature<Creatures>().Killed.Add(kill => Count(kill.Killer, feats => feats.Kills++));
        World.Feature<Duels>().Won.Add(winner => Count(winner, feats => feats.DuelsWon++));
        World.Feature<Arenas>().Won.Add(winner => Count(winner, feats => feats.ArenaWins++));
        // The level is read from the player's stats, so there is nothing to count here, only a
        // list to send again.
        World.Feature<Progression>().LevelGained.Add(SendList);
    }

    protected internal override void OnJoining(Player player) => player.Properties["title"] = player.Saved<Feats>().Title;

    static void Count(Player player, Action<Feats> count)
    {
        count(player.Saved<Feats>());
        SendList(player);
    }

    static void SendList(Player player) =>
        player.Send("zv.ACHIEVEMENTS_UPDATE", new Props().SetList("num", all, (list, i, each) =>
        {
            list[$"id{i}"] = each.Id;
            list[$"name{i}"] = each.Name;
            list[$"desc{i}"] = each.Description;
            list[$"active{i}"] = each.IsEarnedBy(player);
            // Capped at the target: 14 kills towards Hunter are sent as 10 of 10.
            list[$"value{i}"] = Math.Min(each.Progress(player), each.Target);
            list[$"max{i}"] = each.Target;
        }));

    static void SetTitle(Player player, Props request)
    {
        int id = request.Int("id");
        // The empty string for NoTitle is not null, so it passes the pattern and clears the title.
        // An unknown or unearned id yields null and is refused.
        if ((id == NoTitle ? "" : Array.Find(all, each => each.Id == id && each.IsEarnedBy(player))?.Name) is { } title)
            player.Set("title", player.Saved<Feats>().Title = title);
        else
            player.Refuse("You have not earned that title yet.");
    }

    sealed record Achievement(int Id, string Name, string Description, int Target, Func<Player, int> Progress)
    {
        public bool IsEarnedBy(Player player) => Progress(player) >= Target;
    }
}
