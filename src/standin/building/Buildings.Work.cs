/*
 * Advances building and repair work on every tick, and applies damage to pieces. Help gives
 * waiting work a helper, Repair starts work of its own, and OnTick passes whatever is running to
 * Advance until it is complete. A blow is checked with MayStrike and then dealt by Strike, which
 * adds up damage until the piece falls.
 */
namespace Vorlesk.StandIn;

// What takes time, and what blows do.
public sealed partial class Buildings
{
    const float ArmsReach = 5, HelpersReach = 10, RepairSeconds = 3;

    static readonly (int Item, int Count) repairCost = (BuildingGoods.Timber, 1);

    /// <summary>False, and the player is told why, when it cannot be struck from where the player stands.</summary>
    public bool MayStrike(Player player, Site site, float reach) =>
        !Rows[site.Piece.Template].IsAttackable ? player.Decline("You cannot attack that target")
        : IsNear(player, site, reach) || player.Decline("Target is too far away");

    /// <summary>
    /// Does not check range or kind; that is MayStrike's part. Without an ability the blow is
    /// physical, with power one.
    /// </summary>
    public void Strike(Player attacker, Site site, AbilityRow? ability = null, float strength = 1)
    {
        // The piece may have gone between the check and the blow.
        if (!site.Plot.Pieces.Contains(site.Piece))
            return;
        School school = ability?.School ?? School.Physical;
        // The cast drops the fraction, so a product of 0.75 would be nothing; the floor makes it
        // 1.
        int damage = Math.Max(1, (int)(World.Feature<Combat>().RollAttack(attacker, school) * (ability?.Power ?? 1) * strength));

        // An event without a target is about the object that its second and third values name.
        Props report = Combat.Event(
            "CombatDamage", attacker, null, damage, ability?.Id ?? -1, school: $"{school}".ToLowerInvariant());
        report["value2"] = site.Plot.Id;
        report["value3"] = $"{site.Piece.Id}";
        Tell(site.Plot, "combat_event", report);

        site.Piece.Damage += damage;
        // A fence with 200 health stands at 199 damage and falls at 200, without a refund.
        if (site.Piece.Damage < Rows[site.Piece.Template].Health)
            Describe(site);
        else
            Demolish(site, refunded: null, withItself: true);
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Plot plot in Land.Plots)
        {
            // Advance must not add or remove pieces while this loop walks them.
            foreach (Piece piece in plot.Pieces)
            {
                if (piece.Work is { IsRunning: true } work)
                    Advance(new(plot, piece), work, seconds);
            }
        }
    }

    static bool IsNear(Player player, Site site, float reach) =>
        !player.HasLeft && player.Scene.Name == site.Plot.Scene && player.DistanceTo(site.Position) <= reach;

    void Advance(Site site, Work work, float seconds)
    {
        // A helper who strays is let go. The time already worked is kept, but this tick adds none.
        if (work.Helper is { } helper && !IsNear(helper, site, HelpersReach))
        {
            work.Helper = null;
            helper.Send("build_task_interrupted", LandMessages.Naming(site.Plot, site.Piece));
            Describe(site);
        }
        else if ((work.Done += seconds) >= work.Needed)
        {
            site.Piece.Work = null;
            // Damage stays until the repair is complete, so blows in the meantime add to it and
            // can still bring the piece down.
            if (work.IsRepair)
                site.Piece.Damage = 0;
            Describe(site);

            // A description in place does not tell that it is complete.
            foreach (Player viewer in ViewersOf(site.Plot).Where(viewer => viewer.State<Inspector>().Inspected == site))
                SendDetails(viewer, site);
        }
    }

    void Help(Player player, Site site)
    {
        if (site.Piece.Work is not { NeedsHelp: true, Helper: null } work)
        {
            player.Decline("No help is needed there");
        }
        else if (IsNear(player, site, HelpersReach) || player.RefuseWithCode("TooFarAway"))
        {
            work.Helper = player;
            player.Send("start_build_task", LandMessages.Naming(site.Plot, site.Piece));
            Describe(site);
        }
    }

    /// <summary>
    /// Decline and RefuseWithCode tell the player and yield false, which is why they can stand
    /// inside conditions. One timber is the price whatever the damage, and it is taken at the
    /// start.
    /// </summary>
    void Repair(Player player, Site site)
    {
        if (site.Piece is not { Damage: > 0, Work: null })
        {
            player.Decline("That cannot be repaired now");
        }
        else if ((IsNear(player, site, HelpersReach) || player.RefuseWithCode("TooFarAway")) && Has(player, repairCost))
        {
            Bags.Take(player, repairCost);
            site.Piece.Work = new(RepairSeconds, IsRepair: true);
            Describe(site);
        }
    }
}
