/*
 * Delays a logout by keeping its due time in the player's Pending state. A request sets the time,
 * a cancellation clears it, and OnTick logs the player out once it is reached. Fighting is checked
 * at the request and again on each tick, so a fight that starts during the wait calls the logout
 * off.
 */
namespace Vorlesk.StandIn;

/// <summary>A logout takes a few seconds, in which the player may think again or be drawn into a fight.</summary>
public sealed class Logouts : Feature
{
    public const int Seconds = 5;

    const string InCombat = "ErrorInCombat";

    protected internal override void SetUp()
    {
        OnExtension("zv.LOGOUT_REQUEST", (player, _) =>
        {
            if (IsFighting(player))
            {
                player.RefuseWithCode(InCombat);
                return;
            }

            // Asking again starts the wait anew: a request at 100 is due at 105, and another at
            // 103 moves that to 108.
            player.State<Pending>().Due = World.Now + Seconds;
            player.Send("logout_timer", new Props { ["timer"] = Seconds });
        });
        OnExtension("zv.CANCEL_LOGOUT_REQUEST", (player, _) => player.State<Pending>().Due = null);
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
        {
            var logout = player.State<Pending>();
            // Checked before the time, so a player who is fighting when the logout falls due stays
            // in the game.
            if (logout.Due is not null && IsFighting(player))
            {
                logout.Due = null;
                player.RefuseWithCode(InCombat);
            }
            else if (World.Now >= logout.Due)
                player.LogOut();
        }
    }

    static bool IsFighting(Player player) => player.Properties.Bool("combatstate", false);

    sealed class Pending
    {
        /// <summary>
        /// Null while no logout is pending; comparing the time with null gives false, so OnTick
        /// then does nothing.
        /// </summary>
        public double? Due { get; set; }
    }
}
