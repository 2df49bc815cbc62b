namespace Vorlesk.StandIn;

/// <summary>Blows, wounds and healing, and who may deal them to whom.</summary>
public sealed class Combat : CombatFeature
{
    const double CalmAfterSeconds = 6;
    const float CriticalFactor = 1.75f;
    const int MissPercentage = 4;

    /// <summary>How each level above the other, after the first, strengthens a blow. Each one below weakens it as much.</summary>
    const float LevelFactor = 1.3f;

    /// <summary>The defence that halves damage.</summary>
    const float HalvingDefence = 60;

    /// <summary>What a piercing blow leaves of the target's defence.</summary>
    const float PiercedShare = 0.5f;

    /// <summary>Each blow can miss or be critical. Switch it off for exact outcomes.</summary>
    public bool HasLuck { get; set; } = true;

    public bool CanHarm(WorldObject attacker, WorldObject target)
    {
        if (attacker == target || attacker.Scene != target.Scene || !IsStanding(target) || target.Is(Rights.GameMaster))
            return false;
        WorldObject side = Pets.MasterOf(attacker);
        if (Arenas.MatchOf(side) is { } match)
            return match.AreFoes(side, Pets.MasterOf(target));
        if (Duels.AreFighting(side, target))
            return true;
        return side is Player
            ? target.Is(Stats.Attackable) && target.Type != ObjectNodeType.User
            : Pets.MasterOf(target) is Player && side.Type != ObjectNodeType.User;
    }

    /// <summary>Nearest first.</summary>
    public List<WorldObject> FoesAround(WorldObject attacker, Vector3 center, float radius) =>
    [
        .. World.Objects.Where(other => other.DistanceTo(center) <= radius && CanHarm(attacker, other))
            .OrderBy(foe => foe.DistanceTo(center)),
    ];

    /// <summary>One blow of an ability, or a plain one. It does nothing if either side has fallen since it was begun.</summary>
    public void Strike(WorldObject attacker, WorldObject target, AbilityRow? ability = null, float strength = 1)
    {
        if (!IsStanding(attacker) || !CanHarm(attacker, target))
            return;
        Engage(attacker, target);
        var blow = new Blow(ability?.School ?? SchoolOf(attacker), ability?.Id ?? -1);
        if (World.Now < target.State<Footing>().DodgesUntil || Chance(MissPercentage))
        {
            Report("CombatMissed", attacker, target, ability: blow.Ability);
            return;
        }

        blow = blow with { IsCritical = Chance(attacker.Stat(Stats.Critical)) };
        float damage = Force(attacker, target, blow.School) * (ability?.Power ?? 1) * strength * Advantage(attacker, target);
        float defence = DefenceOf(target, blow.School) * (Chance(attacker.Stat(Stats.Piercing)) ? PiercedShare : 1);
        damage *= (blow.IsCritical ? CriticalFactor : 1) * HalvingDefence / (HalvingDefence + defence);
        Visuals.Play(Casting.IsBusy(target) ? Visuals.Flash : Visuals.Hit, attacker, target, blow.Ability);
        Damage(attacker, target, Math.Max(1, (int)MathF.Round(damage)), blow);
        if (ability is { Leaves: > 0 } && CanHarm(attacker, target))
            Auras.Apply(target, ability.Leaves, attacker);
    }

    /// <summary>Takes health, after what a shield absorbs, and kills if none is left.</summary>
    public void Damage(WorldObject attacker, WorldObject target, int amount, Blow? blow = null)
    {
        if (!IsStanding(target))
            return;
        Engage(attacker, target);
        blow ??= new(School.Physical);
        amount = Auras.Absorb(target, amount);
        if (amount == 0)
        {
            Report("CombatBlocked", attacker, target);
            return;
        }

        amount = Arenas.MatchOf(target)?.Weigh(Pets.MasterOf(attacker), target, amount) ?? amount;
        string kind = blow.IsCritical ? "CombatDamageCritical" : "CombatDamage";
        Report(kind, attacker, target, amount, blow.Ability, school: blow.School.ToString().ToLowerInvariant());
        int left = target.Stat(Stats.Health) - amount;
        if (left <= 0 && !Duels.AreFighting(Pets.MasterOf(attacker), target))
        {
            Kill(target, Pets.MasterOf(attacker));
            return;
        }

        target.Set(Stats.Health, Math.Max(left, 1));
        if (left <= 0)
            Duels.Defeat(target);
    }

    public static void Restore(WorldObject source, WorldObject target, string stat, string maxStat, int amount)
    {
        if (!target.IsDead && target.Restore(stat, maxStat, amount) is > 0 and var restored)
            Report("CombatHeal", source, target, restored, stat: stat);
    }

    public void Dodge(WorldObject body, float seconds) => body.State<Footing>().DodgesUntil = World.Now + seconds;

    /// <summary>The client reads all nine keys of every event.</summary>
    public static Props Event(
        string kind, WorldObject caster, WorldObject? target, int value = 0, int ability = -1, int effect = -1, string stat = "",
        string school = "") => new()
        {
            ["event"] = kind,
            ["caster"] = OID.fromLong(caster.Oid),
            ["target"] = OID.fromLong(target?.Oid ?? 0),
            ["abilityID"] = ability,
            ["effectID"] = effect,
            ["value1"] = value,
            ["value2"] = -1,
            ["value3"] = stat == "" ? "-1" : stat,
            ["value4"] = school,
        };

    public static void Report(
        string kind, WorldObject caster, WorldObject target, int value = 0, int ability = -1, int effect = -1, string stat = "",
        string school = "")
    {
        Props report = Event(kind, caster, target, value, ability, effect, stat, school);
        if (kind == "CombatExpGained")
            (target as Player)?.Send("combat_event", report);
        else
            target.Broadcast("combat_event", report);
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
        {
            Footing footing = player.State<Footing>();
            if (World.Now > footing.CalmAt)
            {
                footing.CalmAt = null;
                player.Change(Stats.InCombat, false);
            }
        }
    }

    /// <summary>Keeps a player's weapon out, and health from coming back, for a while.</summary>
    public void Alert(WorldObject body)
    {
        body.State<Footing>().CalmAt = World.Now + CalmAfterSeconds;
        if (body is Player)
            body.Change(Stats.InCombat, true);
    }

    void Engage(WorldObject attacker, WorldObject target)
    {
        Alert(attacker);
        Alert(target);
        if (target is not Player)
            Creatures.Provoke(target, attacker);
        Pets.Defend(target, attacker);
        Pets.Defend(attacker, target);
    }

    void Kill(WorldObject victim, WorldObject killer)
    {
        victim.Set(new Props { [Stats.Health] = 0, [Stats.Dead] = true, [Stats.InCombat] = false });
        Auras.Clear(victim);
        if (victim is Player player)
            World.Feature<Deaths>().OnKilled(player);
        if (Arenas.MatchOf(victim) is { } match)
            Arenas.OnKilled(match, victim, killer);
        else if (victim is not Player)
            Creatures.OnKilled(victim, killer);
    }

    internal int RollAttack(WorldObject attacker, School school)
    {
        string attack = school == School.Physical ? Stats.Attack : Stats.MagicalAttack;
        (int least, int most) = (attacker.Stat($"{attack}_min"), attacker.Stat($"{attack}_max"));
        return attacker.Stat(attack) + (HasLuck ? World.Random.Next(least, Math.Max(least, most) + 1) : (least + most) / 2);
    }

    /// <summary>Of a plain blow: whoever is better at magic strikes with that.</summary>
    static School SchoolOf(WorldObject attacker) =>
        attacker.Stat($"{Stats.MagicalAttack}_max") > attacker.Stat($"{Stats.Attack}_max") ? School.Lightning : School.Physical;

    /// <summary>Armour is half as good against magic. A creature's hide counts in full.</summary>
    static float DefenceOf(WorldObject target, School school) => school == School.Physical
        ? target.Stat(Stats.Defence)
        : target.Stat(Stats.Defence) / 2f + target.Stat(Stats.MagicalDefence);

    /// <summary>What the attacker, with all bonuses, puts into a blow.</summary>
    float Force(WorldObject attacker, WorldObject target, School school)
    {
        int bonus = attacker.Stat(Stats.AverageDamage);
        if (target.Type != ObjectNodeType.User)
            bonus += attacker.Stat(Stats.AgainstMonsters);
        return RollAttack(attacker, school) * (100 + bonus) / 100f;
    }

    /// <summary>What the difference in levels makes of a blow outside the arenas.</summary>
    float Advantage(WorldObject attacker, WorldObject target)
    {
        int levels = Arenas.MatchOf(target) is null ? attacker.Stat(Stats.Level) - target.Stat(Stats.Level) : 0;
        return MathF.Pow(LevelFactor, Math.Sign(levels) * Math.Max(Math.Abs(levels) - 1, 0));
    }

    bool Chance(int percentage) => HasLuck && World.Random.Next(100) < percentage;

    sealed class Footing
    {
        public double? CalmAt { get; set; }
        public double DodgesUntil { get; set; }
    }
}

/// <summary>What kind of damage it is, for the report.</summary>
public sealed record Blow(School School, int Ability = -1, bool IsCritical = false);
