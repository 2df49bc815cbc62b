namespace Vorlesk.StandIn;

/// <summary>What every session needs: scene loads, movement, the heartbeat and logging out.</summary>
public sealed class Sessions : Feature
{
    const string Heartbeat = "zv.heartbeat";

    public override int Order => int.MinValue;

    public bool EchoesHeartbeats { get; set; } = true;

    protected internal override void SetUp()
    {
        OnMessage<SceneLoadedMessage>((player, _) => player.SceneLoaded());
        OnMessage<DirLocOrientMessage>(Move);
        OnMessage<LogoutMessage>((player, _) => player.LogOut());
        OnExtension(Heartbeat, Echo);
    }

    void Move(Player player, DirLocOrientMessage move)
    {
        // Sent before the client heard that it must change scenes.
        if (!player.InScene || !player.Accepts(move.Location))
            return;
        player.Position = move.Location;
        player.Rotation = move.Orientation;
        foreach (Player viewer in World.ViewersOf(player))
            viewer.Send(ServerMessages.Pose(player, move.Direction, World.NextTimestamp()));
    }

    void Echo(Player player, Props heartbeat)
    {
        if (EchoesHeartbeats)
            player.Send(Heartbeat, heartbeat);
    }
}
