/*
 * Moves players between scenes when a client asks, to a named marker or to a position that the
 * request gives. Both handlers end in Player.Travel. A request that names no known scene, or comes
 * from a player outside any scene, is dropped without a reply.
 */
namespace Vorlesk.StandIn;

/// <summary>Takes players between the valley and the hollow when a portal asks for it.</summary>
public sealed class Portals : Feature
{
    static readonly Dictionary<(WorldScene Scene, string Name), Vector3> markers = new()
    {
        [(WorldScene.Valley, "Gate")] = new(34, 0, 78),
        [(WorldScene.Hollow, "Gate")] = WorldScene.Hollow.Arrival,
    };

    protected internal override void SetUp()
    {
        OnExtension("zv.CHANGE_INSTANCE", ChangeInstance);
        OnExtension("zv.leaveInstance", (player, _) =>
        {
            if (player.InScene && player.Scene == WorldScene.Hollow)
                player.Travel(WorldScene.Valley, markers[(WorldScene.Valley, "Gate")]);
        });
    }

    static void ChangeInstance(Player player, Props request)
    {
        if (!player.InScene || WorldScene.All.FirstOrDefault(each => each.Id == request.Int("instanceID")) is not { } scene)
            return;
        // A known marker wins over the request's own location. A location near zero counts as
        // none, and Travel then gets null.
        if (markers.TryGetValue((scene, request.String("marker")), out Vector3 marked))
            player.Travel(scene, marked);
        else
            player.Travel(scene, request.Vector("loc") is { IsNearZero: false } place ? place : null);
    }
}
