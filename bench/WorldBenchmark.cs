using System.Diagnostics;
using Vorlesk.Content;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>The whole game without a window, in the valley, among mobs that walk paths under their name plates.</summary>
sealed class WorldBenchmark : Benchmark
{
    const string AccountName = "bench", Password = "many-small-feet";
    const int Frames = 600;

    // Mobs walk circles within sight of the camera, for longer than any run.
    const float WalkingSpeed = 1.4f;
    const int Corners = 8, Laps = 30;

    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    public override void Run()
    {
        using var host = new HeadlessHost(DataFolder);
        StandInServers servers = EnterValley(host);

        Grow(host, servers.World, to: 100);
        double withFew = FrameMilliseconds(host);
        Grow(host, servers.World, to: 200);
        Report("frame_ms", FrameMilliseconds(host));
        Report("crowd_alloc_bytes", AllocatedBytes(() => host.Step(), Frames));
        Grow(host, servers.World, to: 1000);
        Report("crowd_scaling", FrameMilliseconds(host) / withFew);
    }

    static StandInServers EnterValley(HeadlessHost host)
    {
        StandInServers servers = Wiring.StartStandIn(Wiring.StandInDefaults);
        servers.World.Feature<Population>().IsWanted = false;
        servers.Accounts.Register(AccountName, Password, $"{AccountName}@example.org");
        Character character = servers.World.CreateCharacter(servers.Accounts.Find(AccountName)!, new() { ["characterName"] = "Maren" });

        Wiring.Start(Wiring.DeploymentFor(servers));
        host.Step();
        ZuvanClient.Required.Login(AccountName, Password);
        Await(host, () => Scenes.ActiveName == CharacterScene.Name && SceneLoaderUtils.GetLoader?.IsShowing != true);
        ZuvanClient.Required.EnterGameWorld(OID.fromLong(character.Id));
        Await(host, () => ClientAPI.GetPlayerObject() is not null && servers.World.Players is [{ InScene: true }]);
        return servers;
    }

    static void Grow(HeadlessHost host, SampleWorld world, int to)
    {
        for (int i = world.Objects.Count(each => each is Creature); i < to; i++)
        {
            // A sunflower's pattern: even, and the same in every run.
            Vector3 home = Quaternion.Euler(0, 137.5f * i, 0) * Vector3.Forward * (12 + i * 7 % 26);
            Creature mob = world.Spawn(i % 2 == 0 ? Creature.Boar(home) : Creature.Villager("Wat", "Farmer", home));
            mob.Walk(WalkingSpeed, Enumerable.Range(0, Corners * Laps)
                .Select(corner => home + Quaternion.Euler(0, 360f * corner / Corners, 0) * Vector3.Forward * 4));
        }

        Await(host, () => world.Objects.All(each => ClientAPI.GetObjectNode(each.Oid) is { CreatedGo: true }));
    }

    /// <summary>The mean, since plates do some of their work only once a second.</summary>
    static double FrameMilliseconds(HeadlessHost host)
    {
        host.Step(3 * Frames);
        long start = Stopwatch.GetTimestamp();
        host.Step(Frames);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
    }

    /// <summary>Gives the sockets real time between frames, so that the game's clock does not run away from them.</summary>
    static void Await(HeadlessHost host, Func<bool> isDone)
    {
        for (var waited = Stopwatch.StartNew(); !isDone(); Thread.Sleep(2))
        {
            if (waited.Elapsed > patience)
                throw new TimeoutException($"The game is stuck in the scene {Scenes.ActiveName}.");
            host.Step();
        }
    }
}
