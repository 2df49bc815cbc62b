namespace Vorlesk.StandIn;

/// <summary>
/// The objects and players of the stand-in, and the features that give them life. All in a scene see each other.
/// </summary>
public sealed partial class SampleWorld
{
    // Far above any character's identifier.
    const long FirstObjectOid = 1_000_000;

    readonly List<Feature> features;
    readonly OrderedDictionary<long, WorldObject> objects = [];
    readonly List<Player> players = [];
    long nextOid = FirstObjectOid;

    internal SampleWorld(AccountStore accounts, TimeProvider clock, IGround? ground = null)
    {
        Ways = new(ground);
        Accounts = accounts;
        this.clock = clock;
        startedAt = clock.GetTimestamp();
        features =
        [
            .. typeof(Feature).Assembly.GetTypes()
                .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(Feature)))
                .Select(type => (Feature)Activator.CreateInstance(type)!)
                .OrderBy(feature => feature.Order).ThenBy(feature => feature.GetType().Name, StringComparer.Ordinal),
        ];
        features.ForEach(feature => feature.World = this);
        Notify(feature => feature.SetUp());
    }

    public AccountStore Accounts { get; }

    /// <summary>Seeded, so that the same play has the same outcome.</summary>
    public Random Random { get; } = new(1);

    /// <summary>A snapshot, players included.</summary>
    public List<WorldObject> Objects => [.. objects.Values];

    public List<Player> Players => [.. players];

    internal Lock Gate { get; } = new();

    internal Wayfinder Ways { get; }

    internal RequestHandlers Handlers { get; } = new();

    public T Feature<T>()
        where T : Feature => features.OfType<T>().Single();

    /// <summary>A feature's own state for the whole world, saved in the same write as the characters.</summary>
    public T Saved<T>()
        where T : class, new() => Accounts.WorldState.Get<T>("the world");

    /// <summary>An identifier that stays unique across restarts, for something that is saved.</summary>
    public long NewSavedId() => Accounts.NewId();

    /// <summary>Adds a feature that is not part of the stand-in, such as a test's own.</summary>
    public void Add(Feature feature)
    {
        features.Add(feature);
        feature.World = this;
        feature.SetUp();
    }

    /// <summary>An identifier for anything that needs one, such as an item in a bag.</summary>
    public long NewOid() => nextOid++;

    public WorldObject? Find(long oid) => objects.GetValueOrDefault(oid);

    /// <summary>Puts an object into its scene, and shows it to the players there.</summary>
    public T Spawn<T>(T spawned)
        where T : WorldObject
    {
        // The client warns of a figure without it.
        spawned.Properties.TryAdd("stealth", 0);
        spawned.Enter(this);
        objects.Add(spawned.Oid, spawned);
        if (spawned is Player player)
            players.Add(player);
        ViewersOf(spawned).ForEach(viewer => viewer.Show(spawned));
        return spawned;
    }

    public void Remove(WorldObject removed)
    {
        ViewersOf(removed).ForEach(viewer => viewer.Hide(removed));
        objects.Remove(removed.Oid);
        players.RemoveAll(player => player.Oid == removed.Oid);
    }

    /// <summary>The players whose clients have loaded the scene.</summary>
    public List<Player> PlayersIn(WorldScene scene) => players.FindAll(player => player.InScene && player.Scene == scene);

    /// <summary>The other players whose clients have this object.</summary>
    public List<Player> ViewersOf(WorldObject seen) => objects.ContainsKey(seen.Oid)
        ? PlayersIn(seen.Scene).FindAll(player => player != seen)
        : [];

    internal static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Exception(e, "Stand-in");
        }
    }

    internal void Notify(Action<Feature> hook)
    {
        foreach (Feature feature in features)
            Guard(() => hook(feature));
    }
}
