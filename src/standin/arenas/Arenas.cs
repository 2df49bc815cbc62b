/*
 * Takes a match through its phases: Loading, Countdown, Fought and Over. Begin moves the fighters
 * into the arena, the player's arrival there starts the countdown, and Start opens the fight,
 * which ends by score in OnKilled or by time. While it is fought, Think steers the make-believe
 * fighters. A finished match stays in the matches list until Disband, because the way home and the
 * fallen's return to their feet still depend on it. Timers go through After, which drops them once
 * the match has left that list.
 */
namespace Vorlesk.StandIn;

/// <summary>Runs matches: from the pens through the countdown and the fight, and back to the valley.</summary>
public sealed class Arenas : CombatFeature
{
    public const int CountdownSeconds = 10;

    const double FallenSeconds = 4, ThinkSeconds = 0.5;

    /// <summary>Slow enough that the gate is up before anyone reaches it.</summary>
    const float MarchSpeed = 1.6f;

    readonly List<ArenaMatch> matches = [];

    public Signal<Player> Won { get; } = new();

    public ArenaMatch? MatchOf(WorldObject body) => matches.Find(match => match.FighterOf(body) is not null);

    /// <summary>
    /// Expects people whom IsFree accepts, since MatchOf finds just the first match that holds a
    /// body.
    /// </summary>
    public void Begin(ArenaRow arena, Player player, IEnumerable<WorldObject> partners, IEnumerable<WorldObject> rivals)
    {
        // Made and listed before anyone moves: the player's arrival looks the match up, and the
        // moves overwrite the places and mounts that Disband later restores.
        var match = new ArenaMatch(arena, player, partners, rivals);
        matches.Add(match);
        ArenaFighter own = match.FighterOf(player)!;
        player.Rotation = own.Facing;
        player.Travel(WorldScene.Arena, own.Pen);
        foreach (ArenaFighter other in match.MakeBelievers)
        {
            other.Body.Rotation = other.Facing;
            Move(other.Body, WorldScene.Arena, other.Pen, mount: "");
        }
    }

    internal void OnKilled(ArenaMatch match, WorldObject victim, WorldObject killer)
    {
        ArenaFighter fallen = match.FighterOf(victim)!;
        if (victim is not Player)
            StandDown(victim);
        match.CountKill(killer, fallen);
        Talk.Inform(match.Player, $"{killer.Name} has felled {victim.Name}. The score is {match.Score}.");
        // Runs after a deciding kill as well, since Finish leaves the match listed.
        After(match, FallenSeconds, () => GetUp(fallen));
        if (match.IsDecided)
            Finish(match);
    }

    protected internal override void SetUp()
    {
        OnExtension("arena.leaveArena", (player, _) =>
        {
            if (!player.InScene || player.Scene != WorldScene.Arena)
                return;
            player.Send("arena_end");
            if (player.IsDead)
                World.Feature<Deaths>().Revive(player, share: 1);
            // WayHome reads the match, so this comes before Disband.
            player.Travel(WorldScene.Valley, WayHome(player));
            Disband(player);
        });
        // FindAll hands over a copy, so the list may change while the matches think.
        World.Every(ThinkSeconds, () => matches.FindAll(match => match.Phase == MatchPhase.Fought).ForEach(Think));
    }

    // A character that was saved in mid-match, before a crash, has no match to come back to.
    protected internal override void OnJoining(Player player) => PutInValley(player);

    protected internal override void OnLeaving(Player player)
    {
        PutInValley(player);
        Disband(player);
    }

    protected internal override void OnSceneEntered(Player player)
    {
        if (MatchOf(player) is not { } match)
            return;
        if (player.Scene != WorldScene.Arena)
        {
            player.Send("arena_end");
            Disband(player);
        }
        else if (match.Phase == MatchPhase.Loading)
        {
            // Set at once, so that entering the arena again does not start a second countdown.
            match.Phase = MatchPhase.Countdown;
            player.Send("arena_setup", match.SetUpMessage());
            player.Send("arena_countdown", new() { ["setupLength"] = CountdownSeconds * 1000 });
            Talk.Inform(player, "The gates rise when the timer runs out. F2 shows the scores.");
            After(match, CountdownSeconds, () => Start(match));
        }
    }

    static void Mend(WorldObject body) =>
        body.Change(new Props { [Stats.Health] = body.Stat(Stats.HealthMax), [Stats.Dead] = false, [Stats.InCombat] = false });

    static void ShowRivalsAsEnemies(ArenaMatch match, bool enemies)
    {
        foreach (ArenaFighter rival in match.Fighters.Where(fighter => fighter.Team != 0))
            Duels.ShowAsEnemy(rival.Body, enemies);
    }

    /// <summary>
    /// With no match to ask, as for a character restored from a save, this gives the valley's
    /// arrival point.
    /// </summary>
    Vector3 WayHome(Player player) => MatchOf(player)?.FighterOf(player)?.CameFrom ?? WorldScene.Valley.Arrival;

    /// <summary>For a player whose client is not to hear of it.</summary>
    void PutInValley(Player player)
    {
        if (player.Scene != WorldScene.Arena)
            return;
        player.Position = WayHome(player);
        player.Scene = WorldScene.Valley;
        player.Properties["world"] = WorldScene.Valley.Id;
    }

    /// <summary>Unless the match has been disbanded by then.</summary>
    void After(ArenaMatch match, double seconds, Action action) => World.After(seconds, () =>
    {
        if (matches.Contains(match))
            action();
    });

    void Start(ArenaMatch match)
    {
        match.Phase = MatchPhase.Fought;
        ShowRivalsAsEnemies(match, true);
        match.Player.Send("arena_started", new() { ["timeLeft"] = ArenaRow.MatchSeconds * 1000 });
        // Finish ignores this when the score has settled the match earlier.
        After(match, ArenaRow.MatchSeconds, () => Finish(match));
    }

    /// <summary>Whoever has nobody to fight marches out of the pen, and then goes for the nearest foe.</summary>
    void Think(ArenaMatch match)
    {
        foreach (ArenaFighter fighter in match.MakeBelievers)
        {
            WorldObject body = fighter.Body;
            if (body.IsDead || body.IsWalking || Creatures.FoeOf(body) is not null)
                continue;
            // Anyone back from a fall stands in the pen again, and so marches out afresh.
            if (body.Position.Near(fighter.Pen))
                body.Walk(MarchSpeed, fighter.Station);
            else if (Combat.FoesAround(body, body.Position, float.MaxValue) is [var nearest, ..])
                Creatures.Provoke(body, nearest);
        }
    }

    void GetUp(ArenaFighter fallen)
    {
        // Something else may have revived the fallen during the four seconds.
        if (!fallen.Body.IsDead)
            return;
        fallen.Body.Place(fallen.Pen, fallen.Facing);
        if (fallen.Body is Player player)
            World.Feature<Deaths>().Revive(player, share: 1);
        else
            Mend(fallen.Body);
    }

    /// <summary>
    /// Reached by score and by timer; whichever comes second finds the phase Over and does nothing.
    /// </summary>
    void Finish(ArenaMatch match)
    {
        if (match.Phase == MatchPhase.Over)
            return;
        CallOff(match);
        match.Player.Send("arena_end");
        Talk.Inform(match.Player, match.Lead switch
        {
            > 0 => "Your team has won the match.",
            < 0 => "Your team has lost the match.",
            _ => "The match is a draw.",
        });
        if (match.Lead > 0)
            Won.Raise(match.Player);
    }

    /// <summary>
    /// Runs twice for a match that is finished and then left, so each step must bear repeating.
    /// </summary>
    void CallOff(ArenaMatch match)
    {
        match.Phase = MatchPhase.Over;
        ShowRivalsAsEnemies(match, false);
        match.Fighters.ForEach(fighter => Auras.Cleanse(fighter.Body));
        foreach (ArenaFighter other in match.MakeBelievers)
            StandDown(other.Body);
    }

    void StandDown(WorldObject body)
    {
        Creatures.Forget(body);
        body.Stop();
        body.Change(Stats.InCombat, false);
    }

    /// <summary>
    /// Does nothing without a match. Once off the list, the match has no live timers and no longer
    /// keeps its fighters out of the queues.
    /// </summary>
    void Disband(Player player)
    {
        if (MatchOf(player) is not { } match)
            return;
        CallOff(match);
        matches.Remove(match);
        foreach (ArenaFighter other in match.MakeBelievers)
            Move(other.Body, WorldScene.Valley, other.CameFrom, other.Mount);
    }

    /// <summary>
    /// The body leaves the world before its scene and place change, and is spawned with the new
    /// ones. It arrives in full health and without a foe, both on the way in and on the way home.
    /// </summary>
    void Move(WorldObject body, WorldScene scene, Vector3 position, string mount)
    {
        World.Remove(body);
        StandDown(body);
        Mend(body);
        body.Scene = scene;
        body.Position = position;
        body.Properties["mount"] = mount;
        World.Spawn(body);
    }
}
