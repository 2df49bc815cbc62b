namespace Vorlesk.StandIn;

/// <summary>How long a creature's body lies, and how long it is then gone.</summary>
public sealed class Rebirth
{
    public int BodySeconds { get; set; } = 45;

    public int AbsenceSeconds { get; set; } = 10;
}

/// <summary>Everyone who fights without a player at the keys: they chase, hit back, give up, die and return.</summary>
public sealed class Creatures : CombatFeature
{
    public const float NoticeRange = 6;
    const double ThinkSeconds = 0.2, BlowSeconds = 1.9;

    /// <summary>How long whoever finds no way to any foe waits before looking again: no search is longer than one in vain.</summary>
    const double RestSeconds = 3;

    /// <summary>How long nobody picks a fight with a player who has just come.</summary>
    const double PeaceSeconds = 8;

    const float RunSpeed = 5.5f, Leash = 32;

    /// <summary>It stops at the first distance and starts a blow within the second, which lands within the third.</summary>
    const float StandOff = 1.7f, Reach = 2.8f, FullReach = 4.5f;

    /// <summary>A foe may move by this share of the distance before the creature looks for a new way.</summary>
    const float Heed = 0.2f;

    /// <summary>Fighters seek places this far from each other, and make way only when they stand much closer.</summary>
    const float ElbowRoom = 1.2f, LeastRoom = 0.8f;

    /// <summary>A foe who has come nearer than this stands in its body, so it steps back.</summary>
    const float BodyRoom = 1.1f;

    /// <summary>Nearer to its place than this, it is there, and can do no more to get at its foe.</summary>
    const float Negligible = 0.05f;

    /// <summary>Whom clients turn it to while it stands still.</summary>
    const string Faced = "facing";

    /// <summary>The sides of a foe, in degrees from where its attacker comes from.</summary>
    static readonly float[] sides = [0, 45, -45, 90, -90, 135, -135, 180];

    readonly OrderedDictionary<WorldObject, Mind> minds = [];

    /// <summary>A player, or their pet, has killed a creature.</summary>
    public Signal<(Player Killer, WorldObject Victim)> Killed { get; } = new();

    /// <summary>Gives a player a moment to look round, which ends early when they fight.</summary>
    public void GrantPeace(Player player) => player.State<Peace>().EndsAt = World.Now + PeaceSeconds;

    public WorldObject? FoeOf(WorldObject creature) => minds.GetValueOrDefault(creature)?.Foe;

    public static int HealthAt(int level) => 30 + 15 * level;

    /// <summary>Gives it the stats of its level that it lacks.</summary>
    public void Enlist(WorldObject creature)
    {
        if (!minds.TryAdd(creature, new()))
            return;
        int level = Math.Max(creature.Stat(Stats.Level), 1);
        int health = creature.Properties.Int(Stats.HealthMax, HealthAt(level));
        var stats = new Props
        {
            [Stats.Level] = level,
            [Stats.HealthMax] = health,
            [Stats.Health] = health,
            [$"{Stats.Attack}_min"] = 2 + 2 * level,
            [$"{Stats.Attack}_max"] = 11 + 5 * level,
            [Stats.Critical] = 20,
            [Stats.Dead] = false,
            [Stats.InCombat] = false,
        };
        creature.Change(new Props(stats.Where(stat => !creature.Properties.ContainsKey(stat.Key))));
    }

    /// <summary>One that is already fighting keeps to its foe.</summary>
    public void Provoke(WorldObject creature, WorldObject foe)
    {
        Enlist(creature);
        if (minds[creature].Foe is null && !Pets.IsPassive(creature))
            SetOn(creature, foe);
    }

    public void SetOn(WorldObject creature, WorldObject foe)
    {
        Mind mind = minds[creature];
        if (!creature.Is(Stats.InCombat))
            mind.Home = creature.Position;
        mind.Foe = foe;
        mind.FoeWasAt = null;
        mind.NextBlow = Math.Max(mind.NextBlow, World.Now + 2 * ThinkSeconds);
        creature.Change(new Props { [Stats.InCombat] = true, [Faced] = OID.fromLong(foe.Oid) });
    }

    /// <summary>A pet stops where it is. Anyone else runs home, and is whole again on arriving.</summary>
    public void CallOff(WorldObject creature)
    {
        if (minds.GetValueOrDefault(creature) is not { Foe: not null } mind)
            return;
        Disengage(creature, mind);
        if (Pets.IsPet(creature))
        {
            creature.Stop();
            creature.Change(Stats.InCombat, false);
        }
        else
        {
            Auras.Clear(creature);
            creature.Walk(RunSpeed, mind.Home);
        }
    }

    /// <summary>The first of them whom it can get to.</summary>
    internal WorldObject? FindPrey(WorldObject creature, IReadOnlyList<WorldObject> foes)
    {
        Mind mind = minds[creature];
        if (foes.Count == 0 || World.Now < mind.NextSearch)
            return null;
        WorldObject? prey = foes.FirstOrDefault(foe => creature.WayTo(foe.Position) is not null);
        if (prey is null)
            mind.NextSearch = World.Now + RestSeconds;
        return prey;
    }

    internal void OnKilled(WorldObject creature, WorldObject killer)
    {
        Mind mind = minds[creature];
        Disengage(creature, mind);
        creature.Stop();
        if (Pets.IsPet(creature))
        {
            Pets.OnKilled(creature);
            return;
        }

        if (killer is Player player)
        {
            Chronicle.Record(player, $"kills {creature.Name}");
            Progression.Award(player, 15 + 10 * creature.Stat(Stats.Level));
            Killed.Raise((player, creature));
        }

        World.Feature<BodyLoot>().Fill(creature);
        if (killer is Player looter)
            World.Feature<LootDice>().Claim(looter, creature);
        World.After(creature.State<Rebirth>().BodySeconds, () => Decay(creature, mind));
    }

    protected internal override void SetUp() => World.Every(ThinkSeconds, () =>
    {
        World.Objects.FindAll(each => each is Creature && each.Is(Stats.Attackable)).ForEach(Enlist);
        foreach ((WorldObject creature, Mind mind) in minds.ToList())
        {
            if (IsStanding(creature))
                Think(creature, mind);
        }
    });

    protected internal override void OnSceneEntered(Player player) => GrantPeace(player);

    internal void Forget(WorldObject creature)
    {
        if (minds.Remove(creature, out Mind? mind))
            Disengage(creature, mind);
    }

    static void Disengage(WorldObject creature, Mind mind)
    {
        mind.Foe = null;
        creature.Set(Faced, null);
    }

    /// <summary>A body lies on while somebody loots or skins it, and a little longer for them to take what it gives.</summary>
    void Decay(WorldObject creature, Mind mind)
    {
        if (World.Feature<Gathering>().IsHarvested(creature) || World.Feature<BodyLoot>().IsLookedThrough(creature))
        {
            World.After(ThinkSeconds, () => Decay(creature, mind));
            return;
        }

        World.Remove(creature);
        World.After(creature.State<Rebirth>().AbsenceSeconds, () => Respawn(creature, mind));
    }

    void Respawn(WorldObject creature, Mind mind)
    {
        if (!minds.ContainsKey(creature))
            return;
        creature.Position = mind.Home;
        creature.Properties.SetAll(new Props { [Stats.Health] = creature.Stat(Stats.HealthMax), [Stats.Dead] = false });
        World.Feature<BodyLoot>().Clear(creature);
        World.Spawn(creature);
    }

    void Think(WorldObject creature, Mind mind)
    {
        if (mind.Foe is { } foe)
        {
            if (Combat.CanHarm(creature, foe) && creature.DistanceTo(mind.Home) < Leash)
                Fight(creature, mind, foe);
            else
                CallOff(creature);
        }
        else if (creature.Is(Stats.InCombat))
        {
            if (!creature.IsWalking)
                creature.Set(new Props { [Stats.Health] = creature.Stat(Stats.HealthMax), [Stats.InCombat] = false });
        }
        else if (creature.Is("aggressive") && FindPrey(creature, Noticed(creature)) is { } intruder)
        {
            SetOn(creature, intruder);
        }
    }

    List<Player> Noticed(WorldObject creature) => World.Players.FindAll(player => player.InScene
        && creature.DistanceTo(player.Position) < NoticeRange && Combat.CanHarm(creature, player)
        && (player.Is(Stats.InCombat) || World.Now >= player.State<Peace>().EndsAt));

    void Fight(WorldObject creature, Mind mind, WorldObject foe)
    {
        Vector3 toFoe = (foe.Position - creature.Position) with { Y = 0 };
        if (toFoe.Length() > Reach || !World.Ways.IsClear(creature.Scene, creature.Position, foe.Position))
        {
            Chase(creature, mind, foe);
            return;
        }

        if (!creature.IsWalking && (toFoe.Length() < BodyRoom || IsCrowded(creature, foe))
            && FreeSide(creature, foe, creature.Position) is { } side)
            creature.Walk(RunSpeed, side);
        if (World.Now >= mind.NextBlow)
        {
            mind.NextBlow = World.Now + BlowSeconds;
            if (!creature.IsWalking)
                creature.Place(creature.Position, Quaternion.Looking(toFoe));
            Visuals.Play(Visuals.Swing, creature, foe);
            World.After(Visuals.SwingTime, () =>
            {
                if (creature.DistanceTo(foe.Position) <= FullReach)
                    Combat.Strike(creature, foe);
            });
        }
    }

    /// <summary>Whoever cannot get to a foe gives up, or either could kill the other from where nobody can strike back.</summary>
    void Chase(WorldObject creature, Mind mind, WorldObject foe)
    {
        if (creature.IsWalking && mind.FoeWasAt is { } before && foe.DistanceTo(before) < Heed * foe.DistanceTo(creature.Position))
            return;
        mind.FoeWasAt = foe.Position;
        if (creature.WayTo(foe.Position) is not { } way)
        {
            CallOff(creature);
            return;
        }

        way.RemoveAt(way.Count - 1);
        Vector3 corner = way.LastOrDefault(creature.Position);
        Vector3 place = FreeSide(creature, foe, corner) ?? foe.Position - (foe.Position - corner).Flat.Limited(StandOff);
        if (creature.DistanceTo(place) < Negligible)
            CallOff(creature);
        else
            creature.Walk(RunSpeed, [.. way, place]);
    }

    /// <summary>The place before a foe that is nearest to where the creature comes from, and that no other fighter has.</summary>
    Vector3? FreeSide(WorldObject creature, WorldObject foe, Vector3 from)
    {
        Vector3 outwards = (from - foe.Position).Flat is { IsNearZero: false } way ? way.Normalized : Vector3.Forward;
        List<WorldObject> others = OthersBeside(creature, foe);
        foreach (float side in sides)
        {
            Vector3 place = foe.Position + Quaternion.Euler(0, side, 0) * outwards * StandOff;
            if (others.TrueForAll(other => (other.Destination - place).Flat.Length() >= ElbowRoom)
                && World.Ways.IsClear(creature.Scene, from, place) && World.Ways.IsClear(creature.Scene, place, foe.Position))
                return place;
        }

        return null;
    }

    /// <summary>Only the one who came into the world later makes way, so that two never do so at once.</summary>
    bool IsCrowded(WorldObject creature, WorldObject foe) => OthersBeside(creature, foe)
        .Exists(other => other.Oid < creature.Oid && creature.DistanceTo(other.Destination) < LeastRoom);

    List<WorldObject> OthersBeside(WorldObject creature, WorldObject foe) => World.Objects.FindAll(other =>
        other != creature && other != foe && other.Scene == creature.Scene && other.Is(Stats.InCombat) && !other.IsDead);

    sealed class Peace
    {
        public double EndsAt { get; set; }
    }

    sealed class Mind
    {
        public WorldObject? Foe { get; set; }

        /// <summary>Where the foe was when the creature last set off after them.</summary>
        public Vector3? FoeWasAt { get; set; }

        /// <summary>Where it was when the fight began.</summary>
        public Vector3 Home { get; set; }
        public double NextBlow { get; set; }
        public double NextSearch { get; set; }
    }
}
