namespace Vorlesk.StandIn;

/// <summary>A place in the sample world.</summary>
/// <param name="Id">Its number in a character's "world".</param>
/// <param name="Name">The scene that the client loads for it.</param>
/// <param name="Arrival">Where a newcomer stands.</param>
/// <param name="Radius">How far from its middle one can walk.</param>
public sealed record WorldScene(int Id, string Name, Vector3 Arrival, float Radius)
{
    const float FarthestHeight = 100;

    public static WorldScene Valley { get; } = new(1, "Valley", new(0, 0, -8), Radius: 106);

    public static WorldScene Hollow { get; } = new(2, "Hollow", new(0, 0, -12), Radius: 42);

    public static WorldScene Arena { get; } = new(3, "Arena", new(0, 0, -15), Radius: 26);

    public static WorldScene Workshop { get; } = new(4, "Workshop", new(0, 0, -6), Radius: 28);

    public static IReadOnlyList<WorldScene> All { get; } = [Valley, Hollow, Arena, Workshop];

    /// <summary>The valley, for a name that is no longer known.</summary>
    public static WorldScene Named(string name) => All.FirstOrDefault(scene => scene.Name == name) ?? Valley;

    public bool Contains(Vector3 place) => place.Flat.Length() <= Radius && MathF.Abs(place.Y) <= FarthestHeight;
}
