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

    [JsonInclude]
    SavedState State { get; init; } = [];

    /// <summary>A feature's own state for this character: a plain class, new at first, which is saved as it is changed.</summary>
    public T Saved<T>()
        where T : class, new() => State.Get<T>(Name);
}
