namespace Vorlesk.StandIn;

/// <summary>
/// What a person's gear and bonuses come to at their level. Up to what good gear gives, each point counts in full; beyond that,
/// for less and less, so that more always helps and a foe of the same level remains one. Enchantments are dear, so what
/// they add is left out, and always counts in full.
/// </summary>
static class Moderation
{
    /// <summary>Of a blow with the weapon in hand.</summary>
    public static float Attack(float value, int level) => Moderate(value, 24 + 5 * level, 12 + level);

    /// <summary>What gear adds to strength and the like.</summary>
    public static int Attribute(int value, int level) => (int)Moderate(value, 10 + 2 * level, 10);

    public static int Defence(int value, int level) => (int)Moderate(value, 15 + 5 * level, 15 + 2 * level);

    public static int Health(int value, int level) => (int)Moderate(value, 110 + 30 * level, 30 + 8 * level);

    /// <summary>The chance, in percent, of a critical blow or a piercing one.</summary>
    public static int Luck(int value) => (int)Moderate(value, 15, 10);

    /// <summary>What is added to every blow, in percent.</summary>
    public static int DamageBonus(int value) => (int)Moderate(value, 4, 4);

    /// <param name="ordinary">What counts in full.</param>
    /// <param name="room">What all that goes beyond it can add at most.</param>
    static float Moderate(float value, float ordinary, float room)
    {
        float excess = Math.Max(value - ordinary, 0);
        return value - excess + excess * room / (excess + room);
    }
}
