using Vorlesk.Content;
using Vorlesk.StandIn;
using Vorlesk.Testing;

namespace Vorlesk.Bench;

/// <summary>
/// Rounds of entering, opening every window, fighting, travelling and logging out. What the game holds after the last round,
/// and did not hold once its caches had filled, has leaked; the fields that hold it go to standard error.
/// </summary>
sealed class SoakBenchmark : Benchmark
{
    const int Rounds = 20, WarmUpRounds = 5, MostSuspects = 12, MostBlows = 600;
    const int Warrior = 24;

    int windows;

    public override void Run()
    {
        using var session = new Session(DataFolder);
        session.Character.Properties["aspect"] = Warrior;
        session.Character.Model = "Characters/Human_Male_Warrior";
        session.SignIn();

        Play(session, 1, WarmUpRounds);
        long heap = LiveHeap();
        (Census objects, Census handlers) = Count();
        long ownBooks = LiveHeap() - heap;
        Play(session, WarmUpRounds + 1, Rounds);
        Report("windows_opened", windows);
        Report("heap_growth", (LiveHeap() - ownBooks) / (double)heap);
        (Census objectsAfter, Census handlersAfter) = Count();
        Report("leaked_objects", objectsAfter.GrowthSince(objects));
        Report("leaked_handlers", handlersAfter.GrowthSince(handlers));
    }

    void Play(Session session, int firstRound, int lastRound)
    {
        for (int round = firstRound; round <= lastRound; round++)
        {
            session.Character.Scene = WorldScenes.ValleyName;
            session.Character.Position = Valley.On(Valley.Meadow);
            session.EnterWorld();
            windows = session.WithEachWindow((_, open) =>
            {
                open();
                session.AwaitAnswer();
            });
            Fight(session);
            session.Hero.Travel(WorldScene.Hollow);
            session.AwaitScene(WorldScenes.HollowName);

            // Both ways out, in a pattern that ends the two counted rounds alike.
            bool toCharacterScreen = round % WarmUpRounds != 2;
            session.Hero.LogOut(toCharacterScreen);
            session.AwaitScene(toCharacterScreen ? CharacterScene.Name : LoginScene.Name);
            if (!toCharacterScreen)
                session.SignIn();
            session.Play(seconds: 2);
        }
    }

    static void Fight(Session session)
    {
        Player hero = session.Hero;
        Creature wolf = session.World.Spawn(Creature.Wolf(hero.Position + Vector3.Forward * 3));
        session.Await(() => ClientAPI.GetObjectNode(wolf.Oid) is { CreatedGo: true });
        ClientAPI.SetTarget(wolf.Oid);
        for (int blows = 0; !wolf.IsDead; blows++)
        {
            if (blows == MostBlows)
                throw new TimeoutException("The wolf does not die.");
            hero.Set(Stats.Health, hero.Stat(Stats.HealthMax));
            Actions.Instance!.PlayerActions[0][0].Activate();
            session.Play(seconds: 0.5f);
        }

        NetworkAPI.SendTargetedCommand(wolf.Oid, "/getLootList");
        session.Play(seconds: 1);
        session.World.Remove(wolf);
    }

    // What survives a collection is exact; the runtime's own total swings by a quarter from one call to the next.
    static long LiveHeap()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetGCMemoryInfo(GCKind.FullBlocking).PromotedBytes;
    }

    /// <summary>Destroyed objects and dead handlers count too, for as long as anything holds them.</summary>
    static (Census Objects, Census Handlers) Count()
    {
        var game = new ObjectGraph(Game.Current, leavesOut: held => held is StandInServers or Session || IsAssetData(held));
        return (
            new(game.Objects.Where(held => held is EngineObject or ZuvanObjectNode).Select(held => Describe(game.PathTo(held)))),
            new(game.Links.Where(link => link.Target is Delegate).Select(link => Describe([.. game.PathTo(link.Holder), link]))));
    }

    // An asset is worked out when it is first used, in whichever round that is. The heap's growth covers it.
    static bool IsAssetData(object held) => held.GetType() is { Name: "SKSvg" or "Lazy`1" };

    /// <summary>The game's own fields on the way, as far as the first destroyed object: that field is the one to clear.</summary>
    static string Describe(IEnumerable<ObjectGraph.Link> path) => string.Join(" > ", path
        .TakeWhile(link => link.Holder is not EngineObject { Alive: false })
        .Where(link => link.Field?.DeclaringType!.Namespace?.StartsWith(nameof(System)) == false || link.Target is EngineObject)
        .Select(link => link.Field is { } field ? $"{field.DeclaringType!.Name}.{field.Name}" : link.Target.GetType().Name));

    /// <summary>A count of things, by the chain of fields that holds them.</summary>
    sealed class Census(IEnumerable<string> paths)
    {
        readonly Dictionary<string, int> counts = new(paths.CountBy(path => path));

        /// <summary>Only growth counts: a chain that holds less does not make up for one that holds more.</summary>
        public int GrowthSince(Census earlier)
        {
            var suspects = counts.Select(now => (Path: now.Key, More: now.Value - earlier.counts.GetValueOrDefault(now.Key)))
                .Where(suspect => suspect.More > 0)
                .OrderByDescending(suspect => suspect.More)
                .ToList();
            foreach ((string path, int more) in suspects.Take(MostSuspects))
                Console.Error.WriteLine($"{more} more in {path}");
            return suspects.Sum(suspect => suspect.More);
        }
    }
}
