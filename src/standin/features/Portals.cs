/*
 * Checks each tick whether a player in a scene stands within reach of a portal there, and sends
 * the player to its other end.
 */
namespace Vorlesk.StandIn;

/// <summary>The standing stones that lead from the valley to the hollow and back.</summary>
public sealed class Portals : Feature
{
    const float Reach = 1.5f;

    /// <summary>
    /// The way back arrives at z 78, 6 from the stone at 84 and beyond Reach, so the traveller is
    /// not sent off again at once.
    /// </summary>
    static readonly Portal[] portals =
    [
        new(WorldScene.Valley, new(34, 0, 84), WorldScene.Hollow, WorldScene.Hollow.Arrival),
        new(WorldScene.Hollow, new(0, 0, -20), WorldScene.Valley, new(34, 0, 78)),
    ];

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players.Where(player => player.InScene))
        {
            if (Array.Find(portals, portal => portal.From == player.Scene && player.DistanceTo(portal.At) < Reach) is { } entered)
                player.Travel(entered.To, entered.Arrival);
        }
    }

    sealed record Portal(WorldScene From, Vector3 At, WorldScene To, Vector3 Arrival);
}
