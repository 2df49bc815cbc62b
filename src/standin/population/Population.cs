namespace Vorlesk.StandIn;

/// <summary>Fills the worlds when the first player comes, and keeps their people and creatures on the move.</summary>
public sealed class Population : Feature
{
    public const float StrollingSpeed = 1.4f;
    const double SecondsBetweenWhims = 1;

    /// <summary>The chance, at each whim, that a creature at leisure sets off.</summary>
    const double Restlessness = 0.25;

    /// <summary>In metres. A villager on their round waits for a player who has come this near.</summary>
    const float GreetingDistance = 2.5f;

    readonly List<Traveller> travellers = [];
    bool isFilled;

    /// <summary>Without it the worlds hold only what others put there.</summary>
    public bool IsWanted { get; set; } = true;

    /// <summary>Before those who add to the creatures.</summary>
    public override int Order => -100;

    public Traveller Add(Traveller traveller)
    {
        travellers.Add(traveller);
        return World.Spawn(traveller);
    }

    protected internal override void SetUp() => World.Every(SecondsBetweenWhims, Stir);

    protected internal override void OnJoining(Player player)
    {
        if (!IsWanted || isFilled)
            return;
        isFilled = true;
        World.Feature<MakeBelievers>().Arrive();
        foreach (Creature creature in Inhabitants.Creatures())
            World.Spawn(creature);
        World.Spawn(Inhabitants.Supplies());
        World.Notify(feature => feature.OnPopulate());
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Traveller traveller in travellers)
            traveller.Run(seconds);
    }

    void Stir()
    {
        foreach (Creature creature in World.Objects.OfType<Creature>())
        {
            bool wanders = creature.Round.Count > 0 || creature.Range > 0;
            bool waits = IsMet(creature);
            if (waits && creature.IsWalking)
                creature.Stop();
            if (wanders && !waits && creature.IsAtLeisure && World.Random.NextDouble() < Restlessness)
                creature.Walk(StrollingSpeed, creature.Round.Count > 0 ? [.. creature.Round, creature.Home] : WayFor(creature));
        }
    }

    bool IsMet(Creature creature) => creature.Round.Count > 0 && !creature.Is(Stats.Attackable)
        && World.Players.Exists(player => player.IsWithin(GreetingDistance, creature));

    /// <summary>To anywhere within its range, if one can walk there.</summary>
    List<Vector3> WayFor(Creature creature) => creature.WayTo(creature.Home
        + Quaternion.Euler(0, 360 * World.Random.NextSingle(), 0) * Vector3.Forward * creature.Range * World.Random.NextSingle()) ?? [];
}
