using System.Diagnostics;
using Vorlesk.Content;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>The whole game without a window, in the valley, among mobs that walk paths under their name plates.</summary>
sealed class WorldBenchmark : Benchmark
{
    const string AccountName = "bench", Password = "many-small-feet", Email = "bench@example.org";
    const int FramesPerSecond = 60, Seconds = 15;

    // Mobs walk circles within sight of the camera, for longer than any run.
    const float WalkingSpeed = 1.4f;
    const int Corners = 8, Laps = 30;

    static readonly TimeSpan patience = TimeSpan.FromMinutes(2), warmUpTime = TimeSpan.FromSeconds(6);

    public override void Run()
    {
        using var host = new HeadlessHost(DataFolder);
        Log.Listen(ShowErrors);
        using var servers = new StandInServers(Wiring.StandInDefaults);
        EnterValley(host, servers);

        Cost few = WithCrowd(host, servers, 100), usual = WithCrowd(host, servers, 200), many = WithCrowd(host, servers, 1000);
        Report("frame_ms", usual.Milliseconds);
        Report("crowd_alloc_bytes", usual.Bytes);
        Report("crowd_scaling", many.Milliseconds / few.Milliseconds);
    }

    static void ShowErrors(LogLine line)
    {
        if (line.Stream == LogStream.Error)
            Console.Error.WriteLine(line.Text);
    }

    static void EnterValley(HeadlessHost host, StandInServers servers)
    {
        servers.World.Feature<Population>().IsWanted = false;
        servers.Accounts.Register(AccountName, Password, Email);
        servers.Services.Users.Add(AccountName, Email, Password);
        Character character =
            servers.World.CreateCharacter(servers.Accounts.Find(AccountName)!, new() { ["characterName"] = "Maren" });

        Wiring.Start(Wiring.DeploymentFor(servers));
        host.Step();
        GameServices.LoginWithPlayFab(AccountName, Password, _ => { }, error => Log.Error(error.Report));
        ZuvanClient.Required.Login(AccountName, Password);
        Await(host, servers, () => Scenes.ActiveName == CharacterScene.Name && SceneLoaderUtils.GetLoader?.IsShowing != true);
        ZuvanClient.Required.EnterGameWorld(OID.fromLong(character.Id));
        Await(host, servers, () => ClientAPI.GetPlayerObject() is not null && servers.World.Players is [{ InScene: true }]);
    }

    static Cost WithCrowd(HeadlessHost host, StandInServers servers, int size)
    {
        SampleWorld world = servers.World;
        for (int i = world.Objects.Count(each => each is Creature); i < size; i++)
        {
            // Spread evenly round the village, and the same in every run.
            Vector3 home = Quaternion.Euler(0, 137.5f * i, 0) * Vector3.Forward * (12 + i * 7 % 26);
            Creature mob = world.Spawn(i % 2 == 0 ? Creature.Boar(home) : Creature.Villager("Wat", "Farmer", home));
            mob.Walk(WalkingSpeed, Enumerable.Range(0, Corners * Laps)
                .Select(corner => home + Quaternion.Euler(0, 360f * corner / Corners, 0) * Vector3.Forward * 4));
        }

        Await(host, servers, () => world.Objects.All(each => ClientAPI.GetObjectNode(each.Oid) is { CreatedGo: true }));

        for (var warmUp = Stopwatch.StartNew(); warmUp.Elapsed < warmUpTime; Thread.Sleep(100))
            OneSecond(host, servers);

        // Plates do some of their work once a second, so a sample is a second's mean. The best one was least disturbed.
        Cost[] seconds = [.. Enumerable.Range(0, Seconds).Select(_ => OneSecond(host, servers))];
        return new(seconds.Min(cost => cost.Milliseconds), seconds.Average(cost => cost.Bytes));
    }

    /// <summary>What a frame costs the client. The servers move between the frames, and are not counted.</summary>
    static Cost OneSecond(HeadlessHost host, StandInServers servers)
    {
        double milliseconds = 0, bytes = 0;
        for (int frame = 0; frame < FramesPerSecond; frame++)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            host.Step();
            milliseconds += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
            servers.Update();
        }

        return new(milliseconds / FramesPerSecond, bytes / FramesPerSecond);
    }

    /// <summary>Gives the sockets real time between frames, so that the game's clock does not run away from them.</summary>
    static void Await(HeadlessHost host, StandInServers servers, Func<bool> isDone)
    {
        for (var waited = Stopwatch.StartNew(); !isDone(); Thread.Sleep(2))
        {
            if (waited.Elapsed > patience)
                throw new TimeoutException($"The game is stuck in the scene {Scenes.ActiveName}.");
            host.Step();
            servers.Update();
        }
    }

    readonly record struct Cost(double Milliseconds, double Bytes);
}
