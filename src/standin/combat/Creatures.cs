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
    const float RunSpeed = 5.5f, Leash = 32;

    /// <summary>It stops at the first distance and starts a blow within the second, which lands within the third.</summary>
    const float StandOff = 1.7f, Reach = 2.8f, FullReach = 4.5f;

    readonly OrderedDictionary<WorldObject, Mind> minds = [];

    /// <summary>A player, or their pet, has killed a creature.</summary>
    public Signal<(Player Killer, WorldObject Victim)> Killed { get; } = new();

    public WorldObject? FoeOf(WorldObject creature) => minds.GetValueOrDefault(creature)?.Foe;

    /// <summary>Gives it the stats of its level that it lacks.</summary>
    public void Enlist(WorldObject creature)
    {
        if (!minds.TryAdd(creature, new()))
            return;
        int level = Math.Max(creature.Stat(Stats.Level), 1);
        int health = creature.Properties.Int(Stats.HealthMax, 30 + 15 * level);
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
        mind.NextBlow = Math.Max(mind.NextBlow, World.Now + 2 * ThinkSeconds);
        creature.Change(Stats.InCombat, true);
    }

    /// <summary>A pet stops where it is. Anyone else runs home, and is whole again on arriving.</summary>
    public void CallOff(WorldObject creature)
    {
        if (minds.GetValueOrDefault(creature) is not { Foe: not null } mind)
            return;
        mind.Foe = null;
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

    internal void OnKilled(WorldObject creature, WorldObject killer)
    {
        Mind mind = minds[creature];
        mind.Foe = null;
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

    internal void Forget(WorldObject creature) => minds.Remove(creature);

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
        else if (creature.Is("aggressive") && Noticed(creature) is { } intruder)
        {
            SetOn(creature, intruder);
        }
    }

    Player? Noticed(WorldObject creature) => World.Players.Find(player => player.InScene
        && creature.DistanceTo(player.Position) < NoticeRange && Combat.CanHarm(creature, player)
        && !Auras.Has(player, EffectIds.Protected));

    void Fight(WorldObject creature, Mind mind, WorldObject foe)
    {
        Vector3 toFoe = (foe.Position - creature.Position) with { Y = 0 };
        if (toFoe.Length() > Reach)
        {
            creature.Walk(RunSpeed, foe.Position - toFoe.Normalized * StandOff);
        }
        else if (World.Now >= mind.NextBlow)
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

    sealed class Mind
    {
        public WorldObject? Foe { get; set; }

        /// <summary>Where it was when the fight began.</summary>
        public Vector3 Home { get; set; }
        public double NextBlow { get; set; }
    }
}
