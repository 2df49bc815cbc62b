namespace Vorlesk.StandIn;

/// <summary>Riding, and how fast a player gets about with and without a horse.</summary>
public sealed class Mounts : Feature
{
    public const string Horse = "Assets/Resources/Mounts/Horse.prefab";
    public const int RunningSpeed = 5;
    public const int RidingSpeed = 9;

    public static void Mount(WorldObject rider, string model = Horse) =>
        rider.Set(new Props { ["mount"] = model, ["movement_speed"] = RidingSpeed });

    public static void Dismount(WorldObject rider)
    {
        if (rider.Properties.String("mount", "") != "")
            rider.Set(new Props { ["mount"] = "", ["movement_speed"] = RunningSpeed });
    }

    /// <summary>The pond unseats a rider only on the way in, so the horse must not be called there.</summary>
    public void Toggle(Player player, string model = Horse)
    {
        if (player.Properties.String("mount", "") == model)
            Dismount(player);
        else if (World.Feature<PlayerShops>().IsKeeper(player))
            player.Refuse("Close your shop before you ride");
        else if (Regions.IsAtPond(player))
            player.Refuse("Your horse will not come so near the water");
        else
            Mount(player, model);
    }

    protected internal override void SetUp()
    {
        OnExtension("zv.DISMOUNT", (player, _) => Dismount(player));
        OnCommand("/jump", (player, _) => player.Set("jump", true));
    }

    protected internal override void OnJoining(Player player) =>
        player.Properties.SetAll(new Props { ["mount"] = "", ["movement_speed"] = RunningSpeed });
}
