namespace Vorlesk.StandIn;

public enum MatchPhase
{
    Loading,
    Countdown,
    Fought,
    Over,
}

/// <summary>One in a match, with their statistics and the place that they were called from.</summary>
public sealed class ArenaFighter(WorldObject body, int team, int seat)
{
    const float PenDistance = 15, StationDistance = 7, Spacing = 1.6f;

    public WorldObject Body { get; } = body;

    public int Team { get; } = team;

    public Vector3 CameFrom { get; } = body.Scene == WorldScene.Valley ? body.Position : WorldScene.Valley.Arrival;

    /// <summary>What it rode before the match.</summary>
    public string Mount { get; } = body.Properties.String("mount", "");

    /// <summary>By the names that the client knows.</summary>
    public Dictionary<string, int> Statistics { get; } = [];

    /// <summary>Its place behind the gate.</summary>
    public Vector3 Pen => At(PenDistance);

    /// <summary>Its place inside the ring, straight out of the gate.</summary>
    public Vector3 Station => At(StationDistance);

    public Quaternion Facing => Quaternion.Looking(Station - Pen);

    Vector3 At(float distance) => new(-seat * Spacing, 0, Team == 0 ? -distance : distance);
}

/// <summary>The teams and the scores of one player's match. The player's team is the first.</summary>
public sealed class ArenaMatch(ArenaRow arena, Player player, IEnumerable<WorldObject> partners, IEnumerable<WorldObject> rivals)
{
    const int PointsForKill = 10;

    /// <summary>The blows of a make-believe player that fell a real one, and another make-believe one.</summary>
    const int BlowsToFellPlayer = 10, BlowsToFellOther = 9;

    static readonly string[] teamNames = ["Blue team", "Red team"];
    static readonly string[] setUpStatistics = ["Score", "Kills", "Deaths", "DamageTaken", "DamageDealt"];

    readonly int[] scores = new int[teamNames.Length];

    public Player Player { get; } = player;

    public List<ArenaFighter> Fighters { get; } =
    [
        .. partners.Prepend(player).Select((body, seat) => new ArenaFighter(body, team: 0, seat)),
        .. rivals.Select((body, seat) => new ArenaFighter(body, team: 1, seat)),
    ];

    public IEnumerable<ArenaFighter> MakeBelievers => Fighters.Skip(1);

    public MatchPhase Phase { get; set; }

    public bool IsDecided => scores.Max() >= arena.Goal;

    /// <summary>How far the player's team is ahead.</summary>
    public int Lead => scores[0] - scores[1];

    /// <summary>The player's team first.</summary>
    public string Score => $"{scores[0]} : {scores[1]}";

    public ArenaFighter? FighterOf(WorldObject body) => Fighters.Find(fighter => fighter.Body == body);

    public bool AreFoes(WorldObject one, WorldObject other) =>
        Phase == MatchPhase.Fought && FighterOf(one)?.Team + FighterOf(other)?.Team == 1;

    /// <summary>
    /// Counts a blow, and gives its damage with the difference in levels taken out: to the player, everyone is as tough as
    /// someone of the player's own level.
    /// </summary>
    public int Weigh(WorldObject attacker, WorldObject target, int damage)
    {
        int health = target.Stat(Stats.HealthMax);
        if (attacker == Player)
            damage = damage * health / (75 + 35 * Player.Stat(Stats.Level));
        else
            damage = health / (target == Player ? BlowsToFellPlayer : BlowsToFellOther);
        int taken = Math.Min(damage, target.Stat(Stats.Health));
        Count(attacker, "damageDealt", taken);
        Count(target, "damageTaken", taken);
        return damage;
    }

    public void CountKill(WorldObject killer, ArenaFighter victim)
    {
        int team = 1 - victim.Team;
        Count(victim.Body, "death", 1);
        Count(killer, "kill", 1);
        Count(killer, "score", PointsForKill);
        Player.Send("Arena_teamstat_update", new() { ["team"] = team, ["score"] = ++scores[team] });
    }

    public Props SetUpMessage() => new Props().SetList("numTeams", teamNames, (setUp, team, name) =>
    {
        setUp[$"teamGoal{team}"] = arena.Goal;
        setUp[$"teamScore{team}"] = 0;
        setUp[$"teamName{team}"] = name;
        setUp.SetList($"teamSize{team}", Fighters.Where(fighter => fighter.Team == team), (_, seat, fighter) =>
        {
            setUp[$"team{team}OID{seat}"] = OID.fromLong(fighter.Body.Oid);
            setUp[$"team{team}Name{seat}"] = fighter.Body.Name;
            Array.ForEach(setUpStatistics, statistic => setUp[$"team{team}{statistic}{seat}"] = 0);
        });
    });

    void Count(WorldObject body, string statistic, int amount)
    {
        if (FighterOf(body) is not { } fighter)
            return;
        fighter.Statistics[statistic] = fighter.Statistics.GetValueOrDefault(statistic) + amount;
        Player.Send("Arena_stat_update", new()
        {
            ["stat"] = statistic,
            ["player"] = OID.fromLong(body.Oid),
            ["team"] = fighter.Team,
            ["score"] = fighter.Statistics[statistic],
        });
    }
}
