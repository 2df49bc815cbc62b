using Vorlesk.Journeys;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>
/// A seeded random player in the whole game, whose servers answer at once or up to 0.4 s late, over a line that may lose packets, as
/// the seed decides. It fails for anything that is logged as an error or thrown, and whenever closing everything does not give the
/// hero back. Each new fault goes to standard error, with the seed and the last actions.
/// </summary>
sealed class MonkeyBenchmark : Benchmark
{
    // Long frames let casts, countdowns and transactions end within a few dozen actions.
    const float FrameSeconds = 0.1f;

    static readonly DateTimeOffset firstMorning = new(2030, 5, 6, 9, 0, 0, TimeSpan.Zero);

    int seed = 1, actions = 100_000;
    Journal? journal;

    float AnswerDelay => Math.Abs(seed % 5) / 10f;

    float PacketLoss => seed % 3 == 0 ? 0.03f : 0;

    public override bool HasFailed => journal is not { Errors: 0, Stuck: 0 };

    public override string? Take(string[] arguments)
    {
        bool isUnderstood = arguments.Length <= 2
            && (arguments.Length < 1 || int.TryParse(arguments[0], out seed))
            && (arguments.Length < 2 || int.TryParse(arguments[1], out actions));
        return isUnderstood && actions > 0 ? null : "Give at most two numbers: monkey [SEED [ACTIONS]].";
    }

    public override void Run()
    {
        using var host = new HeadlessHost(DataFolder) { FrameSeconds = FrameSeconds };
        string? actionsFile = Environment.GetEnvironmentVariable("VORLESK_ACTIONS");
        using StreamWriter? everything = string.IsNullOrEmpty(actionsFile) ? null : new(actionsFile) { AutoFlush = true };
        journal = new(seed, everything);
        Log.Listen(journal.Hear);
        StandInServers servers = Start(host);
        var coverage = new Coverage();
        var monkey = new Monkey(host, servers, journal, coverage, new Random(seed));
        try
        {
            while (journal.Actions < actions && !host.Game.QuitRequested)
                monkey.Act();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        if (host.Game.QuitRequested)
            Log.Error("The game has quit.");
        coverage.NameWhatWasMissed();
        Report("seed", seed);
        Report("answer_delay", Math.Round(AnswerDelay, 1));
        Report("packet_loss", Math.Round(PacketLoss, 2));
        Report("actions", journal.Actions);
        Report("game_minutes", Math.Round(Clock.Now / 60));
        Report("scene_changes", coverage.SceneChanges);
        Report("scenes_seen", coverage.ScenesSeen);
        Report("windows_opened", coverage.WindowsOpened);
        Report("windows_missed", coverage.WindowsMissed.Count);
        Report("controls_used", coverage.Controls.Count);
        Report("sights_visited", coverage.Sights.Count);
        Report("inspections", coverage.Inspections);

        // What goes wrong on the way out counts too.
        host.Dispose();
        Report("refusals", journal.Refusals);
        Report("warnings", journal.Warnings);
        Report("errors", journal.Errors);
        Report("stuck", journal.Stuck);
    }

    StandInServers Start(HeadlessHost host)
    {
        host.Platform.Time.SetWallClock(firstMorning);
        StandInServers servers = Wiring.StartStandIn(Wiring.StandInDefaults with
        {
            HashIterations = 1,
            Delay = TimeSpan.FromSeconds(AnswerDelay),
            Loss = PacketLoss,
        });
        servers.Master.OffersList = true;
        NetworkTimings.Current.PauseClock = host.Platform.Time;
        var traffic = new Traffic(servers);
        host.BeforeFrame += traffic.Settle;
        host.AfterFrame += traffic.Settle;
        Phone.Start(servers.Wallet);
        Wiring.Start(Wiring.DeploymentFor(servers));
        host.Step();
        return servers;
    }
}
