/*
 * Runs each duel from challenge to end. Challenge lists it, Accept starts the countdown, and
 * CountDown calls itself each second until the fight is on. A duel then ends through Defeat, which
 * names a winner, or through End alone, when it is declined or its time runs out. The list holds
 * unanswered challenges as well as fights, so the flags IsAccepted and IsFought tell the stages
 * apart. OnTick enforces the time limits and the bounds.
 */
namespace Vorlesk.StandIn;

/// <summary>Duels, which end at the last point of health. The people who only pose as players accept every challenge.</summary>
public sealed class Duels : CombatFeature
{
    const int Countdown = 3;
    const double AnswerSeconds = 30, FightSeconds = 120, StraySeconds = 10;
    const float Radius = 25;

    readonly List<Duel> duels = [];

    public Signal<Player> Won { get; } = new();

    /// <summary>
    /// True from the challenge on, even before it is answered, whereas AreFighting waits for the
    /// countdown to end.
    /// </summary>
    public bool Involves(WorldObject side) => DuelOf(side) is not null;

    public bool AreFighting(WorldObject one, WorldObject other) =>
        DuelOf(one) is { IsFought: true } duel && duel.OpponentOf(one) == other;

    /// <summary>Asks a player, or is taken up at once by anyone else.</summary>
    public void Challenge(WorldObject challenger, WorldObject challenged)
    {
        // Neither side may be in a duel already, because DuelOf returns only the first that it
        // finds; "/duel" checks this beforehand. EndsAt is at first the time limit for an answer.
        var duel = new Duel(challenger, challenged) { EndsAt = World.Now + AnswerSeconds };
        // The duel must be listed before Accept, whose countdown stops at once for a duel that is
        // not in the list.
        duels.Add(duel);
        if (challenged is Player player)
            player.Send("Duel_Challenge", new() { ["challenger"] = challenger.Name });
        else
            Accept(duel);
    }

    /// <summary>Ends the loser's duel, if there is one.</summary>
    public void Defeat(WorldObject loser)
    {
        if (DuelOf(loser) is not { } duel)
            return;
        // Ending comes first, so that the duel is off the list before anybody hears of the result.
        // IsFought keeps its value, and a duel broken off before the fight has no loser or winner.
        End(duel);
        if (!duel.IsFought)
            return;
        Tell(loser, "DuelDefeat", data: loser.Name);
        foreach (Player witness in World.Players.Where(player => player.Scene == duel.Scene))
            Tell(witness, "DuelVictory", data: $"{duel.OpponentOf(loser).Name},{loser.Name}");
        if (duel.OpponentOf(loser) is Player winner)
            Won.Raise(winner);
    }

    protected internal override void SetUp()
    {
        OnCommand("/duel", (player, command) =>
        {
            // The order decides which reason the player hears, as only the first that applies is
            // given.
            if (World.Find(command.Target) is not { Type: ObjectNodeType.User } other || other == player || other.IsDead)
                player.Decline("You can only duel another player");
            else if (player.IsDead)
                player.RefuseWithCode("ErrorDead");
            else if (Involves(player) || Involves(other))
                player.Decline("One of you is already in a duel");
            else if (player.DistanceTo(other.Position) > Radius)
                player.Decline("Target is too far away");
            else
                Challenge(player, other);
        });
        OnCommand("/duelAccept", (player, _) => Answer(player, Accept));
        OnCommand("/duelDecline", (player, _) => Answer(player, End));
    }

    /// <summary>
    /// Leaving during the fight counts as a defeat, so the opponent wins. Before that, it only
    /// withdraws the duel.
    /// </summary>
    protected internal override void OnLeaving(Player player) => Defeat(player);

    protected internal override void OnTick(float seconds)
    {
        // Goes through a copy, because End and Defeat take duels off the list.
        foreach (Duel duel in duels.ToList())
        {
            // A fight that outlasts its time ends without a winner.
            if (World.Now > duel.EndsAt)
                End(duel);
            else if (duel.IsFought && Array.Find(duel.Sides, side => HasFled(duel, side)) is { } deserter)
                Defeat(deserter);
        }
    }

    static void Tell(WorldObject side, string code, int value = 0, string data = "") =>
        (side as Player)?.SendCode("general_event", code, value, data);

    /// <summary>One who only poses as a player shows as an enemy for as long as the fight lasts.</summary>
    internal static void ShowAsEnemy(WorldObject side, bool enemy)
    {
        if (side is not Player)
            side.Set(new Props { [Stats.Attackable] = enemy, ["reaction"] = enemy ? -1 : 1, ["targetType"] = enemy ? -1 : 1 });
    }

    Duel? DuelOf(WorldObject side) => duels.Find(duel => duel.Sides.Contains(side));

    void Answer(Player player, Action<Duel> answer)
    {
        // Only the one who was challenged can answer, and only once: after acceptance,
        // "/duelDecline" finds nothing and cannot end the fight.
        if (duels.Find(duel => duel.Challenged == player && !duel.IsAccepted) is { } duel)
            answer(duel);
    }

    void Accept(Duel duel)
    {
        duel.IsAccepted = true;
        // The limit now covers countdown and fight: a duel accepted at 100 ends at 223 at the
        // latest, give or take a tick.
        duel.EndsAt = World.Now + Countdown + FightSeconds;
        foreach (WorldObject side in duel.Sides.Where(side => side is not Player))
        {
            Vector3 towardsOpponent = (duel.OpponentOf(side).Position - side.Position) with { Y = 0 };
            side.Place(side.Position, Quaternion.Looking(towardsOpponent));
        }

        CountDown(duel, Countdown);
    }

    void CountDown(Duel duel, int left)
    {
        // The duel may have ended while the timer ran, as when a player left. Without this check
        // the fight would begin all the same.
        if (!duels.Contains(duel))
            return;
        // Runs with 3, 2, 1 and 0, so the fight begins three seconds after acceptance. The flag is
        // set before anyone is provoked, so that AreFighting already holds.
        duel.IsFought = left == 0;
        foreach (WorldObject side in duel.Sides)
        {
            Tell(side, duel.IsFought ? "DuelStart" : "DuelCountdown", left);
            if (duel.IsFought && side is not Player)
            {
                ShowAsEnemy(side, true);
                Creatures.Provoke(side, duel.OpponentOf(side));
            }
        }

        if (!duel.IsFought)
            World.After(1, () => CountDown(duel, left - 1));
    }

    bool HasFled(Duel duel, WorldObject side)
    {
        if (side.IsWithin(Radius, duel.Scene, duel.Center))
        {
            // Coming back forgets the time of straying, so the next time out has its full ten
            // seconds. Remove is true only for someone who was out, which keeps the message to
            // one.
            if (duel.StrayedAt.Remove(side))
                Tell(side, "DuelNotOutOfBounds");
            return false;
        }

        // TryAdd keeps the first time, so later ticks neither restart the clock nor repeat the
        // warning. Someone who strays at 100 loses on the first tick after 110.
        if (duel.StrayedAt.TryAdd(side, World.Now))
            Tell(side, "DuelOutOfBounds");
        return World.Now > duel.StrayedAt[side] + StraySeconds;
    }

    void End(Duel duel)
    {
        duels.Remove(duel);
        if (!duel.IsAccepted)
            (duel.Challenged as Player)?.Send("Duel_Challenge_End");
        // Enmity begins only with the fight, so before it there is nothing to undo.
        if (!duel.IsFought)
            return;
        foreach (WorldObject side in duel.Sides)
        {
            Auras.Cleanse(side);
            ShowAsEnemy(side, false);
            // Does nothing for players, who have no mind in Creatures. Anyone else runs home and
            // is whole again there.
            Creatures.CallOff(side);
        }
    }

    sealed class Duel(WorldObject challenger, WorldObject challenged)
    {
        public WorldObject[] Sides { get; } = [challenger, challenged];
        public WorldScene Scene { get; } = challenger.Scene;
        /// <summary>
        /// Fixed at the challenge and not moved on acceptance. Two who stand 20 apart each begin 10
        /// from it.
        /// </summary>
        public Vector3 Center { get; } = (challenger.Position + challenged.Position) / 2;
        public Dictionary<WorldObject, double> StrayedAt { get; } = [];
        public bool IsAccepted { get; set; }
        public bool IsFought { get; set; }
        public double EndsAt { get; set; }

        public WorldObject Challenged => Sides[1];

        /// <summary>
        /// Expects one of the two sides: for anybody else it returns the challenger.
        /// </summary>
        public WorldObject OpponentOf(WorldObject side) => side == Sides[0] ? Sides[1] : Sides[0];
    }
}
