namespace Vorlesk.StandIn;

/// <summary>Finds the players, real and make-believe, whom a request names.</summary>
public sealed class People : Feature
{
    /// <summary>The make-believe player who is always offline. He has an identifier, but is in no scene.</summary>
    public Traveller Absent { get; } = MakeBelievers.Absentee();

    public List<WorldObject> Online => World.Objects.FindAll(found => found is Player or Traveller);

    /// <summary>The make-believe players who are in the world.</summary>
    public List<Traveller> Travellers => [.. World.Objects.OfType<Traveller>()];

    public bool IsOnline(WorldObject person) => World.Find(person.Oid) == person;

    /// <summary>Online or not, in any letter case.</summary>
    public WorldObject? Named(string? name) =>
        Online.Append(Absent).FirstOrDefault(person => person.Name.Equals(name?.Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>Leaves out the names that nobody has any more.</summary>
    public IEnumerable<WorldObject> AllNamed(IEnumerable<string> names) => names.Select(Named).OfType<WorldObject>();

    /// <summary>Online or not: by identifier if there is one, or else by name.</summary>
    public WorldObject? Find(OID? oid, string? name = null) =>
        oid is null ? Named(name) : Online.Append(Absent).FirstOrDefault(person => person.Oid == oid.ToLong());

    protected internal override void SetUp() => Absent.Enter(World);
}
