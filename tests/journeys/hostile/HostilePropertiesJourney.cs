namespace Vorlesk.Journeys;

/// <summary>Spoils each property of a node that anything watches or that the stand-in sends.</summary>
public sealed class HostilePropertiesJourney : HostileJourney
{
    const string PropertyEvent = "PROPERTY_";

    static readonly object?[] zeroes = [0, 0f, "", false, null];

    [Fact]
    public void EveryPropertyHandlerSurvivesSpoiltValues()
    {
        Arrive();
        var other = new WorldObject("Rook", Hero.Model) { Type = ObjectNodeType.User, Position = Near(3, 3) };
        WorldObject[] bodies = [Hero, Wolf, other];
        ZuvanObjectNode[] nodes = [World.Player!, AwaitNode(Wolf), Show(other)];
        string[] names =
        [
            .. World.ObjectPropertyChangeHandlers.Keys,
            .. nodes.SelectMany(node => node.PropertyChangeHandlers.Keys),
            .. ZuvanEventSystem.EventNames.Where(name => name.StartsWith(PropertyEvent))
                .Select(name => name[PropertyEvent.Length..]),
        ];

        Faults.UnionWith(names.Where(name => !WireWords.Knows(name)).Select(name => $"{WireWords.Unknown} the property \"{name}\"."));
        foreach (string name in names.Distinct().Order())
        {
            object? usual = bodies.Select(body => body.Properties.GetValueOrDefault(name)).OfType<object>().FirstOrDefault();
            IEnumerable<object?> extremes = usual is null ? Spoiling.ExtremesOfEveryType : Spoiling.Extremes(usual);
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

    // The stand-in's own copy stays as it is.
    void Tell(WorldObject body, string name, object? value) =>
        Hero.Send(ServerMessages.Properties(body.Oid, new() { [name] = value }));
}
