/*
 * Answers a reload request, and runs at most one countdown, which disconnects every player at its
 * end. Count calls itself through World.After once a second, and stops when the countdown field
 * holds another one or the time is up.
 */
namespace Vorlesk.StandIn;

/// <summary>Reloading the definitions, and a shutdown: it counts down and drops every player, and the stand-in runs on.</summary>
public sealed class Maintenance : AdminFeature
{
    const int FinalSeconds = 5;

    /// <summary>A new one replaces the one that is running.</summary>
    Countdown? countdown;

    protected internal override void SetUp()
    {
        OnAdminExtension("server.Reload", (player, _) => player.Send("zv.reloaded"));
        OnAdminExtension("server.Shutdown", (player, request) =>
        {
            int seconds = request.Int("time");
            if (seconds < 0)
            {
                Talk.Inform(player, "A countdown cannot be negative.");
                return;
            }
            countdown = new(request.String("message"), request.Bool("restart") ? "Restart" : "Shutdown", seconds);
            Count(countdown, seconds);
        });
    }

    void Count(Countdown running, int left)
    {
        // By reference, since records compare by value: a second request with the same message,
        // kind and seconds would equal the first, and both would go on counting.
        if (!ReferenceEquals(running, countdown))
            return;
        if (left == 0)
        {
            World.Players.ForEach(player => player.Disconnect());
            return;
        }
        // From 90 it speaks at 90, 60, 50, 40, 30, 20, 10 and then each second from 5.
        if (left == running.Seconds || left <= FinalSeconds || left % (left > 60 ? 60 : 10) == 0)
        {
            string text = $"{running.Message} {running.Kind} in {left} s".Trim();
            foreach (Player player in World.Players.Where(player => player.InScene))
                player.Send(new CommMessage { ChannelId = TalkChannel.AdminInfo, SenderName = "Server", Message = text });
        }
        World.After(1, () => Count(running, left - 1));
    }

    sealed record Countdown(string Message, string Kind, int Seconds);
}
