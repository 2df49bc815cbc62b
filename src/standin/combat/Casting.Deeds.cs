/*
 * Carries out an ability once its cost is paid and its cooldowns run. Perform shows the visual and
 * then branches on the deed. Harm is put off with World.After until the missile or swing arrives,
 * while healing, effects, pets, traps and dodges take place at once. Because of that delay, Combat
 * checks again at the moment of impact whether the blow may still land.
 */
namespace Vorlesk.StandIn;

public sealed partial class Casting
{
    const float ChestHeight = 1, AreaFallTime = 0.5f, MoveSeconds = 0.6f;

    /// <summary>An ability has struck all within a radius of a point.</summary>
    public Signal<(Player Caster, Vector3 Center, float Radius)> AreaStruck { get; } = new();

    void Perform(AbilityUse use)
    {
        Player player = use.Player;
        AbilityRow ability = use.Ability;

        // The old shield's bubble goes only when that shield is ended.
        if (ability.Visual == Visuals.Barrier)
            Auras.Remove(player, ability.Leaves);
        Show(use);
        switch (ability.Deed)
        {
            // Must stand before the plain case: a use aimed at a building has the player as its
            // Target, so the other case would strike at the caster.
            case Deed.Harm when use.Building is { } site:
                Combat.Alert(player);
                World.After(TimeToHit(use), () => World.Feature<Buildings>().Strike(player, site, ability, use.Strength));
                break;
            case Deed.Harm:
                Combat.Alert(player);
                // The delay is fixed at launch, so a target that moves doesn't change it. Strike
                // does nothing if either side has fallen by then.
                World.After(TimeToHit(use), () => Combat.Strike(player, use.Target, ability, use.Strength));
                break;
            case Deed.HarmAround:
                StrikeArea(use, player.Position, Visuals.SwingTime);
                break;
            case Deed.HarmArea:
                StrikeArea(use, use.Point ?? player.Position, AreaFallTime);
                break;
            case Deed.Heal:
                // Power is a share of full health here, cut to a whole number: 0.25 of 400 heals
                // 100.
                int healed = (int)(player.Stat(Stats.HealthMax) * ability.Power);
                Combat.Restore(player, player, Stats.Health, Stats.HealthMax, healed);
                break;
            // Comes before the shared case below, so using a toggle that is on ends it, and using
            // it again starts it.
            case Deed.Toggle when Auras.Has(player, ability.Leaves):
                Auras.Remove(player, ability.Leaves);
                break;
            case Deed.Bless or Deed.Toggle:
                Auras.Apply(player, ability.Leaves, player);
                break;
            case Deed.Summon:
                Pets.Summon(player);
                break;
            case Deed.SetTrap:
                World.Feature<Traps>().Set(player, ability);
                break;
            case Deed.Move:
                // Strikes that land in this time miss, but pulses still hurt, since they go
                // straight to Combat.Damage.
                Combat.Dodge(player, MoveSeconds);
                break;
        }
    }

    void Show(AbilityUse use)
    {
        if (use.Ability.Visual == "")
            return;

        // The stand-in knows no heights, so a target is taken to stand level with the player.
        Vector3 at = use.Point ?? use.Target.Position with { Y = use.Player.Position.Y + ChestHeight };
        Props place = use.Ability.Visual switch
        {
            Visuals.AimedBolt => new() { ["dpoint"] = at },
            Visuals.Firestorm => new() { ["locX"] = at.X, ["locY"] = at.Y, ["locZ"] = at.Z },
            _ => [],
        };
        if (use.Building is { } site)
        {
            place["claimID"] = site.Plot.Id;
            place["claimObjID"] = site.Piece.Id;
        }

        Visuals.Play(use.Ability.Visual, use.Player, use.Target, use.Ability.Id, place);
    }

    /// <summary>
    /// At speed 40 and distance 20, the missile adds 0.5 seconds to the launch time. Without a
    /// speed there is no division, only the swing.
    /// </summary>
    static float TimeToHit(AbilityUse use) => use.Ability.MissileSpeed > 0
        ? Visuals.LaunchTime + use.Player.DistanceTo(use.Building?.Position ?? use.Target.Position) / use.Ability.MissileSpeed
        : Visuals.SwingTime;

    /// <summary>
    /// The center is settled on release but the foes are sought on impact, so whoever has left the
    /// circle by then is spared. A caster who falls meanwhile still sets off the shake and
    /// AreaStruck, but each Strike then does nothing.
    /// </summary>
    void StrikeArea(AbilityUse use, Vector3 center, float delay)
    {
        Combat.Alert(use.Player);
        World.After(delay, () =>
        {
            Visuals.Play(Visuals.Shake, use.Player, use.Player, use.Ability.Id);
            AreaStruck.Raise((use.Player, center, use.Ability.AreaRadius));
            // FoesAround hands over a finished list, so a foe that dies in this loop doesn't
            // disturb it.
            foreach (WorldObject foe in Combat.FoesAround(use.Player, center, use.Ability.AreaRadius))
                Combat.Strike(use.Player, foe, use.Ability);
        });
    }
}
