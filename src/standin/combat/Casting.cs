/*
 * Takes an ability from the request to its release. Commands come in through Request and items
 * through Use, and both go to Begin, which refuses, releases at once, or starts a Work for a cast
 * or charge. The tick then breaks that Work off or finishes it, and Finish checks range, target
 * and cost again before Release. Only Release takes the cost and starts cooldowns, so a broken
 * cast costs nothing. Each player's Caster state holds the one Work under way and the times at
 * which cooldowns end.
 */
namespace Vorlesk.StandIn;

/// <summary>A player's use of an ability: the checks, the time that it takes, its cost and its cooldown.</summary>
public sealed partial class Casting : CombatFeature
{
    const float GlobalSeconds = 0.8f;

    /// <summary>The client's idea of a place or a time is a little behind.</summary>
    const float RangeSlack = 1, CooldownSlack = 0.1f;

    /// <summary>The cooldown that all abilities share.</summary>
    const string GlobalCooldown = "GLOBAL";

    /// <summary>Walking further than this breaks a cast.</summary>
    const float CastLeash = 1;

    /// <summary>Uses an ability on the player's own behalf, as an item does, known or not. False when it is refused.</summary>
    public bool Use(Player player, int ability) => Begin(new(player, AbilityRows[ability], player));

    /// <summary>
    /// Bodies that aren't players have no Work here, so they never count as busy.
    /// </summary>
    public static bool IsBusy(WorldObject body) => body is Player && body.State<Caster>().Work is not null;

    /// <summary>Breaks off a cast or a charge at no cost.</summary>
    public static void Interrupt(Player player)
    {
        if (player.State<Caster>().Work is not { } work)
            return;
        EndWork(work);
        // A charge gets its powerUpEnd from EndWork instead of this report.
        if (!work.Use.IsCharged)
            Combat.Report("CastingCancelled", player, player, ability: work.Use.Ability.Id);
    }

    /// <summary>For a plain attack: a charge flies at once, and a cast is broken off.</summary>
    public void MakeRoom(Player player)
    {
        // Finish checks the charge again, so it can still be refused, for instance when the target
        // has gone out of range.
        if (player.State<Caster>().Work is { Use.IsCharged: true } charge)
            Finish(charge);
        else
            Interrupt(player);
    }

    protected internal override void SetUp()
    {
        // pointAt is how many of the command's numbers come before the three coordinates.
        OnCommand("/ability", (player, command) => Request(player, command, pointAt: 3));
        OnCommand("/abilityloc", (player, command) => Request(player, command, pointAt: 1));
        OnExtension("combat.DODGE", (player, _) => Dodge(player));
        OnExtension("zv.DODGE_REQ", (player, _) => Dodge(player));
        OnExtension("combat.ABILITY_VECTOR", (player, aim) =>
        {
            // The aim can change until the Work ends, and Release uses the last one. Without a
            // Work there is nothing to aim, and the message is dropped.
            if (player.State<Caster>().Work is { } work)
                work.Use.Point = aim.Vector("v");
        });
        OnExtension("inventory.DRAW_WEAPON", (player, request) =>
        {
            bool draw = request.Bool("draw");
            player.Set("weaponIsDrawn", draw);
            Visuals.Play(draw ? Visuals.Draw : Visuals.Sheathe, player, player);
        });
    }

    protected internal override void OnEntered(Player player) =>
        player.Send("combatSettings", new() { ["DevMode"] = player.IsAdmin, ["dodge"] = AbilityIds.Dodge });

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
        {
            if (player.State<Caster>().Work is not { } work)
                continue;
            // Measured in a straight line from where the cast began, so pacing about within the
            // leash is fine. Charges and abilities that cast in run are exempt.
            bool walkedOff = !work.Use.IsCharged && !work.Use.Ability.CastsInRun && player.DistanceTo(work.Place) > CastLeash;
            // Tested before the end time, so a cast whose target falls on its last tick is broken
            // off and not paid for.
            if (walkedOff || !IsStanding(work.Use.Target))
                Interrupt(player);
            else if (World.Now >= work.EndsAt)
                Finish(work);
        }
    }

    void Request(Player player, Command command, int pointAt)
    {
        // Only commands ask Training; Use skips this check, as an item may carry an ability that
        // the player hasn't learned.
        if (command.FirstNumber is not { } id || AbilityRows.Find(id) is not { } ability
            || !World.Feature<Training>().MayUse(player, id))
        {
            player.Decline("You do not know that ability");
        }
        else if (player.State<Caster>().Work is { Use.IsCharged: true } charge && charge.Use.Ability == ability)
        {
            // The same command again releases a charge.
            Finish(charge);
        }
        else
        {
            Vector3? point = PointIn(command, pointAt);
            // A building isn't a WorldObject target, so the player fills that place and Building
            // decides. Words that name no building lead to the usual search for a target.
            AbilityUse use = ability.Deed == Deed.Harm && BuildingIn(command.Words) is { } site
                ? new(player, ability, player) { Building = site, Point = site.Position + Vector3.Up * ChestHeight }
                : new(player, ability, TargetOf(player, ability, command.Target, point)) { Point = point };
            // A refused charge never had a Work, so EndWork can't send this for it.
            if (!Begin(use) && use.IsCharged)
                player.Send("powerUpEnd");
        }
    }

    void Dodge(Player player)
    {
        // The cooldown is checked before the interruption, so a dodge that comes too early doesn't
        // spoil a running cast.
        if (player.IsDead || IsCoolingDown(player, AbilityRows[AbilityIds.Dodge]))
            return;
        Interrupt(player);
        Use(player, AbilityIds.Dodge);
    }

    /// <summary>
    /// The second and third words must both be whole numbers: 12 and 7 look up object 7 on claim
    /// 12. Anything else gives null.
    /// </summary>
    Site? BuildingIn(string[] words) =>
        words is [_, var claim, var built, ..] && int.TryParse(claim, out int claimId) && int.TryParse(built, out int objectId)
            ? World.Feature<Buildings>().Find(claimId, objectId)
            : null;

    /// <summary>
    /// Exactly three numbers must remain after those skipped, or there is no point. One sum tests
    /// all three, since a NaN or an infinity in any of them makes it not finite.
    /// </summary>
    static Vector3? PointIn(Command command, int first) =>
        command.Decimals.Skip(first).ToArray() is [var x, var y, var z] && float.IsFinite(x + y + z) ? new(x, y, z) : null;

    /// <summary>
    /// A player who aims names a point instead of a target; one who names no one alive gets an attacker, or else whoever is
    /// ahead.
    /// </summary>
    WorldObject TargetOf(Player player, AbilityRow ability, long named, Vector3? point)
    {
        const float aimSlack = 3;
        // Whatever doesn't strike a single target has the player as its Target, which also puts
        // the range check at distance zero.
        if (ability.Deed != Deed.Harm)
            return player;
        // A living target is taken as named, even one that may not be harmed; IsPossible then
        // refuses it with a message.
        if (World.Find(named) is { IsDead: false } target && target != player)
            return target;
        // The nearest foe within 3 of the point is taken. If there is none, the player is
        // returned, which IsPossible reports as having no target.
        if (point is { } aim)
            return Combat.FoesAround(player, aim, aimSlack).FirstOrDefault() ?? player;
        List<WorldObject> foes = Combat.FoesAround(player, player.Position, ability.Range);
        // The list is sorted by distance, so this finds the nearest foe that is fighting the
        // player, then the nearest one ahead.
        return foes.Find(each => Creatures.FoeOf(each) == player) ?? foes.Find(each => Combos.IsAhead(player, each)) ?? player;
    }

    /// <summary>
    /// True means that the ability was released or its cast begun, not that it struck. Nothing is
    /// paid or changed on a refusal.
    /// </summary>
    bool Begin(AbilityUse use)
    {
        Player player = use.Player;
        AbilityRow ability = use.Ability;
        if (player.IsDead)
            return player.RefuseWithCode("ErrorDead");
        if (IsCoolingDown(player, ability))
            return player.RefuseWithCode("cooldownNoEnd");
        // Quick abilities pass even while a cast or charge is running.
        if (player.State<Caster>().Work is not null && !ability.IsQuick)
            return player.Decline("You are busy with another ability");
        if (!IsPossible(use))
            return false;

        if (use.IsCharged || ability.CastTime > 0)
            StartWork(use);
        else
            Release(use);
        return true;
    }

    /// <summary>
    /// Runs at the start and, for a cast or charge, once more at its end, because the player, the
    /// target and the mana may all have changed in between.
    /// </summary>
    bool IsPossible(AbilityUse use)
    {
        Player player = use.Player;
        AbilityRow ability = use.Ability;
        if (use.Building is { } site && !World.Feature<Buildings>().MayStrike(player, site, ability.Range + RangeSlack))
            return false;
        if (ability.Deed == Deed.Harm && use.Building is null && !Combat.CanHarm(player, use.Target))
            return player.Decline(use.Target == player ? "You have no target" : "You cannot attack that target");
        // An area is measured to its aimed point, the rest to the target. For a building this is
        // the player's own position, as MayStrike has already been given the range.
        Vector3 aim = ability.Deed == Deed.HarmArea ? use.Point ?? player.Position : use.Target.Position;
        if (player.DistanceTo(aim) > ability.Range + RangeSlack)
            return player.Decline("Target is too far away");
        if (player.Stat(ability.CostStat) < ability.Cost)
            return player.Decline(ability.CostStat == Stats.Ammo ? "You have no arrow ready" : "Not enough mana");
        return true;
    }

    /// <summary>
    /// With stages at 1, 2 and 3 seconds, a charge that isn't let go is finished by the tick after
    /// 4. The player's place is kept for the leash.
    /// </summary>
    void StartWork(AbilityUse use)
    {
        Player player = use.Player;
        AbilityRow ability = use.Ability;

        // The client releases a full charge by itself, a moment before this runs out.
        float seconds = use.IsCharged ? ability.PowerUpStages[^1] + 1 : ability.CastTime;
        long visual = Visuals.Play(Visuals.Cast, player, use.Target, ability.Id, new() { ["length"] = seconds });
        player.State<Caster>().Work = new(use, World.Now, World.Now + seconds, player.Position, visual);
        if (use.IsCharged)
            player.Send("powerUp", new() { ["ability"] = ability.Id });
        else
            Combat.Report("CastingStarted", player, use.Target, (int)Milliseconds(seconds), ability.Id);
    }

    void Finish(Work work)
    {
        // Frees the player first, so that a refusal below doesn't leave a dead Work behind.
        EndWork(work);
        if (work.Use.IsCharged)
        {
            // Each stage reached adds half. The client lets go just short of the last.
            double held = World.Now - work.StartedAt + 2 * CooldownSlack;
            // With stages at 1, 2 and 3, letting go after 1.85 seconds counts as 2.05: two stages
            // are reached and strength goes from 1 to 2.
            work.Use.Strength += work.Use.Ability.PowerUpStages.Count(stage => held >= stage) / 2f;
        }

        if (IsPossible(work.Use))
            Release(work.Use);
    }

    /// <summary>
    /// Both ways out of a Work, Interrupt and Finish, pass through here, so the state, the visual
    /// and the client's charge bar end together.
    /// </summary>
    static void EndWork(Work work)
    {
        Player player = work.Use.Player;
        player.State<Caster>().Work = null;
        Visuals.Cancel(Visuals.Cast, player, work.Visual);
        if (work.Use.IsCharged)
            player.Send("powerUpEnd");
    }

    /// <summary>
    /// Cost and cooldowns come before Perform, so they hold whatever the deed goes on to do.
    /// </summary>
    void Release(AbilityUse use)
    {
        Player player = use.Player;
        AbilityRow ability = use.Ability;
        player.Change(ability.CostStat, player.Stat(ability.CostStat) - ability.Cost);
        if (ability.Cooldown > 0)
            StartCooldown(player, ability.CooldownName, ability.Cooldown);
        // An ability with a cast time waits for the shared cooldown but doesn't start it. A charge
        // without one starts it when let go.
        if (ability is { GlobalCooldown: true, CastTime: 0 })
            StartCooldown(player, GlobalCooldown, GlobalSeconds);
        if (!ability.IsQuick)
            World.Feature<Combos>().PutOff(player);
        Perform(use);
    }

    /// <summary>
    /// The later of the ability's own cooldown and the shared one counts, and a name never used
    /// reads as 0. If ready at 20, it is refused at 19.8 and allowed from 19.9 or so.
    /// </summary>
    bool IsCoolingDown(Player player, AbilityRow ability)
    {
        Dictionary<string, double> readyAt = player.State<Caster>().ReadyAt;
        double global = ability.GlobalCooldown ? readyAt.GetValueOrDefault(GlobalCooldown) : 0;
        return World.Now + CooldownSlack < Math.Max(readyAt.GetValueOrDefault(ability.CooldownName), global);
    }

    void StartCooldown(Player player, string name, float seconds)
    {
        // Kept by name, so abilities with the same CooldownName wait for each other.
        player.State<Caster>().ReadyAt[name] = World.Now + seconds;
        long length = Milliseconds(seconds);
        player.Send("cooldown", new() { ["CdType"] = name, ["CdLength"] = length, ["CdStart"] = length });
    }

    /// <param name="Target">The player, for an ability that needs no other.</param>
    sealed record AbilityUse(Player Player, AbilityRow Ability, WorldObject Target)
    {
        public Vector3? Point { get; set; }
        /// <summary>The claim object that it is aimed at, in place of a target.</summary>
        public Site? Building { get; init; }

        /// <summary>
        /// Only a charge raises this, in Finish; blows on a single target or a building are given
        /// it, area blows aren't.
        /// </summary>
        public float Strength { get; set; } = 1;
        /// <summary>
        /// A lone stage doesn't make a charge; such an ability is cast or released like the others.
        /// </summary>
        public bool IsCharged => Ability.PowerUpStages.Length > 1;
    }

    /// <summary>A cast or a charge under way.</summary>
    sealed record Work(AbilityUse Use, double StartedAt, double EndsAt, Vector3 Place, long Visual);

    /// <summary>
    /// Held per player. A null Work means free to begin, and ReadyAt holds World.Now times, not the
    /// seconds left.
    /// </summary>
    sealed class Caster
    {
        public Dictionary<string, double> ReadyAt { get; } = [];
        public Work? Work { get; set; }
    }
}
