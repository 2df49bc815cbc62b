namespace Vorlesk.StandIn;

/// <summary>The server's side of the valley's regions: the pond to swim in, and the hill to fight on.</summary>
public sealed class Regions : Feature
{
    const float PondReach = 20;

    /// <summary>Where a swimmer's feet are: chest deep below the pond's surface.</summary>
    const float SwimmingHeight = -1.85f;
    const float NoWater = float.MinValue;

    /// <summary>The number of that "movement_state".</summary>
    const int Walking = 1;

    static readonly Vector3 pond = new(-46, 0, 22);

    public static bool IsAtPond(Player player) => player.Scene == WorldScene.Valley && player.DistanceTo(pond) < PondReach;

    protected internal override void SetUp() =>
        OnExtension("faction.UPDATE_PVP_STATE", (player, props) => player.Set("pvpState", props.Bool("pvpState")));

    // A client leaves the water by itself only while the server says that it walks.
    protected internal override void OnJoining(Player player) =>
        player.Properties.SetAll(new Props
        {
            ["movement_state"] = Walking,
            ["waterHeight"] = NoWater
        });

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
        {
            float height = IsAtPond(player) ? SwimmingHeight : NoWater;
            if (height != player.Properties.Float("waterHeight", NoWater))
                player.Set("waterHeight", height);
        }
    }
}
