namespace Vorlesk.StandIn;

/// <summary>
/// Anything that players can see: a creature, a person, a prop. Its methods change it and tell those who see it. A feature
/// derives from it, or keeps its own state beside it with <see cref="State{T}"/>.
/// </summary>
public class WorldObject(string name, string model = "")
{
    readonly Dictionary<Type, object> states = [];
    readonly Queue<Vector3> waypoints = [];
    SampleWorld? world;
    float speed;

    /// <summary>Given when it is first spawned.</summary>
    public long Oid { get; private protected set; }

    public string Name { get; } = name;

    /// <summary>The resource key of the template that shows it.</summary>
    public string Model { get; private set; } = model;

    public int DisplayId { get; init; } = -1;

    public ObjectNodeType Type { get; init; } = ObjectNodeType.Npc;

    /// <summary>The stand-in knows no heights, so clients put most things on the ground themselves.</summary>
    public bool FollowsTerrain { get; init; } = true;

    public WorldScene Scene { get; set; } = WorldScene.Valley;

    /// <summary>Setting it tells nobody; <see cref="Place"/> does.</summary>
    public Vector3 Position { get; set; }

    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    /// <summary>What a client is sent when the object comes into view. <see cref="Set(Props)"/> sends a change.</summary>
    public Props Properties { get; init; } = [];

    public IReadOnlyCollection<Vector3> Waypoints => waypoints;

    /// <summary>Where it stands, or will stand when it has walked there.</summary>
    public Vector3 Destination => waypoints.LastOrDefault(Position);

    public bool IsWalking => waypoints.Count > 0;

    protected SampleWorld World => world ?? throw new InvalidOperationException($"{Name} has not been spawned.");

    /// <summary>A feature's own state for this object, new at first, and gone with it.</summary>
    public T State<T>()
        where T : class, new() => (T)(states.GetValueOrDefault(typeof(T)) ?? (states[typeof(T)] = new T()));

    /// <summary>Over the ground, ignoring height.</summary>
    public float DistanceTo(Vector3 point) => ((point - Position) with { Y = 0 }).Length();

    public bool IsWithin(float reach, WorldScene scene, Vector3 point) => Scene == scene && DistanceTo(point) <= reach;

    public bool IsWithin(float reach, WorldObject other) => IsWithin(reach, other.Scene, other.Position);

    public void Set(string key, object? value) => Set(new Props { [key] = value });

    public void Set(Props changes)
    {
        Properties.SetAll(changes);
        Broadcast(ServerMessages.Properties(Oid, changes));
    }

    /// <summary>Puts it somewhere at once, from where clients carry it on at the velocity.</summary>
    public virtual void Place(Vector3 position, Quaternion? rotation = null, Vector3 velocity = default)
    {
        Position = position;
        Rotation = rotation ?? Rotation;

        // Clients would walk the rest of the path first.
        if (IsWalking)
            Stop();
        Broadcast(ServerMessages.Pose(this, velocity, World.NextTimestamp()));
    }

    /// <summary>
    /// Walks from where it is through the points, in metres a second, and round what stands in between. It always arrives: where no
    /// way leads, it goes straight. With no points it stops.
    /// </summary>
    public void Walk(float speed, params IEnumerable<Vector3> points)
    {
        this.speed = speed;
        waypoints.Clear();
        foreach (Vector3 point in points)
        {
            foreach (Vector3 corner in World.Ways.Find(Scene, Destination, point) ?? [point])
                waypoints.Enqueue(corner);
        }

        Broadcast(PathMessage());
    }

    public void Stop() => Walk(speed);

    /// <summary>The corners of the way to a place, of which that is the last. None if no way leads there.</summary>
    public List<Vector3>? WayTo(Vector3 place) => World.Ways.Find(Scene, Position, place);

    public void PlayEffect(string effect, Props args) => Broadcast(ServerMessages.Effect(Oid, effect, args));

    /// <summary>An extension message about this object, to every client that has it.</summary>
    public void Broadcast(string subtype, Props props) => Broadcast(ServerMessages.Extension(Oid, Oid, subtype, props));

    public virtual void Broadcast(byte[] message) => world?.ViewersOf(this).ForEach(viewer => viewer.Send(message));

    internal void Enter(SampleWorld entered)
    {
        world = entered;
        if (Oid == 0)
            Oid = entered.NewOid();
    }

    internal byte[] PathMessage() => ServerMessages.Path(Oid, World.NextTimestamp(), speed, [Position, .. waypoints]);

    internal void Advance(float seconds)
    {
        for (float stride = speed * seconds; stride > 0 && waypoints.TryPeek(out Vector3 next);)
        {
            Vector3 ahead = next - Position;
            float distance = ahead.Length();
            if (distance > 0)
                Rotation = Quaternion.Looking(ahead with { Y = 0 });
            Position = distance <= stride ? waypoints.Dequeue() : Position + ahead * (stride / distance);
            stride -= distance;
        }
    }
}
