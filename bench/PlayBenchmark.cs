using System.Diagnostics;
using Vorlesk.StandIn;
using Zuvan.Desktop;

namespace Vorlesk.Bench;

/// <summary>
/// The whole game at 1280x720 with the settings of a first start: the village square under the HUD, with twenty figures in
/// view. A frame is the stand-in's tick, the game's frame and the finished picture. The stand-in's garbage is not
/// counted. It needs a display.
/// </summary>
sealed class PlayBenchmark : Benchmark
{
    const int Figures = 20, Frames = 600, WarmUpFrames = 300, OpenFrames = 3, MostTold = 10;
    const int Warrior = 24;
    const double BytesPerMegabyte = 1 << 20;

    static readonly string[] trades = ["Farmer", "Merchant", "Smith", "Herbalist", "Guard"];

    static readonly string[] models =
        ["Characters/Human_Male_Warrior", "Characters/Elf_Female_Hunter", "Characters/Human_Female_Wizard"];

    bool hitchesFailed;

    public override bool HasFailed => base.HasFailed || hitchesFailed;

    public override void Run()
    {
        CountHitches();
        using var session = new Session(DataFolder);
        Precompiler.Schedule();
        session.Host.Platform.ScreenSize = new(1280, 720);
        using var view = new OffscreenView();
        session.Character.Model = models[0];
        session.Character.Properties["aspect"] = Warrior;

        // The screens on the way are drawn too, for the memory that they leave behind.
        view.Draw();
        session.SignIn();
        view.Draw();
        session.EnterWorld();
        FillSquare(session);

        Play(session, view, WarmUpFrames);
        TimeSpan processorTime = Environment.CpuUsage.TotalTime;
        Cost[] frames = Play(session, view, Frames);
        double[] times = [.. frames.Select(frame => frame.Milliseconds).Order()];
        Report("frame_ms_median", times[Frames / 2]);
        Report("frame_ms_p99", times[Frames * 99 / 100]);
        Report("frame_cpu_ms", (Environment.CpuUsage.TotalTime - processorTime).TotalMilliseconds / Frames);
        Report("frame_alloc_bytes", frames.Average(frame => frame.Bytes));
        Report("working_set_mb", Environment.WorkingSet / BytesPerMegabyte);
        Report("open_ratio", SlowestOpening(session, view) / times[Frames / 2]);
    }

    /// <summary>In a process of its own, because what is used here for the first time would be no first time after that.</summary>
    void CountHitches()
    {
        using Process process = Process.Start(Environment.ProcessPath!, "hitches");
        process.WaitForExit();
        hitchesFailed = process.ExitCode != 0;
    }

    /// <summary>Adds players and villagers in turn, who circle the well, to those who are on the square anyway.</summary>
    static void FillSquare(Session session)
    {
        const float SquareRadius = 9, GoldenAngle = 137.5f;
        const int Corners = 8;
        SampleWorld world = session.World;
        int present = world.Objects.Count(each =>
            each is Player or Creature or Traveller
            && each.Scene == WorldScene.Valley && each.DistanceTo(default) < SquareRadius);
        for (int i = present; i < Figures; i++)
        {
            Vector3[] round = [.. Enumerable.Range(0, Corners).Select(corner =>
                Quaternion.Euler(0, GoldenAngle * i + 360f * corner / Corners, 0) * Vector3.Forward * (3 + i % 4))];
            if (i % 2 == 0)
                world.Feature<Population>().Add(new Traveller($"Guest{i}", models[i % models.Length], round));
            else
                world.Spawn(Creature.Villager("Wat", trades[i % trades.Length], round[0]).Walking(round[1..]));
        }

        session.Await(() => world.Objects.TrueForAll(each =>
            each is not (Creature or Traveller) || each.Scene != WorldScene.Valley
            || ClientAPI.GetObjectNode(each.Oid) is { CreatedGo: true }));
    }

    /// <summary>
    /// The slowest frame among those in which a window opens for the first time, or gets its first answer. What the slowest ten
    /// had to do goes to standard error.
    /// </summary>
    static double SlowestOpening(Session session, OffscreenView view)
    {
        List<(double Milliseconds, string Window, Effort Effort)> openings = [];
        int windows = session.WithEachWindow((window, open) =>
        {
            for (int i = 0; i <= OpenFrames; i++)
            {
                if (i > 0)
                    session.Settle();
                Effort before = Effort.SoFar;
                double milliseconds = Frame(session, view, i == 0 ? open : null).Milliseconds;
                openings.Add((milliseconds, $"{window.Name}, frame {i}", Effort.SoFar - before));
            }
        });
        openings.Sort((one, other) => other.Milliseconds.CompareTo(one.Milliseconds));
        foreach (var (milliseconds, window, effort) in openings.Take(MostTold))
            Console.Error.WriteLine($"{milliseconds:0} ms, {window}: {effort}");
        Report("windows_opened", windows);
        return openings[0].Milliseconds;
    }

    static Cost[] Play(Session session, OffscreenView view, int frames) =>
        [.. Enumerable.Range(0, frames).Select(_ => Frame(session, view))];

    static Cost Frame(Session session, OffscreenView view, Action? act = null)
    {
        long start = Stopwatch.GetTimestamp();
        session.Servers.Update();
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        act?.Invoke();
        session.Host.Step();
        view.Draw();
        return new(Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - allocated);
    }
}
