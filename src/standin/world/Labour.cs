namespace Vorlesk.StandIn;

/// <summary>A harvest, a craft, work on gear or the use of a fixture, while it takes its time.</summary>
/// <param name="Effect">The client's effect that shows the player at it, if any.</param>
public sealed record Job(float Seconds, string? Effect, Action Finished, Action Interrupted)
{
    /// <summary>The resource node that is worked on, if any.</summary>
    public int? Node { get; init; }
}

/// <summary>Lets each player do one job at a time, on foot. Walking off, leaving the scene or dying interrupts it.</summary>
public sealed class Labour : Feature
{
    /// <summary>In metres.</summary>
    const float Tether = 1;

    public static Job? JobOf(Player player) => player.State<Hands>().Shift?.Job;

    public static bool IsBusy(Player player) => JobOf(player) is not null;

    public void Begin(Player player, Job job)
    {
        Mounts.Dismount(player);
        var shown = new Props { ["length"] = job.Seconds };
        if (job.Node is > 0)
            shown["resourceNodeID"] = job.Node;
        long effect = job.Effect is null ? 0 : World.Feature<Visuals>().Play(job.Effect, player, player, more: shown);
        player.State<Hands>().Shift = new(job, effect, player.Scene, player.Position, World.Now + job.Seconds);
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players.ToList())
        {
            Hands hands = player.State<Hands>();
            if (hands.Shift is not { } shift)
                continue;
            if (player.IsDead || !player.IsWithin(Tether, shift.Scene, shift.Stand))
            {
                hands.Shift = null;
                if (shift.Job.Effect is not null)
                    Visuals.Cancel(shift.Job.Effect, player, shift.Effect);
                shift.Job.Interrupted();
            }
            else if (World.Now >= shift.Ends)
            {
                hands.Shift = null;
                shift.Job.Finished();
            }
        }
    }

    sealed record Shift(Job Job, long Effect, WorldScene Scene, Vector3 Stand, double Ends);

    sealed class Hands
    {
        public Shift? Shift { get; set; }
    }
}
