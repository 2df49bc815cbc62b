using System.Text.RegularExpressions;

namespace Vorlesk.Journeys;

/// <summary>
/// Spoils the messages of every handler that the running game has registered, one key at a time. A handler may refuse such a
/// message with an error, but must not work on and on, nor leave behind anything that fails later.
/// </summary>
public sealed partial class HostileMessagesJourney : FightJourney
{
    const string PropertyEvent = "PROPERTY_", EndedRoutine = "Routine.RunToNextWait";
    const int MostKeys = 200;

    // A loop over a count that nobody checked makes far more garbage than this, whatever the machine's speed.
    const long MostBytesForOneMessage = 100_000_000;

    static readonly object absent = new();
    static readonly object?[] zeroes = [0, 0f, "", false, null];

    readonly SortedSet<string> faults = [];
    readonly Dictionary<string, Props> goodMessages = [];
    Creature wolf = null!;

    public override void Dispose()
    {
        Logged.Clear();
        base.Dispose();
    }

    [Fact]
    public void EveryExtensionHandlerSurvivesSpoiltMessages()
    {
        Launch();
        Component recorder = Listener();
        foreach (string subtype in NetworkAPI.ExtensionHandlers.Keys.ToList())
            recorder.ListenToServer(subtype, props => goodMessages.TryAdd(subtype, new(props)));
        Arrive();
        recorder.DestroyNow();

        foreach (string subtype in NetworkAPI.ExtensionHandlers.Keys.Order().ToList())
        {
            Props good = goodMessages.GetValueOrDefault(subtype) ?? Guess(subtype);
            bool wasAccepted = Deliver(subtype, good) is null;
            Survive($"{subtype} without keys", () => Deliver(subtype, []));
            foreach (string key in good.Keys.Where(IsFirstOfItsKind))
            {
                foreach (object? bad in (object?[])[absent, new byte[1], .. Extremes(good[key])])
                    Survive($"{subtype} with {key} = {bad}", () => Deliver(subtype, With(good, key, bad)));
            }

            if (Deliver(subtype, good) is { } refusal && wasAccepted)
                faults.Add($"{subtype} now refuses a good message: {refusal}");
            ExpectQuiet(subtype);
        }

        foreach ((string subtype, Props good) in goodMessages)
            Hero.Send(subtype, good);
        PlayOn();
    }

    [Fact]
    public void EveryPropertyHandlerSurvivesSpoiltValues()
    {
        Arrive();
        var other = new WorldObject("Rook", Hero.Model) { Type = ObjectNodeType.User, Position = Near(3, 3) };
        WorldObject[] bodies = [Hero, wolf, other];
        ZuvanObjectNode[] nodes = [World.Player!, AwaitNode(wolf), Show(other)];
        string[] names =
        [
            .. World.ObjectPropertyChangeHandlers.Keys,
            .. nodes.SelectMany(node => node.PropertyChangeHandlers.Keys),
            .. ZuvanEventSystem.EventNames.Where(name => name.StartsWith(PropertyEvent))
                .Select(name => name[PropertyEvent.Length..]),
        ];

        foreach (string name in names.Distinct().Order())
        {
            object? usual = bodies.Select(body => body.Properties.GetValueOrDefault(name)).OfType<object>().FirstOrDefault();
            IEnumerable<object?> extremes = usual is null ? Plausible().SelectMany(Extremes) : Extremes(usual);
            foreach (object? bad in (object?[])[.. extremes, new byte[1], null])
                Survive($"{name} = {bad}", () => Array.ForEach(bodies, body => Tell(body, name, bad)));
            Restore(name);
            ExpectQuiet(name);
        }

        // Many properties have no handler and are polled, some only once a second.
        string[] all = [.. names.Union(bodies.SelectMany(body => body.Properties.Keys))];
        Array.ForEach(all, name => Array.ForEach(bodies, body => Tell(body, name, new byte[1])));
        Survive("every property of the wrong type", () => StepSeconds(1.5f));
        Array.ForEach(all, Restore);
        ExpectQuiet("all properties");
        PlayOn();

        // Where the stand-in sends no such property, its type is unknown, and one of the zeroes is the good value.
        void Restore(string name)
        {
            foreach (WorldObject body in bodies)
            {
                foreach (object? good in body.Properties.TryGetValue(name, out object? own) ? [own] : zeroes)
                    Tell(body, name, good);
            }
        }
    }

    static IEnumerable<object?> Extremes(object? usual) => usual switch
    {
        int => [int.MaxValue, -2],
        long => [long.MaxValue],
        float => [float.MaxValue, float.NaN],
        string => ["", "9999999999;-1|{0}<"],
        Vector3 => [new Vector3(float.NaN)],
        OID => [OID.fromLong(long.MaxValue), null],
        _ => [],
    };

    // The later entries of a list are read by the same code as its first.
    static bool IsFirstOfItsKind(string key) => !key.StartsWith("ext_msg") && !key.AsSpan().ContainsAnyInRange('1', '9');

    static Props With(Props good, string key, object? value)
    {
        var spoilt = new Props(good) { [key] = value };
        if (value == absent)
            spoilt.Remove(key);
        return spoilt;
    }

    /// <summary>Does what the dispatcher does, but gives the error that it would log.</summary>
    static Exception? Deliver(string subtype, Props props)
    {
        var message = new ExtensionMessage(ClientAPI.GetPlayerOid(), clientTargeted: false) { Oid = ClientAPI.GetPlayerOid() };
        message.Properties.SetAll(props)[ExtensionMessage.SubtypeKey] = subtype;
        return Record.Exception(() => NetworkAPI.HandleExtensionMessage(message));
    }

    /// <summary>One value of each type that travels.</summary>
    object?[] Plausible() =>
    [
        1, "1", true, 1f, OID.fromLong(wolf.Oid), wolf.Oid, wolf.Position, Quaternion.Identity, 1d, (short)1, (byte)1,
        new Props(), new LinkedList<object?>(), new List<object?>(), new HashSet<object?>(),
    ];

    /// <summary>Makes up a message that the stand-in does not send, from the keys that its handlers complain of.</summary>
    Props Guess(string subtype)
    {
        Props guessed = [];
        Dictionary<string, Queue<object?>> untried = [];
        while (guessed.Count < MostKeys && KeyComplainedOf(subtype, guessed) is { } key)
        {
            untried.TryAdd(key, new(Plausible()));
            if (untried[key].Count == 0)
                break;
            guessed[key] = untried[key].Dequeue();
        }

        return guessed;
    }

    // Some handlers throw, and others log.
    string? KeyComplainedOf(string subtype, Props props)
    {
        Logged.Clear();
        string complaints = $"{Deliver(subtype, props)?.Message} {string.Concat(Logged.Errors)}";
        return NamedKey().Match(complaints) is { Success: true } found ? found.Groups[1].Value : null;
    }

    [GeneratedRegex("Property \"(.+?)\" ")]
    private static partial Regex NamedKey();

    void Arrive()
    {
        EnterAs(Warrior);
        wolf = WolfAt(0, 3);
        ClientAPI.SetTarget(wolf.Oid);
        Step();
    }

    // The stand-in's own copy stays as it is.
    void Tell(WorldObject body, string name, object? value) =>
        Hero.Send(ServerMessages.Properties(body.Oid, new() { [name] = value }));

    void Survive(string what, Action send)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        send();
        Step();
        if (GC.GetAllocatedBytesForCurrentThread() - before > MostBytesForOneMessage)
            faults.Add($"{what} is worked through without a limit.");
        faults.UnionWith(Logged.Errors.Where(error => error.Contains(EndedRoutine))
            .Select(error => $"{what} ends a routine: {error}"));
        Logged.Clear();
    }

    void ExpectQuiet(string after)
    {
        Step();
        Logged.Clear();
        Step();
        faults.UnionWith(Logged.Errors.Take(1).Select(error => $"Frames fail after {after}: {error}"));
    }

    void PlayOn()
    {
        StepSeconds(1);
        faults.UnionWith(Scenes.Roots.SelectMany(root => root.Tree())
            .Where(each => !float.IsFinite(each.Position.Length() + each.Rotation.Length()))
            .Take(1).Select(lost => $"{lost} has no place or no rotation any more."));
        Assert.True(faults.Count == 0, string.Join("\n\n", faults.Take(10)));
        Logged.Clear();

        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        Hero.Set(Stats.Health, 37);
        Player.WaitFor($"37 / {Hero.Stat(Stats.HealthMax)}");
        Logged.AssertNoUnexpectedErrors();
    }
}
