using System.Diagnostics;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>The whole game without a window, in the valley, among mobs that walk paths under their name plates.</summary>
sealed class WorldBenchmark : Benchmark
{
    const int FramesPerSecond = 60, Seconds = 15;

    // Mobs walk circles within sight of the camera, for longer than any run.
    const float WalkingSpeed = 1.4f;
    const int Corners = 8, Laps = 30;

    static readonly TimeSpan warmUpTime = TimeSpan.FromSeconds(6);

    public override void Run()
    {
        using var session = new Session(DataFolder);
        session.World.Feature<Population>().IsWanted = false;
        session.SignIn();
        session.EnterWorld();

        Cost few = WithCrowd(session, 100), usual = WithCrowd(session, 200), many = WithCrowd(session, 1000);
        Report("frame_ms", usual.Milliseconds);
        Report("crowd_alloc_bytes", usual.Bytes);
        Report("crowd_scaling", many.Milliseconds / few.Milliseconds);
    }

    static Cost WithCrowd(Session session, int size)
    {
        SampleWorld world = session.World;
        for (int i = world.Objects.Count(each => each is Creature); i < size; i++)
        {
            // Spread evenly round the village, and the same in every run.
            Vector3 home = Quaternion.Euler(0, 137.5f * i, 0) * Vector3.Forward * (12 + i * 7 % 26);
            Creature mob = world.Spawn(i % 2 == 0 ? Creature.Boar(home) : Creature.Villager("Wat", "Farmer", home));
            mob.Walk(WalkingSpeed, Enumerable.Range(0, Corners * Laps)
                .Select(corner => home + Quaternion.Euler(0, 360f * corner / Corners, 0) * Vector3.Forward * 4));
        }

        session.Await(() => world.Objects.All(each => ClientAPI.GetObjectNode(each.Oid) is { CreatedGo: true }));

        for (var warmUp = Stopwatch.StartNew(); warmUp.Elapsed < warmUpTime; Thread.Sleep(100))
            OneSecond(session);

        // Plates do some of their work once a second, so a sample is a second's mean. The best one was least disturbed.
        Cost[] seconds = [.. Enumerable.Range(0, Seconds).Select(_ => OneSecond(session))];
        return new(seconds.Min(cost => cost.Milliseconds), seconds.Average(cost => cost.Bytes));
    }

    /// <summary>What a frame costs the client. The servers move between the frames, and are not counted.</summary>
    static Cost OneSecond(Session session)
    {
        double milliseconds = 0, bytes = 0;
        for (int frame = 0; frame < FramesPerSecond; frame++)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            session.Host.Step();
            milliseconds += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
            session.Servers.Update();
        }

        return new(milliseconds / FramesPerSecond, bytes / FramesPerSecond);
    }

    readonly record struct Cost(double Milliseconds, double Bytes);
}
