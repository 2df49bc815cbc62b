namespace Vorlesk.StandIn;

/// <summary>The server's log of what players do. The check that plays the real window waits for these lines.</summary>
public sealed class Chronicle : Feature
{
    /// <summary>In metres: further than a player slides when set down on a slope.</summary>
    const float FirstSteps = 2;

    public static void Record(Player player, string deed) => Log.Info($"Stand-in: {player.Name} {deed}.");

    protected internal override void OnJoining(Player player) => Record(player, "joins");

    protected internal override void OnSceneEntered(Player player)
    {
        player.State<Arrival>().Place = player.Position;
        Record(player, $"arrives in {player.Scene.Name}");
    }

    protected internal override void OnLeaving(Player player) => Record(player, "leaves");

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
        {
            Arrival arrival = player.State<Arrival>();
            if (player.InScene && arrival.Place is { } place && player.DistanceTo(place) > FirstSteps)
            {
                arrival.Place = null;
                Record(player, "sets off");
            }
        }
    }

    sealed class Arrival
    {
        /// <summary>None, once the player has left it.</summary>
        public Vector3? Place { get; set; }
    }
}
