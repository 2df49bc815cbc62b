/*
 * Names the properties that hold a fighter's condition, and extends WorldObject with ways to read
 * and write them. Reads go through Stat and Is, which give 0 or false for a missing property.
 * Change filters out what is already so before it calls Set, and Restore builds on it.
 */
namespace Vorlesk.StandIn;

/// <summary>The properties that fighting reads and writes. They are the only record of a fighter's condition.</summary>
public static class Stats
{
    public const string Level = "level", Experience = "experience", ExperienceMax = "experience-max";
    public const string Health = "health", HealthMax = "health-max", Mana = "mana", ManaMax = "mana-max";
    public const string Ammo = "ammoCount", AmmoMax = "ammoCapacity";
    public const string Attack = "attack_value", MagicalAttack = "magical_attack_value", Defence = "defence";
    public const string MagicalDefence = "magical_defence";
    public const string Critical = "critical_hit_percentage", Piercing = "piercing_hit_percentage";
    public const string AverageDamage = "average_damage_percentage", AgainstMonsters = "anti_monsters_percentage";
    public const string Dead = "deadstate", State = "state", InCombat = "combatstate";
    public const string Attackable = "attackable", Stealth = "stealth";

    extension(WorldObject body)
    {
        public bool IsDead => body.Is(Dead);

        public int Stat(string key) => body.Properties.TryGet(key, out int value) ? value : 0;

        public bool Is(string key) => body.Properties.TryGet(key, out bool value) && value;

        /// <summary>Sends only the values that differ.</summary>
        public void Change(Props values)
        {
            // Equals compares boxed values by type as well as by value, so an int 5 over a long 5
            // counts as a change.
            var changes = new Props(values.Where(pair => !Equals(body.Properties.GetValueOrDefault(pair.Key), pair.Value)));
            if (changes.Count > 0)
                body.Set(changes);
        }

        public void Change(string key, object value) => body.Change(new Props { [key] = value });

        /// <summary>Adds to a stat up to its maximum, and returns what was added.</summary>
        public int Restore(string key, string maxKey, int amount)
        {
            // At 95 of 100, an amount of 10 adds 5; at or above the maximum it adds 0. The amount
            // must not be negative, or Clamp throws.
            int added = Math.Clamp(body.Stat(maxKey) - body.Stat(key), 0, amount);
            body.Change(key, body.Stat(key) + added);
            return added;
        }
    }
}
