namespace Vorlesk.StandIn;

/// <summary>
/// A make-believe player who runs a circuit. As with a real one, clients get no path, but a place and a velocity now and then.
/// </summary>
public sealed class Traveller : WorldObject
{
    const float SecondsBetweenReports = 0.5f;
    const float ShortRest = 3;

    readonly Vector3[] circuit;

    /// <summary>What is left of the way to the next corner of the circuit, while it runs there.</summary>
    readonly Queue<Vector3> way = [];
    int next = 1;
    float restLeft = ShortRest;
    float untilReport;

    public Traveller(string name, string model, params Vector3[] circuit)
        : base(name, model)
    {
        this.circuit = circuit;
        Position = circuit[0];
        Type = ObjectNodeType.User;
        Properties = new Props
        {
            ["isPlayer"] = true,
            ["combat.userflag"] = true,
            ["targetType"] = 1,
            ["level"] = 8,
            ["health"] = 180,
            ["health-max"] = 180,
            ["mana"] = 100,
            ["mana-max"] = 100,
            ["reaction"] = 1,
            ["attackable"] = false,
            ["deadstate"] = false,
            ["stealth"] = 0,
            ["mount"] = "",
        };
    }

    /// <summary>How long it stands where its circuit begins.</summary>
    public float RestSeconds { get; set; } = ShortRest;

    float Speed => Properties.String("mount") == "" ? Mounts.RunningSpeed : Mounts.RidingSpeed;

    /// <summary>
    /// Stands at the place for a while, then runs back to its circuit. Outside the valley it knows no way, and stays where it is.
    /// </summary>
    public void Visit(WorldScene scene, Vector3 place, float seconds = ShortRest)
    {
        if (Scene != scene)
        {
            World.Remove(this);
            Scene = scene;
            Position = place;
            World.Spawn(this);
        }

        Place(place);
        restLeft = seconds;
        untilReport = 0;
    }

    internal void Run(float seconds)
    {
        bool isFighting = this.Is(Stats.InCombat) || World.Feature<Duels>().Involves(this);
        if (isFighting || Scene != WorldScene.Valley || World.Feature<Trades>().Involves(this) || (restLeft -= seconds) > 0)
        {
            way.Clear();
            return;
        }

        if (way.Count == 0)
            SetOff();

        // The first step of a leg is only reported: the client sets off when it hears of it.
        if (untilReport > 0)
            Position = Position.MovedTowards(way.Peek(), Speed * seconds);
        if (Position.Near(way.Peek()))
            Turn();
        else if ((untilReport -= seconds) <= 0)
            Report(way.Peek() - Position);
    }

    void SetOff()
    {
        foreach (Vector3 corner in WayTo(circuit[next]) ?? [circuit[next]])
            way.Enqueue(corner);
    }

    void Turn()
    {
        way.Dequeue();
        if (way.TryPeek(out Vector3 ahead))
            Report(ahead - Position);
        else
            Arrive();
    }

    void Report(Vector3 way)
    {
        Place(Position, Quaternion.Looking(way), way.Normalized * Speed);
        untilReport = SecondsBetweenReports;
    }

    /// <summary>Rests where the circuit begins, and runs on at any other corner.</summary>
    void Arrive()
    {
        int corner = next;
        next = (next + 1) % circuit.Length;
        if (corner == 0)
        {
            Place(Position);
            restLeft = RestSeconds;
            untilReport = 0;
            return;
        }

        SetOff();
        Report(way.Peek() - Position);
    }
}
