/*
 * Sends the number of players to everyone in a scene, every 30 seconds and at once when somebody
 * enters a scene.
 */
namespace Vorlesk.StandIn;

/// <summary>Tells everyone how many are playing.</summary>
public sealed class Census : Feature
{
    const double SecondsBetweenCounts = 30;

    protected internal override void SetUp() => World.Every(SecondsBetweenCounts, Announce);

    protected internal override void OnSceneEntered(Player player) => Announce();

    /// <summary>
    /// Players who are not in a scene are counted but not told.
    /// </summary>
    void Announce()
    {
        foreach (Player player in World.Players.Where(player => player.InScene))
            player.Send("players_online_update", new Props { ["count"] = World.Players.Count });
    }
}
