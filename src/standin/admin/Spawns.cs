/*
 * Keeps the list of spawns, puts their creatures into the world and moves those that have a
 * patrol. OnPopulate records what the world begins with, then replays the saved SpawnBook over it
 * through the same Change and Delete that the editor uses. Change stores the plan and has Realise
 * replace the creature. Ids are given anew in each run, so the book finds its spawns by key, and
 * plans refer to their templates by name.
 */
namespace Vorlesk.StandIn;

/// <summary>
/// The creatures and villagers as spawns that can be made, changed and deleted. Each one that the world begins with is a spawn
/// and a template, and is left as it is until someone edits it.
/// </summary>
public sealed class Spawns : Feature
{
    /// <summary>
    /// Recorded rounds count from 800 and drawn routes from 1000, and Routes joins the two, so
    /// their ids stay apart only while there are at most 200 rounds.
    /// </summary>
    const int FirstId = 800, FirstDrawnRoute = 1000;
    const float WidestRoam = 40;

    readonly List<PatrolRoute> rounds = [];
    int nextId = FirstId;

    /// <summary>After every feature has spawned its own people.</summary>
    public override int Order => 1000;

    public OrderedDictionary<int, Spawn> All { get; } = [];

    /// <summary>Creatures to copy, which are in no scene.</summary>
    public OrderedDictionary<int, Creature> Templates { get; } = [];

    public IEnumerable<PatrolRoute> Routes => rounds.Concat(Book.Routes);

    SpawnBook Book => World.Saved<SpawnBook>();

    Conversations Conversations => World.Feature<Conversations>();

    public int IdOfTemplate(string? name) =>
        Templates.Where(template => template.Value.Name == name).Select(template => template.Key).FirstOrDefault(SpawnPlan.None);

    public PatrolRoute AddRoute(string name, List<PatrolStop> stops, bool reverses)
    {
        // The id is taken from the count, so it stays unique only while no route is removed from
        // the book.
        Book.Routes.Add(new(FirstDrawnRoute + Book.Routes.Count, name, stops, reverses));
        return Book.Routes[^1];
    }

    public Spawn Create(SpawnPlan plan) => Change(Register($"{World.NewSavedId()}", plan), plan);

    public Spawn Change(Spawn spawn, SpawnPlan plan)
    {
        Book.Plans[spawn.Key] = spawn.Plan = plan;
        Realise(spawn);
        return spawn;
    }

    public void Delete(Spawn spawn)
    {
        Dismiss(spawn);
        All.Remove(spawn.Id);
        // The null entry stays, since a creature that the world begins with returns in the next
        // run and must be deleted again.
        Book.Plans[spawn.Key] = null;
    }

    protected internal override void SetUp()
    {
        Conversations.RoleOf("Villager").Lines.Add("I am new here myself.");
        Conversations.RoleOf("Watchman").Lines.Add("Nothing to report.");
    }

    protected internal override void OnPopulate()
    {
        AddTemplate(Creature.Villager("Villager", "Farmer", default));
        AddTemplate(Creature.Villager("Watchman", "Guard", default));
        foreach (Creature native in World.Objects.OfType<Creature>())
        {
            AddTemplate(native);
            // The key has to come out the same in each run. If the name, home or scene differs, a
            // saved plan no longer finds its spawn, and the loop below makes a further one of it.
            Register($"{native.Name} at {native.Home} in {native.Scene.Name}", Describe(native)).Creature = native;
        }
        // Change and Delete write to Book.Plans inside the loop, so it runs over a copy.
        foreach ((string key, SpawnPlan? plan) in Book.Plans.ToList())
        {
            Spawn? native = All.Values.FirstOrDefault(spawn => spawn.Key == key);
            if (plan is not null)
                Change(native ?? Register(key, plan), plan);
            else if (native is not null)
                Delete(native);
        }
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Spawn spawn in All.Values)
        {
            // A creature that nobody has edited has no Patrol here, and one that is not at leisure
            // keeps its place on the route.
            if (spawn is { Patrol: { } patrol, Creature: { IsAtLeisure: true } walker })
                patrol.Advance(walker, seconds);
        }
    }

    Spawn Register(string key, SpawnPlan plan)
    {
        var spawn = new Spawn(nextId++, key, plan);
        return All[spawn.Id] = spawn;
    }

    void AddTemplate(Creature kind)
    {
        if (IdOfTemplate(kind.Name) == SpawnPlan.None)
            Templates[FirstId + Templates.Count] = new(kind, default);
    }

    SpawnPlan Describe(Creature native)
    {
        var plan = new SpawnPlan
        {
            Scene = native.Scene.Name,
            Position = native.Home,
            Rotation = native.Rotation,
            Templates = { [SpawnPlan.MainSlots[0]] = native.Name },
            Role = Conversations.RoleOf(native),
        };
        plan.Numbers["roamRadius"] = Maths.CeilToInt(native.Range);
        plan.Numbers["despawnTime"] = native.State<Rebirth>().BodySeconds;
        plan.Numbers["respawnTime"] = plan.Numbers["respawnTimeMax"] = native.State<Rebirth>().AbsenceSeconds;
        if (native.Round.Count == 0)
            return plan;
        // The home is added as the last stop, which closes the ring.
        List<PatrolStop> stops = [.. native.Round.Append(native.Home).Select(point => new PatrolStop(point, 0))];
        rounds.Add(new(FirstId + rounds.Count, $"{native.Name}'s round", stops, Reverses: false));
        return plan with { Route = rounds[^1] };
    }

    void Dismiss(Spawn spawn)
    {
        if (spawn.Creature is not { } creature)
            return;
        World.Feature<Creatures>().Forget(creature);
        World.Remove(creature);
        spawn.Creature = null;
    }

    /// <summary>Replaces the spawn's creature by one of its main templates.</summary>
    void Realise(Spawn spawn)
    {
        // Read before Dismiss, which sets it to null.
        Creature? former = spawn.Creature;
        Dismiss(spawn);
        SpawnPlan plan = spawn.Plan;
        IEnumerable<string?> names = SpawnPlan.MainSlots.Select(plan.Templates.GetValueOrDefault);
        // Empty slots and unknown names become -1, which is no template's number, and drop out. A
        // template in two slots counts twice, so with another in a third it is drawn two times in
        // three.
        int[] kinds = [.. names.Select(IdOfTemplate).Where(Templates.ContainsKey)];
        if (kinds.Length == 0)
            return;
        Creature creature = new Creature(Templates[kinds[World.Random.Next(kinds.Length)]], plan.Position)
            .In(WorldScene.Named(plan.Scene)).Returning(Math.Max(0, plan.Numbers["respawnTime"]))
            .Roaming(plan.Route is null ? Math.Clamp(plan.Numbers["roamRadius"], 0, WidestRoam) : 0);
        creature.Rotation = plan.Rotation;
        creature.State<Rebirth>().BodySeconds = Math.Max(0, plan.Numbers["despawnTime"]);
        // Level and aggression are not in the plan, so they pass from the old creature to the new
        // one if both have the same name.
        if (former?.Name == creature.Name)
        {
            creature.OfLevel(former.Stat(Stats.Level));
            if (former.Is("aggressive"))
                creature.Aggressive();
        }

        Cast(creature, plan.Role);
        // A route without stops gives no Patrol, as Advance would index an empty array.
        spawn.Patrol = plan.Route is { Stops.Count: > 0 } route ? new(route) : null;
        spawn.Creature = World.Spawn(creature);
    }

    /// <summary>The template brings its own lines, and the services that the editors leave out.</summary>
    void Cast(Creature creature, VillagerRole planned)
    {
        VillagerRole inborn = Conversations.RoleOf(creature.Name);
        Conversations.Assign(creature, new()
        {
            Lines = inborn.Lines,
            StartsQuests = planned.StartsQuests,
            EndsQuests = planned.EndsQuests,
            StartsDialogues = planned.StartsDialogues,
            MerchantTable = planned.MerchantTable,
            OtherActions = [.. planned.OtherActions.Union(inborn.OtherActions.Intersect(["Blacksmith", "Crafting"]))],
        });
        foreach (string unset in creature.Properties.Where(entry => entry.Value is null).Select(entry => entry.Key).ToList())
            creature.Properties.Remove(unset);
    }
}

/// <param name="key">Names it in the saved state, where <paramref name="id"/> holds only for one run.</param>
public sealed class Spawn(int id, string key, SpawnPlan plan)
{
    public int Id => id;

    public string Key => key;

    public SpawnPlan Plan { get; set; } = plan;

    public Creature? Creature { get; set; }

    internal Patrol? Patrol { get; set; }
}

/// <summary>A creature's progress along its route.</summary>
sealed class Patrol(PatrolRoute route)
{
    /// <summary>
    /// Stops A, B, C, D become A, B, C, D, C, B: the way back leaves out both ends, so neither
    /// comes twice in a row when the index wraps.
    /// </summary>
    readonly PatrolStop[] stops = route.Reverses ? [.. route.Stops, .. route.Stops.Skip(1).Reverse().Skip(1)] : [.. route.Stops];
    int next;
    float lingered;

    /// <summary>
    /// Walk is asked again on each call until the stop is near; a stop with LingerSeconds of 0 is
    /// left in the same call that finds the walker there.
    /// </summary>
    public void Advance(Creature walker, float seconds)
    {
        PatrolStop stop = stops[next];
        if (!walker.Position.Near(stop.Position))
        {
            walker.Walk(Population.StrollingSpeed, stop.Position);
        }
        else if ((lingered += seconds) >= stop.LingerSeconds)
        {
            next = (next + 1) % stops.Length;
            lingered = 0;
        }
    }
}
