/*
 * Works out a player's level, experience and fighting stats, and gives back health, mana and
 * ammunition over time. Award turns experience into levels through SetLevel, which saves the
 * remainder, has Refresh work the stats out again and then raises LevelGained. Derive computes the
 * stats afresh from class, level, training, gear and auras, so repeated calls do not add up. It
 * reads the level from the player's properties, and Filled reads the maxima that Derive produced,
 * which fixes the order of steps in OnJoining and SetLevel.
 */
namespace Vorlesk.StandIn;

/// <summary>A player's stats, as they follow from class, level, talents, gear and effects; and experience.</summary>
public sealed class Progression : CombatFeature
{
    public const int HighestLevel = 30;

    /// <summary>The damage of bare hands.</summary>
    const int BareLeast = 3, BareMost = 5;

    /// <summary>What everyone adds to the damage of what they hold.</summary>
    const int BornAttack = 4, AttackPerLevel = 3;

    const double RecoverySeconds = 2;
    const float RestingRecovery = 0.1f, FightingManaRecovery = 0.08f;

    // After the features that give a character its class and its gear.
    public override int Order => 10;

    public Signal<Player> LevelGained { get; } = new();

    /// <summary>
    /// Counted from the start of the level: level 1 takes 60 + 40 = 100, level 2 takes 220 and
    /// level 3 takes 420.
    /// </summary>
    public static int ExperienceToLeave(int level) => 60 + 40 * level * level;

    public void Award(Player player, int experience)
    {
        int level = player.Stat(Stats.Level), total = player.Stat(Stats.Experience) + experience;
        Combat.Report("CombatExpGained", player, player, experience);
        // One award may cross several levels: 350 at level 1 pays 100 and then 220, which ends at
        // level 3 with 30 over.
        for (; level < HighestLevel && total >= ExperienceToLeave(level); level++)
            total -= ExperienceToLeave(level);
        // At the highest level the loop takes nothing off, so the total is held at 36060, a full
        // bar.
        SetLevel(player, level, Math.Min(total, ExperienceToLeave(level)));
    }

    /// <param name="total">The experience within that level.</param>
    public void SetLevel(Player player, int level, int total = 0)
    {
        int before = player.Stat(Stats.Level);
        player.Character.Properties[Stats.Level] = level;
        player.Saved<Progress>().Experience = total;
        player.Change(new Props { [Stats.Level] = level, [Stats.Experience] = total });
        if (level == before)
            return;

        // The new maxima must be in the properties before Filled copies them. A dead player gets
        // the maxima but is not filled up, as that would give health to the dead.
        Refresh(player);
        if (!player.IsDead)
            player.Change(Filled(player));
        World.Feature<Training>().SendSkills(player);
        LevelGained.Raise(player);
    }

    /// <summary>
    /// Pays out of the experience within the current level, so a purchase cannot lower the level.
    /// With 120, a price of 100 leaves 20; with 90, nothing changes and the result is false.
    /// </summary>
    public static bool TrySpend(Player player, int experience)
    {
        int left = player.Stat(Stats.Experience) - experience;
        if (left >= 0)
            player.Set(Stats.Experience, player.Saved<Progress>().Experience = left);
        return left >= 0;
    }

    /// <summary>Works the stats out again, after a change to anything that they follow from.</summary>
    public void Refresh(Player player)
    {
        Props stats = Derive(player);
        // Derive returns no current health or mana, so they are carried over and cut to the new
        // maxima: 200 health under a maximum of 180 becomes 180, while a higher maximum leaves it
        // at 200.
        stats[Stats.Health] = Math.Min(player.Stat(Stats.Health), stats.Int(Stats.HealthMax));
        stats[Stats.Mana] = Math.Min(player.Stat(Stats.Mana), stats.Int(Stats.ManaMax));
        player.Change(stats);
    }

    protected internal override void SetUp()
    {
        World.Every(RecoverySeconds, () => World.Players.ForEach(Recover));
        World.Feature<Equipment>().Changed.Add(Refresh);
    }

    protected internal override void OnJoining(Player player)
    {
        Props properties = player.Properties;
        // Keeps a level that is already there. Derive reads it back, and without one would reckon
        // with level 0.
        properties.TryAdd(Stats.Level, 1);
        properties.TryAdd("aspect", CombatClass.Of(player).Aspect);
        // The calls run from left to right, so the maxima are stored by the time Filled reads
        // them.
        properties.SetAll(Derive(player)).SetAll(Filled(player)).SetAll(new Props
        {
            [Stats.Experience] = player.Saved<Progress>().Experience,
            [Stats.Dead] = false,
            [Stats.State] = "",
            [Stats.InCombat] = false,
            ["weaponIsDrawn"] = false,
            ["isPlayer"] = true,
            ["combat.userflag"] = true,
        });
    }

    static Props Filled(Player player) => new()
    {
        [Stats.Health] = player.Stat(Stats.HealthMax),
        [Stats.Mana] = player.Stat(Stats.ManaMax),
        [Stats.Ammo] = player.Stat(Stats.AmmoMax),
    };

    static void Recover(Player player)
    {
        if (player.IsDead)
            return;
        bool resting = !player.Is(Stats.InCombat);
        if (resting)
            player.Restore(Stats.Health, Stats.HealthMax, (int)(player.Stat(Stats.HealthMax) * RestingRecovery));
        float manaShare = resting ? RestingRecovery : FightingManaRecovery;
        // The cast drops the fraction: of 95 mana, resting gives back 9 and fighting 7.
        player.Restore(Stats.Mana, Stats.ManaMax, (int)(player.Stat(Stats.ManaMax) * manaShare));
        player.Restore(Stats.Ammo, Stats.AmmoMax, 1);
    }

    Props Derive(Player player) => Derive(player, World.Feature<Equipment>().Stats(player));

    /// <summary>For make-believe players too, who have had no training.</summary>
    /// <param name="worn">What the gear adds to each stat.</param>
    internal Props Derive(WorldObject player, Dictionary<string, int> worn)
    {
        CombatClass calling = CombatClass.Of(player);
        int level = player.Stat(Stats.Level);
        int Trained(int skill) => player is Player pupil ? Training.LevelIn(pupil, skill) : 1;
        int Worn(string stat) => worn.GetValueOrDefault(stat);
        int Enchanted(string stat) => Worn(Equipment.Enchanted + stat);
        // Each level after the first adds 1, and so does each talent point: a level 5 Warrior with
        // two points in strength has 12 + 4 + 2 = 18 before gear.
        int Attribute(string name, int born, int talent) =>
            born + level - 1 + Trained(talent) + Moderation.Attribute(Worn(name), level);
        int strength = Attribute("strength", calling.Attributes.Strength, SkillIds.Strength);
        int dexterity = Attribute("dexterity", calling.Attributes.Dexterity, SkillIds.Dexterity);
        int intelligence = Attribute("intelligence", calling.Attributes.Intelligence, SkillIds.Intelligence);
        int vitality = Attribute("vitality", calling.Attributes.Vitality, SkillIds.Vitality);
        int fervour = Auras.On(player).Sum(effect => effect.Attack);
        int attack = BornAttack + AttackPerLevel * level + Trained(calling.Skill) - 1 + Worn(Stats.Attack);
        int Least(string stat) => Math.Max(Worn($"{stat}_min"), BareLeast);
        int Most(string stat) => Math.Max(Worn($"{stat}_max"), BareMost);

        // What the weapon says counts in full, so the rest is what gives way, though not to an enchantment.
        int Beside(string stat, int value)
        {
            // With bare hands this is (3 + 5) / 2 = 4. A value of 20 is then moderated as 24, and
            // the 4 comes off the result, because the _min and _max stats state the weapon's
            // damage separately. Attack from auras is added afterwards, unmoderated.
            float weapon = (Least(stat) + Most(stat)) / 2f - Enchanted($"{stat}_min");
            return fervour + (int)MathF.Round(Moderation.Attack(value + weapon, level) - weapon);
        }

        // The halves are whole-number divisions, so 13 dexterity adds 6 to the critical chance.
        // Enchanted defence is taken out before Moderation and added back whole.
        return new()
        {
            ["strength"] = strength,
            ["dexterity"] = dexterity,
            ["intelligence"] = intelligence,
            ["vitality"] = vitality,
            [Stats.HealthMax] = Moderation.Health(50 + 5 * vitality + 10 * level + Worn(Stats.HealthMax), level),
            [Stats.ManaMax] = 35 + 4 * intelligence + 5 * level + Worn(Stats.ManaMax),
            [Stats.AmmoMax] = calling.Ammunition,
            [Stats.ExperienceMax] = ExperienceToLeave(level),
            [Stats.Attack] = Beside(Stats.Attack, Math.Max(strength, dexterity) / 2 + attack),
            [$"{Stats.Attack}_min"] = Least(Stats.Attack),
            [$"{Stats.Attack}_max"] = Most(Stats.Attack),
            [Stats.MagicalAttack] = Beside(Stats.MagicalAttack, intelligence / 2 + attack + Worn(Stats.MagicalAttack)),
            [$"{Stats.MagicalAttack}_min"] = Least(Stats.MagicalAttack),
            [$"{Stats.MagicalAttack}_max"] = Most(Stats.MagicalAttack),
            [Stats.Defence] = Auras.On(player).Sum(effect => effect.Defence) + Enchanted(Stats.Defence)
                + Moderation.Defence(Worn(Stats.Defence) - Enchanted(Stats.Defence), level),
            [Stats.MagicalDefence] = Moderation.Defence(Worn(Stats.MagicalDefence), level),
            [Stats.AgainstMonsters] = Moderation.DamageBonus(Worn(Stats.AgainstMonsters)),
            [Stats.AverageDamage] = Moderation.DamageBonus(Worn(Stats.AverageDamage)),
            [Stats.Critical] = Moderation.Luck(5 + dexterity / 2 + Worn(Stats.Critical)),
            [Stats.Piercing] = Moderation.Luck(Worn(Stats.Piercing)),
        };
    }

    sealed class Progress
    {
        public int Experience { get; set; }
    }
}
