using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>All that is kept of a character between sessions.</summary>
public sealed class Character
{
    public long Id { get; init; }

    public long AccountId { get; init; }

    public string Name { get; init; } = "";

    /// <summary>The resource key of the template that shows it.</summary>
    public string Model { get; set; } = "";

    public string Scene { get; set; } = WorldScene.Valley.Name;

    public Vector3 Position { get; set; } = WorldScene.Valley.Arrival;

    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    /// <summary>Listed on the character screen, and the first properties of its object in the world.</summary>
    public Props Properties { get; init; } = [];

    // By type name. A value stays the JSON that was loaded until a feature asks for it.
    [JsonInclude]
    Dictionary<string, object> State { get; init; } = [];

    /// <summary>A feature's own state for this character: a plain class, new at first, which is saved as it is changed.</summary>
    public T Saved<T>()
        where T : class, new()
    {
        T state = State.GetValueOrDefault(typeof(T).Name) switch
        {
            T live => live,
            JsonElement stored => Restore<T>(stored),
            _ => new T(),
        };
        State[typeof(T).Name] = state;
        return state;
    }

    T Restore<T>(JsonElement stored)
        where T : class, new()
    {
        try
        {
            return stored.Deserialize<T>(StoredJson.Options) ?? new T();
        }
        catch (JsonException e)
        {
            Log.Warning($"The saved {typeof(T).Name} of {Name} cannot be read, and starts afresh: {e.Message}");
            return new T();
        }
    }
}
