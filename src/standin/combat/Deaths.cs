/*
 * Brings a dead player back to life. OnKilled notes where, in which scene and when the player
 * fell, and the later steps read that record. "/release" revives at once, while "/releaseToSpirit"
 * leaves the player dead, as a spirit at the arrival point, and OnTick then watches for the walk
 * to reach the grave or for the scene to change. Every way back ends in Revive, which stops that
 * watch and takes the grave away.
 */
namespace Vorlesk.StandIn;

/// <summary>A fallen player's ways back: at the scene's arrival point, on the spot, or after a walk as a spirit.</summary>
public sealed class Deaths : CombatFeature
{
    const float ReleaseHereSeconds = 5;
    const float BodyReach = 4;
    const string Spirit = "spirit";
    const string GraveModel = "Props/Grave";

    internal void OnKilled(Player player)
    {
        Fall fall = player.State<Fall>();
        fall.Place = player.Position;
        fall.Scene = player.Scene;
        fall.Time = World.Now;
        Casting.Interrupt(player);
        Duels.Defeat(player);
        Pets.Dismiss(player);
        Mounts.Dismount(player);
    }

    protected internal override void SetUp()
    {
        OnCommand("/release", Release);
        OnCommand("/releaseToSpirit", (player, _) =>
        {
            if (!player.IsDead)
                return;
            Fall fall = player.State<Fall>();
            if ((player.Scene.Arrival - fall.Place).Flat.Length() < BodyReach)
            {
                // A spirit would set out from its own grave.
                ReturnToArrival(player);
                return;
            }

            player.Set(new Props { [Stats.State] = Spirit, [Stats.Stealth] = 1 });
            // A spirit is still dead and can give the command again. It then keeps the grave it
            // has and is only put back at the arrival point.
            fall.Grave ??= World.Spawn(new WorldObject("Grave", GraveModel)
            {
                Scene = player.Scene,
                Position = fall.Place,
                Type = ObjectNodeType.Prop,
            });
            Talk.Inform(player, "You are a spirit. Follow the shaft of light to your grave to live again.");
            player.Place(player.Scene.Arrival);
        });
    }

    protected internal override void OnEntered(Player player) =>
        player.Send("release_cooldown", new() { ["cooldown"] = ReleaseHereSeconds });

    protected internal override void OnLeaving(Player player) => RemoveGrave(player);

    protected internal override void OnTick(float seconds)
    {
        // A spirit comes back to life where it fell, or by leaving the scene.
        foreach (Player player in World.Players.Where(player => player.Properties.GetValueOrDefault(Stats.State) is Spirit))
        {
            Fall fall = player.State<Fall>();
            // Revive sets the scene to null, so one fall is not answered twice. The scenes are
            // compared first because the place of the fall means nothing in another scene.
            if (fall.Scene is not null && (fall.Scene != player.Scene || player.DistanceTo(fall.Place) < BodyReach))
                Revive(player, share: 1);
        }
    }

    void Release(Player player, Command command)
    {
        if (!player.IsDead)
            return;
        // Any number but 1, or none at all, means the arrival point with full health and mana. 1
        // means the spot, with half.
        if (command.FirstNumber != 1)
        {
            ReturnToArrival(player);
        }
        else if (World.Now + 1 < player.State<Fall>().Time + ReleaseHereSeconds)
        {
            // The wait is one second shorter than the client is told: after a fall at 100, this
            // refuses until 104, not 105.
            player.RefuseWithCode("cooldownNoEnd");
        }
        else
        {
            Revive(player, share: 0.5f);
        }
    }

    void ReturnToArrival(Player player)
    {
        // The move comes first, so that the healing effect is played where the player comes back,
        // not where they fell.
        player.Place(player.Scene.Arrival);
        Revive(player, share: 1);
    }

    /// <summary>
    /// The share is the part of full health and mana that is given back. Fractions are cut off, so
    /// half of 45 is 22.
    /// </summary>
    internal void Revive(Player player, float share)
    {
        player.State<Fall>().Scene = null;
        RemoveGrave(player);
        player.Set(new Props
        {
            [Stats.Health] = (int)(player.Stat(Stats.HealthMax) * share),
            [Stats.Mana] = (int)(player.Stat(Stats.ManaMax) * share),
            [Stats.Dead] = false,
            [Stats.State] = "",
            [Stats.Stealth] = 0,
        });
        Creatures.GrantPeace(player);
        Visuals.Play(Visuals.Heal, player, player);
    }

    /// <summary>
    /// Does nothing without a grave, so it suits every kind of return as well as a player who
    /// leaves.
    /// </summary>
    void RemoveGrave(Player player)
    {
        Fall fall = player.State<Fall>();
        if (fall.Grave is not null)
            World.Remove(fall.Grave);
        fall.Grave = null;
    }

    sealed class Fall
    {
        public WorldObject? Grave { get; set; }
        public WorldScene? Scene { get; set; }
        public Vector3 Place { get; set; }
        public double Time { get; set; }
    }
}
