using System.Diagnostics;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>The whole game without a window, in the valley, among mobs whose paths and positions keep arriving.</summary>
sealed class WorldBenchmark : Benchmark
{
    const int FramesPerSecond = 60, Seconds = 15;

    // Mobs walk circles within sight of the camera. Every fifth one reports its position, as a player does.
    const float WalkingSpeed = 1.4f, CircleRadius = 4, PathSeconds = 4, PositionSeconds = 0.5f;
    const int ReportersOneIn = 5;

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
            KeepMoving(world, mob, home, reportsPositions: i % ReportersOneIn == 0);
        }

        session.Await(() => world.Objects.All(each => ClientAPI.GetObjectNode(each.Oid) is { CreatedGo: true }));

        for (var warmUp = Stopwatch.StartNew(); warmUp.Elapsed < warmUpTime; Thread.Sleep(100))
            OneSecond(session);

        // Plates do some of their work once a second, so a sample is a second's mean.
        Cost[] seconds = [.. Enumerable.Range(0, Seconds).Select(_ => OneSecond(session))];
        return new(Median(seconds.Select(cost => cost.Milliseconds)), seconds.Average(cost => cost.Bytes));
    }

    static void KeepMoving(SampleWorld world, Creature mob, Vector3 home, bool reportsPositions)
    {
        Vector3 PlaceIn(float seconds) =>
            home + Quaternion.Euler(0, (float)(world.Now + seconds) * WalkingSpeed / CircleRadius * Maths.RadToDeg, 0)
            * Vector3.Forward * CircleRadius;

        void Report() => mob.Place(PlaceIn(0), velocity: (PlaceIn(PositionSeconds) - PlaceIn(0)) / PositionSeconds);

        void Walk() => mob.Walk(WalkingSpeed, PlaceIn(PathSeconds / 2), PlaceIn(PathSeconds), PlaceIn(PathSeconds + 1));

        // Staggered, so that every frame gets its share.
        float period = reportsPositions ? PositionSeconds : PathSeconds;
        world.After(world.Random.NextDouble() * period, () => world.Every(period, reportsPositions ? Report : Walk));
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
}
